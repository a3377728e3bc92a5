/*
 * Carries one challenge data set from whoever requests the screen, through the opening, to the
 * preparation screen. SetInputParameter leaves it in a static handover and OnCreated takes it, so
 * it must be left before the screen is created. The base class then plays the opening and calls
 * ReqScreen.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Announces the encore that follows a challenge on the older screens.</summary>
public class KvScreenEventStageOpening : KvScreenStageOpeningBase
{
    private static readonly KvHandover<KvChallengeStageDataSet> s_dataSet = new();

    private KvChallengeStageDataSet dataSet;

    protected override eEVENT_STAGE_TYPE StageType => dataSet.stageType;

    protected override float? AutoSeconds => 1;

    public static void SetInputParameter(KvResponseMarathonUserData pUserData, eEVENT_STAGE_TYPE eStageType, int sDeckId,
        List<KvMotivation> pMotivationList) =>
            s_dataSet.Leave(new KvMarathonChallengeStageDataSet(pUserData, eStageType, sDeckId, pMotivationList));

    protected override void OnCreated()
    {
        // Must precede the base call, whose loading reads StageType to pick the effect template.
        dataSet = s_dataSet.Take();
        base.OnCreated();
    }

    protected override Task LoadEffect(KvMarathonStageOpeningEffect pEffect, CancellationToken ct) => pEffect.LoadResource(dataSet, ct);

    protected override string GetBgImagePath() => dataSet.bgPath;

    protected override void ReqScreen()
    {
        KvScreenChallengeStagePreparation.SetInputParam(dataSet);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_PREPARATION);
    }
}
