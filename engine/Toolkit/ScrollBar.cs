namespace Troupe.Engine;

/// <summary>
/// Shows and moves a position between 0 and 1: left to right, or bottom to top. The handle is placed by its anchors and
/// never gets too short to take hold of.
/// </summary>
public sealed class ScrollBar : Component, IPointerTarget, IDragTarget
{
    private const float ShortestHandle = 48;

    private float value, extent = 0.2f, grip;
    private bool isNeeded = true;

    [Set] public SceneObject? Handle { get; set; }
    [Set] public bool Vertical { get; set; } = true;

    [Set]
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value) return;
            this.value = value;
            PlaceHandle();
            Changed?.Invoke(value);
        }
    }

    /// <summary>The handle's part of the bar.</summary>
    [Set] public float Extent { get => extent; set { extent = Math.Clamp(value, 0, 1); PlaceHandle(); } }

    /// <summary>The player or code has moved it; a scroll view that shows its own position does not count.</summary>
    public event Action<float>? Changed;

    /// <summary>Shows the position of a scroll view. The bar's object switches when the need for a bar does.</summary>
    internal void Show(float at, float view, float whole)
    {
        bool needed = whole > view + 0.5f;
        if (needed != isNeeded) Object.Active = isNeeded = needed;
        value = Math.Clamp(at, 0, 1);
        // Pulled past an end, the handle is squeezed.
        float over = MathF.Abs(at - value) * MathF.Max(0, whole - view);
        extent = whole <= 0 ? 1 : Math.Clamp((view - over) / whole, 0, 1);
        PlaceHandle();
    }

    protected override void OnStarted() => PlaceHandle();

    protected override void OnResized() => PlaceHandle();

    bool IDragTarget.DragsAtOnce => true;

    void IPointerTarget.OnPointerDown(PointerEvent e)
    {
        var (low, high) = HandleSpan;
        float at = PartAt(e);
        grip = at >= low && at <= high ? at - low : (high - low) / 2;
        Follow(at);
    }

    void IDragTarget.OnDrag(PointerEvent e) => Follow(PartAt(e));

    private void Follow(float at)
    {
        var (low, high) = HandleSpan;
        float free = 1 - (high - low);
        if (free > 0) Value = (at - grip) / free;
    }

    private float PartAt(PointerEvent e)
    {
        var at = e.In(Object);
        var rect = Object.Rect;
        return Vertical ? (at.Y - rect.Y) / rect.Height : (at.X - rect.X) / rect.Width;
    }

    private (float Low, float High) HandleSpan
    {
        get
        {
            var size = Object.Size;
            float length = Vertical ? size.Y : size.X;
            float span = length <= 0 ? extent : Math.Clamp(extent, MathF.Min(1, ShortestHandle / length), 1);
            return ((1 - span) * value, (1 - span) * value + span);
        }
    }

    private void PlaceHandle()
    {
        if (Handle == null) return;
        var (low, high) = HandleSpan;
        Handle.SpanAnchors(Vertical, low, high);
    }
}
