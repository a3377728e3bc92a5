namespace Troupe.Client;

/// <summary>Asks whether to look at the live settings first. The answer's callback runs when the dialog has gone.</summary>
public class KvDialogConfirmToLiveSetting : Component
{
    private static Action? s_ON_OK, s_ON_CANCEL;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnOK, btnCancel;

    public static void SetCallbackActions(Action? pOnOK, Action? pOnCancel) => (s_ON_OK, s_ON_CANCEL) = (pOnOK, pOnCancel);

    protected override void OnStarted()
    {
        btnOK.Enabled = btnCancel.Enabled = true;
        btnOK.OnClickUp(() => Answer(s_ON_OK));
        btnCancel.OnClickUp(() => Answer(s_ON_CANCEL));
        thisDialog.OnBackKeyPressed(() => Answer(s_ON_CANCEL));
    }

    private void Answer(Action? callback)
    {
        thisDialog.SetOnPopDownEnd(callback);
        thisDialog.CloseDialog();
    }
}
