using System.Collections;

namespace Vorlane.AssetBundleSystem;

/// <summary>
/// One bundle with the assets taken from it, and who holds it: whoever called <see cref="Hold"/>, and bundles that need it. It
/// goes when the last hold is given back, or at once by <see cref="Unload"/>, whoever holds it; then it stays usable and is
/// empty. The bundles that it needs stay.
/// </summary>
public sealed class AssetHandle(string assetBundlePath)
{
    private bool isUnloading;

    /// <summary>Runs at the end of every unloading.</summary>
    public event Action<AssetHandle>? OnUnloadComplete;

    /// <summary>In lower case.</summary>
    public string AssetBundlePath { get; } = assetBundlePath;

    /// <summary>The version that the server named when the handle was made.</summary>
    public UInt128 VersionHash { get; } = AssetBundleDef.GetVersionHash(assetBundlePath);

    public string URL { get; } = AssetBundleDef.GetAssetBundleURL(assetBundlePath);

    public AssetBundleLoadStatus Status { get; internal set; }

    public Bundle? AssetBundle { get; internal set; }

    /// <summary>The assets taken so far.</summary>
    public Dictionary<AssetKey, object> AssetDict { get; } = new(AssetKeyComparer.Default);

    /// <summary>The bundles that this one needs.</summary>
    public List<AssetHandle> Dependencies { get; } = [];

    /// <summary>Who holds it: once each bundle that needs it, and itself once for every hold.</summary>
    public List<AssetHandle> References { get; } = [];

    public bool IsCompleted => Status == AssetBundleLoadStatus.Complete;

    // ---- holds -------------------------------------------------------------------------------------------

    public void Hold() => References.Add(this);

    public void Release() => UnreferenceBy(this);

    public void ReferenceBy(AssetHandle handle)
    {
        if (!References.Contains(handle)) References.Add(handle);
    }

    public void UnreferenceBy(AssetHandle handle)
    {
        References.Remove(handle);
        UnloadIfNotReference(false);
    }

    public void AddDependency(AssetHandle handle)
    {
        if (!Dependencies.Contains(handle)) Dependencies.Add(handle);
    }

    public void RemoveDependency(AssetHandle handle) => Dependencies.Remove(handle);

    public bool IsHoldSelf() => References.Contains(this);

    /// <summary>Held by somebody, or needed by a bundle that is. Bundles that need each other hold nothing up.</summary>
    public bool IsHoldSelfRecursive(HashSet<AssetHandle>? ignoreList = null) =>
        (ignoreList ??= []).Add(this) && (IsHoldSelf() || References.Exists(x => x.IsHoldSelfRecursive(ignoreList)));

    public void UnloadIfNotReference(bool unloadAllLoadedObjects)
    {
        if (!IsHoldSelfRecursive()) Unload(unloadAllLoadedObjects);
    }

    /// <summary>Lets the bundle go, whoever holds it.</summary>
    /// <param name="unloadObjects">Destroys what was taken from it, too.</param>
    public void Unload(bool unloadObjects)
    {
        if (isUnloading) return;
        isUnloading = true;
        Dependencies.Clear();
        References.Clear();
        ClearAssets();
        if (unloadObjects) AssetBundle?.Destroy();
        else AssetBundle?.Dispose();
        AssetBundle = null;
        OnUnloadComplete?.Invoke(this);
        isUnloading = false;
    }

    // ---- assets ------------------------------------------------------------------------------------------

    /// <summary>Takes all assets of the bundle; pictures as sprite and as texture.</summary>
    public IEnumerator LoadAssets()
    {
        ClearAssets();
        foreach (string file in AssetBundle?.Names ?? [])
        {
            if (AssetBundle!.Load(file) is not { } asset) continue;
            Keep(Path.GetFileNameWithoutExtension(file), asset);
            if (asset is Sprite sprite) Keep(Path.GetFileNameWithoutExtension(file), sprite.Texture);
        }
        yield break;
    }

    public void ClearAssets() => AssetDict.Clear();

    /// <summary>An asset that was taken; null when there is none of the name.</summary>
    public object? Get(string name) => AssetDict.GetValueOrDefault(AssetKey.Create(name));

    /// <inheritdoc cref="Get(string)"/>
    public T? Get<T>(string name) where T : class => AssetDict.GetValueOrDefault(AssetKey.Create(name, typeof(T))) as T;

    public bool Contains(string name) => Get(name) is not null;

    public bool Contains<T>(string name) where T : class => Get<T>(name) is not null;

    /// <summary>An asset, taken from the bundle when it was not yet.</summary>
    public object? Find(string name) => Get(name) ?? Keep(name, AssetBundle?.Load(name));

    /// <inheritdoc cref="Find(string)"/>
    public T? Find<T>(string name) where T : class =>
        Get<T>(name) ?? (AssetBundle?.Contains(name) == true ? Keep(name, AssetBundle.Load<T>(name)) : null);

    private T? Keep<T>(string name, T? asset) where T : class
    {
        if (asset is not null) AssetDict[AssetKey.Create(name, asset.GetType())] = asset;
        return asset;
    }
}
