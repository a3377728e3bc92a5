/*
 * Gives the stage steps of an event's run their types: the action, its handler and view, and the
 * screens after the run. Only the action holds data that moves through the loop; the handler and
 * view complete at once.
 */
namespace Kv.Work;

/// <summary>One try at a stage.</summary>
public sealed record EventStageAction(KvResponseMarathonUserData Response, KvDef.eEVENT_STAGE_TYPE StageType, Schedule Schedule) : IAction;

/// <summary>Passes a stage by.</summary>
public sealed class EventStageActionHandler(KvCallbackStack backKeyCallbackStack, EventStageActionHandlerView view)
    : ActionHandler<EventStageAction>
{
    public (KvCallbackStack, EventStageActionHandlerView) Parts => (backKeyCallbackStack, view);

    /// <summary>
    /// A default ValueTask is already complete and holds null, so no action follows the stage.
    /// </summary>
    protected override ValueTask<IAction?> HandleAsync(IWorkContext context, EventStageAction action, CancellationToken ct) => default;
}

/// <summary>Shows a stage.</summary>
public class EventStageActionHandlerView : Component, IView
{
    public ValueTask InitializeAsync(IWorkContext context, WorkExecuterView workExecuterView, IFadeEffect fadeEffect,
        IStageViewSettings stageViewSettings, AutoModeFlag autoModeFlag, Observable<Unit> clickSource, CancellationToken ct) => default;
}

/// <summary>The stage after a marathon's run.</summary>
public class KvScreenMarathonEventStage
{
    public record Parameter(IStageViewSettings stageViewSettings, KvMasterMarathonQuest masterQuest,
        KvResponseMarathonEventStageResult result, KvUserDeck marathonDeck, IEnumerable<KvMotivation> motivations,
        KvResponseEventAppealTime? electedAppealTime, bool autoEnabled);

    /// <summary>
    /// Keeps nothing of the parameter. The drama's screen inherits this static method, so both
    /// branches of EndAsync arrive here.
    /// </summary>
    public static void SetParameter(Parameter parameter) { }
}

/// <summary>The stage after a drama's run.</summary>
public class KvScreenDramaOnStageEventStage : KvScreenMarathonEventStage;
