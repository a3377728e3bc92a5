/*
 * Presents a run saved by the main quest's screen as IWorkContinuationData, taking its answers
 * from the quest info and the progress flags.
 */
namespace Kv.Work;

/// <summary>A saved run of the main quest's screen, <see cref="KvScreenWorkGroup"/>.</summary>
public sealed class OldWorkContinuationData(KvWorkPartProgressInfo progressInfo, KvWorkPartQuestInfo questInfo, ulong unitId)
    : IWorkContinuationData
{
    public int QuestId => questInfo.GetQuestId();

    public int EventId => questInfo.GetQuestType().IsEvent() ? questInfo.GetEventId() : -1;

    public ulong UnitId => unitId;

    public bool IsRecoverable => progressInfo.isInPogress;

    public async System.Threading.Tasks.Task DiscardAsync(CancellationToken ct)
    {
        // The local save goes first, so it is gone even if the wait for the server is cancelled.
        if (progressInfo.isInPogressByLocal) KvScreenWorkGroup.DeleteOnlyOnLocal();
        // For a quest outside events the request carries the eventId -1.
        if (progressInfo.isInPogressByServer)
            await WorkContinuationUtility.CancelAsync(questInfo.GetQuestType().GetCancelAPI(), new() { eventId = EventId }, ct);
    }
}
