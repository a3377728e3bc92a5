/*
 * Takes the callback left through the static setter when it is created, so that must be set
 * beforehand, and runs it 0.3 seconds after its start unless destroyed by then.
 */
namespace Troupe.Client;

/// <summary>An empty screen that reports after a short rest.</summary>
public class KvScreenBlank : Component
{
    private const float c_REST = 0.3f;

    private static readonly KvHandover<Action?> s_onLoadFinished = new();

    private Action? onLoadFinished;

    public static void SetOnLoadFinished(Action? callback) => s_onLoadFinished.Leave(callback);

    protected override void OnCreated() => onLoadFinished = s_onLoadFinished.Take();

    protected override void OnStarted() => KvWait.WaitSeconds(c_REST, () =>
    {
        if (!IsDestroyed) onLoadFinished?.Invoke();
    });
}
