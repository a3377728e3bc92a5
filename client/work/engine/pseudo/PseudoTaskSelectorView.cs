/*
 * Answers for a task screen without input: ShowAsync copies the run's tasks, whatever the chosen
 * idol and the other assignments are, and the click observable emits the first.
 */
namespace Kv.Work;

/// <summary>Shows nothing and picks the first task after so many milliseconds.</summary>
public sealed class PseudoTaskSelectorView(int wait) : ITaskSelectorView
{
    private Task[] tasks = [];

    public ValueTask ShowAsync(IWorkContext context, Idol produceIdol, AssignmentsBuilder assignmentsWithoutProduceIdol,
                               CancellationToken ct)
    {
        tasks = [.. context.TaskList];
        return default;
    }

    /// <summary>
    /// tasks[0] is read at the call, so ShowAsync must have run and the list must not be empty.
    /// </summary>
    public Observable<Task> OnTaskClickedAsObservable() => Observable.Return(tasks[0], TimeSpan.FromMilliseconds(wait),
        ObservableSystem.DefaultTimeProvider);

    public ValueTask HideAsync(CancellationToken ct) => default;
}
