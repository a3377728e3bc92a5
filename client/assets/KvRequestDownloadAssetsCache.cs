/*
 * Turns a list of files into local paths and downloads those that are missing or damaged. Update
 * has to be called repeatedly: it starts the work once the kind is not being replaced, and a later
 * call ends the request when the counter has reached the number of files. Files found on disk,
 * stored after a transfer or not offered by the server all meet in SetFullPath.
 */
namespace Troupe.Client;

/// <summary>One request for files of a kind. What lies whole on this machine is not fetched again.</summary>
public class KvRequestDownloadAssetsCache(KvAssetMetaDataBase kind, string[] files, Action<string[]>? callback)
{
    public enum eSTATE { START, DOWNLOADING, END }

    private readonly string[] mbrRequestedFiles = [.. files], mbrRequestedFilePaths = new string[files.Length];
    private readonly HashSet<string> urlList = [], finishUrlList = [];
    private eSTATE mbrState;
    private int mbrDownloadedCounter;

    public void Update()
    {
        if (mbrState == eSTATE.START)
        {
            // Otherwise it would get files that are about to go.
            if (KvAssetDownloadManager.IsBeingReplaced(kind)) return;
            mbrState = eSTATE.DOWNLOADING;
            StartDownload();
        }
        else if (mbrState == eSTATE.DOWNLOADING && mbrDownloadedCounter == mbrRequestedFiles.Length)
        {
            // Set before the callback runs, so that one that throws is not called a second time.
            mbrState = eSTATE.END;
            callback?.Invoke(mbrRequestedFilePaths);
        }
    }

    public bool IsFinished() => mbrState == eSTATE.END;

    public int GetDownloadedAssetNum() => mbrDownloadedCounter;

    public int GetTotalAssetNum() => mbrRequestedFiles.Length;

    /// <summary>Of its transfers, 0 to 1. Without any it is done when all files are there.</summary>
    public float GetProgress()
    {
        if (urlList.Count == 0) return mbrDownloadedCounter == mbrRequestedFiles.Length ? 1 : 0;
        // Files that were already here do not count: with one transfer ended and another at 0.5
        // this gives 0.75.
        return urlList.Average(url => finishUrlList.Contains(url) ? 1 : KvAPIManager.GetDownloadProgress(url));
    }

    private void StartDownload()
    {
        for (int i = 0; i < mbrRequestedFiles.Length; i++) StartDownload(i);
    }

    private void StartDownload(int index)
    {
        string file = mbrRequestedFiles[index], path = KvAssetDownloadManager.InternalGetFullPath(kind, file);
        var row = KvAssetDownloadManager.InternalFindAsset(kind, file);
        // Without a row the hash is empty, and IsWhole then accepts any file that exists, so one
        // the server has dropped is still used.
        if (KvDownloadedFile.IsWhole(path, row?.hash ?? "")) SetFullPath(index, path);
        else if (row is not null) Download(index, path, row);
        else
        {
            Log.Warning($"the server does not offer '{file}'");
            SetFullPath(index, "");
        }
    }

    private void Download(int index, string path, KvClientAssetInfo row)
    {
        string url = $"{kind.GetCurrentVersionInfo().GetBaseURL()}{row.name}.{row.hash}";
        urlList.Add(url);
        KvAPIManager.Download(url, bytes =>
        {
            // A request that is no longer pending writes and counts nothing.
            if (!KvAssetDownloadManager.IsPending(this)) return;
            finishUrlList.Add(url);
            KvDownloadedFile.Store(() => KvDownloadedFile.Write(path, row.hash, bytes), () => KvAssetDownloadManager.IsPending(this),
                () => SetFullPath(index, path));
        });
    }

    /// <summary>
    /// An empty path counts too, otherwise a file that is not offered would keep the request from
    /// ending.
    /// </summary>
    private void SetFullPath(int index, string path)
    {
        mbrRequestedFilePaths[index] = path;
        mbrDownloadedCounter++;
    }
}
