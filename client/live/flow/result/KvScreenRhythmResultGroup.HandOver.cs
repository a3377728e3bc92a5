namespace Troupe.Client;

/// <content>
/// What a live leaves for its result. Whoever starts a live sets its parameters and the next action, the live screen what was
/// played; all of it is forgotten when the result screen goes.
/// </content>
public partial class KvScreenRhythmResultGroup : Component
{
    private static KvRhythmResultLiveParams? s_LiveParams;
    private static KvRhythmResultParams? s_RhythmParams;
    private static int s_QuestId, s_MarathonId;
    private static Action? s_NextAction;

    public static void SetLiveParameters(KvRhythmResultLiveParams pLiveParams) => s_LiveParams = pLiveParams;

    public static void SetRhythmParameters(KvRhythmResultParams pRhythmParams) => s_RhythmParams = pRhythmParams;

    public static void SetQuestId(int sQuestId) => s_QuestId = sQuestId;

    public static void SetMarathonId(int sMarathonId) => s_MarathonId = sMarathonId;

    /// <summary>Where the player goes after the last page. There is no other way out of the result.</summary>
    public static void SetNextAction(Action pAction) => s_NextAction = pAction;

    public KvRhythmResultLiveParams GetLiveParams() => s_LiveParams!;

    public KvRhythmResultParams GetRhythmParams() => s_RhythmParams!;

    public int GetQuestId() => s_QuestId;

    public Action? GetNextAction() => s_NextAction;
}
