using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>What light does to a whole picture.</summary>
internal static class Light
{
    /// <summary>Light behind a head.</summary>
    public static void Glow(Pen pen, float x, float y, float r)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), r,
            [new SKColor(255, 252, 236, 210), new SKColor(255, 250, 230, 80), new SKColor(255, 250, 230, 0)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp);
        pen.Fill(Pen.Oval(x, y, r, r), shader);
    }

    /// <summary>Rays from one point, each third one broad.</summary>
    public static void Rays(Pen pen, float x, float y, float turn, float strength)
    {
        using var soft = SKShader.CreateRadialGradient(new SKPoint(x, y), 900, [SKColors.White.Fade(strength), SKColors.White.Fade(0)],
            SKShaderTileMode.Clamp);
        for (int i = 0; i < 18; i++)
        {
            float a = i * MathF.Tau / 18 + turn;
            float half = i % 3 == 0 ? 0.09f : 0.04f;
            Node At(float angle, float r) => new(x + MathF.Cos(angle) * r, y + MathF.Sin(angle) * r, true);
            pen.Fill(Curve.Loop(At(a, 120), At(a - half, 1000), At(a + half, 1000)), soft);
        }
    }

    /// <summary>Warm light falls in from the upper left, the far corner lies in cool shade.</summary>
    public static void Grade(Pen pen, SKRect area)
    {
        using var light = SKShader.CreateLinearGradient(new SKPoint(area.Left, area.Top), new SKPoint(area.Right, area.Bottom),
            [new SKColor(255, 238, 190, 120), new SKColor(255, 255, 255, 0), new SKColor(70, 40, 140, 90)], [0, 0.45f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light, BlendMode = SKBlendMode.SoftLight };
        pen.Canvas.DrawRect(area, paint);
    }
}
