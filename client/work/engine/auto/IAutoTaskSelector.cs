namespace Kv.Work;

/// <summary>Picks the produce idol's task in the player's place.</summary>
public interface IAutoTaskSelector
{
    /// <inheritdoc cref="IAutoIdolSelector.OnIdolSelectedAsObservable"/>
    Observable<Task> OnTaskSelectedAsObservable();

    /// <inheritdoc cref="IAutoIdolSelector.SetUp"/>
    void SetUp(IWorkContext context, Idol produceIdol, AssignmentsBuilder assignmentWithoutProduceIdol);
}
