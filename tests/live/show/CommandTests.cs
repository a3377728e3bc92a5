/*
 * Checks what script commands do to stage, lights, effects and camera in the small show that
 * ShowTest builds. Each test hands Begin its lines grouped by second, then moves the paused live
 * to a chosen time with Seek and reads the controllers. Since the clock stands still there, a fade
 * can be checked at an exact fraction of its duration.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

public sealed class CommandTests : ShowTest
{
    [Fact]
    public void Late_lines_catch_up_but_for_a_single_light_and_the_first_key_of_a_floor_effect_decides()
    {
        // At second 2 the fades begun at second 1 are half done, so white on its way to black
        // gives 0.5. The red line for light 1 alone is not caught up, and the one for base 7 meets
        // no such base.
        Begin((1, """
            stageBase id=ALL, color=#000000FF, duration=2
            stageBase id=7, color=#FF0000FF
            stageLight id=all, color=#000000FF, duration=2
            stageLight id=1, color=#FF0000FF, duration=2
            circlingFX type=circle
            circlingFX id=3, type=circle, itemNum=8, circleRadius=3
            circlingFX id=3, type=circle, circleRadius=9
            circlingFX id=all, circleRadius=5, color=#00FF00FF, duration=2
            circlingFXSetPos id=3, posX=1
            circlingFXSetPos charaId=2, offsetZ=4
            """));
        Seek(2);
        var grey = new Color(0.5f, 0.5f, 0.5f);
        var lights = Live.InternalGetStageControllers(ZlDef.eSTAGETYPE.LIGHT);
        Assert.Equal([grey, grey, grey],
            [Live.InternalGetStageControllers(ZlDef.eSTAGETYPE.STANDARD)[0].GetColorNow(), lights[0].GetColorNow(),
                lights[1].GetColorNow()]);
        var floor = Live.InternalGetFloorControllerCirclingFX()!;
        var ring = floor.GetEffectByID(3)!;
        // The radius is halfway from the first 3 to 5, hence 4; the repeated line with 9 changes
        // nothing, nor does the green. The charaId line names no id yet moves ring 3 to that
        // idol's x of 2 and its own z of 4, replacing posX=1. The line without any id makes no
        // effect.
        Assert.Equal((4, Color.White, new Vector3(2, 0.03f, 4), false),
            (ring.GetCurrentCircleRange(), ring.GetCurrentColor(), ring.GetCenterPosition(), floor.CheckIDExist(-1)));
        // Going back before second 1 must take the effect away again.
        Seek(0.5f);
        Assert.False(floor.CheckIDExist(3));
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(ZlDef.eSPEC_MODE.FULL_60, true), InlineData(ZlDef.eSPEC_MODE.LOW_60, false)]
    public void Things_fall_once_they_are_made_and_only_the_full_show_glows(ZlDef.eSPEC_MODE mode, bool glows)
    {
        // The first play comes before anything is created and so has no effect; only the one at
        // second 2 starts the fall. The later lines give single values: sizeX replaces just the
        // width, and the bloom keeps its threshold of 0.7 when only the intensity is set.
        Begin(mode, (0, "fallingFX play\ncameraBloom enabled=true, threshold=0.7"),
            (1, "fallingFXCreate posY=5, startColor1=#FF0000FF\nfallingFX posX=1, sizeX=20\ncameraBloom intensity=1.2"),
            (2, "fallingFX play"));
        var fall = Live.InternalGetControllerFallingFX()!;
        var bloom = ZlPostProcessManager.GetOrCreateInstance().BloomCtrl!;
        Seek(1.5f);
        var particles = fall.GetBelow<SpaceParticles>(true)!;
        Assert.Equal((false, new Vector3(0, 5, 0), new Vector3(20, 15, 10)),
            (fall.IsPlaying(), particles.Object.LocalPosition, particles.ShapeBox));
        Assert.Equal((glows, glows), (bloom.Enabled, bloom is { Intensity: 1.2f, Threshold: 0.7f }));
        Seek(2);
        Assert.True(fall.IsPlaying());
    }

    [Fact]
    public void The_camera_is_fitted_to_an_idol_s_height_and_a_later_driver_has_the_last_word()
    {
        Assets.pCharaAssetBundleNames[2] = "ch012_t_0p50";
        Begin((1, "cameraOffsetY charaId=2"), (3, "cameraOffsetF charaId=2, focusY=2"), (5, "cameraOffsetF charaId=NONE"));
        // The 0p50 idol halves the camera's distance to a focus. At second 2 the rig is at (0, 0,
        // 2) and the focus is her place (2, 0, 0), giving (1, 0, 1). At 4 the focus is (0, 2, 0),
        // so (0, 0, 4) becomes (0, 1, 2). With NONE the rig's own place is back.
        foreach (var (second, place) in new (float, Vector3)[] { (2, new(1, 0, 1)), (4, new(0, 1, 2)), (6, new(0, 0, 6)) })
        {
            Seek(second);
            Step();
            Assert.Equal(0, Vector3.Distance(place, LiveCamera.Object.Position), 0.001f);
        }
        var held = new ZlCameraKizuna();
        held.Init_TypePosTarget(Live.theMainCamera, new(3, 1, 0), new(0, 2, 0));
        held.MainUpdate();
        Assert.Equal(0, Vector2.Distance(new(0.5f), LiveCamera.WorldToViewport(new(0, 2, 0)).XY()), 0.001f);
    }

    /// <summary>
    /// The pause gets a frame to take hold before the time is set. No frame follows, so a test that
    /// reads what is only updated per frame must step by itself.
    /// </summary>
    private static void Seek(float second)
    {
        ZethLiveManager.Pause(true);
        Step();
        ZethLiveManager.ForceSetLiveTime(second);
    }
}
