/*
 * Fills its scroll list once, on start, with the rows that the screen's reward data manager gives
 * for the list type.
 */
namespace Troupe.Client;

/// <summary>The page of the rewards for points, or that of those for ranks.</summary>
public class KvScreenEventRewardList : Component
{
    [Set] public KvScrollList thisScrollList;
    /// <summary>
    /// Must be set before OnStarted: anything but POINTREWARD, the default NONE included, shows the
    /// rank rewards.
    /// </summary>
    public KvScreenEventRankingAndReward.eLISTTYPE listType = KvScreenEventRankingAndReward.eLISTTYPE.NONE;

    protected override void OnStarted()
    {
        var data = KvScreenEventRankingAndReward.I!.GetRewardDataManager();
        thisScrollList.Fill<KvScreenEventRewardListScrollItem, KvScreenEventRewardListScrollData>(
            listType == KvScreenEventRankingAndReward.eLISTTYPE.POINTREWARD ? data.GetPointRewardData() : data.GetRankingRewardData(),
            (row, rewards) => row.Show(rewards));
    }
}
