/*
 * Paints the right halves of a steel set with light tubes: PaintWall the trusses, the body with
 * its chevrons and meters, and the opening, PaintFront the lit panels, speakers and slanted tubes.
 * Paint goes through Pen, while Lamp, Bulbs and Ribbon also hand lights to Lighting for both
 * halves. Frame gives the chevrons, the bulbs and the running lights a common shape, so a change
 * to it moves them together.
 */
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>Steel and tubes: a six-sided frame in chevrons of light, towers of level meters, trusses and speakers.</summary>
internal sealed class NeonSet(Decor decor, Lighting lighting, Flat wall) : Set(decor, lighting, wall)
{
    protected override void PaintWall()
    {
        // The trusses come first, so the body hides the lower part of the one at 2.4 and only its
        // top shows.
        Truss(0, 5.75f, End, 5.75f);
        foreach (float x in (float[])[2.4f, 6.35f]) Truss(x, 0, x, 5.75f);
        var body = Lines(true, 0, 0, 6.1f, 0, 6.1f, 3.3f, 4.9f, 4.1f, 4.3f, 4.1f, 3.1f, 5.15f, 0, 5.15f);
        Pen.Fill(body, Shade(0.55f), Shade(0.2f));
        Pen.Inside(body, () =>
        {
            // Every other row starts half a step to the right, which staggers the dots.
            for (int row = 0; row < 44; row++)
                for (float x = row % 2 * 0.07f; x < End; x += 0.14f)
                    Pen.Dot(x, Floor + row * 0.12f, 0.022f, 0.022f, Shade(1.5f).Fade(0.2f));
            for (int band = 0; band < 3; band++)
            {
                // The bands lie at 0.2, 0.54 and 0.88. The bulbs at 0.37 run midway between the
                // first two, and the ribbons follow the first and the last, so these numbers
                // belong together.
                var chevron = Frame(0.2f + band * 0.34f);
                Pen.Line(chevron, Decor.Night.Fade(0.8f), 0.2f);
                Neon(chevron, band == 1 ? Decor.Second : Decor.Key, band == 1 ? 0.03f : 0.045f);
            }
            // The remainder makes the levels look uneven without chance: 14, 9, 18, 13, 8 and 3 of
            // 22 cells.
            for (int tower = 0; tower < 6; tower++) Meter(4.4f + tower * 0.28f, 8 + (tower * 5 + 3) % 7 * 2 - tower);
        });
        Trim(body, 0.05f, 0.5f);
        Bulbs(Frame(0.37f), 0.26f, 0.26f);
        Bulbs(Lines(false, 3.1f, 5.15f, 4.3f, 4.1f, 4.9f, 4.1f, 6.1f, 3.3f, 6.1f, Floor), 0.3f, 0.32f);
        // Begins at x -1, left of the middle, so that its trim draws no upright edge down the
        // centre of the screen.
        var opening = Lines(true, -1, 4.35f, 2.2f, 4.35f, 3.02f, 2.7f, 2.3f, 1.12f, -1, 1.12f);
        Cut(opening);
        Trim(opening, 0.06f, 0.7f);
        Ribbon(Frame(0.2f), 0.34f);
        Ribbon(Frame(0.88f), 0.34f);
        for (float x = 0.5f; x < End; x += 0.95f)
        {
            Pen.Fill(Box(x - 0.13f, 5.3f, x + 0.13f, 5.62f, 0.06f), Shade(0.2f), Shade(0.7f));
            // Cutting x to a whole number gives 0, 1, 2, 3 for 0.5, 1.45, 2.4, 3.35, so the
            // colours alternate. Another step than 0.95 can break this.
            Lamp(x, 5.36f, 0.9f, Glow.Flare, (int)x % 2 == 0 ? Decor.Key : Decor.Second, 0.5f);
        }
    }

