/*
 * Runs the global menu dialog from its opening animation to its closing one. Callers leave data
 * and a hook in static fields before requesting the dialog; OnCreated takes the hook, checks the
 * data and fetches the banner pictures, and OnStarted sets the marks and plays the opening. The
 * buttons get their handlers when that animation ends, and they ignore taps while either animation
 * plays. Changes of screen, from buttons and banners alike, first go through the hook if there is
 * one.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The menu of all places, with the banners. Its buttons answer once it has opened.</summary>
public class KvDialogGlobalMenu : Component
{
    private const string c_DUMMY_SCREEN = "GloabalMenu";

    private static readonly KvHandover<Func<eSCREENPATHTYPE, Action?, bool>?> s_onBeforeChangeScreen = new();
    [OfPlayer] private static KvGlobalMenuData? s_DATA;

    [Set] public SceneObject tfBanner, noBanners;
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnClose, btnBG, btnToMyDesk, btnToMission, btnToExchange, btnToPresent, btnToFriend, btnToWay;
    [Set] public KvUIFooterMenuButtons menuButtons;
    [Set] public KvAnimPlayer animIn, animOut;

    private readonly KvSpriteManagerHelper spriteManager = new();
    private KvButtonFast[] reqScreenButtons = [];
    private Func<eSCREENPATHTYPE, Action?, bool>? onBeforeChangeScreen;

    /// <summary>
    /// Guards the handlers, so a tap during the closing animation cannot start a second action.
    /// </summary>
    private bool IsPlaying => !animIn.IsEnd() || !animOut.IsEnd();

    /// <summary>Stays until other data are set.</summary>
    public static void SetData(KvGlobalMenuData? pData) => s_DATA = pData;

    /// <summary>Asked before each change of the screen, which only happens when it says so.</summary>
    public static void SetOnBeforeChangeScreen(Func<eSCREENPATHTYPE, Action?, bool>? pHook) => s_onBeforeChangeScreen.Leave(pHook);

    protected override void OnCreated()
    {
        // The hook is taken into a field of this dialog because buttons and banners need it long
        // after creation.
        onBeforeChangeScreen = s_onBeforeChangeScreen.Take();
        // A single banner without picture address or link, or a missing list, replaces the whole
        // data, so the three flags fall back to false as well. An empty list passes and keeps
        // them.
        if (s_DATA is null || !s_DATA.ValidateBannerDataList()) s_DATA = new();
        // The callback below holds on to this object, so pictures that arrive after SetData has
        // set other data still go to the banners they were requested for.
        var data = s_DATA;
        var banners = data.GetBannerDataList() ?? [];
        void ShowBanners(List<Sprite?> sprites)
        {
            // Stored before the check for destruction, so the data get their pictures even if the
            // dialog has gone in the meantime.
            data.SetBannerSprites(sprites);
            if (IsDestroyed) return;
            // The placeholder stands in when there are no banners or no pictures came back;
            // otherwise the carousel is built in its place.
            noBanners.Active = banners.Count == 0 || sprites.Count == 0;
            if (!noBanners.Active) KvGlobalMenuBanner.LoadGlobalBanner(tfBanner, banners, sprites, onBeforeChangeScreen);
        }
        // With nothing to fetch, the same path is run at once with an empty list, which shows the
        // placeholder.
        if (banners.Count == 0) ShowBanners([]);
        else spriteManager.RequestSprites([.. banners.Select(banner => banner.imageUrl)], ShowBanners, c_DUMMY_SCREEN, true);
    }

    protected override void OnStarted()
    {
        menuButtons.SetNewGashaBallon(s_DATA!.GetIsThereNewGasha());
        menuButtons.SetProduceingBallon(s_DATA.GetIsProducing());
        menuButtons.SetOutworkBallon(s_DATA.GetIsFinishedOutwork());
        menuButtons.SetMenuNewBatch(KvPurchaseManager.HasSaleItem(), false);
        // The buttons that SetShortcut gives a pressed look; OnFrame restores them. btnToMyDesk
        // has none and is left out.
        reqScreenButtons = [btnToMission, btnToExchange, btnToPresent, btnToFriend, btnToWay];
        btnToWay.Object.Active = KvScreenZorviWay.IsReleased();
        // Must be set before playing, as the buttons get their handlers from this callback.
        animIn.SetOnEndAll(InitButtons);
        animIn.PlayAll();
    }

    protected override void OnFrame()
    {
        // A finger may be lifted away from the button it pressed; resetting all of them on each
        // release keeps none looking pressed.
        if (!Input.PointerReleased()) return;
        menuButtons.ResetButtonState();
        foreach (var button in reqScreenButtons) button.SwitchToggle(true);
    }

    protected override void OnDestroyed() => spriteManager.Destroy();

    // ---- the buttons -------------------------------------------------------------------------------------

    private void InitButtons()
    {
        thisDialog.OnBackKeyPressed(Close);
        btnClose.OnClickUp(Close);
        btnBG.OnClickUp(Close);
        btnToMyDesk.OnClickUp(GoTo(eSCREENPATHTYPE.MY_PAGE));
        SetShortcut(btnToMission, GoTo(eSCREENPATHTYPE.MISSION));
        SetShortcut(btnToExchange, GoTo(eSCREENPATHTYPE.EXCHANGE));
        SetShortcut(btnToPresent, OpenPresentBox);
        SetShortcut(btnToFriend, GoTo(eSCREENPATHTYPE.FRIEND_LIST, () =>
        {
            KvScreenFriendList.ResetParameter();
            KvScreenFriendList.SetInputParameter(eSCREENPATHTYPE.MY_PAGE);
        }));
        SetShortcut(btnToWay, GoTo(eSCREENPATHTYPE.ZORVI_WAY));
        menuButtons.SetButtonCallbackMenu(null, GoTo(eSCREENPATHTYPE.MENU));
        menuButtons.SetButtonCallbackDeckEdit(null, GoTo(eSCREENPATHTYPE.DECK_EDIT));
        menuButtons.SetButtonCallbackIdolList(null, GoTo(eSCREENPATHTYPE.IDOL_LIST, () => KvScreenIdolList.SetInputParam(new()
        {
            eScreenMode = KvScreenIdolList.eSCREEN_MODE.IDOL_LIST, eBackScreen = eSCREENPATHTYPE.MY_PAGE,
        })));
        menuButtons.SetButtonCallbackZorviLive(null, GoTo(eSCREENPATHTYPE.ZORVI_LIVE_TOP));
        menuButtons.SetButtonCallbackOutwork(null, GoTo(eSCREENPATHTYPE.OUTWORK));
        menuButtons.SetButtonCallbackGasha(null, GoTo(eSCREENPATHTYPE.GASHA));
        menuButtons.SetButtonCallbackProduce(null, GoTo(eSCREENPATHTYPE.PRODUCE_SELECT));
    }

    /// <summary>
    /// Shows the pressed look while the finger is down and restores it before acting. The action is
    /// dropped, not delayed, while an animation plays.
    /// </summary>
    private void SetShortcut(KvButtonFast button, Action action)
    {
        button.OnClickDown(() =>
        {
            if (!IsPlaying) button.SwitchToggle(false);
        });
        button.OnClickUp(() =>
        {
            if (IsPlaying) return;
            button.SwitchToggle(true);
            action();
        });
    }

    /// <summary>
    /// Gives back a handler and does nothing yet. At the tap, prepare runs before the hook is
    /// asked, so the input of the target screen is set even when the hook then refuses the change.
    /// </summary>
    private Action GoTo(eSCREENPATHTYPE eScreen, Action? prepare = null) => () =>
    {
        if (IsPlaying) return;
        prepare?.Invoke();
        if (CheckCanReqScreen(eScreen)) KvUIManager.ReqScreen(eScreen);
    };

    /// <summary>
    /// Without a hook the change is allowed. The hook gets null for its action here, whereas the
    /// carousel passes one that repeats the tap, so a hook must cope with both.
    /// </summary>
    private bool CheckCanReqScreen(eSCREENPATHTYPE eScreen) => onBeforeChangeScreen?.Invoke(eScreen, null) ?? true;

    private static void OpenPresentBox()
    {
        // A dialog and not a screen, so the hook is not asked. The input has to be set before the
        // request.
        KvDialogPresentBox.SetInputParameter(new() { requestPresentListApi = true, effectParent = KvUIManager.GetCurrentScreen()?.Object });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.PRESENT_BOX);
    }

    private void Close()
    {
        if (IsPlaying) return;
        // The barrier fades for as long as the first key of the closing animation lasts. The
        // dialog itself is closed by the end callback, so that must be in place before PlayAll.
        thisDialog.FadeBarrier(0, animOut.animKeys[0].animDuration);
        animOut.SetOnEndAll(thisDialog.CloseDialog);
        animOut.ResetAll();
        animOut.PlayAll();
    }
}
