/*
 * Holds the player's progress in the two kinds of event, marathon and cycle. A wrapper derived
 * from the status points contains a detail record, and the detail records share an abstract base,
 * so that code can ask for the event id without knowing the kind. Both details keep a challenge
 * stage and an encore stage and work out from these two what is being played.
 */
namespace Troupe.Client;

/// <summary>The player's state in one event.</summary>
public abstract class KvResponseEventUserDataDetail
{
    public uint userId;
    public bool isRuleExplanation; // the rules are still to be shown

    /// <summary>
    /// The subclasses keep the id in differently named fields; this gives callers one way to read
    /// it.
    /// </summary>
    public abstract int GetEventId();
}

/// <summary>
/// Also the base of the user data in a stage result, so a field added here appears there too.
/// </summary>
public class KvResponseMarathonUserData : KvResponseStatusPoints
{
    public KvResponseMarathonUserDataDetail marathon = new();
}

public class KvResponseMarathonUserDataDetail : KvResponseEventUserDataDetail
{
    public int marathonId;
    public int totalPoint;
    public int exp;
    public int level;
    public int ranking;
    public bool isAppearingLive;
    public List<int> clearedQuestIds = [];
    public List<KvResponseEventPointReward> pointRewards = [];
    public List<KvResponseEventIteratingPointReward> iteratingPointRewards = [];
    public KvResponseEventAppealTime appealTime = new();
    public KvResponseEventStageInfo challenge = new();
    public KvResponseEventStageInfo encore = new();
    public KvResponseMarathonEventLive eventLive = new();

    public override int GetEventId() => marathonId;

    public bool IsChallenging() => challenge.IsChallenging() || encore.IsChallenging();

    /// <summary>
    /// The challenge stage takes precedence: if both are running, this is false although
    /// IsChallenging is true.
    /// </summary>
    public bool IsChallengingEncoreStage() => !challenge.IsChallenging() && encore.IsChallenging();
}

public class KvResponseCycleUserData : KvResponseStatusPoints
{
    public KvResponseCycleUserDataDetail cycle = new();
}

public class KvResponseCycleUserDataDetail : KvResponseEventUserDataDetail
{
    public int cycleId;
    public int totalPoint;
    public int exp;
    public int level;
    public int ranking;
    public List<int> clearedQuestIds = [];
    public List<KvResponseEventPointReward> pointRewards = [];
    public List<KvResponseEventIteratingPointReward> iteratingPointRewards = [];
    /// <summary>
    /// Of another type than the marathon's appealTime, so the two details cannot simply share this
    /// field.
    /// </summary>
    public KvResponseEventLimitedAppealTime appealTime = new();
    public KvResponseEventStageInfo challenge = new();
    public KvResponseEventStageInfo encore = new();
    public KvResponseMarathonEventLive eventLive = new();

    public override int GetEventId() => cycleId;

    public bool IsChallenging() => challenge.IsChallenging() || encore.IsChallenging();

    public bool IsChallengingEncoreStage() => !challenge.IsChallenging() && encore.IsChallenging();
}

public class KvResponseEventPointReward
{
    public int pointId;
}

public class KvResponseEventIteratingPointReward
{
    public int pointId;
    public int rewardId;
}

public class KvResponseMarathonEventLive
{
    /// <summary>
    /// Stays -1 until a level is set, which keeps 0 distinct from unset.
    /// </summary>
    public int levelId = -1;
}
