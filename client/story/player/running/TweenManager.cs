namespace Kv;

/// <summary>Knows whether anything in the story still moves, and can bring it all to its end.</summary>
public class TweenManager : Component
{
    private static TweenManager? s_Instance;

    private readonly List<TweenMonitor> listTween = [];

    public static void RegisterToManager(TweenMonitor pMonitor)
    {
        if (s_Instance?.listTween is { } watched && !watched.Contains(pMonitor)) watched.Add(pMonitor);
    }

    public static void UnregisterToManager(TweenMonitor pMonitor) => s_Instance?.listTween.Remove(pMonitor);

    public static bool IsTweening(bool bIncludeInfinityLoop)
    {
        if (s_Instance is null) return false;
        foreach (var monitor in s_Instance.listTween)
            if (monitor.IsTweening() && (bIncludeInfinityLoop || !monitor.isLoop)) return true;
        return false;
    }

    public static void SkipsAllTweenMonitors()
    {
        foreach (var monitor in s_Instance?.listTween.ToArray() ?? []) monitor.SkipTween();
    }

    protected override void OnCreated() => s_Instance = this;

    protected override void OnDestroyed() => s_Instance = null;

    protected override void OnFrame()
    {
        // An object that was never shown goes without a word.
        listTween.RemoveAll(static monitor => monitor == null);
        foreach (var monitor in listTween) monitor.Check();
    }
}
