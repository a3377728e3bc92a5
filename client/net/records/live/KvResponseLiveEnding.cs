/*
 * The answer after a live: the judged result, the rewards, the player's new state, and quest,
 * tutorial and guest data. One class serves the different kinds of live, and its nested objects
 * start as empty ones instead of null. A part that is left unfilled therefore reads as zeros,
 * empty strings and empty lists, and readers must look at the values to tell whether it applies.
 */
namespace Troupe.Client;

/// <summary>The rewards and the player after a live, whatever its kind.</summary>
public class KvResponseLiveEnding
{
    public KvResponseLiveEndingResult liveResult = new();
    public List<KvResponseLiveEndingReward> rewards = [];
    public KvResponseLiveEndingUser user = new();
    public bool isReview;
    public KvResponseLiveEndingQuestResult questResult = new();
    public bool isTutee;
    public int status;
    public KvResponseFriendDetail guest = new();
}

public class KvResponseLiveEndingResult
{
    public KvResponseLiveEndingJudgement judgment = new();
    public KvResponseLiveEndingCombo combo = new();
    public KvResponseLiveEndingScore score = new();
    public int successProbPercentSetId;
    public int successProbPercent;
    public int rank;
}

/// <summary>
/// Has the same five counts as KvRequestLiveEndingJudgement in the request; a new kind of judgement
/// has to be added to both.
/// </summary>
public class KvResponseLiveEndingJudgement
{
    public int perfect;
    public int great;
    public int good;
    public int miss;
    public int lost;
}

/// <summary>
/// Besides the longest combo, which the request also sends, this carries the two flags for a full
/// and a perfect combo.
/// </summary>
public class KvResponseLiveEndingCombo
{
    public int max;
    public bool isFull;
    public bool isPerfect;
}

public class KvResponseLiveEndingScore
{
    public int total;
    public int best;
    public bool isUpdated; // a new high score
}

public class KvResponseLiveEndingReward
{
    public KvResponseLiveEndingItem item = new();
    public string rewardType = ""; // "live_reward_clear" and its like; see KvDef.GetRewardTypeNum
}

public class KvResponseLiveEndingItem
{
    public int itemId;
    public string itemType = "";
    public int quantity;
    public int level;
}

/// <summary>
/// Extends the status points with the totals and lists that a live can change, so it can be passed
/// wherever KvResponseStatusPoints is expected.
/// </summary>
public class KvResponseLiveEndingUser : KvResponseStatusPoints
{
    public int id;
    public int producePoint; // the new total
    public int exp;
    public int level;
    public List<KvResponseCard> cards = [];
    public List<KvResponseCharacter> characters = [];
    public List<KvResponseCharacterFriendshipDetail> characterFriendships = [];
    public KvResponseMarathonUserDataDetail marathon = new();
    public List<KvResponseSongInfo> releasedSongs = [];
    /// <summary>
    /// Starts as an empty object, so a null test alone does not show that no song was released.
    /// </summary>
    public KvResponseSongInfo mvReleasedSong = new();
}

public class KvResponseLiveEndingQuestResult
{
    public int clearedQuestId; // -1 for none
    public List<int> clearedConditionMissionIds = [];
    public List<int> releasedDramaIds = [];
}
