/*
 * Picks the concrete shader loader, so callers need only the base class.
 */
namespace Troupe.Client;

public static class KvShaderAssetBundleLoaderBuilder
{
    public static KvShaderAssetBundleLoaderBase Create() => new KvAndroidShaderAssetBundleLoader();
}
