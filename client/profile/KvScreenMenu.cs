namespace Troupe.Client;

/// <summary>The menu of everything that is not a stage.</summary>
public partial class KvScreenMenu : Component
{
    private static Action? s_OnStart;

    /// <summary>Runs once, when the menu next starts.</summary>
    public static void AddStartCallback(Action callback) => s_OnStart += callback;

    protected override void OnStarted()
    {
        var callbacks = s_OnStart;
        s_OnStart = null;
        callbacks?.Invoke();
    }
}
