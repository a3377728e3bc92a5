namespace Troupe.Engine;

/// <summary>
/// Moves its content under the pointer, with fling, elastic ends and bars. It runs on real time, so that lists scroll
/// while the game stands still. A bar hides while there is nothing to scroll.
/// </summary>
public sealed partial class ScrollView : Component, IDragTarget, IWheelTarget
{
    /// <summary>How fast the content springs back: most of the way in this many seconds.</summary>
    private const float SpringTime = 0.1f;
    private const float WheelStep = 60;

    private SceneObject? content, viewport;
    private Vector2 velocity, before, grabbed, contentAtGrab, draggedTo;
    private Rect seenContent, seenView;
    private bool isLinked;

    [Set] public SceneObject? Content { get => content; set => content = value; }

    /// <summary>What the content shows through; the object itself unless set.</summary>
    [Set] public SceneObject? Viewport { get => viewport; set => viewport = value; }
    [Set] public bool Horizontal { get; set; }
    [Set] public bool Vertical { get; set; } = true;
    [Set] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;
    [Set] public bool Inertia { get; set; } = true;

    /// <summary>The part of the speed that is left after a second; 0 stops at once.</summary>
    [Set] public float Deceleration { get; set; } = 0.135f;
    [Set] public ScrollBar? HorizontalBar { get; set; }
    [Set] public ScrollBar? VerticalBar { get; set; }

    /// <summary>In the content's units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    public bool IsDragging { get; private set; }

    /// <summary>
    /// x 0 is left, y 1 is top. Beyond 0 and 1 while the content is pulled past an end; 0 or 1 when it fits the view.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var inner = ContentArea();
            var view = ViewArea();
            var hidden = view.Min - inner.Min;
            var room = inner.Size - view.Size;
            return new Vector2(Part(hidden.X, room.X), Part(hidden.Y, room.Y));

            static float Part(float hidden, float room) => room > 0.01f ? hidden / room : hidden > 0.01f ? 1 : 0;
        }
        set
        {
            if (content == null) return;
            var inner = Padded(ContentArea(), ViewArea());
            var view = ViewArea();
            var corner = view.Min - value * (inner.Size - view.Size);
            var move = corner - inner.Min;
            if (MathF.Abs(move.X) > 0.01f) velocity.X = 0; else move.X = 0;
            if (MathF.Abs(move.Y) > 0.01f) velocity.Y = 0; else move.Y = 0;
            if (move != default) content.AnchoredPosition += move;
        }
    }

    /// <summary>Once a frame when the content has moved or changed its size, also by code.</summary>
    public event Action<Vector2>? Changed;

    /// <summary>Ends a fling where it is.</summary>
    public void Stop() => velocity = default;

    // ---- pointer -----------------------------------------------------------------------------------------

    bool IDragTarget.Wants(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    void IDragTarget.OnPressBelow(PointerEvent e) => velocity = default;

    void IDragTarget.OnDragBegin(PointerEvent e)
    {
        if (content == null) return;
        IsDragging = true;
        Pointer.TryProject(ViewObject, e.DragPosition, out _, out grabbed);
        contentAtGrab = draggedTo = before = content.AnchoredPosition;
    }

    void IDragTarget.OnDrag(PointerEvent e)
    {
        if (!IsDragging || content == null) return;
        // Lists without an end move their content under the finger.
        var moved = content.AnchoredPosition - draggedTo;
        contentAtGrab += moved;
        before += moved;
        var to = contentAtGrab + Along(e.In(ViewObject) - grabbed);
        if (Movement != ScrollMovement.Free)
        {
            var back = WayBack(to - content.AnchoredPosition);
            to += back;
            if (Movement == ScrollMovement.Elastic) to -= Give(back);
        }
        content.AnchoredPosition = draggedTo = to;
    }

    void IDragTarget.OnDragEnd(PointerEvent e)
    {
        // A flick may begin and end between two frames.
        if (draggedTo != before) MeasureSpeed(Time.RealDelta);
        IsDragging = false;
    }

    void IWheelTarget.OnWheel(Vector2 notches)
    {
        if (content == null) return;
        var way = new Vector2(-notches.X, -notches.Y) * WheelStep;
        if (!Vertical) way.X -= way.Y;
        way = Along(way);
        velocity = default;
        content.AnchoredPosition += way + (Movement == ScrollMovement.Free ? default : WayBack(way));
    }

    /// <summary>How far the content gives when it is pulled so far past its end: less and less, never a whole view.</summary>
    private Vector2 Give(Vector2 back)
    {
        var view = ViewArea().Size;
        return new Vector2(Axis(back.X, view.X), Axis(back.Y, view.Y));

        static float Axis(float pull, float view) =>
            view <= 0 ? 0 : (1 - 1 / (MathF.Abs(pull) * 0.55f / view + 1)) * view * MathF.Sign(pull);
    }

    private Vector2 Along(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    protected override void OnDisabled()
    {
        IsDragging = false;
        velocity = default;
    }
}
