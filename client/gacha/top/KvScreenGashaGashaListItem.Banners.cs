/*
 * Turns the banners of a gacha's page in a ring, by a timer and by swipes, and colours the dot of
 * the current one. CreateBanners sets the number of banners, on which the rest depends: with fewer
 * than two, no dots are created and OnFrame does nothing. Both the timer and the swipe go through
 * TurnBanner, which keeps the index, the list and the dots in step.
 */
namespace Troupe.Client;

/// <content>The banners, which turn by themselves and by a swipe.</content>
public partial class KvScreenGashaGashaListItem
{
    private const float c_SWIPETOLERANCE = 1, c_RESTING_TAB_SPEED = 0.1f;

    [Set] public KvInertList backgroundList;
    [Set] public KvCenteredList backgroundPageList;

    /// <summary>Seconds between two turns, and those of a turn.</summary>
    public float scrollBGInterval = 5, scrollBGDuration = 0.5f;

    public float scrollBGEase = 4;
    public Color pageColorDefault = Color.White, pageColorCurrent = new(1, 0.92f, 0.016f, 1);

    private float scrollCount;
    private int backgroundIndex, backgroundMax;

    private bool isBGScroll => backgroundMax > 1;

    public void UpdateBackgroundPageList()
    {
        foreach (var dot in backgroundPageList.GetListItems())
            dot.Get<Graphic>()!.Color = dot.itemIndex == backgroundIndex ? pageColorCurrent : pageColorDefault;
    }

    protected override void OnFrame()
    {
        var top = KvScreenGasha.I!;
        // Only the selected page turns, and only with no dialog open and the tab row nearly at
        // rest, so dragging the tabs does not swipe a banner. The timer keeps its count meanwhile.
        if (!isBGScroll || thisItem.itemIndex != top.currentIndex || KvUIManager.IsDialogExistOnScreen()
            || MathF.Abs(top.tabListScrollRect.Velocity.X) >= c_RESTING_TAB_SPEED) return;
        // A held pointer or a running turn sets the count back to 0, so the full interval passes
        // again after either ends.
        scrollCount = Input.PointerHeld() || backgroundList.IsTweening() ? 0 : scrollCount + Time.Delta;
        if (scrollCount >= scrollBGInterval)
        {
            scrollCount -= scrollBGInterval;
            TurnBanner(bToNext: true);
        }
        float swipe = KvUIManager.GetMouseSwipeVector().X;
        // A swipe to the left, with a negative X, brings the next banner. One made during a turn
        // is ignored.
        if (MathF.Abs(swipe) >= c_SWIPETOLERANCE && !backgroundList.IsTweening()
            && top.gashaList.IsMouseInsideScrollableArea(KvUIManager.GetMainCanvas())) TurnBanner(swipe < 0);
    }

    private void CreateBanners()
    {
        // A gacha without banners has null here and counts as 0.
        backgroundMax = KvScreenGasha.I!.GetBackgroundSpritePaths(thisItem.itemIndex)?.Length ?? 0;
        backgroundList.itemNum = backgroundMax;
        backgroundList.moveDuration = scrollBGDuration;
        backgroundList.moveEase = scrollBGEase;
        backgroundList.Create(0);
        backgroundPageList.Object.Active = isBGScroll;
        if (!isBGScroll) return;
        backgroundPageList.itemNum = backgroundMax;
        backgroundPageList.Create();
        UpdateBackgroundPageList();
    }

    private void TurnBanner(bool bToNext)
    {
        // Going back adds one less than the count so that the index never falls below 0: of 3
        // banners, from 0 it is (0 + 2) % 3 = 2. The count must not be 0, which the check in
        // OnFrame ensures.
        backgroundIndex = (backgroundIndex + (bToNext ? 1 : backgroundMax - 1)) % backgroundMax;
        backgroundList.GoToIndex(bToNext, backgroundIndex);
        UpdateBackgroundPageList();
    }
}
