namespace Troupe.Client;

/// <summary>The bundles of one 3D live; an empty path stands for one that it does not have.</summary>
public class KvZethLive3DAssetPathPack
{
    public string baseUrl = "", dataAssetPath = "", stageAssetPath = "", stageDecoAssetPath = "", outroAssetPath = "";
    public string kizunaAssetPath = "", optionalAssetPath = "";

    /// <summary>The drawn show's bundle, which is asked for the song only if the data bundle is without it.</summary>
    public string songAssetPath = "";

    /// <summary>No bundle, but the picture of the pair's words, below "Sprite/".</summary>
    public string kizunaTextImageUrl = "";
    public ZlManualInputData formationAssetPaths = new();

    /// <summary>By the places on the stage.</summary>
    public string[] characterAssetPath = [], characterFacialAssetPath = [], characterPerformanceAssetPath = [];

    /// <summary>The places of the five who can perform.</summary>
    public int[] mainDeckIndicesConvertArray = [];

    public string[] GeneratePathArray() =>
    [
        dataAssetPath, stageAssetPath, stageDecoAssetPath, .. characterAssetPath, .. characterFacialAssetPath,
        .. characterPerformanceAssetPath,
        outroAssetPath, .. new[] { kizunaTextImageUrl, kizunaAssetPath, optionalAssetPath }.Where(path => path.Length > 0),
    ];
}
