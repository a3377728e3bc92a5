/*
 * Plays stories through the real screen and checks where they lead. OpenStory builds the input and
 * opens the screen, Read taps through the lines, and both return the Driver so that a scenario can
 * go on in the same chain. Read and Error reach the running story through Machine, which is looked
 * up afresh at each use. Line counts such as Read(3) are tied to the script of the drama, so a
 * change to its lines moves the pictures.
 */
using Kv;
using Troupe.Client;
using Troupe.World.Stories;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>A story as it plays: lines, answers, the menu, and what goes wrong.</summary>
internal static class StoryScenarios
{
    /// <summary>
    /// The drama that most scenarios here play; their line counts and the answer tapped in Opening
    /// belong to its script.
    /// </summary>
    public const int OpeningId = 980098001;

    /// <summary>
    /// Null when there is no manager or it has no machine, which Read takes for the end of the
    /// story.
    /// </summary>
    private static VMState? Machine => CharagekiManager.I?.GetVMState();

    public static void Opening(Driver game) => game.Start().OpenStory(OpeningId)
        .Wait(1.6).Picture("Title").Read(3).Picture("Manager").Read(8).Picture("Three").Read(5).Picture("Theatre")
        .Read().Picture("Choice").Tap("まずは、ひとりから").Read(4).Picture("Sparks").Read().Expect("ScreenMyPage");

    /// <summary>
    /// The order matters: btnExpansionUI unfolds the menu before its buttons are tapped, and auto
    /// play is stopped before Back asks about skipping. Agreeing to skip must lead home.
    /// </summary>
    public static void Menu(Driver game) => game.Start().OpenStory(OpeningId).Read(10)
        .Tap("btnExpansionUI").Wait(0.3).Picture("Unfolded")
        .Tap("btnLog").Drag("logList", 0, 420).Picture("Log").Tap("btnPlayVoise[1]", "btnClose")
        .Tap("btnHideUI").Picture("Hidden").Tap("btnShowUI").Wait(0.6).Picture("Shown")
        .Tap("btnAuto").Expect("七時二分", 30).Wait(0.8).Picture("Auto").Tap("btnStopAutoPlay")
        .Back().Wait(0.3).Picture("Skip").Tap("btnOK").Expect("ScreenMyPage");

    public static void LogOnly(Driver game) => game.Start()
        .OpenStory(OpeningId, input =>
        {
            // Set through the change callback, so the flags are in place before the input reaches
            // the screen.
            input.isLogOnlyMenu = true;
            input.isFullScreenLog = true;
            input.disableSkipButton = true;
        })
        .Read(14).Tap("btnLogOnly");

    public static void Gallery(Driver game) => game.Start().OpenStory(Drama.GalleryId)
        .Read(1).Picture("Objects").Read(1).Picture("Motions").Read().Tap("前へ出す").Expect("答えは1番、round は2").Picture("Variables")
        .Read().Expect("ScreenMyPage");

    /// <summary>
    /// Five lines are read for the picture, then the rest, after which the choice of an idol must
    /// follow.
    /// </summary>
    public static void BeforeQuest(Driver game) => game.Start().Prepare().Tap("buttonStartProduceByAP", "noVoiceButton")
        .Read(5).Picture("Story").Read().Expect("selectIdol").Wait(1.5).Picture();

    public static void Error(Driver game)
    {
        // The text is allowed before the story starts, as the jump below is meant to fail.
        game.Allow("stopped near").Start().OpenStory(OpeningId).Read(3);
        // Needs a running story, which Read(3) leaves behind; the label does not exist in it.
        Machine!.Goto("nowhere", false);
        game.Wait(0.4).Picture("Dialog").Tap("btnOK").Expect("ScreenMyPage");
    }

    public static void Quit(Driver game)
    {
        game.Start().OpenStory(OpeningId).Read(3);
        // Changed only once the story plays. Back then offers to quit the game, where in Menu it
        // offers to skip.
        KvTutorialManager.I!.UpdateTutorialStatue(true, 0);
        game.Back().Expect("DialogCharagekiQuitGame").Wait(0.3).Picture();
    }

    /// <summary>
    /// Id 0 stands for no drama: a window must say so and its button lead home.
    /// </summary>
    public static void NoDrama(Driver game) => game.Start().OpenStory(0).Picture("Window").Tap("common/ok_button").Expect("ScreenMyPage");

    /// <summary>Goes to a drama that leads back home.</summary>
    internal static Driver OpenStory(this Driver game, int drama, Action<KvCharagekiInputParam>? change = null)
    {
        // The caller's change runs on this object before Open, and the callback hands over the
        // same object.
        var input = new KvCharagekiInputParam { charagekiType = KvScreenCharageki.eCHARAGEKITYPE.DRAMA_ID, dramaId = drama };
        change?.Invoke(input);
        return game.Open(CHARAGEKI, () => KvScreenCharageki.SetInputParam(input));
    }

    /// <summary>Taps on until so many more lines stand whole, or until a choice or the story's end.</summary>
    internal static Driver Read(this Driver game, int lines = 200)
    {
        // A pause, as at a choice, or a missing machine ends the loop early; the default of 200 is
        // only an upper bound.
        for (int i = 0; i < lines && Machine is { Pause: false } machine; i++)
        {
            // Taps only when a line stands whole. If Read(3) begins while a line is still coming,
            // the first round just waits for it and two taps follow; otherwise there are three.
            if (machine.Input && !TweenManager.IsTweening(false)) game.TapAt(667, 60);
            game.Until(() => Machine is null or { Pause: true } || machine.Input && !TweenManager.IsTweening(false));
        }
        return game.Wait(0.3).Rest();
    }
}
