namespace Kv.Work;

/// <summary>Asks for the produce idol's task. A click counts only once the view has finished showing.</summary>
public sealed class TaskSelector(ITaskSelectorView view)
{
    public async ValueTask<Task> SelectTaskAsync(IWorkContext context, Idol produceIdol, AssignmentsBuilder assignmentsWithoutProduceIdol,
                                                 CancellationToken ct)
    {
        await view.ShowAsync(context, produceIdol, assignmentsWithoutProduceIdol, ct);
        var task = await view.OnTaskClickedAsObservable().FirstAsync(ct);
        await view.HideAsync(ct);
        return task;
    }
}
