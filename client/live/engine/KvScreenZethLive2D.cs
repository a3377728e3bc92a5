/*
 * Loads what a 2D live needs, then starts the show and the rhythm game. The loading manager calls
 * OnLoading repeatedly, and mbrPreFlow holds the step to take next, from the server request
 * through download, bundles and voices to the music's fade. The server's answer and the opened
 * bundles arrive by callback and fill the fields that StartEngines reads. StartEngines is run by
 * the base class and reports a failure as a result instead of starting half a live.
 */
namespace Troupe.Client;

/// <summary>A live before the drawn show. While it loads it asks the server, then fetches and opens the bundles, then the voices.</summary>
public class KvScreenZethLive2D : KvScreenZethLiveBase
{
    /// <summary>
    /// The order counts: several steps move on by incrementing the state, so a new step must stand
    /// exactly where it is to run.
    /// </summary>
    private enum ePRE_FLOW
    {
        REQ_API_START, REQ_API_START_WAIT, REQ_ASSET, REQ_ASSET_WAIT, LOAD_ASSETBUNDLE, LOAD_ASSETBUNDLE_WAIT, LOAD_INGAME_VOICES,
        WAIT_BGM_FADE_OUT, FINISHED
    }

    private const string c_SCREEN_NAME = "ScreenZethLive2D";

    private readonly KvZethLiveProgressHandlerEx mbrProgressHnd = new();

    /// <summary>The sounds that are still to be loaded, one after another; each calls back.</summary>
    private readonly Queue<Action<Action>> mbrSounds = [];

    /// <summary>Kept until the screen goes, since the show draws their pictures.</summary>
    private readonly List<Bundle> mbrBundles = [];
    private KvZethLiveBytes assetInBytes = new();
    private ePRE_FLOW mbrPreFlow;
    private int mbrKizunaPerformId, mbrStageAssetId;
    private bool mbrIsLoadingSound;
    /// <summary>
    /// Handed over once: StartEngines binds it to the game and then clears it.
    /// </summary>
    private KvScreenZethLiveRhythmAssetPack? mbrRhythmAssets;
    private ZtAssetBundleIntro? mbrEffect_INTRO;
    private object[] mbrObjData = [], mbrObjStage = [];

    /// <summary>By the deck's slots; null where the bundle is missing.</summary>
    private object[]?[] mbrObjChara = [];

    private KvScreenZethLiveParam Param => Starter.GetZethLiveParam();

    /// <summary>
    /// Built anew at each use, in the order of packCharacterDataEx, so an index in it is also an
    /// index into mbrObjChara.
    /// </summary>
    private List<string> AssetNameChara => assetInBytes.packCharacterDataEx.ConvertAll(pack => pack.assetCharacter);

    protected override void OnCreated()
    {
        // The base goes first because it takes the Starter that OnLoading uses.
        base.OnCreated();
        KvLoadingManager.SetLoadingProcessOnAwake(OnLoading, callOnlyOnce: false);
    }

    protected override void OnDestroyed()
    {
        // Only in this state is the requested download still being polled, so only here is there
        // one to abandon.
        if (mbrPreFlow == ePRE_FLOW.REQ_ASSET_WAIT) KvAssetBundleManager.Abandon();
        KvZethLiveAssetHandler.Abandon();
        Destroy(mbrEffect_INTRO?.templateIntro);
        // The base destroys the running show and game; the bundles may go only after that.
        base.OnDestroyed();
        mbrBundles.ForEach(bundle => bundle.Destroy());
    }

    private void OnLoading()
    {
        switch (mbrPreFlow)
        {
            case ePRE_FLOW.REQ_API_START:
                // Moves on before the request, so that an answer arriving within the call can set
                // REQ_ASSET without the increment stepping past it.
                mbrPreFlow++;
                Starter.ReqAPI(CbOnAnswer);
                break;
            case ePRE_FLOW.REQ_ASSET:
                // Looked up by song; the request gets 0 when no live is found.
                int live = (int)(KvDef.FindMasterLiveBySongId(Param.sMasterLiveId)?.keyId ?? 0);
                KvAssetBundleManager.ReqAssetBundleFor2DLive(live, mbrStageAssetId, Param.pUserDeck!.id, mbrKizunaPerformId);
                mbrPreFlow++;
                break;
            case ePRE_FLOW.REQ_ASSET_WAIT:
                bool isFetched = KvAssetBundleManager.IsFinishedForLiveAssets(out var names, out int downloads);
                mbrProgressHnd.InputParam_DL(downloads, isFetched);
                if (!isFetched) break;
                mbrProgressHnd.InputParam_AssetLoad(assetInBytes = names!);
                goto case ePRE_FLOW.LOAD_ASSETBUNDLE;
            case ePRE_FLOW.LOAD_ASSETBUNDLE:
                OpenBundles();
                // Set by name, because the goto above also leads here from REQ_ASSET_WAIT, where
                // an increment would give LOAD_ASSETBUNDLE and open everything a second time.
                mbrPreFlow = ePRE_FLOW.LOAD_ASSETBUNDLE_WAIT;
                break;
            // A guard is tested only when its state matches, so FadeMusic, which also starts the
            // fade, is not called during earlier steps. While the guard is false the state stays
            // as it is.
            case ePRE_FLOW.LOAD_ASSETBUNDLE_WAIT when KvZethLiveAssetHandler.IsEnd():
            case ePRE_FLOW.WAIT_BGM_FADE_OUT when FadeMusic():
                mbrPreFlow++;
                break;
            case ePRE_FLOW.LOAD_INGAME_VOICES when !mbrIsLoadingSound:
                // Starts at most one sound per call. The flag is set before load runs, so a
                // callback that comes at once can clear it. With two sounds queued, two calls
                // start them and a later one finds the queue empty and moves on.
                mbrIsLoadingSound = mbrSounds.TryDequeue(out var load);
                if (mbrIsLoadingSound) load!(() => mbrIsLoadingSound = false);
                else mbrPreFlow++;
                break;
            case ePRE_FLOW.FINISHED:
                KvLoadingManager.EndLoading();
                break;
        }
        mbrProgressHnd.MainUpdate();
    }

