/*
 * Asks for the files of a live by song, stage and deck, optionally with a friendship between
 * idols, and holds the answer's file list. It also has the request that puts a live costume on a
 * card.
 */
namespace Troupe.Client;

/// <summary>Request of LIVE_ASSETS.</summary>
public class KvRequestLiveAssets
{
    public uint user_id;
    public int lives_id = 1;
    public int stage_id = 1;
    public ulong deck_id = 1;
}

public class KvRequestLiveAssetsWithKizuna : KvRequestLiveAssets
{
    public int character_friendship_id;
}

public class KvResponseLiveAssets
{
    public string baseUrl = "";
    public List<string> assets = [];
    public string kizunaTextImageUrl = "";

    public override string ToString() =>
        $"baseUrl : {baseUrl}\nassets : \n{string.Concat(assets.Select(asset => $"\t{asset}\n"))}{new string('-', 51)}\n"
        + $"kizunaTextImageUrl : {kizunaTextImageUrl}\n";
}

public class KvRequestChangeLiveCostume
{
    public ulong userCardId;
    public ulong liveCostumeId;
}
