namespace Kv.Work;

/// <summary>Plays a run that was built beforehand.</summary>
public sealed class FromValueWorkContextProvider(WorkContext workContext) : IWorkContextProvider
{
    public ValueTask<WorkContext?> ProvideAsync(CancellationToken ct) => new(workContext);
}
