using static Troupe.Client.KvDef;

namespace Kv.Work;

/// <summary>One attempt at a challenge or encore stage. It is saved with the run.</summary>
public sealed class EventStageAction(bool isFirst, int performanceIdolIndex, KvResponseMarathonUserData response,
    eEVENT_STAGE_TYPE stageType, Schedule schedule) : IAction
{
    /// <summary>The first attempt.</summary>
    public EventStageAction(KvResponseMarathonUserData response, eEVENT_STAGE_TYPE stageType, Schedule schedule)
        : this(true, KvUserDeck.CenterPositionIndex, response, stageType, schedule) { }

    /// <summary>A later one.</summary>
    public EventStageAction(int performanceIdolIndex, KvResponseMarathonUserData response, eEVENT_STAGE_TYPE stageType, Schedule schedule)
        : this(false, performanceIdolIndex, response, stageType, schedule) { }

    /// <summary>The performer is still to be chosen.</summary>
    public bool IsFirst { get; } = isFirst;

    public int PerformanceIdolIndex { get; } = performanceIdolIndex;

    /// <summary>The player's standing and her stages, as the server last told them.</summary>
    public KvResponseMarathonUserData Response { get; } = response;

    public eEVENT_STAGE_TYPE StageType { get; } = stageType;

    /// <summary>The week after whose work the stage stands.</summary>
    public Schedule Schedule { get; } = schedule;
}
