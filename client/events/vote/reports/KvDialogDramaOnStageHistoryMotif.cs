/*
 * Loads the player's motif votes and fills a row for each, whose revote button stages the motif id
 * for the selection dialog.
 */
namespace Troupe.Client;

/// <summary>The player's votes for motifs.</summary>
public sealed class KvDialogDramaOnStageHistoryMotif : KvDialogDramaOnStageHistoryBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        LoadFrom<KvResponseDramaOnStageMotifHistory>(KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_MOTIFS_HISTORY, history => Show(history.votes));
    }

    private void Show(KvResponseDramaOnStageMotifHistory.KvMotifHistory[] votes)
    {
        // BuildRows makes no more rows than the base class allows, and Zip ends with the shorter
        // side, so later votes are left out.
        foreach (var (row, vote) in BuildRows<KvDialogDramaOnStageHistoryMotifListItem>(votes.Length).Zip(votes))
            Fill(row, vote.motifId, vote.quantity, vote.voteAt, () => KvDialogDramaOnStageSelectMotif.SetMotifId(vote.motifId),
                KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_SELECT_MOTIF);
    }
}
