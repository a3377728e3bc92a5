namespace Troupe.Client;

/// <summary>Turns the ring by one song for a notch of the mouse wheel, whose usual step is too short to get past the snapping.</summary>
public class KvMusicSelectWheel : Component, IWheelTarget
{
    private const float c_SECONDS = 0.1f, c_EASE = 2;

    [Set] public KvScrollLoop ring;

    void IWheelTarget.OnWheel(Vector2 notches)
    {
        if (!ring.theScrollRect!.Enabled) return;
        if (notches.Y < 0) ring.MoveNextItem(c_SECONDS, c_EASE);
        else if (notches.Y > 0) ring.MovePrevItem(c_SECONDS, c_EASE);
    }
}
