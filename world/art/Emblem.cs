using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The units' badges: a round shield in the unit's colours with its sign.</summary>
internal static class Emblem
{
    /// <summary>Draws the badge around (0, 0) with radius 100.</summary>
    public static void Draw(Pen pen, Unit unit)
    {
        pen.Soft(Pen.Oval(0, 6, 98, 98), unit.Dark.Fade(0.4f), 6);
        pen.Fill(Pen.Oval(0, 0, 100, 100), SKColors.White, unit.Second);
        pen.Fill(Pen.Oval(0, 0, 91, 91), unit.Main.Light(0.25f), unit.Main.Shade(0.3f));
        pen.Line(Pen.Oval(0, 0, 82, 82), SKColors.White.Fade(0.55f), 2);
        pen.Inside(Pen.Oval(0, 0, 91, 91), () => pen.Fill(Pen.Oval(-10, -78, 104, 62), SKColors.White.Fade(0.16f)));
        Sign(pen, unit.Id, SKColors.White, unit.Second.Shade(0.06f), unit.Accent, unit.Dark);
    }

    /// <summary>Only the sign, in one colour.</summary>
    public static void Silhouette(Pen pen, Unit unit, SKColor colour)
    {
        using var tint = SKColorFilter.CreateBlendMode(colour.WithAlpha(255), SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = tint, Color = SKColors.Black.WithAlpha(colour.Alpha) };
        pen.Canvas.SaveLayer(new SKRect(-100, -100, 100, 100), paint);
        Sign(pen, unit.Id, SKColors.White, SKColors.White, SKColors.White, SKColors.Transparent);
        pen.Canvas.Restore();
    }

