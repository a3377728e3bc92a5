using System.Collections;

namespace Troupe.Client;

/// <summary>The shaders lie among the files that the game ships with; each is compiled when it is first used.</summary>
public class KvAndroidShaderAssetBundleLoader : KvShaderAssetBundleLoaderBase
{
    public override IEnumerator Load()
    {
        yield return null;
        mbrShaders = Resources.Store;
    }
}
