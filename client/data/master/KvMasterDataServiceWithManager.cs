/*
 * Holds no tables or state of its own, so code that takes a KvMasterDataService works on the one
 * static store: instances share the same rows, and a table dropped there is read anew here.
 */
namespace Troupe.Client;

/// <summary>The master tables as a service: each call goes to <see cref="KvMasterManager"/>.</summary>
public sealed class KvMasterDataServiceWithManager : KvMasterDataService
{
    public Dictionary<string, KvMasterConst> GetMasterDataConst() => KvMasterManager.GetMasterDataConst();

    public OrderedDictionary<int, T> GetMasterData<T>() where T : KvMasterData, new() => KvMasterManager.GetMasterData<T>();

    public T? GetMasterDataSingle<T>(int sId, Action? pOnFailure = null) where T : KvMasterData, new() =>
        KvMasterManager.GetMasterDataSingle<T>(sId, pOnFailure);

    /// <summary>
    /// The loop number matters only if this call starts the load; it goes unused for a table in
    /// memory or already loading.
    /// </summary>
    public void GetMasterDataAsync<T>(Action<OrderedDictionary<int, T>> pCallbackAction, int sOneTimeLoopNum)
        where T : KvMasterData, new() => KvMasterManager.GetMasterDataAsync(pCallbackAction, sOneTimeLoopNum);

    public void GetMasterDataSingleAsync<T>(int sId, Action<T>? pOnSuccess, Action? pOnFailure = null)
        where T : KvMasterData, new() => KvMasterManager.GetMasterDataSingleAsync(sId, pOnSuccess, pOnFailure);
}
