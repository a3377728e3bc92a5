/*
 * Builds the parts that frame a screen on the stage of a started game and checks them through
 * their texts, active flags and callbacks. The constructor brings up the game, creates the user
 * data and keeps the current screen's object as stage, under which the tests load their widgets.
 * User values are written straight into the shared user data and master rows through MasterTest,
 * before the widget that reads them is loaded. Taps and drags go through Drag, which turns them
 * into injected touches with frames between.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.DataTests;
using static Troupe.Client.KvBannerLinkBase;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Tests.UiTests;

/// <summary>Header, title bar, menu and banners around every screen.</summary>
public class ChromeTests : StartedGameTest
{
    private readonly SceneObject stage;

    public ChromeTests()
    {
        Ship("Screen/ScreenMenu", "<Object anchor='fill'><KvScreen/></Object>");
        Rest();
        // The user data has to exist before a test reads User. The stage is taken after Rest,
        // since the current screen is used here without a null check.
        KvUserData.Init(1);
        stage = KvUIManager.GetCurrentScreen()!.Object;
    }

    private static KvUserDataCommon User => KvUserData.GetUserDataCommon();

    /// <summary>
    /// Single makes the test fail when the name is missing below the object or occurs twice, so a
    /// text can't be mistaken for another.
    /// </summary>
    private static string TextOf(SceneObject at, string name) =>
        at.GetAllBelow<Text>(true).Single(text => text.Object.Name == name).Content;

    private static void Drag(Vector2 from, Vector2 to)
    {
        // One frame passes after each phase so that none of them is overwritten by the next before
        // it is seen; the Step after the loop leaves one more for the reaction. With equal points
        // the drag is a tap.
        foreach (var (phase, at) in new[] { (TouchPhase.Began, from), (TouchPhase.Moved, to), (TouchPhase.Ended, to) })
        {
            Input.Inject(0, phase, at);
            Step();
        }
        Step();
    }

    private static Vector2 PlaceOf(SceneObject what)
    {
        // Going through the main canvas's camera finds the spot where the object is drawn, however
        // deep it is nested.
        var at = KvUIManager.GetMainCanvas()!.Camera!.WorldToScreen(what.Position);
        return new(at.X, at.Y);
    }

    private static void Tap(SceneObject what) => Drag(PlaceOf(what), PlaceOf(what));

    // ---- header and title --------------------------------------------------------------------------------

    [Theory]
    [InlineData(4, 0.0, "あと03:00", "4", false)]
    [InlineData(4, 0.5, "あと02:59", "4", false)]
    [InlineData(10, 0.0, "MAX", "10", true)]
    [InlineData(12, 0.0, "MAX", "12", true)]
    public void The_header_counts_the_stamina_down(int ap, double counter, string countdown, string shown, bool isFull)
    {
        // The row of the next level holds the goal: at level 1 with 20 points the header shows
        // 20/100, the 100 coming from level 2.
        MasterTest.Write(new KvMasterLevel { level = 1 }, new KvMasterLevel { level = 2, exp = 100 });
        User.ApMax.Value = 10;
        User.Ap.Value = ap;
        // The counter is the time already spent on the next point. From 0 a full three minutes
        // remain; from 0.5 there are 179.5 seconds, shown rounded down as 02:59. The text covers
        // one point, not the way to full: with 4 of 10 it still starts at three minutes.
        User.ApRecoverySecCounter.Value = counter;
        User.LpMax.Value = 6;
        User.Lp.Value = 2;
        User.LpRecoverySecCounter.Value = 0;
        User.Level.Value = 1;
        User.Exp.Value = 20;
        User.FreeStone.Value = 12345;
        var header = KvUIScreenHeader.Load(stage, KvDef.eHEADER_TYPE.FULL, null);
        Assert.Equal((countdown, shown), (TextOf(header.Object, "textAPTime"), TextOf(header.Object, "textCurrentAP")));
        // Having more than the maximum, as with 12 of 10, counts as full too.
        Assert.Equal(isFull, header.effectMaxApParent.Children[^1].Active);
        Assert.Equal(("あと30:00", "20/100", "12,345"),
            (TextOf(header.Object, "textLPTime"), TextOf(header.Object, "textExpPercent"), TextOf(header.Object, "textStone")));
        // One icon stands for one point, so 2 of 6 light the first two.
        Assert.Equal([true, true, false, false, false, false], header.textCurrentLPIcons.Select(pip => pip.objectA!.Active));

        // Filled up by an item, with no word about the counter.
        User.Ap.Value = 10;
        // No frame passes between the assignment and this check, so the text has to follow the
        // value itself and not wait for an update.
        Assert.Equal("MAX", TextOf(header.Object, "textAPTime"));
        User.Level.Value = 2;
        User.Exp.Value = 100;
        // Level 2 is the last row, so there is no further goal to show, whatever the points are.
        Assert.Equal("MAX", TextOf(header.Object, "textExpPercent"));
        EngineObject.DestroyNow(header.Object);
        // A change after the header is destroyed must not reach its dead texts; a handler left
        // behind could show up in the log.
        User.Ap.Value = 1;
        Assert.Empty(Logged);
    }

    [Fact]
    public void Every_header_can_be_built_and_five_coins_are_four()
    {
        MasterTest.Write(new KvMasterLevel { level = 1 });
        MasterTest.Write<KvMasterItems>([.. new[] { 1001, 1, 2, 3, 4 }.Select(id => new KvMasterItems { keyId = id })]);
        // The bare number 12 is tried beside the named values: Load has to return a usable header
        // for it as well.
        foreach (var type in Enum.GetValues<KvDef.eHEADER_TYPE>().Append((KvDef.eHEADER_TYPE)12))
        {
            var header = KvUIScreenHeader.Load(stage, type, null);
            header.SetLiveLevel(7, 0.5f, false);
            bool hasLevel = type is KvDef.eHEADER_TYPE.EVENT_TOP or KvDef.eHEADER_TYPE.DramaOnStage_TOP;
            Assert.Equal(hasLevel ? "7" : "", TextOf(header.Object, "textLiveLevel"));
            header.CreateCoins([1001, 1, 2, 3, 4]);
            // Five ids go in and four coins come out, for whichever header type is loaded.
            Assert.Equal(4, header.coinsView!.headerCoinParent.Children.Count);
            EngineObject.DestroyNow(header.Object);
        }
    }

    [Theory]
    [InlineData(KvDef.eSCREEN_TITLE_TYPE.FULL, true, true, 0)]
    [InlineData(KvDef.eSCREEN_TITLE_TYPE.TITLE_AND_HELP, true, false, -65)]
    [InlineData(KvDef.eSCREEN_TITLE_TYPE.BACK_BUTTON_ONLY, false, true, 0)]
    [InlineData(KvDef.eSCREEN_TITLE_TYPE.TITLE_ONLY, true, false, -65)]
    public void A_title_bar_shows_what_its_type_says(KvDef.eSCREEN_TITLE_TYPE type, bool hasTitle, bool hasButton, float x)
    {
        int back = 0;
        var title = KvUIScreenTitle.Load(stage, "no/such/code", () => back++, type);
        // A code without a text is shown as it is. Where the back button is missing, the title
        // moves 65 to the left.
        Assert.Equal(("no/such/code", hasTitle, hasButton, x), (title.textTitle.Content, title.textTitle.Object.Parent!.Active,
            title.buttonBack.Object.Active, title.layoutGroupParent.LocalPosition.X));
        // Escape leads back even for the types that show no button, hence the check before the
        // early return.
        PressEscape();
        Assert.Equal(1, back);
        if (!hasButton) return;
        Step();
        Tap(title.buttonBack.Object);
        Assert.Equal((2, true), (back, UI.objTopBarrier.Object.Active));
        // The tap raised the barrier that blocks touches. Stopping the waits must not leave it up,
        // or the player could press nothing more, so it has to be gone ten frames later.
        KvWait.StopAll();
        Step(10);
        Assert.False(UI.objTopBarrier.Object.Active);
    }

    // ---- the menu ----------------------------------------------------------------------------------------

    [Fact]
    public void The_menu_leads_on_once_it_is_open_and_when_the_screen_agrees()
    {
        var asked = new List<eSCREENPATHTYPE>();
        bool agrees = false;
        // A release time far in the future keeps btnToWay hidden, which is checked below.
        MasterTest.Write(new KvMasterConst { key = KvDef.ZorviWayReleaseTime, value = "2999-01-01 00:00:00" });
        KvDialogGlobalMenu.SetData(null);
        // The callback decides whether the menu may leave: false keeps the dialog open and the
        // screen unchanged, true lets the tap lead on. It also records what was asked for.
        var menu = KvGlobalMenu.Load(stage, (screen, _) =>
        {
            asked.Add(screen);
            return agrees;
        }, null);
        Step();
        Tap(menu.Object);
        // Two frames are enough for the dialog to exist but not to finish opening, so the next tap
        // must be ignored. After 30 more the same tap reaches the callback.
        Step(2);
        var dialog = KvUIManager.GetCurrentDialogs()![^1].Get<KvDialogGlobalMenu>()!;
        Tap(dialog.menuButtons.btnMenu!.Object);
        Assert.Empty(asked);
        Step(30);
        Assert.False(dialog.btnToWay.Object.Active);
        Tap(dialog.menuButtons.btnMenu!.Object);
        Assert.Equal([eSCREENPATHTYPE.MENU], asked);
        Step(20);
        Assert.Equal(1, UI.DialogCount);
        agrees = true;
        Tap(dialog.menuButtons.btnMenu!.Object);
        Rest();
        Assert.Equal("ScreenMenu", UI.currentScreenName);
    }

    [Fact]
    public void A_sale_hides_the_mark_for_something_new()
    {
        var footer = KvDef.LoadObjectTemplate<KvUIFooterMenuButtons>("Widget/FooterMenu", stage)!;
        footer.SetMenuNewBatch(true, true);
        // The first argument is the sale, the second the new mark. With both set the balloon wins;
        // with the sale off the mark appears.
        Assert.Equal((true, false), (footer.inSaleBaloon!.Active, footer.newMenuBatchParent!.Children[0].Active));
        footer.SetMenuNewBatch(false, true);
        Assert.Equal((false, true), (footer.inSaleBaloon!.Active, footer.newMenuBatchParent!.Children[0].Active));
    }

    [Fact]
    public void At_rest_the_chrome_allocates_nothing()
    {
        MasterTest.Write(new KvMasterLevel { level = 1 });
        MasterTest.Write(new KvMasterItems { keyId = 1 });
        KvUIScreenHeader.Load(stage, KvDef.eHEADER_TYPE.EXCHANGE, null).CreateCoins([1]);
        KvGlobalMenu.Load(stage, null, null);
        List<KvBannerData> data = [new("a", "announcements:1"), new("b", "announcements:2")];
        KvGlobalMenuBanner.LoadGlobalBanner(stage, data, [null, null], null);
        // These frames let loading and first layout finish, so that AssertNoGarbage measures the
        // 60 frames after them and not the building of the widgets.
        Step(60);
        AssertNoGarbage(() => Step(60));
    }

    // ---- banners -----------------------------------------------------------------------------------------

    [Fact]
    public void Banners_turn_by_themselves_and_a_tap_follows_the_one_shown()
    {
        var asked = new List<eSCREENPATHTYPE>();
        List<KvBannerData> data =
        [
            new("a", "screen:Screen/ScreenGasha"), new("b", "screen:Screen/ScreenMarathonEvent?marathon_id=5"),
            new("c", "screen:Screen/ScreenMission"), new("d", "screen:Screen/ScreenMenu"),
        ];
        var banner = KvGlobalMenuBanner.LoadGlobalBanner(stage, data, [null, null, null, null], (screen, _) =>
        {
            asked.Add(screen);
            return false;
        });
        // With the unheld event dropped, the pages are gasha, mission and menu, which is why index
        // 1 leads to MISSION below and not to the event.
        Step(2);
        // The event is not held, so three are left.
        Assert.Equal(3, banner.bannerPageList.GetListItems().Count);
        static void Wait(double seconds) => Step((int)(seconds * 30));
        // The extra second leaves time for the turning movement after the interval has run out.
        Wait(banner.scrollInterval + 1);
        Assert.Equal(1, banner.GetCurrentIndex());
        Tap(banner.bannerList.Object);
        Assert.Equal([eSCREENPATHTYPE.MISSION], asked);

        var middle = PlaceOf(banner.bannerList.Object);
        Input.Inject(0, TouchPhase.Began, middle);
        // A finger resting on the banner holds back the turning: a whole interval passes and index
        // 1 stays. The long press also counts as a swipe, so letting go adds nothing to asked.
        Wait(banner.scrollInterval + 1);
        Assert.True(banner.IsBannerSwiped());
        Assert.Equal(1, banner.GetCurrentIndex());
        Input.Inject(0, TouchPhase.Ended, middle + new Vector2(banner.scrollThreshold, 0));
        Step(2);
        Assert.Single(asked);
        // Counted from index 1, two more turns lead over 2 and round to 0.
        Wait(banner.scrollInterval + 1);
        Wait(banner.scrollInterval);
        Assert.Equal(0, banner.GetCurrentIndex());
        // A vertical drag is no swipe of the banners.
        Drag(middle, middle + new Vector2(0, 200));
        Assert.False(banner.IsBannerSwiped());
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("screen:Screen/ScreenGasha?gasha_type=abc", true, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.GASHA)]
    [InlineData("screen:Screen/ScreenGasha", true, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.NONE)]
    [InlineData("screen:Screen/ScreenMarathonEvent?id=1", true, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.EVENT)]
    [InlineData("screen:Screen/ScreenMarathonEvent?id=2", true, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.EVENT_COLLECTION)]
    [InlineData("screen:Screen/ScreenMarathonEvent?id=3", true, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.NONE)]
    [InlineData("screen:Screen/ScreenMarathonEvent?id=4", false, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.NONE)]
    [InlineData("screen:Screen/ScreenGasha?gasha_id", false, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.NONE)]
    [InlineData("screen", false, eCALLBACK_TYPE.REQ_SCREEN, eBANNER_TAB.NONE)]
    [InlineData("dialog:Dialog/DialogPresentBox", true, eCALLBACK_TYPE.REQ_DIALOG, eBANNER_TAB.NONE)]
    [InlineData("https://example.com/?a=b", true, eCALLBACK_TYPE.REQ_URL, eBANNER_TAB.NONE)]
    [InlineData("announcements:12", true, eCALLBACK_TYPE.OPEN_ANNOUNCE_DETAIL, eBANNER_TAB.NONE)]
    [InlineData("announcements", false, eCALLBACK_TYPE.NONE, eBANNER_TAB.NONE)]
    public void A_link_says_where_it_leads(string text, bool isValid, eCALLBACK_TYPE kind, eBANNER_TAB tab)
    {
        long now = KvAPIManager.GetServerTime();
        // An end equal to now counts as past. So event 1 is running, 2 is over but still
        // collecting, and 3 is closed: its link stays valid but gets no tab. Id 4 is not in the
        // cache, which makes its link invalid.
        KvAPICacheData.GetMarathonCache().SetMarathonsData(
        [
            new() { id = 1, endAt = now + 9, collectingEndAt = now + 9, openCloseEndAt = now + 9 },
            new() { id = 2, endAt = now, collectingEndAt = now + 9, openCloseEndAt = now + 9 },
            new() { id = 3, endAt = now, collectingEndAt = now, openCloseEndAt = now },
        ]);
        var link = KvBannerLinkFactory.Create(text)!;
        // The kind can be known even when the link is invalid: the word screen alone gives
        // REQ_SCREEN, and so does gasha_id without a value, while announcements without a number
        // gives NONE.
        Assert.Equal((isValid, kind, tab), (link.isValid, link.callbackType, link.bannerTabType));
        // The word before the colon is matched by case. An unknown one gives no link at all rather
        // than an invalid one.
        Assert.Null(KvBannerLinkFactory.Create("Screen:Screen/ScreenGasha"));
    }
}
