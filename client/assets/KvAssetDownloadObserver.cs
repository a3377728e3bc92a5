using Vorlane.AssetBundleSystem;

namespace Troupe.Client;

/// <summary>
/// A batch of plain files and bundles that one screen downloads; calls back once, when all are there. Make one only when there is
/// something to download. Bundles of the screens are fetched and let go again: they stay in the cache.
/// </summary>
public class KvAssetDownloadObserver
{
    private readonly Action? mbrCbOnDownloadFinish;
    private readonly int mbrAllDownloadNum;
    private readonly List<AssetHandle> mbrLoadedAssetHandles = [];

    /// <summary>Files of requests that have ended; those of running ones are counted by the download manager.</summary>
    private int mbrDownloadedNum;

    public KvAssetDownloadObserver(string[] assetNamesToDownload, string[] ingameAssetBundleNamesToDownload,
        string[] outgameAssetBundleNamesToDownload, Action? cbOnDownloadFinish)
    {
        mbrCbOnDownloadFinish = cbOnDownloadFinish;
        mbrAllDownloadNum = assetNamesToDownload.Length
            + ingameAssetBundleNamesToDownload.Length + outgameAssetBundleNamesToDownload.Length;
        if (assetNamesToDownload.Length > 0)
            KvAssetDownloadManager.ReqAssets<KvAssetMetaData>(assetNamesToDownload, paths => Add(paths.Length));
        if (ingameAssetBundleNamesToDownload.Length > 0)
            KvAssetDownloadManager.ReqAssets<KvAssetBundleMetaData>(ingameAssetBundleNamesToDownload, paths =>
            {
                GenerateAssetBundleVersionFiles(ingameAssetBundleNamesToDownload, paths);
                Add(paths.Length);
            });
        foreach (string name in outgameAssetBundleNamesToDownload)
            KvAssetBundleSystemWrapper.LoadAsync(name, handle =>
            {
                mbrLoadedAssetHandles.Add(handle);
                Add(1);
            });
    }

    /// <summary>How many files are there, whatever the name says.</summary>
    public int GetAllAssetNumToDownload() => KvAssetDownloadManager.GetDownloadedNum() + mbrDownloadedNum;

    /// <summary>How many files are wanted, whatever the name says.</summary>
    public int GetDownloadedAssetNum() => KvAssetDownloadManager.GetAllAssetNumToDownload() + mbrDownloadedNum;

    /// <summary>Notes the versions of downloaded bundles beside them.</summary>
    public static void GenerateAssetBundleVersionFiles(string[] relationPaths, string[] fullPaths)
    {
        for (int i = 0; i < relationPaths.Length; i++)
        {
            // What the server does not offer has no file.
            if (fullPaths[i].Length == 0) continue;
            string name = KvAssetDownloadManager.GenerateFilePathsWithHash<KvAssetBundleMetaData>([relationPaths[i]])[0];
            KvAssetBundleManager.SaveAssetBundleVersionFile(Path.Combine(Path.GetDirectoryName(fullPaths[i])!, Path.GetFileName(name)));
        }
    }

    private void Add(int files)
    {
        mbrDownloadedNum += files;
        if (mbrDownloadedNum < mbrAllDownloadNum) return;
        foreach (var handle in mbrLoadedAssetHandles) KvAssetBundleSystemWrapper.Unload(handle, true);
        mbrLoadedAssetHandles.Clear();
        mbrCbOnDownloadFinish?.Invoke();
    }
}
