/*
 * Shows the card's title and the typed lines for a last check, and sends them when the player
 * confirms. SetInputParam has to come before the dialog is requested, since OnCreated takes the
 * card and the lines from the handover. The dialog stays open during the request; the answer opens
 * KvDialogCommentMemorialSuccess and closes this one.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Shows the lines for a memorial card once more, and sends them.</summary>
public class KvDialogCommentMemorialConfirm : Component
{
    private static readonly KvHandover<(KvMasterMemorialCard Card, string[] Lines)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text detail;
    [Set] public Text[] comments = [];
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    private KvMasterMemorialCard card;
    private string[] lines;

    public static void SetInputParam(KvMasterMemorialCard pMemorial, string[] pComments) =>
        s_input.Leave((pMemorial, pComments));

    protected override void OnCreated() => (card, lines) = s_input.Take();

    protected override void OnStarted()
    {
        detail.Content = KvLocalizeManager.Format(c_MEMORIAL__DISPLAY_CONFIRM_COMMENT, card.commentTitle);
        KvDialogCommentMemorial.ShowLines(comments, lines);
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        confirmButton.OnClickUp(Send);
    }

    private void Send()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.MEMORIAL_CARD_COMMENT, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The input is left before the dialog is requested, because that dialog takes it as
            // soon as it is created.
            KvDialogCommentMemorialSuccess.SetInputParam(card.commentTitle, lines);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.COMMENT_MEMORIAL_SUCCESS);
            thisDialog.CloseDialog();
        }, new KvRequestMemorialComment { id = (int)card.keyId, comments = lines });
    }
}
