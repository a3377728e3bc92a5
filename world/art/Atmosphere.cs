/*
 * Scatters small drawn things over an area of a picture to suit the named place. Drift and Near
 * each build their own seeded generator, so the same seed, place and area give the same layout
 * again. Both choose a spot, a size and a turn for each item, then let the pen move there while
 * Thing draws the shape at unit scale around the origin. Thing turns the place name and a kind
 * number into one shape and colour.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>What drifts through the air of a place: petals, bubbles, snow, letters, lights.</summary>
internal static class Atmosphere
{
    private static readonly SKColor Gold = new(255, 218, 122), Rose = new(255, 168, 190);

    /// <summary>Many small things at all depths, none over the circle that is kept free for a face.</summary>
    public static void Drift(Pen pen, string place, int seed, SKRect area, int count, SKPoint face, float free)
    {
        // Other factors than in Near keep the two sequences apart for one seed: seed 1 starts this
        // generator at 60 and that one at 74.
        var random = new Random(seed * 53 + 7);
        for (int i = 0; i < count; i++)
        {
            // All five values are drawn before the distance test, so moving the face or changing
            // the free circle drops things without shifting those that stay.
            float x = area.Left + random.NextSingle() * area.Width;
            float y = area.Top + random.NextSingle() * area.Height;
            float size = area.Height * (0.008f + 0.014f * random.NextSingle());
            int turn = random.Next(360);
            int kind = random.Next(6);
            // Only the centre is tested, so a thing may reach over the circle's edge by its own
            // size. Dropped things are not replaced, which makes count an upper limit.
            if (SKPoint.Distance(new SKPoint(x, y), face) > free) pen.At(x, y, turn, size, size, () => Thing(pen, place, kind, 0.95f));
        }
    }

    /// <summary>A few things close to the viewer, large and out of focus, along the edges of the picture.</summary>
    public static void Near(Pen pen, string place, int seed, SKRect area)
    {
        var random = new Random(seed * 71 + 3);
        using var blur = SKImageFilter.CreateBlur(area.Height * 0.008f, area.Height * 0.008f);
        using var paint = new SKPaint { ImageFilter = blur };
        // The nine things are painted into one layer, and the blur is applied to it as a whole
        // when Restore closes it.
        pen.Canvas.SaveLayer(paint);
        for (int i = 0; i < 9; i++)
        {
            // Even steps land in the left 13 percent of the width and odd ones in the right 13
            // percent, so the middle stays clear.
            float x = area.Left + (i % 2 == 0 ? random.NextSingle() * 0.13f : 1 - random.NextSingle() * 0.13f) * area.Width;
            // Each thing has its own ninth of the height: step 4 lands between 4/9 and 5/9, so the
            // edges fill evenly.
            float y = area.Top + (i + random.NextSingle()) / 9 * area.Height;
            float size = area.Height * (0.03f + 0.045f * random.NextSingle());
            pen.At(x, y, random.Next(360), size, size, () => Thing(pen, place, i, 0.8f));
        }
        pen.Canvas.Restore();
    }

    /// <summary>One thing about 2 across around (0, 0).</summary>
    private static void Thing(Pen pen, string place, int kind, float strength)
    {
        // Case order matters. A guard covers all names in its case, and a name that fails it moves
        // on: "post" with kind 1 skips the letter and becomes a petal, while "library" with kind 1
        // ends in the default.
        switch (place)
        {
            case "aquarium" or "sea":
                pen.Fill(Pen.Oval(0, 0, 1, 1), SKColors.White.Fade(0.22f * strength));
                pen.Line(Pen.Oval(0, 0, 0.94f, 0.94f), SKColors.White.Fade(0.75f * strength), 0.12f);
                pen.Dot(-0.4f, -0.4f, 0.24f, 0.17f, SKColors.White.Fade(strength));
                break;
            case "snow" or "hearth":
                pen.Soft(Pen.Oval(0, 0, 0.8f, 0.8f), SKColors.White.Fade(0.9f * strength), 0.2f);
                break;
            case "post" or "library" or "office" or "lesson" when kind % 3 == 0:
                pen.Fill(Curve.Loop((-1.2f, -0.8f, 1), (1.2f, -0.8f, 1), (1.2f, 0.8f, 1), (-1.2f, 0.8f, 1)),
                    new SKColor(255, 253, 244).Fade(strength));
                pen.Line(Curve.Line((-1.2f, -0.8f), (0, 0.25f), (1.2f, -0.8f)), Rose.Shade(0.2f).Fade(strength), 0.1f);
                break;
            case "sky" when kind % 3 == 0:
                pen.Fill(Curve.Loop((-1.6f, -0.2f, 1), (1.6f, -0.9f, 1), (0.1f, 0.9f, 1)), SKColors.White.Fade(strength),
                    new SKColor(196, 226, 240).Fade(strength));
                break;
            case "spring" or "garden" or "greenhouse" or "post" or "sky" or "sunset" or "morning":
                var petal = Curve.Loop((0, -1.1f, 1), (0.85f, -0.3f), (0.5f, 0.9f), (0, 0.7f, 1), (-0.5f, 0.9f), (-0.85f, -0.3f));
                // Greenhouse leaves are green for even kinds only; odd ones drop to the pink of
                // the last arm.
                var colour = place switch
                {
                    "greenhouse" when kind % 2 == 0 => new SKColor(168, 220, 150),
                    "post" => new SKColor(255, 220, 96),
                    "sunset" => new SKColor(255, 190, 140),
                    _ => new SKColor(255, 192, 212),
                };
                pen.Fill(petal, colour.Light(0.4f).Fade(strength), colour.Fade(strength));
                break;
            case "festival" or "bakery" or "teatime" or "tram" or "theatre" or "evening":
                pen.Soft(Pen.Oval(0, 0, 0.9f, 0.9f), (kind % 2 == 0 ? Gold : new SKColor(255, 170, 110)).Fade(0.7f * strength), 0.35f);
                pen.Dot(0, 0, 0.3f, 0.3f, SKColors.White.Fade(0.8f * strength));
                break;
            case "workshop" or "chess" when kind % 2 == 0:
                pen.Fill(place == "chess" ? Curve.Loop((0, -1.2f, 1), (0.9f, 0, 1), (0, 1.2f, 1), (-0.9f, 0, 1))
                    : Shapes.Star(0, 0, 1.1f, 8, 0.72f), (place == "chess" ? new SKColor(226, 71, 107) : Gold).Fade(strength));
                break;
            case "rain":
                pen.Soft(Pen.Oval(0, 0, 0.9f, 0.9f), new SKColor(190, 214, 255).Fade(0.6f * strength), 0.2f);
                pen.Dot(-0.3f, -0.3f, 0.2f, 0.2f, SKColors.White.Fade(strength));
                break;
            default:
                // Kinds 0 to 5 give six different pairs: gold glint, white star, rose glint, gold
                // star, white glint, rose star. Places whose guard took some kinds get only the
                // rest, so "library" shows no gold here and "workshop" only stars.
                pen.Fill(kind % 2 == 0 ? Shapes.Glint(0, 0, 1.7f) : Shapes.Star(0, 0, 1.1f, 5, 0.5f), (kind % 3 == 0 ? Gold : kind % 3 == 1
                    ? SKColors.White : Rose).Fade(strength));
                break;
        }
    }
}
