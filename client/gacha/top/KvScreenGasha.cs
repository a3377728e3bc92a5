/*
 * Keeps the list of gachas and the selected index, and holds the sliding pages and the row of tabs
 * to that index. A caller leaves a wished id or type through SetInputParam; OnCreated picks it up
 * and starts the loading, and OnStarted, which needs the loaded list, finds the gacha and builds
 * pages and tabs. ChangeTabIndex then sets currentIndex first and asks the pages to follow, and
 * CbPageArrived checks at the end of a slide whether they did. Pages register themselves through
 * SetListItem.
 */
namespace Troupe.Client;

/// <summary>The gachas on offer: a page for each over a row of tabs. Pages and tabs read their gacha here, by their index.</summary>
public partial class KvScreenGasha : Component
{
    /// <summary>
    /// An id of -1 stands for no wish.
    /// </summary>
    private static readonly KvHandover<int> s_wantedId = new(-1);
    private static readonly KvHandover<string?> s_wantedType = new();

    public string screenName = "";

    /// <summary>A format of start and end.</summary>
    public string periodTemplate = "";

    [Set] public KvScreen screen;
    [Set] public KvScreenAnimMaker screenAnimMaker;
    [Set] public SceneObject groupBottom;
    [Set] public KvInertList gashaList;

    private readonly KvReservedDialogProcessor mbrDialogProcessor = new();
    /// <summary>
    /// One slot for each gacha, null until its page has called SetListItem.
    /// </summary>
    private KvScreenGashaGashaListItem?[] mbrGashaListItems = [];
    private bool mbrIsFirstScreenAnim = true;
    private int mbrWantedId;
    private string? mbrWantedType;

    public static KvScreenGasha? I { get; private set; }

    /// <summary>
    /// Starts at -1 so that the first ChangeTabIndex, even to 0, is not taken for the tab already
    /// selected.
    /// </summary>
    public int currentIndex { get; private set; } = -1;

    public KvResponseGashaListItem[] gashaData { get; private set; } = [];

    /// <summary>The gacha that it opens on next time.</summary>
    public static void SetInputParam(int sInitGashaId) => s_wantedId.Leave(sInitGashaId);

    /// <summary>Next time it opens on the last gacha of this type.</summary>
    public static void SetInputParam(string pGashaType) => s_wantedType.Leave(pGashaType);

    /// <summary>The small icon of points; items have none.</summary>
    public static Sprite? GetItemSprite(KvScreenGashaCurrencyData.eCURRENCY_TYPE type, int id) =>
        type == KvScreenGashaCurrencyData.eCURRENCY_TYPE.TYPE_POINT
            ? KvMasterManager.GetMasterDataSingle<KvMasterPoints>(id)?.GetMiniIcon() : null;

    public string ConvertPeriodToString(KvResponseGashaListItem gasha) => string.Format(periodTemplate,
        KvDef.ConvertUnixTimeToString(gasha.startAt, KvDef.DateFormatGashaFormat),
        KvDef.ConvertUnixTimeToString(gasha.endAt, KvDef.DateFormatGashaFormat));

    /// <summary>
    /// Needs a selected gacha whose page has already registered. The response is kept on the page,
    /// so each gacha holds its own.
    /// </summary>
    public void SetCurrentGashaFeatureCardsId(KvResponseGashaItemFeature response) =>
        mbrGashaListItems[currentIndex]!.responseGashaItemFeature = response;

    public KvResponseGashaItemFeature? GetCurrentGashaFeatureCardsId() => mbrGashaListItems[currentIndex]!.responseGashaItemFeature;

    /// <summary>Each page tells of itself when it starts; the first one that shows slides in.</summary>
    public void SetListItem(KvScreenGashaGashaListItem pItem, int sIndex)
    {
        // Stored before the early return, because each page must be recorded and not just the one
        // that slides in.
        mbrGashaListItems[sIndex] = pItem;
        if (!mbrIsFirstScreenAnim || pItem.thisItem != gashaList.GetCurrentItem()) return;
        mbrIsFirstScreenAnim = false;
        MakeScreenAnim(pItem);
        screen.PlayStartAnimationWithBarrier(null);
    }

