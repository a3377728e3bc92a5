namespace Troupe.Client;

/// <summary>The downloaded bundles of one drawn live, by the names of their files.</summary>
public class KvZethLiveBytes
{
    /// <summary>The names have neither folder nor hash nor ending.</summary>
    public bool isFileNameOnly = true;

    /// <summary>What follows the names; the game's bundles have no ending.</summary>
    public string fileExtension = "";

    /// <summary>One for each idol.</summary>
    public List<KvZethLive_CharaPack> packCharacterDataEx = [];

    public string assetData = "", assetStage = "", assetStageDeco = "";
    public string assetKizuna = "", assetOutro = "", assetOptional = "", imgKizunaSerif = "";
}
