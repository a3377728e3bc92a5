using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>
/// The game's sign in title bars, panels and messages: the curtain opens on a star. One bold shape, since it is seen at 16 pixels as well;
/// its edge stands out from light and dark panels. It lies finished under resources, and "./play --make-title" draws it anew.
/// </summary>
public static class IconArt
{
    private const int Size = 256;

    private static readonly SKColor Ink = new(0x2b, 0x31, 0x50), Paper = new(0xff, 0xfd, 0xf8), Sun = new(0xff, 0xd3, 0x5a);
    private static readonly SKColor Cloth = new(0xe8, 0x57, 0x79), LitCloth = new(0xff, 0x9d, 0xab), Fold = new(0xb8, 0x36, 0x5c, 160);

    /// <param name="folder">The resources' folder.</param>
    public static void Write(string folder)
    {
        using var surface = Canvas.Paint(Size, Size, canvas => Draw(new Pen(canvas)));
        using var picture = surface.Snapshot();
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(folder, "Icon.png"), file.ToArray());
    }

    private static void Draw(Pen pen)
    {
        pen.Fill(Shapes.Box(4, 4, 248, 248, 62), new SKColor(0xaa, 0x3f, 0x5e));
        pen.Inside(Shapes.Box(9, 9, 238, 238, 57), () =>
        {
            pen.Fill(Shapes.Box(0, 0, Size, Size, 0), new SKColor(0x4f, 0xcf, 0xcd), new SKColor(0x1f, 0x95, 0xa8));
            for (int i = 0; i < 14; i++)
                pen.At(128, 128, i * 360 / 14f, 1, 1, () => pen.Fill(Curve.Loop((0, 0, 1), (28, -260, 1), (-28, -260, 1)), SKColors.White.Fade(0.27f)));
            pen.At(128, 0, 0, 1, 1, () => DrawCurtain(pen));
            pen.At(128, 0, 0, -1, 1, () => DrawCurtain(pen));
        });
        var star = Rounded(Shapes.Star(128, 136, 81, inner: 0.5f, turn: -6), 8);
        pen.Line(star, Ink, 30);
        pen.Line(star, Paper, 15);
        pen.Fill(star, new SKColor(0xff, 0xec, 0x92), new SKColor(0xfb, 0xb4, 0x24));
        pen.Inside(star, () => pen.Fill(Pen.Oval(96, 70, 80, 62, -30), SKColors.White.Fade(0.27f)));
    }

    /// <summary>The right half, gathered at the side by a cord.</summary>
    private static void DrawCurtain(Pen pen)
    {
        var below = Curve.Loop((100, 176, 1), (140, 176, 1), (140, 280, 1), (72, 280, 1), (82, 226));
        var above = Curve.Loop((22, -20, 1), (140, -20, 1), (140, 186, 1), (98, 182, 1), (84, 130), (46, 66));
        pen.Line(below, Ink.Fade(0.24f), 10);
        pen.Line(above, Ink.Fade(0.24f), 10);
        pen.Fill(below, Cloth.Shade(0.2f), Cloth);
        pen.Inside(below, () => pen.Taper(Fold, 12, (108, 180), (104, 220), (96, 270)));
        pen.Fill(above, LitCloth, Cloth);
        pen.Inside(above, () =>
        {
            pen.Taper(Fold, 13, (52, -20), (76, 60), (102, 120), (112, 190));
            pen.Taper(Fold, 13, (88, -20), (102, 60), (116, 120), (120, 190));
            pen.Taper(SKColors.White.Fade(0.35f), -9, (36, -20), (58, 50), (86, 104), (100, 170));
        });
        var cord = Curve.Line((94, 186), (112, 184), (140, 174));
        pen.Line(cord, Ink.Fade(0.6f), 19);
        pen.Line(cord, Sun, 11);
    }

    private static SKPath Rounded(SKPath path, float by)
    {
        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = by * 2, StrokeJoin = SKStrokeJoin.Round };
        using var edge = brush.GetFillPath(path);
        return path.Op(edge, SKPathOp.Union);
    }
}
