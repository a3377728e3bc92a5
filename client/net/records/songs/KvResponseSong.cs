namespace Troupe.Client;

/// <summary>Request of SONG_GET.</summary>
public class KvRequestSongAll : KvRequestGeneric
{
    public string targetType = ""; // "main", "zorvi_live" or "marathon"
    public int targetId; // the quest or the marathon, 0 for the agency live
}

public class KvRequestSongs : KvRequestSongAll
{
    public List<int> song_ids = [];
}

/// <summary>The songs that the player can see, and the albums that group them.</summary>
public class KvResponseSong
{
    public List<KvResponseSongInfo> songs = [];
    public List<KvResponseSongDiscography> discographies = [];
}

/// <summary>One song as the player has it.</summary>
public class KvResponseSongInfo
{
    public int id;
    public bool playable;
    public bool mvPlayable;
    public bool isEventSong;
    public float scoreEnhance = 1;
    public List<KvResponseSongDifficulty> difficulties = [];

    /// <summary>The song counts as a pick-up above this factor.</summary>
    public const float c_BorderScoreEnhance = 1;

    public bool IsPickUp => scoreEnhance > c_BorderScoreEnhance;
    public bool IsEventPickupSong => isEventSong;
}

public class KvResponseSongDifficulty
{
    public int id;
    public int difficulty;
    public int level;
    public int bonus;
    public int bestScore;
    public int bestTotalScore;

    /// <summary>A <see cref="ZrDef.eRANK_TYPE"/> that stays when the borders move; 0 from servers that keep none.</summary>
    public int bestRank;
}

public class KvResponseSongDiscography
{
    public int id;
    public string name = "";
    public int priority;
}

/// <summary>Answer to UPDATE_SONG_BY_USER_LEVEL.</summary>
public class KvResponseUpdateSongsByUserLevel;
