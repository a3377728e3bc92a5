/*
 * Shows a row's first reward through the base class, so the row must have at least one.
 */
namespace Troupe.Client;

/// <summary>A row's only reward.</summary>
public class KvScreenRewardListSingleRewardItem : KvScreenRewardListRewardItemBase
{
    [Set] public Text rewardDescription;
    [Set] public SceneObject rewardImageParent;

    public void SetRewardData(KvScreenEventRewardListScrollData pRow) => Show(pRow.rewards[0], rewardDescription, rewardImageParent);
}
