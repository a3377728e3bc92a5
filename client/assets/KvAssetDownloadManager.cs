using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>
/// Keeps three kinds of downloaded files at the server's version: plain files, bundles and the master files. Each kind has
/// tables, one for each first folder, which name the files with their hashes. An update replaces only the tables and deletes
/// what has changed; files are fetched when somebody asks for them. Asking for a path whose table is missing gives up the whole
/// kind, since nothing can be said of its files then; they are downloaded again.
/// </summary>
public sealed partial class KvAssetDownloadManager : Component
{
    public const string c_CST_FILE_EXTENSION = ".cst";
    public const string c_ASSETS_KEY_NAME = "ClientAssetVersion";
    public const string c_MASTERS_KEY_NAME = "ClientMasterVersion";
    public const string c_ASSET_BUNDLES_KEY_NAME = "ClientAssetBundleVersion";

    /// <summary>The hash of a kind's version record and tables: a spoiled one may still be readable, and name wrong addresses.</summary>
    private const string c_SEAL_FILE_NAME = "__seal";

    private static Dictionary<Type, KvAssetMetaDataBase> mbrCurrentAssetMetaDatas = CreateKinds();

    /// <summary>By name, which is unique among all kinds.</summary>
    private static readonly Dictionary<string, KvClientAssetTable> mbrCachedAssetVersion = [];

    public static KvAssetDownloadManager? I { get; private set; }

    private static Dictionary<Type, KvAssetMetaDataBase> CreateKinds() => new()
    {
        [typeof(KvAssetMetaData)] = new KvAssetMetaData(c_ASSETS_KEY_NAME),
        [typeof(KvMasterMetaData)] = new KvMasterMetaData(c_MASTERS_KEY_NAME),
        [typeof(KvAssetBundleMetaData)] = new KvAssetBundleMetaData(c_ASSET_BUNDLES_KEY_NAME),
    };

    protected override void OnCreated()
    {
        I = this;
        Initialize();
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnFrame()
    {
        ProcessUpdate();
        ProcessAssetRequest();
    }

    /// <summary>Gives up every update and request, and forgets what is known of the files.</summary>
    public static void Initialize()
    {
        mbrCurrentAssetMetaDatas = CreateKinds();
        mbrCachedAssetVersion.Clear();
        I?.AbandonUpdate();
        I?.mbrCachedRequests.Clear();
    }

    private static KvAssetMetaDataBase Kind<T>() where T : KvAssetMetaDataBase => mbrCurrentAssetMetaDatas[typeof(T)];

    // ---- versions ----------------------------------------------------------------------------------------

    /// <summary>The version of a kind on this machine.</summary>
    public static KvLocalDataAssetVersion GetCurrentVersionInfo<T>() where T : KvAssetMetaDataBase => Kind<T>().GetCurrentVersionInfo();

    public static bool IsNeedUpdatingAssets<T>(uint serverAssetVersion) where T : KvAssetMetaDataBase =>
        Kind<T>().IsNeedUpdatingAssets(serverAssetVersion);

    /// <summary>The address below which the server has the files of a kind.</summary>
    public static string GetBaseURL<T>() where T : KvAssetMetaDataBase => Kind<T>().GetCurrentVersionInfo().GetBaseURL();

    /// <summary>Deletes kinds whose version is unknown or whose tables are damaged; true when there was one.</summary>
    public static bool CorrectAssetMetaData()
    {
        bool wasCorrected = false;
        foreach (var kind in mbrCurrentAssetMetaDatas.Values)
        {
            if (!Directory.Exists(kind.GetVersionPath()) || IsSealed(kind.GetVersionPath()) && HasVersion(kind)) continue;
            ClearAsset(kind);
            wasCorrected = true;
        }
        return wasCorrected;
    }

    private static bool IsSealed(string folder) =>
        !File.Exists(folder + c_SEAL_FILE_NAME) || File.ReadAllText(folder + c_SEAL_FILE_NAME) == SealOf(folder);

    private static string SealOf(string folder)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in Directory.GetFiles(folder).Where(file => !file.EndsWith(c_SEAL_FILE_NAME)).Order(StringComparer.Ordinal))
            hash.AppendData(File.ReadAllBytes(file));
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    // A record that cannot be read is as good as none.
    private static bool HasVersion(KvAssetMetaDataBase kind)
    {
        try { return kind.GetCurrentVersionInfo().GetVersion() != 0; }
        catch (Exception e) when (e is CryptographicException or ArgumentException or IOException or Newtonsoft.Json.JsonException)
        {
            return false;
        }
    }

    private static void ClearAsset(KvAssetMetaDataBase kind)
    {
        if (!Directory.Exists(kind.GetFileBasePath())) return;
        Directory.Delete(kind.GetFileBasePath(), true);
        kind.ReloadCurrentVersionInfo();
    }

    // ---- files -------------------------------------------------------------------------------------------

