/*
 * Drives several calls as one queue entry, so that they succeed or fail as a whole. Update first
 * sends the calls, then on later frames polls them and sorts them into received and timed out
 * until none is pending. DetermineProcessType reduces the outcome to one verdict; after it the
 * entry is ended by one of the Fire methods or sent again by Retry, which repeats the failed calls
 * and keeps the good answers. Calls have to be added before the first Update, as the verbs are
 * checked there.
 */
namespace Troupe.Client;

/// <summary>
/// GET calls that are sent at the same time and finish together: either all call back with their answers, in the
/// order in which these were collected, or none does. A call of another verb ends the group unsent.
/// </summary>
public sealed class KvAPICacheCluster : KvAPICache
{
    public enum eSTATE { IDLE = 0, CONNECTING = 1, RECEIVED_ALL = 2, END = 3 }

    /// <summary>
    /// Between updates a call is in at most one of these lists: Collect moves it out of the first,
    /// Retry puts it back.
    /// </summary>
    private readonly List<KvAPICacheSingle> mbrCaches = [], mbrCachesReceived = [], mbrCachesTimedOut = [];
    private eSTATE mbrState;

    private IEnumerable<KvAPICacheSingle> All => [.. mbrCaches, .. mbrCachesReceived, .. mbrCachesTimedOut];

