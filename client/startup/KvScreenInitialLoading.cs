/*
 * Works as a state machine: OnFrame calls ProcessState, which runs the step of the current state.
 * A step that needs an answer sets WAIT first, and its callback sets the state that follows, so no
 * step starts twice. The progress is worked out from the number of the state. Near the end
 * FirstDownload finds what is missing; then a dialog leads to the download screen, which calls
 * GoOn when it has finished, and otherwise the END state calls it. s_NextScreen has to be set
 * before GoOn runs.
 */
namespace Troupe.Client;

/// <summary>
/// Brings all that the game's own screens count on: bundles, master files, the player's tables, and what has to be downloaded
/// first. One step a frame; callbacks lead to the next. Whatever fails waits behind its window for another try, or ends at the title.
/// </summary>
public class KvScreenInitialLoading : Component
{
    /// <summary>
    /// The numbers matter, because RateOf turns them into progress. Counting on from 3,
    /// INIT_USER_DATA is 10 and END is 14; a state put in between shifts the share of the others.
    /// </summary>
    public enum eSTATE
    {
        IDLE = 0, WAIT = 1, REGITER_ADVERTISING_ID = 3, REQUEST_BASE_URL, INIT_ASSETBUNDLE_SYSTEM, WAIT_ASSETBUNDLE_SYSTEM,
        LOAD_SHADER_ASSETBUNDLE, CHECK_MASTER_FILES, INIT_USER_DATA_CARD, INIT_USER_DATA, INIT_LIVE_SETTING, CHECK_ASSET_DOWNLOAD,
        WAIT_CONFRIM_DIALOG, END
    }

    private const string c_MASTER_TABLE = "csts";

    /// <summary>Fetched together; the cards come before them.</summary>
    private static readonly KvDef.eUSERTABLE[] UserTables =
    [
        KvDef.eUSERTABLE.COMMON, KvDef.eUSERTABLE.DECK, KvDef.eUSERTABLE.CHARACTER, KvDef.eUSERTABLE.ITEM, KvDef.eUSERTABLE.KIZUNA,
    ];

    /// <summary>The screen that follows.</summary>
    public static KvScreenDef.eSCREENPATHTYPE s_NextScreen;

    [Set] public KvScreenCommonLoadingProgress loadingProgressBar;
    [Set] public KvScreen thisScreen;
    [Set] public SceneObject NowLoadingObj;

    private eSTATE state;
    /// <summary>
    /// A fraction from 0 to 1; OnFrame turns it into percent.
    /// </summary>
    private float progressRate;

    protected override void OnStarted()
    {
        state = eSTATE.REGITER_ADVERTISING_ID;
        // The empty handler takes the back key, so that it does not leave the loading halfway.
        thisScreen.OnBackKeyPressed(() => { });
        thisScreen.NeedsEveryCall = true;
        KvMasterManager.Initialize();
        // Called here to delete damaged tables before the first answer is looked up in them.
        AreMasterFilesWhole();
        loadingProgressBar.Object.Active = false;
        // From here on only backgrounds are concerned. Set-up that has to run without a background
        // manager belongs above this line.
        if (KvCommonBgManager.I is not { } background) return;
        background.SetCommonBgActive(false);
        background.SetPortraitCommonBgActive(false);
        background.HideImageBackground();
    }

    protected override void OnFrame()
    {
        ProcessState();
        // Written in each frame, also during WAIT, because the counter in InitUserData moves the
        // rate between two states.
        loadingProgressBar.SetProgress(progressRate * 100);
    }

