/*
 * Checks three client parts of the tutorial: buttons that are disabled while it runs, the finger
 * that shows a drag, and the queue of guide actions. The first two tests set the state by hand
 * with UpdateTutorialStatue and let frames pass with Step, since the effects appear over time. The
 * third needs no tutorial state; its nested Guide merely fills the queue it inherits and starts
 * it.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.UiTests;
using static Troupe.Client.KvTutorialManager;

namespace Troupe.Tests.StartupTests;

public class TutorialTests : StartedGameTest
{
    private static KvTutorialManager Tutorial => KvTutorialManager.I!;

    private sealed class Guide : KvScreenTutorialBase
    {
        public void Play(Action onFinish, params Action<Action>[] actions)
        {
            // The queue must be filled before PlayTutorial begins to take from it. Each action
            // gets a callback and holds up the rest until it calls it.
            foreach (var action in actions) tutorialActionQueue.Enqueue(action);
            PlayTutorial(onFinish);
        }
    }

    [Fact]
    public void Buttons_of_the_tutorial_sleep_until_they_are_woken()
    {
        Rest();
        var canvas = KvUIManager.GetMainCanvas()!.Object;
        // Makes a new button at each call, so the assertions show what a button gets when it is
        // added in the present state.
        KvButtonFast Button() => new SceneObject("button", canvas).Add<KvButtonFast>();
        Assert.True(Button().Enabled);
        Tutorial.UpdateTutorialStatue(true, (int)eTUTORIAL.LIVE_START);
        Assert.Equal((true, eTUTORIAL.LIVE_START), (IsInTutorial(), Tutorial.GetTutorialState()));
        Assert.False(Button().Enabled);

        KvDef.ShowGameQuitDialog();
        ActivateTopDialogButtons();
        ShowTopDiaplogToTopLayer();
        Step(10);
        var dialog = KvUIManager.GetCurrentDialogs()![^1].parentObj!;
        Assert.All(dialog.GetAllBelow<KvButtonFast>(), button => Assert.True(button.Enabled));
        Assert.Equal("UI_top", dialog.Get<Canvas>()!.SortingLayer);

        // One that is gone before the next frame is left alone.
        KvDef.ShowGameQuitDialog();
        ActivateTopDialogButtons();
        KvUIManager.GetCurrentDialogs()![^1].InternalDestroy();
        Step(5);

        // With this flag set, the return to the title leaves the state alone; the same call
        // without it clears the state to (false, 0).
        Tutorial.ignoreUpdateTutorialState = true;
        KvDef.ResetAndReqTitle();
        Assert.True(IsInTutorial());
        Tutorial.ignoreUpdateTutorialState = false;
        Rest();
        KvDef.ResetAndReqTitle();
        Assert.Equal((false, 0), (IsInTutorial(), (int)Tutorial.GetTutorialState()));
        // Also covers the dialog destroyed above, as trouble in waking it would be logged.
        Assert.Empty(Logged);
    }

    [Fact]
    public void The_finger_drags_again_and_again_until_it_is_hidden()
    {
        Rest();
        Tutorial.UpdateTutorialStatue(true, (int)eTUTORIAL.LIVE_START);
        Tutorial.ShowDragDropAnimation(new(0, 100, 0), new(0, -100, 0));
        var finger = KvTutorialContainer.I!.Object.GetBelow<KvTutorialFinger>()!;
        int drags = 0;
        for (int i = 0; i < 220; i++)
        {
            float before = finger.Object.LocalPosition.Y;
            Step();
            // A drag runs from 100 down to -100 and passes zero once. The jump back up starts
            // below zero and is not counted, so three crossings are three drags.
            if (before > 0 && finger.Object.LocalPosition.Y <= 0) drags++;
        }
        Assert.Equal(3, drags);
        Tutorial.HidePointer();
        Step(100);
        Assert.False(finger.Object.Active);
    }

    [Fact]
    public void A_guide_waits_for_each_of_its_actions()
    {
        var log = new List<string>();
        Action? pressed = null;
        // The first action calls next at once, so both names are logged within Play. The second
        // keeps its callback, and "end" must wait for it.
        new SceneObject("guide").Add<Guide>().Play(() => log.Add("end"),
            next => { log.Add("talk"); next(); },
            next => { log.Add("press"); pressed = next; });
        Assert.Equal(["talk", "press"], log);
        pressed!();
        Assert.Equal(["talk", "press", "end"], log);
    }
}
