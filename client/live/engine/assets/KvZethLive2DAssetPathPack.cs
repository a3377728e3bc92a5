namespace Troupe.Client;

/// <summary>The bundles of one drawn live, by their names on the server.</summary>
public class KvZethLive2DAssetPathPack
{
    public string baseUrl = "", dataAssetPath = "", stageAssetPath = "", kizunaImagePath = "";

    /// <summary>In the order of the deck.</summary>
    public string[] characterAssetPath = [];

    public string[] GeneratePathArray()
    {
        string[] paths = [dataAssetPath, stageAssetPath, .. characterAssetPath];
        return kizunaImagePath.Length > 0 ? [.. paths, kizunaImagePath] : paths;
    }
}
