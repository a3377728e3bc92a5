using System.Security.Cryptography;

namespace Troupe.Client;

/// <content>
/// An update on behalf of a call whose answer named a newer version: the lists of the tables, the tables themselves, the
/// exchange, and for the master data their files. The call's callback waits for the end; meanwhile no other call goes out.
/// </content>
public sealed partial class KvAssetDownloadManager
{
    public enum eSTATE { IDLE, DOWNLOAD_CHECKSUM, SYNC, DOWNLOAD, UPDATE, FINISH }

    /// <summary>How often a table is fetched whose checksum is wrong.</summary>
    private const int c_MAX_TRIES = 3;

    private readonly List<KvAssetMetaDataBase> mbrDownloadingAssetList = [];
    private eSTATE mbrState;
    private KvAPICache? mbrPreviousAPICache;
    private int mbrRemainingDownloads;

    /// <summary>Counts up with each update, so that answers to an abandoned one are known.</summary>
    private int mbrUpdateNumber;

    /// <summary>Files are being brought to a new version; until then no call goes out.</summary>
    public static bool IsSyncing() => I != null && I.mbrState != eSTATE.IDLE;

    /// <summary>Starts an update on behalf of a call, whose callback waits for its end.</summary>
    public static KvAPICache InternalCreateAPICache(KvAPICache innerCache) => I!.CreateResourceCalls(innerCache);

    // The tables can only be read with the password, whichever of the two answers comes first.
    private KvAPICacheCluster CreateResourceCalls(KvAPICache innerCache)
    {
        AbandonUpdate();
        mbrPreviousAPICache = innerCache;
        int update = mbrUpdateNumber;
        KvResponseResource? resource = null;
        bool hasPassword = false;
        var calls = new KvAPICacheCluster();
        calls.AddCache<KvResponseResourcep>(KvAPIDef.eAPITYPE.RESOURCEP, response =>
        {
            KvAPICacheData.GetPCache().p = response.masters.password;
            hasPassword = true;
            Begin();
        });
        calls.AddCache<KvResponseResource>(KvAPIDef.eAPITYPE.RESOURCE, response =>
        {
            resource = response;
            Begin();
        });
        return calls;

        void Begin()
        {
            if (resource is not null && hasPassword && update == mbrUpdateNumber) CbReceiveResponse(resource);
        }
    }

    private void AbandonUpdate()
    {
        mbrState = eSTATE.IDLE;
        mbrPreviousAPICache = null;
        mbrRemainingDownloads = 0;
        mbrDownloadingAssetList.Clear();
        mbrUpdateNumber++;
    }

    private void CbReceiveResponse(KvResponseResource response)
    {
        uint assetVersion = mbrPreviousAPICache!.GetAssetVersion(), masterVersion = mbrPreviousAPICache.GetMasterVersion();
        mbrState = eSTATE.DOWNLOAD_CHECKSUM;
        Begin<KvAssetMetaData>(assetVersion, response.assets);
        Begin<KvAssetBundleMetaData>(assetVersion, response.assetBundles);
        Begin<KvMasterMetaData>(masterVersion, response.masters);

        void Begin<T>(uint version, KvResponseResourceInfo info) where T : KvAssetMetaDataBase
        {
            var kind = Kind<T>();
            if (!kind.IsNeedUpdatingAssets(version)) return;
            kind.CreateTempDirWithVersionInfo(version, info.baseUrl, KvAPICacheData.GetPCache().p);
            mbrDownloadingAssetList.Add(kind);
            int update = mbrUpdateNumber;
            kind.BeginDownload(info.baseUrl + info.summary.path, bytes =>
            {
                if (update == mbrUpdateNumber) kind.CreateCheckSumsFromBytes(bytes);
            });
        }
    }

    private void ProcessUpdate()
    {
        switch (mbrState)
        {
            case eSTATE.DOWNLOAD_CHECKSUM when mbrDownloadingAssetList.TrueForAll(kind => kind.IsDownloadFinished()):
                mbrState = eSTATE.SYNC;
                break;
            case eSTATE.SYNC:
                mbrState = eSTATE.DOWNLOAD;
                DownloadTables();
                break;
            case eSTATE.DOWNLOAD when mbrRemainingDownloads == 0:
                mbrState = eSTATE.UPDATE;
                break;
            case eSTATE.UPDATE:
                if (TryUpdateAssetInfoTableAll()) mbrState = eSTATE.FINISH;
                else FailUpdate();
                break;
            case eSTATE.FINISH when mbrDownloadingAssetList.TrueForAll(kind => kind.IsUpdateFinished()):
                var held = mbrPreviousAPICache;
                AbandonUpdate();
                held?.FireSuccessCallback();
                break;
        }
    }

    private void FailUpdate()
    {
        AbandonUpdate();
        ReqErrorDialog(KvLocalizeCode.c_COMMON__ASSET_VALIDATION_ERROR_ON_UPDATE);
    }

