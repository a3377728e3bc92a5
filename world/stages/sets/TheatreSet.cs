/*
 * Paints a playhouse in two layers: PaintWall builds the facade from wallpaper and sunburst up to
 * curtains and chandelier, PaintFront a balustrade with lamps. Later strokes cover earlier ones,
 * so the calls run from back to front. The rings around the stage opening come from Portal, called
 * with different margins, and must keep their distances to each other. Several positions are
 * repeated between methods, such as the window's centre and the height of the balustrade's posts.
 */
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>A gilded playhouse: arches of bulbs under a sunburst, pilasters and lit windows, velvet, a balustrade with lamps.</summary>
internal sealed class TheatreSet(Decor decor, Lighting lighting, Flat wall) : Set(decor, lighting, wall)
{
    protected override void PaintWall()
    {
        Pen.Fill(Box(0, 0, End, 6.5f), Shade(0.6f), Shade(0.16f));
        // Odd rows start half a step of 0.34 further in, which staggers the pattern.
        for (int row = 0; row < 20; row++)
            for (float x = row % 2 * 0.17f; x < End; x += 0.34f) Motif(x, Floor + row * 0.3f, 0.06f, Shade(1.3f).Fade(0.16f));
        for (int ray = 0; ray < 14; ray++)
        {
            // Angles are in radians from the vertical, as the sine gives x. Each ray is 0.045 wide
            // with a gap of 0.04; the first begins at -0.02, just across the middle, and the last
            // ends at 1.13.
            float from = ray * 0.085f - 0.02f;
            float to = ray * 0.085f + 0.025f;
            Pen.Fill(Lines(true, 0, 2.3f, 3.9f * MathF.Sin(from), 2.3f + 3.5f * MathF.Cos(from), 3.9f * MathF.Sin(to),
                2.3f + 3.5f * MathF.Cos(to)),
                Decor.Trim.Fade(0.6f), Decor.Trim.Fade(0.08f));
        }
        Window(4.42f);
        // The pilasters frame the window at 4.42, halfway between them.
        foreach (float x in (float[])[3.55f, 5.3f]) Pilaster(x);
        // The wider arch goes first, so the narrower leaves a band of it between 0.22 and 0.5. The
        // bulbs at 0.36 run along the middle of that band, and the ribbon at 0.11 midway between
        // the opening and 0.22.
        Pen.Fill(Portal(0.5f), Shade(0.85f), Shade(0.5f));
        Pen.Fill(Portal(0.22f), Shade(0.4f), Shade(0.3f));
        Wash(3, Floor, 1.2f, 2.4f, Decor.Key.Fade(0.5f));
        Wash(0, Floor, 2.6f, 0.9f, Decor.Key.Fade(0.5f));
        foreach (float wider in (float[])[0.5f, 0.22f]) Trim(Portal(wider), 0.045f);
        Bulbs(Portal(0.36f), 0.27f, 0.3f);
        // The same sides and crown as Portal(0), but it starts at 1.12 instead of the ground.
        Cut(Arch(0, 2.75f, 1.12f, 2.5f, 4.3f));
        Trim(Arch(0, 2.75f, 1.12f, 2.5f, 4.3f), 0.07f);
        Ribbon(Portal(0.11f), 0.26f);
        // 4.8 is the crown of Portal(0.5), 4.3 + 0.5, so the disc sits on the top of the outer
        // arch.
        Pen.Fill(Pen.Oval(0, 4.8f, 0.42f, 0.42f), Shade(0.6f), Shade(1.3f));
        Trim(Pen.Oval(0, 4.8f, 0.42f, 0.42f), 0.06f);
        Lamp(0, 4.8f, 1.7f, Glow.Glint, Decor.Trim, 0.4f);
        Curtains();
        Chandelier(4.42f, 4.25f);
    }

    protected override void PaintFront()
    {
        for (float x = 0.09f; x < End; x += 0.18f)
        {
            // Only one half of the baluster's outline is listed, from its axis outward;
            // Curve.Mirror supplies the other.
            Pen.At(x, Floor, 0, 1, 1, () => Round(Curve.Mirror((0, 0, 1), (0.045f, 0, 1), (0.022f, 0.06f), (0.056f, 0.16f), (0.02f, 0.33f),
                (0.04f, 0.44f, 1), (0, 0.44f, 1)), Shade(1).Mix(Decor.Trim, 0.45f), Shade(0.35f)));
        }
        // The rails follow the balusters to cover their feet and their heads, which end at 0.44.
        foreach (float y in (float[])[Floor + 0.02f, Floor + 0.46f]) Trim(Lines(false, -1, y, End, y), 0.06f, 0.85f);
        for (float x = 0.72f; x < End; x += 1.44f)
        {
            Round(Box(x - 0.1f, 0, x + 0.1f, Floor + 0.54f), Shade(1.15f), Shade(0.45f));
            Trim(Box(x - 0.1f, 0, x + 0.1f, Floor + 0.54f, 0.02f), 0.022f);
            Motif(x, Floor + 0.3f, 0.06f, Decor.Trim);
            // Posts stand 1.44 apart and are 0.2 wide, so the garland spans from the previous
            // post's near face, x - 1.34, to this one's. For the first post that is -0.62 to 0.62,
            // evenly across the middle.
            Along(Sag(x - 1.34f, Floor + 0.46f, x - 0.1f, Floor + 0.46f, 0.2f), 0.11f, (at, y, i) => Fairy(at, y, 0.12f, i));
            if (x < 1) Globe(x, Floor + 0.61f, 0.06f, Decor.Warm);
            else Candelabra(x, Floor + (x < 3 ? 1.2f : 1.5f));
        }
    }

