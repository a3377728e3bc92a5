namespace Troupe.Client;

/// <summary>The home screen. So far it shows its room with the first idol of the home deck, header and menu.</summary>
public class KvScreenMyPage : Component
{
    public enum eLOADSTATE
    {
        REQ_MYPAGE = 3, REQ_MYPAGE_WAIT = 4, LOAD_PARALLEL_API_AND_RESOURCE = 5, LOAD_PARALLEL_API_AND_RESOURCE_WAIT = 6, END = 13
    }

    /// <summary>The next visit is the first one since the title: it begins with all that has to be told.</summary>
    internal static bool s_IS_FIRST_VISIT = true;

    [Set] public KvScreen screen;

    /// <summary>Each gets the home screen's background.</summary>
    [Set] public List<Image> backgrounds;
    [Set] public SceneObject headerParent, bannerParent;
    [Set] public KvUIFooterMenuButtons menuButtons;

    /// <summary>Shows the idol until there is a carousel of them.</summary>
    [Set] public Image idolImage;

    private readonly List<KvUserCard> myDeskCards = [];
    private List<KvBannerData> banners = [];
    private eLOADSTATE loadState = eLOADSTATE.REQ_MYPAGE;
    private int loadResourceCount, maxLoadResourceCount;

    public static KvScreenMyPage? I { get; private set; }

    public static void ResetFirstVisitFlag() => s_IS_FIRST_VISIT = true;

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(Load, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        s_IS_FIRST_VISIT = false;
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name,
            KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0, 0.3f);
        KvTextureGC.AllCollect(Object.Name);
    }

    protected override void OnDestroyed()
    {
        foreach (var card in myDeskCards) card.currentCostume.GetMasterCardCostume().UnloadSpriteFullScreen();
        KvDef.UnloadMypageSprite();
        I = null;
    }

    // ---- loading -----------------------------------------------------------------------------------------

    private void Load()
    {
        float done = loadState != eLOADSTATE.LOAD_PARALLEL_API_AND_RESOURCE_WAIT ? (float)loadState
            : (float)loadState + (float)loadResourceCount / maxLoadResourceCount;
        KvLoadingManager.SetProgress(done, (float)eLOADSTATE.END);
        switch (loadState)
        {
            case eLOADSTATE.REQ_MYPAGE:
                loadState = eLOADSTATE.REQ_MYPAGE_WAIT;
                KvAPIManager.ReqAPI<KvResponseMyDesk>(KvAPIDef.eAPITYPE.MYDESK, TakeMyDesk,
                    new KvRequestGeneric { user_id = KvDef.GetUserID() });
                break;
            case eLOADSTATE.LOAD_PARALLEL_API_AND_RESOURCE:
                loadState = eLOADSTATE.LOAD_PARALLEL_API_AND_RESOURCE_WAIT;
                LoadPictures();
                break;
            case eLOADSTATE.LOAD_PARALLEL_API_AND_RESOURCE_WAIT when loadResourceCount >= maxLoadResourceCount:
                loadState = eLOADSTATE.END;
                break;
            case eLOADSTATE.END:
                KvLoadingManager.EndLoading();
                break;
        }
    }

    private void TakeMyDesk(KvResponseMyDesk response)
    {
        if (IsDestroyed) return;
        var (common, user) = (KvUserData.GetUserDataCommon(), response.user);
        common.SetStatusPoints(user);
        common.Name.Value = user.name;
        common.Level.Value = user.level;
        common.Exp.Value = user.exp;
        common.ProducePoint.Value = user.producePoint;
        common.presentsCount = user.presentsCount;
        KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.FULL, null);
        KvGlobalMenu.Load(Object, null, null);
        SetMenuButtons(response);
        banners = response.banners.ConvertAll(banner => new KvBannerData(banner.imagePath, banner.linkTo));
        var menuData = new KvGlobalMenuData();
        menuData.SetBannerDataList(banners);
        KvDialogGlobalMenu.SetData(menuData);
        loadState = eLOADSTATE.LOAD_PARALLEL_API_AND_RESOURCE;
    }

    private void SetMenuButtons(KvResponseMyDesk response)
    {
        static Action GoTo(KvScreenDef.eSCREENPATHTYPE eScreen) =>
            () => KvUIManager.ReqScreen(eScreen, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        menuButtons.SetButtonCallbackMenu(null, GoTo(KvScreenDef.eSCREENPATHTYPE.MENU));
        menuButtons.SetButtonCallbackDeckEdit(null, GoTo(KvScreenDef.eSCREENPATHTYPE.DECK_EDIT));
        menuButtons.SetButtonCallbackIdolList(null, () =>
        {
            KvScreenIdolList.SetInputParam(new()
            {
                eScreenMode = KvScreenIdolList.eSCREEN_MODE.IDOL_LIST, eBackScreen = KvScreenDef.eSCREENPATHTYPE.MY_PAGE,
            });
            GoTo(KvScreenDef.eSCREENPATHTYPE.IDOL_LIST)();
        });
        menuButtons.SetButtonCallbackOutwork(null, GoTo(KvScreenDef.eSCREENPATHTYPE.OUTWORK));
        menuButtons.SetButtonCallbackZorviLive(null, GoTo(KvScreenDef.eSCREENPATHTYPE.ZORVI_LIVE_TOP));
        menuButtons.SetButtonCallbackGasha(null, GoTo(KvScreenDef.eSCREENPATHTYPE.GASHA));
        menuButtons.SetButtonCallbackProduce(null, GoTo(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT));
        menuButtons.SetMenuNewBatch(KvPurchaseManager.HasSaleItem(), false);
        menuButtons.SetOutworkBallon(response.hasFinishedOutworks);
    }

    private void LoadPictures()
    {
        myDeskCards.AddRange(KvUserData.GetMyDeskDeck()?.GetCards().Where(card => card.cardId != 0) ?? []);
        maxLoadResourceCount = 2;
        KvGlobalMenuBanner.LoadGlobalBanner(bannerParent, banners, Object.Name, () => loadResourceCount++);
        KvDef.GetMypageSprite(sprite =>
        {
            if (IsDestroyed) return;
            foreach (var background in backgrounds) background.Sprite = sprite;
            loadResourceCount++;
        });
        if (myDeskCards.Count == 0) return;
        maxLoadResourceCount++;
        var costume = myDeskCards[0].currentCostume.GetMasterCardCostume();
        costume.GetSpriteFullScreen(sprite =>
        {
            if (IsDestroyed) return;
            idolImage.Sprite = sprite;
            if (sprite != null) idolImage.Object.Size = sprite.Area.Size;
            idolImage.Object.Active = true;
            loadResourceCount++;
        });
    }
}
