using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Shows the lines for a memorial card once more, and sends them.</summary>
public class KvDialogCommentMemorialConfirm : Component
{
    private static KvMasterMemorialCard? s_MemorialCard;
    [OfPlayer] private static string[] s_Comments = [];

    [Set] public KvDialog thisDialog;
    [Set] public Text detail;
    [Set] public Text[] comments = [];
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    public static void SetInputParam(KvMasterMemorialCard pMemorial, string[] pComments) =>
        (s_MemorialCard, s_Comments) = (pMemorial, pComments);

    protected override void OnStarted()
    {
        var card = s_MemorialCard!;
        string[] lines = s_Comments;
        detail.Content = KvLocalizeManager.Format(c_MEMORIAL__DISPLAY_CONFIRM_COMMENT, card.commentTitle);
        KvDialogCommentMemorial.ShowLines(comments, lines);
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        confirmButton.OnClickUp(() => Send(card, lines));
    }

    private void Send(KvMasterMemorialCard pCard, string[] pLines)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseNull>(KvAPIDef.eAPITYPE.MEMORIAL_CARD_COMMENT, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvDialogCommentMemorialSuccess.SetInputParam(pCard.commentTitle, pLines);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.COMMENT_MEMORIAL_SUCCESS);
            thisDialog.CloseDialog();
        }, new KvRequestMemorialComment { id = (int)pCard.keyId, comments = pLines });
    }
}
