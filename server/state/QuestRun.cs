using Troupe.Client;

namespace Troupe.Server;

/// <summary>What the server keeps of the weeks of a run in progress.</summary>
public class QuestRun
{
    public List<KvResponseWorkStartReservedWeek> Weeks { get; init; } = [];

    /// <summary>The weeks as they were reported. Once known, they stay.</summary>
    public List<KvWorkPartAssignment> Worked { get; init; } = [];

    /// <summary>What each reported week has brought, by its number.</summary>
    public Dictionary<int, List<KvResponseWorkUpdateReward>> Rewards { get; init; } = [];

    /// <summary>Trust and bonds have been granted; only the live is left.</summary>
    public bool IsEnded { get; set; }

    /// <summary>The bond that the ended run brings to its live; 0 for none.</summary>
    public int PerformingBond { get; set; }
}
