namespace Troupe.Client;

/// <summary>The request of every call that needs only the player and the marathon.</summary>
public class KvRequestMarathonGeneric : KvRequestGeneric
{
    public int marathonId;
}

/// <summary>Answer to MARATHON_ENTRY, MARATHON_DETAIL and MARATHON_APPEAL_TIME_RESET.</summary>
public class KvResponseMarathonDetail
{
    public KvResponseMarathonData marathon = new();
    public KvResponseMarathonUserData user = new();

    public KvDef.eEVENT_STATUS GetMarathonStatus() => marathon.GetStatusAt(KvAPIManager.GetServerTime());
}

public class KvRequestCycleGeneric : KvRequestGeneric
{
    public int cycleId;
}

/// <summary>Answer to CYCLE_DETAIL and CYCLE_ENTRY.</summary>
public class KvResponseCycleDetail
{
    public KvResponseCycleData cycle = new();
    public KvResponseCycleUserData user = new();
}
