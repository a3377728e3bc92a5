/*
 * Shows the selected motif and hands its request to Ask, which fills in the ticket counts and
 * sends on OK. The motif id and the quantity come from the static state of the earlier dialogs and
 * are fixed in the request when this one starts.
 */
namespace Troupe.Client;

/// <summary>Confirms and sends a vote for a motif.</summary>
public sealed class KvDialogDramaOnStageConfirmSelectMotif : KvDialogDramaOnStageConfirmBase
{
    [Set] private KvJpnHyphenationProxy motifSynopsis;

    protected override void OnStarted()
    {
        var motif = KvDramaOnStageMasterFinder.Motif(KvDialogDramaOnStageSelectMotif.SelectMotifId);
        motifGenre.Content = motif.genre;
        motifSynopsis.Text = motif.description;
        int quantity = KvDialogDramaOnStageConfirmUseVoteItem.UseItemQuantity;
        Ask(KvLocalizeCode.c_DRAMA_ON_STAGE__CONFIRM_MOTIF_DESCRIPTION, KvDramaOnStageMasterFinder.VoteItemId,
            KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_MOTIFS,
            new KvRequestDramaOnStageMotifs { motifId = (int)motif.keyId, quantity = quantity },
            KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_COMPLETE_MOTIF_VOTE);
    }
}
