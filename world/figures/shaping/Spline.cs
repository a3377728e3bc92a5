using System.Numerics;

namespace Troupe.World.Figures;

/// <summary>Smooth values from a few given ones.</summary>
internal static class Spline
{
    /// <summary>The line through points, from 0 at the first to 1 at the last.</summary>
    public static Vector3 Through(ReadOnlySpan<Vector3> points, float t)
    {
        float s = Math.Clamp(t, 0, 1) * (points.Length - 1);
        int k = Math.Min((int)s, points.Length - 2);
        var b = points[k];
        var c = points[k + 1];
        var a = k > 0 ? points[k - 1] : 2 * b - c;
        var d = k + 2 < points.Length ? points[k + 2] : 2 * c - b;
        float u = s - k;
        return 0.5f * (2 * b + (c - a) * u + (2 * a - 5 * b + 4 * c - d) * u * u + (3 * b - a - 3 * c + d) * u * u * u);
    }

    /// <summary>The way in which that line runs.</summary>
    public static Vector3 Along(ReadOnlySpan<Vector3> points, float t) =>
        Vector3.Normalize(Through(points, t + 0.02f) - Through(points, t - 0.02f));

    /// <summary>The curve through keys that rise in x; level beyond both ends.</summary>
    public static float Value(float x, params ReadOnlySpan<(float X, float Y)> keys)
    {
        if (x <= keys[0].X) return keys[0].Y;
        if (x >= keys[^1].X) return keys[^1].Y;
        int k = 0;
        while (keys[k + 1].X < x) k++;
        var a = keys[Math.Max(k - 1, 0)];
        var b = keys[k];
        var c = keys[k + 1];
        var d = keys[Math.Min(k + 2, keys.Length - 1)];
        float span = c.X - b.X, u = (x - b.X) / span;
        float leaving = (c.Y - a.Y) / (c.X - a.X) * span, arriving = (d.Y - b.Y) / (d.X - b.X) * span;
        return float.Lerp(b.Y, c.Y, u * u * (3 - 2 * u)) + u * (1 - u) * (leaving * (1 - u) - arriving * u);
    }

    /// <summary>0 before <paramref name="from"/>, 1 beyond <paramref name="to"/>, gently between.</summary>
    public static float Ramp(float from, float to, float x)
    {
        float u = Math.Clamp((x - from) / (to - from), 0, 1);
        return u * u * (3 - 2 * u);
    }

    /// <summary>Even steps, both ends included.</summary>
    public static float[] Steps(int count, float from = 0, float to = 1) =>
        [.. Enumerable.Range(0, count + 1).Select(i => float.Lerp(from, to, (float)i / count))];
}
