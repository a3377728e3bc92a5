namespace Troupe.Client;

/// <summary>The next reward of an event, and how many points are missing.</summary>
public class KvEventNextRewardSet(KvDef.eREWARD_TYPE rewardType, int requiringPoint, int itemId, string itemType, int quantity)
{
    public KvDef.eREWARD_TYPE rewardType = rewardType;
    public int requiringPoint = requiringPoint, itemId = itemId;
    public string itemType = itemType;
    public int quantity = quantity;
}
