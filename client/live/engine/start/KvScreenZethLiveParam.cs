namespace Troupe.Client;

/// <summary>What a screen that offers a live gives along.</summary>
public class KvScreenZethLiveParam
{
    public ZrDef.eDIFFICULTY eLiveDifficulty;
    public int sInitialScore, sInitialFever, sMasterLiveId;

    /// <summary>0 outside of events.</summary>
    public int sEventId;
    public KvMasterSong pCurrentSong = null!;
    public KvUserDeck? pUserDeck;
    public KvDef.eLIVE_TYPE eLiveType;

    /// <summary>Each card's motivation, from 0 to 100.</summary>
    public Dictionary<int, float> pMotivationDict = [];
    public List<KvUserKizuna> pUserKizunaList = [];

    /// <summary>Runs when the player gives up, instead of what the kind of live does then.</summary>
    public Action? cbOnLiveQuit;
}
