/*
 * Shows the entered pair and, on OK, takes the account over in two calls: the first answer names
 * the server, the second call does the transfer. A success clears the local data, stores the new
 * user id and leads to the title, while a refusal shows an error and closes this dialog. The pair
 * comes through a static handover, which has to be filled before the dialog is created.
 */
namespace Troupe.Client;

/// <summary>Shows what was entered, and makes the account the one of this machine.</summary>
public class KvDialogTransferConfirm : Component
{
    private static readonly KvHandover<(string Id, string Password)> s_input = new(("", ""));

    [Set] public KvDialog thisDialog;
    [Set] public Text idText, passwordText;
    [Set] public KvButtonFast cancelButton, okButton;

    private string mbrCode, mbrPassword;

    public static void SetUserInput(string id, string password) => s_input.Leave((id, password));

    protected override void OnCreated() => (mbrCode, mbrPassword) = s_input.Take();

    protected override void OnStarted()
    {
        idText.Content = Text.Plain(mbrCode);
        passwordText.Content = Text.Plain(mbrPassword);
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        okButton.OnClickUp(TakeOver);
        thisDialog.OnBackKeyPressed(() =>
        {
            // The loading display of TakeOver blocks the back key, so the dialog can't close under
            // a running transfer.
            if (!KvLoadingManager.IsAnyLoadingObject()) thisDialog.CloseDialog();
        });
    }

    private void TakeOver()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseChangeServer>(KvAPIDef.eAPITYPE.CHECK_CHANGE_SERVER, response =>
        {
            // The server is switched before the second request is made, so that the transfer goes
            // to the one named in the answer.
            KvAPIManager.OverrideServer(response.GetServer());
            KvAPIManager.ReqAPI<KvResponseSignUp>(KvAPIDef.eAPITYPE.TRANSFER, OnTakenOver, CreateRequest(), OnRefused,
                KvAPIEncryptor.CreateHeaderDictWithUniqueId());
        });
    }

    /// <summary>
    /// Sends the user id stored on this machine so far along with the pair, and describes the
    /// device that is to get the account.
    /// </summary>
    private KvRequestTransfer CreateRequest() => new()
    {
        code = mbrCode,
        password = mbrPassword,
        user_id = KvDef.GetUserIDFromPersistent(),
        device = new KvRequestSignUp
        {
            unique_id = KvDef.GetUUID() ?? "",
            platform = KvDeviceInfo.Platform(),
            device = KvDeviceInfo.Device(),
            device_model = KvDeviceInfo.DeviceModel(),
            os_version = KvDeviceInfo.OSVersion(),
        },
    };

    private static void OnTakenOver(KvResponseSignUp response)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The old player's data goes before the new id is saved; the other way round, the clearing
        // could take the new id with it.
        KvLocalDataManager.ClearLocalData();
        KvDef.DeleteLivePlayingData();
        new Kv.Work.PersistentWorkContextRepository().Delete();
        // Each volume type is initialized again after the clearing, and then the setting for
        // OUTGAME is applied.
        foreach (var set in Enum.GetValues<KvUIAudioPlayer.eVOLUME_TYPE>()) KvUIAudioPlayer.InititalizeVolume(set);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
        KvDef.SaveUserId(response.userId, response.identifier);
        KvDef.SetUpUserId();
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TRANSFER__TRANSFER_SUCCESS_TITLE,
            KvLocalizeCode.c_TRANSFER__TRANSFER_SUCCESS_DESCRIPTION);
        // The title is requested only when the success window has gone down, so the player can
        // read it first.
        KvDialogCommonWindowBase.SetOnPopDownEnd(() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private bool OnRefused(KvAPIError error)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The DEFAULT code gets a text of the game's own, any other code the message that came
        // with the error.
        if (error.errorCode == (int)KvAPIManager.eERROR_CODE.DEFAULT)
            KvDialogErrorMessageWindow.SetCodes(KvLocalizeCode.c_TRANSFER__TRANSFER_ERROR);
        else KvDialogErrorMessageWindow.SetTexts(error.message);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvDialogCommonWindowBase.Close();
            thisDialog.CloseDialog();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
        // True marks the error as dealt with, so the usual error window does not come on top of
        // this one.
        return true;
    }
}
