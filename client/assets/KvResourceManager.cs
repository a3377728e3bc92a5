namespace Troupe.Client;

/// <summary>Loads what the game ships with, by path without ending.</summary>
public static class KvResourceManager
{
    /// <summary>Null when there is none of this type.</summary>
    public static T? LoadResource<T>(string pLocalPathInResourceFolder) where T : class => Resources.Load<T>(pLocalPathInResourceFolder);

    /// <summary>Calls back in a later frame, in the order of the calls; never for what is missing.</summary>
    public static void LoadResourceAsync<T>(string pLocalPathInResourceFolder, Action<T>? cbOnLoadFinish) where T : class =>
        Resources.LoadAsync<T>(pLocalPathInResourceFolder, resource =>
        {
            if (resource is not null) cbOnLoadFinish?.Invoke(resource);
        });

    /// <summary>The same with a copy of the template, never the shared one.</summary>
    public static void LoadAndInstantiateAsync<T>(string pLocalPathInResourceFolder, Action<T>? cbOnLoadFinish) where T : EngineObject =>
        LoadResourceAsync<T>(pLocalPathInResourceFolder, template => cbOnLoadFinish?.Invoke(EngineObject.Copy(template)));

    /// <summary>A file of the data folder, or by its full path; null when there is none.</summary>
    public static KvAssetByte? LoadPersistentData(string pPath, bool bUseFullPath)
    {
        string path = bUseFullPath ? pPath : $"{KvDefinedPathSetter.PersistentDataPath}/{pPath}";
        return !File.Exists(path) ? null : new KvAssetByte
        {
            filename = Path.GetFileNameWithoutExtension(path),
            fileExt = Path.GetExtension(path),
            data = File.ReadAllBytes(path),
        };
    }
}
