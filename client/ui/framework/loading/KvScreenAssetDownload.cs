namespace Troupe.Client;

/// <summary>The screen on which the first large download runs. Give it the paths and what follows before asking for it.</summary>
public class KvScreenAssetDownload : Component
{
    private static string[] s_AssetPaths = [], s_IngameAssetBundlePaths = [], s_OutgameAssetBundlePaths = [];
    private static Action? s_OnFinishDownload;

    [Set] public KvButtonFast nextUnitButton, previousUnitButton;
    [Set] public KvInertList unitInertList;
    [Set] public KvScreen thisScreen;
    [Set] public KvScreenCommonLoadingProgress loadingProgress;

    /// <summary>By their ids; the pages of the units take theirs from here.</summary>
    internal KvMasterCharacter[] masterCharacter = [];
    internal KvMasterUnit[] masterUnit = [];

    private KvAssetDownloadObserver? downloader;
    private bool isDownloadFinished;

    public static KvScreenAssetDownload? I { get; private set; }

    public static void SetDownloadPaths(string[] assetPaths, string[] ingameAssetBundlePaths, string[] outgameAssetBundlePaths) =>
        (s_AssetPaths, s_IngameAssetBundlePaths, s_OutgameAssetBundlePaths) = (assetPaths, ingameAssetBundlePaths, outgameAssetBundlePaths);

    public static void SetOnFinishDownload(Action? onFinish) => s_OnFinishDownload = onFinish;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        I = null;
        s_OnFinishDownload = null;
        Time.TargetRate = KvDef.OutgameFrameRate;
    }

    protected override void OnStarted()
    {
        downloader = new(s_AssetPaths, s_IngameAssetBundlePaths, s_OutgameAssetBundlePaths, () => isDownloadFinished = true);
        SetDownloadPaths([], [], []);
        ShowUnits();
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.INITIAL, Object.Name,
            KvAcbManager.eINITIAL_BGM_CUE_ID.ASSET_DOWNLOAD, true, 0, 0.3f);
        thisScreen.OnBackKeyPressed(() => { });
        // Downloads begin and end with the frames.
        Time.TargetRate = KvDef.LoadingFrameRate;
    }

    private void ShowUnits()
    {
        nextUnitButton.OnClickUp(unitInertList.GoToNextItem);
        previousUnitButton.OnClickUp(unitInertList.GoToPrevItem);
        nextUnitButton.SetEnabled(true);
        previousUnitButton.SetEnabled(true);
        if (!KvMasterManager.HasMasterData<KvMasterUnit>()) return;
        masterCharacter = [.. KvMasterManager.GetMasterData<KvMasterCharacter>().Values.OrderBy(character => character.keyId)];
        masterUnit = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values.OrderBy(unit => unit.keyId)];
        unitInertList.itemNum = masterUnit.Length;
        if (masterUnit.Length > 0) unitInertList.Create(0);
    }

    protected override void OnFrame()
    {
        int all = downloader!.GetDownloadedAssetNum();
        loadingProgress.SetProgress(all == 0 ? 0 : 100f * downloader.GetAllAssetNumToDownload() / all);
        if (!isDownloadFinished) return;
        var onFinish = s_OnFinishDownload;
        s_OnFinishDownload = null;
        onFinish?.Invoke();
    }
}
