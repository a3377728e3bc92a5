namespace Troupe.Client;

/// <summary>Request of LIVE_STARTING and TUTORIAL_LIVE_STARTING.</summary>
public class KvRequestLiveStarting
{
    public int songDifficultyId;
    public int status; // the tutorial step, 0 outside the tutorial
}

/// <summary>Request of MV_STARTING: a song as a music video.</summary>
public class KvRequestMVStarting
{
    public int songId;
    public ulong deckId;
}

/// <summary>Request of MARATHON_EVENT_LIVE_STARTING.</summary>
public class KvRequestMarathonEventLiveStarting
{
    public int marathonId;
    public int songDifficultyId;
    public ulong deckId;
}

public class KvRequestCycleEventLiveStarting
{
    public int cycleId;
    public bool isLpBoost;
    public int songDifficultyId;
    public ulong deckId;
}

public class KvRequestCycleAutoLive
{
    public int cycleId;
    public int songDifficultyId;
    public ulong deckId;
    public int rouletteId;
    public int successProbPercent;
}

/// <summary>What a live is built from, whatever its kind.</summary>
public class KvResponseLiveStarting
{
    public KvResponseDecksSub currentDeck = new();
    public KvLiveStartingSongDifficulty songDifficulty = new();
    public KvResponseStatusPoints user = new();
    public int liveStageId;
    public int baseScore;
    public int characterFriendshipId; // the bond performed in the live, 0 for none
    public KvResponseLiveStartingGuestInfo guest = new(); // of an agency live; a card id of 0 means nobody
    public int liveAccessoryId;
    public int status;
}

/// <summary>The lowest score of each rank.</summary>
public class KvLiveStartingSongDifficulty
{
    public int rankBMinScore;
    public int rankAMinScore;
    public int rankSMinScore;
    public int rankSsMinScore;
}

public class KvResponseLiveStartingGuestInfo
{
    public bool isFriend;
    public KvResponseCard card = new();
}

public class KvResponseLiveDeck
{
    public KvResponseDecksSub deck = new();
}

public class KvResponseCurrentLive
{
    public int sDummy = -1;

    public override string ToString() => "";
}

public class KvResponseMiniLiveStart;
