/*
 * Keeps track of an interrupted run and clears an event's run out of the way.
 * InquireWorkContinuation fills the shared field during loading, after the event registry is
 * known, and the questions about progress read it. GiveUpEvent lets the caller go on at once, or
 * after the player has confirmed and DiscardWorkContinuation has finished.
 */
using Kv.Work;

namespace Troupe.Client;

// The run of work that was interrupted, if there is one.
public partial class KvScreenProduceSelectGroup
{
    private IWorkContinuationData workContinuationData = NoneWorkContinuationData.Default;

    public bool IsWorkInProgress() => workContinuationData.IsRecoverable;

    /// <summary>
    /// Each quest type other than ZorviProStory counts as an event's.
    /// </summary>
    public bool IsEventWorkInProgress() =>
        IsWorkInProgress() && workContinuationData.GetQuestType() != WorkContinuationDataExtension.QuestType.ZorviProStory;

    /// <summary>Null for a run of the main quest.</summary>
    public KvResponseMarathonData? FindWorkingEventData() =>
        workContinuationData.EventId < 1 ? null : KvAPICacheData.GetMarathonCache().SearchMarathonData(workContinuationData.EventId);

    /// <summary>Only one run can be open: goes on once the player has agreed to give up an event's.</summary>
    public void GiveUpEvent(Action onFree)
    {
        // A main run also passes here untouched; the caller decides whether to resume it.
        if (!IsEventWorkInProgress())
        {
            onFree();
            return;
        }
        string title = FindWorkingEventData()?.title ?? "";
        KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(KvLocalizeCode.c_PRODUCE__CANCEL_MARATHON, title));
        // Only this button leads to onFree. Texts and button are set before the dialog is
        // requested.
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_WORK__WORK_MENU_BUTTON_CANCEL_PRODUCE, () => DiscardWorkContinuation(() =>
        {
            KvDialogCommonWindowBase.Close();
            onFree();
        }));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private async void DiscardWorkContinuation(Action onCompleted)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        await workContinuationData.DiscardAsync(CancellationToken.None);
        // Reset after the discard has finished and before the callback, which may ask whether a
        // run is still open.
        workContinuationData = NoneWorkContinuationData.Default;
        onCompleted();
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }

    private async void InquireWorkContinuation(Action onKnown)
    {
        // Without an event in session the inquiry gets -1.
        int eventId = KvEventContainer.I.GetInSessionEvent()?.GetData().id ?? -1;
        // On cancellation onKnown is not called, so this load does not count as arrived.
        try { workContinuationData = await WorkContinuationUtility.InquiryAsync(eventId, new PersistentWorkContextRepository(), Lifetime); }
        catch (OperationCanceledException) { return; }
        onKnown();
    }
}
