/*
 * Announces a marathon stage and then opens the screen that belongs to its kind. Either
 * SetInputParameter leaves a tuple in the static handover before the screen is created; OnCreated
 * unpacks it into fields, and the base class reads them through the overrides while it loads and
 * plays. An event live leads to its own top screen, while a challenge or an encore leads to the
 * preparation screen with deck and motivations.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Announces the event's live that a run has won, or a stage of a run on the main quest's screen.</summary>
public class KvScreenMarathonStageOpening : KvScreenStageOpeningBase
{
    private static readonly KvHandover<(KvResponseMarathonUserData User, eEVENT_STAGE_TYPE StageType, int Level, int DeckId,
        List<KvMotivation> Motivations)> s_input = new();

    private KvResponseMarathonUserData user;
    private eEVENT_STAGE_TYPE stageType;
    private int level, deckId;
    private List<KvMotivation> motivations;

    protected override eEVENT_STAGE_TYPE StageType => stageType;

    /// <summary>
    /// Null makes the base class hide the auto mode button and wait for a press without limit.
    /// </summary>
    protected override float? AutoSeconds => stageType == eEVENT_STAGE_TYPE.EVENT_STAGE ? null : 2;

    /// <summary>For the event's live.</summary>
    public static void SetInputParameter(KvResponseMarathonUserData pUserData) => s_input.Leave((pUserData, eEVENT_STAGE_TYPE.EVENT_STAGE,
        KvEventContainer.I.SearchEventLiveLevel(pUserData.marathon.eventLive.levelId), 0, []));

    /// <summary>For a challenge or an encore.</summary>
    public static void SetInputParameter(KvResponseMarathonUserData pUserData, eEVENT_STAGE_TYPE eStageType, int sDeckId,
        List<KvMotivation> pMotivationList)
    {
        // Any type but ENCORE_STAGE falls to the challenge, so EVENT_STAGE belongs to the other
        // overload.
        var stage = eStageType == eEVENT_STAGE_TYPE.ENCORE_STAGE ? pUserData.marathon.encore : pUserData.marathon.challenge;
        s_input.Leave((pUserData, eStageType, stage.stage.level, sDeckId, pMotivationList));
    }

    protected override void OnCreated()
    {
        (user, stageType, level, deckId, motivations) = s_input.Take();
        // The fields are filled by now, which the base needs: its loading picks the template by
        // StageType.
        base.OnCreated();
    }

    protected override Task LoadEffect(KvMarathonStageOpeningEffect pEffect, CancellationToken ct) =>
        pEffect.LoadResource(level, ct);

    protected override string GetBgImagePath() => KvStage.BackgroundOf(stageType);

    protected override void ReqScreen()
    {
        if (stageType == eEVENT_STAGE_TYPE.EVENT_STAGE)
        {
            KvScreenMarathonEventLiveTop.SetMarathonId(user.marathon.marathonId, user.marathon.eventLive.levelId);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.MARATHON_EVENT_LIVE_TOP);
            return;
        }
        KvScreenChallengeStagePreparation.SetInputParam(user, deckId, motivations, stageType);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_PREPARATION);
    }
}
