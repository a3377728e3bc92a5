/*
 * Paints the right halves of a glasshouse set: PaintWall the house, the opening with its garland,
 * the trees and the hanging globes, PaintFront a fence with posts and a flower bed. Both build
 * their greenery from Leaves and Blossom, which scatter shapes with Between. That sequence is
 * seeded by the song and shared with the base class, so a changed count or order of draws moves
 * everything scattered later. Later paint covers earlier paint, which is why the order of the
 * steps matters.
 */
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>
/// A glasshouse by night: white ribs and trellis, an arch in bloom, trees full of small lights. With snow the trees are firs.
/// </summary>
internal sealed class GardenSet(Decor decor, Lighting lighting, Flat wall) : Set(decor, lighting, wall)
{
    /// <summary>
    /// Chooses by the song's motif between firs with snow and leafy trees with flowers. Leaves,
    /// Blossom and Tree ask it; the building stays the same.
    /// </summary>
    private bool IsWinter => Decor.Motif == "snow";

    protected override void PaintWall()
    {
        // The tall arch joined with a low wing that runs out to the edge, as one outline for
        // filling, clipping and trimming.
        var house = Arch(0, 4.3f, 0, 2.6f, 5.9f).Op(Box(0, 0, End, 2.9f), SKPathOp.Union);
        Pen.Fill(house, Shade(0.5f), Shade(0.14f));
        Pen.Inside(house, () =>
        {
            // Each line moves 6 across in 6 up, so it leans by 45 degrees. Starting at -6 lets
            // those that lean right fill the upper corner at the middle.
            for (float x = -6; x < 13; x += 0.36f)
                foreach (int lean in (int[])[-1, 1]) Pen.Line(Lines(false, x, 0, x + lean * 6, 6), Decor.Trim.Fade(0.13f), 0.018f);
            for (int rib = 0; rib < 7; rib++)
                Trim(Lines(false, 0, 2.4f, 6 * MathF.Sin(rib * 0.26f), 2.4f + 6 * MathF.Cos(rib * 0.26f)), 0.035f, 0.6f);
        });
        Wash(3.6f, Floor, 1.6f, 3, Decor.Second.Fade(0.45f));
        Wash(0, Floor, 3, 1, Decor.Second.Fade(0.45f));
        Trim(house, 0.07f, 0.8f);
        Trim(Arch(0, 3.6f, 0, 2.6f, 5.2f), 0.05f, 0.8f);
        Bulbs(Arch(0, 3.6f, 0, 2.6f, 5.2f), 0.3f, 0.3f);
        Ribbon(Arch(0, 4.3f, 0, 2.6f, 5.9f), 0.3f);
        var opening = Arch(0, 2.8f, 1.12f, 2.4f, 4.35f);
        // Comes after the glass and the washes, which it clears from the opening, and before the
        // garland, whose leaves hang a little over the edge.
        Cut(opening);
        Trim(opening, 0.08f);
        var garland = Arch(0, 3.02f, 0, 2.4f, 4.56f);
        Along(garland, 0.16f, (x, y, _) => Leaves(x, y, 0.24f, 0.24f, 16, 0.07f));
        Along(garland, 0.17f, (x, y, i) => Blossom(x + Between(-0.17f, 0.17f), y + Between(-0.15f, 0.15f), Between(0.06f, 0.11f), i));
        Along(garland, 0.24f, (x, y, i) => Fairy(x + Between(-0.2f, 0.2f), y + Between(-0.2f, 0.2f), 0.22f, i));
        Tree(5.8f, 4.9f, 0.78f);
        Tree(4.55f, 3.7f, 0.8f);
        // The cord ends on the opening's arch: 7.84 is its half width of 2.8 squared, and 1.95 its
        // rise from 2.4 to 4.35. At x 1.15 that gives about 4.18. These numbers must follow the
        // opening, and x must stay below 2.8 or the root is not a number.
        foreach (var (x, y) in ((float, float)[])[(1.15f, 3.3f), (1.8f, 2.75f), (2.35f, 2.2f)])
        {
            Pen.Line(Lines(false, x, y, x, 2.4f + 1.95f * MathF.Sqrt(1 - x * x / 7.84f)), Decor.Trim.Fade(0.5f), 0.012f);
            Globe(x, y, 0.075f, Decor.Warm);
        }
    }

