using Velto.CurlClient;

namespace Troupe.Client;

/// <content>Plain downloads: some at once, the rest in order; one window for all that failed.</content>
public sealed partial class KvAPIManager
{
    /// <summary>One more than this run at once.</summary>
    private const int c_MAX_DOWNLOAD_THREAD_NUM = 8;

    private readonly Dictionary<string, KvAPIDownloadItem> mbrDownloadItems = [];
    private readonly OrderedDictionary<string, KvAPIDownloadItem> mbrDownloadItemsCache = [];
    private readonly List<(string Url, KvAPIDownloadItem Item)> mbrDownloadFailedItems = [];

    /// <summary>Fetches a file. Several callers of one address share one transfer; failures open a window of their own.</summary>
    public static void Download(string url, Action<byte[]> callback) => Instance.AddDownload(url, callback);

    /// <summary>How much of a running download has arrived, 0 to 1.</summary>
    public static float GetDownloadProgress(string url) =>
        I != null && I.mbrDownloadItems.GetValueOrDefault(url)?.webSingle is { } web ? web.CurrentProgress : 0;

    private void AddDownload(string url, Action<byte[]>? callback)
    {
        if (!mbrDownloadItems.TryGetValue(url, out var item) && !mbrDownloadItemsCache.TryGetValue(url, out item))
        {
            mbrDownloadItemsCache.Add(url, item = new KvAPIDownloadItem());
            CheckCachedDownloadItems();
        }
        // What a screen asks for comes before the rest of a large download.
        else if (mbrDownloadItemsCache.Remove(url)) mbrDownloadItemsCache.Insert(0, url, item);
        item.cbOnFinishDownload += callback;
    }

    private void CheckCachedDownloadItems()
    {
        while (mbrDownloadItemsCache.Count > 0 && mbrDownloadItems.Count <= c_MAX_DOWNLOAD_THREAD_NUM)
        {
            var (url, item) = mbrDownloadItemsCache.GetAt(0);
            mbrDownloadItemsCache.RemoveAt(0);
            mbrDownloadItems.Add(url, item);
            item.webSingle = KvWeb.OpenURL(url, response => OnPerformed(url, item, response), false, KvWeb.ePARAMMETHOD.GET,
                null, "", KvAPIDef.c_DL_TIMEOUT);
        }
    }

    private void OnPerformed(string url, KvAPIDownloadItem item, CurlResponse response)
    {
        // It may have been given up, and its address asked for anew.
        if (mbrDownloadItems.GetValueOrDefault(url) != item) return;
        if (response.Result != CURLE.CURLE_OK)
        {
            mbrDownloadItems.Remove(url);
            mbrDownloadFailedItems.Add((url, item));
            return;
        }
        item.isDownloadFinished = true;
        item.statusCode = response.StatusCode;
        item.error = response.Message ?? "";
        item.downloadedData = response.ResponseBody ?? [];
    }

    private void ProcessDownload()
    {
        if (!IsUIIdle) return;
        if (mbrDownloadItems.Count == 0)
        {
            if (mbrDownloadFailedItems.Count > 0 && !mbrHasError) ShowDownloadErrorDialog();
            return;
        }
        // Callbacks may begin new downloads.
        foreach (var (url, item) in mbrDownloadItems.Where(pair => pair.Value.isDownloadFinished).ToArray())
        {
            mbrDownloadItems.Remove(url);
            if (item.statusCode == 200) Deliver(item);
            else mbrDownloadFailedItems.Add((url, item));
        }
    }

    /// <summary>A caller that fails does not keep the others from their file.</summary>
    private static void Deliver(KvAPIDownloadItem item)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(item.cbOnFinishDownload))
        {
            try { callback(item.downloadedData); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    private void ShowDownloadErrorDialog()
    {
        mbrHasError = true;
        var busySign = BusySign;
        KvLoadingManager.InternalPause();
        Show(DefaultMessage, KvLoadingManager.LoadingEndMode.DoNothing, ToTitle,
            (true, KvLocalizeCode.c_COMMON__RETRY, () => OnRetryButtonClickedForDownload(busySign)));
    }

    /// <summary>Nobody is left who waits for them, and their failures would bring the window back at the title.</summary>
    private void CleanUpAllDownloads()
    {
        foreach (var item in mbrDownloadItems.Values) item.webSingle?.Abort();
        mbrDownloadItems.Clear();
        mbrDownloadItemsCache.Clear();
        mbrDownloadFailedItems.Clear();
    }

    private void OnRetryButtonClickedForDownload(KvLoadingManager.eLOADTYPE? busySign)
    {
        var failed = mbrDownloadFailedItems.ToArray();
        mbrDownloadFailedItems.Clear();
        foreach (var (url, item) in failed) AddDownload(url, item.cbOnFinishDownload);
        GoOnLoading(busySign);
    }
}
