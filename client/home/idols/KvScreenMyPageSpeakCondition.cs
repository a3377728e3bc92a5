namespace Troupe.Client;

/// <summary>When a line may be said, as its row writes it in JSON. What is left out stays -1 and lets everything pass.</summary>
public class KvScreenMyPageSpeakCondition
{
    /// <summary>The idol's trust.</summary>
    public KvScreenMyPageSpeakDate levelRange = new();

    public KvScreenMyPageSpeakTimeRange timeRange = new();
    public KvScreenMyPageSpeakDateRange dateRange = new();
    public KvScreenMyPageLeftDate leftDay = new();
    public KvScreenMyPageDayLoginCount loginCount = new();
}

/// <summary>From the start up to, but without, the end.</summary>
public class KvScreenMyPageSpeakDate
{
    public int start = -1, end = -1;

    public bool IsNull() => start == -1 && end == -1;

    public bool Admits(int value) => IsNull() || start <= value && value < end;
}

public class KvScreenMyPageSpeakTimeRange
{
    public KvScreenMyPageSpeakDate hour = new();
}

/// <summary>With the month, a line for a season or a birthday comes round every year.</summary>
public class KvScreenMyPageSpeakDateRange
{
    public KvScreenMyPageSpeakDate month = new(), day = new();
}

/// <summary>The player has been away for at least so many days.</summary>
public class KvScreenMyPageLeftDate
{
    public int day = -1;
}

/// <summary>The player has come at least so often today.</summary>
public class KvScreenMyPageDayLoginCount
{
    public int count = -1;
}
