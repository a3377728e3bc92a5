namespace Troupe.Client;

/// <summary>The three base folders of the game.</summary>
public static class KvDefinedPathSetter
{
    /// <summary>The game's own data folder; it is never shared with other programs.</summary>
    public static string PersistentDataPath => Files.DataFolder;

    public static string DataPath => Files.ShippedFolder;

    /// <summary>The read-only files that the game ships with.</summary>
    public static string StreamingAssetsPath => Files.ShippedFolder;
}
