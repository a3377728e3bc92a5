/*
 * The result of a played live as it is sent to the server: judgement counts, longest combo, score
 * and performances. The marathon and cycle variants extend the standard request and add the id of
 * their event. Each is built from a finished standard request, so the result has to be complete or
 * be filled through the same shared object.
 */
namespace Troupe.Client;

/// <summary>Request of LIVE_ENDING, TUTORIAL_LIVE_ENDING and ZORVI_LIVE_END: the judged play.</summary>
public class KvRequestLiveEnding
{
    public uint user_id;
    public KvRequestLiveEndingResult liveResult = new();
    public int status; // the tutorial step, 0 outside the tutorial
}

/// <summary>Request of MARATHON_EVENT_LIVE_ENDING, made from the standard request.</summary>
public class KvRequestEventLiveEnding : KvRequestLiveEnding
{
    public int marathonId;

    /// <summary>
    /// Declaring the constructor below removes the implicit one, so this keeps creation without
    /// arguments possible.
    /// </summary>
    public KvRequestEventLiveEnding() { }

    /// <summary>
    /// Takes over the reference to liveResult, not a copy, so later changes to the result show in
    /// both requests. The status is not carried over and stays 0, the value for outside the
    /// tutorial.
    /// </summary>
    public KvRequestEventLiveEnding(KvRequestLiveEnding pLiveEnding, int sMarathonId)
    {
        user_id = pLiveEnding.user_id;
        liveResult = pLiveEnding.liveResult;
        marathonId = sMarathonId;
    }
}

public class KvRequestCycleLiveEnding : KvRequestLiveEnding
{
    public int cycleId;

    public KvRequestCycleLiveEnding() { }

    /// <summary>
    /// Works like the marathon constructor: shares liveResult, leaves status at 0 and adds the
    /// cycle id.
    /// </summary>
    public KvRequestCycleLiveEnding(KvRequestLiveEnding pLiveEnding, int sCycleId)
    {
        user_id = pLiveEnding.user_id;
        liveResult = pLiveEnding.liveResult;
        cycleId = sCycleId;
    }
}

public class KvRequestLiveEndingResult
{
    public KvRequestLiveEndingJudgement judgment = new();
    public KvRequestLiveEndingCombo combo = new();
    public KvRequestLiveEndingScore score = new();
    public List<KvRequestLiveEndingPerformances> performances = [];
}

public class KvRequestLiveEndingJudgement
{
    public int perfect;
    public int great;
    public int good;
    public int miss;
    public int lost;
}

public class KvRequestLiveEndingCombo
{
    public int max;
}

public class KvRequestLiveEndingScore
{
    public int total;
}

/// <summary>One hold-to-charge performance.</summary>
public class KvRequestLiveEndingPerformances
{
    public List<int> cardIds = []; // of the master data
    public int qte; // the charge reached

    public KvRequestLiveEndingPerformances() { }

    /// <summary>
    /// Keeps the list it is given, so a caller that reuses and clears that list would also empty
    /// this performance.
    /// </summary>
    public KvRequestLiveEndingPerformances(List<int> pCardIds, int pQTE)
    {
        cardIds = pCardIds;
        qte = pQTE;
    }
}
