namespace Troupe.Client;

/// <summary>The vector arithmetic of the cloth. Nothing here yields a not-a-number, which would stay in the bones for good.</summary>
public static class ZlFastMath
{
    public static Quaternion Identity => Quaternion.Identity;
    public static Vector3 Zero => Vector3.Zero;

    /// <summary>Zero for a vector without a direction.</summary>
    public static Vector3 Normalize(Vector3 v) => v.LengthSquared() is var square and > 1e-12f ? v / MathF.Sqrt(square) : Zero;

    public static Vector3 Multiply(Vector3 v, float d) => v * d;

    public static float Magnitude(Vector3 v) => v.Length();

    /// <summary>Turns by <paramref name="rhs"/> first.</summary>
    public static Quaternion Multiply(Quaternion lhs, Quaternion rhs) => lhs * rhs;

    /// <summary>The shortest turn from one unit vector to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        float w = 1 + Vector3.Dot(from, to);
        if (w > 1e-6f) return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), w));
        return new Quaternion(Normalize(Vector3.Cross(from, MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY)), 0);
    }
}
