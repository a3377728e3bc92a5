namespace Troupe.Client;

/// <summary>The badge that counts a running appeal time down. It is hidden until it is shown, and goes when the time is up.</summary>
public class KvAppealTimeWindow : Component
{
    public enum eWINDOW { SMALL_ONLY_TIME, LARGE_ONLY_TIME, SMALL_TIME_AND_COUNT, LARGE_TIME_AND_COUNT }

    private static readonly string[] c_PATHS =
        ["Prefab/EventAppealIconShort", "Prefab/EventAppealIcon", "Prefab/CycleEventAppealIconShort", "Prefab/CycleEventAppealIcon"];

    [Set] public SceneObject thisWindow;
    [Set] public Text rateTextObject, rateEffectTextObject, limitTextObject;
    [Set] public Text? limitCountTextObject;

    /// <summary>Takes minutes and seconds.</summary>
    public string limitTemplate = "{0}:{1:00}";

    private bool mbrShown, mbrAutoDestroy = true;
    private int mbrLastLimitSeconds;

    /// <summary>In real time, which runs on while the window is put away.</summary>
    private double mbrEndsAt;

    private double LimitSeconds => mbrEndsAt - Time.Real;

    public static KvAppealTimeWindow? ShowAppealTimeWindow(SceneObject screenTransform, int rate, double limitSeconds, eWINDOW eWindow)
    {
        var window = Load(screenTransform, eWindow);
        window?.ShowWindow(rate, limitSeconds);
        return window;
    }

    /// <summary>It stands in its parent's middle.</summary>
    public static KvAppealTimeWindow? Load(SceneObject screenTransform, eWINDOW eWindow) =>
        c_PATHS.ElementAtOrDefault((int)eWindow) is { } path ? Load(screenTransform, path) : null;

    public static KvAppealTimeWindow? Load(SceneObject screenTransform, string path) =>
        KvDef.LoadObjectTemplate<KvAppealTimeWindow>(path, screenTransform);

    /// <summary>Also starts one anew that has run out.</summary>
    public void ShowWindow(int rate, double limitSeconds)
    {
        rateTextObject.ShowPlain(rate);
        rateEffectTextObject.ShowPlain(rate);
        mbrShown = thisWindow.Active = true;
        mbrEndsAt = Time.Real + limitSeconds;
        ShowLimit();
    }

    public void SetLimitCount(int sLimitCount) => limitCountTextObject?.ShowPlain(Math.Max(sLimitCount, 0));

    /// <summary>Whether it is destroyed when the time is up, or only hidden.</summary>
    public void SetAutoDestory(bool bAutoDestroy) => mbrAutoDestroy = bAutoDestroy;

    public void HideSelf() => thisWindow.Active = false;

    protected override void OnStarted()
    {
        if (!mbrShown) HideSelf();
    }

    protected override void OnFrame()
    {
        if (!mbrShown) return;
        ShowLimit();
        if (LimitSeconds > 0) return;
        if (mbrAutoDestroy) Destroy(thisWindow);
        else HideSelf();
    }

    private void ShowLimit()
    {
        int seconds = Math.Max((int)LimitSeconds, 0);
        if (seconds == mbrLastLimitSeconds) return;
        mbrLastLimitSeconds = seconds;
        limitTextObject.Content = string.Format(KvDef.Culture, limitTemplate, seconds / 60, seconds % 60);
    }
}
