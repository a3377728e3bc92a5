namespace Kv.CutinEffect;

/// <summary>Announces over its host that an appeal time has begun or grown. Its picture and its idol stay until it is disposed.</summary>
public class AppealTimeOccurrenceCutin : TemplateCutin
{
    [Set] private Image backgroundImage;
    [Set] private KvButtonFast inputButton;
    [Set] private KvAppealTimeShow show;

    /// <summary>For how long taps do not count once all is revealed.</summary>
    [Set] private int waitOnFinishedMilliSec = 1000;

    private KvResponseEventAppealTime? beforeAppealTime;
    private KvResponseEventAppealTime afterAppealTime;
    private KvMasterCardCostume? focusCardCostume;
    private KvSpriteCache backgroundSpriteCache;
    private int tappedInFrame;

    /// <param name="alternativeClickSource">Counts like taps on the cut-in itself.</param>
    public static AppealTimeOccurrenceCutin Create(
        SceneObject parent, KvResponseEventAppealTime? beforeAppealTime, KvResponseEventAppealTime afterAppealTime,
        string backgroundSpritePath, KvMasterCardCostume? focusCardCostume, Observable<Unit>? alternativeClickSource)
    {
        var cutin = Instantiate<AppealTimeOccurrenceCutin>(parent, nameof(AppealTimeOccurrenceCutin), isActive: true);
        cutin.beforeAppealTime = beforeAppealTime;
        cutin.afterAppealTime = afterAppealTime;
        cutin.focusCardCostume = focusCardCostume;
        cutin.backgroundSpriteCache = new(backgroundSpritePath, true);
        // Hosts report a tap when the finger goes down. Taken at its release as well, it would count twice.
        cutin.inputButton.OnClickDown(cutin.NoteTap);
        alternativeClickSource?.Subscribe(_ => cutin.NoteTap()).RegisterTo(cutin.Lifetime);
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        await KvAwait.Done(done => backgroundSpriteCache.GetAsync(backgroundImage.Expect(cbThen: done)), ct);
        await show.LoadAsync(focusCardCostume, ct);
        backgroundImage.Object.Active = true;
        show.PlaySerif();
        await UntilTapOr(() => show.IsSerifOver, ct);
        show.PlayFinish(beforeAppealTime, afterAppealTime, $"{afterAppealTime.durationSeconds / KvAppealTimeShow.c_SECONS_TO_MINUTE}");
        await UntilTapOr(() => show.IsFinishOver, ct);
        show.SkipFinish();
        await Frames.Seconds(waitOnFinishedMilliSec / 1000.0, ct);
        show.ShowTouchEffect();
        await UntilTapOr(() => false, ct);
        show.HideFinish();
    }

    protected override void OnDestroyed()
    {
        backgroundSpriteCache?.Unload();
        if (KvUIAudioPlayer.I != null) KvUIAudioPlayer.StopSe(0);
    }

    private void NoteTap() => tappedInFrame = Time.Frame;

    private Frames.FrameWait UntilTapOr(Func<bool> isOver, CancellationToken ct)
    {
        int since = Time.Frame;
        return Frames.Until(() => tappedInFrame > since || isOver(), ct);
    }
}
