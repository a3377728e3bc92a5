namespace Troupe.Client;

/// <summary>A stored list of ids, each once: what the player has already seen.</summary>
public sealed class KvIdListDataStore
{
    [Set] private List<int> ids = [];

    public void LoadLocalData(string pKeyName) => ids = KvLocalDataManager.LoadUserClassOrNew<KvIdListDataStore>(pKeyName).ids;

    public void SaveLocalData(string pKeyName) => KvLocalDataManager.SaveUserClass(this, pKeyName);

    public bool Contains(int sId) => ids.Contains(sId);

    public void AddId(int sId)
    {
        if (!ids.Contains(sId)) ids.Add(sId);
    }
}
