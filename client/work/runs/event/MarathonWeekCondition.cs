/*
 * Adds to a reserved week whether a stage follows it; MarathonWorkExecuter reads this to decide on
 * opening one.
 */
namespace Kv.Work;

/// <summary>A week of an event's run.</summary>
public sealed class MarathonWeekCondition(bool hasUpgrade, IEnumerable<IdolRequest> idolRequests, IEnumerable<int> idolCountsPerTask,
                                          bool hasRewards, bool hasStage)
    : ReservedWeekCondition(hasUpgrade, idolRequests, idolCountsPerTask, hasRewards), IEventStageWeekCondition
{
    public bool HasStage { get; } = hasStage;
}
