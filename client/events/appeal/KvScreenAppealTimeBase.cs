/*
 * Loads a background and the show, then drives the show through three states: the line, the reveal
 * and the wait for a last tap. Both a tap and the end of the running part go through Advance, so a
 * part that ends by itself is handled just like one that is skipped. Derived screens supply the
 * picture, the costume, the values to reveal and the request that leaves; what those need must be
 * ready before OnCreated here starts the load.
 */
namespace Troupe.Client;

/// <summary>A screen that announces an appeal time. Each tap takes it one state on, and the last one leaves.</summary>
public abstract class KvScreenAppealTimeBase : Component
{
    public enum eSCREEN_STATE { PLAY_SERIF_EFFECT, PLAY_FINISH_EFFECT, END_ALL_EFFECT }

    [Set] private KvScreen thisScreen;
    [Set] private KvButtonFast skipButton;
    [Set] private KvAppealTimeShow show;

    protected eSCREEN_STATE screenState { get; private set; }

    protected abstract string GetBgImagePath();

    protected abstract KvMasterCardCostume? DrawFocusCostume();

    protected abstract void PlayFinish(KvAppealTimeShow pShow);

    /// <summary>Comes again with each further tap, should the call fail.</summary>
    protected abstract void RequestResetAppealTime();

    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(LoadAsync(Lifetime)));

    protected override void OnStarted()
    {
        // An empty callback, so the back key does not take the user out in the middle of the
        // announcement.
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        skipButton.OnClickUp(Advance);
        show.PlaySerif();
    }

    protected override void OnFrame()
    {
        // The last state never ends by itself here; it waits for a tap or for a derived screen.
        bool isOver = screenState switch
        {
            eSCREEN_STATE.PLAY_SERIF_EFFECT => show.IsSerifOver,
            eSCREEN_STATE.PLAY_FINISH_EFFECT => show.IsFinishOver,
            _ => false,
        };
        if (isOver) Advance();
    }

    protected override void OnDestroyed() => KvCommonBgManager.I?.HideImageBackground();

    private async Task LoadAsync(CancellationToken ct)
    {
        var background = await KvAwait.Answer<Sprite?>(
            done => KvSpriteManager.RequestSprite(GetBgImagePath(), done, $"[{GetType().Name}]"), ct);
        // The common background serves as the fallback where no picture came.
        KvCommonBgManager.I!.SetCommonBgActive(background is null);
        if (background is not null) KvCommonBgManager.I.ShowImageBackground(background);
        await show.LoadAsync(DrawFocusCostume(), ct);
        // Comes last, after background, idol and voice have been loaded.
        KvLoadingManager.EndLoading();
    }

    private void Advance()
    {
        switch (screenState)
        {
            case eSCREEN_STATE.PLAY_SERIF_EFFECT:
                PlayFinish(show);
                screenState = eSCREEN_STATE.PLAY_FINISH_EFFECT;
                break;
            case eSCREEN_STATE.PLAY_FINISH_EFFECT:
                // Brings the reveal to its last pose, so a tap halfway through still leaves the
                // final values on view.
                show.SkipFinish();
                show.ShowTouchEffect();
                screenState = eSCREEN_STATE.END_ALL_EFFECT;
                break;
            // The state stays as it is, which lets a further tap send the request again.
            default: RequestResetAppealTime(); break;
        }
    }
}
