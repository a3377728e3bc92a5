/*
 * Reads code and password, turns empty input away with an error window, and passes the pair on to
 * the confirmation dialog once the service check calls back. No account is changed here.
 */
namespace Troupe.Client;

/// <summary>Takes code and password of an account that is to be played here.</summary>
public class KvDialogTransfer : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnOK, btnClose;
    [Set] public KvInputText inputTextCode, inputTextPassword;

    protected override void OnStarted()
    {
        btnClose.OnClickUp(thisDialog.CloseDialog);
        btnOK.OnClickUp(Accept);
    }

    private void Accept()
    {
        // Read once at the tap, so the confirmation gets these values even if the fields change
        // while the check runs.
        string code = inputTextCode.GetText(), password = inputTextPassword.GetText();
        if (code.Length == 0 || password.Length == 0)
        {
            KvDialogErrorMessageWindow.SetCodes(KvLocalizeCode.c_TRANSFER__EMPTY_INPUT);
            KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
            return;
        }
        KvServiceCloseCheck.Run(this, () =>
        {
            // Has to come before the request, since the confirmation takes the pair when it is
            // created.
            KvDialogTransferConfirm.SetUserInput(code, password);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER_CONFIRM);
        });
    }
}
