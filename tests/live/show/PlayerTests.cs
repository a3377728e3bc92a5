/*
 * Covers the animation players, the ramp curves, the text formats and the cue player of a
 * performance. The animation tests use clips from Walk, whose z position equals the clip time in
 * seconds, so an object's place tells which moment is shown. Their events reach the Ear on the
 * same object, which lists them in the order heard. The text tests compare what is read with what
 * was written, and the audio test counts the sources that sound.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

public sealed class PlayerTests : ShowTest
{
    [Fact]
    public void A_player_fires_events_once_keeps_the_times_of_its_clips_and_holds_the_last_pose()
    {
        var player = Player<ZlAnimation>(Walk("a", 6, ClipWrap.Once, 0.5f, 1, 1.5f), Walk("b", 9, ClipWrap.Once));
        player.SetClipFlag("a", true);
        player.SetSpeed(2);
        // Starting at 1 with speed 2, four quarter seconds bring the clip to 3. The event at 0.5
        // lies before the start and stays unheard, while the one exactly at 1 counts.
        player.Play(1);
        Step(4, 0.25);
        Assert.Equal([1, 1.5f], player.Get<Ear>()!.Heard);
        player.SetActiveClip("b");
        player.Play(0);
        Step(8, 0.25);
        Assert.Equal(4, player.Object.LocalPosition.Z);
        player.SetActiveClip("a");
        Assert.Equal(5, player.GetActiveAnimTime());
        // Three more quarter seconds at speed 2 add 1.5 to 5 and pass the length of 6. The pose
        // stays at the end although the time already reads 0, so IsActiveClipEnd is what tells the
        // end.
        Step(3, 0.25);
        Assert.Equal((6, 0, true), (player.Object.LocalPosition.Z, player.GetActiveAnimTime(), player.IsActiveClipEnd()));
    }

    [Fact]
    public void A_digital_player_shows_whole_frames_and_on_the_live_s_clock_a_loop_is_heard_once_a_round()
    {
        var player = Player<ZlAnimationDigital>(Walk("a", 1, ClipWrap.Once));
        // At 30 frames a second 0.049 s is frame 1.47 and 0.051 s is frame 1.53, so the nearest
        // frame is shown: first 1, then 2. Cutting off the fraction would show frame 1 both times.
        Step(1, 0.049);
        Assert.Equal(1 / 30f, player.Object.LocalPosition.Z, 0.0001f);
        Step(1, 0.002);
        Assert.Equal(2 / 30f, player.Object.LocalPosition.Z, 0.0001f);

        // The live player takes its time from the show, which therefore has to run first. In 2.25
        // rounds the event at 0 is due three times and the one at 0.5 twice. The final 0.25 would
        // be frame 7.5, so this player does not snap to the clip's 30 frames.
        Begin();
        var loop = Player<ZlAnimationDigitalLive>(Walk("a", 1, ClipWrap.Loop, 0, 0.5f));
        Wait(2.25);
        Assert.Equal([0, 0.5f, 0, 0.5f, 0], loop.Get<Ear>()!.Heard);
        Assert.Equal(0.25f, loop.Object.LocalPosition.Z, 0.0001f);
    }

    [Theory]
    [InlineData(true, false, 0, 1)]
    [InlineData(true, true, -1, 1)]
    [InlineData(false, false, 1, 0)]
    [InlineData(false, true, 1, -1)]
    public void Ramps_run_between_their_ends_on_either_side_of_the_line(bool rises, bool negative, float from, float to)
    {
        var line = ZethAnimationCurve.CreateCurve_Linear(rises, negative);
        var early = ZethAnimationCurve.CreateCurve_EaseOut(rises, negative);
        var late = ZethAnimationCurve.CreateCurve_EaseIn(rises, negative);
        Assert.All([line, early, late], curve => Assert.Equal((from, to), (curve.At(0), curve.At(1))));
        // A quarter of the way along, a ramp from -1 to 1 stands at (-3 + 1) / 4 = -0.5.
        Assert.Equal((3 * from + to) / 4, line.At(0.25f), 0.0001f);
        // EaseIn lies below the line at the middle and EaseOut above it, for falling ramps too;
        // there EaseIn is the one that has dropped further.
        Assert.True(late.At(0.5f) < line.At(0.5f) && line.At(0.5f) < early.At(0.5f));
    }

    [Fact]
    public void The_text_of_a_performance_may_end_early_but_not_among_its_objects()
    {
        // The header mixes all three kinds of line ending and both spellings of the booleans on
        // purpose. After it come the number of objects and one row for each.
        static ZlPerformanceTxt Read(string objects) =>
            ZlPerformanceTxt.Import(System.Text.Encoding.UTF8.GetBytes("true\r\nFalse\r3.5\n20\nrig\nNULL\nsky\ncam\nface\n" + objects));
        // A row of three parts is template, motion and face; one of two parts is template and
        // face, so b has no motion. A null part reads as empty, but the NULL after the rows is
        // kept as text. What follows it may be missing and takes its default.
        var text = Read("2\na::move::null\nb::smile\nNULL\n");
        Assert.Equal(["a", "b", "move", "", "", "smile"],
            [.. text.pPaths_ObjTemplate, .. text.pPaths_ObjMotion, .. text.pPaths_FacialAnimClip]);
        Assert.Equal((3.5f, "", "NULL", 1), (text.fDuration, text.pPath_2dTemplate, text.pPath_AcbFile, text.fCamOffsetHeightScale));
        // Two rows are announced and one is there, which must throw and not yield a shorter list.
        Assert.Throws<FormatException>(() => Read("2\na::b\n"));
    }

    [Fact]
    public void The_texts_of_cuts_and_of_their_cues_read_back_as_they_were_written()
    {
        string file = Path.Combine(Files.DataFolder, "cut.txt");
        var bond = new ZlKizunaTxt
        {
            fDuration = 4.5f, bHideStage = true, pChara_Pos = [new(1.5f, 2, -3), Vector3.Zero], pChara_KeyName = ["", "right"],
            pChara_KeyFacial = ["smile", ""], pPath_Props = ["chair"], pPath_SeAcb = "sound", pSerif = new() { fDelay = 0.25f },
        };
        bond.Export(file);
        Assert.True(ZlUtility.DeepCompare(bond, ZlKizunaTxt.Import(File.ReadAllBytes(file))));
        // Proves that the comparison can fail at all; without it the check above would say little.
        Assert.False(ZlUtility.DeepCompare(bond, new ZlKizunaTxt()));

        var cues = new ZlAudioIo
        {
            pPathAcbFile = "a.acb",
            pKeyList = [new() { pCueName = "x" }, new() { eType = ZlAudioPlayer.eAUDIOTYPE.VOICE, fStartTime = 0.5f }],
        };
        // Export is given the path of the sheet but writes the text beside it under .txt, which is
        // why the same file is read back, now with the cues in place of the cut.
        ZlAudioIo.Export(Path.ChangeExtension(file, "acb"), cues);
        Assert.True(ZlUtility.DeepCompare(cues, ZlAudioIo.Import(File.ReadAllBytes(file))));
    }

    [Fact]
    public void A_cut_s_cues_sound_on_time_and_wait_in_a_pause_and_hits_leave_no_garbage()
    {
        var audio = new SceneObject("audio").Add<KvAudioManager>();
        var sheet =
            KvAudioManager.LoadAcbData("cut", CueSheetWriter.Write([new CueSource("a", 0, new float[48_000])], withBank: false).Sheet, "");
        var player = new SceneObject("cut").Add<ZlAudioPlayer>();
        player.audioKeyList =
            [new() { pCueName = "a" }, new() { pCueName = "a", fStartTime = 0.5f }, new() { pCueName = "a", fStartTime = 0.9f }];
        player.autoPauseByTimeScale = true;
        player.Init(sheet);
        // The cue lasts a second. At 0.4 only the first sounds, and the paused three seconds
        // neither end it nor start another. At 0.6 the second has joined in. Stop also cancels the
        // cue due at 0.9, which would otherwise be heard at 1.1.
        player.Play();
        Wait(0.4);
        Time.Scale = 0;
        Wait(3);
        Assert.Equal(1, Sounding());
        Time.Scale = 1;
        Wait(0.2);
        Assert.Equal(2, Sounding());
        player.Stop(ZlAudioPlayer.eAUDIOTYPE.SE);
        Wait(0.5);
        Assert.Equal(0, Sounding());

        AssertNoGarbage(() =>
        {
            for (int hit = 0; hit < 20; hit++, Wait(0.1)) KvAudioManager.PlayHit(sheet, "a");
        });
        // With a hit every tenth of a second, those of the last second are still sounding; the
        // oldest is just ending, hence 9 or 10.
        Assert.InRange(Sounding(), 9, 10);

        int Sounding() => audio.GetAllBelow<KvAudioSource>().Count(source => !source.IsSilent);
    }

    private static T Player<T>(params Clip[] clips) where T : Component
    {
        var at = new SceneObject("player").Add<Ear>().Object;
        at.Add<ClipPlayer>().Clips = [.. clips];
        return at.Add<T>();
    }

    /// <summary>
    /// The event argument is twice the time because Hear takes a whole number and halves it: 1.5
    /// travels as "3". Event times must therefore be multiples of half a second.
    /// </summary>
    private static Clip Walk(string name, float length, ClipWrap wrap, params float[] events) => new()
    {
        Name = name, Length = length, Wrap = wrap, Rate = 30,
        Tracks = [new() { Property = "position.z", Keys = $"0 0; {length} {length}" }],
        Events = [.. events.Select(time => new ClipEvent { Time = time, Call = nameof(Ear.Hear), With = $"{time * 2}" })],
    };

    private sealed class Ear : Component
    {
        public List<float> Heard { get; } = [];

        public void Hear(int halfSeconds) => Heard.Add(halfSeconds / 2f);
    }
}
