/*
 * Requests the interim result when the dialog is created and, once it arrives, fills in the texts
 * and the cast view. The motif comes from the screen's ElectedMotifId, not from the response, so
 * the screen must have loaded first.
 */
using static Troupe.Client.KvDramaOnStageMasterFinder;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Who led in each role at the interim count.</summary>
public sealed class KvDialogDramaOnStageMiddleResultCasts : KvDialogDramaOnStageBase
{
    [Set] private Text title, motifGenre, warning;
    [Set] private KvDramaOnStageSelectedCastView castView;

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadFrom<KvResponseDramaOnStageCastMidResult>(KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_CASTS_MID_RESULT, Show);
    }

    private static string Date(long time) => KvDef.ConvertUnixTimeToString(time, "MM/dd HH:mm");

    private void Show(KvResponseDramaOnStageCastMidResult standings)
    {
        title.Content = KvLocalizeManager.Format(c_DRAMA_ON_STAGE__MID_RESULT__CAST, Drama.title);
        motifGenre.Content = Motif(KvScreenDramaOnStage.ElectedMotifId).genre;
        // The text takes three dates in this order: start of the cast vote, interim count, last
        // count.
        warning.Content = KvLocalizeManager.Format(c_DRAMA_ON_STAGE__MID_RESULT__CAST_WARNING,
            Date(Drama.castVoteStartAt), Date(Drama.castMidAggregateAt), Date(Drama.castLastAggregateAt));
        // Each result is a pair of ids, resolved to the idol and role that the view shows.
        castView.Init([.. standings.results.Select(x => KvDramaOnStageCastingData.Of(x.characterId, x.castId))]);
    }
}
