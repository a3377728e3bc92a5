/*
 * Drives a run as a state machine whose whole progress lies in the context. Each week goes from
 * IdolSelect through TaskSelect and Working to WorkResult, and each step leaves in the context
 * what the next one reads: the idol and temporary assignments, then the schedule, then the actions
 * with their completion flags. RunAsync picks the step by LastState, and stores and publishes the
 * context once the step has returned the next state.
 */
namespace Kv.Work;

/// <summary>
/// Runs the weeks of a run. The context is stored after every step and every handled action, so a manager on a context that was
/// read back goes on at the very step. Nothing is caught here: a failure leaves the run at what was stored last.
/// </summary>
/// <param name="actionHandlers">An action goes to the first that accepts it.</param>
public sealed class WorkManager(
    WorkContext context, IWorkContextRepository contextRepository, IdolSelector idolSelector,
    ITemporaryAssignmentsBuilder temporaryAssignmentsBuilder, TaskSelector taskSelector, IWorkExecuter workExecuter,
    IEnumerable<IActionHandler> actionHandlers)
{
    private readonly Subject<WorkContext> contextChanged = new();
    private readonly IActionHandler[] actionHandlers = [.. actionHandlers];

    public WorkContext Context => context;

    /// <summary>Gives the context after each stored step.</summary>
    public Observable<WorkContext> OnWorkContextChangedAsObservable() => contextChanged;

    /// <summary>Ends when no week remains.</summary>
    public async ValueTask RunAsync(CancellationToken ct)
    {
        // Stored before the first step, so that a run killed during the first choice can already
        // be found.
        contextRepository.Store(context);
        while (context.Remain > 0)
        {
            ct.ThrowIfCancellationRequested();
            // LastState changes only after the step has ended, so a step that throws is the one to
            // be repeated.
            context.LastState = await (context.LastState switch
            {
                WorkContext.State.IdolSelect => SelectIdolAsync(ct),
                WorkContext.State.TaskSelect => SelectTaskAsync(ct),
                WorkContext.State.Working => ExecuteAsync(ct),
                WorkContext.State.WorkResult => HandleResultAsync(ct),
                _ => throw new WorkPartException($"completed, though weeks remain : {context}"),
            });
            StoreAndPublish();
        }
        // A run killed after its last week but before this point has no weeks left and skips the
        // loop, yet is still marked here. One already completed publishes nothing more.
        if (context.LastState == WorkContext.State.Completed) return;
        context.LastState = WorkContext.State.Completed;
        StoreAndPublish();
    }

    private async ValueTask<WorkContext.State> SelectIdolAsync(CancellationToken ct)
    {
        context.LastProduceIdol = await idolSelector.SelectIdolAsync(context, ct);
        // Built before the task is asked for, because the task view and the automatic choice need
        // to know where the others work.
        context.LastTemporaryAssignments = temporaryAssignmentsBuilder.Build(context, context.LastProduceIdol);
        return WorkContext.State.TaskSelect;
    }

    private async ValueTask<WorkContext.State> SelectTaskAsync(CancellationToken ct)
    {
        var idol = context.LastProduceIdol;
        var assignments = context.LastTemporaryAssignments!;
        // The indexer gives the builder's own list, so the idol must be added before Build makes
        // the schedule from it.
        assignments[await taskSelector.SelectTaskAsync(context, idol, assignments, ct)].Add(idol);
        context.LastSchedule = new(idol, assignments.Build());
        return WorkContext.State.Working;
    }

    private async ValueTask<WorkContext.State> ExecuteAsync(CancellationToken ct)
    {
        var result = await workExecuter.ExecuteAsync(context, context.LastSchedule, ct);
        context.LastActions = [.. result.Actions];
        // One flag for each action, at the same index; both lists must keep the same length and
        // order.
        context.LastActionCompletionFlags = [.. result.Actions.Select(_ => false)];
        return WorkContext.State.WorkResult;
    }

    private async ValueTask<WorkContext.State> HandleResultAsync(CancellationToken ct)
    {
        // Runs again when a run resumes in this state, even if some or all actions are already
        // handled.
        await workExecuter.ShowResultAsync(context, context.LastSchedule, ct);
        var actions = context.LastActions;
        var isHandled = context.LastActionCompletionFlags;
        // Count is read at each pass, so an inserted follow-up is handled next. If A of [A, B]
        // returns C, the lists become [A, C, B] and [true, false, false].
        for (int i = 0; i < actions.Count; i++)
        {
            if (isHandled[i]) continue;
            var action = actions[i];
            // Throws when no handler accepts the action.
            var followUp = await actionHandlers.First(handler => handler.CanHandle(action)).HandleAsync(context, action, ct);
            // The flag and the follow-up are both in place before the context is stored, so a save
            // never holds a handled action whose follow-up is lost.
            isHandled[i] = true;
            if (followUp is not null)
            {
                actions.Insert(i + 1, followUp);
                isHandled.Insert(i + 1, false);
            }
            StoreAndPublish();
        }
        await workExecuter.HideAsync(ct);
        // Comes after every action and the hiding, as it moves the context on to the next week.
        // RunAsync stores this together with the new state, so a kill before then repeats neither
        // a stored action nor the move.
        context.Proceed();
        return WorkContext.State.IdolSelect;
    }

    private void StoreAndPublish()
    {
        // Stored first, so that subscribers hear only of steps that are already saved.
        contextRepository.Store(context);
        contextChanged.OnNext(context);
    }
}
