namespace Troupe.Client;

/// <summary>The rewards of a row in a list. It may be filled again and again.</summary>
public abstract class KvScreenRewardListRewardItemBase : Component
{
    /// <summary>A song has no number.</summary>
    public static string GetRewardDescriptionText(KvScreenEventRewardListRewardData pReward) =>
        KvDef.SearchItemMajorTypeEnum(pReward.itemType) == KvDef.eMAJOR_ITEM.SONG
            ? pReward.GetRewardName()
            : KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ITEM_COUNT, pReward.GetRewardName(), pReward.quantity);

    protected static void Show(KvScreenEventRewardListRewardData pReward, Text pDescription, SceneObject pImageParent)
    {
        pDescription.Content = GetRewardDescriptionText(pReward);
        (pImageParent.GetBelow<KvItemThumbnail>() ?? KvItemThumbnail.Load(pImageParent)).UpdateItem(pReward.itemId, pReward.itemType);
    }
}
