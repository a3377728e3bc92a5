namespace Kv.Work;

/// <summary>Works a week, by the server or by rules of its own, and shows it.</summary>
public interface IWorkExecuter
{
    /// <summary>Runs again for the same week when the game was killed meanwhile.</summary>
    ValueTask<WorkResult> ExecuteAsync(IWorkContext context, Schedule schedule, CancellationToken ct);

    ValueTask ShowResultAsync(IWorkContext context, Schedule schedule, CancellationToken ct);

    ValueTask HideAsync(CancellationToken ct);
}
