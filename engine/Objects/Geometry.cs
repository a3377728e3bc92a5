namespace Troupe.Engine;

/// <summary>Small helpers around System.Numerics.</summary>
public static class Geometry
{
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);

    /// <summary>The inverse, or the identity for a matrix that flattens everything.</summary>
    public static Matrix4x4 Invert(Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Degrees about x, y and z that give the rotation when applied z first, then x, then y.</summary>
    public static Vector3 Angles(Quaternion q)
    {
        const float degree = 180 / MathF.PI;
        var m = Matrix4x4.CreateFromQuaternion(q);
        float sinX = Math.Clamp(-m.M32, -1, 1);
        float x = MathF.Asin(sinX);
        float y, z;
        if (MathF.Abs(sinX) < 0.9999f)
        {
            y = MathF.Atan2(m.M31, m.M33);
            z = MathF.Atan2(m.M12, m.M22);
        }
        else
        {
            y = MathF.Atan2(-m.M13, m.M11);
            z = 0;
        }
        return new Vector3(x, y, z) * degree;
    }
}
