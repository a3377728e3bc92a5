/*
 * Each frame updates one copy of the mark per finger, held in a dictionary from a press inside
 * this object's rectangle until the touch ends or is canceled.
 */
namespace Troupe.Client;

/// <summary>Marks each finger with its number and the moment of its last event, for the gallery; marks fade when it lifts.</summary>
public class KvGalleryTouches : Component
{
    [Set] public SceneObject mark;

    private readonly Dictionary<int, SceneObject> marks = [];

    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            if (!marks.TryGetValue(touch.Finger, out var shown))
            {
                // Only the press is tested: a finger that slides in later stays unmarked, and a
                // marked one keeps its mark when it slides out.
                if (touch.Phase != TouchPhase.Began || !IsInside(touch.Position)) continue;
                marks[touch.Finger] = shown = Begin();
            }
            Pointer.TryProject(Object, touch.Position, out var world, out _);
            shown.Position = world;
            shown.GetBelow<Text>()!.Content = $"{touch.Finger}: {touch.Phase} {touch.Time:0.000}";
            if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) continue;
            // Forgotten before the 0.8 second fade is over, so a new press with the same finger
            // number gets its own mark.
            marks.Remove(touch.Finger);
            Tween.ScaleTo(shown, new Vector3(1.6f), 0.8f).With(Ease.OutCubic);
            Tween.FadeTo(shown.Get<OpacityGroup>()!, 0, 0.8f).OnComplete(() => Destroy(shown));
        }
    }

    private bool IsInside(Vector2 screen) => Pointer.TryProject(Object, screen, out _, out var own) && Object.Rect.Contains(own);

    private SceneObject Begin()
    {
        var shown = mark.Copy();
        shown.Active = true;
        shown.Scale = new Vector3(0.3f);
        Tween.ScaleTo(shown, Vector3.One, 0.25f).With(Ease.OutBack);
        return shown;
    }
}
