using Kv;
using Vorlane.AssetBundleSystem;

namespace Troupe.Client;

/// <summary>One file of a drama. It lies under its path in the drama's bundle or in one which that needs; sounds lie in none.</summary>
public class KvCharagekiDependencyAssetInfo
{
    public string mbrAssetPath = "";

    private object? mbrAssetObject;

    public KvCharagekiDependencyAssetInfo() { }

    public KvCharagekiDependencyAssetInfo(string path, object? asset)
    {
        mbrAssetPath = path;
        mbrAssetObject = asset;
    }

    public string GetAssetPath() => mbrAssetPath;

    public object? GetAssetObject() => mbrAssetObject;

    /// <summary>What scripts call it: its path without the ending.</summary>
    public string GetTag() => Path.ChangeExtension(mbrAssetPath, null);

    /// <summary>Takes the file from the first of the bundles that has it.</summary>
    public void Resolve(IEnumerable<AssetHandle> bundles)
    {
        var bundle = bundles.Select(handle => handle.AssetBundle).FirstOrDefault(x => x?.Contains(mbrAssetPath) == true);
        mbrAssetObject = mbrAssetPath.EndsWith(".txt") ? bundle?.Load<byte[]>(mbrAssetPath) : bundle?.Load(mbrAssetPath);
    }

    /// <summary>Null for sounds, and for what a story has no use for.</summary>
    /// <exception cref="FormatException">A table cannot be read.</exception>
    public ExternalData? ToExternalData() => (mbrAssetObject, Path.GetExtension(mbrAssetPath)) switch
    {
        (Sprite sprite, _) => ExternalData.CreateTextureSprite(GetTag(), sprite),
        (CharagekiFont font, _) => ExternalData.CreateFont(GetTag(), font),
        (SceneObject template, _) => ExternalData.CreateTemplate(GetTag(), template),
        (byte[] table, ".csv") => ExternalData.CreateCSV(GetTag(), csvPack.Load(table)),
        (byte[] script, ".txt") => ExternalData.CreateBinary(mbrAssetPath, script),
        _ => null,
    };
}
