namespace Troupe.Client;

/// <summary>The last page before a run of the main quest.</summary>
public class KvScreenConfirmPrepare : Component
{
    internal static int s_questId;

    public static void SetInputParam(int sQuestId) => s_questId = sQuestId;
}
