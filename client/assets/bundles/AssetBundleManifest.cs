using System.Globalization;

namespace Vorlane.AssetBundleSystem;

/// <summary>
/// The server's list of bundles: on each line a hash of 32 digits, the bundle's path and the paths of all bundles that it
/// needs, with two blanks between.
/// </summary>
public sealed class AssetBundleManifest
{
    /// <summary>The file of the list in its own bundle.</summary>
    public const string AssetName = "AssetBundleManifest";

    private const string Separator = "  ";

    private readonly Dictionary<string, (UInt128 Hash, string[] Dependencies)> bundles = [];

    public void Add(string path, UInt128 hash, params string[] dependencies) => bundles[path] = (hash, dependencies);

    /// <summary>0 for a bundle that it does not name.</summary>
    public UInt128 GetAssetBundleHash(string path) => bundles.GetValueOrDefault(path).Hash;

    /// <summary>Direct and indirect ones, in the order in which they are loaded.</summary>
    public string[] GetAllDependencies(string path) => bundles.GetValueOrDefault(path).Dependencies ?? [];

    /// <summary>Null for a damaged list.</summary>
    public static AssetBundleManifest? Parse(string text)
    {
        var manifest = new AssetBundleManifest();
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split(Separator) is not [var digits, var path, .. var dependencies]
                || !UInt128.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var hash)) return null;
            manifest.Add(path, hash, dependencies);
        }
        return manifest;
    }

    public override string ToString() =>
        string.Concat(bundles.Select(x => string.Join(Separator, [$"{x.Value.Hash:x32}", x.Key, .. x.Value.Dependencies]) + "\n"));
}