    private void DownloadTables()
    {
        mbrRemainingDownloads = mbrDownloadingAssetList.Sum(kind => kind.GetAssetCheckSums().Count);
        foreach (var kind in mbrDownloadingAssetList)
            foreach (var table in kind.GetAssetCheckSums()) DownloadTable(kind, table, c_MAX_TRIES);
    }

    private void DownloadTable(KvAssetMetaDataBase kind, KvAssetCheckSum table, int tries)
    {
        int update = mbrUpdateNumber;
        KvAPIManager.Download(kind.GetNextVersionInfo()!.GetBaseURL() + table.fileName, bytes =>
        {
            if (update != mbrUpdateNumber) return;
            if (Convert.ToHexStringLower(SHA256.HashData(bytes)) == table.checksum)
            {
                string path = Files.Inside(kind.GetTmpPath(), table.fileName);
                KvDownloadedFile.Store(() => Files.Write(path, bytes), () => update == mbrUpdateNumber, () =>
                {
                    if (update == mbrUpdateNumber) mbrRemainingDownloads--;
                });
            }
            else if (tries > 1) DownloadTable(kind, table, tries - 1);
            else
            {
                Log.Warning($"{table.fileName} does not match its checksum");
                FailUpdate();
            }
        });
    }

    // ---- the exchange ------------------------------------------------------------------------------------

    /// <summary>Puts the new tables in place of the old ones. Those that were exchanged before a failure stay.</summary>
    private bool TryUpdateAssetInfoTableAll()
    {
        foreach (var kind in mbrDownloadingAssetList)
        {
            if (TryUpdateAssetInfoTable(kind) is { } problem)
            {
                string message = $"[KvAssetDownloadManager] {problem}";
                KvCrashReport.AddAssertionErrMsg(message);
                Log.Warning(message);
                return false;
            }
            if (KvLocalDataManager.ExistsUserClassData(kind.GetLocalFileKeyName()))
                KvLocalDataManager.DeleteUserClass(kind.GetLocalFileKeyName());
        }
        KvCrypt.ClearPassword();
        return true;
    }

    /// <summary>Returns what went wrong.</summary>
    private static string? TryUpdateAssetInfoTable(KvAssetMetaDataBase kind)
    {
        string versions = kind.GetVersionPath(), next = kind.GetTmpPath();
        if (!File.Exists(next + KvAssetMetaDataBase.c_VERSION_FILE_NAME)) return Missing(next + KvAssetMetaDataBase.c_VERSION_FILE_NAME);
        string password = kind.GetNextVersionInfo()!.GetPassword();
        foreach (var table in kind.GetAssetCheckSums())
            if (DeleteOutdated(kind, table.fileName, password) is { } problem) return problem;
        Files.Write(next + c_SEAL_FILE_NAME, SealOf(next));
        if (Directory.Exists(versions)) Directory.Delete(versions, true);
        Directory.Move(next, versions);
        kind.ReloadCurrentVersionInfo();
        if (!kind.IsExistsAssetCheckSums()) kind.isUpdateFinished = true;
        foreach (var table in kind.GetAssetCheckSums())
        {
            string name = Path.GetFileNameWithoutExtension(table.fileName);
            mbrCachedAssetVersion.Remove(name);
            InitLoadAssetVersionCST(kind, name, password);
            kind.OnUpdateEnded(name);
        }
        return null;
    }

    /// <summary>Deletes the files that the new table lacks or has with another content.</summary>
    private static string? DeleteOutdated(KvAssetMetaDataBase kind, string fileName, string password)
    {
        string newPath = Files.Inside(kind.GetTmpPath(), fileName), oldPath = Files.Inside(kind.GetVersionPath(), fileName);
        if (!File.Exists(newPath)) return Missing(newPath);
        if (TryLoad(newPath, password) is not { } latest) return Unreadable(newPath);
        IEnumerable<KvClientAssetInfo> outdated = latest.records.Values;
        if (!File.Exists(oldPath)) outdated = outdated.Where(row => File.Exists(FullPath(kind, row.name)));
        else
        {
            if (TryLoad(oldPath, kind.GetCurrentVersionInfo().GetPassword()) is not { } old)
            {
                ClearAsset(kind);
                return Unreadable(oldPath);
            }
            outdated = old.records.Values.Where(row => latest.records.GetValueOrDefault(row.name)?.hash != row.hash);
        }
        foreach (var row in outdated)
        {
            Files.Delete(FullPath(kind, row.name));
            kind.OnAssetDeleted(row);
        }
        return null;

        static KvClientAssetTable? TryLoad(string path, string password)
        {
            try { return KvClientAssetTable.Load(path, password); }
            catch (Exception e) when (KvClientAssetTable.IsUnreadable(e)) { return null; }
        }
    }

    private static string Missing(string path) => $"File not found! (at TryUpdateAssetInfoTableAll) : {path}";

    private static string Unreadable(string path) => $"Failed to decrypt cst! (at TryUpdateAssetInfoTableAll) : {path}";
}
