namespace Troupe.Client;

/// <summary>A dialog that can only be closed, and tells when it begins to.</summary>
public class KvDialogCommonCloseOnly : Component
{
    private static readonly KvHandover<Action?> s_onCloseDialog = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast btnClose;

    private Action? onCloseDialog;

    public static void SetInputParameter(Action? onCloseDialog) => s_onCloseDialog.Leave(onCloseDialog);

    protected override void OnCreated() => onCloseDialog = s_onCloseDialog.Take();

    protected override void OnStarted()
    {
        btnClose.OnClickUp(dialog.CloseDialog);
        if (onCloseDialog is not null) dialog.SetOnPopDownEnter(onCloseDialog);
    }
}
