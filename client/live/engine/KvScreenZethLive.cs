/*
 * Loads what a live needs and then starts its show and its rhythm game. The loading process asks
 * the server through the starter, whose answer goes to Load; that fetches the assets, then the
 * voices and sounds, and ends the loading once the music has faded. StartEngines takes the assets
 * over, builds the parameters of both managers from them and initializes them. A failure to load
 * is kept in mbrFailure and returned only by StartEngines.
 */
namespace Troupe.Client;

/// <summary>
/// A live before the 3D show. While it loads it asks the server, then fetches and takes apart the bundles, then the voices. All that it
/// has loaded goes with it.
/// </summary>
public class KvScreenZethLive : KvScreenZethLiveBase
{
    /// <summary>How the player wants lives to be shown.</summary>
    public enum eLIVE_OPERATION_TYPE { NORMAL_3D = 0, LIGHTWEIGHT_3D = 1, LIGHTWEIGHT_2D = 2 }

    private const string c_SCREEN_NAME = "ScreenZethLive";

    /// <summary>The pair's words show from this level of their bond on.</summary>
    private const int c_KIZUNA_PERFORMANCE_SHOW_LOGO_LEVEL_MIN = 3;

    private readonly KvLiveAssetProvider mbrLiveAssetProvider = new();
    private KvZethLiveAssetInOut? assetInOut;
    private ZethLiveInitParam? mbrLiveInitParam;
    private Texture? mbrTextureKizunaSerif;
    /// <summary>
    /// Set from the server's answer in LoadAssets, and used when the engines start to pick the
    /// accessory's rows.
    /// </summary>
    private int mbrOptionalAssetId;

    /// <summary>Why there are no assets.</summary>
    private string? mbrFailure;

    private KvScreenZethLiveParam Param => Starter.GetZethLiveParam();

    private KvMasterLive? Live => KvDef.FindMasterLiveBySongId(Param.sMasterLiveId);

    public static bool Is3dOmmitted(eLIVE_OPERATION_TYPE eType) => eType == eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D;

    public static ZlDef.eSPEC_MODE ConvertLiveOperationTypeToSpecMode(eLIVE_OPERATION_TYPE eType) =>
        eType == eLIVE_OPERATION_TYPE.NORMAL_3D ? ZlDef.eSPEC_MODE.FULL_60 : ZlDef.eSPEC_MODE.LOW_60;

