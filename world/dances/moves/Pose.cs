using System.Numerics;
using Troupe.World.Figures;

namespace Troupe.World.Dances;

/// <summary>What arms, chest and head do at one moment. Angles are degrees: to the front, turned right, leaning right.</summary>
internal sealed record Pose(HandPlace Right, HandPlace Left, Vector3 Chest, Vector3 Head, Eyes Eyes)
{
    private static readonly Vector3 OtherSide = new(1, -1, -1);

    public Pose Mirrored => new(Left, Right, Chest * OtherSide, Head * OtherSide,
        Eyes switch { Eyes.WinkLeft => Eyes.WinkRight, Eyes.WinkRight => Eyes.WinkLeft, _ => Eyes });
}
