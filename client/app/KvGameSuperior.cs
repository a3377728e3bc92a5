using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>
/// Starts the game: it prepares what everything else reads and fills the service locator. It is the first component of
/// the start scene, since whoever is created before it finds no services.
/// </summary>
public class KvGameSuperior : Component
{
    // Back to front: the story's, the screens and dialogs, what must lie above them, and the touches.
    private static readonly string[] SortingLayers =
    [
        "Default", "Charageki_canvasBG", "Charageki_back", "Charageki_canvas", "Charageki_middle", "Charageki_canvas2",
        "Charageki_front", "UI_main", "UI_top", "Tap",
    ];

    /// <summary>Both off from the start on; a template cannot switch them on.</summary>
    public bool param_Debug = true, param_DebugAnim;

    [Set] public Camera mainCamera;

    /// <summary>What shows where a finger touches, and what follows it.</summary>
    public SceneObject? FX_TAP, FX_SWIPE;

    public static KvGameSuperior? I { get; private set; }

    protected override void OnCreated()
    {
        I = this;
        SortingLayer.Names = SortingLayers;
        KvWait.Initialize();
        SetGlobalParam();
        KvAttributionManager.StartTracking();
        InitializeServiceLocator();
    }

    protected override void OnStarted()
    {
        Time.TargetRate = KvDef.OutgameFrameRate;
        Input.MultiTouch = false;
        if (KvTapManager.Instance is { } taps)
        {
            taps.FxTapTemplate = FX_TAP;
            taps.FxSwipeTemplate = FX_SWIPE;
        }
    }

    protected override void OnFrame()
    {
        KvWait.Update();
        KvServiceLocator.GetOrCreateInstance().pUserDataService.UpdateUserDataCommon();
    }

    protected override void OnDestroyed() => I = null;

    private void SetGlobalParam()
    {
        param_Debug = param_DebugAnim = false;
        KvDebug.isDebug = param_Debug;
        KvDef.IsDebugAnim = param_DebugAnim;
    }

    private static void InitializeServiceLocator()
    {
        var locator = KvServiceLocator.CreateInstance();
        locator.pUIService = new KvUIServiceWithManager();
        locator.pWaitService = new KvWaitServiceWithManager();
        locator.pMasterDataService = new KvMasterDataServiceWithManager();
        locator.pUserDataService = new KvUserDataServiceWithManager();
        locator.pApiService = new KvApiServiceWithManager();
        locator.pLocalDataService = new KvLocalDataServiceWithManager();
        locator.pFileSystemService = new KvFileSystemServiceSystemIO();
        locator.pAssetDownloadService = new KvAssetDownloadServiceWithManager();
        locator.pLocalizeService = new KvLocalizeServiceWithManager();
        locator.pSpriteService = new KvSpriteServiceWithManager();
    }
}