    protected override void OnCreated()
    {
        base.OnCreated();
        KvLoadingManager.SetLoadingProcessOnAwake(() => Starter.ReqAPI(Load), callOnlyOnce: true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The screen can go at any stage of loading, so the parameters and the picture may still
        // be null here.
        mbrLiveInitParam?.DisposeGameObjects();
        mbrLiveAssetProvider.CancelAndDestroyLoadedAssets();
        Destroy(mbrTextureKizunaSerif);
        // The picture's width is static and would outlast this screen; DEFAULT sets it to 0, the
        // window's own.
        KvLiveResolution.SetResolution(KvLiveResolution.Resolution.DEFAULT);
    }

    protected override KvErrorResult StartEngines()
    {
        if (assetInOut is not { } assets) return KvErrorResult.Create(KvErrorCode.Failed, mbrFailure);
        // The assets are used once: a second call finds none and returns a failure instead of
        // building the show again.
        assetInOut = null;
        var words =
            new ZethLiveAssetKizunaSerif { pSerifTexture = mbrTextureKizunaSerif, pKizunaCharaIds = [.. Starter.GetKizunaCharacterIds()!] };
        // The out parameter is assigned even on failure, so OnDestroyed can dispose of whatever it
        // then holds.
        if (ZethLiveAssetBundle.CreateZethLiveInitParam(assets, words, out mbrLiveInitParam) is var read && read.Failed()) return read;

        var show = mbrLiveInitParam;
        var setting = KvLocalDataLiveSetting.LoadLiveSetting();
        show.cyalumeColorOverride = true;
        show.cyalumeColor = Live!.IsUsingSongSignlight() ? ZlDef.HexStringToColor(Live.signlightColor)
            : KvZethLiveCommon.GetCenterColor(Param.pUserDeck!);
        show.enableAntialias = setting.enableAntialias;
        show.specialDanceGroups = assets.pManualInputData.specialDanceGroups;
        // Set before BindRhythmParam, which is given the show, and cleared after it, so the live
        // manager gets a show without a title card.
        show.info_INTRO = KvZethLiveCommon.GetSongInfoForIntro(Param.pCurrentSong);
        var game = Starter.BindRhythmParam(assets.pRhythmAssetPack, show);
        // The title card is the rhythm game's from here on.
        show.info_INTRO = null;
        show.effect_INTRO = null;
        if (game.pAcbData is null || game.pBntData is null)
            return KvErrorResult.Create(KvErrorCode.Failed, "the live lacks its music or its chart");
        if (ZethRhythmManager.I!.PreLoad(game) is var loaded && loaded.Failed()) return loaded;

        // Nothing below returns a failure, so a start that fails above has changed neither the
        // picture's size nor the volume setting.
        KvLiveResolution.SetResolution(setting.resolutionType);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        ZethLiveManager.I!.Initialize(show, ConvertLiveOperationTypeToSpecMode(setting.LiveOperationType), 0,
            _CreateLiveOptionalParam(assets));
        ZethRhythmManager.I.Initialize(game);
        return KvErrorResult.SUCCESS;
    }

    /// <summary>
    /// Runs as a callback that nobody awaits, so no caller can catch what it throws. LoadAssets
    /// turns the expected failures into mbrFailure, and a cancelled load just ends.
    /// </summary>
    private async void Load(KvResponseLiveStarting pResponse)
    {
        try
        {
            // The answer may come after the screen has gone; nothing is then requested.
            Lifetime.ThrowIfCancellationRequested();
            // Returns normally even when the assets failed, so the loading still ends and
            // StartEngines can give the reason.
            await LoadAssets(pResponse);
            var sounds = new KvLoadCounter(this, _ => { });
            foreach (int idol in Starter.GetKizunaCharacterIds()!)
                KvUIAudioPlayer.RequestCallByNameVoice(idol, sounds.Add(), c_SCREEN_NAME);
            foreach (int idol in Starter.GetCharacterIds()!) KvUIAudioPlayer.RequestLiveVoice(idol, sounds.Add(), c_SCREEN_NAME);
            KvScreenBuiltInLive.FetchSounds(sounds.Add<string>());
            sounds.Seal();
            // FadeMusic is first called when the sounds are done, and again at each check until it
            // returns true.
            await Frames.Until(() => sounds.IsDone && FadeMusic(), Lifetime);
            KvLoadingManager.EndLoading();
        }
        catch (OperationCanceledException) { /* The screen has gone. */ }
    }

    /// <summary>What the tables or the bundles lack is told when the screen starts.</summary>
    private async Task LoadAssets(KvResponseLiveStarting pResponse)
    {
        // A bond whose level the record does not know has no scene; the dance goes on in its place.
        if (!Starter.GetKizunaPerformData(out int bond, out int level)) bond = 0;
        mbrOptionalAssetId = pResponse.liveAccessoryId;
        // A song without a row gives 0. If the resolver finds nothing for the ids, its null
        // becomes an exception that is caught below.
        int live = (int)(Live?.keyId ?? 0);
        try
        {
            var pack = new KvLiveAssetResolver()
                .ResolveLiveAssets(live, pResponse.liveStageId, Param.pUserDeck!.id, bond, level, mbrOptionalAssetId)
                ?? throw new InvalidDataException($"the tables lack live {live}, its stage or its accessory");
            // Told before the fetch, so that a crash during it can be traced to this live and its
            // paths.
            KvCrashReport.SetLastLiveData(live, Param.pUserDeck, bond, pack.GeneratePathArray());
            // Assigned before the words are read: if reading them fails, mbrFailure is filled but
            // the live still starts, as StartEngines looks only at assetInOut.
            assetInOut = await mbrLiveAssetProvider.ProvideAssetsAsync(live, bond, pack);
            string words = $"{KvDef.AssetsCstFilePath}Sprite/{pack.kizunaTextImageUrl}";
            // Level 2 stops here and level 3 goes on if the file is there; otherwise the texture
            // stays null and the show gets no words.
            if (level < c_KIZUNA_PERFORMANCE_SHOW_LOGO_LEVEL_MIN || !File.Exists(words)) return;
            (mbrTextureKizunaSerif = KvDef.LoadTextureFromByte(File.ReadAllBytes(words)))?.Name = pack.kizunaTextImageUrl;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or OverflowException or InvalidOperationException)
        {
            // Cancellation is not among the types caught here, so it passes on to Load.
            mbrFailure = e.Message;
        }
    }

    /// <summary>By the places on the stage; an idol without a row of her own wears it as it comes.</summary>
    private ZlOptionalParam? _CreateLiveOptionalParam(KvZethLiveAssetInOut pAssets)
    {
        if (pAssets.pObjOptional is null) return null;
        var all = new ZlOptionalParam();
        var rows =
            KvMasterManager.GetMasterData<KvMasterLiveCharacterAccessory>().Values.Where(x => x.liveAccessoryId == mbrOptionalAssetId);
        // Needs mbrLiveInitParam, so it may run only after CreateZethLiveInitParam. Accessories
        // and idols are paired by index, and the pairing stops at the shorter list.
        var accessories = ZethLiveAssetBundle.LoadOptionalCharaAttachments(pAssets.pObjOptional, pAssets.pObjChara.Count);
        foreach (var (accessory, idol) in accessories.Zip(mbrLiveInitParam!.charas))
        {
            var worn = new ZlOptParam_CharaAttach { pObj2attach = mbrLiveInitParam.Own(accessory) };
            // An empty place has a null idol, whose id matches no row, so the accessory keeps its
            // default placing.
            if (rows.FirstOrDefault(x => x.characterId == idol?.sCharaId) is { } row)
            {
                worn.pBoneName = row.boneName;
                worn.vOffsetPos = row.GetPosition();
                worn.vRotation = row.GetRotation();
                worn.vScale = row.GetScale();
            }
            // Added with or without a row, so that entry i still belongs to place i.
            all.pCharaAttachments.Add(worn);
        }
        return all;
    }
}
