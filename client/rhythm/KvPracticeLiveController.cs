namespace Troupe.Client;

/// <summary>Stops the practice song to explain the game.</summary>
public partial class KvPracticeLiveController : Component
{
    public static KvPracticeLiveController? I { get; private set; }

    public SceneObject? pDemoDialog, pRetryDialog;

    /// <summary>The song stands still meanwhile.</summary>
    public static bool IsDialogOpen() => I != null && (I!.pDemoDialog is { Active: true } || I.pRetryDialog is { Active: true });

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
