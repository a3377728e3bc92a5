/*
 * Describes a live that can be taken up again, with one block for each of four kinds. All four
 * blocks exist from the start and their ids begin at 0, so an unfilled block already reads as no
 * live of that kind. Callers test the block's id, not the block for null.
 */
namespace Troupe.Client;

/// <summary>Answer to LIVE_RESUME: the lives in progress; an id of 0 means none of that kind.</summary>
public class KvResponseLiveResume
{
    public KvResponseLiveResumeInfoStandard main = new();
    public KvResponseLiveResumeInfoZorvi zorviLive = new();
    public KvResponseLiveResumeInfoMarathon marathon = new();
    public KvResponseLiveResumeInfoCycle cycle = new();
}

public class KvResponseLiveResumeInfoStandard
{
    public int questId;
    public int songDifficultyId;
    public ulong deckId;
}

public class KvResponseLiveResumeInfoZorvi
{
    public int zorviLiveId;
    public int songDifficultyId;
    public ulong deckId;
    public KvResponseLiveResumeInfoZorviGuest guest = new();
}

/// <summary>
/// Only this kind of live carries a guest, given by the guest's id and card id.
/// </summary>
public class KvResponseLiveResumeInfoZorviGuest
{
    public uint id;
    public ulong cardId;
}

public class KvResponseLiveResumeInfoMarathon
{
    public int marathonId;
    public int songDifficultyId;
    public ulong deckId;
}

public class KvResponseLiveResumeInfoCycle
{
    public int cycleId;
    public int songDifficultyId;
    public ulong deckId;
    public bool isLpBoost;
}

/// <summary>Request of MARATHON_LIVE_DELETE.</summary>
public class KvRequestMarathonEventLiveDelete
{
    public int marathonId;
}
