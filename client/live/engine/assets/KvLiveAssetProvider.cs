/*
 * Turns a pack of paths into the loaded assets of one live. ProvideAssetsAsync runs TakeAll, which
 * downloads first and then opens the bundles in an order where later ones use what earlier ones
 * gave. Take and Open share the bundles dictionary, so a path is opened once however often it is
 * asked for. Results gather in one assetInOut and cancelling is final, so an instance serves a
 * single load.
 */
using static Troupe.Client.KvScreenZethLiveAssetBundle;

namespace Troupe.Client;

/// <summary>
/// Fetches all bundles of one 3D live, then takes them apart one at a time, with a few frames between. No bundle stays open, however it
/// ends; one that the server does not have is an error.
/// </summary>
public class KvLiveAssetProvider
{
    /// <summary>
    /// Frames to wait after a newly opened bundle has been taken apart.
    /// </summary>
    private const int DelayFrameCount = 5;

    private readonly CancellationTokenSource cancellationTokenSource = new();
    private readonly KvZethLiveAssetInOut assetInOut = new();

    /// <summary>Where the downloads lie, by their paths in the pack.</summary>
    private readonly Dictionary<string, string> files = [];

    /// <summary>By the same paths. Idols share some, and with them all that was read from them.</summary>
    private readonly Dictionary<string, Bundle> bundles = [];

    /// <summary>
    /// Stays false when the load fails or is cancelled, as it is set only after TakeAll has
    /// succeeded.
    /// </summary>
    public bool IsDone { get; private set; }

    private CancellationToken Token => cancellationTokenSource.Token;

    /// <summary>Gives the assets once, or what went wrong.</summary>
    public Observable<KvZethLiveAssetInOut> ProvideLiveAssets(int liveId, int kizunaId, KvZethLive3DAssetPathPack pack) =>
        ProvideAssetsAsync(liveId, kizunaId, pack).ToObservable();

    /// <summary>Destroys all that it has taken out. A load ends with a cancellation, at the latest before its next bundle.</summary>
    public void CancelAndDestroyLoadedAssets()
    {
        // Cancels first, so that the load stops at its next check instead of opening more bundles
        // into the emptied dictionary.
        cancellationTokenSource.Cancel();
        foreach (var bundle in bundles.Values) bundle.Destroy();
        bundles.Clear();
    }

    public async Task<KvZethLiveAssetInOut> ProvideAssetsAsync(int liveId, int kizunaId, KvZethLive3DAssetPathPack pack)
    {
        try { await TakeAll(liveId, kizunaId, pack); }
        finally
        {
            // Disposed bundles stay in the dictionary, so CancelAndDestroyLoadedAssets can still
            // destroy them after a finished load.
            foreach (var bundle in bundles.Values) bundle.Dispose();
        }
        IsDone = true;
        return assetInOut;
    }

    private async Task TakeAll(int liveId, int kizunaId, KvZethLive3DAssetPathPack pack)
    {
        // True from the start when there is no picture to wait for.
        bool hasWords = pack.kizunaTextImageUrl.Length == 0;
        if (!hasWords)
            KvServiceLocator.GetOrCreateInstance().pSpriteService.RequestSprites([pack.kizunaTextImageUrl], _ => hasWords = true);
        // The picture comes from the sprite service, so it is left out here. Except also drops
        // repeated paths, so a model that two idols share is requested once.
        await Download([.. pack.GeneratePathArray().Except([pack.kizunaTextImageUrl])]);
        await Frames.Until(() => hasWords, Token);
        var all = assetInOut;
        all.pManualInputData = pack.formationAssetPaths;
        all.pStageAssetName = Path.GetFileNameWithoutExtension(pack.stageAssetPath);
        // The data bundle goes first: it yields the settings that stage and decoration are loaded
        // with, and it shows whether the song bundle is needed.
        await Take(pack.dataAssetPath, data =>
        {
            all.pObjData = LoadAssets_DATA(data, all.pStageAssetName, all.pManualInputData, out all.pSettings);
            all.pRhythmAssetPack = KvScreenZethLiveRhythmAssetPack.LoadFromAssetBundle(data);
        });
        // Only when the data bundle brought no music is the song bundle fetched; its asset pack
        // then replaces the first one whole.
        if (all.pRhythmAssetPack?.AcbData is null && pack.songAssetPath.Length > 0)
        {
            await Download([pack.songAssetPath]);
            await Take(pack.songAssetPath, song => all.pRhythmAssetPack = KvScreenZethLiveRhythmAssetPack.LoadFromAssetBundle(song));
        }
        await Take(pack.stageAssetPath, stage => all.pObjStage = LoadAssets_STAGE(stage, all.pSettings));
        await Take(pack.stageDecoAssetPath, decoration => all.pObjStageDeco = LoadAssets_STAGEDECO(decoration, all.pSettings));
        // The text is loaded first and passed on. Without a bond it stays null, which makes
        // TakeIdol skip the bond's part.
        await Take(pack.kizunaAssetPath, bond => all.pObjKizuna = LoadAssets_KIZUNA(all.pKizunaText = LoadAssets_KIZUNA_TEXT(bond), bond));

        int[]? pair = KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().GetValueOrDefault(kizunaId)?.GetKizunaCharacterIdsInLive();
        // The centre's place on the stage, not her slot in the deck; the loop below counts places.
        int centre = KvMasterManager.GetMasterData<KvMasterLive>()[liveId].GetIngamePosition(KvUserDeck.CenterPositionIndex);
        for (int place = 0; place < pack.characterAssetPath.Length; place++) await TakeIdol(pack, place, place == centre, pair ?? []);
        all.CombineCharaPack(centre);

        await Take(pack.optionalAssetPath, accessories => all.pObjOptional = LoadAssets_OPTIONAL(accessories));
        // A path that repeats is taken apart again from the open bundle, so pObjDataEx gets an
        // entry for each idol.
        foreach (string path in pack.characterFacialAssetPath)
            await Take(path, faces => all.pObjDataEx.Add(LoadAssets_DATAEX(faces, all.pManualInputData)));
    }

