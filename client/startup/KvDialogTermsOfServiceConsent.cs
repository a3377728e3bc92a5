namespace Troupe.Client;

/// <summary>Asks a new player to agree to the terms.</summary>
public class KvDialogTermsOfServiceConsent : Component
{
    private static readonly KvHandover<Action?> s_onAgree = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast termsOfServiceBtn, agreeBtn, closeBtn;

    private Action? onAgree;

    /// <summary>Runs when the player agrees in the dialog that opens next.</summary>
    public static void SetInputParam(Action? cbOnclick) => s_onAgree.Leave(cbOnclick);

    protected override void OnCreated() => onAgree = s_onAgree.Take();

    protected override void OnStarted()
    {
        termsOfServiceBtn.OnClickUp(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        agreeBtn.OnClickUp(() =>
        {
            onAgree?.Invoke();
            thisDialog.CloseDialog();
        });
        closeBtn.OnClickUp(thisDialog.CloseDialog);
    }
}
