/*
 * Shows one slot but decides nothing about it. When it starts, it passes itself and its index to
 * KvScreenOutworkTop, which must exist by then, and that page calls back with the job, the lists
 * and the button actions. Afterwards the page renews the time, the gauge and the buttons through
 * SetCompletionTime and ToggleButtonState.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One slot: a job with what it asks for and brings, or with those who are away on it.</summary>
public class KvScreenOutworkTopListItemView : Component
{
    private const int c_MAX_REASON_TEXT_LENGTH = 30;

    [Set] public KvScrollItem thisItem;
    [Set] public Image outworkImage;
    [Set] public Text title, condition, completionTimeTitle, timeText, fansText, dailyExecutionCountText;
    [Set] public KvTicker conditionTicker;
    [Set] public KvUIGauge gauge;
    [Set] public SceneObject titleBackground, dailyExecutionCountRoot, offer, away, done;
    [Set] public KvFixedList rewardList, selectCardList;
    [Set] public KvButtonFast prepareBtn, completeBtn, shorteningBtn;

    public void SetOutwork(KvMasterOutwork pJob, bool bIsFree, int sRestCount)
    {
        title.Content = pJob.title;
        fansText.Content = "+" + KvDef.CreatePeopleNumString(pJob.acquireFansCount, true);
        titleBackground.Active = pJob.HasDailyCountLimit;
        // The rest count matters only before a start, so it is hidden while the job runs. For a
        // job without a daily limit the domain gives 0, which is hidden here as well.
        dailyExecutionCountRoot.Active = pJob.HasDailyCountLimit && bIsFree;
        dailyExecutionCountText.Content = KvLocalizeManager.Format(c_COMMON__REST_COUNT, sRestCount);
        conditionTicker.ShowLine(condition, pJob.conditionText, c_MAX_REASON_TEXT_LENGTH);
        offer.Active = bIsFree;
        away.Active = !bIsFree;
    }

    public List<KvScrollItem> CreateRewardList(int sCount) => Create(rewardList, sCount);

    public List<KvScrollItem> CreateSelectCardList(int sCount) => Create(selectCardList, sCount);

    public void SetCompletionTime(string pCaption, string pTime, float fProgress)
    {
        completionTimeTitle.Content = pCaption;
        timeText.Content = pTime;
        // Runs from 0 to 1; a slot where no job runs gets 0.
        gauge.UpdateGauge(fProgress);
    }

    public void ToggleButtonState(KvScreenOutworkDomain.eOutworkState eState)
    {
        // Each state has its own button, so exactly one of the three is active; the done mark goes
        // with the complete one.
        prepareBtn.Object.Active = eState == KvScreenOutworkDomain.eOutworkState.PREPARATION;
        completeBtn.Object.Active = done.Active = eState == KvScreenOutworkDomain.eOutworkState.COMPLETE;
        shorteningBtn.Object.Active = eState == KvScreenOutworkDomain.eOutworkState.SHORTENING;
    }

    protected override void OnStarted() => KvScreenOutworkTop.I!.SetOutWorkItem(this, thisItem.itemIndex);

    private static List<KvScrollItem> Create(KvFixedList list, int count)
    {
        // The number is set before Create, and the items are handed back for the caller to fill in
        // order.
        list.itemNum = count;
        list.Create();
        return list.GetListItems();
    }
}
