using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>The lower body at one moment, on the stage's floor. Angles are degrees to her right.</summary>
/// <param name="Hips">Over which point they are, and how far above their height at rest.</param>
/// <param name="Facing">Where the whole dancer looks.</param>
/// <param name="Twist">Of the hips against that.</param>
/// <param name="Weight">1 on the right foot, -1 on the left.</param>
internal readonly record struct Footing(Vector3 Hips, float Facing, float Twist, float Weight, Footprints.Print Right, Footprints.Print Left)
{
    public Footing Turned(Vector3 pivot, float degrees)
    {
        Vector3 Around(Vector3 point) => pivot + Vector3.Transform(point - pivot, Turns.Right(degrees));
        Footprints.Print Of(Footprints.Print print) => print with { At = Around(print.At), Turn = print.Turn + degrees };
        return this with { Hips = Around(Hips), Facing = Facing + degrees, Right = Of(Right), Left = Of(Left) };
    }
}
