/*
 * Draws small icons from a short text: a motif name, then an optional hex colour and an optional
 * grade, parted by single spaces. Icon opens a square canvas, moves the origin to its middle and
 * hands over to Draw, which PrimerArt also calls on a canvas of its own. Draw lays down a ground
 * shadow and then runs the case of the motif, where the order of the statements is the depth: what
 * comes later covers what came before. Nothing is kept between calls, so the same text gives the
 * same drawing at any size.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Icons of items, points and medals: bright little things with a clear outline, 128 x 128 or 48 x 48.</summary>
internal static class ItemArt
{
    /// <summary>
    /// Colours for parts that keep their look whatever colour the motif names, such as the red seal
    /// of a letter or the gold ribbon of a gift.
    /// </summary>
    private static readonly SKColor Gold = new(255, 206, 84), Cream = new(255, 248, 228), Red = new(240, 104, 112),
        Green = new(124, 196, 130);

    public static byte[] Icon(string motif, int size = 128) => Canvas.WebP(size, size, canvas =>
    {
        // The scale has to come before the shift, so that 64 counts in drawing units: at size 48
        // the scale is 0.375 and the origin lands on pixel 24, the middle.
        canvas.Scale(size / 128f);
        canvas.Translate(64, 64);
        Draw(new Pen(canvas), motif);
    });

    /// <summary>Draws a motif ("coin f5c542", some with a grade behind it) around (0, 0) within 56 to each side.</summary>
    public static void Draw(Pen pen, string motif)
    {
        // "memo 4aa8e8 1" gives name, colour and grade. A name alone gets the yellow ffd35a and
        // grade 1. A doubled space makes an empty word, which then fails to parse as a colour or a
        // number.
        string[] words = motif.Split(' ');
        var c = SKColor.Parse(words.Length > 1 ? words[1] : "ffd35a");
        // Parsed for every motif with a third word, though only "memo" reads it, so a third word
        // that is no number throws for the others too.
        int grade = words.Length > 2 ? int.Parse(words[2]) : 1;

        // Gives a part its two-toned body and then its outline; the outline follows the fill so
        // that its inner half isn't covered. Small parts pass a thinner width than 3.4 to keep the
        // line from swallowing them.
        void Thing(SKPath path, SKColor colour, float width = 3.4f)
        {
            pen.Fill(path, colour.Light(0.3f), colour.Shade(0.14f));
            pen.Line(path, colour.Ink(), width);
        }
        // A bent stroke around (x, y) that grows with r, from lower left to upper right: the
        // coin's (-24, -24, 11) runs from about (-35, -16) over (-28, -27) to (-15, -35), 5.5
        // wide.
        void Shine(float x, float y, float r) => pen.Brush(SKColors.White.Fade(0.85f), r * 0.5f, (x - r, y + r * 0.7f),
            (x - r * 0.4f, y - r * 0.3f), (x + r * 0.8f, y - r));

        // Comes before the switch so that it lies beneath every motif, the fallback included.
        pen.Soft(Pen.Oval(0, 50, 40, 7), new SKColor(43, 49, 80, 70), 4);
        switch (words[0])
        {
            case "coin":
                // The darker disc sits 5 units lower than the next one, so only a sliver of it
                // stays visible below, which reads as the thickness of the coin.
                Thing(Pen.Oval(0, 4, 48, 48), c.Shade(0.35f));
                Thing(Pen.Oval(0, -1, 48, 48), c);
                pen.Line(Pen.Oval(0, -1, 38, 38), c.Shade(0.3f), 3);
                Thing(Shapes.Star(0, 0, 27, 5, 0.48f), c.Light(0.45f));
                Shine(-24, -24, 11);
                break;
            case "orb" or "yen":
                Thing(Pen.Oval(0, 0, 49, 49), SKColors.White);
                // The gradient starts up and left of the middle, at (-14, -20), which makes the
                // ball look lit from there. With radius 42 on a white disc of 49 it leaves a white
                // rim 7 wide.
                using (var shader = SKShader.CreateRadialGradient(new SKPoint(-14, -20), 70, [c.Light(0.8f), c, c.Shade(0.42f)],
                    [0, 0.55f, 1], SKShaderTileMode.Clamp))
                    pen.Fill(Pen.Oval(0, 0, 42, 42), shader);
                pen.Line(Pen.Oval(0, 0, 42, 42), c.Ink(), 3);
                if (words[0] == "orb") pen.Fill(Shapes.Star(0, 2, 26, 5, 0.5f), SKColors.White.Fade(0.94f));
                else pen.Line(Curve.Line((-14, -22, 1), (0, -2, 1), (14, -22, 1)), c.Shade(0.75f), 7.5f);
                // The two arms drawn above meet at (0, -2), where the stem starts; two bars at
                // heights 3 and 13 complete the sign.
                if (words[0] == "yen") foreach (var line in (Node[][])[[(0, -2), (0, 24)], [(-13, 3), (13, 3)],
                    [(-13, 13), (13, 13)]]) pen.Line(Curve.Line(line), c.Shade(0.75f), 7);
                pen.Fill(Pen.Oval(-19, -27, 12, 6, -36), SKColors.White.Fade(0.8f));
                break;
            case "point":
                // The ribbon tails go first so that the badge hides their upper ends. The factor
                // s, -1 and then 1, mirrors one shape to both sides, as in many cases below.
                foreach (int s in (int[])[-1, 1])
                    Thing(Curve.Loop((s * 6, 14, 1), (s * 30, 14, 1), (s * 34, 52, 1), (s * 20, 42, 1), (s * 8, 52, 1)), Red);
                Thing(Shapes.Star(0, -10, 46, 12, 0.84f), c);
                Thing(Pen.Oval(0, -10, 29, 29), c.Light(0.5f));
                using (var p = Lettering.Path("P", 0, 5, 42)) pen.Fill(p, c.Shade(0.45f));
                break;
            case "pass":
                // The nodes at x = 43 and -43 lie 9 units inside the edge at 52 and make the
                // notches in the two short sides.
                Thing(Curve.Loop((-52, -32, 1), (52, -32, 1), (52, -11, 1), (43, 0), (52, 11, 1), (52, 32, 1), (-52, 32, 1), (-52, 11, 1),
                    (-43, 0), (-52, -11, 1)), c);
                pen.Line(Shapes.Box(-36, -24, 72, 48, 5), SKColors.White.Fade(0.45f), 2.4f);
                using (var p = Lettering.Path("P", 0, 16, 46)) pen.Fill(p, SKColors.White);
                break;
            case "ticket" or "ballot":
                // All parts are drawn inside the turned frame, so dots, emblem and gloss tilt with
                // the paper and their coordinates can stay upright.
                pen.At(0, 0, -12, 1, 1, () =>
                {
                    Thing(Curve.Loop((-52, -29, 1), (52, -29, 1), (52, -9, 1), (45, 0), (52, 9, 1), (52, 29, 1), (-52, 29, 1), (-52, 9, 1),
                        (-45, 0), (-52, -9, 1)), c);
                    // Five dots at heights -22 to 22 make the tear line, to the right of the
                    // emblem.
                    for (int i = -2; i <= 2; i++) pen.Dot(24, i * 11, 1.9f, 1.9f, SKColors.White);
                    Thing(words[0] == "ballot" ? Shapes.Heart(-12, 1, 18) : Shapes.Star(-12, 0, 20, 5, 0.48f), Cream);
                    pen.Fill(Curve.Loop((-50, -27, 1), (50, -27, 1), (50, -17, 1), (-50, -17, 1)), SKColors.White.Fade(0.35f));
                });
                break;
            case "memo":
                // One sheet for each grade, from the back to the front, each 5 right and 4 down
                // from the one before it. Grade 4 puts its rearmost sheet at an offset of (15,
                // 12), with its lower edge at 56, the limit of the drawing.
                for (int i = grade - 1; i >= 0; i--)
                    Thing(Shapes.Box(-36 + i * 5, -44 + i * 4, 70, 88, 7), i == 0 ? Cream : c.Light(0.35f));
                Thing(Shapes.Box(-36, -44, 70, 20, 6), c);
                for (int i = 0; i < 4; i++) pen.Dot(-24 + i * 15, -44, 3, 6, c.Shade(0.4f));
                // The third line of writing ends at 0 instead of 24, like the last line of a
                // paragraph.
                for (int i = 0; i < 3; i++)
                    pen.Line(Curve.Line((-26, -10 + i * 14), (i == 2 ? 0 : 24, -10 + i * 14)), c.Shade(0.1f).Fade(0.6f), 4);
                Thing(grade == 4 ? Shapes.Star(22, 30, 20, 5, 0.48f) : Pen.Oval(22, 30, 15, 15), grade == 4 ? Gold : c);
                // Grades 1 to 3 pick their sign by index, grade 4 has the gold star instead. A
                // grade below 1 would index before the start of the string and throw; one above 4
                // gets a plain disc.
                if (grade < 4) using (var p = Lettering.Path("小中大"[grade - 1].ToString(), 22, 37.5f, 20)) pen.Fill(p, SKColors.White);
                break;
            case "riceball":
                Thing(Curve.Loop((0, -44), (22, -28), (48, 28), (34, 46), (0, 48), (-34, 46), (-48, 28), (-22, -28)), c);
                Thing(Curve.Loop((-20, 12, 1), (20, 12, 1), (22, 47, 1), (-22, 47, 1)), new SKColor(58, 74, 76));
                Thing(Pen.Oval(0, -12, 8, 7), Red, 2.4f);
                break;
            case "candy":
                // The wrapper ends begin at 24 from the middle, beneath the sweet with its radius
                // of 31, so no gap can show where they join.
                foreach (int s in (int[])[-1, 1])
                    Thing(Curve.Loop((s * 24, 0, 1), (s * 52, -26, 1), (s * 46, 0), (s * 52, 26, 1)), c.Light(0.35f));
                Thing(Pen.Oval(0, 0, 31, 29), c);
                // The stripes run to 30 above and below and would stick out of the sweet; the clip
                // cuts them off 2 units inside its edge, which keeps most of the outline clear.
                pen.Inside(Pen.Oval(0, 0, 29, 27), () =>
                {
                    foreach (int x in (int[])[-16, 4, 24]) pen.Line(Curve.Line((x - 12, 30), (x, 0), (x + 2, -30)), Cream.Fade(0.8f), 7);
                });
                Shine(-14, -14, 7);
                break;
            case "tin":
                Thing(Shapes.Box(-40, -26, 80, 74, 12), c);
                // The lid comes after the body and is 5 units wider on each side, so it covers the
                // body's top edge and overhangs it.
                Thing(Shapes.Box(-45, -40, 90, 22, 8), c.Light(0.35f));
                Thing(Pen.Oval(0, 16, 23, 21), Cream);
                Thing(Pen.Oval(0, 16, 11, 10), c.Light(0.1f), 2.4f);
                foreach (int s in (int[])[-1, 1]) Thing(Curve.Loop((s * 9, 16, 1), (s * 19, 8, 1), (s * 19, 24, 1)), c.Light(0.1f), 2.4f);
                break;
            case "letter":
                pen.At(0, 0, -8, 1, 1, () =>
                {
                    Thing(Shapes.Box(-50, -34, 100, 70, 7), c.Light(0.5f));
                    pen.Line(Curve.Line((-46, 32), (-8, 0)), c.Shade(0.2f), 3);
                    pen.Line(Curve.Line((46, 32), (8, 0)), c.Shade(0.2f), 3);
                    // The flap is drawn over the two fold lines, and the heart over its tip, as if
                    // sealing it.
                    Thing(Curve.Loop((-48, -32, 1), (48, -32, 1), (6, 10), (-6, 10)), c.Light(0.2f));
                    Thing(Shapes.Heart(0, 6, 15), Red, 2.6f);
                });
                break;
            case "note":
                pen.At(0, 0, 7, 1, 1, () =>
                {
                    Thing(Curve.Loop((-42, -42, 1), (42, -42, 1), (42, 20, 1), (20, 42, 1), (-42, 42, 1)), c.Light(0.45f));
                    // The sheet's outline cuts off its lower right corner from (42, 20) to (20,
                    // 42); this triangle shares that edge and looks like the corner folded over.
                    Thing(Curve.Loop((42, 20, 1), (20, 42, 1), (18, 20, 1)), c);
                    for (int i = 0; i < 3; i++)
                        pen.Brush(c.Shade(0.6f), 4, (-28, -20 + i * 16), (-6, -23 + i * 16), (i == 2 ? 4 : 26, -20 + i * 16));
                });
                // Stands outside the turned frame, so the heart stays upright while the sheet
                // leans by 7 degrees.
                Thing(Shapes.Heart(-26, 34, 14), Red, 2.6f);
                break;
            case "cake":
                Thing(Shapes.Box(-46, -6, 92, 54, 10), Cream);
                Thing(Curve.Loop((-46, -2), (-34, -14), (34, -14), (46, -2), (44, 16), (32, 24), (18, 10), (4, 26), (-12, 10), (-26, 24),
                    (-44, 14)), c);
                // Each candle stands from -38 down to -14, the height of the icing's flat top,
                // which reaches from -34 to 34 and so carries all three.
                foreach (int x in (int[])[-24, 0, 24])
                {
                    Thing(Shapes.Box(x - 3, -38, 6, 24, 2), Gold, 2.2f);
                    Thing(Curve.Loop((x, -54, 1), (x + 5, -44), (x, -39), (x - 5, -44)), new SKColor(255, 160, 70), 2.2f);
                }
                break;
            case "ball":
                // The streamers come before the two shells, which then cover whatever they
                // overlap. Each x spreads with the height: the one of 26 starts at 7.8 and ends at
                // 33.8.
                foreach (var (x, col) in (ReadOnlySpan<(float, SKColor)>)[(-26, Gold), (-9, Green), (9, new SKColor(110, 180, 240)),
                    (26, Red)])
                    pen.Brush(col, 8, (x * 0.3f, 6), (x, 22), (x * 0.9f - 5, 38), (x * 1.3f, 56));
                foreach (int s in (int[])[-1, 1])
                    pen.At(0, -40, s * -24, 1, 1, () => Thing(Curve.Loop((0, 0, 1), (s * 40, 6), (s * 44, 40), (s * 6, 52, 1)), s < 0 ? c
                        : Gold));
                pen.Line(Curve.Line((0, -40), (0, -58)), c.Ink(), 4);
                break;
            case "record":
                Thing(Pen.Oval(0, 0, 50, 50), new SKColor(70, 74, 112));
                foreach (int r in (int[])[42, 35, 28]) pen.Line(Pen.Oval(0, 0, r, r), SKColors.White.Fade(0.22f), 2);
                Thing(Pen.Oval(0, 0, 20, 20), c);
                pen.Dot(0, 0, 4, 4, SKColors.White);
                Shine(-26, -26, 9);
                break;
            case "stool":
                foreach (int s in (int[])[-1, 1])
                    Thing(Curve.Loop((s * 22, -8, 1), (s * 36, -8, 1), (s * 48, 50, 1), (s * 34, 50, 1)), c.Shade(0.15f));
                Thing(Shapes.Box(-40, 12, 80, 12, 4), c);
                Thing(Shapes.Box(-44, -20, 88, 18, 7), c.Light(0.2f));
                Thing(Curve.Loop((0, -56, 1), (18, -38, 1), (8, -38, 1), (8, -24, 1), (-8, -24, 1), (-8, -38, 1), (-18, -38, 1)), Red,
                    2.8f);
                break;
            case "cup":
                // A stroke has no outline of its own, so the ring is drawn twice: ink 11 wide,
                // then colour 5 wide, leaving 3 of ink on each side. The cup drawn next hides the
                // part of the ring that lies within it.
                pen.Line(Pen.Oval(40, 8, 14, 14), c.Ink(), 11); pen.Line(Pen.Oval(40, 8, 14, 14), c, 5);
                Thing(Curve.Mirror((0, -20), (42, -20, 1), (37, 24), (22, 44), (0, 46)), c);
                Thing(Pen.Oval(0, -20, 42, 11), Cream);
                foreach (int x in (int[])[-14, 8]) pen.Brush(SKColors.White, 7, (x, -30), (x + 8, -40), (x - 2, -50), (x + 5, -60));
                break;
            case "lunch":
                Thing(Shapes.Box(-48, -14, 96, 58, 12), c);
                Thing(Shapes.Box(-42, -22, 84, 48, 10), Cream);
                pen.Dot(-22, 0, 7, 7, Red); Thing(Pen.Oval(12, -4, 12, 10), Gold, 2.4f); Thing(Pen.Oval(26, 11, 10, 9), Green, 2.4f);
                Thing(Pen.Oval(2, 14, 10, 7), new SKColor(196, 112, 76), 2.4f);
                break;
            case "megaphone":
                Thing(Curve.Loop((-40, -10, 1), (28, -40, 1), (28, 30, 1), (-40, 10, 1)), c);
                Thing(Pen.Oval(28, -5, 13, 36), Cream);
                Thing(Curve.Loop((-26, 12, 1), (-8, 18, 1), (-4, 44, 1), (-20, 44, 1)), c.Shade(0.2f));
                // The sound lines fan out from the axis at y = -5: the middle one is level, the
                // upper one rises from -29.3 to about -36, and the lower one mirrors it.
                foreach (int y in (int[])[-32, -5, 22]) pen.Line(Curve.Line((47, y - (y + 5) * 0.1f), (57, y + (y + 5) * 0.15f)), Gold, 5);
                break;
            case "bouquet":
                Thing(Curve.Mirror((0, -4), (38, -14, 1), (10, 50, 1), (0, 50)), Cream);
                // Place and colour choice of each flower; later ones overlap earlier ones. The
                // number k picks the motif's colour for 0, pale gold for 1 and violet for the
                // rest.
                foreach (var (x, y, k) in (ReadOnlySpan<(float, float, int)>)[(-24, -18, 0), (24, -18, 1), (0, -34, 2), (-8, -10, 1),
                    (12, -4, 0)])
                {
                    for (int i = 0; i < 5; i++)
                    {
                        // Five petals a fifth of a turn apart, 9 from the flower's middle. Adding
                        // x, taken as radians, only serves to turn the flowers differently.
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + x);
                        Thing(Pen.Oval(x + cos * 9, y + sin * 9, 8, 8), k switch
                        {
                            0 => c,
                            1 => Gold.Light(0.3f),
                            _ => new SKColor(180, 160, 240),
                        }, 1.8f);
                    }
                    pen.Dot(x, y, 5, 5, Cream);
                }
                Thing(Curve.Loop((-20, 20), (0, 26), (20, 20), (18, 30), (0, 36), (-18, 30)), Red);
                break;
            case "star":
                Thing(Shapes.Star(0, 2, 56, 5, 0.52f), c);
                Shine(-14, -14, 10);
                foreach (int s in (int[])[-1, 1]) pen.Dot(s * 10, 4, 3.4f, 5, c.Shade(0.8f));
                pen.Brush(c.Shade(0.8f), 3, (-5, 15), (0, 19), (5, 15));
                break;
            case "flag":
                // Ink 10 wide beneath cream 5 wide gives the pole an outline of 2.5 on each side.
                pen.Line(Curve.Line((-38, 52), (-38, -50)), c.Ink(), 10); pen.Line(Curve.Line((-38, 52), (-38, -50)), Cream, 5);
                Thing(Curve.Loop((-36, -48, 1), (50, -20, 1), (-36, 14, 1)), c);
                Thing(Shapes.Star(-14, -18, 14, 5, 0.48f), Cream, 2);
                break;
            case "dice":
                // The three faces share the corner (0, -6) and go from light on top to dark on the
                // right, which gives the cube its depth. Moving that corner means changing all
                // three loops.
                Thing(Curve.Loop((0, -50, 1), (44, -28, 1), (0, -6, 1), (-44, -28, 1)), c.Light(0.45f));
                Thing(Curve.Loop((-44, -28, 1), (0, -6, 1), (0, 48, 1), (-44, 24, 1)), c);
                Thing(Curve.Loop((44, -28, 1), (0, -6, 1), (0, 48, 1), (44, 24, 1)), c.Shade(0.12f));
                pen.Dot(0, -28, 12, 6, Red);
                // The first two dots belong to the left face, the other four to the right one; the
                // top has its single red one.
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-32, -6), (-13, 26), (14, 8), (30, 0), (14, 30), (30, 20)])
                    pen.Dot(x, y, 4.6f, 6, SKColors.White);
                break;
            case "bookmark":
                Thing(Curve.Loop((-24, -50, 1), (24, -50, 1), (24, 50, 1), (0, 30, 1), (-24, 50, 1)), c);
                Thing(Shapes.Star(0, -12, 17, 5, 0.48f), Gold);
                pen.Line(Curve.Line((0, -50), (10, -58), (26, -50), (34, -30)), Red, 4);
                break;
            case "dress":
                Thing(Curve.Mirror((0, -30), (8, -46, 1), (18, -46, 1), (17, -18), (12, -4), (30, 20), (46, 42), (24, 48), (0, 44)), c);
                Thing(Curve.Loop((-14, -5), (0, -2), (14, -5), (13, 4), (0, 7), (-13, 4)), Gold, 2.4f);
                // The folds fan out towards the hem: the one for 22 starts at 6.6 and ends at 22.
                foreach (int x in (int[])[-22, 0, 22]) pen.Taper(c.Ink().Fade(0.5f), 3, (x * 0.3f, 6), (x, 40));
                break;
            case "spotlight":
                // The beam goes first so that the lamp covers its start, and it fades from 0.9 to
                // 0.25 opacity.
                pen.Fill(Curve.Loop((-20, -18, 1), (8, -30, 1), (54, 50, 1), (-18, 54, 1)), c.Fade(0.9f), c.Light(0.5f).Fade(0.25f));
                Thing(Curve.Loop((-34, -44), (-4, -56), (12, -30, 1), (-26, -12, 1)), new SKColor(98, 104, 140));
                Thing(Shapes.Star(14, 22, 20, 5, 0.48f), Gold);
                break;
            case "medal":
                // The ribbons end at about -8 to -12, below the disc's upper edge at -16, so the
                // disc hides their ends.
                foreach (int s in (int[])[-1, 1])
                    Thing(Curve.Loop((s * 4, -52, 1), (s * 28, -52, 1), (s * 14, -8, 1), (0, -12, 1)), s > 0 ? Red
                        : new SKColor(92, 150, 224));
                Thing(Pen.Oval(0, 18, 34, 34), c);
                pen.Line(Pen.Oval(0, 18, 26, 26), c.Shade(0.3f), 2.4f);
                Thing(Shapes.Star(0, 18, 18, 5, 0.48f), c.Light(0.5f), 2.4f);
                break;
            // Any unknown name ends here, so a misspelt motif shows a gift instead of throwing.
            default: // a wrapped gift
                Thing(Shapes.Box(-42, -14, 84, 60, 7), c);
                Thing(Shapes.Box(-48, -26, 96, 22, 6), c.Light(0.2f));
                Thing(Shapes.Box(-9, -26, 18, 72, 2), Gold);
                foreach (int s in (int[])[-1, 1])
                    Thing(Curve.Loop((0, -26, 1), (s * 12, -48), (s * 32, -50), (s * 32, -32), (s * 14, -26)), Gold);
                break;
        }
    }
}