    protected override void PaintFront()
    {
        for (float x = 0; x < 3.4f; x += 0.68f)
        {
            var panel = Box(x - 0.32f, 0, x + 0.32f, Floor + 0.5f, 0.04f);
            Pen.Fill(panel, Shade(0.6f), Shade(0.25f));
            Trim(panel, 0.018f, 0.45f);
            // Rounded, not cut, because x is a sum of floats and the quotient may fall just short
            // of a whole number.
            var colour = (int)MathF.Round(x / 0.68f) % 2 == 0 ? Decor.Key : Decor.Second;
            // The pen is scaled, so the tube's width of 0.1 comes out as 0.016.
            Pen.At(x, Floor + 0.26f, 0, 0.16f, -0.16f, () => Neon(Motifs.Of(Decor.Motif), colour.Mix(Decor.Wall, 0.2f), 0.1f));
            Lamp(x, Floor + 0.26f, 0.7f, Glow.Haze, colour.Fade(0.3f), 0.9f);
        }
        Bulbs(Lines(false, 0, Floor + 0.56f, 3.06f, Floor + 0.56f), 0.17f, 0.16f);
        // Boxes are 0.56 high and set 0.58 apart, which leaves a gap of 0.02 in a stack.
        foreach (var (x, boxes) in ((float, int)[])[(3.45f, 2), (5.5f, 2), (6.15f, 3)])
            for (int box = 0; box < boxes; box++) Speaker(x, Floor + 0.29f + box * 0.58f);
        for (int tube = 0; tube < 4; tube++)
        {
            // Listed from head to foot, since Ribbon runs from a path's end to its start: the
            // light climbs.
            var line = Lines(false, 4.25f + tube * 0.28f, Floor + 0.7f + tube * 0.12f, 3.95f + tube * 0.28f, Floor + 0.02f);
            Pen.Line(line, Shade(0.3f), 0.07f);
            Ribbon(line, 0.24f);
        }
    }

    /// <summary>The right half of the frame around the screen, so much wider, from the top.</summary>
    private static SKPath Frame(float wider) =>
        Lines(false, -0.07f, 4.35f + wider * 0.7f, 2.2f + wider * 0.75f, 4.35f + wider * 0.7f, 3.02f + wider * 1.1f, 2.7f,
            2 + wider * 1.1f, 0.45f);

    /// <summary>
    /// Works only along an axis, from the left or lower end: the length adds both differences, and
    /// the pen turns by 0 or 90 degrees alone.
    /// </summary>
    private void Truss(float fromX, float fromY, float toX, float toY)
    {
        float length = MathF.Abs(toX - fromX) + MathF.Abs(toY - fromY);
        Pen.At(fromX, fromY, fromX == toX ? 90 : 0, 1, 1, () =>
        {
            // The lattice is made of whole teeth and may pass the end: a length of 5.75 gets 15 of
            // them, up to 6.0.
            for (float at = 0; at < length; at += 0.4f) Trim(Lines(false, at, -0.16f, at + 0.2f, 0.16f, at + 0.4f, -0.16f), 0.022f, 0.3f);
            foreach (float side in (float[])[-0.16f, 0.16f]) Trim(Lines(false, 0, side, length, side), 0.045f, 0.45f);
        });
    }

    private void Meter(float x, int level)
    {
        for (int cell = 0; cell < 22; cell++)
        {
            float y = Floor + 0.2f + cell * 0.15f;
            var colour = Decor.Second.Mix(Decor.Key, cell / 14f);
            Pen.Fill(Box(x - 0.1f, y, x + 0.1f, y + 0.1f, 0.02f), cell < level ? colour.Mix(Decor.Night, 0.3f) : Shade(0.6f));
            // A glow on every third lit cell is enough for the column; level 14 gets five, at
            // cells 0, 3, 6, 9 and 12.
            if (cell < level && cell % 3 == 0) Lamp(x, y + 0.05f, 0.55f, Glow.Haze, colour.Fade(0.45f), 1);
        }
    }

    private void Speaker(float x, float y)
    {
        var box = Box(x - 0.29f, y - 0.28f, x + 0.29f, y + 0.28f, 0.04f);
        Pen.Fill(box, Shade(0.15f), Shade(0.42f));
        Trim(box, 0.016f, 0.35f);
        // Cone, then cap, then the glowing rim, each over the last.
        Pen.Fill(Pen.Oval(x, y, 0.21f, 0.21f), Shade(0.8f), Decor.Night);
        Pen.Fill(Pen.Oval(x, y, 0.07f, 0.07f), Decor.Night, Shade(1));
        Neon(Pen.Oval(x, y, 0.22f, 0.22f), Decor.Second.Mix(Decor.Wall, 0.3f), 0.014f);
    }
}
