namespace Troupe.Client;

/// <content>Marks for what the player has not seen yet.</content>
public static partial class KvDef
{
    public static bool IsExistNewIdolMemory() => KvLocalDataManager.Get(NewIdolMemory, false, NamespaceStoryFile);

    public static void UpdateIdolMemoryNewBatch()
    {
        KvLocalDataManager.Set(NewIdolMemory, true, NamespaceStoryFile);
        KvLocalDataManager.Save(NamespaceStoryFile);
    }

    /// <summary>Whether a campaign has begun since the player last looked.</summary>
    public static bool CheckIsUpdateCampaignAnnouncement(long lLatestStartAt) =>
        KvLocalDataManager.Get(KeyCampaignLastAccessedTime, 0L) < lLatestStartAt;

    /// <summary>When the player last was in the shop.</summary>
    public static long GetUpdateItemPurchase() => KvLocalDataManager.Get(KeyItemPurchaseUpdateAt, 0L);

    public static bool CheckIsUpdateItemPurchase(long lLatestUpdateAt) => GetUpdateItemPurchase() < lLatestUpdateAt;

    /// <summary>Keeps the present time, whatever is given.</summary>
    public static void UpdateItemPurchase(long lUpdateAt)
    {
        KvLocalDataManager.Set(KeyItemPurchaseUpdateAt, GetCurrentClientTime());
        KvLocalDataManager.Save();
    }
}
