/*
 * Takes a new name or comment from the player and sends it to the server. SetParamter must be
 * called before the dialog is requested; OnCreated takes what it left. OK shows the loading sign
 * and sends, and both outcomes hide it again. Success closes the dialog, announces the change and
 * hands the answer to the caller, while refused words leave the dialog open.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenProducer;

namespace Troupe.Client;

/// <summary>
/// Edits the player's name or comment, over her profile. Words that the server refuses stay, with its reason, for another try.
/// </summary>
public class KvDialogProducerTextEdit : Component
{
    private static readonly KvHandover<(eUPDATE_INFO_TYPE Type, string Text, Action<KvResponseUpdateUserInfo>? OnDone)> s_input =
        new((default, "", null));

    [Set] public KvDialog selfDialog;
    [Set] public KvInputText inputField;
    [Set] public KvButtonFast okBtn, closeBtn;
    [Set] public Text txtMaxLength, txtError;
    /// <summary>
    /// Serves both as the field's limit and as the number in the annotation, so the two agree.
    /// </summary>
    public int inputLimitNum = 10;

    private eUPDATE_INFO_TYPE type;
    private string current;
    private Action<KvResponseUpdateUserInfo>? onDone;

    public static void SetParamter(eUPDATE_INFO_TYPE eType, string pCurrentText, Action<KvResponseUpdateUserInfo>? cbOnDone) =>
        s_input.Leave((eType, pCurrentText, cbOnDone));

    protected override void OnCreated() => (type, current, onDone) = s_input.Take();

    protected override void OnStarted()
    {
        inputField.textMaxLength = inputLimitNum;
        inputField.SetText(current);
        txtMaxLength.Content = KvLocalizeManager.Format(c_PRODUCERNOTE__INPUT_ANNOTATION, inputLimitNum);
        closeBtn.OnClickUp(selfDialog.CloseDialog);
        okBtn.OnClickUp(() =>
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The profile screen builds the request, because it knows the other text, which must
            // go along unchanged. It must therefore still be alive beneath the dialog.
            RequestUpdateProducerInfo(I!.CreateUpdateInfoRequestData(type, inputField.GetText()), CbOnSuccess, CbOnError);
        });
    }

    /// <summary>
    /// Checked each frame, so OK follows the typing: from "Abc", both "" and "Abc" keep it
    /// unusable, and "Abcd" frees it.
    /// </summary>
    protected override void OnFrame() => okBtn.SetUsable(inputField.GetText() is { Length: > 0 } text && text != current);

    private void CbOnSuccess(KvResponseUpdateUserInfo answer)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        selfDialog.CloseDialog();
        // The name is taken over after a comment edit too, since the answer carries both.
        KvUserData.GetUserDataCommon().UpdateName(answer.name);
        if (type == eUPDATE_INFO_TYPE.NAME)
            KvDialogMessageWindow.SetCodes(c_PRODUCERNOTE__CHANGE_PRODUCER_NAME, c_PRODUCERNOTE__PRODUCER_NAME_CHANGED);
        else KvDialogMessageWindow.SetCodes(c_PRODUCERNOTE__CHANGE_PRODUCER_COMMENT, c_PRODUCERNOTE__PRODUCER_COMMENT_CHANGED);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        // Lets the profile take over the server's version of both texts and redraw them.
        onDone?.Invoke(answer);
    }

    private bool CbOnError(KvAPIError error)
    {
        // Comes before the check of the code, so that the loading sign goes for every error.
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // Only the two refusals of words are dealt with here and return true; false leaves any
        // other error to the caller.
        if ((KvAPIManager.eERROR_CODE)error.errorCode is not (KvAPIManager.eERROR_CODE.NG_WORD or KvAPIManager.eERROR_CODE.NG_CHARACTER))
            return false;
        txtError.Content = error.message;
        return true;
    }
}