    /// <summary>
    /// The margin widens the sides and raises the crown alike, while the foot and the height of 2.5
    /// stay, so all rings are evenly spaced.
    /// </summary>
    private static SKPath Portal(float wider) => Arch(0, 2.75f + wider, 0, 2.5f, 4.3f + wider);

    private void Window(float x)
    {
        var glass = Arch(x, 0.5f, 1.15f, 2.9f, 3.45f);
        Wash(x, 2.1f, 1.2f, 2, Decor.Second.Fade(0.4f));
        Pen.Fill(glass, Decor.Second.Mix(Decor.Wall, 0.25f), Decor.Key.Mix(Decor.Night, 0.55f));
        Pen.Inside(glass, () =>
        {
            // The range goes well past the glass, 1.15 to 3.45, since each line climbs 1.4 across
            // the pane and would otherwise leave corners bare.
            for (float y = 0.2f; y < 4.5f; y += 0.33f)
                foreach (int lean in (int[])[-1, 1])
                    Pen.Line(Lines(false, x - 0.5f, y - lean * 0.7f, x + 0.5f, y + lean * 0.7f), Shade(0.4f).Fade(0.6f), 0.016f);
            // Clipped to the glass, only the inner half of this stroke shows, as a shadow of 0.09
            // along the frame.
            Pen.Line(glass, Decor.Night.Fade(0.35f), 0.18f);
        });
        Trim(Lines(false, x, 1.15f, x, 3.45f), 0.025f);
        Trim(Lines(false, x - 0.5f, 2.75f, x + 0.5f, 2.75f), 0.025f);
        Trim(glass, 0.06f);
    }

    private void Pilaster(float x)
    {
        Round(Box(x - 0.19f, 0, x + 0.19f, 4.9f), Shade(1.1f), Shade(0.25f));
        for (int flute = -2; flute <= 2; flute++)
            Pen.Line(Lines(false, x + flute * 0.065f, 1.2f, x + flute * 0.065f, 4.6f), Decor.Night.Fade(0.3f), 0.02f);
        foreach (float y in (float[])[1.02f, 1.12f, 4.7f, 4.82f, 4.94f]) Trim(Lines(false, x - 0.22f, y, x + 0.22f, y), 0.07f);
        Wash(x, 1.1f, 0.4f, 2.2f, Decor.Key.Fade(0.7f));
    }

    private void Curtains()
    {
        SKColor light = Shade(1.25f), dark = Shade(0.2f);
        // The outermost fold comes first and each inner one overlaps it. They lie 0.25 apart at
        // the top but 0.11 at the waist, which gathers the cloth.
        for (int fold = 6; fold >= 0; fold--)
        {
            float top = 5.1f + fold * 0.25f, waist = 5.95f + fold * 0.11f, hem = 5.75f + fold * 0.14f;
            var cloth = Curve.Ribbon([(top, 6.5f), (top + 0.15f, 4.2f), (waist, 2), (hem + 0.03f, 1.2f), (hem, 0.3f)], t =>
                0.17f - 0.08f * t, 16);
            Pen.Soft(cloth, Decor.Night.Fade(0.7f), 0.04f);
            Pen.Fill(cloth, light.Mix(dark, 0.2f + fold % 2 * 0.2f), dark);
        }
        Trim(Sag(5.84f, 2.05f, End, 2.2f, 0.08f), 0.07f);
        for (float x = 0; x < End; x += 1.32f)
        {
            // The largest oval must come first: each smaller one leaves a strip 0.15 high below
            // it. The first height passed is the oval's own lower edge, 5.55 for fold 4.
            for (int fold = 4; fold >= 0; fold--)
                Pen.Fill(Pen.Oval(x + 0.66f, 6.45f, 0.8f - 0.03f * (4 - fold), 0.3f + fold * 0.15f), light.Mix(dark, 0.3f), dark,
                    6.15f - fold * 0.15f, 6.4f - fold * 0.15f);
            Along(Sag(x, 6, x + 1.32f, 6, 0.45f), 0.17f, (at, y, i) => Fairy(at, y, 0.2f, 2 * i + 1));
        }
    }

    private void Chandelier(float x, float y)
    {
        Trim(Lines(false, x, 6, x, y - 0.3f), 0.02f);
        foreach (var (half, up) in ((float, float)[])[(0.5f, 0), (0.3f, 0.3f)])
        {
            var ring = Sag(x - half, y + up, x + half, y + up, 0.12f);
            Trim(ring, 0.03f);
            Along(ring, 0.16f, (at, height, i) =>
            {
                Lamp(at, height + 0.07f, 0.36f, Glow.Bulb, Decor.Warm);
                Lamp(at, height - 0.14f, 0.26f, Glow.Glint, Decor.Trim, 0.9f);
            });
        }
    }

    private void Candelabra(float x, float top)
    {
        // The stem starts at 0.54, the top of the post that PaintFront draws.
        Trim(Lines(false, x, Floor + 0.54f, x, top), 0.028f);
        Trim(Sag(x - 0.2f, top - 0.14f, x + 0.2f, top - 0.14f, 0.14f), 0.02f);
        Globe(x, top + 0.06f, 0.075f, Decor.Warm);
        foreach (int side in (int[])[-1, 1]) Globe(x + side * 0.2f, top - 0.09f, 0.055f, Decor.Warm);
    }
}
