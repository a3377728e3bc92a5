namespace Troupe.Client;

/// <summary>A period in which event points are raised.</summary>
public class KvResponseEventAppealTime
{
    public bool isExtended;
    public int totalAdditionalPercent;
    public long endAt;
    public int additionalPercent;
    public int durationSeconds;

    /// <summary>Negative once the appeal time has passed.</summary>
    public TimeSpan GetRemainingTime() => KvDef.RemainingTime(endAt);
}

/// <summary>An appeal time for a number of lives.</summary>
public class KvResponseEventLimitedAppealTime : KvResponseEventAppealTime
{
    public int remainLiveCount;
    public int liveCount;
}

/// <summary>Request of MARATHON_APPEAL_TIME_ITEM.</summary>
public class KvRequestMarathonAppealTime
{
    public uint marathonId;
    public ulong userItemId;
}

public class KvResponseAppealTime
{
    public KvResponseUserAppealTime user = new();
}

public class KvResponseUserAppealTime
{
    public KvResponseItemSub item = new();
    public KvResponseMarathonAppealTime marathon = new();
}

public class KvResponseMarathonAppealTime
{
    public KvResponseEventAppealTime appealTime = new();
}
