namespace Troupe.Client;

/// <summary>Moves an object on a taller screen: with its pivot at the top to the new top, at the bottom to the bottom.</summary>
public class KvResSyncCanvasPosition : Component
{
    protected override void OnStarted() => Object.AnchoredPosition +=
        new Vector2(0, (Object.Pivot.Y - 0.5f) * KvScreenResolutionUtility.ComputeScaledDeltaHeightFromDefaultScreen());
}