    protected override void OnCreated()
    {
        I = this;
        mbrWantedId = s_wantedId.Take();
        mbrWantedType = s_wantedType.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(cbLoadingScreen, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        KvGlobalMenu.Load(Object, null, null);
        KvUIScreenTitle.Load(Object, screenName, GoHome, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.SHOP, _ => GoToShop());
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0013_GACHA_01,
            true, 0, 0.3f);
        KvLocalDataManager.Set(KvDef.KeyGashaLastAccessedTime, KvDef.GetCurrentClientTime());
        KvLocalDataManager.Save();
        KvLocalDataManager.Unload();

        // Either the id or the type is enough, and the last match wins: with types A, B, B a wish
        // for B gives index 2.
        int wanted = Array.FindLastIndex(gashaData, gasha => gasha.id == mbrWantedId || gasha.type == mbrWantedType);
        // Tells a wish that found nothing from no wish at all. Both open on the first gacha, but
        // only the failed wish brings up the message.
        bool isMissing = wanted < 0 && (mbrWantedId != -1 || !string.IsNullOrEmpty(mbrWantedType));
        groupBottom.Active = gashaData.Length > 0;
        // Without a match, -1 becomes 0. The check on the length keeps CreateLists from indexing
        // an empty array.
        if (gashaData.Length > 0) CreateLists(Math.Max(0, wanted));
        if (isMissing || gashaData.Length == 0)
        {
            KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__NULL, KvLocalizeCode.c_GASHA__OUT_OF_PERIOD_ERROR);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        }
        // Queued rather than requested at once; OnFrame drives the queue.
        if (KvDialogExchangePremiumCoin.HasExchange())
            mbrDialogProcessor.AddDialog(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.EXCHANGE_PREMIUM_COIN));
    }

    protected override void OnFrame()
    {
        mbrDialogProcessor.Update();
        UpdateTabRow();
    }

    protected override void OnDestroyed()
    {
        I = null;
        foreach (var set in mbrTabSpriteSets) set.DestroyAllSprites();
        mbrTabSpriteSets = [];
    }

    private static void GoHome() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    private void GoToShop()
    {
        // Read at the click and not in the callback. With no gachas ElementAtOrDefault finds
        // nothing and the id becomes -1, which is no wish; otherwise the screen opens on the same
        // gacha again.
        int id = gashaData.ElementAtOrDefault(currentIndex)?.id ?? -1;
        KvScreenPurchaseShop.OpenFromHere(() => SetInputParam(id));
    }

    /// <summary>
    /// Needs at least one gacha and an index within the list. The slots come before the pages,
    /// which register into them, and the tabs before ChangeTabIndex, which sets the state of each
    /// tab.
    /// </summary>
    private void CreateLists(int sFirst)
    {
        mbrGashaListItems = new KvScreenGashaGashaListItem?[gashaData.Length];
        gashaList.itemNum = gashaData.Length;
        gashaList.Create(sFirst);
        gashaList.SetScrollEnd(CbPageArrived);
        CreateTabs(sFirst);
        ChangeTabIndex(sFirst);
        gashaData[sFirst].ShowRuleIfFirstVisit();
    }

    /// <summary>The list ignores a wish while it slides, so it catches up with the tabs here.</summary>
    private void CbPageArrived()
    {
        // Aims the screen animation at the page now on show, as the previous sets point at the
        // groups of another page.
        MakeScreenAnim(gashaList.GetCurrentItem()!.Get<KvScreenGashaGashaListItem>()!);
        // The rule is shown only when page and tab agree. If tab 3 was chosen while the list slid
        // to page 1, the list is sent on to 3 and the rule waits for that arrival.
        if (gashaList.GetCurrentItemIndex() == currentIndex) gashaData[currentIndex].ShowRuleIfFirstVisit();
        else TurnToCurrentPage();
    }

    /// <summary>
    /// The first argument is the direction, true for forward: from page 1 to tab 3 it is true, from
    /// 3 to 1 false.
    /// </summary>
    private void TurnToCurrentPage() => gashaList.GoToIndex(gashaList.GetCurrentItemIndex() < currentIndex, currentIndex);

    private void MakeScreenAnim(KvScreenGashaGashaListItem pPage)
    {
        screenAnimMaker.SetScreenAnimSets(
        [
            new() { target = pPage.groupRight, animType = KvScreenAnimMaker.eANIM.RIGHT },
            new() { target = pPage.groupLeft, animType = KvScreenAnimMaker.eANIM.LEFT },
        ]);
        screenAnimMaker.MakeAndSetToScreen(screen);
    }
}
