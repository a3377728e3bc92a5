/*
 * Checks the controllers of stage parts, screens, particles and camera effects. Some tests build a
 * part with Part, call its Init and drive it by hand; others register it in Assets and name it in
 * Settings before Begin, then let script lines drive it. Results are read from the materials,
 * textures and living particles, that is, from what would be drawn. Where a show runs, Wait moves
 * its clock, and pauses and cuts go through ZethLiveManager.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.LiveTests;

/// <summary>The parts of a stage and its effects, within a running show.</summary>
public sealed class StagePartTests : ShowTest
{
    private const string Tint = ZlDef.s_SHADERPARAM_COLOR;
    private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>
    /// The mesh gets its material before the controller is added, so that Init finds something to
    /// colour. The material is handed over as it is, which lets two parts share one.
    /// </summary>
    private static T Part<T>(Material material) where T : Component
    {
        var part = new SceneObject("part");
        part.Add<MeshView>().Material = material;
        return part.Add<T>();
    }

    [Fact]
    public void A_light_has_its_own_colour_and_a_built_part_gives_the_shared_one_back()
    {
        var shared = new Material("Scenery");
        var wall = Part<ZlStageControllerStandard>(shared);
        var light = Part<ZlStageControllerLight>(shared);
        var glow = Part<ZlStageControllerCyalume>(new Material("Lamps"));
        wall.Init(wall.Object);
        light.Init(light.Object);
        glow.Init(glow.Object, true, Green);
        wall.TweenColor(Red, default);
        light.TweenColor(Color.Black, new(2, Elapsed: 1));
        glow.TweenColor(Blue.WithAlpha(0.5f), default);

        // The wall colours the shared material itself. The light, built on the same one, must not:
        // its tween from white to black is 1 of 2 seconds along, so its red is 0.5 while the
        // shared material is fully red.
        Assert.Equal((Red, 0.5f), (shared.ColorOf(Tint), light.Get<MeshView>()!.Material!.ColorOf(Tint).R));
        // Of the blue it is sent, the glow takes only the alpha; the green given to Init remains.
        Assert.Equal(Green.WithAlpha(0.5f), glow.GetColorNow());
        EngineObject.DestroyNow(wall.Object);
        // The wall changed a material that others use, so its destruction must put the white back.
        Assert.Equal(Color.White, shared.ColorOf(Tint));
    }

    [Fact]
    public void Order_lights_go_round_on_the_beat_and_stand_still_without_a_duration()
    {
        var lamps = Part<ZlStageControllerOrderLight>(new Material("Lamps"));
        lamps.Init(lamps.Object);
        // Not a whole number of frames, so that a lost remainder would add up.
        lamps.SetTargetColors([Red, Green, Blue], new(0.21f));
        // An empty list must leave the running round alone, or the lamps would not be green below.
        lamps.SetTargetColors([], default);
        Wait(0.21 * 50);
        // Counting red as the first beat, the fiftieth is the second of its round (16 times 3,
        // plus 2), which is green. A small error on every beat would have moved the lamps well
        // away from it by then.
        Assert.True(lamps.GetColorNow().G > 0.9f);
        lamps.SetTargetColors([Blue, Red], default);
        Wait(0.1);
        // Without a duration the first colour of the list is taken and kept.
        Assert.Equal(Blue, lamps.GetColorNow());
    }

    [Theory]
    [InlineData(ZlDef.eSPEC_MODE.FULL_60)]
    [InlineData(ZlDef.eSPEC_MODE.LOW_60)]
    public void A_screen_shows_its_own_camera_or_in_the_light_show_a_still(ZlDef.eSPEC_MODE mode)
    {
        var material = new Material("Backscreen");
        var screen = Part<ZlStageControllerBackscreen>(material);
        // The number reappears in the name of the texture that the screen is expected to show,
        // sub_03.
        screen.renderId = 3;
        screen.Name = "screen";
        Assets.pObjStage = [.. Assets.pObjStage!, screen.Object];
        Assets.pObjData = [.. Assets.pObjData!, new SceneObject("fx")];
        Settings.stageTemplate_SCREEN = ["screen"];
        Settings.BackScreen_FXPath = ["fx", "fx", "fx"];
        Settings.BackScreen_TexPath = ["ring"];
        // Three effects are set up, so their ids run from 0 to 2. The cue for 3 fits none and must
        // leave 2 active.
        Begin(mode, (0.1f, "cameraRT fxId=2"), (0.2f, "cameraRT fxId=3"));
        Wait(0.3);

        var main = Live.InternalGetCameraControllerRT()!;
        bool isFull = mode == ZlDef.eSPEC_MODE.FULL_60;
        // The light show keeps the chosen id as well, but neither its camera nor an effect is
        // switched on.
        Assert.Equal((2, isFull), (main.GetActiveFxId(), main.GetRenderCamera().Enabled));
        Assert.Equal([false, false, isFull], main.GetFxTemplates().Select(effect => effect!.Active));
        Assert.Equal(new Vector3(100, 600, -10), main.Object.Position);
        var shown = material.TextureOf("_MainTex")!;
        Assert.Equal(isFull ? "sub_03" : "ring", shown.Name);
        EngineObject.DestroyNow(Live.rootSTAGE);
        EngineObject.DestroyNow(Live.rootRENDERTARGET);
        // The screen's own render texture goes with the stage and its targets, while the still is
        // an asset and must survive them.
        Assert.Equal(isFull, shown.IsDestroyed);
        Assert.Empty(ZlTimelineControlItemList<ZlBackscreenItem>.GetItems);
    }

    [Fact]
    public void Glow_sticks_follow_the_lives_clock_and_show_new_colours_when_they_are_applied()
    {
        var material = new Material("GlowSticks");
        var crowd = Part<ZlCyalumeClip>(material);
        crowd.parameter = new() { colors = [Red, Red] };
        crowd.Name = "crowd";
        Assets.pObjStage = [.. Assets.pObjStage!, crowd.Object];
        Settings.stageTemplate_CYALUME = ["crowd"];
        Begin((1, "cyalume colorId=1, color=#0000FFFF, colorBoost=2, duration=2, animId=7"), (3.5f, "cyalume apply=true"));
        Wait(2);
        // One second after its cue the new colour is still held back; only the apply line at 3.5
        // brings it into the texture.
        Assert.Equal([255, 0, 0, 255, 255, 0, 0, 255], Screen.Read(material.TextureOf("_ColorTex")!));
        ZethLiveManager.Pause(true);
        Wait(1);
        // The pause stopped the clock at second 2, halfway through the boost's way from 1 to 2,
        // hence 1.5. Had the sticks gone on during the pause, they would show 2 here, and _DT
        // would be 3.
        Assert.Equal(1.5, material.FloatOf("_ColorBoost"), 1);
        Assert.Equal(2, material.FloatOf("_DT"), 1);
        ZethLiveManager.Pause(false);
        Wait(2);
        Assert.Equal((2, 0.25f), (material.FloatOf("_ColorBoost"), material.FloatOf("_ColorPosOffset")));
        Assert.Equal([255, 0, 0, 255, 0, 0, 255, 255], Screen.Read(material.TextureOf("_ColorTex")!));
    }

    [Fact]
    public void A_ring_turns_and_breathes_and_comes_back_from_its_store_without_its_old_tweens()
    {
        Begin();
        var floor = Live.InternalGetFloorControllerCirclingFX()!;
        floor.AddEffect(5, 9, 0, Red, 1, 0);
        floor.InitCircleSinMove(5, 8, 0, 90, 3, 90, 1);
        var ring = floor.GetEffectByID(5)!;
        Wait(1);
        var items = ring.Get<SpaceParticles>()!.Living;
        Assert.Equal(8, items.Length);
        // The first of the eight items has to lie on the circle of radius 3, exactly on the Z axis
        // after one second.
        Assert.True(Vector3.Distance(new(0, 0, 3), items[0].At) < 0.01f);

        // A long tween and a pause are left on the ring on purpose, to be carried into the store
        // if the discard forgets them.
        floor.TweenSize(5, 9, new(5));
        floor.SetPause(5, true);
        // An id of -1 reaches ring 5 too, and without a duration the discard happens at once.
        floor.FadeOut(-1, default, bOnEndDiscard: true);
        Assert.False(floor.CheckIDExist(5));
        floor.AddEffect(6, 0, 0, Red, 2, 0);
        floor.InitRandomSpawner(6, 30, 1, 1, 5);
        Wait(1);
        // The new effect gets the very same object. Its size must be the 2 it was added with, not
        // something on the way to 9, and about 30 particles after a second show that the pause is
        // gone as well.
        Assert.Same(ring, floor.GetEffectByID(6));
        Assert.Equal(2, ring.GetCurrentItemSize());
        Assert.InRange(ring.Get<SpaceParticles>()!.Living.Length, 28, 31);
    }

    [Fact]
    public void Things_fall_in_colours_between_two_and_fall_on_after_a_stop()
    {
        Begin((0, "fallingFXCreate sizeY=0, spawnRate=60, texId=4, startColor1=#FF0000FF, startColor2=#0000FFFF\nfallingFX play"),
            (1, "fallingFX stop"));
        Wait(2);
        var falling = Live.InternalGetControllerFallingFX()!.GetBelow<SpaceParticles>()!.Living.ToArray();
        // Sixty a second for the one second between play and stop make about 60, and they must
        // still be alive a second after the stop.
        Assert.InRange(falling.Length, 57, 62);
        // With sizeY=0 they start at height 0, so height divided by age is the speed: between 0.3
        // and 1 downwards.
        Assert.All(falling, one => Assert.InRange(one.At.Y / one.Age, -1.001f, -0.299f));
        // Any mixture of red and blue has parts that add up to 1, such as 0.3 and 0.7.
        Assert.All(falling, one => Assert.Equal(1, one.Color.R + one.Color.B, 3));
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 2)]
    [InlineData(5, 0)]
    public void Delayed_particles_begin_when_the_live_reaches_their_delay(float seek, float wait)
    {
        var particles = new SceneObject("sparks").Add<SpaceParticles>();
        // Of the range, the first value counts: from second 0 the wait is 3, from second 1 it is
        // 2, and from second 5 the delay is already over.
        particles.StartDelay = new CurveRange(3, 4);
        particles.Rate = 60;
        var start = particles.Object.Add<ZlParticleStartHack>();
        start.Init();
        start.ForceSetTime(seek);
        // The check sits a tenth of a second either side of the start. For a wait of 0 this does
        // not go negative, and the first check comes at once.
        Wait(Math.Max(0, wait - 0.1));
        Assert.Equal(0, particles.Living.Length);
        Wait(0.2);
        Assert.NotEqual(0, particles.Living.Length);
    }

    [Fact]
    public void Bloom_and_depth_of_field_belong_to_the_dance()
    {
        Begin((0, "cameraBloom enabled=true, startThreshold=0.2, threshold=0.8, duration=2\ncamera effect=dof, focal=4"));
        var bloom = Live.effectCamera!.Get<Bloom>()!;
        var lens = Live.theMainCamera.Get<ZlDepthOfField>()!;
        Wait(1);
        Assert.Equal((true, true, 4), (bloom.Enabled, lens.Enabled, lens.FocalDistance));
        // Halfway from 0.2 to 0.8 after 1 of 2 seconds.
        Assert.Equal(0.5, bloom.Threshold, 1);
        ZethLiveManager.PlayPerformance(0, ZlDef.PerformanceState.Performance, 0);
        Assert.Equal((false, false), (bloom.Enabled, lens.Enabled));
        Wait(2.2);
        // The cut is over and the bloom returns with its tween finished, but the depth of field
        // remains off.
        Assert.Equal((true, false, 0.8f), (bloom.Enabled, lens.Enabled, bloom.Threshold));
    }

    [Fact]
    public void Particle_records_go_to_the_particles_and_back()
    {
        var particles = new SceneObject("sparks").Add<SpaceParticles>();
        particles.Rate = new CurveRange(3, 8);
        particles.StartSize = CurveRange.Parse("2 0")!.Value;
        var record = new ZethParticleModules();
        record.Init(particles);
        record.rotationOverLifetime.z.SetConstant(90);
        record.ApplyToParticleSystem();
        // From the range 3 to 8 the record keeps the upper end as its rate. It holds angles in
        // degrees and the particles in radians, so 90 arrives as half of pi.
        Assert.Equal((8, 1.5707964f, particles.StartSize), (particles.Rate.First, particles.Spin.First, particles.SizeOverLife));

        record.shape.allowOverride = true;
        record.shape.box = new(1, 2, 3);
        record.shape.pAnimLegacy = particles.Object.Add<ClipPlayer>();
        record.shape.pClip = new Clip();
        record.shape.Internal_MainUpdate();
        Assert.Equal(record.shape.box, particles.ShapeBox);
        // The results combine bit by bit: that for 5 is the exclusive or of those for 4 and 1
        // (65540 and 65536 give 4).
        Assert.Equal([0u, 65536, 2, 65540, 4], ((uint[])[0, 1, 2, 4, 5]).Select(ZethParticleModules._URand));
        // The random number 1 << 31 is half of the range of a uint, so the value lies halfway
        // between 0 and 10.
        Assert.Equal(5, ZethParticleModules._InterpolateCurve(new(0, 10), 0, 1u << 31));
    }
}
