namespace Troupe.Client;

/// <summary>The main story's chapters, its areas and the way into a work.</summary>
public partial class KvScreenProduceSelectGroup : Component
{
    public enum eSCREEN_INDEX { PRODUCE_SELECT, STORY_SELECT, EPISODE_SELECT, CONFIRM_PREPARE, IDOL_LIST }

    internal static eSCREEN_INDEX s_StartIndex;
    internal static int s_StartId;

    /// <summary>Where it opens; the number says on which chapter.</summary>
    public static void SetStartIndex(eSCREEN_INDEX eIndex, int sId = 0) => (s_StartIndex, s_StartId) = (eIndex, sId);
}