    protected override void PaintFront()
    {
        for (float x = 0.07f; x < End; x += 0.14f)
        {
            // The fence dips between its posts: the wave is 1.68 long like their spacing, with
            // 0.59 at x 0.84, where the first post stands, and 0.41 at x 1.68.
            float top = Floor + 0.5f + 0.09f * MathF.Cos(x * MathF.Tau / 1.68f + MathF.PI);
            Round(Lines(true, x - 0.035f, 0, x + 0.035f, 0, x + 0.035f, top, x, top + 0.05f, x - 0.035f, top),
                Shade(0.9f).Mix(Decor.Trim, 0.45f), Shade(0.6f));
        }
        for (float x = 0.84f; x < End; x += 1.68f)
        {
            float top = Floor + (x < 1 ? 0.68f : 1.35f);
            Trim(Lines(false, x, 0, x, top), 0.04f, 0.7f);
            Globe(x, top + 0.07f, x < 1 ? 0.06f : 0.09f, Decor.Warm);
            if (x > 1)
                Pen.Fill(Lines(true, x - 0.13f, top + 0.13f, x + 0.13f, top + 0.13f, x, top + 0.25f), Shade(0.8f).Mix(Decor.Trim, 0.4f));
        }
        // Covers the foot of the fence and gives the leaves and blossoms a dark ground.
        Pen.Fill(Box(0, 0, End, Floor + 0.32f), Shade(0.3f));
        for (float x = 0; x < End; x += 0.2f) Leaves(x, Floor + 0.16f + 0.07f * MathF.Cos(x * 3.7f), 0.2f, 0.2f, 26, 0.05f);
        for (int i = 0; i < 76; i++) Blossom(Between(0.05f, End), Floor + Between(0.06f, 0.4f), Between(0.035f, 0.065f), i);
        // One light in each of 44 equal slots, kept to the slot's middle 0.6, so neighbours are at
        // least 0.4 of a slot apart.
        for (int i = 0; i < 44; i++) Fairy((i + Between(0.2f, 0.8f)) * End / 44, Floor + Between(0.08f, 0.5f), Between(0.1f, 0.17f), i);
    }

    /// <summary>A clump, dark within and lit on top.</summary>
    private void Leaves(float x, float y, float across, float up, int count, float size)
    {
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(Between(0, MathF.Tau));
            // The root spreads the leaves evenly over the oval; without it they would crowd at its
            // centre. Light grows with i, so the later leaves, painted on top, are brighter: leaf
            // 8 of 16 at mid height gets 0.6. It is capped at 1 for Shade, which turns to coloured
            // light beyond that.
            float away = MathF.Sqrt(Between(0, 1)), light = 0.35f + 0.5f * i / count + 0.2f * sin * away;
            var colour = Shade(MathF.Min(1, light)).Mix(Decor.Trim, MathF.Max(0, light - 0.7f) * (IsWinter ? 1.1f : 0.5f));
            Pen.Fill(Pen.Oval(x + cos * away * across, y + sin * away * up, size, size * (IsWinter ? 0.8f : 0.48f), Between(0, 180)),
                colour);
        }
    }

    private void Blossom(float x, float y, float size, int which)
    {
        var colour = (which % 3 == 0 ? Decor.Trim : Decor.Key).Mix(Decor.Wall, Between(0.1f, 0.35f));
        Pen.At(x, y, Between(0, 70), size, size, () =>
        {
            Pen.Fill(Motifs.Of(IsWinter ? "snow" : "flower"), IsWinter ? Decor.Trim.Fade(0.8f) : colour);
            Pen.Dot(0, 0, 0.24f, 0.24f, Decor.Trim);
        });
    }

    private void Tree(float x, float top, float half)
    {
        Round(Box(x - 0.07f, 0, x + 0.07f, top - 0.8f), Shade(0.7f), Shade(0.1f));
        const int tiers = 6;
        for (int tier = 0; tier < tiers; tier++)
        {
            float part = (tier + 0.5f) / tiers, y = float.Lerp(IsWinter ? 1 : 1.6f, top, part);
            // Firs taper from about 1.0 of the half width at the lowest tier to 0.16 at the
            // highest. Leafy crowns start at 0.75, swell to about 1.02 just below the middle and
            // close to 0.52.
            float wide = half * (IsWinter ? 1.08f - part : MathF.Sqrt(1.05f - MathF.Pow(2 * part - 0.9f, 2) * 0.9f));
            if (IsWinter)
                Pen.Fill(Curve.Loop((x, y + 0.65f, 1), (x + wide, y - 0.2f, 1), (x, y - 0.34f), (x - wide, y - 0.2f, 1)),
                    Shade(1).Mix(Decor.Trim, 0.4f), Shade(0.15f));
            else
            {
                Pen.Dot(x, y, wide * 0.95f, 0.36f, Shade(0.28f));
                Leaves(x, y, wide, 0.34f, 150, 0.085f);
                for (int i = 0; i < 6; i++) Blossom(x + Between(-wide, wide) * 0.9f, y + Between(-0.25f, 0.25f), Between(0.05f, 0.09f), i);
            }
            // A slack string of lights over each tier; adding the tier shifts the colours from one
            // string to the next.
            Along(Sag(x - wide * 0.9f, y - 0.1f, x + wide * 0.9f, y + 0.12f, 0.12f), 0.17f, (at, height, i) =>
                Fairy(at, height, 0.22f, i + tier));
        }
        // Sits about at the tip of the top tier.
        if (IsWinter) Lamp(x, top + 0.35f, 1, Glow.Glint, Decor.Warm, 0.4f);
    }
}
