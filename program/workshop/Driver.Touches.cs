using System.Numerics;
using Troupe.Engine;

namespace Troupe;

/// <content>Fingers and keys. Each waits until its object can be reached and stands still, and afterwards for the game to rest.</content>
internal sealed partial class Driver
{
    /// <summary>The window's, before it was pulled.</summary>
    private Vector2? shape;

    /// <summary>Taps what <see cref="Find"/> finds; of several the first that a finger reaches. Its list is scrolled to it.</summary>
    public Driver Tap(string what)
    {
        Touch(what).Settle();
        return this;
    }

    /// <summary>Taps one thing after the other.</summary>
    public Driver Tap(params ReadOnlySpan<string> way)
    {
        foreach (string what in way) Tap(what);
        return this;
    }

    /// <summary>A tap that returns with the release, for what is to happen while the game is still at it.</summary>
    public Driver Touch(string what) => Press(Aim(what), 0);

    /// <summary>Taps a point, in reference pixels from the lower left, whatever is there.</summary>
    public Driver TapAt(float x, float y, double seconds = 0)
    {
        Press(new(x, y), seconds).Settle();
        return this;
    }

    public Driver Hold(string what, double seconds = 1.2)
    {
        Press(Aim(what), seconds).Settle();
        return this;
    }

    /// <summary>Drags from the middle of an object, to the right and upwards. The finger stops before it lifts, unless it flings.</summary>
    public Driver Drag(string what, float x, float y, bool flings = false)
    {
        Expect(what).Settle();
        Slide(Sight.OnScreen(Find(what)), new(x, y), flings);
        Settle();
        return this;
    }

    /// <summary>Drags a list onwards until something shows; rows that are far away do not exist yet.</summary>
    public Driver ScrollTo(string what, string list = nameof(ScrollView))
    {
        var view = Expect(list).Find(list).GetBelow<ScrollView>() ?? throw Failure($"'{list}' does not scroll");
        var way = view.Object.Rect.Size * (view.Horizontal ? new Vector2(-0.45f, 0) : new Vector2(0, 0.45f));
        for (int i = 0; i < 200 && Sight.Matches(what).All(Sight.IsScrolledAway); i++) Slide(Sight.OnScreen(view.Object), way, false);
        return Expect(what, 0);
    }

    /// <summary>Taps a text field, types at its end and ends the entry.</summary>
    public Driver Type(string field, string text) => Tap(field).Write(text).Key(Engine.Key.Return);

    /// <summary>Into the field that is edited, which stays so.</summary>
    public Driver Write(string text)
    {
        if (Input.TextArea is null) throw Failure("no field takes text");
        Input.InjectText(text);
        return Step();
    }

    public Driver Key(Key key)
    {
        Input.Inject(key);
        Step().Settle();
        return this;
    }

    /// <summary>The back key.</summary>
    public Driver Back() => Key(Engine.Key.Escape);

    /// <summary>Pulls the window into another shape, which stays until this driver ends.</summary>
    public Driver Reshape(int width, int height)
    {
        shape ??= Screen.Area.Size;
        if (Window.IsOpen) Window.Open("Troupe", width, height);
        else Screen.Fit(width, height);
        return Step();
    }

    private Driver Press(Vector2 at, double seconds)
    {
        Input.Inject(0, TouchPhase.Began, at);
        Step().Wait(seconds);
        Input.Inject(0, TouchPhase.Ended, at);
        return Step();
    }

    private void Slide(Vector2 from, Vector2 way, bool flings)
    {
        const int moves = 6;
        Input.Inject(0, TouchPhase.Began, from);
        for (int i = 1; i <= moves; i++)
        {
            Step();
            Input.Inject(0, TouchPhase.Moved, from + way * i / moves);
        }
        if (!flings) Wait(0.4);
        Input.Inject(0, TouchPhase.Ended, from + way);
        Step(2);
    }

    private Vector2 Aim(string what)
    {
        Vector2? point = null;
        string obstacle = "";
        int still = 0, seen = 0;
        bool IsReady()
        {
            var before = point;
            var targets = Sight.Matches(what);
            // From the last to the first, so that a failure tells what is in the way of the first one.
            point = null;
            obstacle = "there is none";
            foreach (var target in Enumerable.Reverse(targets)) point = Sight.Reach(target, out obstacle) ?? point;
            if (point is not { } at)
            {
                if (targets.Count > 0 && IsAtRest) ScrollTowards(targets[0]);
                return false;
            }
            still = before is { } last && Vector2.Distance(last, at) < 0.5f ? still + 1 : 0;
            // What never stands still is tapped on its way.
            return still >= 2 || ++seen > 30;
        }
        return Within(Patience, IsReady) ? point!.Value : throw Failure($"cannot tap '{what}': {obstacle}");
    }

    private void ScrollTowards(SceneObject target)
    {
        if (!Sight.IsScrolledAway(target) || target.GetAbove<ScrollView>() is not { } view) return;
        Vector2 middle = Sight.OnScreen(view.Object), most = view.Object.Rect.Size * 0.45f;
        var way = Vector2.Clamp(middle - Sight.OnScreen(target), -most, most);
        Slide(middle, view.Horizontal ? way with { Y = 0 } : way with { X = 0 }, false);
    }
}
