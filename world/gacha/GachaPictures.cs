/*
 * Draws the pictures whose paths Billing, Gacha and Seal name: covers, portraits, staircases and
 * seals. Named goes through GachaProgramme and pairs each path with a function that draws it and a
 * cost. The banners are JPEGs of one size and share the Ribbon helper, while Stamp makes a small
 * WebP. Within each picture the order of calls is the order of layers, so whatever is drawn later
 * covers what came before.
 */
using SkiaSharp;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Gachas;

/// <summary>The gachas' banners, and the seals that stand on them.</summary>
internal sealed class GachaPictures : PictureMaker
{
    private const int Width = 860, Height = 468;

    private static readonly SKColor Ink = new(43, 49, 80), Sun = new(255, 211, 90), Rose = new(234, 95, 156);

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        var gachas = GachaProgramme.All.ToList();
        foreach (var billing in gachas.Select(gacha => gacha.Billing)) yield return (billing.Cover, () => Cover(billing), 400);
        // A portrait's path depends on the card alone, so a card starring in several gachas comes
        // up repeatedly with the same pair; Distinct keeps one.
        foreach (var (card, path) in gachas.SelectMany(gacha => gacha.Billing.Portraits).Distinct())
            yield return (path, () => Portrait(card), 250);
        // The same condition by which Gacha.Banners lists the staircase, so a gacha without a
        // course of several steps has neither the path nor the picture.
        foreach (var gacha in gachas)
            if (gacha.Stairs is { } stairs) yield return (gacha.StairsPicture, () => Staircase(gacha.Billing, stairs.Steps), 300);
        var steps = gachas.SelectMany(gacha => gacha.Courses).SelectMany(course => course.Steps);
        // OfType drops the steps without a seal, and Distinct keeps one of each that several steps
        // share.
        foreach (var seal in steps.Select(step => step.Seal).OfType<Seal>().Distinct()) yield return (seal.Picture, () => Stamp(seal), 20);
    }

    /// <summary>Its stars side by side, in the dresses of their cards, over its name.</summary>
    private static byte[] Cover(Billing billing) => Canvas.Jpeg(Width, Height, canvas =>
    {
        // Expects at least three stars, each with a costume, because the places below index stars
        // 0 to 2 and take the first costume of each.
        var pen = new Pen(canvas);
        var area = new SKRect(0, 0, Width, Height);
        var colour = billing.Stars[0].Idol.Colour;
        canvas.DrawPlace(billing.Scene, area, 0.5f, 1.05f, 1.6f);
        Light.Glow(pen, Width / 2f, 190, 400);
        Light.Rays(pen, Width / 2f, 190, billing.Number, 0.4f);
        Atmosphere.Drift(pen, billing.Scene, billing.Number, area, 36, new SKPoint(Width / 2f, 190), 0);
        (int, float, float, float)[] backToFront = [(1, 190, 18, 0.9f), (2, 670, 18, 0.9f), (0, 430, -8, 1.04f)];
        // The side stars stand 240 to either side of the middle, 430. Star 0 comes last and a
        // little larger, so it overlaps both.
        foreach (var (star, x, y, scale) in backToFront)
        {
            using var figure = SKImage.FromEncodedData(new CardArt(billing.Stars[star], billing.Stars[star].Costumes[0]).Standing());
            var place = SKRect.Create(x - figure.Width * scale / 2, y, figure.Width * scale, figure.Height * scale);
            canvas.DrawImage(figure, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
        }
        // Darkens the foot from nothing to 85 percent ink, over the figures but under the
        // lettering, so that the name stays readable on any scene.
        pen.Fill(Shapes.Box(0, Height - 190, Width, 190, 0.1f), Ink.Fade(0), Ink.Fade(0.85f));
        Ribbon(pen, billing.Over, Width / 2f, Height - 112, 24, colour);
        pen.Title(billing.Name, Width / 2f, Height - 30, 62, SKColors.White, Sun.Light(0.2f), colour.Shade(0.55f), Width - 120);
    }, 90);

    /// <summary>A star on each step, which says what it costs and promises.</summary>
    private static byte[] Staircase(Billing billing, IReadOnlyList<Step> steps) => Canvas.Jpeg(Width, Height, canvas =>
    {
        var pen = new Pen(canvas);
        canvas.DrawPlace(billing.Scene, new SKRect(0, 0, Width, Height), 0.5f, 1.05f, 1.6f);
        Light.Rays(pen, Width, 60, billing.Number, 0.5f);
        // Leaves 20 at each side: four steps get 205 each, with their tops at 316, 258, 200 and
        // 142.
        float wide = (Width - 40f) / steps.Count;
        foreach (var (i, step) in steps.Index())
        {
            float left = 20 + i * wide, middle = left + wide / 2, top = 316 - i * 58;
            // The last step is golden, the others alternate between rose and violet.
            var colour = i == steps.Count - 1 ? Sun.Shade(0.1f) : i % 2 == 0 ? Rose : new SKColor(150, 128, 226);
            // Starts over when there are more steps than stars: with three stars, the fourth step
            // shows star 0 again.
            var star = billing.Stars[i % billing.Stars.Count].Idol;
            // Drawn before its block, which hides whatever of the figure reaches below the step's
            // top.
            pen.At(middle, top - 90, 0, 0.6f, 0.6f, () =>
                Chibi.Of(star, true, Mood.Smile).Draw(canvas, new Chibi.Pose(i == 0 ? 18 : 130, i == 1 ? 18 : 130)));
            // As tall as the whole picture, so its lower end lies beyond the edge and each step
            // seems to rise from the foot.
            var block = Shapes.Box(left + 3, top, wide - 6, Height, 12);
            pen.Fill(block, colour.Light(0.3f), colour.Shade(0.25f), top, Height);
            pen.Line(block, SKColors.White, 4);
            pen.Title($"STEP {i + 1}", middle, top + 56, 42, SKColors.White, Sun.Light(0.4f), colour.Shade(0.55f));
            pen.Write(step.Balloon, middle, top + 96, 23, SKColors.White, wide - 30, SKFontStyleWeight.Black, centre: true);
            pen.At(middle - 52, top + 128, 0, 0.3f, 0.3f, () => ItemArt.Draw(pen, "orb 3fb8c4"));
            pen.Write($"{step.Price:N0}", middle + 18, top + 139, 32, SKColors.White, 120, SKFontStyleWeight.Black, centre: true);
        }
        Ribbon(pen, billing.Over, 350, 44, 24, billing.Stars[0].Idol.Colour);
    }, 90);

    /// <summary>The card's own picture, with her name across its foot.</summary>
    private static byte[] Portrait(Card card) => Canvas.Jpeg(Width, Height, canvas =>
    {
        var pen = new Pen(canvas);
        // One factor for both axes fits the backdrop's width to the banner without distortion;
        // whatever then lies below Height is cut off. Being const, it needs Backdrop.Width to be a
        // constant too.
        const float scale = (float)Width / Backdrop.Width;
        pen.At(0, 0, 0, scale, scale, () => new CardArt(card, card.Costumes[0]).DrawDesk(canvas));
        pen.Fill(Shapes.Box(0, Height - 170, Width, 170, 0.1f), Ink.Fade(0), Ink.Fade(0.8f));
        // Uses the grade of the news page, so a card that comes changed reads the same, such as
        // SSR+, in both.
        pen.Title(GachaPages.GradeOf(card), 116, Height - 36, 70, Sun.Light(0.2f), Rose, Ink);
        Ribbon(pen, card.Title, 600, Height - 102, 24, card.Idol.Colour);
        pen.Title(card.Idol.Name, 600, Height - 30, 54, SKColors.White, Sun.Light(0.3f), card.Idol.Colour.Shade(0.55f), 440);
    }, 90);

    /// <summary>
    /// WebP rather than JPEG because it can keep the surroundings of the rosette transparent, as a
    /// seal laid over a banner needs.
    /// </summary>
    private static byte[] Stamp(Seal seal) => Canvas.WebP(164, 164, canvas =>
    {
        var pen = new Pen(canvas);
        // Moves the origin to the seal's middle and tilts everything drawn inside, so the shapes
        // and words below are placed around 0, 0 and turn together.
        pen.At(82, 80, -10, 1, 1, () =>
        {
            var rosette = Shapes.Star(0, 0, 75, 20, 0.9f);
            pen.Soft(rosette, Ink.Fade(0.4f), 3);
            pen.Fill(rosette, Sun.Light(0.4f), Sun.Shade(0.12f));
            pen.Line(rosette, SKColors.White, 3);
            pen.Fill(Pen.Oval(0, 0, 61, 61), Rose.Light(0.15f), Rose.Shade(0.2f));
            pen.Write(seal.Above, 0, -26, 18, SKColors.White, centre: true);
            pen.Title(seal.Middle, 0, 13, 38, SKColors.White, Sun.Light(0.2f), Rose.Shade(0.5f), 108);
            pen.Write(seal.Below, 0, 39, 18, SKColors.White, centre: true);
        });
    });

    /// <summary>
    /// Both x and y give the ribbon's middle. At size 24 it is 38.4 high with corners of 19.2, half
    /// its height, which makes the ends round, and 24 stay free on either side of the measured
    /// text.
    /// </summary>
    private static void Ribbon(Pen pen, string text, float x, float y, float size, SKColor colour)
    {
        float wide = Lettering.Measure(text, size, SKFontStyleWeight.Bold) + size * 2;
        var ribbon = Shapes.Box(x - wide / 2, y - size * 0.8f, wide, size * 1.6f, size * 0.8f);
        pen.Fill(ribbon, colour.Shade(0.15f), colour.Shade(0.4f));
        pen.Line(ribbon, SKColors.White, 2.4f);
        // Text stands on its baseline, so it goes below the middle, by 8.64 at size 24, to look
        // centred in height.
        pen.Write(text, x, y + size * 0.36f, size, SKColors.White, centre: true);
    }
}
