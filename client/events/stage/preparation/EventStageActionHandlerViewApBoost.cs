namespace Kv.Work;

/// <summary>A boost on the stage of a run.</summary>
public class EventStageActionHandlerViewApBoost : KvScreenChallengeStageAPButton;
