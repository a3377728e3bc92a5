using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenProducer;

namespace Troupe.Client;

/// <summary>
/// Edits the player's name or comment, over her profile. Words that the server refuses stay, with its reason, for another try.
/// </summary>
public class KvDialogProducerTextEdit : Component
{
    private static eUPDATE_INFO_TYPE s_UpdateUserInfoType;
    private static string s_InputText = "";
    private static Action<KvResponseUpdateUserInfo>? s_cbPressOkEvent;

    [Set] public KvDialog selfDialog;
    [Set] public KvInputText inputField;
    [Set] public KvButtonFast okBtn, closeBtn;
    [Set] public Text txtMaxLength, txtError;
    public int inputLimitNum = 10;

    public static void SetParamter(eUPDATE_INFO_TYPE eType, string pCurrentText, Action<KvResponseUpdateUserInfo>? cbOnDone) =>
        (s_UpdateUserInfoType, s_InputText, s_cbPressOkEvent) = (eType, pCurrentText, cbOnDone);

    protected override void OnStarted()
    {
        inputField.textMaxLength = inputLimitNum;
        inputField.SetText(s_InputText);
        txtMaxLength.Content = KvLocalizeManager.Format(c_PRODUCERNOTE__INPUT_ANNOTATION, inputLimitNum);
        closeBtn.OnClickUp(selfDialog.CloseDialog);
        okBtn.OnClickUp(() =>
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            RequestUpdateProducerInfo(I!.CreateUpdateInfoRequestData(s_UpdateUserInfoType, inputField.GetText()), CbOnSuccess, CbOnError);
        });
    }

    protected override void OnFrame() => okBtn.SetUsable(inputField.GetText() is { Length: > 0 } text && text != s_InputText);

    private void CbOnSuccess(KvResponseUpdateUserInfo answer)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        selfDialog.CloseDialog();
        KvUserData.GetUserDataCommon().UpdateName(answer.name);
        if (s_UpdateUserInfoType == eUPDATE_INFO_TYPE.NAME)
            KvDialogMessageWindow.SetCodes(c_PRODUCERNOTE__CHANGE_PRODUCER_NAME, c_PRODUCERNOTE__PRODUCER_NAME_CHANGED);
        else KvDialogMessageWindow.SetCodes(c_PRODUCERNOTE__CHANGE_PRODUCER_COMMENT, c_PRODUCERNOTE__PRODUCER_COMMENT_CHANGED);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        s_cbPressOkEvent?.Invoke(answer);
    }

    private bool CbOnError(KvAPIError error)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        if ((KvAPIManager.eERROR_CODE)error.errorCode is not (KvAPIManager.eERROR_CODE.NG_WORD or KvAPIManager.eERROR_CODE.NG_CHARACTER))
            return false;
        txtError.Content = error.message;
        return true;
    }
}
