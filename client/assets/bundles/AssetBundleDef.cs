namespace Vorlane.AssetBundleSystem;

/// <summary>Where the bundles are, and in which version.</summary>
public static class AssetBundleDef
{
    /// <summary>How many load at a time.</summary>
    public const int LOAD_PROCESS_MAX = 15;

    /// <summary>Of every request.</summary>
    public const int TIMEOUT_SECONDS = 120;

    private const string PlatformName = "android";

    /// <summary>The server's list of bundles; null before it was downloaded.</summary>
    public static AssetBundleManifest? Manifest { get; internal set; }

    public static string BaseURL { get; set; } = "";

    /// <summary>All bundles of the game are those of the phone.</summary>
    public static string GetPlatformName() => PlatformName;

    /// <summary>The form in which paths are keys.</summary>
    public static string GetAssetBundlePath(string path) => path.ToLowerInvariant();

    public static string GetAssetBundleURL(string assetBundlePath) => Path.Combine(BaseURL, assetBundlePath);

    public static string GetAssetBundleManifestURL() => GetAssetBundleURL(GetPlatformName());

    /// <summary>0 for a bundle that the list does not name.</summary>
    public static UInt128 GetVersionHash(string assetBundlePath) => Manifest?.GetAssetBundleHash(assetBundlePath) ?? 0;
}
