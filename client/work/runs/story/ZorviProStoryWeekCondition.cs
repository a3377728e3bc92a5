namespace Kv.Work;

/// <summary>A week of a main quest.</summary>
public sealed class ZorviProStoryWeekCondition(bool hasUpgrade, IEnumerable<IdolRequest> idolRequests, IEnumerable<int> idolCountsPerTask,
                                               bool hasRewards)
    : ReservedWeekCondition(hasUpgrade, idolRequests, idolCountsPerTask, hasRewards);
