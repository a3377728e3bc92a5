namespace Troupe.Client;

/// <summary>The shelf's small pictures of composed memorials. This machine has those that were saved or looked at on it.</summary>
public static class KvCustomMemorialTile
{
    /// <summary>As wide as the shelf's prints. They are a little lower, and show its middle.</summary>
    public const int c_WIDTH = 372, c_HEIGHT = 209;

    private const int c_SHOWN_HEIGHT = 196;

    public static void Keep(int sUserCustomCardId, byte[] pPicture) => Files.Write(PathOf(sUserCustomCardId), pPicture);

    /// <summary>Null where there is none. The caller destroys it, and its texture.</summary>
    public static Sprite? Load(int sUserCustomCardId)
    {
        string path = PathOf(sUserCustomCardId);
        return !File.Exists(path) ? null
            : new(Texture.Decode(File.ReadAllBytes(path), path), new(0, (c_HEIGHT - c_SHOWN_HEIGHT) / 2, c_WIDTH, c_SHOWN_HEIGHT));
    }

    private static string PathOf(int sUserCustomCardId) =>
        $"{KvDefinedPathSetter.PersistentDataPath}/ComposedMemorials/{KvDef.GetUserID()}/{sUserCustomCardId}.png";
}
