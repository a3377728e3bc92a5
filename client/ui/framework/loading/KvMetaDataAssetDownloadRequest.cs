/*
 * Bridges a metadata type known only at run time to the generic calls of the download service, by
 * comparing it with the three types that are handled. StartDownload requests the files, and
 * ComputeTotalFileSize adds up their sizes.
 */
namespace Troupe.Client;

/// <summary>Files of one kind.</summary>
public class KvMetaDataAssetDownloadRequest(Type pMetaDataType, IEnumerable<string> pAssetPaths) : KvAssetDownloadRequest
{
    /// <summary>
    /// Copied once, so a lazy sequence isn't run again for each request or sum. Inside the methods
    /// this field hides the constructor's parameter of the same name.
    /// </summary>
    private readonly string[] pAssetPaths = [.. pAssetPaths];

    private static KvAssetDownloadService Service => KvServiceLocator.GetOrCreateInstance().pAssetDownloadService;

    public void StartDownload(Action<string[]>? pOnDownloadFinished)
    {
        if (pMetaDataType == typeof(KvAssetMetaData)) Service.ReqAssets<KvAssetMetaData>(pAssetPaths, pOnDownloadFinished);
        else if (pMetaDataType == typeof(KvMasterMetaData)) Service.ReqAssets<KvMasterMetaData>(pAssetPaths, pOnDownloadFinished);
        else if (pMetaDataType == typeof(KvAssetBundleMetaData))
            Service.ReqAssets<KvAssetBundleMetaData>(pAssetPaths, paths =>
            {
                // Version files are written before the caller hears of the end, so its callback
                // can already rely on this step.
                KvAssetDownloadObserver.GenerateAssetBundleVersionFiles(pAssetPaths, paths);
                pOnDownloadFinished?.Invoke(paths);
            });
    }

    /// <summary>
    /// Sums the size of each path; an empty list or a type other than these three gives 0.
    /// </summary>
    public long ComputeTotalFileSize() =>
        pMetaDataType == typeof(KvAssetMetaData) ? pAssetPaths.Sum(Service.FindAssetFileSize<KvAssetMetaData>)
        : pMetaDataType == typeof(KvMasterMetaData) ? pAssetPaths.Sum(Service.FindAssetFileSize<KvMasterMetaData>)
        : pMetaDataType == typeof(KvAssetBundleMetaData) ? pAssetPaths.Sum(Service.FindAssetFileSize<KvAssetBundleMetaData>) : 0;
}
