namespace Kv.Work;

/// <summary>A saved run of the engine. It can be resumed when the server has the same one open.</summary>
public sealed class WorkContinuationData(int questId, int eventId, ulong unitId, IWorkContextRepository workContextRepository,
                                         ServerWorkContinuationData? data) : IWorkContinuationData
{
    public int QuestId => questId;

    public int EventId => eventId;

    public ulong UnitId => unitId;

    public bool IsRecoverable => data is { QuestId: > 0 } && (data.QuestId, data.EventId, data.UnitId) == (questId, eventId, unitId);

    public System.Threading.Tasks.Task DiscardAsync(CancellationToken ct)
    {
        workContextRepository.Delete();
        if (this.GetQuestType() == WorkContinuationDataExtension.QuestType.Unknown)
            KvWorkPartDaemonContainer.Farewell = KvLocalizeCode.c_WORK__EVENT_OVER;
        return data?.DiscardAsync(ct) ?? System.Threading.Tasks.Task.CompletedTask;
    }
}
