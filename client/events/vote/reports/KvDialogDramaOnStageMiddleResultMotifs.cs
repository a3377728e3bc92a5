/*
 * Requests the interim result when the dialog is created and writes one row per motif, in the
 * order in which the server lists them. Nothing is sorted or counted here.
 */
using static Troupe.Client.KvDramaOnStageMasterFinder;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>How the motifs stood at the interim count.</summary>
public sealed class KvDialogDramaOnStageMiddleResultMotifs : KvDialogDramaOnStageBase
{
    /// <summary>The row of one rank.</summary>
    public sealed class RankTexts : Component
    {
        [Set] public Text rank, Motif, NomberOfVotes;
    }

    [Set] private Text title;
    [Set] private List<RankTexts> rankTexts;

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadFrom<KvResponseDramaOnStageMotifMidResult>(KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_MOTIFS_MID_RESULT, Show);
    }

    private void Show(KvResponseDramaOnStageMotifMidResult standings)
    {
        title.Content = KvLocalizeManager.Format(c_DRAMA_ON_STAGE__MID_RESULT__MOTIF, Drama.title);
        // Zip stops at the shorter side: results beyond the last row are not shown, and rows
        // without a result keep the texts they had.
        foreach (var (row, result) in rankTexts.Zip(standings.results))
        {
            // The rank comes from the result, not from the row's position.
            row.rank.ShowPlain(result.rank);
            row.Motif.Content = Motif(result.motifId).genre;
            row.NomberOfVotes.Content = KvLocalizeManager.Format(c_DRAMA_ON_STAGE__MOTIF_MID_RESULT__COUNT, result.totalQuantity);
        }
    }
}
