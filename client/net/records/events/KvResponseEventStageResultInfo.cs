/*
 * Carries the outcome of a marathon event stage: scores with their boost, the player's changed
 * state and the rewards. A score entry keeps its parts apart and adds them on demand, while the
 * total and the points are plain fields that nothing here recomputes. Lists and nested records
 * start empty instead of null.
 */
namespace Troupe.Client;

/// <summary>Answer to MARATHON_EVENT_STAGE.</summary>
public class KvResponseMarathonEventStageResult
{
    public KvResponseEventStageResultInfo result = new();
    public KvResponseMarathonEventStageUserData user = new();
    public List<KvResponseEventStageReward> rewards = [];
}

public class KvResponseMarathonEventStageUserData : KvResponseMarathonUserData
{
    public int exp;
    public int level;
    public List<KvResponseCharacter> characters = [];
    public List<KvResponseCharacterFriendshipDetail> characterFriendships = [];
    public List<KvResponseCard> cards = [];
    public List<KvResponseSongInfo> releasedSongs = [];
}

/// <summary>What a stage's cards scored, with the boost applied.</summary>
public class KvResponseEventStageResultInfo
{
    public List<KvResponseEventStageScore> scores = [];
    public KvResponseEventStageBoost boost = new();
    public int totalScore;
    public int basePoint;
    public int extraPoint;
}

public class KvResponseEventStageScore
{
    public long userCardId;
    public int cardScore;
    public int specialScore;
    public int performanceCardScore;
    public int specialPerformanceScore;

    public int GetScore() => cardScore + specialScore;

    public int GetPerformanceScore() => performanceCardScore + specialPerformanceScore;

    /// <summary>
    /// Both card parts must be below 1: 0 and 0 give true, 0 and 1 give false.
    /// </summary>
    public bool IsChallengePerformance() => cardScore < 1 && specialScore < 1;

    /// <summary>
    /// Only the card part decides. With 0 for it and 300 special, GetPerformanceScore returns 300
    /// but this is false.
    /// </summary>
    public bool IsEventPerformance() => performanceCardScore > 0;
}

public class KvResponseEventStageBoost
{
    public int id = 1;
    public float coefficient = 1;
}

public class KvResponseEventStageReward
{
    public KvResponseMarathonReward item = new();
}
