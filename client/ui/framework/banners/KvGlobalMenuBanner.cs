namespace Troupe.Client;

/// <summary>
/// The banners, one at a time in an endless strip with a dot for each. It turns by itself, waits while a finger lies on
/// it, follows swipes, and a tap goes where the banner leads.
/// </summary>
public class KvGlobalMenuBanner : Component
{
    private const string c_TEMPLATE_PATH = "Template/GlobalBanner";

    [Set] public KvScrollLoop bannerList;
    [Set] public KvCenteredList bannerPageList;
    public int spacePerBannerItem, spacePerPageItem;
    public Sprite basicPageImage, currentPageImage;

    /// <summary>A finger that went so far does not tap.</summary>
    public float scrollThreshold;

    /// <summary>Seconds between two turns, and of one turn.</summary>
    public float scrollInterval, scrollDuration;
    public float scrollEase;

    private KvGlobalBannerItem[] mbrBanners = [];
    private List<KvBannerData> mbrBannerDatas = [];
    private string mbrCurrentScreenName = "";
    private int currentIndex;
    private float mbrScrollTimer;
    private Vector2 mbrTouchPos;
    private bool mbrBannerClicking, mbrBannerSwiping;
    private KvSpriteManagerHelper? mbrSpriteManager;
    private Func<KvScreenDef.eSCREENPATHTYPE, Action?, bool>? mbrOnBeforeReqScreen;
    private Action? mbrCbOnLoadSuccess;

    /// <summary>Fetches the pictures itself and calls back when they are there; only then may the carousel be shown.</summary>
    public static KvGlobalMenuBanner LoadGlobalBanner(SceneObject screenTransform, List<KvBannerData> bannerDatas, string screenName,
        Action? onLoadSuccess)
    {
        var banner = Build(screenTransform);
        banner.Initialize();
        banner.SetParameter(bannerDatas, screenName, onLoadSuccess);
        banner.mbrSpriteManager!.RequestSprites([.. bannerDatas.Select(data => data.imageUrl)], sprites =>
        {
            if (banner.IsDestroyed) return;
            banner.MakeBannerItems(sprites);
            banner.mbrCbOnLoadSuccess?.Invoke();
        }, banner.mbrCurrentScreenName, banner.Object.Name, true);
        return banner;
    }

    /// <summary>With pictures that belong to the caller. The hook may keep a change of the screen for later.</summary>
    public static KvGlobalMenuBanner LoadGlobalBanner(SceneObject pParent, List<KvBannerData> bannerDataList, List<Sprite?> bannerSprites,
        Func<KvScreenDef.eSCREENPATHTYPE, Action?, bool>? pOnBeforeReqScreen)
    {
        var banner = Build(pParent);
        banner.mbrBannerDatas = bannerDataList;
        banner.MakeBannerItems(bannerSprites);
        banner.SetOnBeforeReqScreen(pOnBeforeReqScreen);
        return banner;
    }

    private static KvGlobalMenuBanner Build(SceneObject parent)
    {
        var copy = KvResourceManager.LoadResource<SceneObject>(c_TEMPLATE_PATH)!.Copy(parent);
        copy.Active = true;
        return copy.Get<KvGlobalMenuBanner>()!;
    }

    public void Initialize() => mbrSpriteManager = new();

    public void SetParameter(List<KvBannerData> bannerDatas, string screenName, Action? onLoadSuccess)
    {
        mbrBannerDatas = bannerDatas;
        mbrCurrentScreenName = screenName;
        mbrCbOnLoadSuccess = onLoadSuccess;
    }

    public void SetOnBeforeReqScreen(Func<KvScreenDef.eSCREENPATHTYPE, Action?, bool>? pHook) => mbrOnBeforeReqScreen = pHook;

    /// <summary>A finger is at work here; whoever else follows swipes keeps out of the way.</summary>
    public bool IsBannerSwiped() => mbrBannerClicking || mbrBannerSwiping;

    public int GetCurrentIndex() => currentIndex;

    /// <summary>Marks another dot. The strip stays where it is.</summary>
    public void ScrollBanner(int toIndex)
    {
        SetPageImage(basicPageImage);
        currentIndex = toIndex;
        SetPageImage(currentPageImage);
    }

    private void MakeBannerItems(List<Sprite?> sprites) =>
        mbrBanners = [.. mbrBannerDatas.Zip(sprites, (data, sprite) => new KvGlobalBannerItem(data, sprite)).Where(item => item.IsValid())];

    protected override void OnStarted()
    {
        bannerList.itemNumPerGroup = mbrBanners.Length;
        bannerList.spacePerItem = spacePerBannerItem;
        bannerList.Create();
        bannerPageList.itemNum = mbrBanners.Length;
        bannerPageList.spacePerItem = spacePerPageItem;
        bannerPageList.Create();
        foreach (var page in bannerPageList.GetListItems()) page.Get<Image>()!.Sprite = basicPageImage;
        SetPageImage(currentPageImage);
    }

    private void SetPageImage(Sprite sprite)
    {
        if (currentIndex < bannerPageList.GetListItems().Count) bannerPageList.GetListItems()[currentIndex].Get<Image>()!.Sprite = sprite;
    }

    protected override void OnDestroyed() => mbrSpriteManager?.Destroy();

    // ---- turning -----------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        FollowFinger();
        if (mbrBanners.Length < 2) return;
        if (Input.PointerHeld() && bannerList.IsMouseInsideScrollableArea(KvUIManager.GetMainCanvas()))
        {
            mbrScrollTimer = 0;
            return;
        }
        mbrScrollTimer += Time.Delta;
        if (mbrScrollTimer < scrollInterval) return;
        mbrScrollTimer -= scrollInterval;
        ScrollBanner((currentIndex + 1) % mbrBanners.Length);
        bannerList.MoveNextItem(scrollDuration, scrollEase);
    }

    private bool HasSwiped => MathF.Abs(Input.PointerPosition.X - mbrTouchPos.X) >= scrollThreshold;

    private void FollowFinger()
    {
        if (mbrBannerClicking && HasSwiped)
        {
            mbrBannerClicking = false;
            mbrBannerSwiping = true;
        }
        // No button reports a finger that is lifted above or below the banner.
        if (!Input.PointerHeld()) mbrBannerClicking = mbrBannerSwiping = false;
    }

    // ---- taps --------------------------------------------------------------------------------------------

    /// <summary>Called by each cell when it starts.</summary>
    public void SetBannerItemData(KvGlobalMenuBannerItem pItem) =>
        mbrBanners[pItem.thisItem.itemIndex].InitializeBannerItem(pItem, PressBanner, ReleaseBanner);

    private void PressBanner()
    {
        mbrBannerClicking = true;
        mbrTouchPos = Input.PointerPosition;
    }

    private void ReleaseBanner()
    {
        bool isTap = mbrBannerClicking && !HasSwiped;
        mbrBannerClicking = false;
        if (!isTap) return;
        var banner = mbrBanners[currentIndex];
        if (!banner.IsReqScreenType() || mbrOnBeforeReqScreen is null || mbrOnBeforeReqScreen(banner.GetScreenPath(), banner.FireEvent))
            banner.FireEvent();
    }
}
