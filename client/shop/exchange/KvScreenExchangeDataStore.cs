/*
 * Keeps one time stamp for each offer id in the player's local data, loaded at first use, changed
 * in memory and written back by Save.
 */
namespace Troupe.Client;

/// <summary>When the player last saw each offer. Changes stay in memory until <see cref="Save"/>.</summary>
public class KvScreenExchangeDataStore
{
    public class BrowsedTimeStamp
    {
        public int id;
        public long lastBrowsedTime;
    }

    private const string c_VIEWED_SET_ID_KEY = "VIEWED_EXCHANGE_DATA_KEY";

    [OfPlayer] private static KvScreenExchangeDataStore? dataStore;

    public List<BrowsedTimeStamp> browsedItemLog = [];

    private static List<BrowsedTimeStamp> Stamps =>
        (dataStore ??= KvLocalDataManager.LoadUserClassOrNew<KvScreenExchangeDataStore>(c_VIEWED_SET_ID_KEY)).browsedItemLog;

    /// <summary>-1 for never.</summary>
    public static long GetItemLastBrowsedTime(int itemId) => Stamps.Find(stamp => stamp.id == itemId)?.lastBrowsedTime ?? -1;

    public static void SaveItemBrowsedTime(int itemId, long time)
    {
        // The old stamp goes first, so an id has at most one and Find cannot return an outdated
        // time.
        Stamps.RemoveAll(stamp => stamp.id == itemId);
        Stamps.Add(new() { id = itemId, lastBrowsedTime = time });
    }

    public static void Save()
    {
        // With nothing loaded there is nothing to write. Dropping the store makes the next access
        // load it again.
        if (dataStore is not null) KvLocalDataManager.SaveUserClass(dataStore, c_VIEWED_SET_ID_KEY);
        dataStore = null;
    }
}
