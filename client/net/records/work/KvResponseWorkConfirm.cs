/*
 * Tells whether the player has work in progress and which challenge and encore stages go with it.
 * The base class settles progress from questId alone; the marathon and cycle subclasses take the
 * rest from their user data, and the normal one has no such stages. Callers can treat the kinds
 * alike, but must allow for null stages.
 */
namespace Troupe.Client;

/// <summary>Request of WORK_CONFIRM, WORK_CANCEL and the marathon's.</summary>
public class KvRequestWorkConfirm
{
    public int eventId;
}

/// <summary>The work that the player has in progress.</summary>
public abstract class KvResponseWorkConfirm : KvResponseBase
{
    public ulong deckId;
    public int questId = -1;
    public bool isJustStarting;

    /// <summary>
    /// Both the initial -1 and a 0 count as no work, while 12 counts as work.
    /// </summary>
    public bool IsInProgress() => questId > 0;

    public abstract bool IsChallenging();

    public abstract KvResponseEventStageInfo? GetStageInfoChallenge();

    public abstract KvResponseEventStageInfo? GetStageInfoEncore();
}

public class KvResponseWorkConfirmNormal : KvResponseWorkConfirm
{
    public override bool IsChallenging() => false;

    public override KvResponseEventStageInfo? GetStageInfoChallenge() => null;

    public override KvResponseEventStageInfo? GetStageInfoEncore() => null;
}

public class KvResponseWorkConfirmMarathon : KvResponseWorkConfirm
{
    public KvResponseMarathonUserData user = new();

    public override bool IsChallenging() => user.marathon.IsChallenging();

    public override KvResponseEventStageInfo? GetStageInfoChallenge() => user.marathon.challenge;

    public override KvResponseEventStageInfo? GetStageInfoEncore() => user.marathon.encore;
}

public class KvResponseWorkConfirmCycle : KvResponseWorkConfirm
{
    public KvResponseCycleUserData user = new();

    public override bool IsChallenging() => user.cycle.IsChallenging();

    public override KvResponseEventStageInfo? GetStageInfoChallenge() => user.cycle.challenge;

    public override KvResponseEventStageInfo? GetStageInfoEncore() => user.cycle.encore;
}
