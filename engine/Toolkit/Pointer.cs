/*
 * Turns the state of the fingers into calls on the components under them. Each finger has one
 * PointerEvent that lives on between calls: Follow refreshes it, Look finds what was hit, and
 * Enter, Press, Drag and Release compare that with what went before and pass the news on through
 * Tell. Targets are found by climbing from the hit object through its parents. Reset fills the
 * array and has to run before the first Dispatch.
 */
namespace Troupe.Engine;

/// <summary>
/// Finds what each finger that counts hits and tells it: enter, press, release, then click. Drags are finger 0's alone: a list cannot
/// follow two. Only components that are active and enabled at that moment are told, and an object that one finger presses hears of
/// no other.
/// </summary>
public static partial class Pointer
{
    private const float DragDistance = 10;

    private static readonly PointerEvent[] Events = new PointerEvent[Fingers.Most];
    private static int seenTree, seenPlaces;

    internal static void Dispatch()
    {
        // While both counters stand as they did, a resting finger needs no new search. The wheel
        // forces one for finger 0, so that Hit is fresh when the wheel's target is looked up.
        bool isStill = seenTree == Scene.TreeChanged && seenPlaces == Scene.PlacesChanged, wheel = Input.Wheel != default;
        // Taken before the hooks run, so that what they change shows as a difference in the next
        // call.
        seenTree = Scene.TreeChanged;
        seenPlaces = Scene.PlacesChanged;
        Follow(Events[0], isStill && !wheel);
        if (wheel) Tell<IWheelTarget>(FindTarget<IWheelTarget>(Events[0].Hit), Events[0], static (t, _) => t.OnWheel(Input.Wheel));
        // Finger 0 is followed even when it is up, the others from their press to their release.
        for (int finger = 1; finger < Events.Length; finger++)
            if (Events[finger].IsDown || Input.PointerPressed(finger)) Follow(Events[finger], isStill);
    }

    /// <summary>Forgets running presses; nobody is told.</summary>
    internal static void Reset()
    {
        for (int finger = 0; finger < Events.Length; finger++) Events[finger] = new(finger);
    }

    private static void Follow(PointerEvent e, bool isStill)
    {
        var phase = Input.Find(e.Finger)?.Phase;
        var position = Input.PositionOf(e.Finger);
        // A finger that has vanished, without a phase, is released like a lifted one, but only
        // Ended leads to a click.
        bool pressed = phase == TouchPhase.Began, released = e.IsDown && phase is null or TouchPhase.Ended or TouchPhase.Canceled;
        bool moved = position != e.Position;
        if (isStill && !moved && !pressed && !released) return;
        e.Delta = position - e.Position;
        e.Position = position;
        Look(e);
        // Whoever waited for the text may open what lies under the finger.
        if (pressed && TextEntry.Leave(e.Hit)) Look(e);
        // Press uses the target that Look has just entered, and Drag comes before Release so that
        // the last stretch still counts.
        if (pressed) Press(e);
        if (e.IsDown && moved) Drag(e);
        if (released) Release(e, clicks: phase == TouchPhase.Ended);
    }

    private static void Look(PointerEvent e)
    {
        Collect(e.Position, all: false);
        e.Hit = Found.Count > 0 ? Found[0].Graphic.Object : null;
        if (Found.Count > 0) e.WorldPosition = Found[0].World;
        else if (e.Pressed != null && TryProject(e.Pressed, e.Position, out var world, out _)) e.WorldPosition = world;
        Enter(e, FindTarget<IPointerTarget>(e.Hit));
    }

    private static void Enter(PointerEvent e, SceneObject? now)
    {
        if (ReferenceEquals(now, e.Entered)) return;
        var before = e.Entered;
        e.Entered = now;
        Tell<IPointerTarget>(before, e, static (t, e) => t.OnPointerExit(e));
        Tell<IPointerTarget>(now, e, static (t, e) => t.OnPointerEnter(e));
    }

