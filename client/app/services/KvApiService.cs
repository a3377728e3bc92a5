namespace Troupe.Client;

/// <summary>Requests to the game server.</summary>
public interface KvApiService
{
    /// <summary>
    /// Queues one request. The error function tells whether it has dealt with the failure; without it, or when it
    /// has not, the failure opens its own dialog.
    /// </summary>
    void ReqAPI<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess, object? pRequestClass = null,
        Func<KvAPIError, bool>? cbOnError = null, Dictionary<string, string>? pHeaderDic = null) where T : new();

    void ReqAPIParallel(KvAPICacheCluster pCaches);

    /// <summary>Queues login or sign-up; false, with the callback dropped, while one is under way.</summary>
    bool ReqLogin(Action? pCallback);
}
