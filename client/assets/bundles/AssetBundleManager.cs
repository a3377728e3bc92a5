using System.Collections;

namespace Vorlane.AssetBundleSystem;

/// <summary>
/// Loads bundles with those that they need. Each path has one handle for all who ask; each request adds a hold, given back with
/// <see cref="Release"/>. A request that fails is reported by <see cref="OnNetworkError"/> and does not call back; the next one
/// for the same path tries again.
/// </summary>
public sealed class AssetBundleManager : ImmortalSingletonComponent<AssetBundleManager>
{
    private readonly Dictionary<string, AssetHandle> assetHandleDict = [];
    private readonly Queue<AssetBundleLoadRequest> reserveLoadRequests = [];
    private int loadingProcessCount;

    /// <param name="isAssetLoadConcurrently">Takes all assets from the bundle, too.</param>
    private sealed class AssetBundleLoadRequest(AssetHandle handle, bool isAssetLoadConcurrently, Action<AssetHandle>? onLoadComplete)
    {
        public AssetHandle AssetHandle = handle;
        public bool IsAssetLoadConcurrently { get; } = isAssetLoadConcurrently;
        public Action<AssetHandle>? OnLoadComplete { get; } = onLoadComplete;
    }

    /// <summary>A bundle, or one that it needs, could not be downloaded.</summary>
    public static event Action<AssetBundleErrorInfo>? OnNetworkError;

    /// <summary>The list of bundles could not be downloaded.</summary>
    public static event Action? OnInitializeError;

    /// <summary>The first download of the list has ended, well or not.</summary>
    public bool Initialized { get; private set; }

    protected override void AwakeInternal() => StartRoutine(InitializeAsync());

    private IEnumerator InitializeAsync()
    {
        yield return UpdateManifest(null);
        StartRoutine(Process());
        Initialized = true;
    }

    // ---- the list of bundles -----------------------------------------------------------------------------

    /// <summary>Downloads the list again; calls back in any case.</summary>
    public void UpdateAssetBundleManifest(Action? onCompleted) => StartRoutine(UpdateManifest(onCompleted));

    private static IEnumerator UpdateManifest(Action? onCompleted)
    {
        bool hasEnded = false;
        Bundle? bundle = null;
        BundleCache.Fetch(AssetBundleDef.GetAssetBundleManifestURL(), 0, result =>
        {
            bundle = result;
            hasEnded = true;
        });
        yield return Wait.Until(() => hasEnded);
        if (bundle?.Load<string>(AssetBundleManifest.AssetName) is { } list && AssetBundleManifest.Parse(list) is { } manifest)
            AssetBundleDef.Manifest = manifest;
        else OnInitializeError?.Invoke();
        bundle?.Dispose();
        onCompleted?.Invoke();
    }

    // ---- requests ----------------------------------------------------------------------------------------

    /// <summary>Loads a bundle with all its assets.</summary>
    public static void LoadAsync(string path, Action<AssetHandle>? onLoadComplete) => I.LoadAsync(path, onLoadComplete, true);

    /// <summary>Loads a bundle only; <see cref="AssetHandle.Find(string)"/> takes its assets one by one.</summary>
    public static void PreloadAsync(string path, Action<AssetHandle>? onLoadComplete) => I.LoadAsync(path, onLoadComplete, false);

    /// <summary>Queues a request and returns its handle, which is empty until then.</summary>
    public AssetHandle LoadAsync(string path, Action<AssetHandle>? onLoadComplete, bool isAssetLoadConcurrently)
    {
        var handle = HoldHandle(path);
        reserveLoadRequests.Enqueue(new(handle, isAssetLoadConcurrently, onLoadComplete));
        return handle;
    }

    /// <summary>The handle of a path; null when there is none.</summary>
    public AssetHandle? GetAssetHandle(string path, bool isHoldSelf)
    {
        var handle = assetHandleDict.GetValueOrDefault(AssetBundleDef.GetAssetBundlePath(path));
        if (isHoldSelf) handle?.Hold();
        return handle;
    }

    /// <summary>Gives one hold back.</summary>
    public static void Release(AssetHandle? handle) => handle?.Release();

    /// <summary>Lets a bundle go, whoever holds it.</summary>
    public static void Unload(AssetHandle? handle, bool unloadAllLoadedObjects) => handle?.Unload(unloadAllLoadedObjects);

    /// <summary>Lets all bundles go; what was taken from them stays. Calls back inside the call.</summary>
    public void UnloadAllAssetBundle(Action? onCompleted)
    {
        foreach (var handle in assetHandleDict.Values.ToArray()) handle.Unload(false);
        onCompleted?.Invoke();
    }

    public bool IsProcessing() => reserveLoadRequests.Count > 0 || loadingProcessCount > 0;

