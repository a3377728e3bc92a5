/*
 * Builds small ornament figures as SkiaSharp paths at a given place and leaves colour and stroke
 * to whoever draws them. As y grows downwards, a smaller y lies higher.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Common figures of ornament.</summary>
internal static class Shapes
{
    /// <summary>A star with <paramref name="points"/> tips; <paramref name="inner"/> is how deep the notches reach.</summary>
    public static SKPath Star(float x, float y, float r, int points = 5, float inner = 0.45f, float turn = 0)
    {
        using var path = new SKPathBuilder();
        for (int i = 0; i < points * 2; i++)
        {
            // Subtracting a half puts the first tip at -90 degrees, straight up. With five points
            // each step is 36 degrees, and turn is added in degrees.
            var (sin, cos) = MathF.SinCos((i / (float)points - 0.5f) * MathF.PI + turn * MathF.PI / 180);
            float d = i % 2 == 0 ? r : r * inner;
            if (i == 0) path.MoveTo(x + cos * d, y + sin * d); else path.LineTo(x + cos * d, y + sin * d);
        }
        path.Close();
        return path.Detach();
    }

    /// <summary>A four-pointed glint.</summary>
    public static SKPath Glint(float x, float y, float r)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(x, y - r);
        for (int i = 1; i <= 4; i++)
        {
            var (sin, cos) = MathF.SinCos((i / 2f - 0.5f) * MathF.PI);
            // The centre is the control point of each quarter, which pulls the sides inwards
            // between the tips.
            path.QuadTo(x, y, x + cos * r, y + sin * r);
        }
        path.Close();
        return path.Detach();
    }

    public static SKPath Heart(float x, float y, float r) => Curve.Loop((x, y - r * 0.45f, 1), (x + r * 0.5f, y - r * 0.9f),
        (x + r, y - r * 0.35f), (x + r * 0.6f, y + r * 0.35f), (x, y + r * 0.95f, 1), (x - r * 0.6f, y + r * 0.35f),
        (x - r, y - r * 0.35f), (x - r * 0.5f, y - r * 0.9f));

    public static SKPath Moved(this SKPath path, float x, float y)
    {
        // Changes the given path itself and returns it for chaining, so a path still needed at its
        // old place must be copied first.
        path.Transform(SKMatrix.CreateTranslation(x, y));
        return path;
    }

    public static SKPath Box(float x, float y, float width, float height, float corner)
    {
        using var path = new SKPathBuilder();
        path.AddRoundRect(new SKRoundRect(new SKRect(x, y, x + width, y + height), corner));
        return path.Detach();
    }
}
