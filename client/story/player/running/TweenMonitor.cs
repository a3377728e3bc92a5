namespace Kv;

/// <summary>Watches one object for movement, a changing colour, typing or a fade.</summary>
public class TweenMonitor : Component
{
    public bool isCommandFade;

    /// <summary>Its first movement was an endless one: the auto mode never waits for this object.</summary>
    public bool isLoop;

    private bool bIsTweening = true;
    private Color colPrev = Color.Black;
    private Tint tint;
    private TextController? targetTextController;

    /// <summary>Watches an object. One that has a monitor already keeps it as it is, even one that nobody asks.</summary>
    public static TweenMonitor AddMonitor(SceneObject targetObject, bool isLoop)
    {
        if (targetObject.Get<TweenMonitor>() is not { } monitor)
        {
            monitor = targetObject.Add<TweenMonitor>();
            monitor.isLoop = isLoop;
            monitor.Init();
        }
        monitor.ReloadComponentReferences();
        monitor.bIsTweening = true;
        return monitor;
    }

    public static void AddFadeMonitor(SceneObject targetObject, bool isLoop) => AddMonitor(targetObject, isLoop).isCommandFade = true;

    public void Init() => TweenManager.RegisterToManager(this);

    public void ReloadComponentReferences()
    {
        tint = new Tint(Object);
        targetTextController = Get<TextController>();
    }

    public bool IsTweening() => bIsTweening;

    internal void Check()
    {
        var color = tint.Color;
        bIsTweening = Tween.IsTweening(Object) || color != colPrev || targetTextController is { IsTyping: true }
            || isCommandFade && CharagekiFadeManager.Instance is { IsFadePlaying: true };
        colPrev = color;
    }

    public void SkipTween()
    {
        if (IsDestroyed) return;
        if (!isLoop) Tween.Kill(Object, complete: true);
        Get<ColorController>()?.EndTween(true);
        targetTextController?.Finish();
        if (isCommandFade)
        {
            CharagekiFadeManager.Instance?.FinishFade();
            DestroyNow(Object);
        }
        bIsTweening = false;
    }

    protected override void OnDestroyed()
    {
        TweenManager.UnregisterToManager(this);
        Tween.Kill(Object);
    }
}
