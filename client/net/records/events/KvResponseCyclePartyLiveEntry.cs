/*
 * Describes the entry to a cycle event's party live: the player and the supporters to choose from.
 * Sorting puts a new list in the field, so a reference taken earlier keeps the old order.
 */
namespace Troupe.Client;

/// <summary>Answer to CYCLE_PARTY_LIVE_ENTRY.</summary>
public class KvResponseCyclePartyLiveEntry
{
    public List<KvResponseCyclePartyLiveSupporter> supporters = [];
    public KvCycleLiveEntryUser user = new();
    public float lpBoostAdditionalPercent;

    /// <summary>Friends first; equal types keep their order.</summary>
    public void SortSupportersByType() => supporters = [.. supporters.OrderBy(supporter => supporter.type)];
}

public class KvResponseCyclePartyLiveSupporter
{
    public int type;
    public int level;
    public string name = "";
    public string comment = "";
    public int songId;
    public KvResponseMedal[] medals = [];
    public KvResponseCyclePartyCard[] cards = [];

    /// <summary>
    /// Takes the third card, so at least three are needed; a shorter array throws.
    /// </summary>
    public KvResponseCyclePartyCard GetCenterIdolCard() => cards[2];

    public bool IsFriend() => type == 0;
}

public class KvResponseCyclePartyCard
{
    public int cardId;
    public int costumeId;
    public int limitBreakingsCount;
    public bool isChanged;
}
