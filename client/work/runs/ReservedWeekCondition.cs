namespace Kv.Work;

/// <summary>A week as the server has planned it.</summary>
public abstract class ReservedWeekCondition(bool hasUpgrade, IEnumerable<IdolRequest> idolRequests, IEnumerable<int> idolCountsPerTask,
                                            bool hasRewards) : IIdolRequestWeekCondition, IIdolAssignmentWeekCondition
{
    private readonly IdolRequest[] idolRequests = [.. idolRequests];
    private readonly int[] idolCountsPerTask = [.. idolCountsPerTask];

    public bool HasUpgrade { get; } = hasUpgrade;

    /// <summary>The server hears of this week, and says what it has brought.</summary>
    public bool HasRewards { get; } = hasRewards;

    public IReadOnlyList<IdolRequest> IdolRequests => idolRequests;

    public IReadOnlyList<int> IdolCountsPerTask => idolCountsPerTask;
}
