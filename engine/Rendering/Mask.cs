namespace Troupe.Engine;

/// <summary>Shows what lies below its object only inside its rectangle or, with <see cref="ByShape"/>, its graphic.</summary>
public sealed class Mask : Component
{
    private bool byShape, showsGraphic = true;
    private MaskArea? area;

    [Set] public bool ByShape { get => byShape; set { byShape = value; Scene.TreeChanged++; } }
    [Set] public bool ShowsGraphic { get => showsGraphic; set { showsGraphic = value; Scene.TreeChanged++; } }

    /// <summary>What it lets through of the area above it, the same as long as nothing else cuts.</summary>
    internal MaskArea Below(Graphic? shape, MaskArea? above) =>
        area is not null && ReferenceEquals(area.Above, above) && ReferenceEquals(area.Shape, shape) ? area : area = new(Object, shape, above);
}
