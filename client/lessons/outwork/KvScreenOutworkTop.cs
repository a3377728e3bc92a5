/*
 * Fills the slots from the domain and keeps their times current. OnStarted takes the domain and
 * has the view create the cells; each cell, when it starts, calls SetOutWorkItem through I, which
 * fills it and adds it to itemViewList. OnFrame then goes through that list, so a slot turns from
 * running to complete without a new request.
 */
namespace Troupe.Client;

/// <summary>The page with the three slots. Its times are written anew only when the second has changed.</summary>
public class KvScreenOutworkTop : Component
{
    private static readonly KvHandover<KvScreenOutworkDomain> s_domain = new();

    [Set] public KvScreenOutworkTopView view;
    public Vector2 magnetPosYRandomRange = new(-5, 5), magnetAngleRandomRange = new(-15, 15);

    private readonly List<KvScreenOutworkTopListItemView> itemViewList = [];
    private KvScreenOutworkDomain domain;
    private long shownSecond;

    public static KvScreenOutworkTop? I { get; private set; }

    /// <summary>Before the page starts.</summary>
    public static void SetInputParameter(KvScreenOutworkDomain pDomain) => s_domain.Leave(pDomain);

    /// <summary>A slot without a job is not shown.</summary>
    public void SetOutWorkItem(KvScreenOutworkTopListItemView pItem, int sIndex)
    {
        if (domain.GetDisplayOutwork(sIndex) is not { } job)
        {
            pItem.Object.Active = false;
            return;
        }
        // Fixed here for as long as the cell lives: it decides between rewards and magnets, while
        // ShowTime goes on changing the buttons.
        bool isFree = domain.GetOutworkState(sIndex) == KvScreenOutworkDomain.eOutworkState.PREPARATION;
        domain.GetOutworkBgSprite(pItem.outworkImage.Expect(), sIndex);
        pItem.SetOutwork(job, isFree, domain.GetRestDailyExecutionCount(sIndex));
        if (isFree) domain.CreateRewardthumbnail(pItem.CreateRewardList(domain.GetRewardCount(sIndex)), sIndex);
        else domain.CreateIdolThumbnail(pItem.CreateSelectCardList(domain.GetSelectCardCount(sIndex)), sIndex, magnetPosYRandomRange,
            magnetAngleRandomRange);
        pItem.prepareBtn.OnClickUp(() => domain.CbPreparationButton(sIndex));
        pItem.completeBtn.OnClickUp(() => domain.CbCompleteButton(sIndex));
        pItem.shorteningBtn.OnClickUp(() => domain.CbShorteningButton(sIndex));
        // Writes the time at once, so that the new cell need not wait for the next second.
        ShowTime(pItem);
        itemViewList.Add(pItem);
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        // If a newer page has already put itself in I, it stays there.
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        domain = s_domain.Take();
        domain.PlayBgm();
        domain.TryShowDialogs();
        // Comes after the domain is taken, because the cells created here ask for it as they
        // start.
        view.Show(domain.GetIsLimitedOutworks(), KvScreenOutworkDomain.c_DISPLAY_OUTWORK_LENGTH);
    }

    protected override void OnFrame()
    {
        long now = KvDef.GetCurrentClientTime();
        // The clock counts whole seconds, so most frames end here.
        if (now == shownSecond) return;
        shownSecond = now;
        view.acceptancePeriod.Content = domain.GetAcceptancePeriod();
        foreach (var item in itemViewList) ShowTime(item);
    }

    private void ShowTime(KvScreenOutworkTopListItemView item)
    {
        int index = item.thisItem.itemIndex;
        item.SetCompletionTime(domain.GetCompletionTimeTitle(index), domain.GetCompletionTime(index), domain.GetProgress(index));
        // The state is worked out from the clock: at 1 second left the slot is still SHORTENING,
        // at 0 it becomes COMPLETE and its button changes.
        item.ToggleButtonState(domain.GetOutworkState(index));
    }
}
