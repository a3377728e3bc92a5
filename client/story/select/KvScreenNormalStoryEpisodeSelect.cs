namespace Troupe.Client;

/// <summary>The episodes of one chapter.</summary>
public partial class KvScreenNormalStoryEpisodeSelect : Component
{
    internal static int s_ChapterId;

    public static void SetChapterId(int sChapterId) => s_ChapterId = sChapterId;
}
