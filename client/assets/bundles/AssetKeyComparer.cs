namespace Vorlane.AssetBundleSystem;

/// <summary>Ignores the case of names, and the type where one of the keys has none.</summary>
public sealed class AssetKeyComparer : IEqualityComparer<AssetKey>, IComparer<AssetKey>
{
    public static AssetKeyComparer Default { get; } = new();

    public bool Equals(AssetKey x, AssetKey y) => string.Equals(x.name, y.name, StringComparison.OrdinalIgnoreCase)
        && (x.type is null || y.type is null || x.type == y.type);

    /// <summary>Of the name alone, so that keys which fit each other meet.</summary>
    public int GetHashCode(AssetKey key) => key.name.ToLowerInvariant().GetHashCode();

    public int Compare(AssetKey x, AssetKey y) => string.Compare(x.name, y.name, StringComparison.OrdinalIgnoreCase) is not 0 and var order
        ? order : x.type is null || y.type is null ? 0 : string.Compare(x.type.Name, y.type.Name, StringComparison.Ordinal);
}
