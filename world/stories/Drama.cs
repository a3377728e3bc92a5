using System.Text;
using Troupe.Client;

namespace Troupe.World.Stories;

/// <summary>A script with what it needs, ready to be packed.</summary>
/// <param name="Files">All that the script names, with their endings: its own texts, shared pictures, and sounds.</param>
/// <param name="Texts">Its tables and the scripts that it includes, by their paths.</param>
public sealed record Drama(int Id, string Script, List<string> Files, Dictionary<string, string> Texts)
{
    /// <summary>The one script that is written by hand, and shows every command. Nothing in the game leads to it.</summary>
    public const int GalleryId = 99_999;

    /// <summary>What a mistake in the script is said to be in.</summary>
    public string Origin { get; init; } = "script";

    /// <summary>Those of its own sheet of voices.</summary>
    public List<string> VoiceCues { get; init; } = [];

    public static string BundleOf(int id) => $"charageki/drama/{id}";

    /// <summary>Pictures lie in bundles that all dramas share, one for each of their folders.</summary>
    public byte[] Pack()
    {
        string holder = nameof(KvCharagekiDependencyHolder), entries = nameof(KvCharagekiDependencyHolder.mbrCharagekiAssetsInfo);
        var list = Files.Select(file => $"<{nameof(KvCharagekiDependencyAssetInfo)} mbrAssetPath=\"{file}\"/>");
        var texts = new Dictionary<string, string>(Texts)
        {
            [$"{Id}.txt"] = Script,
            [$"{KvCharagekiDependencyHolder.c_ASSET_NAME}.xml"] = $"<{holder}><{entries}>{string.Concat(list)}</{entries}></{holder}>",
        };
        if (Files.Where(file => file.EndsWith(".png")).Select(StoryPictures.BundleOf).Distinct().ToList() is [_, ..] shared)
            texts[Bundle.Dependencies] = string.Join('\n', shared);
        return Bundle.Pack(texts.Select(text => (text.Key, Encoding.UTF8.GetBytes(text.Value))));
    }
}
