namespace Troupe.Client;

/// <summary>Services with a callback as streams of one value, which late subscribers still get.</summary>
public static class KvServiceExtension
{
    /// <summary>The answer. After a failure, which goes to the error function alone, the stream stays silent.</summary>
    public static Observable<T> RequestAPIAsObservable<T>(this KvApiService apiService, KvAPIDef.eAPITYPE eApiType,
        object? pRequestClass = null, Func<KvAPIError, bool>? cbOnError = null, Dictionary<string, string>? pHeaderDic = null)
        where T : new() => Replay<T>(done => apiService.ReqAPI(eApiType, done, pRequestClass, cbOnError, pHeaderDic));

    /// <summary>The local paths of downloaded files of the plain catalogue.</summary>
    public static Observable<string[]> RequestAssetsAsObservable(this KvAssetDownloadService assetDownloadService,
        string[] assetPaths) => Replay<string[]>(done => assetDownloadService.ReqAssets<KvAssetMetaData>(assetPaths, done));

    public static Observable<List<Sprite?>> RequestSpritesAsObservable(this KvSpriteService spriteService,
        List<string> assetPaths, string screenName = "", string directoryName = "", bool enableVersionControl = true) =>
        Replay<List<Sprite?>>(done =>
            spriteService.RequestSprites(assetPaths, done, screenName, directoryName, enableVersionControl));

    private static Observable<T> Replay<T>(Action<Action<T>> request)
    {
        var subject = new ReplaySubject<T>(1);
        request(value =>
        {
            subject.OnNext(value);
            subject.OnCompleted();
        });
        return subject;
    }
}
