using Vorlane.AssetBundleSystem;

namespace Troupe.Client;

/// <summary>
/// Bundles for the screens. Callers who ask for the same bundle share one load; failures of all of them open one window, which
/// offers another try or the title. So a callback either comes with the bundle or its screen goes.
/// </summary>
public static class KvAssetBundleSystemWrapper
{
    private static string s_BaseURL = "";
    private static bool s_IsInitialized, s_IsShownErrorDialog;
    private static AssetBundleManager? s_Manager;

    /// <summary>Who waits for which bundle.</summary>
    private static readonly Dictionary<string, List<Action<AssetHandle>?>> s_RequestedCallbacks = [];

    private static readonly List<AssetBundleErrorInfo> s_ErrorInfos = [];

    /// <summary>Starts the loader; does nothing when there is one.</summary>
    public static void InitAssetBundleSystem(string baseUrl)
    {
        if (IsInitialized()) return;
        SetBaseURL(baseUrl);
        UnregisterErrorHandlers();
        AssetBundleManager.OnNetworkError += OnErrorOccurred;
        AssetBundleManager.OnInitializeError += OnInitializeErrorOccurred;
        CreateAssetBundleManager();
    }

    /// <summary>False while the list of bundles is being exchanged, or could not be.</summary>
    public static bool IsInitialized() => s_IsInitialized && s_Manager != null;

    /// <summary>The loader has the list of bundles and takes requests.</summary>
    public static bool IsReady() => IsInitialized() && s_Manager!.Initialized;

    public static void SetBaseURL(string url) => s_BaseURL = AssetBundleDef.BaseURL = url;

    /// <summary>Drops all bundles and goes on with those of another address, or of a newer list.</summary>
    public static void UpdateAssetBundleManifest(string baseUrl)
    {
        s_IsInitialized = false;
        SetBaseURL(baseUrl);
        s_Manager!.UnloadAllAssetBundle(() => s_Manager.UpdateAssetBundleManifest(() => s_IsInitialized = true));
    }

    /// <summary>Loads a bundle with all its assets.</summary>
    public static void LoadAsync(string path, Action<AssetHandle>? onLoadComplete) => Load(path, onLoadComplete, true);

    /// <summary>Loads a bundle without its assets; joined with a full load it has them.</summary>
    public static void PreloadAsync(string path, Action<AssetHandle>? onLoadComplete) => Load(path, onLoadComplete, false);

    /// <summary>The callback will not come. A bundle for which nobody waits any more is dropped when it arrives.</summary>
    public static void Revoke(string path, Action<AssetHandle>? onLoadComplete) =>
        s_RequestedCallbacks.GetValueOrDefault(AssetBundleDef.GetAssetBundlePath(path))?.Remove(onLoadComplete);

    /// <summary>Nobody waits any more: the player goes to the title, and no failure may follow her there.</summary>
    public static void Abandon()
    {
        s_RequestedCallbacks.Clear();
        s_ErrorInfos.Clear();
    }

    public static void Unload(AssetHandle? handle, bool unloadAllLoadedObjects) =>
        AssetBundleManager.Unload(handle, unloadAllLoadedObjects);

    // Those who were waiting when the loader failed are served by the new one.
    private static void CreateAssetBundleManager()
    {
        s_Manager = new SceneObject(nameof(AssetBundleManager)).Add<AssetBundleManager>();
        s_IsInitialized = true;
        s_ErrorInfos.Clear();
        foreach (string path in s_RequestedCallbacks.Keys) s_Manager.LoadAsync(path, CbOnLoadComplete, true);
    }

    private static void Load(string path, Action<AssetHandle>? onLoadComplete, bool withAssets)
    {
        string key = AssetBundleDef.GetAssetBundlePath(path);
        if (s_RequestedCallbacks.TryGetValue(key, out var waiting)) waiting.Add(onLoadComplete);
        else
        {
            s_RequestedCallbacks[key] = [onLoadComplete];
            AssetBundleManager.I.LoadAsync(path, CbOnLoadComplete, withAssets);
        }
    }

    private static void CbOnLoadComplete(AssetHandle handle)
    {
        // Whoever asks from now on gets a load of his own.
        s_RequestedCallbacks.Remove(handle.AssetBundlePath, out var waiting);
        foreach (var callback in waiting ?? [])
        {
            try { callback?.Invoke(handle); }
            catch (Exception e) { Log.Exception(e); }
        }
        if (waiting is not { Count: > 0 })
        {
            // Others may hold it: then only this load's hold is given back.
            if (handle.References.Count > 1) AssetBundleManager.Release(handle);
            else Unload(handle, true);
        }
        CheckLoadFailure();
    }

    // ---- failed loads ------------------------------------------------------------------------------------

    /// <summary>The player hears only of what somebody waits for.</summary>
    private static void OnErrorOccurred(AssetBundleErrorInfo error)
    {
        string path = error.TheHandle.AssetBundlePath;
        if (s_RequestedCallbacks.GetValueOrDefault(path) is { Count: > 0 }) s_ErrorInfos.Add(error);
        else s_RequestedCallbacks.Remove(path);
        CheckLoadFailure();
    }

    /// <summary>Tells of all failures together, when nothing loads any more.</summary>
    private static void CheckLoadFailure()
    {
        if (s_IsShownErrorDialog || s_ErrorInfos.Count == 0 || s_Manager == null || s_Manager.IsProcessing()) return;
        KvLoadingManager.InternalPause();
        s_IsShownErrorDialog = true;
        ReqErrorDialog(CancelLoading, RetryLoading, () =>
        {
            s_IsShownErrorDialog = false;
            // Another try may have failed before the window was gone.
            CheckLoadFailure();
        });
    }

    private static void RetryLoading()
    {
        KvDialogCommonWindowBase.Close();
        KvLoadingManager.InternalResume();
        var failed = s_ErrorInfos.ToArray();
        s_ErrorInfos.Clear();
        foreach (var error in failed) AssetBundleManager.LoadAsync(error.TheHandle.AssetBundlePath, CbOnLoadComplete);
    }

    private static void CancelLoading()
    {
        KvDialogCommonWindowBase.Close();
        KvDef.ResetAndReqTitle();
    }

    // ---- the list of bundles -----------------------------------------------------------------------------

    private static void OnInitializeErrorOccurred()
    {
        EngineObject.Destroy(s_Manager?.Object);
        s_Manager = null;
        s_IsInitialized = false;
        KvLoadingManager.InternalForceStopLoading();
        ReqErrorDialog(CancelInitializing, RetryInitializing, null);
    }

    private static void RetryInitializing()
    {
        KvDialogCommonWindowBase.Close();
        CreateAssetBundleManager();
    }

    private static void CancelInitializing()
    {
        KvDialogCommonWindowBase.Close();
        UnregisterErrorHandlers();
        KvDef.ResetAndReqTitle();
    }

    private static void UnregisterErrorHandlers()
    {
        AssetBundleManager.OnNetworkError -= OnErrorOccurred;
        AssetBundleManager.OnInitializeError -= OnInitializeErrorOccurred;
    }

    private static void ReqErrorDialog(Action toTitle, Action retry, Action? onClosed)
    {
        KvDialogErrorMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__ERROR_DIALOG);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__GO_TO_TITLE, toTitle);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__RETRY, retry);
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, null, false, onClosed);
    }
}