    private void ProcessState()
    {
        // The next screen would close an error's window, and begin without what it lacks.
        if (state is eSTATE.IDLE or eSTATE.WAIT || KvDialogErrorMessageWindow.IsShown()) return;
        // Taken before the step changes the state: CHECK_MASTER_FILES is 8, so the bar gets 8 /
        // 14, about 57 percent.
        progressRate = RateOf((float)state);
        switch (state)
        {
            case eSTATE.REGITER_ADVERTISING_ID:
                RegisterAdvertisingId();
                break;
            case eSTATE.REQUEST_BASE_URL:
                // Set before the request. Set after it, WAIT could overwrite the state from an
                // answer that came at once, and the loading would stand still.
                state = eSTATE.WAIT;
                KvAPIManager.ReqAPI<KvResponseBaseAsset>(KvAPIDef.eAPITYPE.ASSET_BASE_URL_GET, response =>
                {
                    KvAPIDef.SetBaseURL(response.baseUrl);
                    state = eSTATE.INIT_ASSETBUNDLE_SYSTEM;
                });
                break;
            case eSTATE.INIT_ASSETBUNDLE_SYSTEM:
                state = eSTATE.WAIT;
                KvAPIManager.ReqAPI<KvResponseResource>(KvAPIDef.eAPITYPE.RESOURCE, response =>
                {
                    // On a later pass in the same run the system may be initialized already; then
                    // only its manifest is updated to the base URL of the answer.
                    if (KvAssetBundleSystemWrapper.IsInitialized())
                        KvAssetBundleSystemWrapper.UpdateAssetBundleManifest(response.assetBundles.baseUrl);
                    else KvAssetBundleSystemWrapper.InitAssetBundleSystem(response.assetBundles.baseUrl);
                    state = eSTATE.WAIT_ASSETBUNDLE_SYSTEM;
                });
                break;
            // While the guard is false no case matches, so the state stays and is looked at again
            // in the next frame. The guards of LOAD_SHADER_ASSETBUNDLE and END wait in the same
            // way.
            case eSTATE.WAIT_ASSETBUNDLE_SYSTEM when KvAssetBundleSystemWrapper.IsReady():
                state = eSTATE.LOAD_SHADER_ASSETBUNDLE;
                break;
            case eSTATE.LOAD_SHADER_ASSETBUNDLE when KvAssetBundleManager.I is { } bundles:
                bundles.LoadShaderAssetBundle();
                state = eSTATE.CHECK_MASTER_FILES;
                break;
            case eSTATE.CHECK_MASTER_FILES:
                CheckMasterFiles();
                break;
            case eSTATE.INIT_USER_DATA_CARD:
                state = eSTATE.WAIT;
                KvUserData.RequestAPI(KvDef.eUSERTABLE.CARD, () => state = eSTATE.INIT_USER_DATA);
                break;
            case eSTATE.INIT_USER_DATA:
                InitUserData();
                break;
            case eSTATE.INIT_LIVE_SETTING:
                InitLiveSetting();
                break;
            case eSTATE.CHECK_ASSET_DOWNLOAD:
                NowLoadingObj.Active = false;
                // The result is assigned after ConfirmDownload has run, so that method returns its
                // state instead of setting it. No case handles WAIT_CONFRIM_DIALOG, so the machine
                // rests there and the dialog's callbacks decide how it goes on.
                state = FirstDownload.OfThisPlayer() is { IsNeeded: true } download ? ConfirmDownload(download) : eSTATE.END;
                break;
            // The change that has led here may still be running, and would drop the request.
            case eSTATE.END when KvUIManager.I!.InternalIsIdle():
                // Stops the machine, so that the next screen is requested only once.
                state = eSTATE.IDLE;
                GoOn();
                break;
        }
    }

    /// <summary>
    /// Takes a float so that a step can lie between two states, as it does in InitUserData.
    /// </summary>
    private static float RateOf(float step) => step / (float)eSTATE.END;

    private void RegisterAdvertisingId()
    {
        if (KvDef.IsRegisteredAdvertising())
        {
            state = eSTATE.REQUEST_BASE_URL;
            return;
        }
        state = eSTATE.WAIT;
        // The id leads to the registration, and only its answer records it. The other callback
        // goes on without a record, so the next pass through this screen tries again.
        KvDeviceInfo.RequestAdvertisingId(id => KvAPIManager.ReqAPI<KvResponseBase>(KvAPIDef.eAPITYPE.REGITER_ADVERTISING_ID, _ =>
        {
            KvDef.RecordAdvertisingId();
            state = eSTATE.REQUEST_BASE_URL;
        }, new KvRequestRegisterAdvertisingId
        {
            advertisingId = id,
            platform = KvDeviceInfo.Platform(),
            platformUserId = KvDeviceInfo.PlatformUserId(),
            countryCode = KvDeviceInfo.CountryCode(),
            currencyCode = KvDeviceInfo.CurrencyCode(),
        }), _ => state = eSTATE.REQUEST_BASE_URL);
    }

