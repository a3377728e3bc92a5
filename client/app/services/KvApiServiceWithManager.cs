/*
 * Forwards each call with its arguments unchanged to the static KvAPIManager and holds no state of
 * its own, so every instance works on the same manager.
 */
namespace Troupe.Client;

/// <summary>The API manager as a service.</summary>
public class KvApiServiceWithManager : KvApiService
{
    public void ReqAPI<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess, object? pRequestClass = null,
        Func<KvAPIError, bool>? cbOnError = null, Dictionary<string, string>? pHeaderDic = null) where T : new() =>
        KvAPIManager.ReqAPI(eApiType, cbOnSuccess, pRequestClass, cbOnError, pHeaderDic);

    public void ReqAPIParallel(KvAPICacheCluster pCaches) => KvAPIManager.ReqAPIParallel(pCaches);

    public bool ReqLogin(Action? pCallback) => KvAPIManager.ReqLogin(pCallback);
}
