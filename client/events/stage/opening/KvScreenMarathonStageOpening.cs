using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Announces the event's live that a run has won, or a stage of a run on the main quest's screen.</summary>
public class KvScreenMarathonStageOpening : KvScreenStageOpeningBase
{
    private static int s_STAGE_LEVEL, s_DECK_ID;
    private static eEVENT_STAGE_TYPE s_STAGE_TYPE;
    [OfPlayer] private static KvResponseMarathonUserData? s_USER_DATA;
    [OfPlayer] private static List<KvMotivation>? s_MOTIVATION_LIST;

    protected override eEVENT_STAGE_TYPE StageType => s_STAGE_TYPE;

    protected override float? AutoSeconds => s_STAGE_TYPE == eEVENT_STAGE_TYPE.EVENT_STAGE ? null : 2;

    /// <summary>For the event's live.</summary>
    public static void SetInputParameter(KvResponseMarathonUserData pUserData) => (s_USER_DATA, s_STAGE_LEVEL, s_STAGE_TYPE) =
        (pUserData, KvEventContainer.I.SearchEventLiveLevel(pUserData.marathon.eventLive.levelId), eEVENT_STAGE_TYPE.EVENT_STAGE);

    /// <summary>For a challenge or an encore.</summary>
    public static void SetInputParameter(KvResponseMarathonUserData pUserData, eEVENT_STAGE_TYPE eStageType, int sDeckId,
        List<KvMotivation> pMotivationList)
    {
        var stage = eStageType == eEVENT_STAGE_TYPE.ENCORE_STAGE ? pUserData.marathon.encore : pUserData.marathon.challenge;
        s_USER_DATA = pUserData;
        s_STAGE_LEVEL = stage.stage.level;
        s_STAGE_TYPE = eStageType;
        s_DECK_ID = sDeckId;
        s_MOTIVATION_LIST = pMotivationList;
    }

    protected override Task LoadEffect(KvMarathonStageOpeningEffect pEffect, CancellationToken ct) =>
        pEffect.LoadResource(s_STAGE_LEVEL, ct);

    protected override string GetBgImagePath() => KvStage.BackgroundOf(s_STAGE_TYPE);

    protected override void ReqScreen()
    {
        var user = s_USER_DATA!;
        if (s_STAGE_TYPE == eEVENT_STAGE_TYPE.EVENT_STAGE)
        {
            KvScreenMarathonEventLiveTop.SetMarathonId(user.marathon.marathonId, user.marathon.eventLive.levelId);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.MARATHON_EVENT_LIVE_TOP);
            return;
        }
        KvScreenChallengeStagePreparation.SetInputParam(user, s_DECK_ID, s_MOTIVATION_LIST!, s_STAGE_TYPE);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_PREPARATION);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        s_USER_DATA = null;
        s_MOTIVATION_LIST = null;
    }
}
