namespace Troupe.Client;

/// <summary>Request of ZORVI_LIVE_GET.</summary>
public class KvRequestZorviLive
{
    public uint user_id;
}

public class KvResponseZorviLive
{
    public KvResponseZorviLiveData zorviLive = new();
}

public class KvResponseZorviLiveData
{
    public int id;
    public string description = "";
    public List<int> rewardTypes = [];
    public long startAt;
    public long endAt;
    public KvResponseZorviLiveRecommendSet recommendedCharacterSet = new();
    public List<KvResponsePickupSongDifficulties> pickupSongDifficulties = [];
    public KvResponseDailyMissionSong dailyMissionSong = new();
}

public class KvResponseZorviLiveRecommendSet
{
    public List<int> characterIds = []; // at least two
    public long startAt;
    public long endAt;
}

public class KvResponsePickupSongDifficulties
{
    public int songId;
    public int songDifficultyId;
    public long startAt;
    public long endAt;
}

public class KvResponseDailyMissionSong
{
    public int songId;
    public long startAt;
    public long endAt;
}

/// <summary>Answer to ZORVI_LIVE_GUEST_GET.</summary>
public class KvResponseZorviLiveGuests
{
    public List<KvResponseFriendInfo> friends = [];
    public List<KvResponseFriendInfo> supporters = []; // players who are no friends
}

/// <summary>Request of ZORVI_LIVE_START; answered like every live start.</summary>
public class KvRequestZorviLiveStarting
{
    public int zorviLiveId;
    public int songDifficultyId;
    public ulong deckId;
    public KvRequestZorviLiveStartingGuestInfo guest = new();
}

/// <summary>The chosen guest: the player, and the card in the middle of her deck. Zeros stand for nobody.</summary>
public class KvRequestZorviLiveStartingGuestInfo
{
    public uint id;
    public ulong cardId;
}
