using Velto.CurlClient;

namespace Troupe.Client;

/// <summary>
/// All calls to the game server, one after another in the order in which they were made, and all plain downloads.
/// Answers and errors come back on the loop's thread inside this component's frame hook.
/// </summary>
public sealed partial class KvAPIManager : Component
{
    public enum ePROCESS_TYPE { SUCCESS_CALLBACK = 0, RETRY = 1, LOGIN = 2, SECRET = 3, MAINTENANCE = 4, HANDLE_ERROR = 5 }

    private const int c_LAST_MILLISECONDS = 1000;

    private static long s_SERVERTIME;

    private readonly List<KvAPICache> mbrCaches = [];
    private KvAPIDef.eSERVERTYPE mbrServerType = KvAPIDef.eSERVERTYPE.PRODUCTION;
    private bool mbrIsFinishing;

    /// <summary>The one manager; null before the start scene is there.</summary>
    public static KvAPIManager? I { get; private set; }

    /// <summary>A call or a download is under way and waits for nobody.</summary>
    internal bool IsBusy => !mbrHasError && mbrCaches.Count + mbrDownloadItems.Count + mbrDownloadItemsCache.Count > 0;

    private static KvAPIManager Instance => I ?? throw new InvalidOperationException("there is no API manager yet");

    /// <summary>
    /// Queues a call. The error handler returns true when it has dealt with the error; otherwise the manager opens
    /// the window that the server asks for.
    /// </summary>
    public static void ReqAPI<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess = null, object? pRequestClass = null,
        Func<KvAPIError, bool>? cbOnError = null, Dictionary<string, string>? pHeaderDic = null) where T : new()
    {
        var cache = KvAPICacheSingle.Create(eApiType, cbOnSuccess, pRequestClass, cbOnError, pHeaderDic);
        Instance.mbrCaches.Add(cache);
        if (eApiType != KvAPIDef.eAPITYPE.SECRET) Instance.TryInsertSecretAPICache(cache);
    }

    /// <summary>Queues a group of GET calls.</summary>
    public static void ReqAPIParallel(KvAPICacheCluster cluster)
    {
        Instance.mbrCaches.Add(cluster);
        Instance.TryInsertSecretAPICache(cluster);
    }

    /// <summary>Puts login, or sign-up and login, before everything queued; false when one is already there.</summary>
    public static bool ReqLogin(Action? callback = null) => Instance.TryPrepareLogin(callback);

    /// <summary>The server's time in the last successful answer, Unix seconds; 0 before the first.</summary>
    public static long GetServerTime() => s_SERVERTIME;

    /// <summary>
    /// Called after the last frame, to give what pages save in <see cref="Component.OnQuit"/> a second to arrive. The player can no
    /// longer be asked about an error, so a call that fails is dropped.
    /// </summary>
    public static void Finish()
    {
        if (I is not { } manager) return;
        manager.mbrIsFinishing = true;
        manager.mbrHasError = false;
        long end = Environment.TickCount64 + c_LAST_MILLISECONDS;
        while (!manager.mbrHasError && manager.mbrCaches.Count > 0 && Environment.TickCount64 < end)
        {
            try { manager.ProcessCaches(); }
            catch (Exception e) { Log.Exception(e, manager); }
            Background.Deliver();
            Thread.Sleep(1);
        }
    }

    public static KvAPIDef.eSERVERTYPE GetServerType() => I == null ? KvAPIDef.eSERVERTYPE.PRODUCTION : I.mbrServerType;

    public static void SetServerType(KvAPIDef.eSERVERTYPE eServerType) => Instance.mbrServerType = eServerType;

    /// <summary>Sends all later calls to the given address; anything but an absolute https address changes nothing.</summary>
    public static void OverrideServer(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var server) && server.Scheme == Uri.UriSchemeHttps && server.Host.Length > 0)
            KvAPIDef.s_SERVER[(int)GetServerType()] = url;
        else
            Log.Warning($"'{url}' is no address of a game server");
    }

    protected override void OnCreated()
    {
        I = this;
        // Nothing of a session outlives its manager.
        s_SERVERTIME = 0;
        s_CacheRequestTokenDict.Clear();
        KvAPIDef.s_ACCESS_TOKEN = "";
        KvAPIDef.s_SERVER[(int)mbrServerType] = KvBuildSettings.I.ServerUrl;
        KvAPIEncryptor.Forget();
    }

    protected override void OnFrame()
    {
        ReopenWindow();
        ProcessCaches();
        ProcessDownload();
        // Whoever has ended makes room in the same frame.
        CheckCachedDownloadItems();
    }

    protected override void OnDestroyed()
    {
        CurlManager.Dispose();
        if (ReferenceEquals(I, this)) I = null;
    }

    private void ProcessCaches()
    {
        if (mbrHasError || mbrCaches.Count == 0 || KvAssetDownloadManager.IsSyncing()) return;
        if (KvAPIEncryptor.I is null) TryInsertSecretAPICache(mbrCaches[0]);
        var head = mbrCaches[0];
        head.Update();
        if (head.IsTimedOut() || head.IsReceived()) ProcessReceivedResponse(head);
        else if (head.IsFinished()) CleanUpPreviousAPI();
    }

    private void CleanUpPreviousAPI()
    {
        mbrCaches[0].RemoveCachedRequestToken();
        mbrCaches.RemoveAt(0);
    }

    private void CleanUpAllAPI()
    {
        foreach (var cache in mbrCaches) cache.RemoveCachedRequestToken();
        mbrCaches.Clear();
    }

    /// <summary>Puts a key exchange before everything queued when the entry needs a key and the present one ends.</summary>
    private void TryInsertSecretAPICache(KvAPICache cache)
    {
        if (mbrCaches is [KvAPICacheSingle single, ..] && single.GetApiType() == KvAPIDef.eAPITYPE.SECRET) return;
        if (cache.IsTargetOfEncryption() && KvAPIEncryptor.IsNecessaryUpdateSecret()) InsertSecretAPICache(null);
    }

    private void InsertSecretAPICache(Action? callback) => mbrCaches.Insert(0, KvAPIEncryptor.CreateSecretAPICache(callback));
}
