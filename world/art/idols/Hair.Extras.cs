/*
 * Paints what is worn on the hair or stands out of it. DrawBack calls Ears before it paints hair,
 * while Ornaments goes through look.Extras in their order, so a later one lies over an earlier
 * one, and then adds ties that depend on look.Back. Most pieces are built from back to front out
 * of calls to Thing, which makes light, shade and outline from one colour. Positions are in the
 * measure of the head, with x = 0 in the middle and y downwards.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Hair
{
    private readonly SKColor gold = new(255, 206, 92);

    private void Thing(SKPath path, SKColor colour, float width = 1.2f)
    {
        pen.Fill(path, colour.Light(0.25f), colour.Shade(0.16f));
        pen.Line(path, colour.Ink(), width);
    }

    /// <summary>Animal ears stand behind the crown.</summary>
    private void Ears()
    {
        // The tests run in the order bunny, bear, fox, so a look that wears two kinds gets only
        // the first.
        foreach (int s in (int[])[-1, 1])
            if (look.Wears("bunny"))
            {
                // Only the right ear flops: its tip goes from (22, -124) to (38, -108). The bend
                // is added after the factor s, which works because it is 0 on the left.
                int bend = s > 0 ? 16 : 0;
                Thing(Curve.Loop((s * 14, -62), (s * 15, -92), (s * 22 + bend, -124 + bend), (s * 32 + bend * 1.6f, -122 + bend * 2),
                    (s * 35 + bend, -94 + bend), (s * 32, -60)), SKColors.White);
                pen.Fill(Curve.Loop((s * 20, -66), (s * 21, -92), (s * 26 + bend * 0.9f, -112 + bend), (s * 30 + bend, -92 + bend * 0.7f),
                    (s * 28, -64)), new SKColor(255, 176, 192));
            }
            else if (look.Wears("bear"))
            {
                Thing(Pen.Oval(s * 36, -61, 15, 15), SKColors.White);
                pen.Dot(s * 36, -60, 8, 8, new SKColor(255, 196, 176));
            }
            else if (look.Wears("fox"))
            {
                Thing(Curve.Loop((s * 15, -62), (s * 24, -82), (s * 43, -98, 1), (s * 52, -68), (s * 50, -40)), hair);
                pen.Fill(Curve.Loop((s * 26, -62), (s * 32, -78), (s * 41, -88, 1), (s * 45, -68), (s * 44, -50)),
                    new SKColor(255, 240, 226));
            }
    }

    private void Ornaments()
    {
        foreach (string extra in look.Extras)
            switch (extra)
            {
                case "ahoge":
                    Lock(7, 0.04f, (2, -68), (-4, -84), (9, -94), (24, -84));
                    Lock(4, 0.1f, (4, -68), (6, -78), (16, -82));
                    // Painted at once, so that the extras after it in the list can lie over the
                    // lock.
                    DrawLocks();
                    break;
                case "ribbon": Ribbon(37, -47, 20, 0.92f, look.Colour); break;
                case "band": Band(); break;
                case "clip": Clips(); break;
                case "flower": Flower(38, -38, 12, look.Colour); Flower(49, -24, 7.5f, look.Unit.Accent); break;
                case "star": Star(35, -41, 12, gold); Star(46, -27, 6.5f, look.Colour); break;
                case "moon": Moon(); break;
                case "shell": Shell(); break;
                case "bubble":
                    foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(36, -44, 10), (47, -31, 6.5f), (27, -53, 5)])
                        Bead(x, y, r);
                    break;
                case "bell": Ribbon(38, -42, 14, 0.75f, new SKColor(236, 76, 70)); Bead(39, -33, 6, gold); break;
                case "beret": Beret(); break;
                case "cap": Cap(); break;
                case "goggles": Goggles(); break;
                case "headset": Headset(); break;
                case "glasses": Glasses(); break;
                // Ears paints these behind the crown, so nothing is left to do here.
                case "bear" or "bunny" or "fox": break;
            }
        if (look.Back is "twin") foreach (int s in (int[])[-1, 1]) Ribbon(s * 48, -39, s * 24, 0.72f, look.Colour);
        // The or belongs to the pattern and binds before &&, so a flower takes away the ribbon of
        // both pony and sidepony. The heights -50 and -18 follow the ties of the tails in
        // DrawBack.
        if (look.Back is "pony" or "sidepony" && !look.Wears("flower")) Ribbon(46, look.Back == "pony" ? -50 : -18, 30, 0.66f, look.Colour);
        if (look.Back == "lowtwin") foreach (int s in (int[])[-1, 1]) Thing(Pen.Oval(s * 44, 35, 5.5f, 6.5f), look.Colour);
    }

    /// <summary>
    /// At shifts, turns and scales, so the bow is drawn round its knot at (0, 0); with size 0.92 a
    /// loop reaching 25 becomes 23 long. The hanging ends go first, then the loops, and the knot
    /// last to hide where they meet.
    /// </summary>
    private void Ribbon(float x, float y, float turn, float size, SKColor colour) => pen.At(x, y, turn, size, size, () =>
    {
        foreach (int s in (int[])[-1, 1])
        {
            Thing(Curve.Loop((s * 1, 2), (s * 10, 14), (s * 17, 27, 1), (s * 9, 24), (s * 4, 28, 1)), colour.Shade(0.14f));
            Thing(Curve.Loop((0, 0), (s * 12, -13), (s * 24, -13), (s * 25, 3), (s * 20, 11), (s * 9, 7)), colour);
            pen.Brush(colour.Ink().Fade(0.6f), 1.4f, (s * 3, 0), (s * 10, -3), (s * 16, -3));
            pen.Brush(SKColors.White.Fade(0.6f), 2, (s * 12, -9), (s * 17, -10), (s * 21, -8));
        }
        Thing(Pen.Oval(0, 0, 5, 5.6f), colour.Light(0.1f));
    });

    private void Band()
    {
        var path = Curve.Ribbon([(-52, -30), (-38, -54), (0, -64), (38, -54), (52, -30)], _ => 4.2f);
        Thing(path, look.Colour);
        pen.Brush(SKColors.White.Fade(0.7f), 2, (-34, -56), (-18, -62), (0, -64.5f));
        Ribbon(41, -50, 28, 0.62f, look.Colour.Light(0.15f));
    }

    private void Clips()
    {
        Thing(Curve.Ribbon([(27, -36), (42, -27)], _ => 2.9f, 4), gold);
        Thing(Curve.Ribbon([(29, -28), (43, -19)], _ => 2.9f, 4), look.Colour);
    }

    private void Flower(float x, float y, float r, SKColor colour)
    {
        for (int i = 0; i < 5; i++)
        {
            // Five petals, 72 degrees apart. For r = 12 they sit 7.4 from the middle with a radius
            // of 6.2, so neighbours overlap and leave no gap.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 - 0.5f);
            Thing(Pen.Oval(x + cos * r * 0.62f, y + sin * r * 0.62f, r * 0.52f, r * 0.52f), colour.Light(0.2f), 1);
        }
        // A second pass, since in one loop the next petal would cover part of the pale spot just
        // painted.
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 - 0.5f);
            pen.Dot(x + cos * r * 0.5f, y + sin * r * 0.5f, r * 0.4f, r * 0.4f, colour.Light(0.35f));
        }
        Thing(Pen.Oval(x, y, r * 0.28f, r * 0.28f), gold, 0.9f);
    }

    private void Star(float x, float y, float r, SKColor colour)
    {
        Thing(Shapes.Star(x, y, r, 5, 0.5f, 12), colour);
        pen.Dot(x - r * 0.2f, y - r * 0.25f, r * 0.18f, r * 0.12f, SKColors.White.Fade(0.9f));
    }

    private void Moon()
    {
        // The outline goes down the left side and back up nearer the middle, which leaves a hollow
        // at the right for the star.
        var path = Curve.Loop((42, -58, 1), (30, -50), (29, -34), (40, -25), (52, -30, 1), (43, -34), (38, -43), (39, -52));
        Thing(path, gold);
        Star(47, -46, 5.5f, look.Colour.Light(0.3f));
    }

    private void Shell()
    {
        pen.At(38, -38, 22, 1, 1, () =>
        {
            Thing(Curve.Loop((0, 11, 1), (-14, -1), (-11, -10), (-5, -13), (0, -14), (5, -13), (11, -10), (14, -1)),
                look.Colour.Light(0.3f));
            // The outer ribs start lower, by 1.6 for a step, to follow the round rim: at x = -9.2
            // the start is y = -6.8, in the middle -10. They meet at (0, 9), just inside the tip.
            for (int i = -2; i <= 2; i++)
                pen.Taper(look.Colour.Ink().Fade(0.6f), -1.2f, (i * 4.6f, -10 + Math.Abs(i) * 1.6f), (i * 2, 2), (0, 9));
        });
        Bead(50, -25, 4, SKColors.White);
    }

    private void Bead(float x, float y, float r, SKColor? colour = null)
    {
        // Without a colour the bead is a pale tint of the look's and slightly see-through; a given
        // colour is used as it is and solid.
        var c = colour ?? look.Colour.Light(0.4f);
        var path = Pen.Oval(x, y, r, r);
        pen.Fill(path, colour is null ? c.Fade(0.85f) : c);
        pen.Line(path, c.Ink().Fade(0.8f), 1.1f);
        pen.Dot(x - r * 0.3f, y - r * 0.35f, r * 0.32f, r * 0.22f, SKColors.White);
        pen.Brush(SKColors.White.Fade(0.8f), r * 0.2f, (x + r * 0.65f, y), (x + r * 0.45f, y + r * 0.5f), (x, y + r * 0.68f));
    }

    private void Beret()
    {
        var c = look.Unit.Main.Mix(look.Colour, 0.4f);
        Thing(Curve.Loop((-50, -52), (-46, -76), (-12, -90), (34, -84), (58, -62), (54, -42), (30, -50), (0, -56), (-30, -50)), c, 1.4f);
        pen.Brush(SKColors.White.Fade(0.5f), 5, (-34, -74), (-14, -82), (10, -82));
        Thing(Curve.Ribbon([(-49, -46), (-20, -57), (16, -57), (53, -40)], _ => 3.4f), c.Shade(0.3f));
        Thing(Curve.Ribbon([(2, -88), (5, -97)], _ => 2.4f, 4), c.Shade(0.2f));
        Star(36, -56, 7, gold);
    }

    private void Cap()
    {
        var c = look.Unit.Dark.Mix(look.Unit.Main, 0.35f);
        Thing(Curve.Loop((-42, -50), (-48, -72), (-20, -88), (20, -88), (48, -72), (42, -50), (0, -60)), c, 1.4f);
        pen.Brush(SKColors.White.Fade(0.35f), 5, (-32, -74), (-14, -82), (6, -83));
        Thing(Curve.Loop((-43, -50), (-20, -60), (0, -62), (20, -60), (43, -50), (42, -44), (0, -53), (-42, -44)), look.Unit.Accent);
        // The peak comes after the band, whose lower edge it covers.
        Thing(Curve.Loop((-40, -46), (0, -55), (40, -46), (30, -37), (0, -43), (-30, -37)), c.Shade(0.35f));
        Star(0, -71, 8.5f, gold);
    }

    private void Goggles()
    {
        Thing(Curve.Ribbon([(-53, -34), (-30, -51), (0, -57), (30, -51), (53, -34)], _ => 3.6f), look.Unit.Dark);
        foreach (int s in (int[])[-1, 1])
        {
            Thing(Pen.Oval(s * 15, -55, 14, 11.5f), gold);
            var glass = Pen.Oval(s * 15, -55, 10, 8);
            pen.Fill(glass, new SKColor(190, 245, 255), look.Colour);
            pen.Line(glass, gold.Ink(), 1.1f);
            // The offsets -6, -3 and 2 are not multiplied by s, so both lenses shine on the same
            // side, as under one light.
            pen.Brush(SKColors.White.Fade(0.9f), 2.4f, (s * 15 - 6, -56), (s * 15 - 3, -60), (s * 15 + 2, -61));
        }
    }

    private void Headset()
    {
        Thing(Curve.Ribbon([(-54, -14), (-48, -52), (0, -74), (48, -52), (54, -14)], _ => 3.2f), new SKColor(244, 246, 252));
        foreach (int s in (int[])[-1, 1])
        {
            Thing(Curve.Loop((s * 48, -18), (s * 59, -16), (s * 61, 2), (s * 57, 16), (s * 48, 15)), look.Colour);
            pen.Dot(s * 55, -2, 3, 8, SKColors.White.Fade(0.6f));
        }
        pen.Brush(new SKColor(90, 98, 128), 2.6f, (-54, 14), (-46, 34), (-24, 42));
        Thing(Pen.Oval(-22, 42, 5, 3.6f), new SKColor(90, 98, 128));
    }

    private void Glasses()
    {
        var frame = look.Unit.Dark.Mix(look.Colour, 0.35f);
        foreach (int s in (int[])[-1, 1])
        {
            var glass = Pen.Oval(s * 21.6f, 13, 17.5f, 16);
            // Barely filled, so that what lies beneath stays visible.
            pen.Fill(glass, SKColors.White.Fade(0.1f));
            pen.Line(glass, frame, 2);
            pen.Line(Curve.Line((s * 39, 10), (s * 46, 7)), frame, 1.9f);
            pen.Brush(SKColors.White.Fade(0.75f), 2.2f, (s * 21.6f - 12, 9), (s * 21.6f - 9, 3), (s * 21.6f - 4, 0));
        }
        // The lenses end 4.1 from the middle, 21.6 - 17.5, so a bridge from -4.4 to 4.4 just meets
        // both.
        pen.Line(Curve.Line((-4.4f, 11), (0, 9.4f), (4.4f, 11)), frame, 1.9f);
    }
}
