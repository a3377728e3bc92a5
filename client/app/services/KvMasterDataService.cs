namespace Troupe.Client;

/// <summary>The master tables, read-only; their rows stand in the order of the files.</summary>
public interface KvMasterDataService
{
    Dictionary<string, KvMasterConst> GetMasterDataConst();

    /// <summary>The whole table of a record class, by id.</summary>
    OrderedDictionary<int, T> GetMasterData<T>() where T : KvMasterData, new();

    T? GetMasterDataSingle<T>(int sId, Action? pOnFailure = null) where T : KvMasterData, new();

    void GetMasterDataAsync<T>(Action<OrderedDictionary<int, T>> pCallbackAction, int sOneTimeLoopNum) where T : KvMasterData, new();

    void GetMasterDataSingleAsync<T>(int sId, Action<T>? pOnSuccess, Action? pOnFailure = null) where T : KvMasterData, new();
}
