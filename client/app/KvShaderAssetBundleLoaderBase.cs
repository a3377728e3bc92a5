using System.Collections;

namespace Troupe.Client;

/// <summary>Makes the shaders ready, which then stay for the whole run.</summary>
public abstract class KvShaderAssetBundleLoaderBase
{
    protected ResourceStore? mbrShaders;

    public bool HasLoaded() => mbrShaders is not null;

    /// <summary>Loads as a routine of the component, unless they are there.</summary>
    public void LoadAsync(Component starter)
    {
        if (!HasLoaded()) starter.StartRoutine(Load());
    }

    public void Unload() => mbrShaders = null;

    public abstract IEnumerator Load();
}
