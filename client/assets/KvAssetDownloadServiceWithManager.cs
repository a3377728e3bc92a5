/*
 * Forwards its calls unchanged to the static KvAssetDownloadManager, so that the downloads can be
 * handed around as an object; it holds no state, so its instances share the same requests and
 * counts.
 */
namespace Troupe.Client;

/// <summary>The downloads as a service.</summary>
public class KvAssetDownloadServiceWithManager : KvAssetDownloadService
{
    public bool IsAssetExists(string pFilePath) => KvAssetDownloadManager.IsAssetExists(pFilePath);

    public bool IsAssetAlreadyDownloaded<T>(string pFilePath) where T : KvAssetMetaDataBase =>
        KvAssetDownloadManager.IsAssetAlreadyDownloaded<T>(pFilePath);

    public long FindAssetFileSize<T>(string pFilePath) where T : KvAssetMetaDataBase =>
        KvAssetDownloadManager.FindAssetFileSize<T>(pFilePath);

    /// <summary>
    /// The callback gets one path for each requested file, in the order of the request; the path is
    /// empty where the server does not offer the file and none lies here.
    /// </summary>
    public void ReqAssets<T>(string[] pFilePaths, Action<string[]>? pCallback) where T : KvAssetMetaDataBase =>
        KvAssetDownloadManager.ReqAssets<T>(pFilePaths, pCallback);

    public List<string> GenerateFilePathsWithHash<T>(List<string> pFilePaths) where T : KvAssetMetaDataBase =>
        KvAssetDownloadManager.GenerateFilePathsWithHash<T>(pFilePaths);

    public List<string> GenerateFileFullPaths<T>(List<string> pFilePaths) where T : KvAssetMetaDataBase =>
        KvAssetDownloadManager.GenerateFileFullPaths<T>(pFilePaths);

    public float GetProgress() => KvAssetDownloadManager.GetProgress();

    /// <summary>
    /// Covers running requests only; KvAssetDownloadObserver adds the files of ended ones itself.
    /// </summary>
    public int GetDownloadedNum() => KvAssetDownloadManager.GetDownloadedNum();

    public int GetAllAssetNumToDownload() => KvAssetDownloadManager.GetAllAssetNumToDownload();
}
