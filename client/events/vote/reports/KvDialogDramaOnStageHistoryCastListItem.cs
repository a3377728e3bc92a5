/*
 * Adds the cast to the common row by handing it to the view, which loads the icons.
 */
namespace Troupe.Client;

/// <summary>A vote for a cast.</summary>
public sealed class KvDialogDramaOnStageHistoryCastListItem : KvDialogDramaOnStageHistoryListItem
{
    [Set] private KvDramaOnStageSelectedCastView castView;

    public void SetCasts(List<KvDramaOnStageCastingData> voteDatas) => castView.Init(voteDatas);
}
