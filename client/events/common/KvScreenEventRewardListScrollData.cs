namespace Troupe.Client;

/// <summary>One row of an event's list of rewards.</summary>
public class KvScreenEventRewardListScrollData
{
    public KvEventRewardDataManager.eREWARDTYPE itemType;

    /// <summary>The id of the database row behind it.</summary>
    public ulong index;

    public int requiringPoint;

    /// <summary>The event's highest fixed threshold, after which rewards repeat every <see cref="iteratingPoint"/>.</summary>
    public int requiringPointMax;

    public int iteratingPoint;
    public int rankingStartValue, rankingEndValue;
    public List<KvScreenEventRewardListRewardData> rewards = [];
}
