/*
 * Carries the mission roads and the taking of a mission's reward. Missions are grouped by idol
 * when listed; taking a reward sends one mission's id and gets back a single mission without its
 * idol, next to the player's data that the reward touches.
 */
namespace Troupe.Client;

/// <summary>Answer to ZORVIWAY_MISSIONS: a road of missions for each idol.</summary>
public class KvResponseZorviWayUserMissions
{
    public KvResponseZorviWayCharacterMissions[] characters = [];
}

public class KvResponseZorviWayCharacterMissions
{
    public int characterId;
    public KvResponseZorviWayUserMission[] missions = [];
}

public class KvResponseZorviWayUserMission
{
    public int id;
    public bool isCleared;
    public bool hasGivenRewards;
    public long currentCount;
    public long maxCount;
}

/// <summary>Request of ZORVIWAY_REWARDS.</summary>
public class KvRequestZorviWayReciveReward
{
    public int missionId;
}

public class KvResponseZorviWayReciveReward
{
    /// <summary>
    /// Has id 0 until filled, so a null check does not show that it is empty.
    /// </summary>
    public KvResponseZorviWayUserMission nextMission = new();
    public KvResponseZorviWayRewardData user = new();
}

public class KvResponseZorviWayRewardData
{
    public KvResponseCharacter[] characters = [];
    public KvResponseCard[] cards = [];
    public KvResponseSongInfo[] songs = [];
    public List<KvResponseDecksSub> decks = [];
}
