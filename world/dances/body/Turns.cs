using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>Rotations as a dancer thinks of them. She looks along -z, and her left is +x.</summary>
internal static class Turns
{
    /// <param name="degrees">Bent to the front, turned to her right, leaning to her right.</param>
    public static Quaternion Of(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(degrees.Y), float.DegreesToRadians(-degrees.X), float.DegreesToRadians(degrees.Z));

    public static Quaternion Right(float degrees) => Of(new(0, degrees, 0));

    /// <summary>The turn that takes one direction to another exactly, and a second one as near to its goal as that allows.</summary>
    public static Quaternion Aim(Vector3 from, Vector3 fromSide, Vector3 to, Vector3 toSide) =>
        Quaternion.Normalize(Frame(to, toSide) * Quaternion.Inverse(Frame(from, fromSide)));

    /// <summary>The shortest turn from one unit direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to) =>
        Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));

    /// <summary>What the other side of the body does in a mirror.</summary>
    public static Quaternion Mirror(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    /// <summary>The turns of a limb's two bones that bring its end to a target, or as near as it reaches.</summary>
    /// <param name="along">Where the straight limb points at rest.</param>
    /// <param name="point">Where its knee or elbow looks at rest.</param>
    /// <param name="pole">Where that is to look.</param>
    public static (Quaternion Upper, Quaternion Lower) Limb(
        Vector3 target, Vector3 pole, float upper, float lower, Vector3 along, Vector3 point)
    {
        var axis = Vector3.Normalize(target);
        float distance = Math.Clamp(target.Length(), 0.05f, (upper + lower) * 0.9999f);
        float near = (distance * distance + upper * upper - lower * lower) / (2 * distance);
        var hinge = Vector3.Normalize(Vector3.Cross(pole, axis));
        var joint = axis * near + Vector3.Cross(axis, hinge) * MathF.Sqrt(MathF.Max(0, upper * upper - near * near));
        var restHinge = Vector3.Cross(point, along);
        return (Aim(along, restHinge, joint, hinge), Aim(along, restHinge, axis * distance - joint, hinge));
    }

    /// <summary>From 0 to 1 without a jerk at either end.</summary>
    public static float Smooth(float part) => Math.Clamp(part, 0, 1) is var x ? x * x * (3 - 2 * x) : 0;

    private static Quaternion Frame(Vector3 first, Vector3 second)
    {
        var x = Vector3.Normalize(first);
        var z = Vector3.Normalize(Vector3.Cross(x, second));
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
