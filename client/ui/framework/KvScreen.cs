namespace Troupe.Client;

/// <summary>
/// The framework's side of a screen: the first component of every screen template. The screen's own component stands
/// beside it and talks to it.
/// </summary>
public class KvScreen : Component
{
    /// <summary>Ends the music with the screen.</summary>
    public bool isReqScreenStopBgm;
    public float fadeOutTime = 0.3f;
    public KvAnimPlayer? animSlideIn, animSlideOut;
    public bool playOnStart;

    /// <summary>The colour of the fade after loading; clear for the usual one. Dark suits a screen whose first picture is slow.</summary>
    public Color fadeColor = Color.Clear;

    private Action? cbOnBackKeyPressed;

    public string ScreenName { get; set; } = "";

    /// <summary>It waits for each of its calls and has no way out meanwhile: giving one up leads to the title.</summary>
    public bool NeedsEveryCall { get; set; }

    internal bool HasBackAction => cbOnBackKeyPressed is not null;

    /// <summary>Replaces the back action, which otherwise asks whether to quit the game.</summary>
    public void OnBackKeyPressed(Action? callback) => cbOnBackKeyPressed = callback;

    public void InternalCbOnBackKeyPressed() => (cbOnBackKeyPressed ?? KvDef.ShowGameQuitDialog)();

    protected override void OnStarted()
    {
        ScreenName = Object.Name;
        var manager = KvUIManager.I;
        manager?.InternalRegisterCurrentScreen(this);
        if (playOnStart && animSlideIn != null) PlayStartAnimationWithBarrier(null);
        if (manager is not null) KvTextureGC.Collect(manager.prevScreenName);
    }

    /// <summary>Slides the screen in; nothing can be touched meanwhile.</summary>
    public void PlayStartAnimationWithBarrier(Action? callback)
    {
        if (animSlideIn == null)
        {
            callback?.Invoke();
            return;
        }
        float delay = KvUIManager.I?.startAnimDelay ?? 0;
        animSlideIn.ResetAll();
        KvDef.AddDelayToAnimKeys(animSlideIn, delay);
        KvUIManager.EnableTopBarrier(true);
        animSlideIn.SetOnEndAll(() =>
        {
            KvDef.AddDelayToAnimKeys(animSlideIn, -delay);
            KvUIManager.EnableTopBarrier(false);
            callback?.Invoke();
        });
        animSlideIn.PlayAll();
    }

    protected override void OnDestroyed()
    {
        if (isReqScreenStopBgm && KvUIAudioPlayer.I != null) KvUIAudioPlayer.StopBgm(fadeOutTime);
        KvUIAudioPlayer.UnloadAnimationSe();
    }
}
