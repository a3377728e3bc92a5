/*
 * Runs a whole show and checks what its clock does to dances, faces, cameras, stage and sound. A
 * test changes Settings or Assets before it calls Begin, hands Begin script lines keyed by second,
 * then moves time with Wait or Step. Pauses, seeks and cuts go through the static ZethLiveManager,
 * and the results are read back from it, from the bones, LiveCamera, the idols' materials and
 * Logged.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.ZlDef.PerformanceState;

namespace Troupe.Tests.LiveTests;

public sealed class ShowTests : ShowTest
{
    [Fact]
    public void Dances_faces_and_camera_follow_the_clock_through_a_pause_the_end_and_a_seek()
    {
        Settings.animOffset.enable_DANCE = true;
        Begin();
        Wait(1);
        AssertAt(1, face: 1);
        ZethLiveManager.Pause(true);
        Wait(1);
        AssertAt(1, face: 1);
        ZethLiveManager.Pause(false);
        Wait(5);
        AssertAt(6, face: 4);
        AssertNoGarbage(() => Wait(0.5));
        Wait(4);
        // The waits add up to 10.5 seconds of dance, so the clock has to stop at 10 and not run
        // past the end.
        Assert.Equal((true, 10), (ZethLiveManager.IsEnd(), ZethLiveManager.GetLiveTime()));

        ZethLiveManager.Pause(true);
        Step();
        // A seek lands on a frame: 2.004 lies 0.004 from 2, four times what AssertAt tolerates, so
        // the time must be rounded. The seek also takes the show out of its end while it is
        // paused.
        ZethLiveManager.ForceSetLiveTime(2.004f);
        Assert.False(ZethLiveManager.IsEnd());
        AssertAt(2, face: 2);
        EngineObject.DestroyNow(Live.Object);
        // Destroyed while still paused, the show must leave a time scale of 1 behind and count as
        // ended.
        Assert.Equal((1, true), (Time.Scale, ZethLiveManager.IsEnd()));
        Assert.Empty(Logged);

        // Bones and camera stand as far along Z as seconds have passed, so that a position reads
        // as a time; the second idol is half a second ahead. The face has a pace of its own and is
        // passed separately: 4 at second 6.
        static void AssertAt(float second, float face) => Assert.Equal([second, second, second + 0.5f, second, face],
            [ZethLiveManager.GetLiveTime(), Bone(0, "root").Z, Bone(1, "root").Z, LiveCamera.Object.Position.Z, Bone(1, "face").Z],
            (a, b) => Math.Abs(a - b) < 0.001f);
    }

    [Theory]
    [InlineData(ZlDef.eSPEC_MODE.FULL_30, false), InlineData(ZlDef.eSPEC_MODE.LOW_30, true)]
    public void At_thirty_frames_clock_dance_and_camera_move_in_thirtieths(ZlDef.eSPEC_MODE mode, bool isLow)
    {
        Begin(mode, (0.51f, "camera pers=20"));
        for (int frame = 1; frame <= 40; frame++)
        {
            Step(1, 1 / 50.0);
            // Fifty steps a second against thirty frames make 0.6 frames a step. Step 1 gives 0.6,
            // rounded to frame 1, and step 2 gives 1.2, still frame 1. Multiples of 0.6 never end
            // in a half, so the rounding has no ties.
            float now = MathF.Round(frame * 0.6f) / 30;
            // The cue at 0.51 falls between frames 15 (0.5) and 16 (0.533), so the angle may
            // change only at step 26, where 15.6 rounds to 16.
            Assert.Equal([now, now, now, now > 0.51f ? 20 : ZlDef.s_CAMERAPERS],
                [ZethLiveManager.GetLiveTime(), Bone(0, "root").Z, LiveCamera.Object.Position.Z, LiveCamera.FieldOfView],
                (a, b) => Math.Abs(a - b) < 0.001f);
        }
        Assert.Equal((30, isLow), (Time.TargetRate, ZethLiveManager.IsHardwareSpec_LOW()));
    }

    [Fact]
    public void Each_idol_s_cut_sounds_the_first_cue_of_a_shared_sheet_and_falls_silent_when_it_is_stopped()
    {
        var audio = new SceneObject("audio").Add<KvAudioManager>();
        CueSource[] cues = [new("first", 0, new float[96_000]), new("second", 1, new float[4800])];
        var sheet = new KvAssetByte { filename = "chime", data = CueSheetWriter.Write(cues, withBank: false).Sheet };
        // This has to come before the sheet is added: the sheet is a KvAssetByte too, and Single
        // would throw on finding two.
        var text = Assets.pObjChara[0].OfType<KvAssetByte>().Single();
        text.data = [.. text.data, .. "chime\n"u8];
        Assets.pObjChara = Assets.pObjChara.ConvertAll(objects => (object[])[.. objects, sheet]);
        Begin();
        // Going back to slot 0 shows that a cut can be started again. Each start must silence the
        // cut before it, or two cues would be listed.
        foreach (int slot in (int[])[0, 1, 0])
        {
            ZethLiveManager.PlayPerformance(slot, Performance, 0);
            Wait(1);
            Assert.Equal(["first"], Sounding());
        }
        ZethLiveManager.StopPerformance();
        Wait(0.1);
        Assert.Empty(Sounding());
        Assert.Empty(Logged);

        IEnumerable<string> Sounding() => audio.GetAllBelow<KvAudioSource>().Where(x => !x.IsSilent).Select(x => x.cueName);
    }

    [Theory]
    [InlineData(0.9), InlineData(1.1)]
    public void The_clock_stays_with_music_that_runs_slow_or_fast_and_never_goes_back(double pace)
    {
        Begin();
        for (int frame = 1; frame <= 300; frame++)
        {
            float before = ZethLiveManager.GetLiveTime();
            ZethLiveManager.FollowMusic(frame * Frame * pace);
            Wait(Frame);
            // Taking the earlier time as a lower bound is what forbids a step back. After 300
            // frames music at 0.9 or 1.1 is thirty frames away from an unguided clock, so the
            // clock must really be steered.
            Assert.InRange(ZethLiveManager.GetLiveTime(), Math.Max(before, frame * Frame * pace - 0.04), frame * Frame * pace + 0.04);
        }
    }

    [Fact]
    public void A_cut_takes_camera_and_stage_gives_them_back_and_delays_the_end()
    {
        Begin((0, "camera pers=20\nchara id=0, color=#FF0000FF"), (9.5f, "camera pers=40"));
        var floor = Live.rootSTAGE.Find("floor")!;
        Wait(8);
        // With 5 as the last argument the cut does not begin at once, and the state remains Dance;
        // the calls with 0 take effect.
        ZethLiveManager.PlayPerformance(1, Performance, 5);
        Assert.Equal(Dance, ZethLiveManager.GetPerformState());
        ZethLiveManager.PlayPerformance(0, Performance, 0);
        Wait(1);
        ZethLiveManager.PlayPerformance(2, Performance, 0);
        Wait(1.5);
        var cut = Idol(2).GetActivePerformanceCut()!;
        // The dance has passed its end (8 + 1 + 1.5 = 10.5 seconds), but the show is not over
        // while a cut is running.
        Assert.Equal(("PERFORM_ch012_[0]", Performance, false), (cut.Name, ZethLiveManager.GetPerformState(), ZethLiveManager.IsEnd()));
        Assert.Equal(1.5f, cut.Object.FindBelow("face")!.LocalPosition.Z, 0.001f);
        // The cut's own camera wins over the script's angle of 20, and the floor is out of the way
        // at a height of 1000. The idols' dance materials are taken off meanwhile, and the
        // script's red is not on them.
        Assert.Equal((7, 30, 1000), (LiveCamera.Object.Position.Y, LiveCamera.FieldOfView, floor.Position.Y));
        Assert.All(Live.InternalGetModelControllers(), idol => Assert.Null(idol!.GetRenderers()[0].Material));
        Assert.Equal(Color.White, Idol(0).GetMaterials()[0]!.ColorOf(ZlDef.s_SHADERPARAM_COLOR));

        Wait(0.6);
        // The cut ends after 2 seconds, and 2.1 have passed. The angle is 40 and not 20, because
        // the script line of second 9.5, which fell within the cut, must have taken effect by now.
        Assert.Equal((0, 40, 2, true), (LiveCamera.Object.Position.Y, LiveCamera.FieldOfView, floor.Position.Y, ZethLiveManager.IsEnd()));
        Assert.All(Live.InternalGetModelControllers(), idol => Assert.NotNull(idol!.GetRenderers()[0].Material));
        Assert.Equal(new Color(1, 0, 0), Idol(0).GetMaterials()[0]!.ColorOf(ZlDef.s_SHADERPARAM_COLOR));

        // After the end a cut holds its last pose.
        ZethLiveManager.PlayPerformance(2, Performance, 0);
        Wait(3);
        Assert.Equal((Performance, 2), (ZethLiveManager.GetPerformState(), cut.Object.FindBelow("root")!.LocalPosition.Z));
    }

    /// <summary>
    /// The lines start at second 4 and are looked at in second 5, so a duration of 2 is half done:
    /// 20 to 40 gives 30, and with easeVal=2 a quarter of the way (0.5 squared), 25. An angle of
    /// 12.6 means that no pers was applied. Only values that cannot be read cost a warning, and the
    /// rest of their line still counts.
    /// </summary>
    [Theory]
    [InlineData("camera pers=30", 30)]
    [InlineData("camera   pers=20,  pers= 30 ,", 30)]
    [InlineData("camera pers=30\ncamera pers=31", 31)]
    [InlineData("// camera pers=30\n  // x\nCamera pers=30\n \ncamera pers =30\ncamera duration=0,,pers=30", 12.6f)]
    [InlineData("camera pers=30, effect=none", 12.6f)]
    [InlineData("camera pers=30, spGroupId=1\ncamera pers=40, spGroupId=2\ncamera pers=50, spGroupId=3", 30)]
    [InlineData("camera pers=20\ncamera pers=40, duration=2", 30)]
    [InlineData("camera pers=20\ncamera pers=40, duration=2, easeInOut=True, easeVal=2", 25)]
    [InlineData("camera pers=30, duration=soon\nbgColor color=#123", 30, 2)]
    public void Lines_are_read_to_the_letter_and_catch_up_after_a_seek(string lines, float angle, int warnings = 0)
    {
        Begin((4, lines));
        ZethLiveManager.Pause(true);
        Step();
        ZethLiveManager.ForceSetLiveTime(5);
        Step();
        Assert.Equal(angle, LiveCamera.FieldOfView, 0.001f);
        Assert.Equal(warnings, Logged.Count);
    }

    [Fact]
    public void A_seek_back_runs_the_script_again_and_mirrored_places_count_from_the_other_end()
    {
        Settings.flipCharaPos = true;
        Settings.viewSliceCameras.Add(new() { cameraTemplateObjPath = "rig" });
        // The later line is given first, so the order of the list must not matter. The other is
        // due at 0.0166 and is already in force when Begin returns.
        Begin((3, "chara id=0, show=true\ncameraSV id=0, ctrl=camera"),
            (0.0166f, "chara id=0, color=#FF0000FF, show=false\ncameraSV id=0, ctrl=camera, enabled=true, rectX=0.5, rectW=0.5"));
        var slice = ZlTimelineControlItemList<ZlCameraSliceViewItem>.GetItem(0)!.RenderCamera;
        Assert.Equal((2, new Rect(0.5f, 0, 0.5f, 1)), (Idol(0).Object.Position.X, slice.Viewport));
        // The script hides id 0, yet the last idol disappears: with flipCharaPos on, ids count
        // from the other end.
        Assert.Equal([true, true, false, true], Seen());
        ZethLiveManager.PlayPerformance(0, Performance, 0);
        Assert.False(slice.Enabled);
        Wait(4);
        Assert.Equal([true, true, true, false], Seen());
        ZethLiveManager.ForceSetLiveTime(1);
        // Seen is read without a Step in between, so the seek itself must run the script from its
        // start up to second 1.
        Assert.Equal([true, true, false, true], Seen());

        bool[] Seen() => [.. Live.InternalGetModelControllers().Select(idol => idol!.GetRenderers()[0].Enabled), slice.Enabled];
    }

    [Fact]
    public void Bundles_that_do_not_fit_are_refused_by_name_and_leave_nothing_behind()
    {
        (Action Spoil, string Message)[] faults =
        [
            (() => Assets.pObjKizuna = [], "Kizuna Serif class must NOT be NULL!!"),
            (() => Assets.pManualInputData.pDanceMotionNames[2] = "other", "AnimClip for Skeleton(t) is NULL!!"),
            (() => Assets.pObjChara[1] = [], "AnimClip for Skeleton(1) is NULL!!"),
            (() => Settings.charaPackList.RemoveAt(0), "AssetBundle CHARA Count != Setting Chara Count(3 / 2)"),
            (() => Assets.pObjDataEx[1] = [], "FacialMotion not found : smile"),
            (() => Assets.pObjDataEx.RemoveAt(0), "Chara Num != DataEx Num !! (3/2)"),
            (() => Assets.pObjData = [], "ZlSettings NOT Found inside AssetBundle!!"),
        ];
        int roots = Scene.Roots.Count;
        // Nothing in this loop undoes a fault before the next one is made, so mind the order of
        // the list when adding to it.
        foreach (var (spoil, message) in faults)
        {
            spoil();
            Assert.Equal("[ZethLiveAssetBundle] " + message, Read(out var show).ErrorMessage);
            show.DisposeGameObjects();
            EngineObject.Destroy(Live.Object);
            Step();
            // The roots are counted after the disposal, the Destroy and a Step: a refused show may
            // hold objects until it is disposed, but none after that.
            Assert.Equal(roots, Scene.Roots.Count);
        }
    }
}
