namespace Troupe.Client;

/// <summary>Answer to MARATHON_AWARDS.</summary>
public class KvResponseMarathonAwards : KvResponseBase
{
    public KvResponseEventAwardData marathon = new();
}

/// <summary>Answer to CYCLE_AWARDS.</summary>
public class KvResponseCycleAwards : KvResponseBase
{
    public KvResponseEventAwardData cycle = new();
}

public class KvResponseEventAwardData
{
    public List<KvResponseEventAward> awards = [];
}

/// <summary>A card earned at a number of event points, with what the idol says.</summary>
public class KvResponseEventAward
{
    public int cardId;
    public int requiringPoint;
    public string words = "";
    public int wordsType;
    public int wordsTop;
    public int wordsRight;
    public int priority;
}
