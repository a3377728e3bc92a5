namespace Troupe.Client;

/// <summary>Something failed during a live: the only way leads to the title.</summary>
public class KvDialogPauseLiveError : Component
{
    private static readonly KvHandover<Action?> s_onBeforeReqTitle = new();
    private static KvDialogPauseLiveError? I;

    [Set] public KvButtonFast okButton;
    private Action? onBeforeReqTitle;

    public static bool IsOpened => I != null;

    /// <summary>What the next one does before it goes to the title.</summary>
    public static void SetOnBeforeReqTitle(Action? callback) => s_onBeforeReqTitle.Leave(callback);

    protected override void OnCreated()
    {
        I = this;
        onBeforeReqTitle = s_onBeforeReqTitle.Take();
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        okButton.SetEnabled(true);
        okButton.OnClickUp(() =>
        {
            onBeforeReqTitle?.Invoke();
            KvDef.ResetAndReqTitle();
        });
    }
}
