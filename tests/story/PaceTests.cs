/*
 * Checks when things happen in a played story: typing, voices, taps, the auto mode, motions and
 * answers. Each test writes a short script for Rig, lets a measured time pass with Run or Tap, and
 * then looks up scene objects by name or reads Said. In the shared Line the "!" follows the spoken
 * text, so its presence in Said tells that the story has gone past that line. Times are meant in
 * frames of a thirtieth of a second.
 */
using Kv;
using Troupe.Engine;

namespace Troupe.Tests.StoryTests;

public class PaceTests : GameTest
{
    // One second of typing, and three of voice.
    private const string Line = "allowSkipInput TRUE | text name=T | textSet target=T, text=12345678901234567890, typeWriter=true, voice=v"
        + " | textSet text=! | input";

    /// <summary>
    /// The "!" is for the compiler only. A missing object still gives null, which the last test
    /// relies on.
    /// </summary>
    private static SceneObject Find(string name) => CommonDef.ObjectFind(name)!;

    [Fact]
    public void One_tap_completes_a_line_and_the_next_goes_on()
    {
        var story = new Rig(Line).Run(0.5);
        var text = Find("T").Get<Text>()!;
        Assert.InRange(text.Revealed, 0.2, 0.6);
        Assert.Equal(["v"], story.Sounds);
        // At 0.5 seconds about half is typed. This tap only reveals the rest, and five seconds
        // without a tap, longer than the voice, must not move the story on.
        story.Tap();
        Assert.Equal(1, text.Revealed);
        Assert.DoesNotContain('!', story.Run(5).Said);
        Assert.Contains('!', story.Tap().Said);
    }

    [Fact]
    public void Two_turns_can_be_made_twice_and_three_digits_are_a_colour()
    {
        const string turn = "rotate target=A, z=720, duration=1, easeType=Linear";
        var story = new Rig($"spriteEmpty name=A | color target=A, color=0f0, duration=0 | {turn} | wait 1.2 | {turn} | wait 5");
        story.Run(0.5);
        Assert.InRange(Find("A").Angles.Z, 300, 420);
        Assert.Equal(new Color(0, 1, 0), Find("A").Get<Image>()!.Color);
        // The second turn begins at 1.2 seconds, so at 1.7 it is half done, near 360 like the
        // first at 0.5. Had the first left the angle at 720, there would be nothing left to turn.
        story.Run(1.2);
        Assert.InRange(Find("A").Angles.Z, 300, 420);
    }

    [Fact]
    public void Typing_allocates_nothing()
    {
        // At twenty characters a second, 2000 take about 100 seconds, so typing surely goes on
        // while garbage is measured. The range below confirms it.
        new Rig($"text name=T | textSet target=T, text={new string('あ', 2000)}, typeWriter=true").Run(0.3);
        AssertNoGarbage(() => Step(10));
        Assert.InRange(Find("T").Get<Text>()!.Revealed, 0.001, 0.999);
    }

    [Fact]
    public void The_auto_mode_waits_for_the_voice_and_its_pause_but_not_for_endless_motions()
    {
        var story = new Rig("spriteEmpty name=A | move target=A, x=9, loopCount=-1 | " + Line);
        CharagekiManager.SetAutoTapSettings(true, 1);
        // Three seconds of voice and a pause of one make 4: nothing at 3.9, the next text by 4.4.
        // The endless move of A must not hold this up.
        Assert.DoesNotContain('!', story.Run(3.9).Said);
        Assert.Contains('!', story.Run(0.5).Said);
    }

    [Fact]
    public void Switching_the_auto_mode_in_a_spoken_line_counts_at_once()
    {
        var story = new Rig(Line);
        CharagekiManager.SetAutoTapSettings(true, 1);
        story.Run(1.5);
        CharagekiManager.SetAutoTapSettings(false, 1);
        // Typing was complete after one second, so a single tap goes on even though the voice
        // still speaks.
        Assert.Contains('!', story.Run(0.1).Tap().Said);

        story = new Rig(Line).Run(1.5);
        CharagekiManager.SetAutoTapSettings(true, 1);
        // The time before the switch counts as well: 1.5 + 2.4 = 3.9 is still too early, and 0.3
        // more passes the 4 seconds.
        Assert.DoesNotContain('!', story.Run(2.4).Said);
        Assert.Contains('!', story.Run(0.3).Said);
    }