    // ---- handles -----------------------------------------------------------------------------------------

    private AssetHandle HoldHandle(string path)
    {
        var handle = Register(path);
        handle.Hold();
        return handle;
    }

    /// <summary>The handle of a path, made when there is none, and ready for another try after a failure.</summary>
    private AssetHandle Register(string path)
    {
        path = AssetBundleDef.GetAssetBundlePath(path);
        if (!assetHandleDict.TryGetValue(path, out var handle))
        {
            assetHandleDict[path] = handle = new AssetHandle(path) { Status = AssetBundleLoadStatus.Wait };
            handle.OnUnloadComplete += Unregister;
        }
        else if (handle.Status == AssetBundleLoadStatus.Error) handle.Status = AssetBundleLoadStatus.Wait;
        return handle;
    }

    private void Unregister(AssetHandle handle)
    {
        handle.Status = AssetBundleLoadStatus.Unloaded;
        if (IsRegistered(handle)) assetHandleDict.Remove(handle.AssetBundlePath);
    }

    private bool IsRegistered(AssetHandle handle) => ReferenceEquals(assetHandleDict.GetValueOrDefault(handle.AssetBundlePath), handle);

    // ---- loading -----------------------------------------------------------------------------------------

    private IEnumerator Process()
    {
        while (true)
        {
            while (reserveLoadRequests.Count > 0 && loadingProcessCount < AssetBundleDef.LOAD_PROCESS_MAX)
                StartRoutine(LoadProcess(reserveLoadRequests.Dequeue()));
            yield return null;
        }
    }

    private IEnumerator LoadProcess(AssetBundleLoadRequest request)
    {
        if (!request.AssetHandle.IsCompleted)
        {
            loadingProcessCount++;
            do
            {
                // Somebody may let the bundle go while it waits or loads: the request then begins anew.
                if (!IsRegistered(request.AssetHandle)) request.AssetHandle = HoldHandle(request.AssetHandle.AssetBundlePath);
                yield return LoadAssetBundle(request.AssetHandle);
                if (request.IsAssetLoadConcurrently) yield return LoadAsset(request.AssetHandle);
            }
            while (!IsRegistered(request.AssetHandle));
            loadingProcessCount--;
        }
        if (request.AssetHandle.Status != AssetBundleLoadStatus.Error) request.OnLoadComplete?.Invoke(request.AssetHandle);
        else OnNetworkError?.Invoke(new AssetBundleErrorInfo(request.AssetHandle));
    }

    /// <summary>First the bundles that it needs, one after another, then the bundle itself.</summary>
    private IEnumerator LoadAssetBundle(AssetHandle handle)
    {
        foreach (var dependency in ResolveDependencies(handle))
        {
            yield return LoadAssetBundleInternal(dependency);
            if (dependency.Status != AssetBundleLoadStatus.Error) continue;
            handle.Status = AssetBundleLoadStatus.Error;
            yield break;
        }
        yield return LoadAssetBundleInternal(handle);
    }

    private List<AssetHandle> ResolveDependencies(AssetHandle handle)
    {
        var dependencies = new List<AssetHandle>();
        foreach (string path in AssetBundleDef.Manifest?.GetAllDependencies(handle.AssetBundlePath) ?? [])
        {
            if (path == handle.AssetBundlePath) continue;
            var dependency = Register(path);
            dependency.ReferenceBy(handle);
            handle.AddDependency(dependency);
            dependencies.Add(dependency);
        }
        return dependencies;
    }

    private IEnumerator LoadAssetBundleInternal(AssetHandle handle)
    {
        if (handle.Status == AssetBundleLoadStatus.Wait)
        {
            handle.Status = AssetBundleLoadStatus.AssetBundleLoading;
            BundleCache.Fetch(handle.URL, handle.VersionHash, bundle =>
            {
                if (!IsRegistered(handle)) bundle?.Dispose();
                else
                {
                    handle.AssetBundle = bundle;
                    handle.Status = bundle is null ? AssetBundleLoadStatus.Error : AssetBundleLoadStatus.AssetBundleLoaded;
                }
            });
        }
        // Perhaps another request began it.
        if (handle.Status == AssetBundleLoadStatus.AssetBundleLoading)
            yield return Wait.Until(() => handle.Status != AssetBundleLoadStatus.AssetBundleLoading);
    }

    private static IEnumerator LoadAsset(AssetHandle handle)
    {
        if (handle.Status != AssetBundleLoadStatus.AssetBundleLoaded) yield break;
        handle.Status = AssetBundleLoadStatus.AssetLoading;
        yield return handle.LoadAssets();
        handle.Status = AssetBundleLoadStatus.Complete;
    }
}
