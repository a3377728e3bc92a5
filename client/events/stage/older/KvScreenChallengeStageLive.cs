using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Sends an attempt while it loads, and plays its show.</summary>
public class KvScreenChallengeStageLive : Component
{
    [OfPlayer] private static KvChallengeStageDataSet? s_STAGE_DATA_SET;
    private static KvMasterEventBoosts? s_BOOST_DATA;
    private static int s_PERFOTMANCE_INDEX = -1;

    [Set] public KvScreen thisScreen;
    [Set] public KvButtonFast buttonNext, skipButton;
    [Set] public SceneObject effectParent;

    private KvChallengeStageDataSet dataSet;
    private KvEventStageEffectManager stageEffect;

    public static void SetInputParam(KvChallengeStageDataSet pStageDataSet, KvMasterEventBoosts pBoostData, int sPerformanceIndex) =>
        (s_STAGE_DATA_SET, s_BOOST_DATA, s_PERFOTMANCE_INDEX) = (pStageDataSet, pBoostData, sPerformanceIndex);

    protected override void OnCreated() => KvStage.LoadOnAwake(this, async ct =>
    {
        (dataSet, s_STAGE_DATA_SET) = (s_STAGE_DATA_SET!, null);
        var param = await KvAwait.Answer<KvEventStageEffectParam>(done =>
            dataSet.ReqStagePatch(done, s_BOOST_DATA!, s_PERFOTMANCE_INDEX), ct);
        stageEffect = KvEventStageEffectManager.Create(effectParent);
        await KvAwait.Done(done => stageEffect.Init(param, done, skipButton), ct);
    });

    protected override void OnStarted()
    {
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        KvStage.PlayStageBgm(Object.Name);
        KvAwait.Start(Play(Lifetime));
    }

    private async Task Play(CancellationToken ct)
    {
        await KvOlderStage.PlayShow(stageEffect, buttonNext, 1, ct);
        KvScreenChallengeStageResultGroup.SetInputParam(dataSet);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_RESULT);
    }
}
