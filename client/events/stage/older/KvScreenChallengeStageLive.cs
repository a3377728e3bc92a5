/*
 * Takes the attempt's data, boost and performance index from a static handover, sends the attempt
 * during loading and builds the show from the answer. Once started, it plays that show and passes
 * the data set on to the result screen. SetInputParam has to run before this screen is requested.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Sends an attempt while it loads, and plays its show.</summary>
public class KvScreenChallengeStageLive : Component
{
    private static readonly KvHandover<(KvChallengeStageDataSet DataSet, KvMasterEventBoosts Boost, int PerformanceIndex)> s_input = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvButtonFast buttonNext, skipButton;
    [Set] public SceneObject effectParent;

    private KvChallengeStageDataSet dataSet;
    private KvEventStageEffectManager stageEffect;

    public static void SetInputParam(KvChallengeStageDataSet pStageDataSet, KvMasterEventBoosts pBoostData, int sPerformanceIndex) =>
        s_input.Leave((pStageDataSet, pBoostData, sPerformanceIndex));

    protected override void OnCreated()
    {
        (dataSet, var boost, int performanceIndex) = s_input.Take();
        KvStage.LoadOnAwake(this, async ct =>
        {
            // The effect can't be set up earlier, since its parameter comes out of the answer to
            // the attempt.
            var param = await KvAwait.Answer<KvEventStageEffectParam>(done => dataSet.ReqStagePatch(done, boost, performanceIndex), ct);
            stageEffect = KvEventStageEffectManager.Create(effectParent);
            await KvAwait.Done(done => stageEffect.Init(param, done, skipButton), ct);
        });
    }

    protected override void OnStarted()
    {
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        KvStage.PlayStageBgm(Object.Name);
        KvAwait.Start(Play(Lifetime));
    }

    private async Task Play(CancellationToken ct)
    {
        await KvOlderStage.PlayShow(stageEffect, buttonNext, 1, ct);
        // Left before the request, because the result group takes its data set as soon as it is
        // created.
        KvScreenChallengeStageResultGroup.SetInputParam(dataSet);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_RESULT);
    }
}
