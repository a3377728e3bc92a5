using static Troupe.Client.ZtAssetBundleDef;

namespace Troupe.Client;

/// <summary>Takes the bundles of the drawn show apart: pictures come as textures, texts as <see cref="KvAssetByte"/>.</summary>
public static class ZtAssetBundleLoad
{
    /// <summary>The settings for this stage, or nothing.</summary>
    public static object[] LoadDATA(Bundle pBundle, string pAssetBundleName_STAGE) =>
        SettingsOf(pBundle, pAssetBundleName_STAGE) is { } settings ? [settings] : [];

    /// <summary>A hidden copy of the title card, which is the caller's; null without one or without settings.</summary>
    public static ZtAssetBundleIntro? LoadINTRO(Bundle pBundle, string pAssetBundleName_STAGE)
    {
        if (SettingsOf(pBundle, pAssetBundleName_STAGE) is not { } settings) return null;
        if (FilesWith(pBundle, c_pKEYNAME_INTRO).Select(pBundle.Load).OfType<SceneObject>().FirstOrDefault() is not { } card) return null;
        var copy = card.Copy();
        copy.Active = false;
        return new() { templateIntro = copy, startTime = settings.intro_startTime, duration = settings.intro_duration };
    }

    public static object[] LoadSTAGE(Bundle pBundle) => [.. TexturesOf(pBundle)];

    /// <summary>Her pictures first, then the texts of her actions.</summary>
    public static object[] LoadCHARA(Bundle pBundle) =>
    [
        .. TexturesOf(pBundle),
        .. new[] { c_pKEYNAME_PERFORMANCE, c_pKEYNAME_OUTRO, c_pKEYNAME_KIZUNA }.SelectMany(key => FilesWith(pBundle, key))
            .Select(file => new KvAssetByte { filename = Path.GetFileNameWithoutExtension(file), data = pBundle.Load<byte[]>(file) ?? [] }),
    ];

    private static ZtSettings? SettingsOf(Bundle pBundle, string pStage)
    {
        var all = new List<ZtSettings>();
        foreach (string file in FilesWith(pBundle, c_pKEYNAME_SETTINGS))
        {
            if (pBundle.Load(file) is not ZtSettings settings) continue;
            settings.name = Path.GetFileNameWithoutExtension(file);
            all.Add(settings);
        }
        return DetermineValidSettings(all, pStage);
    }

    private static IEnumerable<Texture> TexturesOf(Bundle pBundle) =>
        pBundle.Names.Where(file => Path.GetExtension(file) is ".png" or ".jpg")
        .Select(pBundle.Load).OfType<Sprite>().Select(sprite => sprite.Texture);

    private static IEnumerable<string> FilesWith(Bundle pBundle, string pKey) =>
        pBundle.Names.Where(file => Path.GetFileName(file).Contains(pKey));
}
