/*
 * Checks the timed parts of the UI: key motions, easing, counters, a flip, clips, sprite sheets
 * and skipping. One object, moved, carries or receives the motion, and tests advance time with
 * Step, often by a tenth of a second, so that each expected value can be worked out from elapsed
 * time. Components that need their references on waking are put together while moved is inactive
 * and switched on afterwards.
 */
using R3;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.UiTests;

public class MotionTests : GameTest
{
    private const double Tenth = 0.1;
    /// <summary>
    /// C# runs field initializers before the base constructor, so an object made here would come
    /// too early.
    /// </summary>
    private readonly SceneObject moved;

    // Here and not above: the scene is emptied before each test.
    public MotionTests() => moved = new SceneObject("moved");

    private KvAnimPlayer Player(params KvAnimKey[] keys)
    {
        // Every key drives the same object, so motions of several keys meet on it and their
        // effects can be compared.
        foreach (var key in keys) key.theObject = moved;
        var player = new SceneObject("player").Add<KvAnimPlayer>();
        player.animKeys = [.. keys];
        Step();
        return player;
    }

    private static KvAnimKey Move(float to, float duration = 0.4f) =>
        new() { animType = KvAnimPlayer.eANIMTYPE.MOVE, animDuration = duration, tweenTo = new(to, 0, 0, 0) };

    [Fact]
    public void Motions_play_together_wait_for_their_delay_and_tell_their_end()
    {
        // Starts at 0.2 and lasts 0.4, so it ends at 0.6, after the move has ended at 0.4. The end
        // of the whole must wait for this key.
        var late = new KvAnimKey
        {
            animType = KvAnimPlayer.eANIMTYPE.SCALE, animDuration = 0.4f, animDelay = 0.2f,
            tweenFrom = Vector4.One, tweenTo = new(3, 1, 1, 0),
        };
        var player = Player(Move(100), late);
        var told = new List<string>();
        player.SetOnStartAll(() => told.Add("start"));
        player.SetOnEndAll(() => told.Add("end"));
        player.SetOnEnterTween(1, () => told.Add("late"));
        // There are two keys, so index 7 names none; setting a callback for it is accepted.
        player.SetOnEndTween(7, () => told.Add("never"));
        player.PlayAll();
        // The second call while playing does not start over: "start" is told once.
        player.PlayAll();
        var places = new List<float>();
        for (int i = 0; i < 5; i++)
        {
            Step(seconds: Tenth);
            places.Add(MathF.Round(moved.LocalPosition.X));
        }
        // The first step shows the starting value, so 0.4 seconds take five steps of 0.1.
        Assert.Equal([0, 25, 50, 75, 100], places);
        Assert.Equal(["start", "late"], told);
        Step(3, Tenth);
        Assert.Equal((3f, "end", false), (MathF.Round(moved.Scale.X, 3), told[^1], player.isPlaying));
    }

    [Fact]
    public void A_motion_adds_to_what_others_do_and_can_run_backwards_or_at_once()
    {
        var player = Player(Move(100));
        player.PlayAll();
        Step(3, Tenth);
        // The motion adds its change per step instead of setting the place, so this 7 survives and
        // the end is 100 + 7.
        moved.LocalPosition += new Vector3(7, 0, 0);
        Step(3, Tenth);
        Assert.Equal(107, moved.LocalPosition.X, 0.01f);

        player.animKeys[0].isReverse = true;
        player.ResetAll();
        // Reversed, the motion begins at tweenTo. Resetting sets the place outright, which also
        // removes the 7 from before.
        Assert.Equal(100, moved.LocalPosition.X);
        // A duration of zero must finish within one step and not divide by it.
        player.animKeys[0].animDuration = 0;
        player.PlayAll();
        Step();
        Assert.Equal((0f, false), (moved.LocalPosition.X, player.isPlaying));

        // Broken off, it begins again at its beginning.
        player.animKeys[0].animDuration = 0.4f;
        player.PlayAll();
        Step(3, Tenth);
        player.ResetAll();
        player.PlayAll();
        Step(2, Tenth);
        // Reversed from 100, the first step shows 100 and the second 75. Going on from where it
        // was broken off would give a smaller value.
        Assert.Equal(75, moved.LocalPosition.X, 0.01f);
        player.ResetAll();

        var early = Move(5);
        early.animDelay = 0.1f;
        var late = Move(9);
        late.animDelay = 0.5f;
        late.tweenFrom = new(9, 0, 0, 0);
        early.tweenFrom = new(4, 0, 0, 0);
        // The key with the shortest delay decides the first frame, not the first in the list:
        // early starts at 4 and wins over late at 9.
        Player(late, early).InitFirstFrameForAllObject();
        Assert.Equal(4, moved.LocalPosition.X);
    }

