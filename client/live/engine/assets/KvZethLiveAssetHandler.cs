namespace Troupe.Client;

/// <summary>
/// Opens bundles one after another, beside the frames. A file that is missing or no bundle is skipped without a callback.
/// </summary>
public class KvZethLiveAssetHandler : Component
{
    private static KvZethLiveAssetHandler? I;

    private readonly Dictionary<string, Bundle> mbrDictDone = [];
    private Queue<string> mbrPathToLoad = [];
    private Task<Bundle>? mbrAssetReqNow;
    private Action<string, Bundle>? cbOnEachAssetFinished;

    /// <param name="cbOnEach">Gets each bundle with the name of its file, and owns it; a path that comes twice gives the same one.</param>
    public static void Begin(IEnumerable<string> pPaths, Action<string, Bundle>? cbOnEach)
    {
        I = new SceneObject("_KvZethLiveAssetHandler").Add<KvZethLiveAssetHandler>();
        I.mbrPathToLoad = new(pPaths.Where(path => path.Length > 0));
        I.cbOnEachAssetFinished = cbOnEach;
    }

    public static bool IsEnd() => I == null;

    public static int GetNumOfAssetToLoad() => I == null ? 0 : I.mbrPathToLoad.Count;

    /// <summary>Nothing more is opened or told.</summary>
    public static void Abandon() => I?.mbrPathToLoad.Clear();

    protected override void OnLateFrame()
    {
        if (!mbrPathToLoad.TryPeek(out string? path))
        {
            Destroy(Object);
            return;
        }
        if (!mbrDictDone.ContainsKey(path) && (mbrAssetReqNow ??= KvAssetBundle.LoadAssetBundleAsync(path)) is { } request)
        {
            if (!request.IsCompleted) return;
            if (request.Exception is { } failure) Log.Warning($"{path}: {failure.InnerException?.Message}");
            else mbrDictDone[path] = request.Result;
            mbrAssetReqNow = null;
        }
        mbrPathToLoad.Dequeue();
        if (mbrDictDone.TryGetValue(path, out var bundle)) cbOnEachAssetFinished?.Invoke(Path.GetFileNameWithoutExtension(path), bundle);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(I, this)) I = null;
    }
}