    /// <summary>Whether the server offers the plain file, here or not.</summary>
    public static bool IsAssetExists(string filePath) => FindAsset(Kind<KvAssetMetaData>(), filePath) is not null;

    /// <summary>Whether the file is on this machine.</summary>
    public static bool IsAssetAlreadyDownloaded<T>(string filePath) where T : KvAssetMetaDataBase =>
        File.Exists(FullPath(Kind<T>(), filePath));

    /// <summary>Whether the plain file is on this machine and undamaged; reads it through.</summary>
    public static bool IsAssetWhole(string filePath) => IsAssetAlreadyDownloaded<KvAssetMetaData>(filePath)
        && KvDownloadedFile.IsWhole(FullPath(Kind<KvAssetMetaData>(), filePath), FindAsset(Kind<KvAssetMetaData>(), filePath)?.hash ?? "");

    /// <summary>Whether every file that a table lists lies whole on this machine. Afterwards no damaged one is left.</summary>
    public static bool IsTableDownloaded<T>(string tableName) where T : KvAssetMetaDataBase =>
        InternalGetClientAssetTable(Kind<T>(), tableName) is { } table
        && table.records.Values.Count(row => !KvDownloadedFile.IsWhole(FullPath(Kind<T>(), row.name), row.hash)) == 0;

    /// <summary>In bytes; 0 for a file that the server does not offer.</summary>
    public static long FindAssetFileSize<T>(string filePath) where T : KvAssetMetaDataBase =>
        FindAsset(Kind<T>(), filePath)?.filesize ?? 0;

    /// <summary>The names on the server. All paths belong to one table; what it lacks is left out.</summary>
    public static List<string> GenerateFilePathsWithHash<T>(List<string> filePaths) where T : KvAssetMetaDataBase =>
        FindAssets<T>(filePaths).ConvertAll(ServerName);

    /// <summary>The places on this machine, of the same files.</summary>
    public static List<string> GenerateFileFullPaths<T>(List<string> filePaths) where T : KvAssetMetaDataBase =>
        FindAssets<T>(filePaths).ConvertAll(row => FullPath(Kind<T>(), row.name));

    /// <summary>The table of a path is named like its first folder.</summary>
    public static string GetCSTName(string filePath) => filePath.Split('/')[0];

    private static string ServerName(KvClientAssetInfo row) => $"{row.name}.{row.hash}";

    /// <summary>The names come from the server: none leads out of the kind's folder.</summary>
    private static string FullPath(KvAssetMetaDataBase kind, string filePath) => Files.Inside(kind.GetFileBasePath(), filePath);

    private static List<KvClientAssetInfo> FindAssets<T>(List<string> filePaths) where T : KvAssetMetaDataBase
    {
        if (filePaths.Count == 0 || InternalGetClientAssetTable(Kind<T>(), GetCSTName(filePaths[0])) is not { } table) return [];
        return [.. filePaths.Select(path => table.records.GetValueOrDefault(path)).OfType<KvClientAssetInfo>()];
    }

    private static KvClientAssetInfo? FindAsset(KvAssetMetaDataBase kind, string filePath) =>
        InternalGetClientAssetTable(kind, GetCSTName(filePath))?.records.GetValueOrDefault(filePath);

    // ---- tables ------------------------------------------------------------------------------------------

    /// <summary>A kind's table; null, and the kind is gone, when it is missing.</summary>
    public static KvClientAssetTable? InternalGetClientAssetTable(KvAssetMetaDataBase kind, string tableName)
    {
        if (mbrCachedAssetVersion.TryGetValue(tableName, out var table)) return table;
        return InitLoadAssetVersionCST(kind, tableName, kind.GetCurrentVersionInfo().GetPassword());
    }

    private static KvClientAssetTable? InitLoadAssetVersionCST(KvAssetMetaDataBase kind, string tableName, string password)
    {
        string path = Files.Inside(kind.GetVersionPath(), tableName + c_CST_FILE_EXTENSION);
        if (!File.Exists(path))
        {
            GiveUp();
            return null;
        }
        try { return mbrCachedAssetVersion[tableName] = KvClientAssetTable.Load(path, password); }
        catch (Exception e) when (KvClientAssetTable.IsUnreadable(e))
        {
            GiveUp();
            throw;
        }

        void GiveUp()
        {
            Log.Warning($"there is no readable table {path}");
            ClearAsset(kind);
            ReqErrorDialog(KvLocalizeCode.c_COMMON__ASSET_VALIDATION_ERROR_ON_LOAD);
        }
    }

    /// <summary>The only way on is through the title.</summary>
    private static void ReqErrorDialog(string localizeCode)
    {
        if (KvDialogErrorMessageWindow.IsShown()) return;
        KvDialogErrorMessageWindow.SetCodes(localizeCode);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDef.ResetAndReqTitle);
        KvDialogCommonWindowBase.SetOnPressBackKey(KvDef.ResetAndReqTitle);
        KvServiceLocator.GetOrCreateInstance().pUIService?.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, null, false);
    }
}
