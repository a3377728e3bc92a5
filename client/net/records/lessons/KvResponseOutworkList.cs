/*
 * Decides which timed jobs the player sees and may start, and carries the requests and answers for
 * starting and receiving them. The three public methods all go through IsOffered, which compares
 * the job's set with outworkSet. They read only the lists in user, so their results are as current
 * as this answer.
 */
namespace Troupe.Client;

/// <summary>Answer to OUTWORK_LIST_GET: cards sent on timed jobs.</summary>
public class KvResponseOutworkList
{
    public KvResponseOutworkUser user = new();
    public KvResponseOutworkSet outworkSet = new();

    /// <summary>How often the job was started today; 0 for a job of another set.</summary>
    public int FindExecutionCount(KvMasterOutwork masterOutwork) => !IsOffered(masterOutwork) ? 0
        : user.outworkDailyExecutionCounts.FirstOrDefault(x => x.outworkId == masterOutwork.keyId)?.count ?? 0;

    /// <summary>
    /// A job without a daily limit skips the count. With a limit of 3, a count of 2 still allows a
    /// start and a count of 3 does not. A null job fails IsOffered first, which is why the later
    /// accesses need no null test.
    /// </summary>
    public bool CanStart(KvMasterOutwork? masterOutwork) => IsOffered(masterOutwork)
        && (!masterOutwork!.HasDailyCountLimit || FindExecutionCount(masterOutwork) < masterOutwork.dailyCountLimit);

    /// <summary>
    /// A running job stays visible even after its daily limit is used up; otherwise it shows only
    /// while it can be started.
    /// </summary>
    public bool IsVisible(KvMasterOutwork? masterOutwork) => IsOffered(masterOutwork)
        && (user.outworks.Any(x => x.outworkId == masterOutwork!.keyId) || CanStart(masterOutwork));

    /// <summary>
    /// A null job compares null with an int, which is false, so it is not offered.
    /// </summary>
    private bool IsOffered(KvMasterOutwork? masterOutwork) => masterOutwork?.outworkSetId == outworkSet.id;
}

public class KvResponseOutworkUser
{
    public KvResponseOutworkStart[] outworks = []; // those running
    /// <summary>
    /// A job without an entry here counts as started 0 times.
    /// </summary>
    public KvResponseOutworkDailyExecutionCount[] outworkDailyExecutionCounts = [];
}

public class KvResponseOutworkDailyExecutionCount
{
    public int outworkId;
    public int count;
}

/// <summary>The jobs now offered.</summary>
public class KvResponseOutworkSet
{
    public int id;
    public long startAt;
    public long endAt;
    public bool isLimitedDisplayable;
}

/// <summary>Request of OUTWORK_START_POST.</summary>
public class KvRequestOutworkStart
{
    public int outworkId;
    public int[] cardIds = [];
}

/// <summary>A running job.</summary>
public class KvResponseOutworkStart
{
    public int id;
    /// <summary>
    /// IsVisible matches this against the master data's keyId; id is a separate number for the run
    /// itself.
    /// </summary>
    public int outworkId;
    public long startedAt;
    public int[] cardIds = [];
}

/// <summary>Request of OUTWORK_RECEIVE.</summary>
public class KvRequestOutworkReceive
{
    public int id;
    public bool force; // ends the job early
}

public class KvResponseOutworkReceive
{
    public KvResponseOutworkReceiveUser user = new();
    public KvResponseOutworkReceiveReward[] rewards = [];
}

public class KvResponseOutworkReceiveUser : KvResponseStatusPoints
{
    public KvResponseCharacter[] characters = [];
}

public class KvResponseOutworkReceiveReward
{
    public string itemType = "";
    public int itemId;
    public int level;
    public int quantity;
}
