/*
 * Answers for the case without a run, so that callers get an object to ask instead of null.
 */
namespace Kv.Work;

/// <summary>No run is open.</summary>
public sealed class NoneWorkContinuationData : IWorkContinuationData
{
    /// <summary>
    /// One instance can be shared, as it holds no state.
    /// </summary>
    public static readonly NoneWorkContinuationData Default = new();

    private NoneWorkContinuationData() { }

    public int QuestId => -1;

    public int EventId => -1;

    public ulong UnitId => 0;

    public bool IsRecoverable => false;

    public System.Threading.Tasks.Task DiscardAsync(CancellationToken ct) => System.Threading.Tasks.Task.CompletedTask;
}
