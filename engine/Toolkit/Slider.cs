namespace Troupe.Engine;

/// <summary>
/// Lets the player set a value with a handle, from left to right. Handle and filled part are placed by their anchors
/// within their parents, which give the track its ends.
/// </summary>
public sealed class Slider : Component, IPointerTarget, IDragTarget
{
    private float value, asked, min, max = 1;
    private bool wholeNumbers, isStarted;

    [Set] public SceneObject? Handle { get; set; }

    /// <summary>Grows from the track's left end to the handle.</summary>
    [Set] public SceneObject? FillArea { get; set; }

    [Set] public float Min { get => min; set { min = value; Apply(asked); } }
    [Set] public float Max { get => max; set { max = value; Apply(asked); } }
    [Set] public bool WholeNumbers { get => wholeNumbers; set { wholeNumbers = value; Apply(asked); } }
    [Set] public bool Interactable { get; set; } = true;

    /// <summary>Held between the ends; writing tells the listeners if it changed.</summary>
    [Set] public float Value { get => value; set => Apply(value); }

    /// <summary>The player holds the handle.</summary>
    public bool IsDragging { get; private set; }

    public event Action<float>? Changed;

    /// <summary>The player has let go.</summary>
    public event Action<float>? Released;

    private void Apply(float wanted)
    {
        // Before the start the ends may still be on their way.
        if (!isStarted) asked = wanted;
        wanted = Math.Clamp(wanted, min, MathF.Max(min, max));
        if (wholeNumbers) wanted = MathF.Round(wanted);
        bool changed = wanted != value;
        value = wanted;
        if (isStarted) asked = wanted;
        Place();
        if (changed) Changed?.Invoke(wanted);
    }

    protected override void OnStarted()
    {
        isStarted = true;
        asked = value;
        Place();
    }

    protected override void OnDisabled() => IsDragging = false;

    bool IDragTarget.DragsAtOnce => true;

    void IPointerTarget.OnPointerDown(PointerEvent e)
    {
        if (!Interactable) return;
        IsDragging = true;
        Follow(e);
    }

    void IDragTarget.OnDrag(PointerEvent e)
    {
        if (IsDragging) Follow(e);
    }

    void IPointerTarget.OnPointerUp(PointerEvent e)
    {
        if (!IsDragging) return;
        IsDragging = false;
        Released?.Invoke(value);
    }

    private void Follow(PointerEvent e)
    {
        var track = Handle == null || Handle.Parent is null ? Object : Handle.Parent;
        var rect = track.Rect;
        if (rect.Width > 0) Apply(min + (e.In(track).X - rect.X) / rect.Width * (max - min));
    }

    private void Place()
    {
        float part = max > min ? (value - min) / (max - min) : 0;
        if (Handle != null) Handle.SpanAnchors(false, part, part);
        if (FillArea != null) FillArea.SpanAnchors(false, 0, part);
    }
}
