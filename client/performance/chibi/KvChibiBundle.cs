using Vorlane.AssetBundleSystem;

namespace Troupe.Client;

/// <summary>
/// One user's share of a bundle of chibis or shadows. The same idol may be on the screen twice, so a bundle goes only with its last user.
/// </summary>
internal sealed class KvChibiBundle
{
    private static readonly List<KvChibiBundle> s_Users = [];

    private readonly string path;
    private readonly Action<AssetHandle> cbOnLoaded;
    private AssetHandle? handle;

    /// <summary>Calls back with a copy of the named model, unless it was released before.</summary>
    public KvChibiBundle(string pPath, string pModelName, Action<SceneObject> cbOnModel)
    {
        path = pPath;
        s_Users.Add(this);
        KvAssetBundleSystemWrapper.PreloadAsync(path, cbOnLoaded = loaded =>
        {
            handle = loaded;
            cbOnModel((loaded.Find<SceneObject>(pModelName) ?? throw new InvalidDataException($"{path} has no {pModelName}")).Copy());
        });
    }

    public void Release(bool bUnloadObjects)
    {
        if (!s_Users.Remove(this)) return;
        KvAssetBundleSystemWrapper.Revoke(path, cbOnLoaded);
        if (handle is not null && !s_Users.Exists(other => other.path == path)) KvAssetBundleSystemWrapper.Unload(handle, bUnloadObjects);
    }
}
