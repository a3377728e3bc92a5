using static Troupe.Client.KvDialogDramaOnStageConfirmUseVoteItem;

namespace Troupe.Client;

/// <summary>The last look at a vote before it is sent. After a failure it stays open with its choices.</summary>
public abstract class KvDialogDramaOnStageConfirmBase : KvDialogDramaOnStageBase
{
    [Set] public KvButtonFast okButton, cancelButton;
    [Set] public Text voteDescription, motifGenre, currentTicketNum, afterTicketNum;

    /// <param name="questionCode">A text that takes the quantity.</param>
    protected void Ask(string questionCode, int itemId, KvAPIDef.eAPITYPE kind, object request, KvDialogDef.eDIALOGPATHTYPE complete)
    {
        int held = KvUserData.GetUserItems().GetItemQuantity(itemId);
        voteDescription.Content = KvLocalizeManager.Format(questionCode, UseItemQuantity);
        currentTicketNum.ShowPlain(held);
        afterTicketNum.ShowPlain(held - UseItemQuantity);
        cancelButton.OnClickUp(() => GoOnTo(KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_CONFIRM_USE_VOTE_ITEM));
        okButton.OnClickUp(() => Send(kind, request, complete));
    }

    protected override void OnLeft() => AbandonVote();

    /// <summary>The busy sign stays until the next dialog has loaded.</summary>
    private void Send(KvAPIDef.eAPITYPE kind, object request, KvDialogDef.eDIALOGPATHTYPE complete)
    {
        KvAPIManager.ReqAPI<KvResponseDramaOnStageVote>(kind, answer =>
        {
            var item = answer.user.item;
            KvUserData.GetUserItems().SetItemQuantity(item.id, item.itemId, item.quantity, item.endAt, true);
            KvScreenDramaOnStage.I?.UpdateUI();
            if (!IsDestroyed) GoOnTo(complete);
        }, request);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }
}
