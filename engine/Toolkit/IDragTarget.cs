namespace Troupe.Engine;

/// <summary>Gets drags that began on it or below it, once they have travelled 10 pixels.</summary>
public interface IDragTarget
{
    /// <summary>Drags begin with the first pixel: for handles.</summary>
    bool DragsAtOnce => false;

    /// <summary>
    /// Whether a drag that begins in this direction is for it; if not, the next one above is asked. When nobody wants
    /// it, the innermost gets it.
    /// </summary>
    bool Wants(Vector2 way) => true;

    /// <summary>A press that may become a drag.</summary>
    void OnPressBelow(PointerEvent e) { }
    void OnDragBegin(PointerEvent e) { }
    void OnDrag(PointerEvent e) { }
    void OnDragEnd(PointerEvent e) { }
}
