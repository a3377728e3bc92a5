using System.Text;

namespace Troupe.Client;

/// <summary>
/// One of the three kinds of downloaded files: where they lie and which version of them is on this machine. The version
/// record stands beside the kind's tables in "_Versions/"; "_TMP/" holds those of a version that is being fetched.
/// </summary>
public abstract class KvAssetMetaDataBase(string keyName = "")
{
    public const string c_SUFFIX_VERSION_PATH = "_Versions/", c_SUFFIX_TMP_PATH = "_TMP/", c_VERSION_FILE_NAME = "__version_info.dat";

    public bool isDownloadFinished, isUpdateFinished;

    protected readonly string mbrLocalFileKeyName = keyName;
    private KvLocalDataAssetVersion? mbrCurrentVersionInfo, mbrNextVersionInfo;
    private List<KvAssetCheckSum> mbrAssetCheckSums = [];

    public abstract string GetFileBasePath();

    /// <summary>A file was deleted because a new version replaces it.</summary>
    public abstract void OnAssetDeleted(KvClientAssetInfo assetInfo);

    /// <summary>A table of the kind has reached its new version.</summary>
    public abstract void OnUpdateEnded(string key);

    public abstract bool IsUpdateFinished();

    public abstract bool ShouldUseBuiltInTutorialFiles();

    public string GetVersionPath() => GetFileBasePath() + c_SUFFIX_VERSION_PATH;

    public string GetTmpPath() => GetFileBasePath() + c_SUFFIX_TMP_PATH;

    public string GetLocalFileKeyName() => mbrLocalFileKeyName;

    public KvLocalDataAssetVersion GetCurrentVersionInfo() => mbrCurrentVersionInfo ?? ReloadCurrentVersionInfo();

    /// <summary>Reads the version record again; one of version 0 stands for a kind that was never downloaded.</summary>
    public KvLocalDataAssetVersion ReloadCurrentVersionInfo() => mbrCurrentVersionInfo =
        KvLocalDataAssetVersion.Load(GetVersionPath() + c_VERSION_FILE_NAME) ??
        KvLocalDataManager.LoadUserClass<KvLocalDataAssetVersion>(mbrLocalFileKeyName) ?? new KvLocalDataAssetVersion();

    public bool IsNeedUpdatingAssets(uint serverVersion) => GetCurrentVersionInfo().GetVersion() < serverVersion;

    // ---- the update that is running ----------------------------------------------------------------------

    /// <summary>The record of the version that is being fetched.</summary>
    public KvLocalDataAssetVersion? GetNextVersionInfo() =>
        mbrNextVersionInfo ??= KvLocalDataAssetVersion.Load(GetTmpPath() + c_VERSION_FILE_NAME);

    /// <summary>Begins an update with an empty folder.</summary>
    public void CreateTempDirWithVersionInfo(uint version, string baseUrl, string password)
    {
        if (Directory.Exists(GetTmpPath())) Directory.Delete(GetTmpPath(), true);
        Directory.CreateDirectory(GetTmpPath());
        mbrNextVersionInfo = new KvLocalDataAssetVersion(version, baseUrl, password);
        KvLocalDataAssetVersion.Write(GetTmpPath() + c_VERSION_FILE_NAME, mbrNextVersionInfo);
    }

    /// <summary>Fetches the list of the kind's tables.</summary>
    public void BeginDownload(string url, Action<byte[]> cbDownloadended)
    {
        isDownloadFinished = isUpdateFinished = false;
        KvAPIManager.Download(url, bytes =>
        {
            isDownloadFinished = true;
            cbDownloadended(bytes);
        });
    }

    public bool IsDownloadFinished() => isDownloadFinished;

    /// <summary>Takes over the list: on each line a checksum, two blanks and the file of a table.</summary>
    public void CreateCheckSumsFromBytes(byte[] bytes) => mbrAssetCheckSums = KvAssetCheckSum.Parse(Encoding.UTF8.GetString(bytes));

    public List<KvAssetCheckSum> GetAssetCheckSums() => mbrAssetCheckSums;

    public bool IsExistsAssetCheckSums() => mbrAssetCheckSums.Count > 0;
}
