namespace Troupe.Client;

/// <summary>Asks a new player to agree to the terms.</summary>
public class KvDialogTermsOfServiceConsent : Component
{
    private static Action? s_cbOnClick;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast termsOfServiceBtn, agreeBtn, closeBtn;

    /// <summary>Runs when the player agrees in the dialog that opens next.</summary>
    public static void SetInputParam(Action? cbOnclick) => s_cbOnClick = cbOnclick;

    protected override void OnStarted()
    {
        termsOfServiceBtn.OnClickUp(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        agreeBtn.OnClickUp(() =>
        {
            s_cbOnClick?.Invoke();
            thisDialog.CloseDialog();
        });
        closeBtn.OnClickUp(thisDialog.CloseDialog);
    }
}
