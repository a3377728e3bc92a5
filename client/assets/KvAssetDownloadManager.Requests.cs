namespace Troupe.Client;

/// <content>Files on request, and how far all requests are.</content>
public sealed partial class KvAssetDownloadManager
{
    private readonly List<KvRequestDownloadAssetsCache> mbrCachedRequests = [];

    /// <summary>
    /// Fetches what is missing and calls back in a later frame with the full paths, in order; an empty one for what the server
    /// does not offer.
    /// </summary>
    public static void ReqAssets<T>(string[] filePaths, Action<string[]>? callback) where T : KvAssetMetaDataBase =>
        I!.mbrCachedRequests.Add(new(Kind<T>(), filePaths, callback));

    /// <inheritdoc cref="ReqAssets{T}"/>
    public static void ReqAssets(string[] filePaths, Action<string[]>? callback) => ReqAssets<KvAssetMetaData>(filePaths, callback);

    /// <summary>Fetches all files that a table of a kind lists, and returns how many there are.</summary>
    public static int ReqAssetsInBulk<T>(string cstNameWithoutExtension, Action<string[]>? callback) where T : KvAssetMetaDataBase
    {
        string[] paths = InternalGetClientAssetTable(Kind<T>(), cstNameWithoutExtension)?.records.Keys.ToArray() ?? [];
        ReqAssets<T>(paths, callback);
        return paths.Length;
    }

    public static int ReqAssetsInBulk(string cstNameWithoutExtension, Action<string[]>? callback) =>
        ReqAssetsInBulk<KvAssetMetaData>(cstNameWithoutExtension, callback);

    /// <summary>Of all requests, 0 to 1; 0 when there is none.</summary>
    public static float GetProgress() => I!.mbrCachedRequests is { Count: > 0 } requests ? requests.Average(x => x.GetProgress()) : 0;

    /// <summary>How many of the files of all requests are there.</summary>
    public static int GetDownloadedNum() => I!.mbrCachedRequests.Sum(x => x.GetDownloadedAssetNum());

    /// <summary>How many files all requests want.</summary>
    public static int GetAllAssetNumToDownload() => I!.mbrCachedRequests.Sum(x => x.GetTotalAssetNum());

    internal static bool IsPending(KvRequestDownloadAssetsCache request) => I != null && I.mbrCachedRequests.Contains(request);

    /// <summary>An update is fetching new tables of the kind.</summary>
    internal static bool IsBeingReplaced(KvAssetMetaDataBase kind) =>
        I!.mbrState is > eSTATE.IDLE and < eSTATE.FINISH && I.mbrDownloadingAssetList.Contains(kind);

    internal static KvClientAssetInfo? InternalFindAsset(KvAssetMetaDataBase kind, string filePath) => FindAsset(kind, filePath);

    internal static string InternalGetFullPath(KvAssetMetaDataBase kind, string filePath) => FullPath(kind, filePath);

    // A callback may make new requests, or have all dropped.
    private void ProcessAssetRequest()
    {
        foreach (var request in mbrCachedRequests.ToArray())
        {
            if (!mbrCachedRequests.Contains(request)) continue;
            try { request.Update(); }
            catch (Exception e)
            {
                mbrCachedRequests.Remove(request);
                Log.Exception(e, this);
            }
            if (request.IsFinished()) mbrCachedRequests.Remove(request);
        }
    }
}
