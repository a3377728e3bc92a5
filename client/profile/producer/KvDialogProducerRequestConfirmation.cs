/*
 * Asks one question about a colleague, worded by the display type, and runs the caller's action
 * for the answer. The caller leaves a parameter object with SetParameter before requesting the
 * dialog; OnCreated takes it and OnStarted fills the texts and binds the buttons. Only a request
 * that awaits approval has its own labels for the two buttons.
 */
using static Troupe.Client.KvScreenProducer;

namespace Troupe.Client;

/// <summary>A yes or no about a colleague. It sends nothing: its caller does.</summary>
public class KvDialogProducerRequestConfirmation : Component
{
    /// <summary>
    /// Carries the input across to the dialog, which does not exist yet when the caller sets it.
    /// </summary>
    private static readonly KvHandover<KvDialogProducerRequestConfirmationParam> s_input = new(new());

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast okButton, cancelButton;
    [Set] public Text V_OK_TEXT, V_CANCEL_TEXT, V_DIALOG_NAME, V_DETAIL, V_USER_NAME, V_PLEVEL;
    [Set] public Image charaImage;

    private KvDialogProducerRequestConfirmationParam input;

    public static void SetParameter(KvDialogProducerRequestConfirmationParam pParam) => s_input.Leave(pParam);

    protected override void OnCreated() => input = s_input.Take();

    protected override void OnStarted()
    {
        (V_DIALOG_NAME.Content, V_DETAIL.Content) = input.mbrDisplayType switch
        {
            eDISPLAY_TYPE.TYPE_FRIEND => ("同僚解除", "同僚を解除しますか？"),
            eDISPLAY_TYPE.TYPE_OTHERS_REQUEST => ("同僚申請", "同僚申請を送りますか？"),
            eDISPLAY_TYPE.TYPE_OTHER => ("同僚申請取り消し", "同僚申請を取り消しますか？"),
            eDISPLAY_TYPE.TYPE_OTHERS_APPROVAL => ("同僚承認待ち", "同僚申請がきています"),
            _ => ("", ""),
        };
        (V_OK_TEXT.Content, V_CANCEL_TEXT.Content) = input.mbrDisplayType == eDISPLAY_TYPE.TYPE_OTHERS_APPROVAL
            ? ("承認", "拒否") : (KvDef.CommonDialogOk, KvDef.CommonDialogCancel);
        V_USER_NAME.Content = Text.Plain(input.mbrUserName);
        V_PLEVEL.Content = input.mbrProducerLevel;
        charaImage.Expect()(input.mbrCharaSprite);

        // Without this a tap beside the dialog would close it with neither button's action run.
        if (!input.mbrIsTapCloseDialog) selfDialog.DisableDialogBarrierButton();
        // The caller's action runs first, then the dialog closes. A null action adds nothing, so
        // the button just closes.
        okButton.OnClickUp(input.cbOkEvent + selfDialog.CloseDialog);
        cancelButton.OnClickUp(input.cbCancelEvent + selfDialog.CloseDialog);
        // Runs once the dialog has gone down, whichever button closed it.
        selfDialog.SetOnPopDownEnd(input.cbCloseEvent);
    }
}
