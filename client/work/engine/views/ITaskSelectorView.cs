namespace Kv.Work;

/// <summary>Offers the tasks to the produce idol.</summary>
public interface ITaskSelectorView : IView
{
    ValueTask ShowAsync(IWorkContext context, Idol produceIdol, AssignmentsBuilder assignmentsWithoutProduceIdol, CancellationToken ct);

    Observable<Task> OnTaskClickedAsObservable();

    ValueTask HideAsync(CancellationToken ct);
}