    [Theory]
    [InlineData("TRUE", 200)]
    [InlineData("FALSE", 0)]
    public void A_double_tap_hurries_to_the_next_stop_where_that_is_allowed(string allows, float reached)
    {
        // The first tap is followed by more than the 0.3 seconds of DoubleTapDuration, so it stays
        // a single tap and hurries nothing.
        var story = new Rig($"allowSkipInput {allows} | spriteEmpty name=A | fade inout=false, duration=9, color=ff0000 | wait 9"
            + " | move target=A, x=200, duration=9 | wait 9 | skipInput | textSet text=!").Run(0.3).Tap().Run(0.5);
        Assert.Equal(0, Find("A").LocalPosition.X);
        // Presses of two taps in a row lie five frames apart, about 0.17 seconds, and so make a
        // double tap. It completes fade and move but halts at skipInput, which leaves Said empty.
        story.Tap().Tap();
        Assert.Equal((reached, reached > 0, ""), (Find("A").LocalPosition.X, CharagekiManager.I!.fadeImage.Alpha == 1, story.Said));
    }

    /// <summary>
    /// Motions start at x=10, so halfway to 110 is 60. The name "linear" is not taken for Linear:
    /// 85 is three quarters of the way, as with an ease that slows down. Incremental adds 100 in
    /// each of three loops and reaches 310, and 7.5 endless rounds stand at half a round. In the
    /// last row x=7 replaces x=5, while x=8=9 and X=3 have no effect.
    /// </summary>
    [Theory]
    [InlineData("move x=110, duration=1, easeType=Linear", 0.5, 60)]
    [InlineData("move x=110, duration=1, easeType=linear", 0.5, 85)]
    [InlineData("move x=110, duration=1, easeType=InOutQuart", 0.5, 60)]
    [InlineData("move x=110, duration=0.5, from=true", 1, 10)]
    [InlineData("move x=110, duration=0.5, loopCount=2, loopType=Yoyo", 2, 10)]
    [InlineData("move x=110, duration=0.5, loopCount=3, loopType=Incremental", 2, 310)]
    [InlineData("move x=110, duration=1, loopCount=-1, easeType=Linear", 7.5, 60)]
    [InlineData("jump x=110, duration=0.5, power=50", 1, 110)]
    [InlineData("shakePosition x=50, duration=0.5", 1, 10)]
    [InlineData("punchPosition x=50, duration=0.5", 1, 10)]
    [InlineData("posLocal x=5, x=7, x=8=9, X=3", 0.1, 7)]
    public void Motions_arrive_where_they_should(string line, double seconds, float x)
    {
        // Two frames are added to the time. A linear move covers about 3.3 per frame, so the
        // tolerance of 0.5 would not hide a wrong frame.
        new Rig($"spriteEmpty name=A, x=10 | {line}, target=A | input").Run(seconds + 2 / 30.0);
        Assert.Equal(x, Find("A").LocalPosition.X, 0.5);
    }

    [Fact]
    public void A_dramas_own_answers_hold_the_story_until_one_is_chosen()
    {
        // The first input holds the story until the prefab "own" is registered below. Button 9
        // does not exist on it and must do no harm.
        var story = new Rig("input | selector prefab=own | selectorSet button=1, text=はい | selectorSet button=9, text=x"
            + " | selectorShow true | textSet text={_SELECTION}").Run(0.1);
        var own = new SceneObject("own") { Active = false }.Add<CharagekiSelector>();
        own.selectKvButtons = [new SceneObject("yes", own.Object).Add<Client.KvButtonFast>()];
        own.selectTexts = [own.Object.Add<Text>()];
        own.Object.Active = true;
        CharagekiManager.RegisterExternalData(ExternalData.CreateTemplate("own", own.Object));
        own.Enabled = false;

        // One tap passes the input; the other must not pass the open question.
        story.Tap().Tap();
        var shown = Find(CommandSelector.c_SELECTORCUSTOMNAME).Get<CharagekiSelector>()!;
        shown.Enabled = shown.selectKvButtons[0].Enabled = true;
        Assert.Equal(("はい", ""), (shown.selectTexts[0].Content, story.Run(0.1).Said));
        shown.selectKvButtons[0].OnPointerClick(default!);
        Assert.Equal("1", story.Run(0.1).Said);
    }

    [Fact]
    public void A_missing_picture_or_parent_does_not_stop_the_story_and_allOff_leaves_the_stage()
    {
        var story = new Rig("sprite name=A, file=../../gone | spriteShow name=A, TRUE | sprite name=B, parent=gone"
            + " | prefab name=C, file=gone | prefab name=D, file=Air/snow | spriteOff target=Canvas2D | input | allOff | input").Run(0.5);
        // A missing file still leaves the object A, but a missing parent or prefab leaves none for
        // B and C.
        Assert.Equal([true, false, false, true], "ABCD".Select(name => Find($"{name}") is not null));
        story.Tap();
        Assert.Equal([false, false, true], new[] { "A", "D", "CharagekiBaseObject" }.Select(name => Find(name) is not null));
        Assert.Empty(story.Errors);
    }
}