    /// <summary>
    /// Easing in gives 0.5 * 0.5 = 0.25, easing out 1 - 0.25 = 0.75. Strength 0 means an even pace,
    /// and a time beyond the duration of 1 stays at 1.
    /// </summary>
    [Theory, InlineData(0.5f, 2, true, 0.25f), InlineData(0.5f, 2, false, 0.75f)]
    [InlineData(0.3f, 0, true, 0.3f), InlineData(9, 3, true, 1)]
    public void Easing_follows_a_power(float time, float strength, bool isIn, float expected) =>
        Assert.Equal(expected, KvValueAnimator.TweenEase(time, 1, strength,
            isIn ? KvAnimPlayer.eEASETYPE.EASE_IN : KvAnimPlayer.eEASETYPE.EASE_OUT), 4);

    [Theory, InlineData(0, 100, 3), InlineData(100, 0, 97)]
    public void Counters_count_evenly_and_end_exactly(int from, int to, int first)
    {
        var counter = new KvFromToValue { sFrom = from, sNow = from, sTo = to };
        counter.Reset();
        Step();
        counter.Progress();
        Assert.Equal(first, counter.sNow);
        // These make 31 calls in all. Whole steps of 3 would only reach 93, so the fraction has to
        // be carried along for the counter to end exactly on its goal.
        for (int i = 0; i < 30; i++) counter.Progress();
        Assert.Equal((to, true), (counter.sNow, counter.IsEnd()));
    }

    [Fact]
    public void A_flip_passes_through_its_edge()
    {
        var rotator = moved.Add<KvUIRotator>();
        rotator.rotationAxis = KvUIRotator.eAXIS.X;
        rotator.rotDuration = 1;
        var heights = new List<int>();
        for (int i = 0; i < 101; i++)
        {
            Step(seconds: 0.01);
            if (i % 25 == 0) heights.Add((int)MathF.Round(moved.Scale.Y));
        }
        // One turn about X lasts a second and shows as the height: edge-on at a quarter, upside
        // down at the half, edge-on again at three quarters, upright at the end.
        Assert.Equal([1, 0, -1, 0, 1], heights);
    }

    [Fact]
    public void A_clip_calls_back_once_until_it_is_armed_again()
    {
        var clips = new SceneObject("clips", moved).Add<ClipPlayer>();
        clips.Clips = [new Clip { Name = "a", Length = 0.3f }];
        moved.Active = false;
        var player = moved.Add<KvClipAnimation>();
        player.objAnim = clips;
        moved.Active = true;
        int ends = 0;
        player.Play(() => ends++);
        Step(20);
        Assert.Equal(1, ends);
        // Playing again without arming leaves the count at 1, so this callback is not run.
        player.Play(() => ends++);
        Step(20);
        Assert.Equal(1, ends);
        var ended = player.PlayAsObservable();
        int seen = 0;
        player.Skip();
        // Subscribed only after Skip, and the end must still arrive, exactly once.
        ended.Subscribe(_ => seen++);
        Step(3);
        Assert.Equal(1, seen);
    }

