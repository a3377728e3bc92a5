namespace Kv.Work;

/// <summary>A cleared stage has begun or extended an appeal time.</summary>
/// <param name="nextAction">What follows it: the encore, or null.</param>
public sealed class AppealTimeOccurrenceAction(KvResponseEventAppealTime occurredAppealTime, KvDef.eEVENT_STAGE_TYPE stageType,
                                               IAction? nextAction) : IAction
{
    public KvResponseEventAppealTime OccurredAppealTime { get; } = occurredAppealTime;

    public KvDef.eEVENT_STAGE_TYPE StageType { get; } = stageType;

    public IAction? NextAction { get; } = nextAction;

    /// <summary>False in a run that was read back: nothing is shown or sent a second time.</summary>
    [field: NonSerialized]
    public bool NeedToProcess { get; } = true;
}