    /// <inheritdoc cref="KvAPIManager.ReqAPI"/>
    public void AddCache<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess = null, object? pRequestClass = null,
        Func<KvAPIError, bool>? cbOnError = null, Dictionary<string, string>? pHeaderDic = null) where T : new() =>
        mbrCaches.Add(KvAPICacheSingle.Create(eApiType, cbOnSuccess, pRequestClass, cbOnError, pHeaderDic));

    public override void Update()
    {
        if (mbrState == eSTATE.IDLE) Send();
        else if (mbrState == eSTATE.CONNECTING) Collect();
    }

    public override void Retry(bool wait)
    {
        // Good answers stay where they are: of three calls that ended in success, status 500 and a
        // timeout, the last two are sent again.
        var again = mbrCachesTimedOut.Concat(mbrCachesReceived.Where(c => !IsSuccess(c))).ToList();
        mbrCachesTimedOut.Clear();
        mbrCachesReceived.RemoveAll(again.Contains);
        foreach (var cache in again) cache.Retry(wait);
        mbrCaches.AddRange(again);
        // Not IDLE: Collect updates each pending call, and that alone counts down its wait and
        // sends it.
        mbrState = eSTATE.CONNECTING;
    }

    public override void Cancel()
    {
        foreach (var cache in All) cache.Cancel();
        mbrState = eSTATE.END;
    }

    public override void FireSuccessCallback()
    {
        mbrState = eSTATE.END;
        // The copy lets a callback change the list while the loop runs.
        foreach (var cache in mbrCachesReceived.ToArray()) cache.FireSuccessCallback();
    }

    public override bool FireFailureCallback()
    {
        mbrState = eSTATE.END;
        bool handled = mbrCachesReceived.Count > 0 && mbrCachesTimedOut.Count == 0;
        // The operator &= evaluates its right side even after a false, so handlers that answer
        // true, false, true are all asked and the group yields false.
        foreach (var cache in mbrCachesReceived.ToArray())
            if (cache.DetermineProcessType() == KvAPIManager.ePROCESS_TYPE.HANDLE_ERROR) handled &= cache.FireFailureCallback();
        return handled;
    }

    public override KvAPIManager.ePROCESS_TYPE DetermineProcessType()
    {
        if (mbrCachesReceived.Count == 0 || mbrCachesTimedOut.Count > 0) return KvAPIManager.ePROCESS_TYPE.HANDLE_ERROR;
        // The first failure collected decides: a 401 before a 500 can yield LOGIN, a 500 before a
        // 401 yields HANDLE_ERROR.
        var failed = mbrCachesReceived.Find(c => !IsSuccess(c));
        if (failed is null) return KvAPIManager.ePROCESS_TYPE.SUCCESS_CALLBACK;
        var type = failed.DetermineProcessType();
        return type is KvAPIManager.ePROCESS_TYPE.LOGIN or KvAPIManager.ePROCESS_TYPE.SECRET
            ? type : KvAPIManager.ePROCESS_TYPE.HANDLE_ERROR;
    }

    /// <summary>
    /// An error of maintenance or ended service outranks the other failures wherever it stands;
    /// failing that, the group reports a forced retry in place of the calls' own errors.
    /// </summary>
    public override KvAPIError GetError() =>
        mbrCachesReceived.Where(c => !IsSuccess(c)).Select(c => c.GetError()).FirstOrDefault(e => e.action
            is KvAPIManager.c_ERROR_ACTION_SCHEDULED_MAINTENANCE or KvAPIManager.c_ERROR_ACTION_SERVICE_HAS_ENDED)
        ?? new KvAPIError { action = KvAPIManager.c_ERROR_ACTION_FORCE_RETRY, message = KvAPIManager.DefaultMessage };

    public override void RemoveCachedRequestToken()
    {
        foreach (var cache in All) cache.RemoveCachedRequestToken();
    }

    public override bool IsNecessarySyncMasterData() => mbrCachesReceived.Exists(c => c.IsNecessarySyncMasterData());

    public override bool IsNecessarySyncAssetData() => mbrCachesReceived.Exists(c => c.IsNecessarySyncAssetData());

    public override bool IsTargetOfEncryption() => All.Any(c => c.IsTargetOfEncryption());

    public override bool IsApiTypeLogin() => All.Any(c => c.IsApiTypeLogin());

    public override bool IsFinished() => mbrState == eSTATE.END;

    public override bool IsReceived() => mbrState == eSTATE.RECEIVED_ALL;

    public override bool IsTimedOut() => mbrState == eSTATE.RECEIVED_ALL && mbrCachesTimedOut.Count > 0;

    public override long GetServerTime() =>
        mbrCachesReceived.Select(c => c.GetServerTime()).Append(KvAPIManager.GetServerTime()).Max();

    public override uint GetAssetVersion() =>
        mbrCachesReceived.Where(c => c.IsNecessarySyncAssetData()).Select(c => c.GetAssetVersion()).DefaultIfEmpty().Max();

    public override uint GetMasterVersion() =>
        mbrCachesReceived.Where(c => c.IsNecessarySyncMasterData()).Select(c => c.GetMasterVersion()).DefaultIfEmpty().Max();

    private static bool IsSuccess(KvAPICacheSingle cache) =>
        cache.DetermineProcessType() == KvAPIManager.ePROCESS_TYPE.SUCCESS_CALLBACK;

    private void Send()
    {
        // TrueForAll holds for an empty list too: such a group goes on to CONNECTING, then to
        // RECEIVED_ALL, and is judged HANDLE_ERROR.
        bool isAllGet = mbrCaches.TrueForAll(c => KvAPIDef.GetParamMethod(c.GetApiType()) == KvWeb.ePARAMMETHOD.GET);
        mbrState = isAllGet ? eSTATE.CONNECTING : eSTATE.END;
        if (!isAllGet) return;
        foreach (var cache in mbrCaches) cache.Update();
    }

    private void Collect()
    {
        foreach (var cache in mbrCaches)
        {
            cache.Update();
            if (cache.IsTimedOut()) mbrCachesTimedOut.Add(cache);
            else if (cache.IsReceived()) mbrCachesReceived.Add(cache);
        }
        // Removal waits until the loop is over, since the list must not change while it is
        // enumerated. A cancelled call leaves here without being collected.
        mbrCaches.RemoveAll(c => c.IsTimedOut() || c.IsReceived() || c.IsFinished());
        if (mbrCaches.Count == 0) mbrState = eSTATE.RECEIVED_ALL;
    }
}
