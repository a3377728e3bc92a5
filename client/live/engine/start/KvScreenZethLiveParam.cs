namespace Troupe.Client;

/// <summary>What a screen that offers a live gives along, for the live and for its result.</summary>
public class KvScreenZethLiveParam
{
    public ZrDef.eDIFFICULTY eLiveDifficulty;
    public int sInitialScore, sInitialFever, sMasterLiveId;

    /// <summary>0 outside of events.</summary>
    public int sEventId;

    /// <summary>0 but for a quest's live.</summary>
    public int sQuestId;
    public KvMasterSong pCurrentSong = null!;
    public KvUserDeck? pUserDeck;
    public KvDef.eLIVE_TYPE eLiveType;

    /// <summary>Each card's motivation, from 0 to 100.</summary>
    public Dictionary<int, float> pMotivationDict = [];
    public List<KvUserKizuna> pUserKizunaList = [];

    /// <summary>Runs when the player gives up, instead of what the kind of live does then.</summary>
    public Action? cbOnLiveQuit;

    /// <summary>Where the player goes after the result; a video has none.</summary>
    public Action? cbAfterResult;
}
