/*
 * Starts songs, pauses them by key, focus, headphones, button or direct call, and checks that the
 * notes' clock stands still until a countdown has run. Escape opens the pause dialog and, pressed
 * again, closes it. The later tests pause, end the song as if the game had been killed, and start
 * it again: Start then finds the kept state and goes on from it. Model holds the clock and the
 * counts that are compared before and after.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.RhythmTests;

/// <summary>Pausing, going on, and coming back after the game was killed.</summary>
public sealed class PauseTests : RhythmTest
{
    /// <summary>
    /// Looks below every root for the dialog by the name of its instance, and gives null when none
    /// is open, which is how the tests see that it has gone.
    /// </summary>
    private static SceneObject? Dialog(string name) =>
        Scene.Roots.Select(root => root.FindBelow(name + "(Clone)")).FirstOrDefault(found => found is not null);

    private static void Press(Key key)
    {
        Input.Inject(key);
        Step();
    }

    [Theory]
    [InlineData(null)]
    [InlineData(nameof(Hook.Focused))]
    [InlineData(nameof(Hook.Paused))]
    public void A_paused_song_stands_still_and_goes_on_after_a_countdown(string? hook)
    {
        Start(SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT));
        PlayTo(5);
        if (hook is null) Press(Key.Escape);
        else
        {
            // Focused is told false and Paused true, which is what each hook reports when the game
            // loses the screen.
            Scene.Tell(Enum.Parse<Hook>(hook), hook == nameof(Hook.Paused));
            Step();
        }
        Assert.NotNull(Dialog("DialogPauseLiveNew"));
        long stopped = Model.lNowSample;
        Step(60);
        Assert.Equal(stopped, Model.lNowSample);

        Press(Key.Escape);
        // The dialog has been told to go, but the countdown still holds the clock; it moves during
        // the 60 steps after these.
        Step(45);
        Assert.Equal(stopped, Model.lNowSample);
        Step(60);
        Assert.InRange(Model.lNowSample - stopped, 1, 2 * ZrDef.s_sSampleRate);
        Assert.Null(Dialog("DialogPauseLiveNew"));
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Headphones_that_come_or_go_pause_the_song_and_a_screen_that_sleeps_does_not()
    {
        Sound.Outputs = ["Speakers", "Screen (HDMI)"];
        Start(SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT));
        PlayTo(2);
        // The order matters, as each row is a change from the one before. Losing the second output
        // pauses nothing; a new first output does, whether it is a headset, the speakers again or
        // a screen.
        foreach (var (outputs, pauses) in new (string[], bool)[]
        {
            (["Speakers"], false),
            (["Headset", "Speakers"], true),
            (["Speakers"], true),
            (["Screen (HDMI)", "Speakers"], true),
        })
        {
            Sound.Outputs = outputs;
            Step(20);
            // The output's name stands on both sides so that a failure shows which row it was.
            Assert.Equal((outputs[0], pauses), (outputs[0], ZrRhythmViewPresenter.GetIsPause()));
            if (!pauses) continue;
            Press(Key.Escape);
            // Long enough for the countdown, so that the next row starts from a running song.
            Step(150);
            Assert.False(ZrRhythmViewPresenter.GetIsPause());
        }
    }

    [Fact]
    public void One_thumb_pauses_while_the_other_holds_a_note()
    {
        Start(Song(new ZrChartNote(200, 200, 5, ZrDef.eNOTE_TYPE.NORMAL)));
        // The note starts at tick 200, or 1.67 seconds, and lasts as long again, so at 2.5 seconds
        // finger 0 is in the middle of it.
        PlayTo(200 / 48.0 * 0.4);
        Input.Inject(0, TouchPhase.Began, Screen.Size / 2);
        PlayTo(2.5);
        Assert.NotNull(Model.GetNowHoldingNote(0));
        var button = Sight.OnScreen(ZrRhythmViewPresenter.I!.GetPauseButtonObj());
        // The press takes two steps, down and up, while finger 0 stays on its note.
        Input.Inject(1, TouchPhase.Began, button);
        Step();
        Input.Inject(1, TouchPhase.Ended, button);
        Step();
        Assert.NotNull(Dialog("DialogPauseLiveNew"));
    }

    [Fact]
    public void A_touch_of_the_pauses_window_hits_no_note()
    {
        Start(Song(new ZrChartNote(200, 1, 5, ZrDef.eNOTE_TYPE.NORMAL)));
        // The note is due 47 ms later, so this touch would be a GREAT if the pause did not keep it
        // from the notes.
        PlayTo(1.62);
        ZrRhythmViewPresenter.I!.CbPause();
        Input.Inject(0, TouchPhase.Began, Screen.Size / 2);
        Step(1, 1 / 60.0);
        Assert.Equal(ZrDef.eNOTE_JUDGE_TYPE.NONE, Model.pNotes![0][0].eJudgeKeyOff);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_back_key_pressed_again_while_the_dialog_goes_leaves_the_song_paused(bool isPractice)
    {
        Start(SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT));
        ZrRhythmViewPresenter.I!.isPracticeLive = isPractice;
        PlayTo(2);
        Press(Key.Escape);
        Step(30);
        long stopped = Model.lNowSample;
        Press(Key.Escape);
        Step();
        // Comes one step after the press that closes the dialog and takes that back, so the clock
        // must not have moved after 150 more steps.
        Press(Key.Escape);
        Step(150);
        Assert.Equal((true, stopped), (ZrRhythmViewPresenter.GetIsPause(), Model.lNowSample));
    }

    [Fact]
    public void A_pause_in_the_closing_scene_still_lets_the_live_end()
    {
        Start(Song());
        PlayTo(1);
        // Jumps to second 71, where the song is over but its closing scene still runs; the pause
        // has to fall into that gap.
        ZethRhythmManager.Resume_VandrelPractice(71);
        Step(90);
        Assert.True(ZethRhythmManager.IsGameEnd());
        Press(Key.Escape);
        Step(30);
        Press(Key.Escape);
        Step(300);
        Assert.True(ZrRhythmViewPresenter.GetIsEndResultBlock());
    }

    [Fact]
    public void A_song_that_was_killed_in_a_pause_goes_on_there_with_its_score()
    {
        // Twenty notes a beat apart; number 12 is 40 ticks long, so the song can be stopped 20
        // ticks into it.
        ZrChartNote[] notes = [.. Enumerable.Range(0, 20)
            .Select(i => new ZrChartNote(200 + i * 48, i == 12 ? 40 : 1, 5, ZrDef.eNOTE_TYPE.NORMAL))];
        Start(Song(notes));
        var fingers = new SceneObject("fingers").Add<ScriptedFingers>();
        // In the middle of the held note.
        PlayTo((200 + 12 * 48 + 20) / 48.0 * 0.4);
        Assert.NotNull(Model.GetNowHoldingNote(0));
        // As if idols had performed, and a longer chain been broken.
        (Model.sMaxChainCount, Model.sGreatCount, Model.sGoodCount) = (15, 2, 1);
        Model.pSelectedCardIdListOfList.Add([0, 3]);
        Model.pQteValueList.Add(80);
        ZrRhythmViewPresenter.I!.CbPause();
        long sample = Model.lNowSample;
        // Taken before End, because the model is read again after the second start and has to give
        // the same text.
        string kept = Kept();
        EngineObject.DestroyNow(fingers.Object);
        End();
        Assert.Equal(1, Time.Scale);

        Start(Song(notes));
        // The song comes back paused, so the player is not thrown into running notes.
        Assert.True(ZrRhythmViewPresenter.GetIsPause());
        Assert.Equal((sample, kept), (Model.lNowSample, Kept()));
        Assert.Equal([0, 3], ZrRhythmViewPresenter.I!.GetSelectCard().GetPrevSelectedCardIdList());
        Step(30);
        Assert.Equal(sample, Model.lNowSample);
        Press(Key.Escape);
        new SceneObject("fingers").Add<ScriptedFingers>();
        PlayTo(10);
        // The held note had to be let go.
        Assert.Equal((20, 1, 0, 15), (Model.sPerfectCount, Model.sMissCount, Model.sLostCount, Model.sMaxChainCount));

        static string Kept() => string.Join(' ', (int[])
        [
            Model.sTotalScore, Model.NowChainCount.Value, Model.sMaxChainCount, Model.VoltageGauge.Value, Model.sPerfectCount,
            Model.sGreatCount, Model.sGoodCount, .. Model.pSelectedCardIdListOfList.SelectMany(pick => pick), .. Model.pQteValueList,
        ]);
    }

    [Fact]
    public void A_song_that_was_killed_while_idols_performed_goes_on_before_they_are_chosen()
    {
        Start(SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT));
        Step(60, 1 / 60.0);
        // The jump ends just before the performance, so at 16 seconds the idols are being chosen.
        // Going on must lead back to 12 to 14 seconds, where the choice has not begun.
        ZethRhythmManager.Resume_VandrelPractice(13.9f);
        PlayTo(16);
        ZrRhythmViewPresenter.I!.CbPause();
        End();
        Start(SampleSong.Param(ZrDef.eDIFFICULTY.DEBUT));
        Assert.InRange(Model.NowSeconds, 12, 14);
    }

    /// <summary>
    /// An empty file ends at once, while the longer text can be read for some way before it fails;
    /// neither may leave half-read values in the model.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("something else altogether, and long enough to be read as numbers for a while, but not to its end")]
    public void A_foreign_resume_file_is_deleted_and_changes_nothing(string content)
    {
        Files.Write(ZrDef.GetSerializePath(), content);
        Start(Song(new ZrChartNote(200, 1, 5, ZrDef.eNOTE_TYPE.NORMAL)));
        Assert.False(File.Exists(ZrDef.GetSerializePath()));
        Assert.Equal((0, 0, 0), (Model.sTotalScore, Model.VoltageGauge.Value, Model.pQteValueList.Count));
    }
}
