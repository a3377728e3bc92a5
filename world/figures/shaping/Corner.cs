using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>A point of a surface, in the frame in which it is being built.</summary>
internal readonly record struct Corner(Vector3 At, Paint Paint, Pull Pull)
{
    /// <summary>Left out, it is the sheet's plain white.</summary>
    public Vector2 Uv { get; init; } = Swatches.White;

    /// <summary>The outward of a simpler shape, which gives calmer light than the surface's own.</summary>
    public Vector3 Round { get; init; }

    /// <summary>How much light and outline take of <see cref="Round"/>, 0 to 1.</summary>
    public float RoundLight { get; init; }
    public float RoundLine { get; init; }

    /// <summary>No skin is drawn around it.</summary>
    public bool IsGap { get; init; }
}
