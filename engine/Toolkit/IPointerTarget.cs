namespace Troupe.Engine;

/// <summary>
/// Gets press, release, then click when the release is over the object that got the press. The event goes to the
/// nearest object at or above the hit graphic that has such a component.
/// </summary>
public interface IPointerTarget
{
    void OnPointerDown(PointerEvent e) { }
    void OnPointerUp(PointerEvent e) { }
    void OnPointerClick(PointerEvent e) { }
    void OnPointerEnter(PointerEvent e) { }
    void OnPointerExit(PointerEvent e) { }
}
