/*
 * Loads the player's cast votes and turns each into a row whose revote button stages the same cast
 * for the selection dialog. The base class makes the rows and caps their number.
 */
namespace Troupe.Client;

/// <summary>The player's votes for casts.</summary>
public sealed class KvDialogDramaOnStageHistoryCast : KvDialogDramaOnStageHistoryBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        LoadFrom<KvResponseDramaOnStageCastHistory>(KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_CASTS_HISTORY, history => Show(history.votes));
    }

    private void Show(KvResponseDramaOnStageCastHistory.KvCastHistory[] votes)
    {
        foreach (var (row, vote) in BuildRows<KvDialogDramaOnStageHistoryCastListItem>(votes.Length).Zip(votes))
        {
            var cast = vote.castings.Select(x => KvDramaOnStageCastingData.Of(x.characterId, x.castId)).ToList();
            row.SetCasts(cast);
            // A vote names no motif of its own, so it is taken from the first role; the vote must
            // hold at least one.
            Fill(row, cast[0].cast.motifId, vote.quantity, vote.voteAt, () => KvDialogDramaOnStageSelectCast.SetCastingData(cast),
                KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_SELECT_CAST);
        }
    }
}
