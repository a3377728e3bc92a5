/*
 * Carries the start and the finish of challenge and encore stages, with parallel types for
 * marathon and cycle events. Both kinds share the stage result, while the user data is their own.
 * The requests with a performance extend the plain ones by a card and its part assignments.
 */
namespace Troupe.Client;

/// <summary>Request of MARATHON_CHALLENGE_STAGE_POST.</summary>
public class KvRequestChallengeStageStart
{
    public int marathonId;
    public int weekNum = 1; // the week after which the stage is played
}

/// <summary>Request of MARATHON_CHALLENGE_STAGE_PATCH and MARATHON_ENCORE_STAGE_PATCH.</summary>
public class KvRequestChallengeStagePatch
{
    public int marathonId = 1;
    public int boostId = 1;
}

/// <summary>The same with a card chosen for the performance.</summary>
public class KvRequestChallengeStagePatchPerformance : KvRequestChallengeStagePatch
{
    public List<KvWorkPartAssignment> assignments = [];
    public ulong userCardId;
}

public class KvRequestCycleChallengeStageStart
{
    public int cycleId;
    public int weekNum = 1;
}

/// <summary>
/// Both ids start at 0 here, whereas the marathon request starts them at 1, so neither default can
/// be relied on across the two.
/// </summary>
public class KvRequestCycleChallengeStagePatch
{
    public int cycleId;
    public int boostId;
}

public class KvRequestCycleChallengeStagePatchPerformance : KvRequestCycleChallengeStagePatch
{
    public List<KvWorkPartAssignment> assignments = [];
    public ulong userCardId;
}

/// <summary>The player's challenge or encore stage.</summary>
public class KvResponseEventStageInfo
{
    public int totalScore;
    public int playsCount;
    public int status = -1; // -1 no stage, 0 being challenged, 2 cleared
    public ulong performanceUserCardId;
    public long endAt;
    public int firstTimeApDecrement;
    public KvResponseEventStageLevelInfo stage = new();

    /// <summary>
    /// Not the opposite of being cleared: with status -1, no stage, both tests are false.
    /// </summary>
    public bool IsChallenging() => status == 0;

    public bool IsCleared() => status == 2;
}

public class KvResponseEventStageLevelInfo
{
    public int level;
    public int requiringScore;
    public int acquireCompetitionExp;
}

public class KvResponseMarathonChallengeStage
{
    public KvResponseMarathonUserData user = new();
}

public class KvResponseCycleChallengeStagePost
{
    public KvResponseCycleUserData user = new();
}

/// <summary>
/// Returns the outcome together with the player's event data, while the answer to a start has the
/// event data alone.
/// </summary>
public class KvResponseChallengeStageResult
{
    public KvResponseEventStageResultInfo result = new();
    public KvResponseMarathonUserData user = new();
}

public class KvResponseCycleChallengeStageResult
{
    public KvResponseEventStageResultInfo result = new();
    public KvResponseCycleUserData user = new();
}
