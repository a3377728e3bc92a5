/*
 * Runs the download through a KvAssetDownloadObserver while the player leafs through pages of
 * units. The paths and the final callback are left in static handovers and taken in OnCreated, so
 * they must be set before the screen is created. OnStarted then starts the observer and builds the
 * list, and OnFrame feeds the bar and reports the end. The pages, KvScreenLoadingUnitItem, read
 * masterUnit and masterCharacter through I.
 */
namespace Troupe.Client;

/// <summary>The screen on which the first large download runs. Give it the paths and what follows before asking for it.</summary>
public class KvScreenAssetDownload : Component
{
    private static readonly KvHandover<(string[] Assets, string[] IngameBundles, string[] OutgameBundles)> s_paths = new(([], [], []));
    private static readonly KvHandover<Action?> s_onFinish = new();

    [Set] public KvButtonFast nextUnitButton, previousUnitButton;
    [Set] public KvInertList unitInertList;
    [Set] public KvScreen thisScreen;
    [Set] public KvScreenCommonLoadingProgress loadingProgress;

    /// <summary>By their ids; the pages of the units take theirs from here.</summary>
    internal KvMasterCharacter[] masterCharacter = [];
    internal KvMasterUnit[] masterUnit = [];

    private KvAssetDownloadObserver? downloader;
    private (string[] Assets, string[] IngameBundles, string[] OutgameBundles) paths;
    private Action? onFinish;
    /// <summary>
    /// Set by the observer's callback and read in OnFrame, so that onFinish runs from this screen's
    /// frame and not from inside the observer.
    /// </summary>
    private bool isDownloadFinished;

    public static KvScreenAssetDownload? I { get; private set; }

    public static void SetDownloadPaths(string[] assetPaths, string[] ingameAssetBundlePaths, string[] outgameAssetBundlePaths) =>
        s_paths.Leave((assetPaths, ingameAssetBundlePaths, outgameAssetBundlePaths));

    public static void SetOnFinishDownload(Action? onFinish) => s_onFinish.Leave(onFinish);

    protected override void OnCreated()
    {
        I = this;
        paths = s_paths.Take();
        onFinish = s_onFinish.Take();
    }

    protected override void OnDestroyed()
    {
        I = null;
        // Puts back the rate that OnStarted replaced for the time of the download.
        Time.TargetRate = KvDef.OutgameFrameRate;
    }

    protected override void OnStarted()
    {
        downloader = new(paths.Assets, paths.IngameBundles, paths.OutgameBundles, () => isDownloadFinished = true);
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
        // Without unit data the buttons are still wired, but the list stays uncreated.
        if (!KvMasterManager.HasMasterData<KvMasterUnit>()) return;
        masterCharacter = [.. KvMasterManager.GetMasterData<KvMasterCharacter>().Values.OrderBy(character => character.keyId)];
        // A page finds its unit by its index in this array, and its logo and layout by the same
        // index in its own lists. The sorting by keyId is what keeps the three in step.
        masterUnit = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values.OrderBy(unit => unit.keyId)];
        // The number and both arrays have to be there before Create, because the pages look up
        // their unit when they start.
        unitInertList.itemNum = masterUnit.Length;
        if (masterUnit.Length > 0) unitInertList.Create(0);
    }

    protected override void OnFrame()
    {
        int all = downloader!.GetDownloadedAssetNum();
        loadingProgress.SetProgress(all == 0 ? 0 : 100f * downloader.GetAllAssetNumToDownload() / all);
        if (!isDownloadFinished) return;
        // Lowered before the call, so later frames don't report the same end again.
        isDownloadFinished = false;
        onFinish?.Invoke();
    }
}
