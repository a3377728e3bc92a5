namespace Troupe.Client;

/// <summary>Downloaded files; the type parameter names the catalogue that a file stands in.</summary>
public interface KvAssetDownloadService
{
    bool IsAssetExists(string pFilePath);

    bool IsAssetAlreadyDownloaded<T>(string pFilePath) where T : KvAssetMetaDataBase;

    long FindAssetFileSize<T>(string pFilePath) where T : KvAssetMetaDataBase;

    /// <summary>Downloads what is missing and calls back with the paths.</summary>
    void ReqAssets<T>(string[] pFilePaths, Action<string[]>? pCallback) where T : KvAssetMetaDataBase;

    List<string> GenerateFilePathsWithHash<T>(List<string> pFilePaths) where T : KvAssetMetaDataBase;

    List<string> GenerateFileFullPaths<T>(List<string> pFilePaths) where T : KvAssetMetaDataBase;

    float GetProgress();

    int GetDownloadedNum();

    int GetAllAssetNumToDownload();
}
