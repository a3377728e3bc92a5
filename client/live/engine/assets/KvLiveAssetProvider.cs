using static Troupe.Client.KvScreenZethLiveAssetBundle;

namespace Troupe.Client;

/// <summary>
/// Fetches all bundles of one 3D live, then takes them apart one at a time, with a few frames between. No bundle stays open, however it
/// ends; one that the server does not have is an error.
/// </summary>
public class KvLiveAssetProvider
{
    private const int DelayFrameCount = 5;

    private readonly CancellationTokenSource cancellationTokenSource = new();
    private readonly KvZethLiveAssetInOut assetInOut = new();

    /// <summary>Where the downloads lie, by their paths in the pack.</summary>
    private Dictionary<string, string> files = [];

    public bool IsDone { get; private set; }

    private CancellationToken Token => cancellationTokenSource.Token;

    /// <summary>Gives the assets once, or what went wrong.</summary>
    public Observable<KvZethLiveAssetInOut> ProvideLiveAssets(int liveId, int kizunaId, KvZethLive3DAssetPathPack pack) =>
        ProvideAssetsAsync(liveId, kizunaId, pack).ToObservable();

    /// <summary>It ends with a cancellation, at the latest before its next bundle.</summary>
    public void CancelAndDestroyLoadedAssets() => cancellationTokenSource.Cancel();

    public async Task<KvZethLiveAssetInOut> ProvideAssetsAsync(int liveId, int kizunaId, KvZethLive3DAssetPathPack pack)
    {
        await Download(pack);
        var all = assetInOut;
        (all.pManualInputData, all.pStageAssetName) = (pack.formationAssetPaths, Path.GetFileNameWithoutExtension(pack.stageAssetPath));
        await Take(pack.dataAssetPath, data => (all.pObjData, all.pRhythmAssetPack) = (
            LoadAssets_DATA(data, all.pStageAssetName, all.pManualInputData, out all.pSettings),
            KvScreenZethLiveRhythmAssetPack.LoadFromAssetBundle(data)));
        await Take(pack.stageAssetPath, stage => all.pObjStage = LoadAssets_STAGE(stage, all.pSettings));
        await Take(pack.stageDecoAssetPath, decoration => all.pObjStageDeco = LoadAssets_STAGEDECO(decoration, all.pSettings));
        await Take(pack.kizunaAssetPath, bond => all.pObjKizuna = LoadAssets_KIZUNA(all.pKizunaText = LoadAssets_KIZUNA_TEXT(bond), bond));

        var pair = KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().GetValueOrDefault(kizunaId)?.GetKizunaCharacterIdsInLive();
        int centre = KvMasterManager.GetMasterData<KvMasterLive>()[liveId].GetIngamePosition(KvUserDeck.CenterPositionIndex);
        for (int place = 0; place < pack.characterAssetPath.Length; place++) await TakeIdol(pack, place, place == centre, pair ?? []);
        all.CombineCharaPack(centre);

        await Take(pack.optionalAssetPath, accessories => all.pObjOptional = LoadAssets_OPTIONAL(accessories));
        foreach (string path in pack.characterFacialAssetPath)
            await Take(path, faces => all.pObjDataEx.Add(LoadAssets_DATAEX(faces, all.pManualInputData)));
        IsDone = true;
        return all;
    }

    private async Task Download(KvZethLive3DAssetPathPack pack)
    {
        var services = KvServiceLocator.GetOrCreateInstance();
        bool hasWords = pack.kizunaTextImageUrl.Length == 0;
        if (!hasWords) services.pSpriteService.RequestSprites([pack.kizunaTextImageUrl], _ => hasWords = true);
        string[] paths = [.. pack.GeneratePathArray().Except([pack.kizunaTextImageUrl])];
        string[]? fetched = null;
        services.pAssetDownloadService.ReqAssets<KvAssetBundleMetaData>(paths, local => fetched = local);
        await Frames.Until(() => hasWords && fetched is not null, Token);
        files = paths.Zip(fetched!).ToDictionary();
    }

    private async Task TakeIdol(KvZethLive3DAssetPathPack pack, int place, bool isCentre, int[] pair)
    {
        var all = assetInOut;
        string name = Path.GetFileNameWithoutExtension(pack.characterAssetPath[place]);
        using var model = await Open(pack.characterAssetPath[place]);
        object[]? bond = null;
        if (all.pKizunaText is { } text) TryLoadAssets_KIZUNA_CHARACTER(text, pair, name, model, out bond);
        all.pObjChara.Add([.. LoadAssets_CHARA(model), .. bond ?? []]);
        all.pCharaAssetBundleNames.Add(name);
        all.pObjPerform.Add([]);
        if (pack.mainDeckIndicesConvertArray.Contains(place))
            await Take(pack.characterPerformanceAssetPath[place], cuts => all.pObjPerform[place] = LoadAssets_PERFORM(cuts, model));
        if (isCentre) await Take(pack.outroAssetPath, cuts => all.pObjOutro = LoadAssets_OUTRO(cuts, model));
    }

    /// <summary>Nothing happens for an empty path.</summary>
    private async Task Take(string path, Action<Bundle> takeApart)
    {
        if (path.Length == 0) return;
        using (var bundle = await Open(path)) takeApart(bundle);
        await Frames.Count(DelayFrameCount, Token);
    }

    private Task<Bundle> Open(string path)
    {
        Token.ThrowIfCancellationRequested();
        return KvAssetBundle.LoadAssetBundleAsync(files[path]) ?? throw new FileNotFoundException($"the server has no bundle '{path}'");
    }
}
