/*
 * Opens dialogs in a started game and follows them from popping up to closing, including windows
 * whose callers throw and errors that open a window of their own. Texts, buttons and hooks are
 * staged through static methods of the window classes before ReqDialog, and the window opened next
 * takes them over. Open bundles these steps and waits until the window is open; Top then gives the
 * newest dialog. Frames matter throughout: a dialog ignores input while it pops up, so the tests
 * step about 15 frames before they press anything.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class DialogTests : StartedGameTest
{
    private const KvDialogDef.eDIALOGPATHTYPE Window = KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS;

    /// <summary>
    /// The newest dialog is the last in the list. With none open the index throws, so callers need
    /// an open dialog first.
    /// </summary>
    private static KvDialog Top => KvUIManager.GetCurrentDialogs()![^1];

    private static void Tap(SceneObject at)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        at.GetCorners(corners);
        // Corners 0 and 2 lie opposite each other, so their mean is the middle. World positions
        // count from the screen centre and touches from a corner, hence the added half screen;
        // this holds while one world unit is one screen unit.
        var middle = ((corners[0] + corners[2]) / 2).XY() + Screen.Size / 2;
        Input.Inject(0, TouchPhase.Began, middle);
        Step(2);
        Input.Inject(0, TouchPhase.Ended, middle);
        Step();
    }

    private static void Open(string title = "", params (bool IsBlue, string Text, Action Action)[] buttons)
    {
        // Without a title nothing is staged, so the window shows what earlier calls left behind.
        if (title.Length > 0) KvDialogMessageWindow.SetTexts(title, title);
        foreach (var button in buttons) KvDialogCommonWindowBase.AddButton(button.IsBlue, button.Text, button.Action);
        KvUIManager.ReqDialog(Window);
        Step(15);
    }

    [Fact]
    public void A_dialog_pops_up_over_its_barrier_and_answers_escape_once_it_is_open()
    {
        Rest();
        int closed = 0;
        KvUIManager.ReqDialog(Window, closeCallback: () => closed++);
        var dialog = Top;
        Assert.Equal(new Color(0, 0, 0, 0.8f), dialog.GetDialogBarrier()!.Color);
        // At index 0 the barrier is drawn before its siblings and so lies behind them.
        Assert.Equal(0, dialog.GetDialogBarrier()!.Object.Index);
        Step();
        Assert.True(dialog.Object.Scale.X < 0.5f);
        Assert.True(UI.objTopBarrier.Object.Active);
        // Escape during the pop-up must have no effect: after 14 more frames the dialog is open
        // and closed is still 0.
        PressEscape();
        Step(14);
        Assert.Equal(1, dialog.Object.Scale.X, 0.001f);
        Assert.Equal((1, 0, false), (UI.DialogCount, closed, UI.objTopBarrier.Object.Active));

        PressEscape();
        // Two requests to close, by Escape and by call, must end in one callback.
        dialog.CloseDialog();
        Step(14);
        Assert.Equal((0, 1), (UI.DialogCount, closed));
        Assert.Empty(UI.objBarrierRoot.Children);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Windows_show_what_was_staged_and_close_from_the_newest()
    {
        Rest();
        var pressed = new List<string>();
        Open("first", (false, "common/cancel_button", KvDialogCommonWindowBase.Close),
            (true, "so be it", () => pressed.Add("blue")));
        var first = Top;
        var buttons = first.GetAllBelow<KvDialogCommonButton>();
        // A known text code is translated, while a text that is no code appears unchanged.
        Assert.Equal(["キャンセル", "so be it"], buttons.Select(b => b.buttonText.Content));
        Assert.Equal(["#aa5563ff", "#288589ff"], buttons.Select(b => b.buttonText.OutlineColor.ToString()));
        Assert.Equal([SeCueType.UI_PUSH_001, SeCueType.UI_PUSH_004], buttons.Select(b => b.buttonEX.cueId));
        Assert.True(buttons[0].Object.Position.X < buttons[1].Object.Position.X);
        Assert.Equal(22, first.GetBelow<KvDialogMessageWindow>()!.bodyText.Object.LocalPosition.Y);

        Tap(buttons[1].Object);
        Assert.Equal(["blue"], pressed);
        // The blue action doesn't call Close, so pressing its button leaves the window open.
        Assert.Equal(1, UI.DialogCount);

        KvDialogMessageWindow.SetOnCloseClicked(() => pressed.Add("closed"));
        Open();
        var second = Top.Get<KvDialogMessageWindow>()!;
        // The texts staged for the first window still hold for one opened over it, but its buttons
        // do not, and without buttons the body sits at -22 instead of 22. Once both windows have
        // closed, the title is empty again.
        Assert.Equal(("first", -22f), (second.titleText.Content, second.bodyText.Object.LocalPosition.Y));
        Tap(second.closeButton.Object);
        Step(14);
        Assert.Equal(["blue", "closed"], pressed);
        Assert.Same(first, Top);
        Tap(buttons[0].Object);
        Step(14);
        Assert.Equal(0, UI.DialogCount);
        Open();
        Assert.Equal("", Top.Get<KvDialogMessageWindow>()!.titleText.Content);
        Assert.Empty(Logged);
    }

    [Fact]
    public void What_a_closing_window_stages_for_the_next_one_is_kept()
    {
        Rest();
        KvDialogMessageWindow.SetTexts("one", "one");
        KvUIManager.ReqDialog(Window, closeCallback: () =>
        {
            // This runs while window one is closing. Its staged texts must be cleared before the
            // callback, otherwise the clearing would wipe out two as well.
            KvDialogMessageWindow.SetTexts("two", "two");
            KvUIManager.ReqDialog(Window);
        });
        Step(15);
        KvDialogCommonWindowBase.Close();
        Step(30);
        Assert.Equal("two", Top.Get<KvDialogMessageWindow>()!.titleText.Content);
    }

    [Fact]
    public void An_unforeseen_error_opens_one_window_that_leads_to_the_title()
    {
        Ship("Screen/ScreenMenu", "<Object anchor='fill'><KvScreen/></Object>");
        Rest();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        Rest();
        Log.Warning("Disk full, but only a warning");
        // Neither a warning nor an error with this prefix may disturb the player with a window.
        Log.Error(KvErrorHandler.c_HARMLESS_SOUND_ERROR_1 + " no device");
        Assert.Equal(0, UI.DialogCount);

        // A window whose caller fails at every moment goes all the same.
        static void Fail() => throw new InvalidOperationException("on purpose");
        // Four hooks throw: two staged for the next window, two set on the dialog itself. Its
        // opening and closing must run to the end in spite of them.
        KvDialogCommonWindowBase.SetOnPopUpEnd(Fail);
        KvDialogCommonWindowBase.SetOnPopDownEnd(Fail);
        KvUIManager.ReqDialog(Window);
        Top.SetOnPopUpEnter(Fail);
        Top.SetOnPopDownEnter(Fail);
        // Not even a screen that stops all waits may silence later errors.
        Step();
        Log.Error("and another one");
        KvWait.StopAll();
        Step(15);
        // The two are the message window and one error window, which serves for the several errors
        // logged so far.
        Assert.Equal(2, UI.DialogCount);
        Assert.StartsWith("エラーが発生しました", Top.Get<KvDialogErrorMessageWindow>()!.bodyText.Content);
        // Escape can't dismiss the error window; its button is the way on, and leads to the title
        // with both dialogs gone.
        PressEscape();
        Step(14);
        Assert.Equal(2, UI.DialogCount);
        Tap(Top.GetBelow<KvDialogCommonButton>()!.Object);
        KvWait.StopAll();
        Rest();
        Step(40);
        Assert.Equal(("ScreenTitle", 0, false), (UI.currentScreenName, UI.DialogCount, KvDialogErrorMessageWindow.IsShown()));

        // The second argument is the exception's HResult. The window names free storage as the
        // cause here, and its opening shows that errors are still reported after the return to the
        // title.
        Log.Exception(new IOException("no space left", 28));
        Step(15);
        Assert.Contains("空き容量", Top.Get<KvDialogErrorMessageWindow>()!.bodyText.Content);
        Assert.Equal("DialogErrorMessageWindowM", Top.Object.Name);
    }

    [Fact]
    public void A_missing_or_broken_dialog_still_lets_its_caller_go_on()
    {
        // This layout has no dialog component, and DialogNowhere has no layout here. Both requests
        // must still run their close callback and leave no barrier behind, or a caller waiting for
        // the end would hang.
        Ship("Dialog/DialogCardSort", "<Object/>");
        Rest();
        int closed = 0;
        KvUIManager.ReqDialog("Dialog/DialogNowhere", closeCallback: () => closed++);
        KvUIManager.ReqDialog("Dialog/DialogCardSort", closeCallback: () => closed++);
        Step(2);
        Assert.Equal((2, 0), (closed, UI.DialogCount));
        Assert.Empty(UI.objBarrierRoot.Children);
        Assert.Single(Logged);
    }

    [Fact]
    public void Reserved_dialogs_come_one_after_the_other()
    {
        Rest();
        var reserved = new KvReservedDialogProcessor();
        foreach (string title in new[] { "a", "b" })
        {
            // The staging sits inside the reserved action because texts are shared: done at once
            // in the loop, b would overwrite a before the first window opened.
            reserved.AddDialog(() =>
            {
                KvDialogMessageWindow.SetTexts(title, title);
                KvUIManager.ReqDialog(Window);
            });
        }
        var seen = new List<string>();
        for (int i = 0; i < 90; i++)
        {
            reserved.Update();
            Step();
            if (UI.DialogCount > 1) Assert.Fail("two at a time");
            string title = UI.DialogCount == 0 || Top == null ? "" : Top.Get<KvDialogMessageWindow>()!.titleText.Content;
            if (title.Length > 0 && !seen.Contains(title)) seen.Add(title);
            // Closing at every twentieth frame gives a window its 15 frames to open first, and 90
            // frames leave room for both.
            if (i % 20 == 19) KvDialogCommonWindowBase.Close();
        }
        Assert.Equal(["a", "b"], seen);
    }
}
