namespace Troupe.Client;

/// <summary>Asks before a change of the deck takes the idols' motivation away.</summary>
public class KvDialogMotivationResetConfirm : Component
{
    [OfPlayer] private static Action? s_cbDeckEdit;

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast okBtn, cancelBtn;

    /// <param name="pDeckEdit">Runs on OK.</param>
    public static void SetInputParameter(Action? pDeckEdit) => s_cbDeckEdit = pDeckEdit;

    protected override void OnStarted()
    {
        if (s_cbDeckEdit is { } edit) okBtn.OnClickUp(edit);
        okBtn.OnClickUp(selfDialog.CloseDialog);
        cancelBtn.OnClickUp(selfDialog.CloseDialog);
    }
}
