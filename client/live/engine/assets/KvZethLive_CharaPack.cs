namespace Troupe.Client;

/// <summary>The bundles of one idol on stage.</summary>
public class KvZethLive_CharaPack
{
    public string assetCharacter = "", assetDataEx = "", assetPerformance = "";
}