    private static void Press(PointerEvent e)
    {
        e.IsDown = true;
        e.PressPosition = e.Position;
        // What another finger holds is not pressed again, so this finger cannot click it either.
        e.Pressed = IsTaken(e.Entered, e) ? null : e.Entered;
        if (e.Finger == 0) e.Dragged = FindTarget<IDragTarget>(e.Hit);
        Tell<IDragTarget>(e.Dragged, e, static (t, e) => t.OnPressBelow(e));
        Tell<IPointerTarget>(e.Pressed, e, static (t, e) => t.OnPointerDown(e));
    }

    private static void Drag(PointerEvent e)
    {
        if (e.Dragged == null) return;
        if (!e.IsDragging)
        {
            float needed = FindListener<IDragTarget>(e.Dragged) is { DragsAtOnce: true } ? 0 : DragDistance;
            var way = e.Position - e.PressPosition;
            // Pressed at (100, 100) and now at (100, 130), the way is 30 long and the drag starts
            // from (100, 110): the content does not jump by the 10 it took to begin. A zero way
            // must return here, as it cannot be normalized.
            if (way == default || way.Length() < needed) return;
            e.IsDragging = true;
            e.DragPosition = e.PressPosition + Vector2.Normalize(way) * needed;
            e.Dragged = FindWanting(e.Dragged, way);
            Tell<IDragTarget>(e.Dragged, e, static (t, e) => t.OnDragBegin(e));
        }
        Tell<IDragTarget>(e.Dragged, e, static (t, e) => t.OnDrag(e));
    }

    /// <summary>
    /// Climbs to the first target that wants this direction: from an upright list within a sideways
    /// one, a way of (12, 3) goes to the outer. If none wants it, the innermost keeps it.
    /// </summary>
    private static SceneObject FindWanting(SceneObject innermost, Vector2 way)
    {
        for (var at = innermost; at is not null; at = FindTarget<IDragTarget>(at.Parent))
            if (FindListener<IDragTarget>(at)!.Wants(way)) return at;
        return innermost;
    }

    private static void Release(PointerEvent e, bool clicks)
    {
        e.IsDown = false;
        var pressed = e.Pressed;
        Tell<IPointerTarget>(pressed, e, static (t, e) => t.OnPointerUp(e));
        if (clicks && pressed != null && ReferenceEquals(pressed, e.Entered))
            Tell<IPointerTarget>(pressed, e, static (t, e) => t.OnPointerClick(e));
        if (e.IsDragging) Tell<IDragTarget>(e.Dragged, e, static (t, e) => t.OnDragEnd(e));
        e.Pressed = e.Dragged = null;
        e.IsDragging = false;
        // The mouse is finger 0, and goes on pointing.
        if (e.Finger > 0) Enter(e, null);
    }

    /// <summary>Another finger presses it.</summary>
    private static bool IsTaken(SceneObject? target, PointerEvent by)
    {
        foreach (var e in Events)
            if (e != by && e.Pressed is not null && ReferenceEquals(e.Pressed, target)) return true;
        return false;
    }

    /// <summary>The nearest object at or above the hit one that has a live component of the kind.</summary>
    private static SceneObject? FindTarget<T>(SceneObject? hit) where T : class
    {
        for (var at = hit; at is not null; at = at.Parent)
            if (FindListener<T>(at) is not null) return at;
        return null;
    }

    /// <summary>
    /// Gives the first live one, which alone answers for DragsAtOnce and Wants; Tell calls each.
    /// </summary>
    private static T? FindListener<T>(SceneObject at) where T : class
    {
        foreach (var component in at.ComponentList)
            if (component is T listener && component.IsActiveAndEnabled) return listener;
        return null;
    }

    private static void Tell<T>(SceneObject? target, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (target == null || IsTaken(target, e)) return;
        // The count is read anew each turn, so a hook may shrink the list without the loop running
        // past its end.
        for (int i = 0; i < target.ComponentList.Count; i++)
        {
            var component = target.ComponentList[i];
            if (component is not T listener || !component.IsActiveAndEnabled) continue;
            // A hook that throws is logged, and the remaining components are still told.
            try { call(listener, e); }
            catch (Exception error) { Log.Exception(error, component); }
        }
    }
}