    private static void Sign(Pen pen, int unit, SKColor white, SKColor cream, SKColor accent, SKColor dark)
    {
        void Solid(SKPath path, SKColor a, SKColor? b = null)
        {
            pen.Fill(path, a, b ?? a);
            if (dark.Alpha > 0) pen.Line(path, dark, 3);
        }

        switch (unit)
        {
            case 1: // a croissant over a wave
                for (int i = -2; i <= 2; i++)
                    Solid(Pen.Oval(i * 22, -14 + i * i * 7.5f, 17 - Math.Abs(i) * 2.6f, 25 - Math.Abs(i) * 5.4f, i * 24),
                        new SKColor(255, 230, 170), new SKColor(236, 152, 76));
                pen.Line(Curve.Line((-52, 42), (-32, 32), (-12, 42), (8, 32), (28, 42), (50, 33)), white, 8);
                pen.Line(Curve.Line((-34, 58), (-16, 50), (4, 58), (24, 50), (36, 56)), white, 6);
                break;
            case 2: // a tram lamp
                Solid(Curve.Mirror((0, -58), (10, -56), (13, -42), (34, -34), (38, -24, 1), (30, 30, 1), (0, 34)), cream, accent);
                Solid(Curve.Mirror((0, -38), (34, -30), (42, -20, 1), (0, -18)), white);
                Solid(Curve.Mirror((0, 30), (34, 28, 1), (28, 46, 1), (0, 50)), white);
                Solid(Shapes.Star(0, 6, 15, 5, 0.45f), accent);
                break;
            case 3: // a compass rose
                pen.Line(Pen.Oval(0, 0, 56, 56), white, 5);
                Solid(Shapes.Star(0, 0, 40, 4, 0.36f, 45), cream);
                Solid(Shapes.Star(0, 0, 66, 4, 0.2f), white, accent);
                Solid(Pen.Oval(0, 0, 9, 9), accent);
                break;
            case 4: // a letter with mimosa
                Solid(Shapes.Box(-50, -24, 100, 66, 8), white, cream);
                pen.Line(Curve.Line((-48, -20, 1), (0, 16, 1), (48, -20, 1)), dark.Alpha > 0 ? dark : SKColors.Transparent, 4);
                pen.Line(Curve.Line((-20, 12), (10, -28), (38, -58)), accent, 6);
                foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(6, -44, 11), (24, -30, 9), (30, -60, 12), (46, -46, 9),
                    (16, -62, 8)]) Solid(Pen.Oval(x, y, r, r), cream, accent.Mix(new SKColor(255, 220, 60), 0.8f));
                break;
            case 5: // a waning moon with a key
                Solid(Curve.Loop((14, -62, 1), (-34, -50), (-54, 0), (-34, 50), (14, 62, 1), (-14, 34), (-22, 0), (-14, -34)), white,
                accent);
                Solid(Pen.Oval(18, -14, 16, 16), cream);
                if (dark.Alpha > 0) pen.Fill(Pen.Oval(18, -14, 7, 7), dark);
                Solid(Shapes.Box(13, 0, 10, 48, 3), cream);
                Solid(Shapes.Box(22, 24, 15, 8, 2), cream); Solid(Shapes.Box(22, 38, 11, 8, 2), cream);
                break;
            case 6: // a chess tower with hare's ears
                foreach (int s in (int[])[-1, 1])
                    Solid(Curve.Loop((s * 6, -22), (s * 8, -56), (s * 20, -76), (s * 27, -56), (s * 22, -22)), white, accent);
                Solid(Curve.Mirror((0, -24), (10, -24, 1), (10, -32, 1), (20, -32, 1), (20, -24, 1), (28, -24, 1), (28, -36, 1),
                    (38, -36, 1), (36, -6, 1), (24, 2, 1), (27, 38, 1), (42, 46, 1), (42, 58, 1), (0, 58)), white, cream);
                Solid(Shapes.Heart(0, 20, 13), accent);
                break;
            case 7: // a cloud with a bear's ears
                foreach (int s in (int[])[-1, 1]) Solid(Pen.Oval(s * 30, -36, 16, 16), white, cream);
                Solid(Curve.Mirror((0, -44), (30, -36), (44, -12), (62, 4), (52, 28), (0, 30)), white, cream);
                if (dark.Alpha > 0)
                {
                    foreach (int s in (int[])[-1, 1]) pen.Dot(s * 16, -8, 4, 5, dark);
                    pen.Fill(Curve.Loop((-7, 2), (7, 2), (0, 9)), dark);
                }
                foreach (int x in (int[])[-30, 0, 30]) Solid(Curve.Loop((x, 38, 1), (x + 8, 54), (x, 62), (x - 8, 54)), accent);
                break;
            case 8: // a leaf under glass
                pen.Fill(Curve.Mirror((0, -64), (36, -46), (46, 0), (46, 44, 1), (0, 44)), white.Fade(0.35f));
                pen.Line(Curve.Mirror((0, -64), (36, -46), (46, 0), (46, 44, 1), (0, 44)), white, 5);
                pen.Line(Curve.Line((0, 42), (2, 0), (0, -44)), cream, 5);
                for (int i = 0; i < 4; i++)
                    foreach (int s in (int[])[-1, 1])
                        Solid(Curve.Ribbon([(0, 26 - i * 19), (s * (32 - i * 6), 10 - i * 19)], t =>
                            8 * MathF.Sin(MathF.PI * (0.1f + 0.9f * t)), 6), cream, accent);
                Solid(Shapes.Box(-54, 42, 108, 14, 6), white);
                break;
            case 9: // a kettle that sings
                pen.Line(Curve.Line((-26, -16), (0, -48), (26, -16)), white, 8);
                Solid(Curve.Loop((-30, 6), (-62, -16, 1), (-54, -26, 1), (-22, -12)), white);
                Solid(Curve.Mirror((0, -18), (26, -14), (42, 18), (36, 46, 1), (0, 50)), white, accent.Mix(cream, 0.4f));
                Solid(Pen.Oval(0, -20, 8, 7), accent);
                pen.Line(Curve.Line((-60, -34), (-52, -46), (-62, -56)), white, 6);
                Solid(Pen.Oval(44, -34, 9, 7), accent); pen.Line(Curve.Line((52, -36), (52, -64), (64, -56)), accent, 5);
                break;
            case 10: // a firework of petals
                for (int ring = 0; ring < 2; ring++)
                    for (int i = 0; i < 10; i++)
                    {
                        var petal = Curve.Loop((0, -20 - ring * 22, 1), (7, -36 - ring * 19), (0, -48 - ring * 16), (-7, -36 - ring * 19));
                        petal.Transform(SKMatrix.CreateRotationDegrees(i * 36 + ring * 18));
                        Solid(petal, ring == 0 ? cream : white, accent.Mix(white, ring == 0 ? 0.3f : 0.7f));
                    }
                Solid(Pen.Oval(0, 0, 12, 12), cream);
                break;
            case 11: // a paper plane
                Solid(Curve.Loop((62, -46, 1), (-58, -4, 1), (-16, 12, 1)), white);
                Solid(Curve.Loop((62, -46, 1), (-16, 12, 1), (-10, 48, 1)), cream.Shade(0.1f));
                Solid(Curve.Loop((62, -46, 1), (6, 24, 1), (34, 42, 1)), white, cream);
                pen.Line(Curve.Line((-56, 32), (-40, 24), (-30, 30)), accent, 6);
                pen.Line(Curve.Line((-46, 52), (-34, 44), (-24, 50)), accent, 5);
                break;
            case 12: // an open book with an owl's eyes
                foreach (int s in (int[])[-1, 1])
                {
                    Solid(Curve.Loop((0, -28, 1), (s * 30, -40), (s * 60, -32, 1), (s * 60, 34, 1), (s * 30, 26), (0, 40, 1)), white,
                        cream);
                    Solid(Pen.Oval(s * 27, -4, 19, 19), accent.Light(0.4f), accent);
                    if (dark.Alpha > 0) { pen.Dot(s * 25, -4, 9, 10, dark); pen.Dot(s * 25 - 3, -8, 3, 3, SKColors.White); }
                }
                Solid(Curve.Loop((-6, 2, 1), (6, 2, 1), (0, 15, 1)), accent);
                break;
            case 13: // a fish in a glass
                pen.Fill(Curve.Mirror((0, -48), (34, -48, 1), (24, 52), (0, 58)), white.Fade(0.4f));
                pen.Line(Curve.Mirror((0, -48), (34, -48, 1), (24, 52), (0, 58)), white, 5);
                pen.Line(Curve.Line((10, -46), (26, -72)), accent, 7);
                Solid(Curve.Loop((22, 4), (0, -13), (-14, 2, 1), (-26, -10, 1), (-24, 4), (-26, 18, 1), (-14, 6, 1), (0, 19)),
                    accent.Light(0.2f), accent);
                if (dark.Alpha > 0) pen.Dot(10, 0, 3, 3, dark);
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-10, -28), (8, -22), (-4, 38), (12, 32)])
                    pen.Dot(x, y, 4.5f, 4.5f, white);
                break;
            case 14: // a tail around a snowflake
                Solid(Curve.Loop((-22, 54), (-60, 26), (-56, -26), (-14, -58), (34, -50, 1), (6, -34), (-14, -8), (-2, 22), (30, 36),
                (10, 56)), white, accent.Mix(cream, 0.5f));
                Solid(Curve.Loop((34, -50, 1), (2, -56), (-16, -44), (0, -42), (8, -34)), accent);
                for (int i = 0; i < 3; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
                    pen.Line(Curve.Line((30 - cos * 24, -2 - sin * 24), (30 + cos * 24, -2 + sin * 24)), white, 6);
                }
                break;
            default: // a cog with a star
                Solid(Shapes.Star(0, 0, 64, 10, 0.8f), white, cream);
                if (dark.Alpha > 0) pen.Fill(Pen.Oval(0, 0, 39, 39), dark.Mix(accent, 0.4f));
                Solid(Shapes.Star(0, 0, 34, 5, 0.48f), accent.Light(0.3f), accent);
                break;
        }
    }
}
