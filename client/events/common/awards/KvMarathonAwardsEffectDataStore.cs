/*
 * Keeps a list of event ids in the user's local data. Each change loads the list, builds a new one
 * and saves it whole, so nothing is held in memory between calls.
 */
namespace Troupe.Client;

/// <summary>The events whose awards the player has seen.</summary>
public class KvMarathonAwardsEffectDataStore
{
    /// <summary>
    /// Under another key the ids already stored would not be found.
    /// </summary>
    public const string c_VIEWED_SET_ID_KEY = "VIEWED_MARATHON_AWARDS_DATA_KEY";

    public List<int> viewedSetId = [];

    public static bool IsViewedSetId(int id) => LoadHistoriesFromLocal().viewedSetId.Contains(id);

    /// <summary>
    /// Union drops duplicates: 9 added to 7 and 9 leaves 7 and 9.
    /// </summary>
    public static void SaveEffectSetIdToLocal(int id) => SaveHistoriesToLocal(LoadHistoriesFromLocal().viewedSetId.Union([id]));

    /// <summary>For an event that is held again under the same id.</summary>
    public static void ForgetSetId(int id)
    {
        // Without the id there is nothing to remove, and the write is spared.
        if (IsViewedSetId(id)) SaveHistoriesToLocal(LoadHistoriesFromLocal().viewedSetId.Except([id]));
    }

    private static KvMarathonAwardsEffectDataStore LoadHistoriesFromLocal() =>
        KvLocalDataManager.LoadUserClassOrNew<KvMarathonAwardsEffectDataStore>(c_VIEWED_SET_ID_KEY);

    private static void SaveHistoriesToLocal(IEnumerable<int> pIds) =>
        KvLocalDataManager.SaveUserClass(new KvMarathonAwardsEffectDataStore { viewedSetId = [.. pIds] }, c_VIEWED_SET_ID_KEY);
}
