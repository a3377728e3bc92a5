namespace Kv.Work;

/// <summary>A run that only the server knows. It can be begun again as long as the server has heard of none of its weeks.</summary>
public sealed record ServerWorkContinuationData(int QuestId, int EventId, ulong UnitId, bool IsRecoverable) : IWorkContinuationData
{
    public System.Threading.Tasks.Task DiscardAsync(CancellationToken ct) => EventId < 1
        ? WorkContinuationUtility.CancelAsync(KvAPIDef.eAPITYPE.WORK_CANCEL, null, ct)
        : WorkContinuationUtility.CancelAsync(KvAPIDef.eAPITYPE.MARATHON_WORK_CANCEL, new() { eventId = EventId }, ct);
}
