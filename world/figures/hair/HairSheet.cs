/*
 * Paints one texture with strips side by side, each a lock of hair with its root at the top. Draw
 * clips and scales the canvas to one strip at a time, and DrawStrip works in units of its own. At
 * turns a strip and a place on a lock into texture coordinates; it shares its margins with Draw,
 * so a change to one scale needs the same change in the other.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

/// <summary>
/// The picture of all her locks: strips from root to tip, with edges, strands and the ring of shine. Without it hair is plastic.
/// </summary>
internal static class HairSheet
{
    /// <summary>
    /// The values are the strips' places from the left, and the 4 in At and Draw is their count.
    /// </summary>
    public enum Strip { Fringe, Lock, OtherLock, Plain }

    /// <summary>Where the shine lies, and where a lock leaves the ball of the head, from 0 at the root to 1.</summary>
    public const float Shine = 0.27f, Rim = 0.4f;

    private const int Width = 128, Height = 512;

    /// <param name="across">From -1 to 1.</param>
    public static Vector2 At(Strip strip, float across, float along) =>
        new(((int)strip + 0.5f + across * 0.45f) / 4, 1 - Math.Clamp(along, 0.004f, 0.996f));

    public static byte[] Draw(Look look)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width * 4, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var canvas = surface.Canvas;
        var pen = new Pen(canvas);
        foreach (var strip in Enum.GetValues<Strip>())
        {
            canvas.Save();
            // Set in pixels before the transform; without it the base fill, 12 to each side, would
            // run over the strip's edge at about 11.1.
            canvas.ClipRect(SKRect.Create((int)strip * Width, 0, Width, Height));
            canvas.Translate(((int)strip + 0.5f) * Width, 0);
            // 0.045 of the width to a unit puts x = 10 at the place that At gives for across = 1.
            canvas.Scale(Width * 0.045f, Height / 100f);
            DrawStrip(pen, look, strip);
            canvas.Restore();
        }
        return Swatches.Encode(surface);
    }

    /// <summary>From x = -10 to 10, and y = 0 to 100.</summary>
    private static void DrawStrip(Pen pen, Look look, Strip strip)
    {
        var drawn = new Hair(pen, look);
        var hair = look.Hair;
        var ink = hair.Ink();
        var gloss = drawn.ShineColour;
        var all = Shapes.Box(-12, -1, 24, 102, 0);
        void Down(SKPath path, SKColor[] colours, float[] places)
        {
            using var shader = SKShader.CreateLinearGradient(default, new SKPoint(0, 100), colours, places, SKShaderTileMode.Clamp);
            pen.Fill(path, shader);
        }

        var root = hair.Shade(0.1f);
        var lit = hair.Mix(gloss, 0.18f);
        // In the fringe the lower part takes on some skin colour, more for light hair: 0.1 of it
        // at brightness 0 and 0.4 at 1.
        if (strip == Strip.Fringe)
            Down(all, [root, lit, hair, hair.Mix(look.Skin, 0.1f + 0.3f * hair.Brightness()), hair], [0.04f, 0.22f, 0.38f, 0.58f, 0.8f]);
        else Down(all, [root, lit, hair.Shade(0.08f), hair, drawn.TipColour], [0.04f, 0.22f, 0.46f, 0.66f, 0.97f]);
        if (strip == Strip.Plain) return;

        float flip = strip == Strip.OtherLock ? -1 : 1;
        foreach (int side in (int[])[-1, 1])
        {
            var shade = hair.Shade(0.5f);
            Down(Curve.Loop((side * 13, 8, 1), (side * 9, 20), (side * 7.6f, 46), (side * 6.4f, 102, 1), (side * 13, 102, 1)),
                [shade.Fade(0), shade.Fade(0.36f)], [0.14f, 0.4f]);
            // Centred on 11 and 1.85 wide to each side, the line shows only 0.85 within the part
            // that At reaches. It is strongest from 0.4 down, the value of Rim.
            Down(Shapes.Box(side * 11 - 1.85f, 0, 3.7f, 101, 0), [ink.Fade(0), ink.Fade(0.55f), ink.Fade(0.95f)], [0.08f, 0.27f, 0.4f]);
        }
        pen.Brush(ink.Fade(0.34f), 0.7f, (flip * -2.6f, 33), (flip * -3.4f, 58), (flip * -2, 92));
        pen.Brush(ink.Fade(0.22f), 0.6f, (flip * 4, 8), (flip * 4.4f, 15), (flip * 4, 23));
        if (strip != Strip.Fringe)
        {
            pen.Brush(hair.Mix(gloss, 0.7f).Fade(0.5f), 1.8f, (flip * 2.4f, 46), (flip * 2.8f, 60), (flip * 2, 78));
            pen.Brush(gloss.Fade(0.4f), 0.7f, (flip * 0.2f, 52), (flip * 0.3f, 60), (0, 69));
        }

        // A band with flames above and below, which joins its neighbours' to a ring.
        const float y = Shine * 100;
        // Mirroring for OtherLock lets the ends meet: the right end of a Lock and the left end of
        // an OtherLock are both 0.2 down.
        Node P(float x, float down, int corner = 1) => (flip * x, y + down, corner);
        pen.Fill(Curve.Loop(P(-8.6f, 0), P(-6.6f, -1.7f), P(-5, -0.7f), P(-2.6f, -2.9f), P(-0.6f, -0.9f), P(2, -2), P(3.6f, -0.6f),
            P(6, -1.5f),
            P(8.6f, 0.2f), P(6.2f, 1.9f), P(4.4f, 0.9f), P(2.2f, 3.9f), P(0, 1.1f), P(-2.4f, 2.8f), P(-4.4f, 1), P(-6.4f, 2.2f)),
            gloss.Fade(0.5f + 0.3f * hair.Brightness()));
    }
}