    /// <summary>Whether none has to be fetched. What a power cut has spoiled is deleted, so that nobody reads it.</summary>
    private static bool AreMasterFilesWhole()
    {
        string table = KvDef.MastersCstFilePath + KvAssetMetaDataBase.c_SUFFIX_VERSION_PATH + c_MASTER_TABLE
            + KvAssetDownloadManager.c_CST_FILE_EXTENSION;
        // A file that does not exist counts as whole, so CheckMasterFiles fetches nothing for it.
        // Only a file that is there and fails the check gives false.
        return !File.Exists(table) || KvAssetDownloadManager.IsTableDownloaded<KvMasterMetaData>(c_MASTER_TABLE);
    }

    private void CheckMasterFiles()
    {
        if (AreMasterFilesWhole())
        {
            state = eSTATE.INIT_USER_DATA_CARD;
            return;
        }
        // The settings in the answer are not used. The table is requested in the callback, after
        // the versions have been compared, and its arrival leads on to the cards.
        state = eSTATE.WAIT;
        // The server may no longer have the files of the version on this machine. No call so far has compared the versions; this one does.
        KvAPIManager.ReqAPI<KvResponseDeviceSettings>(KvAPIDef.eAPITYPE.DEFAULT_LIVE_SETTING, _ =>
            KvAssetDownloadManager.ReqAssetsInBulk<KvMasterMetaData>(c_MASTER_TABLE, _ => state = eSTATE.INIT_USER_DATA_CARD));
    }

    private void InitUserData()
    {
        state = eSTATE.WAIT;
        var loads = new KvLoadCounter(this, counter =>
        {
            // Fills the stretch from INIT_USER_DATA to the next state: a Progress of 0.5 gives
            // 10.5 / 14, which is 75 percent.
            progressRate = RateOf(counter.Progress + (float)eSTATE.INIT_USER_DATA);
            if (!counter.IsDone) return;
            KvLocalNotificationManager.CancelAll();
            state = eSTATE.INIT_LIVE_SETTING;
        });
        var calls = new KvAPICacheCluster();
        // Each table gets a load of its own in the counter before the calls go out together; the
        // counter is sealed after the last one has been added.
        foreach (var table in UserTables) KvUserData.AddApiCacheToCluster(table, calls, loads.Add());
        KvAPIManager.ReqAPIParallel(calls);
        loads.Seal();
    }

    private void InitLiveSetting()
    {
        // Settings that exist on this machine are kept; the server's defaults are fetched only
        // when there are none.
        if (KvLocalDataLiveSetting.IsExistsLocalData())
        {
            state = eSTATE.CHECK_ASSET_DOWNLOAD;
            return;
        }
        state = eSTATE.WAIT;
        KvAPIManager.ReqAPI<KvResponseDeviceSettings>(KvAPIDef.eAPITYPE.DEFAULT_LIVE_SETTING, response =>
        {
            var setting = new KvLocalDataLiveSetting
            {
                isEffectEnabled = response.deviceSetting.isEffectEnabled,
                liveOperationType = (KvScreenZethLive.eLIVE_OPERATION_TYPE)response.deviceSetting.liveOperationType,
            };
            // Without a graphics card the edge filter would cost the light show its frame rate.
            if (Renderer.IsSoftware && setting.liveOperationType == KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D)
                setting.enableAntialias = false;
            // The same values are stored as the current setting and as the default, including the
            // antialias choice made above.
            KvLocalDataLiveSetting.SaveLiveSetting(setting);
            KvLocalDataLiveSetting.SaveDefaultLiveSetting(setting);
            state = eSTATE.CHECK_ASSET_DOWNLOAD;
        });
    }

    /// <summary>
    /// Called by the END state, and by the download screen when it has finished. In the second case
    /// another screen has been requested since, so nothing here may count on this one being shown.
    /// </summary>
    private void GoOn()
    {
        progressRate = 1;
        KvUIManager.ReqScreen(s_NextScreen);
    }

