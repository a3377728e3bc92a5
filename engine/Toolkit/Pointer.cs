namespace Troupe.Engine;

/// <summary>
/// Finds what finger 0 hits and tells it: enter, press, drags, release, then click. Only components that are active
/// and enabled at that moment are told.
/// </summary>
public static partial class Pointer
{
    private const float DragDistance = 10;

    private static readonly PointerEvent Event = new();
    private static SceneObject? entered, dragged;
    private static Vector2 last;
    private static int seenTree, seenPlaces;
    private static bool isDown;

    internal static void Dispatch()
    {
        var position = Input.PointerPosition;
        bool pressed = Input.PointerPressed(), released = Input.PointerReleased();
        bool moved = position != last, wheel = Input.Wheel != default;
        bool isStill = seenTree == Scene.TreeChanged && seenPlaces == Scene.PlacesChanged;
        if (isStill && !moved && !pressed && !released && !wheel) return;
        seenTree = Scene.TreeChanged;
        seenPlaces = Scene.PlacesChanged;
        Event.Position = position;
        Event.Delta = position - last;
        last = position;
        Look();
        // Whoever waited for the text may open what lies under the finger.
        if (pressed && TextEntry.Leave(Event.Hit)) Look();
        if (pressed) Press();
        if (isDown && moved) Drag();
        if (released && isDown) Release();
        if (wheel) Tell<IWheelTarget>(FindTarget<IWheelTarget>(Event.Hit), static t => t.OnWheel(Input.Wheel));
    }

    /// <summary>Forgets a running press; nobody is told.</summary>
    internal static void Reset()
    {
        entered = null;
        dragged = null;
        isDown = false;
        last = default;
        Event.Pressed = null;
        Event.Hit = null;
        Event.IsDragging = false;
    }

    private static void Look()
    {
        Collect(Event.Position, all: false);
        Event.Hit = Found.Count > 0 ? Found[0].Graphic.Object : null;
        if (Found.Count > 0) Event.WorldPosition = Found[0].World;
        else if (Event.Pressed != null && TryProject(Event.Pressed, Event.Position, out var world, out _))
            Event.WorldPosition = world;
        var now = FindTarget<IPointerTarget>(Event.Hit);
        if (ReferenceEquals(now, entered)) return;
        var before = entered;
        entered = now;
        Tell<IPointerTarget>(before, static t => t.OnPointerExit(Event));
        Tell<IPointerTarget>(now, static t => t.OnPointerEnter(Event));
    }

    private static void Press()
    {
        isDown = true;
        Event.PressPosition = Event.Position;
        Event.Pressed = entered;
        dragged = FindTarget<IDragTarget>(Event.Hit);
        Tell<IDragTarget>(dragged, static t => t.OnPressBelow(Event));
        Tell<IPointerTarget>(Event.Pressed, static t => t.OnPointerDown(Event));
    }

    private static void Drag()
    {
        if (dragged == null) return;
        if (!Event.IsDragging)
        {
            float needed = FindListener<IDragTarget>(dragged) is { DragsAtOnce: true } ? 0 : DragDistance;
            var way = Event.Position - Event.PressPosition;
            if (way == default || way.Length() < needed) return;
            Event.IsDragging = true;
            Event.DragPosition = Event.PressPosition + Vector2.Normalize(way) * needed;
            dragged = FindWanting(dragged, way);
            Tell<IDragTarget>(dragged, static t => t.OnDragBegin(Event));
        }
        Tell<IDragTarget>(dragged, static t => t.OnDrag(Event));
    }

    private static SceneObject FindWanting(SceneObject innermost, Vector2 way)
    {
        for (var at = innermost; at is not null; at = FindTarget<IDragTarget>(at.Parent))
            if (FindListener<IDragTarget>(at)!.Wants(way)) return at;
        return innermost;
    }

    private static void Release()
    {
        isDown = false;
        var pressed = Event.Pressed;
        Tell<IPointerTarget>(pressed, static t => t.OnPointerUp(Event));
        if (pressed != null && ReferenceEquals(pressed, entered) && !WasCanceled())
            Tell<IPointerTarget>(pressed, static t => t.OnPointerClick(Event));
        if (Event.IsDragging) Tell<IDragTarget>(dragged, static t => t.OnDragEnd(Event));
        Event.Pressed = null;
        Event.IsDragging = false;
        dragged = null;
    }

    private static bool WasCanceled()
    {
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (touches[i] is { Finger: 0, Phase: TouchPhase.Canceled }) return true;
        return false;
    }

    /// <summary>The nearest object at or above the hit one that has a live component of the kind.</summary>
    private static SceneObject? FindTarget<T>(SceneObject? hit) where T : class
    {
        for (var at = hit; at is not null; at = at.Parent)
            if (FindListener<T>(at) is not null) return at;
        return null;
    }

    private static T? FindListener<T>(SceneObject at) where T : class
    {
        foreach (var component in at.ComponentList)
            if (component is T listener && component.IsActiveAndEnabled) return listener;
        return null;
    }

    private static void Tell<T>(SceneObject? target, Action<T> call) where T : class
    {
        if (target == null) return;
        for (int i = 0; i < target.ComponentList.Count; i++)
        {
            var component = target.ComponentList[i];
            if (component is not T listener || !component.IsActiveAndEnabled) continue;
            try { call(listener); }
            catch (Exception e) { Log.Exception(e, component); }
        }
    }
}
