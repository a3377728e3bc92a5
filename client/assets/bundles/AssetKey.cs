namespace Vorlane.AssetBundleSystem;

/// <summary>The name of a loaded asset and what it is; without a type it fits every asset of the name.</summary>
public readonly record struct AssetKey(string name, Type? type)
{
    public static AssetKey Create(string name) => new(name, null);

    public static AssetKey Create(string name, Type type) => new(name, type);
}
