/*
 * Draws ornaments from a motif, a short text whose first word picks the shape and whose second is
 * a colour. Make chooses a picture size, moves the origin to the middle and calls Draw;
 * KeepsakePictures calls Draw directly to put the same ornaments on its cards. Draw handles simple
 * shapes itself, leaves larger ones to Garland, Balloons and Bow, and scatters small ones with
 * Shower. Solid and Glossy give the shapes a common finish. Nothing is random, so a motif gives
 * the same drawing each time.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Ornaments and showers for composed memorials. A motif is a word and a colour; all other words are items, drawn large.</summary>
internal static class PieceArt
{
    /// <summary>
    /// Other code picks from these by fixed index, as the rainbow and the flower's centre do, so a
    /// new order changes those drawings.
    /// </summary>
    private static readonly SKColor[] Festive =
        [new(240, 113, 138), new(255, 211, 90), new(95, 214, 211), new(169, 155, 230), new(165, 220, 140), new(255, 170, 110)];

    public static byte[] Make(string motif)
    {
        // The size must hold what Draw paints around the middle. A shower reaches almost 220 from
        // the centre, and 520 leaves 40 beyond that for the things themselves. The default of 384
        // is 128 units at the threefold scale that Draw gives to items.
        var (width, height) = motif.Split(' ')[0] switch
        {
            "words" => (760, 170),
            "garland" => (720, 190),
            "balloons" => (320, 460),
            "rainbow" => (640, 340),
            "cloud" => (380, 220),
            "heart" or "twinkle" or "flower" or "crown" => (220, 220),
            "bow" => (320, 240),
            "beam" => (400, 600),
            "confetti" or "glints" or "petals" or "bubbles" or "hearts" => (520, 520),
            _ => (384, 384),
        };
        return Canvas.WebP(width, height, canvas =>
        {
            canvas.Translate(width / 2f, height / 2f);
            Draw(new Pen(canvas), motif);
        });
    }

    /// <summary>Draws around (0, 0), at the size of the piece's picture.</summary>
    public static void Draw(Pen pen, string motif)
    {
        // At most three parts, so that a text keeps its spaces: "words f0718a HAPPY BIRTHDAY" ends
        // in "HAPPY BIRTHDAY".
        string[] words = motif.Split(' ', 3);
        // Parsed for every motif, even for garland and rainbow, which use the festive colours
        // instead. A motif without a second word fails here.
        var c = SKColor.Parse(words[1]);
        switch (words[0])
        {
            case "words": pen.Title(words[2], 0, 32, 92, c.Light(0.25f), c.Shade(0.2f), c.Ink(), 700); break;
            case "garland": Garland(pen); break;
            case "balloons": Balloons(pen, c); break;
            case "heart": Glossy(pen, Shapes.Heart(0, 0, 96), c, -50, -42); break;
            case "twinkle": Glossy(pen, Shapes.Star(0, 8, 100, 5, 0.52f), c, -18, -22); break;
            case "bow": Bow(pen, c); break;
            case "flower":
                // Ten petals, 36 degrees apart, close the circle. The centre is drawn after them
                // and covers their inner ends.
                for (int i = 0; i < 10; i++) pen.At(0, 0, i * 36, 1, 1, () => Solid(pen, Pen.Oval(0, -58, 21, 44), c));
                Glossy(pen, Pen.Oval(0, 0, 29, 29), Festive[1], -9, -9);
                break;
            case "crown":
                Solid(pen, Curve.Mirror((0, -64, 1), (42, 2, 1), (90, -40, 1), (72, 70, 1), (0, 76)), c);
                foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, -72), (-90, -48), (90, -48)]) Solid(pen, Pen.Oval(x, y, 14, 14), c);
                for (int i = 0; i < 3; i++) Solid(pen, Pen.Oval((i - 1) * 44, 42, 12, 14), Festive[i * 2 % 3 + i / 2]);
                break;
            case "cloud":
                foreach (var (x, y, r) in (ReadOnlySpan<(int, int, int)>)[(-118, 34, 56), (116, 36, 56), (-46, -12, 82), (48, 10, 76)])
                    pen.Fill(Pen.Oval(x, y, r * 1.1f, r), c, new SKColor(222, 228, 252), -60, 110);
                break;
            case "rainbow":
                // Six rings with radii from 296 down to 186. They lie 22 apart and are 23 wide, so
                // no gap shows between them. The box ends at y = 160, the centre of the rings, and
                // so keeps their upper half.
                for (int i = 0; i < 6; i++)
                    pen.Inside(Shapes.Box(-320, -170, 640, 330, 0.1f), () =>
                        pen.Line(Pen.Oval(0, 160, 296 - i * 22, 296 - i * 22), Festive[((int[])[0, 5, 1, 4, 2, 3])[i]].Fade(0.8f), 23));
                break;
            case "beam":
                pen.Fill(Curve.Mirror((0, -296, 1), (26, -296, 1), (186, 240, 1), (0, 240, 1)), c.Fade(0.75f), c.Fade(0.12f));
                pen.Soft(Pen.Oval(0, 242, 176, 34), c.Fade(0.6f), 8);
                break;
            // Every seventh piece takes the motif's own colour, 8 of the 54; the others run
            // through the festive ones.
            case "confetti": Shower(pen, 54, i => pen.Fill(Shapes.Box(-15, -8, 30, 16, 3), i % 7 == 0 ? c : Festive[i % 6])); break;
            case "petals": Shower(pen, 40, _ => pen.Fill(Shapes.Heart(0, 0, 19), c.Light(0.6f), c)); break;
            case "hearts": Shower(pen, 18, i => Solid(pen, Shapes.Heart(0, 0, 30), c.Light(i % 3 * 0.2f)), turns: false); break;
            case "glints":
                Shower(pen, 20, _ =>
                {
                    pen.Soft(Pen.Oval(0, 0, 17, 17), Festive[1].Fade(0.8f), 7);
                    pen.Fill(Shapes.Glint(0, 0, 40), SKColors.White, c);
                }, turns: false);
                break;
            case "bubbles":
                // Without full turns the highlight stays at the upper left of the bubbles, give or
                // take 15 degrees.
                Shower(pen, 16, i =>
                {
                    pen.Fill(Pen.Oval(0, 0, 38, 38), c.Fade(0.2f), Festive[i % 4].Fade(0.3f));
                    pen.Line(Pen.Oval(0, 0, 38, 38), SKColors.White.Fade(0.85f), 3);
                    pen.Brush(SKColors.White, 6, (-27, -6), (-20, -19), (-7, -27));
                }, turns: false);
                break;
            default: pen.At(0, 0, 0, 3, 3, () => ItemArt.Draw(pen, motif)); break;
        }
    }

    /// <summary>
    /// The outline comes second, so that it lies over the edge of the fill.
    /// </summary>
    private static void Solid(Pen pen, SKPath path, SKColor colour)
    {
        pen.Fill(path, colour.Light(0.35f), colour.Shade(0.1f));
        pen.Line(path, colour.Ink().Fade(0.75f), 4);
    }

    /// <summary>
    /// Here x and y are the middle of the highlight, not of the shape. Its size follows the shape's
    /// width: a balloon 136 wide gives r of about 12.
    /// </summary>
    private static void Glossy(Pen pen, SKPath path, SKColor colour, float x, float y)
    {
        Solid(pen, path, colour);
        float r = path.Bounds.Width / 11;
        pen.Brush(SKColors.White.Fade(0.85f), r * 0.6f, (x - r, y + r), (x - r * 0.4f, y - r * 0.3f), (x + r, y - r));
    }

    private static void Garland(Pen pen)
    {
        // The height of the string at x: -20 in the middle and about -81 at 350 to either side. As
        // y grows downwards, the middle hangs lowest. Flags and string both use it, so they stay
        // together.
        static float Sag(float x) => -20 - x * x / 2000;
        for (int i = 0; i < 8; i++)
        {
            // Eight flags from -294 to 294. They are 72 wide and 84 apart, which leaves gaps of
            // 12.
            float x = (i - 3.5f) * 84;
            var colour = Festive[i % Festive.Length];
            pen.At(x, Sag(x), -x / 18, 1, 1, () =>
            {
                Solid(pen, Curve.Loop((-36, 0, 1), (36, 0, 1), (0, 96, 1)), colour);
                pen.Fill(Shapes.Star(0, 30, 14), SKColors.White.Fade(0.85f));
            });
        }
        // Drawn last, to run over the upper edges of the flags.
        pen.Line(Curve.Line((-350, Sag(350)), (-175, Sag(175)), (0, Sag(0)), (175, Sag(175)), (350, Sag(350))), SKColors.White, 6);
    }

    private static void Balloons(Pen pen, SKColor colour)
    {
        // The order is from back to front: the middle balloon, in the motif's colour, overlaps the
        // other two. The three strings meet at (0, 220).
        foreach (var (x, y, tint) in (ReadOnlySpan<(float, float, SKColor)>)
            [(-80, -80, Festive[1]), (80, -66, colour.Light(0.6f)), (0, -138, colour)])
        {
            pen.Line(Curve.Line((x, y + 80), (x * 0.5f + 8, y + 190), (0, 220)), SKColors.White, 3.5f);
            Solid(pen, Curve.Loop((x, y + 74, 1), (x + 11, y + 94, 1), (x - 11, y + 94, 1)), tint);
            Glossy(pen, Pen.Oval(x, y, 68, 82, x / 9), tint, x - 30, y - 40);
        }
    }

    private static void Bow(Pen pen, SKColor colour)
    {
        // A side of -1 mirrors the half, so one set of points serves for both. The tail comes
        // first and the loop covers its upper end.
        foreach (int side in (int[])[-1, 1])
            pen.At(0, -22, 0, side, 1, () =>
            {
                Solid(pen, Curve.Loop((0, 0, 1), (50, 44), (104, 112, 1), (66, 104, 1), (52, 132, 1), (18, 62)), colour.Shade(0.15f));
                Solid(pen, Curve.Loop((0, 0, 1), (62, -62), (134, -72), (146, 0), (124, 52), (60, 36)), colour);
                pen.Brush(colour.Shade(0.35f), 8, (22, -2), (58, -10), (96, -8));
            });
        // Hides the seam where the two halves meet, so it has to come last.
        Solid(pen, Shapes.Box(-26, -52, 52, 58, 18), colour);
    }

    /// <summary>Spreads things evenly over a disc, as the seeds of a sunflower stand.</summary>
    private static void Shower(Pen pen, int count, Action<int> draw, bool turns = true)
    {
        foreach (int i in Enumerable.Range(0, count))
        {
            // About 137.5 degrees from one thing to the next, the golden angle, which keeps them
            // from lining up in rows.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            // The square root gives each thing an equal share of the area; without it they would
            // crowd the middle. Of 20 things the first lies 35 from the centre and the last 217.
            // Sizes go from 0.5 to 1 in steps of 0.05: i = 1 gives 37 % 11 = 4, so 0.7.
            float reach = 220 * MathF.Sqrt((i + 0.5f) / count), size = 0.5f + i * 37 % 11 / 20f;
            pen.At(cos * reach, sin * reach, turns ? i * 67 : i * 67 % 30 - 15, size, size, () => draw(i));
        }
    }
}
