namespace Troupe.Client;

/// <summary>One reward of a row.</summary>
public class KvScreenEventRewardListRewardData(int itemId, string itemType, int level, int quantity)
{
    public int itemId = itemId;
    public string itemType = itemType;
    public int level = level, quantity = quantity;

    /// <summary>Its name in one line.</summary>
    public string GetRewardName() => KvDef.GetItemName(itemId, itemType, isOneLine: true, isMedalDisplayTitle: true);
}
