/*
 * Takes a password and requests a transfer code for it. OnFrame copies the field into
 * cachedPassword at each change, and Accept validates and sends that copy. OnIssued records that a
 * setting exists and hands code and password to the success dialog, while OnRefused shows the
 * error here or passes it on. During the request isWaitingResponse keeps the back key from closing
 * the dialog.
 */
namespace Troupe.Client;

/// <summary>Asks for a password and gets a code for it.</summary>
public class KvDialogTransferSetting : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnOK, btnClose, btnShowHelp, inputTextEditButton;
    [Set] public KvInputText inputTextPassword;
    [Set] public Text textError;

    private string cachedPassword = "";
    private bool isWaitingResponse;

    protected override void OnStarted()
    {
        btnOK.OnClickUp(Accept);
        btnClose.OnClickUp(thisDialog.CloseDialog);
        btnShowHelp.OnClickUp(KvScreenTransfer.ShowHelp);
        inputTextEditButton.OnClickUp(inputTextPassword.OpenInputKeyboard);
        thisDialog.OnBackKeyPressed(() =>
        {
            if (!isWaitingResponse) thisDialog.CloseDialog();
        });
        ShowError(null);
    }

    protected override void OnFrame()
    {
        // Without a change nothing happens, so an error shown by Accept or OnRefused stays until
        // the player edits the password.
        if (cachedPassword == inputTextPassword.GetText()) return;
        cachedPassword = inputTextPassword.GetText();
        // Input that the field has cut short shows the length error; any other edit removes the
        // old error.
        ShowError(inputTextPassword.IsTextTruncated() ? TextOf(KvLocalizeCode.c_TRANSFER__PASSWORD_LENGTH_ERROR) : null);
    }

    private void Accept()
    {
        if (!KvDef.ValidateTransferPassword(cachedPassword))
        {
            ShowError(TextOf(KvLocalizeCode.c_TRANSFER__SETTINGS_ERROR));
            return;
        }
        isWaitingResponse = true;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The player types the password once, so the same value serves as its confirmation.
        KvAPIManager.ReqAPI<KvResponseIssueTransferCode>(KvAPIDef.eAPITYPE.ISSUE_TRANSFER_CODE, OnIssued,
            new KvRequestIssueTransferCode { password = cachedPassword, password_confirmation = cachedPassword }, OnRefused);
    }

    private void OnIssued(KvResponseIssueTransferCode response)
    {
        // Set and saved before the success dialog opens, so the record does not depend on how the
        // player leaves that dialog.
        KvLocalDataManager.Set(KvScreenTransfer.c_KEY_SETTING_EXIST_FLAG, true, KvScreenTransfer.c_NAMESPACE_IN_LOCAL_DATA);
        KvLocalDataManager.Save(KvScreenTransfer.c_NAMESPACE_IN_LOCAL_DATA);
        thisDialog.CloseDialog();
        EndWaiting();
        KvDialogTransferSettingSuccess.SetInputParam(response.linkCode, cachedPassword);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER_SUCCESS);
    }

    /// <summary>Errors that say nothing of the password are left to the usual window.</summary>
    private bool OnRefused(KvAPIError error)
    {
        // Comes before the choice below, so the loading display goes and the back key works again
        // even when the error is passed on.
        EndWaiting();
        if (error.errorCode is 0 or (int)KvAPIManager.eERROR_CODE.DEFAULT) return false;
        ShowError(Text.Plain(error.message));
        return true;
    }

    private void EndWaiting()
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        isWaitingResponse = false;
    }

    /// <summary>
    /// Null hides the text object. Any other text shows it, even the empty one that TextOf gives
    /// for a missing message.
    /// </summary>
    private void ShowError(string? text)
    {
        textError.Object.Active = text is not null;
        textError.Content = text ?? "";
    }

    private static string TextOf(string code) => KvLocalizeManager.GetMessage(code)?.message ?? "";
}
