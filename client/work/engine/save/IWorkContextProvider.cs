namespace Kv.Work;

/// <summary>Hands the work screen the run to play.</summary>
public interface IWorkContextProvider
{
    /// <summary>Null when a saved run turns out to be unreadable.</summary>
    ValueTask<WorkContext?> ProvideAsync(CancellationToken ct);
}