    private void CbOnAnswer(KvResponseLiveStarting pResponse)
    {
        // The answer can arrive after the screen has gone.
        if (IsDestroyed) return;
        Starter.GetKizunaPerformData(out mbrKizunaPerformId, out _);
        mbrStageAssetId = pResponse.liveStageId;
        // The queue is filled before the state changes, since an empty queue is what ends the
        // voice step.
        foreach (int idol in Starter.GetKizunaCharacterIds()!)
            mbrSounds.Enqueue(done => KvUIAudioPlayer.RequestCallByNameVoice(idol, done, c_SCREEN_NAME));
        foreach (int idol in Starter.GetCharacterIds()!)
            mbrSounds.Enqueue(done => KvUIAudioPlayer.RequestLiveVoice(idol, done, c_SCREEN_NAME));
        mbrSounds.Enqueue(done => KvScreenBuiltInLive.FetchSounds(_ => done()));
        mbrPreFlow = ePRE_FLOW.REQ_ASSET;
    }

    private void OpenBundles()
    {
        // The slots must exist before the callback writes into them.
        mbrObjChara = new object[]?[assetInBytes.packCharacterDataEx.Count];
        KvZethLiveAssetHandler.Begin(
        [
            PathOf(KvDef.PathAssetLive2dStageDeco, assetInBytes.assetStage), PathOf(KvDef.PathAssetLive2dData, assetInBytes.assetData),
            .. AssetNameChara.Select(name => PathOf(KvDef.PathAssetLive2dChara, name)),
        ], _cbOnFinishLoadingAssetBundle);

        string PathOf(string folder, string name) => name.Length == 0 ? "" : $"{folder}/{name}{assetInBytes.fileExtension}";
    }

    /// <summary>
    /// Tells bundles apart by asset name, without folder or extension. With idols a, b, a the
    /// bundle a fills slots 0 and 2, each by its own load; if it is reported again, the filled
    /// slots are kept.
    /// </summary>
    private void _cbOnFinishLoadingAssetBundle(string pName, Bundle pBundle)
    {
        if (!mbrBundles.Contains(pBundle)) mbrBundles.Add(pBundle);
        if (pName == assetInBytes.assetStage) mbrObjStage = ZtAssetBundleLoad.LoadSTAGE(pBundle);
        else if (pName == assetInBytes.assetData)
        {
            mbrObjData = ZtAssetBundleLoad.LoadDATA(pBundle, assetInBytes.assetStage);
            mbrEffect_INTRO = ZtAssetBundleLoad.LoadINTRO(pBundle, assetInBytes.assetStage);
            mbrRhythmAssets = KvScreenZethLiveRhythmAssetPack.LoadFromAssetBundle(pBundle);
        }
        else
            foreach (var (slot, name) in AssetNameChara.Index())
                if (name == pName) mbrObjChara[slot] ??= ZtAssetBundleLoad.LoadCHARA(pBundle);
    }

    protected override KvErrorResult StartEngines()
    {
        // Without a row for this id there is no bond, and the show is created with a null pair.
        var bond = KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().GetValueOrDefault(mbrKizunaPerformId);
        var pair = bond is null ? null : new ZtAssetBundleKizunaParam { pKizunaCharaIds = [bond.character1Id, bond.character2Id] };
        var show = ZtAssetBundleHandler.CreateLiveInitParam(mbrObjData, mbrObjStage, mbrObjChara, AssetNameChara, pair);
        var game = Starter.BindRhythmParam(mbrRhythmAssets, KvZethLiveCommon.GetSongInfoForIntro(Param.pCurrentSong), mbrEffect_INTRO);
        game.bOmit3D = game.bLive2D = true;
        mbrRhythmAssets = null;
        // Comes before the checks, so the failing returns below leave the bundles disposed too;
        // Destroy waits for OnDestroyed.
        mbrBundles.ForEach(bundle => bundle.Dispose());
        if (show is null || game.pAcbData is null || game.pBntData is null)
            return KvErrorResult.Create(KvErrorCode.Failed, $"'{assetInBytes.assetData}' lacks its settings, its music or its chart");
        // Neither show nor game has been started yet when preloading fails.
        if (ZethRhythmManager.I!.PreLoad(game) is var loaded && loaded.Failed()) return loaded;

        show.color_CYALUME = KvZethLiveCommon.GetCenterColor(Param.pUserDeck!);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        ZethLiveManager2D.StartLive(show);
        ZethRhythmManager.I.Initialize(game);
        return KvErrorResult.SUCCESS;
    }
}
