using System.Diagnostics.CodeAnalysis;

namespace Troupe.Client;

/// <content>The saved run, for all who look at it, end it or throw it away. Without one they get null or false.</content>
public partial class KvScreenWorkGroup
{
    private static readonly KvHandover<KvWorkPartInputParam?> s_workParam = new();
    private static readonly KvHandover<KvWorkPartChallengeStageResult?> s_challengeResult = new();
    [OfPlayer] private static KvWorkPartDataStore? s_DATA_STORE;

    /// <summary>Not before the player's tables are there: a save is judged by them.</summary>
    private static KvWorkPartDataStore? LocalRun =>
        KvUserData.I is not null && KvUserData.GetUserKizunas().kizunas.Count > 0
        && (s_DATA_STORE ??= KvWorkPartDataStore.Load()).Validate() ? s_DATA_STORE : null;

    [MemberNotNullWhen(true, nameof(s_DATA_STORE))]
    public static bool CheckIsInProgressByLocal() => LocalRun is not null && s_DATA_STORE is not null;

    public static KvWorkPartInputParam? LoadInputParamByLocal() => LocalRun?.GetWorkParam();

    public static KvWorkPartIdolModel[]? LoadIdolModelsByLocal() => LocalRun?.GetIdolModels();

    public static KvWorkPartKizunaModels? LoadKizunaModelsByLocal() => LocalRun?.GetKizunaModels();

    public static List<KvWorkPartAssignment>? CreateAssignments() => LocalRun?.GetLog().CreateAssignments();

    /// <summary>The server has heard of its end; only the live is left.</summary>
    public static bool CheckIsCompletedByLocal() => LocalRun?.GetQuestModel().GetIsCompleted() == true;

    public static bool CheckIsTrustLevelUpped() => LoadIdolModelsByLocal()?.Any(idol => idol.GetIsTrustLevelUpped()) == true;

    public static KvRequestWorkEnd? CreateRequestEnd() => LocalRun is not { } run ? null : new()
    {
        eventId = run.GetWorkParam().MakeQuestInfo().GetEventId(),
        assignments = run.GetLog().CreateAssignments(),
        status = KvTutorialManager.IsInTutorial() ? (int)KvTutorialManager.eTUTORIAL.IN_PRODUCE : 0,
    };

    // ---- changing it -------------------------------------------------------------------------------------

    /// <summary>Says what the screen is to start. A saved run of another quest or deck is deleted.</summary>
    public static void UpdateQuestParam(KvWorkPartInputParam? pParam)
    {
        if (pParam?.Validate() != true) return;
        s_workParam.Leave(pParam);
        if (!pParam.IsSameQuest(LoadInputParamByLocal())) DeleteOnlyOnLocal();
    }

    /// <summary>The server has accepted the run's end; false while weeks remain.</summary>
    public static bool Completion()
    {
        if (LocalRun is not { } run || !run.GetQuestModel().IsFinished()) return false;
        run.GetQuestModel().SetIsCompleted(true);
        run.Save();
        return true;
    }

    /// <summary>Takes over the trust and the bonds that the server grants with a run's end; its live may be put off.</summary>
    public static void TakeGains(KvResponseWorkEnd pResponse)
    {
        foreach (var grown in pResponse.characters)
            if (KvUserData.GetUserCharacter(grown.id) is { } idol) idol.AcquireTrustExp(grown.trustExp - idol.GetTrustExp());
        foreach (var bond in KvUserData.GetUserKizunas().kizunas)
            if (pResponse.characterFriendships.Find(x => x.id == bond.GetKizunaId()) is { } grown)
                bond.AcquireExp(grown.exp - bond.GetExp());
    }

    public static void UpdateMarathonTotalPoint(int sTotalPoint)
    {
        if (LocalRun is not { } run || run.GetQuestModel().GetResponseChallengeStageMarathon() is not { } stage) return;
        stage.user.marathon.totalPoint = sTotalPoint;
        run.Save();
    }

    public static void SetRecentStageType(KvDef.eEVENT_STAGE_TYPE eType) => LocalRun?.GetQuestModel().SetRecentStageType(eType);

    /// <summary>The screen takes the result when it next opens; without one the motivations stay as they are.</summary>
    public static void FinishChallengeStage(KvWorkPartChallengeStageResult? pChallengeResult) => s_challengeResult.Leave(pChallengeResult
        ?? (LoadIdolModelsByLocal() is { } idols ? new() { motivaions = Array.ConvertAll(idols, idol => idol.GetMotivation()) } : null));

    /// <summary>Reads the save anew when it is next asked for.</summary>
    public static void ReloadDataStore() => s_DATA_STORE = null;

    public static void DeleteOnlyOnLocal()
    {
        (s_DATA_STORE ?? new()).Delete();
        s_DATA_STORE = null;
    }

    // ---- with the server ---------------------------------------------------------------------------------

    /// <summary>Tells who knows of a run, and mends nothing.</summary>
    public static void CheckIsInProgressExactly(Action<KvWorkPartProgressInfo, KvWorkPartQuestInfo, KvResponseWorkConfirm>? pCallback) =>
        KvWorkProgressChecker.Check(pCallback);

    /// <inheritdoc cref="CheckAndFixProgressState"/>
    public static void CheckIsInProgress(Action<bool> pCallback) => CheckAndFixProgressState((isOpen, _, _) => pCallback(isOpen));

    /// <inheritdoc cref="CheckAndFixProgressState"/>
    public static void CheckIsInProgress(Action<bool, KvWorkPartQuestInfo> pCallback) =>
        CheckAndFixProgressState((isOpen, quest, _) => pCallback(isOpen, quest));

    /// <inheritdoc cref="CheckAndFixProgressState"/>
    public static void CheckIsInProgress(Action<bool, KvWorkPartQuestInfo, KvResponseWorkConfirm> pCallback) =>
        CheckAndFixProgressState(pCallback);

    /// <summary>Tells whether a run is open. One on which client and server do not agree is first removed on both sides.</summary>
    private static void CheckAndFixProgressState(Action<bool, KvWorkPartQuestInfo, KvResponseWorkConfirm> pCallback) =>
        KvWorkProgressChecker.Check((progress, quest, answer) =>
        {
            if (progress.isInPogress) pCallback(true, quest, answer);
            else Remove(progress, quest, () =>
            {
                pCallback(false, quest, answer);
                if (progress.isInPogressByServer && KvTutorialManager.IsInTutorial()) KvTutorialDef.Restart();
            });
        });

    /// <summary>Gives the run up, here and on the server.</summary>
    public static void Delete(Action? pCallback) => KvWorkProgressChecker.Check((progress, quest, _) => Remove(progress, quest, pCallback));

    public static void DeleteOnlyOnServer(KvWorkPartQuestInfo pQuestInfo, Action? pCallback) =>
        KvAPIManager.ReqAPI<KvResponseNull>(pQuestInfo.GetQuestType().GetCancelAPI(), _ =>
        {
            // The tutorial begins its run again.
            if (KvTutorialManager.IsInTutorial()) KvTutorialManager.I!.SetTutorialState(KvTutorialDef.c_eReturnPointState);
            pCallback?.Invoke();
        }, pQuestInfo.CreateConfirmRequest());

    private static void Remove(KvWorkPartProgressInfo progress, KvWorkPartQuestInfo quest, Action? then)
    {
        if (progress.isInPogressByLocal) DeleteOnlyOnLocal();
        if (progress.isInPogressByServer) DeleteOnlyOnServer(quest, then);
        else then?.Invoke();
    }
}
