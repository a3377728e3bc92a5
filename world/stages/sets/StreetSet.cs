/*
 * Paints a night street in two layers: PaintWall lays the houses, gate and roof, PaintFront a low
 * striped barrier with lantern posts. Strokes laid later cover earlier ones, so both methods work
 * from the back forward and their order is part of the picture. Heights grow upward. The strings
 * and the posts share Lantern, whose number picks the colour.
 */
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>A street on a festival night: a gate with a sweeping roof between lit house fronts, under strings of lanterns.</summary>
internal sealed class StreetSet(Decor decor, Lighting lighting, Flat wall) : Set(decor, lighting, wall)
{
    protected override void PaintWall()
    {
        // The farthest house comes first, and each next one covers its inner edge by 0.05 or more:
        // the second ends at 5.5 where the first began at 5.45. The gate wall, up to 3.3, then
        // covers the start of the third at 3.2, so no gap shows.
        House(5.45f, End - 0.1f, 3.5f, 0.45f);
        House(4.35f, 5.5f, 4.4f, 0.7f);
        House(3.2f, 4.4f, 3.2f, 0.55f);
        Pen.Fill(Box(0, 0, 3.3f, 4.8f), Shade(0.6f), Shade(0.3f));
        for (float x = 0.06f; x < 3; x += 0.12f) Pen.Line(Lines(false, x, 0, x, 4.8f), Decor.Night.Fade(0.4f), 0.035f);
        Wash(0, Floor, 3, 1, Decor.Second.Fade(0.4f));
        var opening = Box(-2.85f, 1.12f, 2.85f, 4.3f, 0.3f);
        Cut(opening);
        Trim(opening, 0.06f);
        Round(Box(2.95f, 0, 3.3f, 4.8f), Decor.Key.Mix(Decor.Wall, 0.25f), Shade(0.5f));
        // 3.125 is the middle of the post between 2.95 and 3.3, so the bulbs run down its centre.
        Bulbs(Lines(false, 0, 4.52f, 3.125f, 4.52f, 3.125f, Floor), 0.26f, 0.28f);
        var eaves = Curve.Line((-0.07f, 4.78f), (2.6f, 4.8f), (3.95f, 5.1f));
        // The lower edge repeats the points of the eaves, which the ribbon follows afterwards;
        // move both together.
        var roof = Curve.Loop((-0.1f, 4.78f, 1), (2.6f, 4.8f), (3.95f, 5.1f, 1), (2.7f, 5.35f), (2, 5.85f, 1), (-0.1f, 5.85f, 1));
        Pen.Fill(roof, Shade(0.9f), Shade(0.25f));
        Pen.Inside(roof, () =>
        {
            // Tile lines lean towards the middle, from x = 2 below to 1.4 above. They overshoot
            // the roof at both ends and rely on the clip.
            for (float x = 0.1f; x < 4; x += 0.2f) Pen.Line(Lines(false, x, 4.7f, x * 0.7f, 5.9f), Decor.Night.Fade(0.5f), 0.04f);
        });
        Trim(roof, 0.05f, 0.8f);
        Ribbon(eaves, 0.34f);
        Ribbon(Lines(false, 2.9f, 4.1f, 2.9f, Floor), 0.26f);
        Lanterns(Sag(0, 4.2f, 3, 3.9f, 0.3f), 0.13f);
        Lanterns(Sag(3.25f, 3.7f, End - 0.1f, 4.1f, 0.4f), 0.15f);
        Lanterns(Sag(3.25f, 2.5f, End - 0.1f, 2.7f, 0.3f), 0.13f);
    }

