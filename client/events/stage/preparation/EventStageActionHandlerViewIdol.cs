namespace Kv.Work;

/// <summary>A member on the stage of a run.</summary>
public class EventStageActionHandlerViewIdol : KvScreenChallengeStagePreparationItem;
