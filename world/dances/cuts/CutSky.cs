/*
 * Paints three layers from back to front: a round glow, rays from the same middle, and 110
 * scattered shapes. One paint serves them all, so its shader has to be changed between the layers.
 */
using SkiaSharp;
using Troupe.World.Art;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>What stands behind a cut in the stage's place: rays and drifting lights in one colour, deeper than any skin.</summary>
internal static class CutSky
{
    private const int Width = 1334, Height = 750, Rays = 22;

    public static byte[] Draw(SKColor color, bool hasHearts) => Canvas.Jpeg(Width, Height, canvas =>
    {
        var middle = new SKPoint(Width / 2f, Height * 0.46f);
        var night = new SKColor(0x24, 0x16, 0x52);
        using var paint = new SKPaint { IsAntialias = true };
        using var glow = SKShader.CreateRadialGradient(middle, 860, [color.Light(0.25f), color.Mix(night, 0.42f), color.Mix(night, 0.85f)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp);
        paint.Shader = glow;
        canvas.DrawPaint(paint);

        // The rays fade out at 800, just past the farthest corner at about 780, so their own ends
        // at 900 are never seen.
        using var fading = SKShader.CreateRadialGradient(middle, 800, [SKColors.White.Fade(0.3f), SKColors.White.Fade(0)], SKShaderTileMode.Clamp);
        paint.Shader = fading;
        // Rays begin about 16.4 degrees apart and are 4, 6 or 8 degrees wide by turns, so gaps
        // remain between them.
        for (int ray = 0; ray < Rays; ray++)
            canvas.DrawArc(SKRect.Create(middle.X - 900, middle.Y - 900, 1800, 1800), 360f * ray / Rays, 4 + ray % 3 * 2, true, paint);

        // A shader takes precedence over the paint's colour, so it has to go before the shapes are
        // coloured.
        paint.Shader = null;
        var any = new Noise(color.Red + color.Blue);
        for (int i = 0; i < 110; i++)
        {
            // The cube makes most shapes small: a part of 0.5 gives a size of 10.75, and only
            // parts above about 0.69 pass 20, where they turn fainter.
            float x = Width * (float)any.Part(), y = Height * (float)any.Part(), size = 5 + 46 * MathF.Pow((float)any.Part(), 3);
            paint.Color = color.Light(0.75f).Fade(size > 20 ? 0.2f : 0.7f);
            using var shape = i % 3 == 0 ? Shapes.Glint(x, y, size * 1.4f)
                : hasHearts ? Shapes.Heart(x, y, size) : Shapes.Star(x, y, size, turn: any.Next());
            canvas.DrawPath(shape, paint);
        }
    });
}