    protected override void PaintFront()
    {
        Pen.Fill(Box(0, 0, End, Floor + 0.33f), Shade(0.35f));
        // One whole number gives both place and colour, so stripes of 0.22 meet edge to edge and
        // alternate strictly. The first is centred on 0.
        for (int stripe = 0; stripe * 0.22f < End; stripe++)
        {
            var colour = stripe % 2 == 0 ? Decor.Key.Mix(Decor.Wall, 0.2f) : Shade(1.3f).Mix(Decor.Trim, 0.55f);
            Pen.Fill(Box(stripe * 0.22f - 0.11f, Floor + 0.06f, stripe * 0.22f + 0.11f, Floor + 0.5f, 0.1f), colour.Mix(Decor.Night, 0.5f),
                colour.Mix(Decor.Night, 0.15f));
        }
        Trim(Lines(false, -1, Floor + 0.46f, End, Floor + 0.46f), 0.08f, 0.6f);
        for (float x = 1.05f; x < End; x += 1.35f)
        {
            float top = Floor + (x < 2 ? 1.02f : 1.4f);
            Trim(Lines(false, x, Floor + 0.46f, x, top), 0.03f, 0.55f);
            Lantern(x, top, 0.115f, (int)x);
            // A cord joins each post to the one before. The first post, at 1.05, has none, so its
            // cord starts at -1.05. The second starts at 0.82, which is the first post's top of
            // 1.02 less 0.2; later posts are equally high.
            var line = Sag(x < 2 ? -x : x - 1.35f, x < 2 ? top - 0.2f : x < 3 ? Floor + 0.82f : top - 0.2f, x, top - 0.2f, 0.2f);
            Pen.Line(line, Decor.Trim.Fade(0.4f), 0.008f);
            Along(line, 0.15f, (at, y, i) => Fairy(at, y - 0.02f, 0.15f, i));
        }
    }

    private void House(float left, float right, float eaves, float light)
    {
        float middle = (left + right) / 2;
        Pen.Fill(Box(left, 0, right, eaves), Shade(light + 0.2f), Shade(light - 0.25f));
        var roof = Lines(true, left - 0.08f, eaves, right + 0.08f, eaves, middle, eaves + 0.7f);
        Pen.Fill(roof, Shade(0.5f), Shade(0.15f));
        Trim(roof, 0.04f, 0.5f);
        // The limit keeps window tops, at y + 0.55, below the eaves: eaves of 3.2 give rows at 1.1
        // and 1.95, eaves of 4.4 give four.
        for (float y = 1.1f; y < eaves - 0.6f; y += 0.85f)
        {
            foreach (float x in (float[])[middle - 0.26f, middle + 0.26f])
            {
                var window = Arch(x, 0.16f, y, y + 0.4f, y + 0.55f);
                // One value drives both the glow and the glass, so a bright pane also shines more
                // on the wall.
                float lit = Between(0.25f, 0.9f);
                Wash(x, y + 0.25f, 0.5f, 0.6f, Decor.Second.Fade(0.4f * lit));
                Pen.Fill(window, Shade(0.5f).Mix(Decor.Second, lit), Shade(0.4f).Mix(Decor.Key, lit * 0.7f));
                // The cross is a single open stroke, which is why it runs back over the bar to the
                // centre before going down.
                Pen.Line(Lines(false, x, y + 0.55f, x, y + 0.28f, x - 0.16f, y + 0.28f, x + 0.16f, y + 0.28f, x, y + 0.28f, x, y),
                    Shade(0.3f), 0.02f);
                Trim(window, 0.022f, 0.4f);
            }
        }
    }

    private void Lanterns(SKPath line, float size)
    {
        Pen.Line(line, Decor.Trim.Fade(0.45f), 0.012f);
        // Hung 1.3 sizes below the cord, a lantern touches it with its cap, which reaches 1.32
        // sizes up.
        Along(line, size * 3.4f, (x, y, i) => Lantern(x, y - size * 1.3f, size, i));
    }

    private void Lantern(float x, float y, float size, int which)
    {
        var colour = which % 2 == 0 ? Decor.Key : Decor.Second;
        var paper = Pen.Oval(x, y, size, size * 1.2f);
        // Taller than the paper by 0.12 sizes at each end and painted before it, so only the two
        // caps stay visible.
        Pen.Fill(Box(x - size * 0.45f, y - size * 1.32f, x + size * 0.45f, y + size * 1.32f, 0.01f), Shade(0.3f));
        Round(paper, colour, colour.Mix(Decor.Night, 0.5f));
        Pen.Inside(paper, () =>
        {
            for (int rib = -3; rib <= 3; rib++)
                Pen.Line(Sag(x - size, y + rib * size * 0.33f, x + size, y + rib * size * 0.33f, 0.012f), Decor.Night.Fade(0.2f), 0.008f);
        });
        Lamp(x, y, size * 6, Glow.Haze, colour.Mix(Decor.Warm, 0.4f).Fade(0.5f), 0.35f);
    }
}
