/*
 * Fills a tab once in OnStarted, then keeps two parts of it current: OnFrame renews the remaining
 * time, and UpdateHoldings recounts the draws for the balloon. SetTabState switches colours, face
 * and tap handling as the selection changes. Data comes from KvScreenGasha.I by item index, so
 * that screen must exist first.
 */
namespace Troupe.Client;

/// <summary>A gacha's tab: its name, its period, and how many draws the player's producer points would buy.</summary>
public class KvScreenGashaTab : Component, IShowsHoldings
{
    private const int c_MAX_NUM_BALLOON_UPPER_LIMIT = 99;

    [Set] public KvScrollItem scrollItem;
    [Set] public KvButtonFast thisButton;
    [Set] public Image face;
    [Set] public Text tabTextNameObject, tabTextPeriodObject, maxNumTextObject, textLimitTime;
    [Set] public SceneObject maxNumBalloon;

    /// <summary>
    /// False while the tab is selected, so tapping the open tab does not change to it again.
    /// </summary>
    private bool isCallbackEnabled = true;
    /// <summary>
    /// The client time last written to the label; it spares formatting the text in every frame.
    /// </summary>
    private long mbrShownTime;

    private KvResponseGashaListItem Gasha => KvScreenGasha.I!.gashaData[scrollItem.itemIndex];

    /// <summary>The cheapest courses are bought first, as long as they are paid with producer points.</summary>
    /// <param name="sOwned">Of the first course's currency.</param>
    public static int CountAffordableDraws(IEnumerable<KvResponseGashaListCourse> pCourses, int sOwned)
    {
        int total = 0;
        // Among equal prices the lower cost per draw goes first: 300 for 2 draws (150 each) before
        // 300 for 1. The cast keeps fractions that integer division would drop.
        var open = pCourses.Where(course => course.drawable)
            .OrderBy(course => course.Step.price).ThenBy(course => (double)course.Step.price / course.Step.drawingCount);
        // Stops at the first course paid otherwise, even if producer point courses follow. Owning
        // 3500 with courses of 300 for 1 draw and 3000 for 10, the first is bought 11 times, 200
        // remain, the second adds nothing, and the result is 11.
        foreach (var course in open.TakeWhile(course => course.IsProducerPoint()))
        {
            // A price of 0 is caught before the division; such a course adds its remaining draws
            // and spends nothing.
            int price = course.Step.price, times = price == 0 ? 0 : Math.Min(sOwned / price, c_MAX_NUM_BALLOON_UPPER_LIMIT);
            total += price == 0 ? course.remainDrawableCount : times * course.Step.drawingCount;
            sOwned -= times * price;
        }
        return Math.Min(total, c_MAX_NUM_BALLOON_UPPER_LIMIT);
    }

    public void SetTabState(bool isSelected)
    {
        var top = KvScreenGasha.I!;
        foreach (var text in (ReadOnlySpan<Text>)[tabTextNameObject, tabTextPeriodObject])
            (text.Color, text.OutlineColor) = isSelected
                ? (top.currentTabTextColor, top.currentTabShadowColor) : (top.defaultTabTextColor, top.defaultTabShadowColor);
        face.Sprite = top.GetTabSprite(scrollItem.itemIndex, isSelected);
        thisButton.SwitchToggle(isSelected);
        isCallbackEnabled = !isSelected;
    }

    protected override void OnStarted()
    {
        var gasha = Gasha;
        thisButton.OnClickUp(() =>
        {
            // A release while the item counts as moved is ignored.
            if (isCallbackEnabled && !scrollItem.IsMoved()) KvScreenGasha.I!.ChangeTabIndex(scrollItem.itemIndex);
        });
        tabTextNameObject.Content = gasha.tabText;
        tabTextPeriodObject.Object.Active = gasha.isEndTimeDisplayed;
        if (gasha.isEndTimeDisplayed) tabTextPeriodObject.Content = KvScreenGasha.I!.ConvertPeriodToString(gasha);
        textLimitTime.Object.Parent!.Active = gasha.isRemainTimeDisplayed;
        ShowRemainingTime();
        UpdateHoldings();
    }

    public void UpdateHoldings()
    {
        // A gacha without courses gives 0, which hides the balloon.
        int draws = Gasha.courses is [var first, ..] ? CountAffordableDraws(Gasha.courses, first.GetOwnedQuantity()) : 0;
        maxNumBalloon.Active = draws > 0;
        maxNumTextObject.Content = KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__AFFORDABLE_DRAWS, draws);
    }

    protected override void OnFrame() => ShowRemainingTime();

    private void ShowRemainingTime()
    {
        if (!Gasha.isRemainTimeDisplayed || mbrShownTime == KvDef.GetCurrentClientTime()) return;
        mbrShownTime = KvDef.GetCurrentClientTime();
        textLimitTime.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__REMAINING_TIME, KvDef.ConvertRemainingTimeToString(Gasha.endAt));
    }
}
