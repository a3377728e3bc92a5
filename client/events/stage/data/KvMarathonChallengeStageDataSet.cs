/*
 * Carries one attempt at a challenge or encore stage from the player's standing before it to the
 * server's result. The constructor copies that standing and picks the stage, background and boosts
 * by stage type. ReqStagePatch sends the attempt and fills resultData, after which the members
 * that go through Result can be used; before that they throw. Appeal time is read live from
 * KvStage.Detail instead, so its old value must be used before the result is taken over there.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>An attempt at a stage of a marathon or a drama on stage.</summary>
public class KvMarathonChallengeStageDataSet : KvChallengeStageDataSet
{
    /// <summary>The weeks of the run that the main quest's screen keeps; null without one.</summary>
    public static readonly Func<List<KvWorkPartAssignment>?> DefaultAssignmentsFactory = KvScreenWorkGroup.CreateAssignments;

    /// <summary>
    /// Called when a performance is sent, not on construction, so the request carries the
    /// assignments as they are at that moment.
    /// </summary>
    private readonly Func<List<KvWorkPartAssignment>?> assignmentsFactory;
    /// <summary>
    /// Created by InitLevelAndExp from the exp before the attempt and the exp in the result. It
    /// therefore needs a finished attempt, and the level methods at the end of the class all work
    /// on it.
    /// </summary>
    private KvCountUpLvAndExp<KvMasterMarathonLevel> eventLevelAndExp;

    public KvMarathonChallengeStageDataSet(KvResponseMarathonUserData pMarathonUserData, eEVENT_STAGE_TYPE eStageType, int sDeckIndex,
        List<KvMotivation> pMotivations, Func<List<KvWorkPartAssignment>?>? assignmentsFactory = null)
    {
        var standing = pMarathonUserData.marathon;
        // The cached list comes first; the detail's marathon stands in when the list does not have
        // this event.
        var marathon = KvAPICacheData.GetMarathonCache().SearchMarathonData(standing.marathonId) ?? KvStage.Detail.marathon;
        this.assignmentsFactory = assignmentsFactory ?? DefaultAssignmentsFactory;
        eventType = eEVENT_TYPE.MARATHON;
        deckIndex = sDeckIndex;
        // Has to be set before the lines below: IsEncore and the boost filter both read it.
        stageType = eStageType;
        // Keeps the caller's list itself, so later changes to it are seen here too.
        motivationList = pMotivations;
        eventId = standing.marathonId;
        isRuleExplanation = standing.isRuleExplanation;
        liveLevel = standing.level;
        exp = standing.exp;
        totalPoint = standing.totalPoint;
        (stageData, bgPath) = IsEncore ? (standing.encore, marathon.encoreImagePath) : (standing.challenge, marathon.challengeImagePath);
        // Only the encore needs this, as the field starts out with the challenge stage's type.
        if (IsEncore) desctiptionType = KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_ENCORE_STAGE;
        focusCardLevelSetId = marathon.focusCardLevelSetId;
        // A boost must belong to the marathon's set and be meant for this stage type; the list is
        // empty when no row fits both.
        apBoostList = [.. KvMasterManager.GetMasterData<KvMasterMarathonBoosts>().Values
            .Where(row => row.setId == marathon.boostSetId && row.targetType == (int)stageType)];
    }

    private bool IsEncore => stageType == eEVENT_STAGE_TYPE.ENCORE_STAGE;

    public override int GetSpecialPercent(KvUserCard pUserCard) => KvMasterDataUtility.GetAllMarathonSpecial(pUserCard);

    public override float GetPerformanceCoeffient(KvUserCard pUserCard, eEVENT_STAGE_TYPE eStageType) =>
        KvMasterDataUtility.GetPerformanceCoeffient(pUserCard, eStageType);

    public override KvEventNextRewardSet FindNextReward(int sTotalPoint) => KvMasterDataUtility.FindNextReward(eventId, sTotalPoint);

    public override KvAcbManager.eLIVE_VOICE_CUE_ID GetVoiceId() =>
        IsEncore ? KvAcbManager.eLIVE_VOICE_CUE_ID.LIVE_01004 : KvAcbManager.eLIVE_VOICE_CUE_ID.LIVE_01003;

    // ---- who hosts the stage, and what is said -----------------------------------------------------------

    public override KvMasterCardCostume? GetLevelFocusCardCostume() => KvStage.CostumeOf(FocusCardOf(stageData));

    /// <summary>
    /// Uses the stage from the result, so it throws before the attempt is answered.
    /// GetLevelFocusCardCostume uses stageData and works earlier.
    /// </summary>
    public override KvMasterEventFocusCard? GetFocusCard() => FocusCardOf(Result.stageData);

    public override KvMasterCardCostume? GetFocusCardCostume() => KvStage.CostumeOf(GetFocusCard());

    public override KvMasterEventFocusCard? GetRandomFocusCard() => KvStage.RandomFocusCard(eventId);

    /// <summary>
    /// Event, level set and stage type are the same before and after the attempt; only the stage's
    /// level can differ, and with it the host.
    /// </summary>
    private KvMasterMarathonFocusCard? FocusCardOf(KvResponseEventStageInfo stage) =>
        GetMarathonFocusCard(eventId, focusCardLevelSetId, stage.stage.level, stageType);

    public override string FindCharacterWord(int sCharacterId, bool bIsClear) => KvStage.WordsOf(sCharacterId, bIsClear);

    /// <summary>
    /// Gives an empty text when no host is found, so callers need no null check. It needs the
    /// result, as GetFocusCard does.
    /// </summary>
    public override string FindFocusCardWord(bool bIsClear) =>
        GetFocusCard() is { } card ? KvMasterDataUtility.FindFocusCardWord((int)card.keyId, bIsClear) : "";

    // ---- the server --------------------------------------------------------------------------------------

    public override void ReqStagePatch(Action<KvEventStageEffectParam>? cbReceive, KvMasterEventBoosts pBoostData, int sPerformanceIndex)
    {
        // Fetched once, so that the performer's id in the request and the motivations in the
        // callback refer to the same deck.
        var deck = KvStage.DeckAt(deckIndex);
        // -1 sends the plain request. Any other index sends the performance variant with the id of
        // the card in that slot and the run's assignments, or an empty list when the factory
        // returns null.
        var request = sPerformanceIndex == -1 ? new KvRequestChallengeStagePatch() : new KvRequestChallengeStagePatchPerformance
        {
            assignments = assignmentsFactory() ?? [], userCardId = deck.GetCard(sPerformanceIndex).id,
        };
        request.marathonId = eventId;
        request.boostId = (int)pBoostData.keyId;
        KvAPIManager.ReqAPI<KvResponseChallengeStageResult>(
            IsEncore ? KvAPIDef.eAPITYPE.MARATHON_ENCORE_STAGE_PATCH : KvAPIDef.eAPITYPE.MARATHON_CHALLENGE_STAGE_PATCH, response =>
            {
                // Status points and resultData are updated before cbReceive, which may therefore
                // use Result at once.
                KvUserData.GetUserDataCommon().SetStatusPoints(response.user);
                resultData = new KvMarathonChallengeStageResultData(response, stageType);
                cbReceive?.Invoke(new KvMaratonEventStageEffectParam(response, KvStage.ByCard(deck, motivationList), stageType));
            }, request, KvOlderStage.StopAutoOnError);
    }

    /// <summary>
    /// The callback runs on the server's reply, whose content is ignored. Nothing in this object
    /// changes, so resultData stays as it was.
    /// </summary>
    public override void IgnoreLive(Action? pCallback) => KvAPIManager.ReqAPI<KvResponseBase>(
        IsEncore ? KvAPIDef.eAPITYPE.MARATHON_ENCORE_STAGE_DELETE : KvAPIDef.eAPITYPE.MARATHON_CHALLENGE_STAGE_DELETE,
        _ => pCallback?.Invoke(), new KvRequestMarathonGeneric { user_id = KvUserData.GetUserId(), marathonId = eventId },
        KvOlderStage.StopAutoOnError);

    // ---- appeal time, and the screens that follow --------------------------------------------------------

    public override KvResponseEventAppealTime? GetAppealTime() => KvStage.Detail.user.marathon.appealTime;

    /// <summary>
    /// Needs an appeal time with something left of it. The seconds are cut, not rounded: 90.7
    /// seconds left are passed as 90.
    /// </summary>
    public override KvAppealTimeWindow? CreateAppealTimeWindow(SceneObject pParent) =>
        GetAppealTime() is { } time && time.GetRemainingTime() is { Ticks: > 0 } left
            ? KvAppealTimeWindow.ShowAppealTimeWindow(pParent, time.totalAdditionalPercent, (int)left.TotalSeconds,
                KvAppealTimeWindow.eWINDOW.LARGE_ONLY_TIME)
            : null;

    public override eSCREENPATHTYPE SetAppealTimeParameter(eSCREENPATHTYPE eNextScreen)
    {
        // Compares the old appeal time from the registry with the new one from the result. It must
        // be called before UpdateUserDetail, or the old one is already replaced.
        KvScreenMarathonAppealTime.SetInputParam(eNextScreen, GetAppealTime(), Result.GetAppealTime(), stageType);
        return eSCREENPATHTYPE.EVENT_APPEAL_TIME;
    }

    public override void RequestChallengeStagePreparation()
    {
        // The next preparation starts from the standing in the result, with the same deck,
        // motivations and stage type; these are set before the screen is requested.
        Result.SetStagePreparationParameter(deckIndex, motivationList, stageType);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_PREPARATION);
    }

    /// <summary>
    /// Only sets the parameters; requesting the opening screen is left to the caller.
    /// </summary>
    public override void SetStageOpeningParameter() => Result.SetStageOpeningParameter(deckIndex, motivationList);

    // ---- the event's level -------------------------------------------------------------------------------

    public override void InitLevelAndExp(float fAnimTime) =>
        eventLevelAndExp =
            new(new KvLvAndExp<KvMasterMarathonLevel>(exp, KvStage.Detail.marathon.levelSetId, 0, 0), Result.GetExp(), fAnimTime);

    /// <summary>
    /// Each call advances the count, so it belongs in a per-frame update and should be called once
    /// per frame.
    /// </summary>
    public override bool LevelAndExpProgress() => eventLevelAndExp.Progress();

    public override bool SkipLevelAndExpAnim() => eventLevelAndExp.Skip();

    public override int GetLevelAndExpCurrentLevel() => eventLevelAndExp.GetLvAndExp().GetLevel();

    public override int GetLevelAndExpEndLevel() => eventLevelAndExp.CalcEndLevel();

    public override float GetLevelAndExpCurrentExpRate() => eventLevelAndExp.GetLvAndExp().CalcCurrentExpRate();

    public override bool IsEndLevelAndExpAnim() => eventLevelAndExp.IsEnd();
}
