namespace Troupe.Engine;

/// <summary>How a picture is read between its pixels.</summary>
public enum TextureFilter
{
    /// <summary>Blended, and from smaller versions where it is seen small.</summary>
    Smooth,

    /// <summary>Blended, at full size only: cheaper, and right for soft pictures.</summary>
    Linear,

    /// <summary>The nearest pixel: for tables of values.</summary>
    Point,
}
