/*
 * Closes the run with the server during loading, fetches the event stage's outcome and builds the
 * show from it; Run then plays the show and hands the outcome to the result screen. LoadAsync
 * fills the three fields that PlayAsync reads, so Run must wait for the loading to end. The
 * requests go out one after another, each awaited before the next step.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The oldest form of the event stage: it ends the run itself while its screen loads, and has another screen count.</summary>
/// <param name="bReturned">The server has heard of the run's end already.</param>
public sealed class KvScreenMarathonEventStageOldDomain(KvScreenMarathonEventStageOldDomain.ViewData viewData, bool bReturned,
    KvRequestWorkEnd requestWorkEnd, int questId, int deckIndex, List<KvMotivation> motivationList)
    : KvScreenMarathonEventStage.IEventStageProcess
{
    public sealed record ViewData(KvScreen thisScreen, KvButtonFast buttonNext, SceneObject effectparent, KvButtonFast skipButton,
        Component viewBehaviour);

    private readonly CancellationTokenSource cancellation = new();
    private KvResponseMarathonEventStageResult apiResponse;
    private KvResponseClearedMissions missionResponse;
    private KvMarathonStageEffectManager stageEffect;

    public void Init() => KvStage.LoadOnAwake(viewData.viewBehaviour, LoadAsync);

    public void Run() => KvAwait.Start(PlayAsync(cancellation.Token));

    public void Dispose()
    {
        cancellation.Cancel();
        cancellation.Dispose();
    }

    private async Task LoadAsync(CancellationToken ct)
    {
        // With bReturned true the end of the run is neither sent nor completed again, and loading
        // starts with the event stage request.
        if (!bReturned)
        {
            await Ask<KvResponseWorkEnd>(KvAPIDef.eAPITYPE.MARATHON_WORK_END, requestWorkEnd);
            KvScreenWorkGroup.Completion();
        }
        apiResponse = await Ask<KvResponseMarathonEventStageResult>(KvAPIDef.eAPITYPE.MARATHON_EVENT_STAGE,
            new KvRequestMarathonGeneric { user_id = KvUserData.GetUserId(), marathonId = KvEventContainer.I.GetMarathonsId() });
        // Comes after the stage's answer, so a request that fails with an exception leaves the
        // local run in place.
        KvScreenWorkGroup.DeleteOnlyOnLocal();
        stageEffect = KvMarathonStageEffectManager.Create(viewData.effectparent);
        // The effect manager takes a challenge result, so the event stage's result and user are
        // repacked as one; the stage type passed to Init tells it which show this is.
        var result = new KvResponseChallengeStageResult { result = apiResponse.result, user = apiResponse.user };
        var motivations = KvStage.ByCard(KvStage.DeckAt(deckIndex), motivationList);
        await KvAwait.Done(done => stageEffect.Init(result, motivations, eEVENT_STAGE_TYPE.EVENT_STAGE, done, viewData.skipButton), ct);
        missionResponse = await Ask<KvResponseClearedMissions>(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, null);

        // Turns the callback request into a task. On an error the handler switches auto mode off
        // and returns false.
        Task<T> Ask<T>(KvAPIDef.eAPITYPE kind, object? request) where T : new() =>
            KvAwait.Answer<T>(done => KvAPIManager.ReqAPI(kind, done, request, KvOlderStage.StopAutoOnError), ct);
    }

    private async Task PlayAsync(CancellationToken ct)
    {
        viewData.thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        using var music = KvStage.PlayStageBgmAfter(1, viewData.viewBehaviour.Object.Name);
        await KvOlderStage.PlayShow(stageEffect, viewData.buttonNext, 2, ct);
        KvScreenMarathonEventStageResultGroup.SetInputParam(apiResponse, missionResponse, questId, deckIndex);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.MARATHON_EVENT_STAGE_RESULT);
    }
}
