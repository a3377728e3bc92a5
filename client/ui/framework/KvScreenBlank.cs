namespace Troupe.Client;

/// <summary>An empty screen that reports after a short rest.</summary>
public class KvScreenBlank : Component
{
    private const float c_REST = 0.3f;

    private static Action? s_OnLoadFinished;

    public static void SetOnLoadFinished(Action? callback) => s_OnLoadFinished = callback;

    protected override void OnStarted() => KvWait.WaitSeconds(c_REST, () => s_OnLoadFinished?.Invoke());

    protected override void OnDestroyed() => s_OnLoadFinished = null;
}
