/*
 * Checks how screens change in the started game: sliding, fading, loading, and what happens when a
 * screen is missing or an error comes in between. ShipScreens supplies small templates for the
 * screens asked for, and Rest lets a change run its course before names, dialogs and loading
 * displays are compared. SlowScreen stands for a screen whose loading lasts as long as the test
 * wants, steered through its static fields.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class ScreenTests : StartedGameTest
{
    private const KvLoadingManager.eLOADTYPE Short = KvLoadingManager.eLOADTYPE.SCREEN_SHORT;

    /// <summary>A screen that loads until it is told to end.</summary>
    public sealed class SlowScreen : Component
    {
        /// <summary>
        /// Static, because the screen is created from its template and the test has no instance to
        /// set. The values outlive a test, so each test that uses them sets them before asking for
        /// the screen.
        /// </summary>
        public static int Calls;
        public static bool Ends;

        /// <summary>
        /// The process is called again and again while loading goes on, and loading ends only when
        /// it calls EndLoading itself.
        /// </summary>
        protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            Calls++;
            if (Ends) KvLoadingManager.EndLoading();
        }, false);
    }

    private void ShipScreens()
    {
        // The part comes in from -500 and leaves towards 500, each in 0.2 seconds, so its X tells
        // which of the two slides is running.
        Ship("Screen/ScreenSupport", """
            <Object anchor="fill">
              <KvScreen playOnStart="true" animSlideIn="#in" animSlideOut="#out"/>
              <Image name="part" size="100,100"/>
              <KvAnimPlayer name="in"><animKeys>
                <KvAnimKey theObject="#part" animType="MOVE" animDuration="0.2" tweenFrom="-500,0,0" tweenTo="0,0,0"/>
              </animKeys></KvAnimPlayer>
              <KvAnimPlayer name="out"><animKeys>
                <KvAnimKey theObject="#part" animType="MOVE" animDuration="0.2" tweenFrom="0,0,0" tweenTo="500,0,0"/>
              </animKeys></KvAnimPlayer>
            </Object>
            """);
        Ship("Screen/ScreenMenu", "<Object anchor='fill'><KvScreen/></Object>");
        // These two hold up their loading through SlowScreen, while the menu has nothing to wait
        // for.
        Ship("Screen/ScreenMission", "<Object anchor='fill'><KvScreen/><SlowScreen/></Object>");
        Ship("Screen/ScreenMyPage", "<Object anchor='fill'><KvScreen/><SlowScreen/></Object>");
    }

    [Fact]
    public void The_game_begins_with_its_ten_services_and_the_title()
    {
        var locator = KvServiceLocator.GetOrCreateInstance();
        // Goes over the public fields by reflection, so a service added later is checked without a
        // change here.
        foreach (var field in typeof(KvServiceLocator).GetFields()) Assert.NotNull(field.GetValue(locator));
        Assert.False(KvDebug.isDebug || KvDef.IsDebugAnim);
        Rest();
        Assert.Equal(("ScreenTitle", "ScreenTitle", ""), (UI.currentScreenName, UI.nextScreenName, UI.prevScreenName));
        Assert.Equal(KvScreenDef.eSCREENPATHTYPE.TITLE, KvUIManager.GetCurrentScreenPathType());
        Assert.Equal(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, KvScreenInitialLoading.s_NextScreen);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_screen_slides_out_and_the_next_one_comes_behind_the_fade()
    {
        ShipScreens();
        Rest();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.SUPPORT, Short);
        // Asked for while the change to the support screen is just beginning, both this request
        // and the one three steps later are dropped, not queued.
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU, Short);
        Step(3);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU, Short);
        Rest();
        Assert.Equal(("ScreenSupport", "ScreenTitle"), (UI.currentScreenName, UI.prevScreenName));
        var part = KvUIManager.GetCurrentScreen()!.Object.Find("part")!;
        Step(20);
        // Twenty steps are enough for the slide in, which must end exactly at its goal.
        Assert.Equal(0, part.LocalPosition.X, 0.01f);
        Assert.False(UI.objTopBarrier.Object.Active);

        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU, Short);
        // The barrier must be up as soon as the request returns, without a step, so that no touch
        // slips in before the change starts.
        Assert.True(UI.objTopBarrier.Object.Active);
        Step(2);
        // A positive X means the slide out is running, as the slide in stays at or below 0.
        Assert.True(part.LocalPosition.X > 0);
        Rest();
        Assert.Equal("ScreenMenu", UI.currentScreenName);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_screen_stays_hidden_until_its_loading_has_ended()
    {
        ShipScreens();
        Rest();
        SlowScreen.Calls = 0;
        SlowScreen.Ends = false;
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, Short);
        Step(40);
        Assert.Equal(("", KvDef.LoadingFrameRate), (KvUIManager.GetCurrentScreen() == null ? "" : "shown", Time.TargetRate));
        // More than five calls show that the process is polled and not called just once.
        Assert.True(SlowScreen.Calls > 5);
        // The home screen always loads behind the long display.
        Assert.True(KvLoadingManager.IsShownLoading(KvLoadingManager.eLOADTYPE.SCREEN));
        Assert.True(KvLoadingManager.IsProcessingLoading(KvLoadingManager.eLOADTYPE.SCREEN));
        PressEscape();
        // The escape key must open no dialog while a screen loads.
        Assert.Equal(0, UI.DialogCount);

        // Another screen asked for meanwhile takes its place under the same display, without a fade.
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MISSION, Short);
        Step(2);
        // The screen that was still loading has to be gone; otherwise two would lie in the root
        // and both could end the loading.
        Assert.Single(UI.objUIRoot.Children);
        Assert.True(KvLoadingManager.IsAnyLoadingObject());
        Assert.False(UI.fadeRoot.Active);

        SlowScreen.Ends = true;
        Rest();
        Assert.Equal(("ScreenMission", false), (UI.currentScreenName, KvLoadingManager.IsAnyLoadingObject()));
        Assert.Equal(KvDef.OutgameFrameRate, Time.TargetRate);
        // Ending once more, when nothing loads, changes nothing.
        KvLoadingManager.EndLoading();
        Step(5);
        Assert.True(UI.InternalIsIdle());
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_screen_without_a_template_is_told_once_and_the_old_one_stays()
    {
        ShipScreens();
        Rest();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.IDOL_FILE_ALBUM, Short);
        Step(60);
        // No template was shipped for this screen. The failed request is logged once and must
        // leave the UI idle and without a fade, or the next request would be dropped.
        Assert.Single(Logged);
        Assert.Equal(("ScreenTitle", true, false), (UI.currentScreenName, UI.InternalIsIdle(), UI.fadeRoot.Active));
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU, Short);
        Rest();
        Assert.Equal("ScreenMenu", UI.currentScreenName);

        // Asked for while another screen loads, there is no old one left to stay.
        SlowScreen.Calls = 0;
        SlowScreen.Ends = false;
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MISSION, Short);
        Step(40);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.IDOL_FILE_ALBUM, Short);
        Rest();
        // The title is the way out here, and the loading display of the mission screen must go as
        // well.
        Assert.Equal(("ScreenTitle", false), (UI.currentScreenName, KvLoadingManager.IsAnyLoadingObject()));
    }

    [Fact]
    public void An_error_while_a_screen_loads_leads_to_the_title()
    {
        ShipScreens();
        Rest();
        SlowScreen.Calls = 0;
        SlowScreen.Ends = false;
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MISSION, Short);
        // Told on the way there, before the screen's process has been called for the first time.
        for (int i = 0; i < 60 && !KvLoadingManager.IsProcessingLoading(Short); i++) Step();
        Log.Exception(new InvalidOperationException("on purpose"));
        Step(40);
        var window = KvUIManager.GetCurrentDialogs()!.Single().Get<KvDialogErrorMessageWindow>()!;
        Assert.True(window.Object.ActiveInTree);
        // Pressed just when the screen comes after all.
        SlowScreen.Ends = true;
        // Here the loop goes on while the UI is idle, to catch the moment at which the loaded
        // screen begins to come in.
        for (int i = 0; i < 60 && UI.InternalIsIdle(); i++) Step();
        KvDef.ResetAndReqTitle();
        // A second press must not start a second way to the title: one screen remains in the root,
        // with no dialog and no loading display.
        KvDef.ResetAndReqTitle();
        Step(80);
        Assert.Equal(("ScreenTitle", 0, false), (UI.currentScreenName, UI.DialogCount, KvLoadingManager.IsAnyLoadingObject()));
        Assert.Single(UI.objUIRoot.Children);
    }

    [Fact]
    public void Where_a_place_is_not_there_the_player_stays_and_is_told()
    {
        Rest();
        KvUIManager.ReqScreen("Screen/ScreenNowhere", Short);
        KvUIManager.ReqDialog("Dialog/DialogNowhere");
        Step(15);
        Assert.Equal(("ScreenTitle", true), (UI.currentScreenName, UI.InternalIsIdle()));
        Assert.Equal(2, UI.DialogCount);
        // Both requests, for a screen and for a dialog, end in a message window whose title says
        // "in preparation" in Japanese.
        Assert.All(KvUIManager.GetCurrentDialogs()!, dialog => Assert.Equal("準備中", dialog.Get<KvDialogMessageWindow>()!.titleText.Content));
    }

    [Fact]
    public void Two_hundred_changes_leave_nothing_behind()
    {
        ShipScreens();
        Rest();
        int before = 0;
        for (int i = 0; i < 200; i++)
        {
            KvUIManager.ReqScreen(i % 2 == 0 ? KvScreenDef.eSCREENPATHTYPE.MENU : KvScreenDef.eSCREENPATHTYPE.SUPPORT, Short);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
            Rest();
            Step(12);
            // Counted after the second round, when both screens have been built once and the
            // support screen is showing. Round 199 is odd too and ends on the same screen, so the
            // two counts can be compared directly.
            if (i == 1) before = Scene.CountObjects();
        }
        Assert.Equal(before, Scene.CountObjects());
        Assert.Empty(Logged);
    }
}
