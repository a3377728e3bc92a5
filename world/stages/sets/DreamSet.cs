/*
 * Paints the right halves of a night-sky set: PaintWall the shell, the framed opening and the
 * hanging strands, PaintFront the puffs before them. Set.Build calls the two in that order and
 * changes the surface under Pen in between. Both draw from one random sequence seeded by the song,
 * so one more or one fewer call of Between shifts whatever is scattered after it.
 */
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>
/// A night sky in a great shell: rings around the screen, curtains of beads with hanging motifs, and banks of cloud or foam.
/// </summary>
internal sealed class DreamSet(Decor decor, Lighting lighting, Flat wall) : Set(decor, lighting, wall)
{
    /// <summary>
    /// Height of the opening's centre. With the half height of 1.68 in Ring, the opening runs from
    /// 1.02 to 4.38.
    /// </summary>
    private const float Middle = 2.7f;

    protected override void PaintWall()
    {
        // Goes from the lowest rib, turned 89.6 degrees with a reach of 6.5, up to the upright one
        // with 5.7, so that each lies over the one before.
        for (int rib = 8; rib >= 0; rib--)
        {
            float turn = rib * 11.2f, reach = 5.7f + 0.8f * MathF.Pow(rib / 8f, 1.5f);
            Pen.At(0, 0.6f, -turn, 1, 1, () =>
            {
                var shell = Curve.Mirror((0, 0, 1), (reach * 0.1f, reach - 0.75f), (reach * 0.075f, reach - 0.2f), (0, reach));
                Pen.Fill(shell, Shade(rib % 2 == 0 ? 1.1f : 0.85f), Shade(0.2f), 2, reach + 0.4f);
                Trim(shell, 0.03f, 0.6f);
            });
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            Globe(sin * (reach - 0.4f), 0.6f + cos * (reach - 0.4f), 0.1f, Decor.Trim);
        }
        // Wash colours only what is already painted, so the stars need the shell beneath them.
        for (int star = 0; star < 420; star++)
        {
            float size = Between(0.015f, 0.06f);
            Wash(Between(0, End), Between(Floor, 6), size, size, Decor.Trim.Fade(Between(0.4f, 1)));
        }
        Wash(3.6f, Floor, 2, 2.6f, Decor.Key.Fade(0.5f));
        Pen.Fill(Ring(0.46f), Shade(0.6f), Shade(0.3f));
        Neon(Ring(0.46f), Decor.Second.Mix(Decor.Wall, 0.2f), 0.028f);
        Bulbs(Ring(0.28f), 0.25f, 0.28f);
        // Clears whatever lies inside the ring, so the frame comes before it. The trim on the edge
        // comes after, or its inner half would be lost.
        Cut(Ring(0));
        Trim(Ring(0), 0.07f);
        Ribbon(Ring(0.1f), 0.3f);
        for (int strand = 0; strand < 11; strand++)
        {
            // The first three strands end at 3.1, 2.6 and 2.1. They hang across the opening, which
            // works only because they are painted after the cut.
            float x = 1.35f + strand * 0.46f, low = strand < 3 ? 3.1f - strand * 0.5f : Between(1.4f, 2.3f), top = 5.6f - 0.08f * x * x;
            var thread = Lines(false, x, top, x, low);
            Pen.Line(thread, Decor.Trim.Fade(0.35f), 0.01f);
            Along(thread, 0.24f, (at, y, i) => Fairy(at, y, 0.17f, i + strand));
            Motif(x, low - 0.1f, 0.13f, strand % 2 == 0 ? Decor.Trim : Decor.Second);
            Lamp(x, low - 0.1f, 0.7f, Glow.Haze, Decor.Second.Fade(0.4f), 0.7f);
        }
    }

    protected override void PaintFront()
    {
        for (int bank = 0; bank < 3; bank++)
        {
            for (float x = End - 0.35f - bank * 0.1f; x > -0.3f; x -= Between(0.24f, 0.4f))
            {
                // The banks rise outwards and each is lower than the one behind: at x 5 their
                // heights are about 0.7, 0.36 and 0.03 above the floor, give or take 0.04.
                float radius = Between(0.17f, 0.27f) + 0.015f * x,
                    y = Floor + (0.3f + 0.016f * x * x) * (1 - bank * 0.48f) + Between(-0.04f, 0.04f);
                var puff = Box(x - radius, 0, x + radius, y + radius, radius);
                var lit = Shade(1.1f + 0.2f * bank).Mix(Decor.Trim, 0.1f + 0.08f * bank);
                Pen.Fill(puff, Shade(0.5f + 0.12f * bank), lit, y - radius * 0.8f, y + radius);
                // Clipped at the centre of the puff's round top, so only the upper rim catches
                // light.
                Pen.Inside(Box(0, y, End, 3), () => Pen.Line(puff, lit.Light(0.3f).Fade(0.55f), 0.012f));
            }
        }
        for (int i = 0; i < 40; i++) Fairy((i + Between(0.2f, 0.8f)) * End / 40, Floor + Between(0.08f, 0.62f), Between(0.1f, 0.2f), i);
        for (float x = 0.95f; x < End - 0.4f; x += 1.15f)
        {
            float top = Floor + 0.7f + 0.13f * x + Between(0, 0.15f);
            Trim(Lines(false, x, top, x, Floor + 0.45f), 0.012f);
            Motif(x, top, 0.1f, Decor.Trim, Between(-15, 15));
            Lamp(x, top, 0.6f, Glow.Haze, Decor.Key.Fade(0.5f), 0.6f);
        }
    }

    /// <summary>
    /// The right side must come first: Along drops points left of the middle, and the rest then
    /// make one unbroken run for Ribbon.
    /// </summary>
    private static SKPath Ring(float wider)
    {
        using var path = new SKPathBuilder();
        var box = new SKRect(-2.9f - wider, Middle - 1.68f - wider, 2.9f + wider, Middle + 1.68f + wider);
        // From the top down the right side, as lamps are counted.
        path.ArcTo(box, 90, -180, true);
        path.ArcTo(box, -90, -180, false);
        path.Close();
        return path.Detach();
    }
}
