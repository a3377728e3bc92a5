using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>
/// Figures are built in the measure of their drawings: x to the right, y down, and z towards whoever looks at her. A frame
/// takes that to metres.
/// </summary>
internal static class Measure
{
    private const float Unit = 0.00262f, Soles = 510;

    public static readonly Vector3 Down = Vector3.UnitY, Out = Vector3.UnitZ;

    /// <summary>Shoulders at y = 84, soles at 510.</summary>
    public static readonly Matrix4x4 Body = Matrix4x4.CreateScale(Unit, -Unit, -Unit) * Matrix4x4.CreateTranslation(0, Soles * Unit, 0);

    /// <summary>The middle of the face at 0, the chin at y = 52.</summary>
    public static readonly Matrix4x4 Head = Matrix4x4.CreateScale(1.2f) * Matrix4x4.CreateTranslation(0, -2.6f, 0) * Body;

    /// <summary>Where a joint stands in the body's measure.</summary>
    public static Vector3 Of(Bone bone) => new(bone.At.X / Unit, Soles - bone.At.Y / Unit, -bone.At.Z / Unit);

    /// <summary>Where a height of the drawn dress lies once the waist is raised, as in the portraits.</summary>
    public static float Raised(float y) => y < 88 ? y : y < 172 ? 88 + (y - 88) * 0.84f : Soles - (Soles - y) * 1.04f;

    /// <summary>A frame for something flat that lies at a place and looks some way, turned clockwise by degrees.</summary>
    public static Matrix4x4 Facing(Vector3 at, Vector3 look, float turn = 0, float size = 1)
    {
        var z = Vector3.Normalize(look);
        var x = MathF.Abs(z.Y) > 0.999f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(Down, z));
        var y = Vector3.Cross(z, x);
        return Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationZ(float.DegreesToRadians(turn))
            * new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, at.X, at.Y, at.Z, 1);
    }
}
