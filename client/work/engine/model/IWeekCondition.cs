namespace Kv.Work;

/// <summary>What is fixed for one week before it begins. It is saved with the run.</summary>
public interface IWeekCondition;

/// <summary>A week that places the idols whom the player did not choose.</summary>
public interface IIdolAssignmentWeekCondition : IWeekCondition
{
    /// <summary>In the order of the tasks.</summary>
    IReadOnlyList<int> IdolCountsPerTask { get; }
}

/// <summary>A week in which idols ask for tasks.</summary>
public interface IIdolRequestWeekCondition : IWeekCondition
{
    /// <summary>The produce idol's feeling rises by a step.</summary>
    bool HasUpgrade { get; }

    IReadOnlyList<IdolRequest> IdolRequests { get; }
}

/// <summary>A week after which an event's stage may follow.</summary>
public interface IEventStageWeekCondition : IWeekCondition
{
    bool HasStage { get; }
}
