/*
 * Fills one row of a reward list with its condition, its veil and the one reward view that fits
 * the number of rewards.
 */
namespace Troupe.Client;

/// <summary>What it takes, and what it earns; veiled once it has been received.</summary>
public class KvScreenEventRewardListScrollItem : Component
{
    [Set] public SceneObject inactiveMask;
    [Set] public KvScreenRewardListMultiRewardItem multiRewardUI;
    [Set] public KvScreenRewardListSingleRewardItem singleRewardUI;
    [Set] public KvScreenRewarsListRewardInfo rewardConditionUI;

    public void Show(KvScreenEventRewardListScrollData pRow)
    {
        rewardConditionUI.SetRewardInfo(pRow);
        inactiveMask.Active = pRow.itemType == KvEventRewardDataManager.eREWARDTYPE.POINTRECEIVED;
        // Without rewards both views stay hidden and unfilled. They index into the list, so each
        // is filled only when its count fits.
        singleRewardUI.Object.Active = pRow.rewards.Count == 1;
        multiRewardUI.Object.Active = pRow.rewards.Count > 1;
        if (singleRewardUI.Object.Active) singleRewardUI.SetRewardData(pRow);
        if (multiRewardUI.Object.Active) multiRewardUI.SetRewardData(pRow);
    }
}
