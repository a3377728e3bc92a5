namespace Kv;

/// <summary>
/// Covers the story with a colour, or uncovers it. A new fade takes the place of one that runs, whose callback never comes.
/// </summary>
public class CharagekiFadeManager : Component
{
    private Color from, to;
    private float time, elapsed;
    private Action? callBack;

    public static CharagekiFadeManager? Instance { get; private set; }

    public bool IsFadePlaying { get; private set; }

    public static void Create() => Instance ??= new SceneObject(nameof(CharagekiFadeManager)).Add<CharagekiFadeManager>();

    public static void EndAndDestroy() => Destroy(Instance?.Object);

    public void FadeIn(float t_time, float r, float g, float b, float a, Action? t_cb) =>
        StartSequence(new Color(r, g, b, a), new Color(r, g, b, 0), t_time, t_cb);

    public void FadeOut(float t_time, float r, float g, float b, float a, Action? t_cb) =>
        StartSequence(new Color(r, g, b, 0), new Color(r, g, b, a), t_time, t_cb);

    public void FinishFade()
    {
        if (!IsFadePlaying) return;
        IsFadePlaying = false;
        Show(to);
        callBack?.Invoke();
    }

    /// <summary>Lets skips and the auto mode see the fade.</summary>
    public void AddMonitor() => TweenMonitor.AddFadeMonitor(new SceneObject("Fade-Monitor", Object), false);

    public TweenMonitor? FindMonitor() => GetBelow<TweenMonitor>();

    protected override void OnDestroyed() => Instance = null;

    protected override void OnFrame()
    {
        if (!IsFadePlaying) return;
        if ((elapsed += Time.Delta) >= time) FinishFade();
        else Show(Color.Lerp(from, to, elapsed / time));
    }

    private void StartSequence(Color start, Color end, float seconds, Action? done)
    {
        from = start;
        to = end;
        time = seconds;
        elapsed = 0;
        callBack = done;
        IsFadePlaying = true;
        if (time > 0) Show(from);
        else FinishFade();
    }

    private static void Show(Color now) => CharagekiManager.I?.fadeImage.Color = now;
}