    // ---- the first download ------------------------------------------------------------------------------

    private eSTATE ConfirmDownload(FirstDownload download)
    {
        // Cancel leads back to the title. OK starts the download if the storage suffices, and
        // otherwise tells of the lack, after which the title follows as well.
        KvDialogCommonAssetDownload.ReqDialog(new KvDialogCommonAssetDownloadParam(download.Requests, null)
        {
            pDialogTitle = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__CONFIRM_DOWNLOAD_TITLE)?.message,
            pDataName = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__ADDITIONAL_DATA)?.message,
            pOnCloseByCancelClick = KvDef.ResetAndReqTitle,
            pOnCloseByOkClick = domain =>
            {
                if (domain.IsStorageCapacitySufficient()) Download(download);
                else TellOfFullStorage();
            },
        });
        return eSTATE.WAIT_CONFRIM_DIALOG;
    }

    private void Download(FirstDownload download)
    {
        // Paths and callback are static settings of the download screen, so they are set before it
        // is requested.
        KvScreenAssetDownload.SetDownloadPaths(download.Assets, download.IngameBundles, download.OutgameBundles);
        KvScreenAssetDownload.SetOnFinishDownload(GoOn);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.ASSET_DOWNLOAD);
    }

    private static void TellOfFullStorage()
    {
        KvTutorialManager.I?.UpdateTutorialStatue(false, 0);
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__NULL, KvLocalizeCode.c_COMMON__ASSET_DOWNLOAD_FAILURE);
        // The title is tied to the end of the window, so the message can be read before the screen
        // changes.
        KvDialogCommonWindowBase.SetOnPopDownEnd(KvDef.ResetAndReqTitle);
        KvServiceLocator.GetOrCreateInstance().pUIService.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    /// <summary>What this machine lacks. Assets that the server does not offer are left out, or each start would ask for them.</summary>
    private sealed record FirstDownload(string[] Assets, string[] IngameBundles, string[] OutgameBundles)
    {
        public bool IsNeeded => Assets.Length + IngameBundles.Length + OutgameBundles.Length > 0;

        /// <summary>
        /// Built anew at each read. Both bundle lists use the same metadata type but stay separate
        /// requests, as the download screen also takes them apart.
        /// </summary>
        public KvAssetDownloadRequest[] Requests =>
        [
            new KvMetaDataAssetDownloadRequest(typeof(KvAssetMetaData), Assets),
            new KvMetaDataAssetDownloadRequest(typeof(KvAssetBundleMetaData), IngameBundles),
            new KvMetaDataAssetDownloadRequest(typeof(KvAssetBundleMetaData), OutgameBundles),
        ];

        public static FirstDownload OfThisPlayer()
        {
            var service = KvServiceLocator.GetOrCreateInstance().pAssetDownloadService;
            // Outside the tutorial this list is empty, so both bundle lists come out empty and
            // only the general initial assets can be missing.
            var ofTutorial = KvTutorialManager.IsInTutorial()
                ? KvMasterManager.GetMasterData<KvMasterTutorialAssets>().Values.ToList() : [];
            // The spread runs the query at once, so the record keeps the state found now, even if
            // files arrive later.
            string[] Missing<T>(IEnumerable<string> paths) where T : KvAssetMetaDataBase =>
                [.. paths.Where(path => !service.IsAssetAlreadyDownloaded<T>(path))];
            IEnumerable<string> Tutorial(int type) => ofTutorial.Where(x => x.assetType == type).Select(x => x.path);
            // The check for existence covers the initial paths and those of the tutorial together;
            // bundle paths are taken as the tutorial table lists them.
            return new(
                Missing<KvAssetMetaData>(KvDef.GenerateAssetPathsToInitialDownload().Concat(Tutorial(KvMasterTutorialAssets.c_ASSET_TYPE))
                    .Where(service.IsAssetExists)),
                Missing<KvAssetBundleMetaData>(Tutorial(KvMasterTutorialAssets.c_INGAME_ASSET_BUNDLE_TYPE)),
                Missing<KvAssetBundleMetaData>(Tutorial(KvMasterTutorialAssets.c_OUTGAME_ASSET_BUNDLE_TYPE)));
        }
    }
}
