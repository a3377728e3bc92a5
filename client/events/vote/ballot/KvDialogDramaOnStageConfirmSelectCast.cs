/*
 * Shows the chosen cast, turns it into a request and hands that to Ask, which wires the buttons
 * and sends on OK. The cast and the quantity come from the static state of the earlier dialogs, so
 * both must be set before this one starts.
 */
namespace Troupe.Client;

/// <summary>Confirms and sends a vote for a cast.</summary>
public sealed class KvDialogDramaOnStageConfirmSelectCast : KvDialogDramaOnStageConfirmBase
{
    [Set] private KvDramaOnStageSelectedCastView selectedCastView;

    protected override void OnStarted()
    {
        var selectCasts = KvDialogDramaOnStageSelectCast.CastingData!;
        selectedCastView.Init(selectCasts);
        // The first role stands for the whole cast here, so the list must not be empty.
        motifGenre.Content = KvDramaOnStageMasterFinder.Motif(selectCasts[0].cast.motifId).genre;
        var request = new KvRequestDramaOnStageCasts
        {
            quantity = KvDialogDramaOnStageConfirmUseVoteItem.UseItemQuantity,
            castings = [.. selectCasts.Select(x => new KvRequestDramaOnStageCastingContent
            {
                castId = (int)x.cast.keyId, characterId = x.character.masterCharacterId,
            })],
        };
        Ask(KvLocalizeCode.c_DRAMA_ON_STAGE__CONFIRM_CAST_DESCRIPTION, KvDramaOnStageMasterFinder.Drama.castVoteItemId,
            KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_CASTS, request, KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_COMPLETE_CAST_VOTE);
    }
}
