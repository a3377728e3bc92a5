/*
 * Supplies the motif vote's part of the completion dialog. The base class calls ShowChoice while
 * loading, and both images are registered with its load counter, so sharing stays off until they
 * are done.
 */
using static Troupe.Client.KvDramaOnStageMasterFinder;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>After a vote for a motif.</summary>
public sealed class KvDialogDramaOnStageCompleteMotifVote : KvDialogDramaOnStageCompleteBase
{
    [Set] private KvJpnHyphenationProxy motifSynopsis;

    /// <summary>In the picture to share.</summary>
    [Set] private Image motifImage;
    [Set] private Text motifSysnopsis;

    /// <summary>
    /// Looked up again on each use from the selected id, which must therefore last until this
    /// dialog is left and AbandonVote clears it.
    /// </summary>
    protected override KvMasterDramaOnStageMotif Motif => KvDramaOnStageMasterFinder.Motif(KvDialogDramaOnStageSelectMotif.SelectMotifId);

    protected override int ShareMessageId => Drama.motifShareMessageId;

    protected override (string, string) DescriptionCodes =>
        (c_DRAMA_ON_STAGE__VOTE_COMPLETE_MOTIF_DESCRIPTION, c_DRAMA_ON_STAGE__VOTE_COMPLETE_SHARE_MOTIF);

    protected override void ShowChoice(KvLoadCounter loads)
    {
        motifSynopsis.Text = Motif.description;
        motifSysnopsis.Content = Motif.GetOneLineDescription();
        Drama.GetSpriteMotifLogo(screenShotSettings.logo.Expect(true, loads.Add()));
        Motif.GetSpriteRelationshipImage(motifImage.Expect(false, loads.Add()));
    }
}
