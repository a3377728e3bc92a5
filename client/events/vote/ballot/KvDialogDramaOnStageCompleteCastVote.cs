/*
 * Supplies the cast vote's part of the completion dialog, with the chosen cast shown once in the
 * dialog and once in the picture. The base class calls ShowChoice while loading and allows sharing
 * only when IsChoiceShown holds too.
 */
using static Troupe.Client.KvDramaOnStageMasterFinder;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>After a vote for a cast.</summary>
public sealed class KvDialogDramaOnStageCompleteCastVote : KvDialogDramaOnStageCompleteBase
{
    [Set] private KvDramaOnStageSelectedCastView castView, sharedCastView;

    protected override KvMasterDramaOnStageMotif Motif => KvDramaOnStageMasterFinder.Motif(KvScreenDramaOnStage.ElectedMotifId);

    protected override int ShareMessageId => Drama.castShareMessageId;

    protected override (string, string) DescriptionCodes =>
        (c_DRAMA_ON_STAGE__VOTE_COMPLETE_CAST_DESCRIPTION, c_DRAMA_ON_STAGE__VOTE_COMPLETE_SHARE_CAST);

    protected override bool IsChoiceShown => sharedCastView.IsInitialized();

    protected override void ShowChoice(KvLoadCounter loads)
    {
        // The cast is still there because it is forgotten only when a dialog closes without
        // leading to another.
        castView.Init(KvDialogDramaOnStageSelectCast.CastingData!);
        sharedCastView.Init(KvDialogDramaOnStageSelectCast.CastingData!);
        Drama.GetSpriteCastLogo(screenShotSettings.logo.Expect(true, loads.Add()));
    }
}
