/*
 * Wires each button to a screen or dialog and marks those with news. OnCreated starts a chain of
 * loading steps: the count of friend requests, then the music, then the exchange list, whose end
 * closes the loading. OnStarted builds the frame, wires the buttons and shows the marks from what
 * the chain has stored, so the chain must be through by then for its marks to be right. Other
 * screens leave their news in static members beforehand.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The menu of everything that is not a stage. Its buttons are marked where something new waits.</summary>
public class KvScreenMenu : Component, IShowsHoldings
{
    private const int c_MAX_BATCH_NUM = 99;
    private const float c_FADE_TIME = 0.3f;

    private static readonly KvHandover<Action?> s_onStart = new();

    [OfPlayer] private static long s_mbrlatestVoiceDramaStartAt, s_mbrlatestUpdateItemPurchase;

    [Set] public KvButtonFast profileBtn, shopBtn, idolFileBtn, storyBtn, friendBtn, medalBtn, memorialCardBtn, itemListBtn, exchangeButton;
    [Set] public KvButtonFast liveOptionBtn, systemBtn, songDataBtn, backUpBtn, supportBtn, helpBtn, titleBtn;
    [Set] public SceneObject newShopBatch, inSaleBalloon, newStoryBatch, medalBatch, memorialBatch, exchangeBadge, friendBadgeParent;

    /// <summary>
    /// Starts as an empty answer, so that ShowMarks can read a count even before a reply has come.
    /// </summary>
    private KvResponseFriendRequestedCount responseRequested = new();
    private bool hasNewExcangeItem;
    private Action? onStart;

    /// <summary>
    /// The menu that exists now, or null when there is none; callers outside must check.
    /// </summary>
    public static KvScreenMenu? I { get; private set; }

    /// <summary>Runs once, when the menu next starts.</summary>
    public static void AddStartCallback(Action cbOnStart) => s_onStart.Leave(s_onStart.Peek() + cbOnStart);

    /// <summary>When the newest voice drama came out.</summary>
    public static void SetLatestVoiceDramaStartAt(long latestVoiceDramaStartAt) => s_mbrlatestVoiceDramaStartAt = latestVoiceDramaStartAt;

    /// <summary>When the shop last got something new.</summary>
    public static void SetLatestUptatePurchaseItem(long latestUptatePurchaseItem) =>
        s_mbrlatestUpdateItemPurchase = latestUptatePurchaseItem;

    /// <summary>
    /// Reads the saved flag again at each call, so the medal mark can follow a change while the
    /// menu is open. ShowMarks uses it for the first display.
    /// </summary>
    public void UpdateHoldings() =>
        medalBatch.Active = KvLocalDataManager.Get(KvDef.KeyNewMedalAchieved, false, KvDef.NamespaceMypageBatchFlags);

    protected override void OnCreated()
    {
        I = this;
        onStart = s_onStart.Take();
        // Each step starts in the callback of the one before, and the progress moves from 0.3 to
        // 0.6 on the way. A new step must pass control on, or EndLoading is not reached.
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
            KvAPIManager.ReqAPI<KvResponseFriendRequestedCount>(KvAPIDef.eAPITYPE.FRIEND_REQUESTED_COUNT, response =>
            {
                responseRequested = response;
                KvLoadingManager.SetProgress(0.3f, 1);
                KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, LoadExchange, Object.Name);
            }));
    }

    private void LoadExchange()
    {
        // The music may be ready only after the menu has gone; nothing is loaded for it then. The
        // callback below checks again for the same reason.
        if (IsDestroyed) return;
        KvLoadingManager.SetProgress(0.6f, 1);
        var exchange = new KvScreenExchangeDomain();
        exchange.Initialize(() =>
        {
            if (IsDestroyed) return;
            hasNewExcangeItem = exchange.HasUpdatedExchangeList();
            KvLoadingManager.EndLoading();
        });
    }

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, KvLocalizeCode.c_MENU__TITLE, () => KvUIManager.ReqScreen(eSCREENPATHTYPE.MY_PAGE),
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.STANDARD, null);
        KvGlobalMenu.Load(Object, null, null);
        WirePlaces();
        WireSettings();
        ShowMarks();
        KvUIAudioPlayer.PlayBgm(KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0, c_FADE_TIME);
        // Comes last, so the callbacks find the buttons wired and the marks shown.
        onStart?.Invoke();
    }

    protected override void OnDestroyed() => I = null;

    /// <summary>
    /// Screens that need to know where they were opened from are told so in the step before the
    /// request, since they take it from static members.
    /// </summary>
    private void WirePlaces()
    {
        const eSCREENPATHTYPE here = eSCREENPATHTYPE.MENU;
        Lead(profileBtn, eSCREENPATHTYPE.PRODUCER, () => KvScreenProducer.SetInputParam(KvDef.GetUserID(), here));
        Lead(shopBtn, eSCREENPATHTYPE.PURCHASE_SHOP, () => KvScreenPurchaseShop.SetBackScreen(here, null));
        Lead(idolFileBtn, eSCREENPATHTYPE.IDOL_FILE);
        Lead(storyBtn, eSCREENPATHTYPE.STORY_FILE);
        Lead(friendBtn, eSCREENPATHTYPE.FRIEND_LIST, () =>
        {
            KvScreenFriendList.ResetParameter();
            KvScreenFriendList.SetInputParameter(here);
        });
        Lead(medalBtn, eSCREENPATHTYPE.MEDAL_SETTING, () => KvScreenMedalSetting.SetPrevScreen(here));
        Lead(memorialCardBtn, eSCREENPATHTYPE.MEMORIAL_CARD);
        Lead(itemListBtn, eSCREENPATHTYPE.ITEM_LIST, () => KvScreenItemList.SetPrevScreenPath(here));
        Lead(exchangeButton, eSCREENPATHTYPE.EXCHANGE);
        Lead(supportBtn, eSCREENPATHTYPE.SUPPORT);
        Lead(titleBtn, eSCREENPATHTYPE.TITLE, () =>
        {
            // The barrier goes up and the music fades before the title is requested.
            KvUIManager.EnableTopBarrier(true);
            KvUIAudioPlayer.StopBgm(c_FADE_TIME);
        });
    }

    private void WireSettings()
    {
        liveOptionBtn.OnClickUp(() => KvDialogLiveSetting.Open(new KvLiveSettingParamAtMenu()));
        systemBtn.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.SYSTEM_SETTINGS));
        songDataBtn.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.SONG_MANAGEMENT));

        // The link asks first where there are settings already.
        backUpBtn.OnClickUp(() =>
            KvBannerLinkFactory.Create($"dialog:{GetDialogPath(eDIALOGPATHTYPE.TRANSFER_SETTING)}")!.MakeTransition());
        helpBtn.OnClickUp(() =>
        {
            KvDialogWebViewInformation.SetParameter(KvDef.GetHelpBaseUrl(), KvLocalizeCode.c_MENU__HELP, false);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.WEB_VIEW_INFORMATION);
        });
    }

    private void ShowMarks()
    {
        // The number is capped, so 120 requests show as 99. With none, no badge is loaded at all.
        int requests = Math.Min(c_MAX_BATCH_NUM, responseRequested.requestedFriendshipsCount);
        if (requests > 0) KvBadge.Load(friendBadgeParent, $"{requests}");
        inSaleBalloon.Active = KvPurchaseManager.HasSaleItem();
        // The sale balloon goes first: while something is on sale, the mark for new goods stays
        // hidden even if there are some.
        newShopBatch.Active = !inSaleBalloon.Active && KvDef.CheckIsUpdateItemPurchase(s_mbrlatestUpdateItemPurchase);
        // Either a new idol memory or a newer voice drama is enough. Where no time has been saved
        // yet, 0 is compared, so any drama with a start time above 0 counts as new.
        newStoryBatch.Active =
            KvDef.IsExistNewIdolMemory() || KvLocalDataManager.Get(KvDef.KeyVoiceDramaStartAt, 0L) < s_mbrlatestVoiceDramaStartAt;
        UpdateHoldings();
        memorialBatch.Active = KvLocalDataManager.Get(KvDef.KeyNewMemorialAchieved, false, KvDef.NamespaceMypageBatchFlags);
        exchangeBadge.Active = hasNewExcangeItem;
    }

    /// <summary>
    /// The preparation runs at the click, not when the button is wired, and before the request, so
    /// the next screen finds its input in place.
    /// </summary>
    private static void Lead(KvButtonFast button, eSCREENPATHTYPE eScreen, Action? prepare = null) => button.OnClickUp(() =>
    {
        prepare?.Invoke();
        KvUIManager.ReqScreen(eScreen);
    });
}
