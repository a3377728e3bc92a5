namespace Kv.Work;

/// <summary>A run that is still open, on this machine or on the server.</summary>
public interface IWorkContinuationData
{
    /// <summary>-1 when there is no run.</summary>
    int QuestId { get; }

    /// <summary>-1 outside events.</summary>
    int EventId { get; }

    ulong UnitId { get; }

    bool IsRecoverable { get; }

    /// <summary>Ends the run wherever it is known.</summary>
    System.Threading.Tasks.Task DiscardAsync(CancellationToken ct);
}
