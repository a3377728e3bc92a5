namespace Troupe.Client;

/// <content>The row of tabs, and the arrows that move it when it is wider than its view.</content>
public partial class KvScreenGasha
{
    private const float c_TAB_SCROLL_SECONDS = 0.1f, c_TAB_SCROLL_EASE = 4;

    [Set] public KvScrollList tabList;
    [Set] public KvButtonFast buttonNextTab, buttonPreviewTab;
    [Set] public SceneObject tabListContent, tabListScrollRectTransform;
    [Set] public ScrollView tabListScrollRect;

    public Color defaultTabTextColor = Color.White, currentTabTextColor = Color.Black;
    public Color defaultTabShadowColor = Color.Black, currentTabShadowColor = Color.White;

    private readonly KvValueAnimator mbrTabListValueAnimator = new();

    private float TabStride => tabList.itemToClone!.widthX + tabList.spacePerItem;

    private float TabRowX
    {
        get => tabListContent.LocalPosition.X;
        set => tabListContent.LocalPosition = tabListContent.LocalPosition with { X = value };
    }

    /// <summary>Selects a gacha: its tab at once, its page as soon as the list is free to slide.</summary>
    public void ChangeTabIndex(int newIndex)
    {
        if (newIndex == currentIndex) return;
        for (int i = 0; i < gashaData.Length; i++) SetBannerState(i, i == newIndex);
        currentIndex = newIndex;
        TurnToCurrentPage();
    }

    public void SetBannerState(int index, bool isSelected) =>
        tabList.GetScrollItems()![index].Get<KvScreenGashaTab>()!.SetTabState(isSelected);

    /// <summary>The face of a tab: the first and the last are round at the row's ends.</summary>
    public Sprite? GetTabSprite(int index, bool isSelected) => mbrTabSpriteSets[0].Get(
        index == 0 ? KvScreenGashaTabSpriteSet.eSPRITE_POS.LEFT
        : index == gashaData.Length - 1 ? KvScreenGashaTabSpriteSet.eSPRITE_POS.RIGHT
        : KvScreenGashaTabSpriteSet.eSPRITE_POS.CENTER, isSelected);

    public void cbGashaChangeTabButtonClick(bool isNext)
    {
        mbrTabListValueAnimator.Stop(false);
        mbrTabListValueAnimator.Animate(TabRowX, WithinEnds(TabRowX + (isNext ? -TabStride : TabStride)), c_TAB_SCROLL_SECONDS,
            KvAnimPlayer.eEASETYPE.EASE_OUT, c_TAB_SCROLL_EASE);
    }

    /// <summary>With one tab as near to the middle as the row's ends allow.</summary>
    private void CreateTabs(int sMiddle)
    {
        buttonNextTab.OnClickUp(() => cbGashaChangeTabButtonClick(true));
        buttonPreviewTab.OnClickUp(() => cbGashaChangeTabButtonClick(false));
        tabList.itemNumPerGroup = gashaData.Length;
        tabList.Create(0);
        TabRowX = WithinEnds(-0.5f * tabList.itemToClone!.widthX - TabStride * sMiddle);
    }

    private float WithinEnds(float x)
    {
        float half = tabListScrollRectTransform.Width / 2;
        return MathF.Min(MathF.Max(x, half - tabListContent.Width), -half);
    }

    private void UpdateTabRow()
    {
        if (!mbrTabListValueAnimator.IsEnd())
        {
            mbrTabListValueAnimator.MainUpdate();
            TabRowX = mbrTabListValueAnimator.GetResultFloat();
        }
        float view = tabListScrollRectTransform.Width, row = tabListContent.Width;
        buttonPreviewTab.Object.Active = row > view && TabRowX < -view / 2;
        buttonNextTab.Object.Active = row > view && TabRowX > view / 2 - row;
    }
}