    /// <summary>
    /// Pairs paths and local files by position, so the service's answer must keep the order of the
    /// request. Until it answers, only a cancellation ends the wait.
    /// </summary>
    private async Task Download(string[] paths)
    {
        string[]? fetched = null;
        KvServiceLocator.GetOrCreateInstance().pAssetDownloadService.ReqAssets<KvAssetBundleMetaData>(paths, local => fetched = local);
        await Frames.Until(() => fetched is not null, Token);
        foreach (var (path, file) in paths.Zip(fetched!)) files[path] = file;
    }

    private async Task TakeIdol(KvZethLive3DAssetPathPack pack, int place, bool isCentre, int[] pair)
    {
        var all = assetInOut;
        string name = Path.GetFileNameWithoutExtension(pack.characterAssetPath[place]);
        // Opened directly and not through Take, because the model is needed again for the
        // performance and outro cuts.
        var model = await Open(pack.characterAssetPath[place]);
        object[]? bond = null;
        if (all.pKizunaText is { } text) TryLoadAssets_KIZUNA_CHARACTER(text, pair, name, model, out bond);
        all.pObjChara.Add([.. LoadAssets_CHARA(model), .. bond ?? []]);
        all.pCharaAssetBundleNames.Add(name);
        // Added for each place, even one outside the main deck, so that pObjPerform[place] exists
        // and the lists stay aligned.
        all.pObjPerform.Add([]);
        if (pack.mainDeckIndicesConvertArray.Contains(place))
            await Take(pack.characterPerformanceAssetPath[place], cuts => all.pObjPerform[place] = LoadAssets_PERFORM(cuts, model));
        if (isCentre) await Take(pack.outroAssetPath, cuts => all.pObjOutro = LoadAssets_OUTRO(cuts, model));
    }

    /// <summary>Nothing happens for an empty path.</summary>
    private async Task Take(string path, Action<Bundle> takeApart)
    {
        if (path.Length == 0) return;
        // Asked before Open, which adds the path. A bundle that is already open is taken apart
        // without the pause.
        bool isNew = !bundles.ContainsKey(path);
        takeApart(await Open(path));
        if (isNew) await Frames.Count(DelayFrameCount, Token);
    }

    /// <summary>
    /// The path must have been through Download before. The bundle is entered in the dictionary
    /// ahead of the second token check, so one that finishes opening after a cancellation is still
    /// disposed by ProvideAssetsAsync. Progress is opened bundles against downloaded files, such as
    /// 3 of 12.
    /// </summary>
    private async Task<Bundle> Open(string path)
    {
        Token.ThrowIfCancellationRequested();
        if (bundles.TryGetValue(path, out var known)) return known;
        var opening = KvAssetBundle.LoadAssetBundleAsync(files[path])
            ?? throw new FileNotFoundException($"the server has no bundle '{path}'");
        var bundle = bundles[path] = await opening;
        KvLoadingManager.SetProgress(bundles.Count, files.Count);
        Token.ThrowIfCancellationRequested();
        return bundle;
    }
}
