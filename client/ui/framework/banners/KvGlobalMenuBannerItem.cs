namespace Troupe.Client;

/// <summary>One cell of the carousel. It marks its dot while it stands in the middle.</summary>
public class KvGlobalMenuBannerItem : Component
{
    /// <summary>So near counts as in the middle.</summary>
    private const float c_CENTER_RANGE = 5;

    [Set] public KvScrollItem thisItem;
    [Set] public Text bannerText;
    [Set] public SceneObject tab;
    [Set] public Image tabImage, bannerImage;
    [Set] public KvButtonFast button;

    /// <summary>By the kind of the tab.</summary>
    public List<Sprite> tabImageList = [];

    private KvGlobalMenuBanner owner;

    public void SetTabImage(KvBannerLinkBase.eBANNER_TAB eTabType)
    {
        tab.Active = eTabType != KvBannerLinkBase.eBANNER_TAB.NONE;
        if (tab.Active) tabImage.Sprite = tabImageList[(int)eTabType];
    }

    protected override void OnStarted()
    {
        owner = GetAbove<KvGlobalMenuBanner>()!;
        owner.SetBannerItemData(this);
    }

    protected override void OnFrame()
    {
        owner.bannerList.GetScrollableArea(out var min, out var max);
        bool isInMiddle = Vector2.Distance((min + max) / 2, thisItem.GetPosInContentSpace().XY()) <= c_CENTER_RANGE;
        if (isInMiddle && thisItem.itemIndex != owner.GetCurrentIndex()) owner.ScrollBanner(thisItem.itemIndex);
    }
}
