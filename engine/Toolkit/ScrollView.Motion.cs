/*
 * Moves the content while no finger drags it, and reports where it is. Late in each frame the
 * speed is either measured from the drag or spent by Coast, then Report compares the areas with
 * those last seen and updates bars and listeners. WayBack is the common measure of how far content
 * lies beyond its ends; dragging and the wheel use it too.
 */
namespace Troupe.Engine;

public sealed partial class ScrollView
{
    private SceneObject ViewObject => viewport == null ? Object : viewport;

    /// <summary>
    /// Links the bars once, however often it runs; a bar has to be set by then for its moves to be
    /// heard. UpdateBars answers through Show, which does not raise the bar's Changed, so the two
    /// don't chase each other.
    /// </summary>
    protected override void OnStarted()
    {
        if (isLinked) return;
        isLinked = true;
        if (HorizontalBar != null) HorizontalBar.Changed += value => NormalizedPosition = NormalizedPosition with { X = value };
        if (VerticalBar != null) VerticalBar.Changed += value => NormalizedPosition = NormalizedPosition with { Y = value };
        seenContent = ContentArea();
        seenView = ViewArea();
        UpdateBars();
    }

    protected override void OnLateFrame()
    {
        if (content == null) return;
        if (IsDragging) MeasureSpeed(Time.RealDelta);
        else Coast(Time.RealDelta);
        Report();
    }

    /// <summary>
    /// The first sample counts whole, later ones are blended in by time: about a sixth at 60 frames
    /// a second, all of it from 0.1 seconds on. A finger that rests before it lifts thus lets the
    /// speed fade.
    /// </summary>
    private void MeasureSpeed(float time)
    {
        if (!Inertia || time <= 0) return;
        var now = (draggedTo - before) / time;
        velocity = velocity == default ? now : Vector2.Lerp(velocity, now, MathF.Min(1, time * 10));
        before = draggedTo;
    }

    /// <summary>Lets the content fling on, and spring back from beyond its ends.</summary>
    private void Coast(float time)
    {
        var back = Movement == ScrollMovement.Free ? default : WayBack(default);
        if (velocity == default && back == default) return;
        var at = content!.AnchoredPosition;
        var to = new Vector2(Coast(at.X, back.X, ref velocity.X, time), Coast(at.Y, back.Y, ref velocity.Y, time));
        if (Movement == ScrollMovement.Clamped)
        {
            // Stops the step at the end it would cross, and the speed on that axis only.
            var rest = WayBack(to - at);
            to += rest;
            if (rest.X != 0) velocity.X = 0;
            if (rest.Y != 0) velocity.Y = 0;
        }
        if (to != at) content!.AnchoredPosition = to;
    }

    /// <summary>
    /// Moves one axis. Beyond an elastic end the spring takes over with the speed of the fling;
    /// otherwise the power of the time makes the loss independent of the frame rate: with 0.135, a
    /// speed of 1000 is 135 after a second.
    /// </summary>
    private float Coast(float at, float back, ref float speed, float time)
    {
        if (Movement == ScrollMovement.Elastic && back != 0)
        {
            at = Spring(at, at + back, ref speed, time);
            if (MathF.Abs(speed) < 1) speed = 0;
            return at;
        }
        speed = Inertia ? speed * MathF.Pow(Deceleration, time) : 0;
        if (MathF.Abs(speed) < 1) speed = 0;
        return at + speed * time;
    }

    /// <summary>A critically damped spring: it takes the speed over and never swings past its goal.</summary>
    private static float Spring(float from, float to, ref float speed, float time)
    {
        // With 0.1 this is 20: from 100 away and at rest, about 41 are left after 0.1 seconds.
        const float strength = 2 / SpringTime;
        float away = from - to, fade = MathF.Exp(-strength * time);
        float pull = (speed + strength * away) * time;
        speed = (speed - strength * pull) * fade;
        float now = to + (away + pull) * fade;
        // Within 0.1 of the goal, or on its other side, it lands there and the motion ends.
        if (MathF.Abs(now - to) > 0.1f && away > 0 == now > to) return now;
        speed = 0;
        return to;
    }

    private void Report()
    {
        var inner = ContentArea();
        var view = ViewArea();
        if (inner == seenContent && view == seenView) return;
        // Stored before listeners run, so that content they move is reported in the next frame.
        seenContent = inner;
        seenView = view;
        UpdateBars();
        if (Changed is null) return;
        try { Changed(NormalizedPosition); }
        catch (Exception e) { Log.Exception(e, this); }
    }

    private void UpdateBars()
    {
        var at = NormalizedPosition;
        if (HorizontalBar != null) HorizontalBar.Show(at.X, seenView.Width, seenContent.Width);
        if (VerticalBar != null) VerticalBar.Show(at.Y, seenView.Height, seenContent.Height);
    }

    // ---- areas, in the space of the view -----------------------------------------------------------------

    private Rect ViewArea() => ViewObject.Rect;

    private Rect ContentArea()
    {
        if (content == null) return default;
        var view = ViewObject;
        var rect = content.Rect;
        // A direct child that isn't turned needs only its place and scale; anything else goes
        // through world space.
        if (ReferenceEquals(content.Parent, view) && content.LocalRotation.IsIdentity)
        {
            var at = content.LocalPosition.XY();
            var scale = content.Scale.XY();
            return new Rect(at + rect.Min * scale, rect.Size * scale);
        }
        var matrix = content.WorldMatrix * Geometry.Invert(view.WorldMatrix);
        Vector2 a = Vector2.Transform(rect.Min, matrix), b = Vector2.Transform(rect.Max, matrix);
        // A half turn swaps the two corners, so they are put in order again.
        return new Rect(Vector2.Min(a, b), Vector2.Abs(b - a));
    }

    /// <summary>Content smaller than the view counts as large as that, so that it rests where its pivot says.</summary>
    private Rect Padded(Rect inner, Rect view)
    {
        // Content 300 high in a view of 500 misses 200. With a pivot of 1 that is all added below,
        // so the content rests at the top.
        var missing = Vector2.Max(view.Size - inner.Size, default);
        return new Rect(inner.Min - missing * content!.Pivot, inner.Size + missing);
    }

    /// <summary>From where the content would be after a move to where it rests within its ends.</summary>
    private Vector2 WayBack(Vector2 move)
    {
        var view = ViewArea();
        var inner = Padded(ContentArea(), view);
        return Along(new Vector2(
            Axis(inner.X + move.X, inner.Right + move.X, view.X, view.Right),
            Axis(inner.Y + move.Y, inner.Top + move.Y, view.Y, view.Top)));

        static float Axis(float low, float high, float viewLow, float viewHigh)
        {
            // Padded content is never smaller than the view, so at most one end can be open. A low
            // end 20 inside the view gives -20; the small tolerance keeps rounding from waking
            // Coast.
            float way = low > viewLow + 0.001f ? viewLow - low : high < viewHigh - 0.001f ? viewHigh - high : 0;
            return way;
        }
    }
}
