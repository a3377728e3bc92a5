namespace Troupe.Client;

/// <summary>Which lives have their data on this machine, and the fetching and deleting of it.</summary>
public class KvDialogSongManagementDomain
{
    private readonly KvLiveAssetResolver liveAssetResolver = new();
    private readonly List<int> liveIdsToDelete = [], liveIdsToDownload = [];
    private KvMasterLive[] availableMasterLives = [];

    private static OrderedDictionary<int, KvMasterLive> Lives => KvMasterManager.GetMasterData<KvMasterLive>();

    /// <summary>What the server does not offer is not missed, so this holds also for a live that has no data at all.</summary>
    public static bool ExistLiveAllAssetsInPersistent(int sLiveId, KvLiveAssetResolver pAssetResolver) =>
        pAssetResolver.ResolveDataAssets(sLiveId).Where(IsOffered).All(IsDownloaded);

    public static bool AreLiveAssetsNeedToDownload(int sLiveId, KvLiveAssetResolver pAssetResolver) =>
        !ExistLiveAllAssetsInPersistent(sLiveId, pAssetResolver);

    /// <summary>No other live on this machine stands on the same decorated stage.</summary>
    public static bool IsStageDecorationAssetUniqueInLocal(int sLiveId) => !Lives.Values.Any(other =>
        other.keyId != sLiveId && other.stageDecoId == Lives[sLiveId].stageDecoId
        && (IsDownloaded("Resources/" + other.assetPath) || IsDownloaded("Resources/" + other.asset2dPath)));

    private static bool IsOffered(string pPath) => KvAssetDownloadManager.FindAssetFileSize<KvAssetBundleMetaData>(pPath) > 0;

    private static bool IsDownloaded(string pPath) => KvAssetDownloadManager.IsAssetAlreadyDownloaded<KvAssetBundleMetaData>(pPath);

    /// <summary>Asks the player whether to fetch the songs and their stages; calls back only when all of it has come.</summary>
    public static void OfferDownload(IEnumerable<int> pLiveIds, KvLiveAssetResolver pAssetResolver, Action? pOnCompleted)
    {
        var paths = pLiveIds.SelectMany(id => pAssetResolver.ResolveDataAssets(id).Concat(pAssetResolver.ResolveStageDecorationAssets(id)))
            .Where(IsOffered).Distinct().ToList();
        var request = new KvMetaDataAssetDownloadRequest(typeof(KvAssetBundleMetaData), paths);
        KvDialogCommonAssetDownload.ReqDialog(new(request, files => CbOnDownloadFinished(paths, files, pOnCompleted))
        {
            pDialogTitle = KvLocalizeManager.GetMessage(KvLocalizeCode.c_SONGMANAGEMENT__CONFIRM_DOWNLOAD_TITLE)?.message,
            pDataName = KvLocalizeManager.GetMessage(KvLocalizeCode.c_SONGMANAGEMENT__SONG_DATA)?.message,
        });
    }

    public static void CbOnDownloadFinished(List<string> pAssetPaths, string[] pDownloadedPaths, Action? pOnCompleted)
    {
        KvAssetDownloadObserver.GenerateAssetBundleVersionFiles([.. pAssetPaths], pDownloadedPaths);
        pOnCompleted?.Invoke();
    }

    /// <summary>Asks the server which songs the player may play.</summary>
    public void ReqAvailableMasterLives(Action onCompleted) => KvAPIManager.ReqAPI<KvResponseSong>(KvAPIDef.eAPITYPE.SONG_GET, response =>
    {
        availableMasterLives =
            [.. response.songs.Where(song => song.playable).Select(song => Lives.GetValueOrDefault(song.id)).OfType<KvMasterLive>()];
        onCompleted();
    }, new KvRequestSongAll { user_id = KvDef.GetUserID(), targetType = KvDef.GetStringFromLiveType(KvDef.eLIVE_TYPE.ZORVI_LIVE) });

    /// <summary>All lives that are wholly here, or the playable ones that are not.</summary>
    public int[] FindLiveIdsByAssetExistence(bool bExistence) => bExistence
        ? [.. Lives.Keys.Where(id => ExistLiveAllAssetsInPersistent(id, liveAssetResolver))]
        : [.. availableMasterLives.Select(live => (int)live.keyId).Where(id => AreLiveAssetsNeedToDownload(id, liveAssetResolver))];

    public void AddDeleteList(int sLiveId)
    {
        if (!ContainsInDeleteList(sLiveId)) liveIdsToDelete.Add(sLiveId);
    }

    public bool ContainsInDeleteList(int sLiveId) => liveIdsToDelete.Contains(sLiveId);

    public void RemoveFromDeleteList(int sLiveId) => liveIdsToDelete.Remove(sLiveId);

    public void ClearDeleteList() => liveIdsToDelete.Clear();

    /// <summary>Only playable lives are taken.</summary>
    public void AddDownloadList(int sLiveId)
    {
        if (availableMasterLives.Any(live => live.keyId == sLiveId) && !ContainsInDownloadList(sLiveId)) liveIdsToDownload.Add(sLiveId);
    }

    public bool ContainsInDownloadList(int sLiveId) => liveIdsToDownload.Contains(sLiveId);

    public void RemoveFromDownloadList(int sLiveId) => liveIdsToDownload.Remove(sLiveId);

    public void ClearDownloadList() => liveIdsToDownload.Clear();

    public void DownloadAllAssetsInDownloadList(Action pOnCompleted)
    {
        OfferDownload(liveIdsToDownload, liveAssetResolver, pOnCompleted);
        ClearDownloadList();
    }

    /// <summary>A stage that several lives share goes with the last of them.</summary>
    public void DeleteAllAssetsInDeleteList()
    {
        foreach (int id in liveIdsToDelete)
        {
            var paths = liveAssetResolver.ResolveDataAssets(id);
            if (IsStageDecorationAssetUniqueInLocal(id)) paths.AddRange(liveAssetResolver.ResolveStageDecorationAssets(id));
            paths.AddRange(liveAssetResolver.ResolveAllDataExAssets(id));
            foreach (string bundle in KvAssetDownloadManager.GenerateFileFullPaths<KvAssetBundleMetaData>(paths.FindAll(IsOffered)))
                foreach (string file in new[] { bundle, Path.ChangeExtension(bundle, ".ver") }.Where(File.Exists)) File.Delete(file);
        }
        ClearDeleteList();
    }
}
