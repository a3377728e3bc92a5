using Kv.Work;

namespace Troupe.Client;

/// <summary>Request of WORK_START, MARATHON_WORK_START and TUTORIAL_WORK_START.</summary>
public class KvRequestWorkStart
{
    public int eventId; // 0 for a main quest
    public int questId;
    public ulong deckId;
    public int questCoefficientId;
    public int status; // the tutorial step, 0 outside the tutorial
}

public class KvResponseWorkStart
{
    public List<KvResponseWorkStartReservedWeek> reservedWeeks = [];
    public KvResponseStatusPoints user = new();
    public bool isTutee;
    public int status;
}

/// <summary>One planned week.</summary>
public class KvResponseWorkStartReservedWeek
{
    public int weekNum;
    public List<int> assignments = [];
    public List<int> feelings = []; // one for each idol, as are the wishes below
    public List<int> desiredWorkTypes = [];
    public bool hasRewards;
    public bool isUpgrade;
    public bool hasChallenge;

    public IdolRequest.IdolFeeling GetIdolFeeling(int index) => feelings[index] switch
    {
        1 => IdolRequest.IdolFeeling.Good,
        2 => IdolRequest.IdolFeeling.Special,
        _ => IdolRequest.IdolFeeling.Normal,
    };
}
