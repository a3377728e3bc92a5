/*
 * Runs the end of an event run as one sequence: the parameter is taken at creation, the stage is
 * loaded, its show and then its results are played, the standing is stored, and the next screen is
 * requested. A subclass supplies only the parameter and the destination. RunAsync holds the order
 * and is started with Lifetime as its token, while KvEventStagePlay does the playing.
 * FindNextScreen must end before ReqNextScreen, as the new standing is stored there.
 */
using Kv.CutinEffect;
using Kv.Work;
using Task = System.Threading.Tasks.Task;

namespace Troupe.Client;

/// <summary>
/// The screen that ends every run of an event. The server has counted everything before it opens; the event's registry takes the
/// result over last, since the counters run from what that holds.
/// </summary>
public abstract class KvScreenEventStageBase : Component
{
    [Set] public KvScreen screen;
    [Set] public SceneObject cutinParent, resultTitleLabel, confettiEffect;
    [Set] public Image backgroundImage;
    public float playStageBgmDelayTime = 1;

    protected KvEventStageParameter stageParam;

    /// <summary>Empties the static slot.</summary>
    protected abstract KvEventStageParameter? TakeParameter();

    protected abstract void ReqNextScreen();

    protected override void OnCreated()
    {
        string name = GetType().Name;
        // A missing parameter stops creation here, so the later steps read stageParam without a
        // null check.
        stageParam = TakeParameter() ?? throw new WorkPartException($"{name}への遷移前に{name}.SetParameter()を実行してください");
    }

    protected override void OnStarted()
    {
        screen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        screen.NeedsEveryCall = true;
        KvAwait.Start(RunAsync(Lifetime));
    }

    private async Task RunAsync(CancellationToken ct)
    {
        using var autoModeFlag = new AutoModeFlag(stageParam.autoEnabled);
        var play = new KvEventStagePlay(stageParam, cutinParent, Object.Name);
        KvLoadingManager.ShowProgress(false);
        // The loading display covers InitAsync alone and is gone before the show begins.
        using (KvStage.ShowLoading()) await play.InitAsync(backgroundImage, ct);
        await play.PlayShowAsync(autoModeFlag, playStageBgmDelayTime, ct);
        backgroundImage.Enabled = resultTitleLabel.Active = confettiEffect.Active = true;
        await play.PlayResultsAsync(ct);
        KvUIAudioPlayer.UnloadAllVoice();
        // The background stays on, so the cut-in and the wait that follow still have it behind
        // them.
        resultTitleLabel.Active = confettiEffect.Active = false;
        await FindNextScreen(ct);
        await Frames.Until(() => KvUIManager.I!.InternalIsIdle(), ct);
        KvWorkAutoMode.DisableAuto();
        ReqNextScreen();
    }

    private async Task FindNextScreen(CancellationToken ct)
    {
        var standing = stageParam.result.user.marathon;
        // Read before the new standing is stored: the cut-in is given the user's appeal time from
        // here beside the newly elected one.
        var detail = KvStage.Detail;
        bool isElected = KvStage.IsElected(stageParam.electedAppealTime);
        if (isElected)
        {
            using (var cutin = AppealTimeOccurrenceCutin.Create(Object, detail.user.marathon.appealTime, stageParam.electedAppealTime!,
                detail.marathon.eventImagePath, KvAppealTimeShow.DrawFocusCostume(detail.marathon.id), null))
                await cutin.PlayAsync(ct);
            standing.appealTime = await ResetAppealTimeAsync(ct);
        }
        KvEventContainer.I.SetMarathonUserDetail(standing, isElected, true);
    }

    /// <summary>Starts the appeal time anew, so that its announcement costs none of it; says so where it is over already.</summary>
    public static async Task<KvResponseEventAppealTime> ResetAppealTimeAsync(CancellationToken ct)
    {
        var request = new KvRequestMarathonGeneric { user_id = KvUserData.GetUserId(), marathonId = KvEventContainer.I.GetMarathonsId() };
        var answer = await KvAwait.Answer<KvResponseMarathonDetail>(
            done => KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MARATHON_APPEAL_TIME_RESET, done, request), ct);
        var appealTime = answer.user.marathon.appealTime;
        // An endAt of zero or less counts as over. With 0 the player is told and the method waits
        // for that, then returns the same appeal time.
        if (appealTime.endAt <= 0) await KvAwait.Done(KvAppealTimeShow.TellOfEnd, ct);
        return appealTime;
    }
}
