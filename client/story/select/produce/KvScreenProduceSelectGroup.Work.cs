using Kv.Work;

namespace Troupe.Client;

// The run of work that was interrupted, if there is one.
public partial class KvScreenProduceSelectGroup
{
    private IWorkContinuationData workContinuationData = NoneWorkContinuationData.Default;

    public bool IsWorkInProgress() => workContinuationData.IsRecoverable;

    public WorkContinuationDataExtension.QuestType GetWorkQuestType() => workContinuationData.GetQuestType();

    /// <summary>Null for a run of the main quest.</summary>
    public KvResponseMarathonData? FindWorkingEventData() =>
        workContinuationData.EventId < 1 ? null : KvAPICacheData.GetMarathonCache().SearchMarathonData(workContinuationData.EventId);

    public async void DiscardWorkContinuation(Action onCompleted)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        await workContinuationData.DiscardAsync(CancellationToken.None);
        workContinuationData = NoneWorkContinuationData.Default;
        onCompleted();
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }

    private async void InquireWorkContinuation(Action onKnown)
    {
        int eventId = KvEventContainer.I.GetInSessionEvent()?.GetData().id ?? -1;
        try { workContinuationData = await WorkContinuationUtility.InquiryAsync(eventId, new PersistentWorkContextRepository(), Lifetime); }
        catch (OperationCanceledException) { return; }
        onKnown();
    }
}
