namespace Troupe.Client;

/// <summary>A mission's rewards: the picture of the first, the names of all.</summary>
public class KvDialogAchieveMissionRewardSetItem : Component
{
    [Set] public SceneObject itemIconParent;
    [Set] public Text itemNameText;

    public void Show(KvAchieveMissionReward[] rewards)
    {
        if (rewards is [var first, ..]) KvItemThumbnail.Load(itemIconParent, first.itemId, first.itemType);
        itemNameText.Content =
            string.Join('\n', rewards.Select(x => KvShopViews.Counted(x.itemId, x.itemType, x.itemQuantity, isOneLine: false)));
    }
}