    [Fact]
    public void A_sheet_is_leafed_through_row_by_row()
    {
        moved.Active = false;
        var image = moved.Add<Image>();
        var sheet = moved.Add<KvSpriteAnimation>();
        // Four by two cells on 8 x 4 pixels are 2 x 2 each; the 128 bytes are four per pixel.
        sheet.originalSprite = new Sprite(Texture.FromPixels(8, 4, new byte[128]));
        sheet.frameNumX = 4;
        sheet.frameNumY = 2;
        sheet.playOnAwake = true;
        moved.Active = true;
        var cells = new List<Rect>();
        for (int i = 0; i < 10; i++)
        {
            cells.Add(image.Sprite!.Area);
            Step(seconds: 0.125);
        }
        // The row at Y 2 comes first, then the one at Y 0. Eight cells pass in eight steps of
        // 0.125, and the last one stays on show.
        Assert.Equal([new(0, 2, 2, 2), new(2, 2, 2, 2)], cells[..2]);
        Assert.Equal([new(4, 0, 2, 2), new(6, 0, 2, 2), new(6, 0, 2, 2), new(6, 0, 2, 2)], cells[6..]);
    }

    [Fact]
    public void A_tap_skips_to_the_next_point_once_it_may_and_takes_nested_clips_along()
    {
        var nested = new SceneObject("nested", moved).Add<ClipPlayer>();
        nested.Clips = [new Clip { Name = "inner", Length = 9, Rate = 30 }];
        var skipper = moved.Add<KvAnimSkipController>();
        skipper.objAnim = moved.Add<ClipPlayer>();
        skipper.objAnim.Clips = [new Clip { Name = "a", Length = 5, Rate = 30 }];
        skipper.skipParameter =
            [new() { animName = "a", skipFrames = [new() { waitFrame = 10, skipFrame = 30 }, new() { waitFrame = 40, skipFrame = 90 }] }];
        int ends = 0;
        skipper.Play(() => ends++);
        var main = skipper.objAnim["a"]!;
        var inner = nested["inner"]!;
        // At 30 frames a second, frame 10 is 0.33 s and leads to frame 30, at 1 s. At 1.2 s the
        // second point, from frame 40 or 1.33 s, is not yet open, so the skip does nothing; at 1.4
        // s it leads to 3 s. After that no point is left.
        foreach (var (frames, time) in new[] { (5, 1f), (2, 1.2f), (2, 3f), (2, 3.2f) })
        {
            Step(frames, Tenth);
            float apart = main.Time - inner.Time;
            skipper.Skip();
            Assert.Equal(time, main.Time, 0.01f);
            // The nested clip has to jump by the same amount as the main one, or the two would
            // drift apart.
            Assert.Equal(apart, main.Time - inner.Time, 0.01f);
        }
        skipper.SkipAll();
        Step(3, Tenth);
        Assert.Equal((1, false), (ends, nested.IsPlaying));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_screen_performance_waits_for_a_tap_or_for_the_auto_mode(bool isAuto)
    {
        moved.Active = false;
        var show = moved.Add<KvFullScreenPerformance>();
        show.clipAnim = moved.Add<KvClipAnimation>();
        show.clipAnim.objAnim = moved.Add<ClipPlayer>();
        show.clipAnim.objAnim.Clips =
            [new Clip { Name = "a", Length = 3, Events = [new() { Time = 0.5f, Call = "Wait" }, new() { Time = 2.7f, Call = "Wait" }] }];
        moved.Active = true;
        show.SetUp();
        show.Play();
        Tap();
        // These 4.5 seconds are longer than the clip of 3, so not being finished shows that it is
        // held at a Wait.
        Run(45);
        Assert.False(show.GetIsFinished());
        if (isAuto) KvWorkAutoMode.IsAutoProperty.Value = true;
        else Tap();
        // After the tap 0.8 seconds suffice for the 0.3 left after the Wait at 2.7. Auto mode gets
        // 2.2 seconds, as no tap releases it.
        Run(isAuto ? 22 : 8);
        Assert.True(show.GetIsFinished());

        void Tap()
        {
            foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Ended })
            {
                Input.Inject(0, phase, Screen.Size / 2);
                Run(1);
            }
        }

        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                Step(1, Tenth);
                // The performance is driven by its owner, so the test has to call MainUpdate
                // itself after each step.
                show.MainUpdate();
            }
        }
    }
}
