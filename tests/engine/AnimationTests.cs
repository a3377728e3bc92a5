/*
 * Tests what moves things over time: clips and their events, states that follow one another,
 * tweens and curves. The two Make helpers build a clip with one track and a "figure" with an "arm"
 * below it, a Listener and a ClipPlayer. Tests then start a clip and move time with Step, mostly
 * in quarters of a second, which floats hold exactly. After Play, a clip's first step shows time 0
 * without advancing, so the expected times lag one step behind the count; tweens advance from
 * their first step.
 */
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class AnimationTests : GameTest
{
    private enum Mood { Calm, Glad }

    /// <summary>
    /// Receives what clips do by name: events call its methods, with the text in With turned into
    /// the parameter's type, and tracks set its fields through "Listener.Level" and
    /// "Listener.Mood". Renaming a member here therefore breaks strings in the tests. OnWait lets a
    /// test act on the player in the middle of an event.
    /// </summary>
    private sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        public Action? OnWait;
        public float Level;
        public Mood Mood;
        public void Wait() { Heard.Add("wait"); OnWait?.Invoke(); }
        public void Take(int number) => Heard.Add($"int {number}");
        public void Feel(Mood mood) => Heard.Add($"mood {mood}");
    }

    /// <summary>
    /// Builds the figure and steps once, so that its components have started before the test goes
    /// on. Automatic play is turned off before that step, as the clips are to run only when a test
    /// asks for it.
    /// </summary>
    private static (ClipPlayer Player, Listener Listener) Make(params Clip[] clips)
    {
        var o = new SceneObject("figure");
        new SceneObject("arm", o);
        var listener = o.Add<Listener>();
        var player = o.Add<ClipPlayer>();
        player.PlaysAutomatically = false;
        foreach (var clip in clips) player.AddClip(clip);
        Step();
        return (player, listener);
    }

    private static Clip Make(string name, ClipWrap wrap, string path, string property, string keys, params ClipEvent[] events) => new()
    {
        Name = name, Length = 1, Wrap = wrap, Events = [.. events],
        Tracks = [new ClipTrack { Path = path, Property = property, Keys = keys }],
    };

    /// <summary>
    /// Each row is read at 0.5 of a one-second clip. Without an easing the value lies halfway,
    /// while InQuad on the end key gives 90 * 0.5 * 0.5 = 22.5. Values that cannot be blended, such
    /// as Mood and active, switch at their key, and a key at exactly 0.5 already counts.
    /// </summary>
    [Theory]
    [InlineData("arm", "position", "0 0,0; 1 10,20", 5f, 10f)]
    [InlineData("arm", "position.y", "0 0; 1 8", 0f, 4f)]
    [InlineData("arm", "scale", "0 1; 1 3", 2f, 2f)]
    [InlineData("arm", "rotation", "0 0; 1 90 InQuad", 22.5f, 0f)]
    [InlineData("", "Listener.Level", "0 2; 1 4", 3f, 0f)]
    [InlineData("", "Listener.Mood", "0 Calm; 0.5 Glad", 1f, 0f)]
    [InlineData("arm", "active", "0 1; 0.5 0", 0f, 0f)]
    public void Tracks_change_what_they_name(string path, string property, string keys, float first, float second)
    {
        var (player, listener) = Make(Make("c", ClipWrap.Once, path, property, keys));
        // Setting the time and applying it poses the object without Play or a further step.
        player["c"]!.Time = 0.5f;
        player.ApplyNow();
        var arm = player.Object.Children[0];
        // A single number for scale sets X and Z alike, whereas one for rotation turns Z and
        // leaves X at 0, which is why these axes are read.
        var seen = property.Split('.')[0] switch
        {
            "position" => new Vector2(arm.LocalPosition.X, arm.LocalPosition.Y),
            "scale" => new Vector2(arm.Scale.X, arm.Scale.Z),
            "rotation" => new Vector2(arm.Angles.Z, arm.Angles.X),
            "active" => new Vector2(arm.Active ? 1 : 0, 0),
            _ => new Vector2(property.EndsWith("Mood") ? (int)listener.Mood : listener.Level, 0),
        };
        Assert.Equal(new Vector2(first, second), seen);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_clip_ends_at_its_last_pose_and_events_fire_only_when_it_runs_past_them()
    {
        var (player, listener) = Make(Make("c", ClipWrap.Once, "arm", "position", "0 0,0; 1 10,0",
            new ClipEvent { Time = 0, Call = "Take", With = "3" },
            new ClipEvent { Time = 0.5f, Call = "Wait" },
            new ClipEvent { Time = 1, Call = "Feel", With = "glad" }));
        player.Play();
        Step(1, 0.25);
        Assert.Equal(["int 3"], listener.Heard);
        // Jumping from 0 to 0.6 passes over the event at 0.5, so "wait" is not heard. The next
        // steps reach 0.85 and then 1.1, which passes the event at 1 and ends the clip on its last
        // pose.
        player["c"]!.Time = 0.6f;
        Step(1, 0.25);
        Assert.True(player.IsPlaying);
        Step(1, 0.25);
        // The event's text was "glad": enum names are matched without regard to case.
        Assert.Equal(["int 3", "mood Glad"], listener.Heard);
        Assert.False(player.IsPlaying);
        Assert.Equal(10, player.Object.Children[0].LocalPosition.X);

        // From the beginning again, and held by its own event.
        listener.OnWait = () => player["c"]!.Speed = 0;
        player.Play();
        Step(10, 0.25);
        Assert.True(player.IsPlaying);
        Assert.Equal(0.5f, player["c"]!.Time);
        Assert.Equal(["int 3", "mood Glad", "int 3", "wait"], listener.Heard);
    }

    [Fact]
    public void Loops_keep_counting_and_a_missing_path_is_told_once()
    {
        var (player, listener) = Make(
            Make("loop", ClipWrap.Loop, "arm", "position", "0 0,0; 1 10,0", new ClipEvent { Time = 0.5f, Call = "Wait" }),
            Make("bad", ClipWrap.Loop, "leg", "position", "0 0,0"));
        player.Play("loop");
        // Eleven steps make 2.5 seconds, since the first does not advance. Time is not wrapped
        // back, while the pose is that of 0.5, and the event has fired at 0.5, 1.5 and 2.5.
        Step(11, 0.25);
        Assert.Equal(2.5f, player["loop"]!.Time, 3);
        Assert.Equal(5, player.Object.Children[0].LocalPosition.X, 3);
        Assert.Equal(3, listener.Heard.Count);
        // The path "leg" does not exist. Playing the clip three times still leaves one warning,
        // not one for each play or frame.
        for (int i = 0; i < 3; i++) { player.Play("bad"); Step(); }
        Assert.Contains("leg", Assert.Single(Logged).Text);
        Assert.Equal(LogKind.Warning, Logged[0].Kind);
        Assert.False(player.Play("none"));
    }

    [Fact]
    public void A_shown_object_starts_its_default_clip_and_a_hidden_one_stands_still()
    {
        var (player, _) = Make(Make("in", ClipWrap.Once, "arm", "position", "0 5,0; 1 10,0"));
        player.PlaysAutomatically = true;
        player.Object.Active = false;
        // Being shown starts the clip and applies its first pose at once, so X is 5 before any
        // step.
        player.Object.Active = true;
        Assert.Equal(5, player.Object.Children[0].LocalPosition.X);
        Step(3, 0.25);
        player.Object.Active = false;
        Step(9, 0.25);
        Assert.Equal(0.5f, player["in"]!.Time);
        // Showing the object again starts the clip from 0 rather than going on from 0.5.
        player.Object.Active = true;
        Assert.Equal(0, player["in"]!.Time);
    }

    [Fact]
    public void States_follow_on_and_playing_allocates_nothing()
    {
        var o = new SceneObject("effect");
        new SceneObject("arm", o);
        var player = o.Add<StatePlayer>();
        // The first state is current at the start, even without a clip. "hit" reaches its end on
        // the fifth step and hands over to "glow", which loops, so its normalized time can grow
        // beyond 1.
        player.States =
        [
            new PlayerState { Name = "end" },
            new PlayerState { Name = "hit", Clip = Make("hit", ClipWrap.Once, "arm", "scale", "0 1; 1 2"), Next = "glow" },
            new PlayerState { Name = "glow", Clip = Make("glow", ClipWrap.Loop, "arm", "scale", "0 5; 1 6") },
        ];
        Step();
        Assert.Equal("end", player.Current);
        player.Play("hit");
        Step(5, 0.25);
        Assert.Equal("glow", player.Current);
        AssertNoGarbage(() => { for (int i = 0; i < 100; i++) StatePlayer.StepAll(); });
        Assert.True(player.NormalizedTime > 1);
    }

    [Fact]
    public void Tweens_run_in_groups_and_end_with_their_target()
    {
        var o = new SceneObject("o");
        var calls = new List<string>();
        Tween.InTurn(o, Tween.MoveLocal(o, new(10, 0, 0), 1), Tween.ScaleTo(o, new(2), 1))
            .OnComplete(() => calls.Add("done")).OnKill(() => calls.Add("over"));
        // After 1.75 seconds the move is complete and the scaling is three quarters done: 1 + 0.75
        // = 1.75.
        Step(7, 0.25);
        Assert.Equal((10f, 1.75f), (o.LocalPosition.X, o.Scale.X));
        Assert.True(Tween.IsTweening(o));
        Step(2, 0.25);
        Assert.Equal(["done", "over"], calls);
        Assert.False(Tween.IsTweening(o));

        Tween.MoveLocal(o, new(50, 0, 0), 1).OnComplete(() => calls.Add("never")).OnKill(() => calls.Add("killed"));
        // Three quarters of the way from 10 to 50 is 40. Kill leaves the object there and calls
        // OnKill but not OnComplete.
        Step(3, 0.25);
        Tween.Kill(o);
        Assert.Equal((40f, "killed"), (o.LocalPosition.X, calls[^1]));
        // When the target is destroyed, the waiting tween ends silently: neither its value
        // callback nor OnKill is called, although ten seconds pass.
        Tween.Value(o, 0, 1, 1, _ => calls.Add("value")).After(5).OnKill(() => calls.Add("never"));
        EngineObject.DestroyNow(o);
        Step(40, 0.25);
        Assert.Equal("killed", calls[^1]);
    }

    [Fact]
    public void A_curve_goes_through_its_keys_with_their_slopes()
    {
        var curve = new Curve
        {
            Keys =
            [
                new() { Time = 0, OutSlope = 1 }, new() { Time = 1, Value = 1, InSlope = 1, OutSlope = float.PositiveInfinity },
                new() { Time = 2, Value = 5 },
            ],
        };
        // Before the first key its value 0 holds. Slopes of 1 at both ends make a straight line,
        // giving 0.5 at 0.5. The infinite slope turns the second stretch into a step, so 1.9 still
        // gives 1 and 2 gives 5.
        Assert.Equal([0, 0.5f, 1, 1, 5], new[] { -1, 0.5f, 1, 1.9f, 2 }.Select(t => MathF.Round(curve.At(t), 4)));
    }
}
