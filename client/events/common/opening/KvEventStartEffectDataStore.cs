/*
 * Keeps the ids of the marathon promotions already seen as one object in local data. It is loaded
 * afresh for each question and each save, so no copy in memory can go stale.
 */
namespace Troupe.Client;

/// <summary>The events whose opening the player has seen.</summary>
public class KvEventStartEffectDataStore
{
    public const string c_VIEWED_MARATHON_SET_ID_KEY = "VIEWED_MARATHON_PROMOTION_DATA_KEY";

    public List<int> viewedSetId = [];

    /// <summary>Only those of marathons are remembered.</summary>
    public static bool IsViewedSetId(int id, eEVENT_TYPE eType) => eType == eEVENT_TYPE.MARATHON
        && KvLocalDataManager.LoadUserClassOrNew<KvEventStartEffectDataStore>(c_VIEWED_MARATHON_SET_ID_KEY).viewedSetId.Contains(id);

    public static void SaveEffectSetIdToLocal(int id, eEVENT_TYPE eType)
    {
        if (eType != eEVENT_TYPE.MARATHON) return;
        var store = KvLocalDataManager.LoadUserClassOrNew<KvEventStartEffectDataStore>(c_VIEWED_MARATHON_SET_ID_KEY);
        // An id goes in once, however often the same opening is left.
        if (!store.viewedSetId.Contains(id)) store.viewedSetId.Add(id);
        KvLocalDataManager.SaveUserClass(store, c_VIEWED_MARATHON_SET_ID_KEY);
    }
}
