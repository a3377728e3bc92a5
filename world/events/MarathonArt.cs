/*
 * Draws an event's pictures and hands them out by name, each as a function that draws and encodes
 * only when it is called. All pairs the names with sizes and painters; the painters share a few
 * building blocks: Place for the backdrop, Trio for the idols, Logo and Ribbon for the lettering.
 * They work from back to front, so the order of their calls decides what covers what. Nothing is
 * changed after construction.
 */
using SkiaSharp;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Events;

/// <summary>The pictures of one event, all in its unit's colours. A drama's are framed by a curtain.</summary>
internal sealed class MarathonArt(Marathon marathon)
{
    private const int Width = 1334, Height = 750;

    /// <summary>As far as a background reaches in the widest and the tallest window.</summary>
    private const int Widest = 1624, Tallest = 1000;

    private static readonly SKColor Ink = new(43, 49, 80), Sun = new(255, 211, 90), Coral = new(240, 113, 138), Velvet = new(168, 38, 66);

    /// <summary>
    /// Kept, since marathon.Unit asks the roster anew at each reading.
    /// </summary>
    private readonly Unit unit = marathon.Unit;

    /// <summary>
    /// The names go into the paths that Marathon.Picture builds, so both must agree. Logo, summary
    /// and appeal draw no backdrop and are WebP, because JPEG cannot hold transparency.
    /// </summary>
    public IEnumerable<(string Name, Func<byte[]> Make)> All() =>
    [
        ("logo", () => Canvas.WebP(640, 280, canvas => Logo(new Pen(canvas), 320, 140, 1))),
        ("top", Scene(Widest, Tallest, Top)),
        ("ep_bg", Scene(Width, Height, pen => Place(pen, Width, Height))),
        ("challenge", Scene(Width, Height, pen => Stage(pen, "stage", 3))),
        ("encore", Scene(Width, Height, pen => Stage(pen, "stage-night", 5))),
        ("stage", Scene(Width, Height, pen => Stage(pen, marathon.Place, 7))),
        ("door", Scene(651, 366, pen => Poster(pen, 651, 366, logoAt: 0.58f, logoScale: 0.55f))),
        ("shelf", Scene(580, 320, pen => Poster(pen, 580, 320, logoAt: 0.77f, logoScale: 0.55f))),
        ("banner", Scene(478, 175, pen => Strip(pen, 478, 175))),
        ("home", Scene(600, 170, pen => Strip(pen, 600, 170))),
        ("summary", () => Canvas.WebP(820, 170, canvas => Summary(new Pen(canvas)))),
        ("appeal", () => Canvas.WebP(900, 90, canvas =>
            new Pen(canvas).Title("イベントポイントをあつめて、おむかえしよう！", 450, 60, 38, SKColors.White, Sun, unit.Dark, 860))),
    ];

    public static byte[] RewardLabel() => Canvas.WebP(220, 52, canvas => Ribbon(new Pen(canvas), "ポイント報酬", 110, 26, 23, Coral));

    private static Func<byte[]> Scene(int width, int height, Action<Pen> draw) =>
        () => Canvas.Jpeg(width, height, canvas => draw(new Pen(canvas)));

    /// <summary>The right third stays quiet: points and buttons stand there.</summary>
    private void Top(Pen pen)
    {
        // The usual window lies in the middle of the larger picture and begins at (1624 - 1334) /
        // 2 = 145 and (1000 - 750) / 2 = 125. Figures and logo are placed from there, while the
        // backdrop fills everything.
        const int left = (Widest - Width) / 2, top = (Tallest - Height) / 2;
        Place(pen, Widest, Tallest);
        Trio(pen, left + 400, top + 250, 1.36f, 230);
        // Comes after the figures and before the logo: it darkens their lower part, from y 605
        // down, without dimming the title.
        pen.Fill(Shapes.Box(0, top + 480, Widest, Tallest - top - 480, 0.1f), unit.Dark.Fade(0), unit.Dark.Fade(0.8f));
        Logo(pen, left + 400, top + 492, 0.84f);
    }

    private void Poster(Pen pen, int width, int height, float logoAt, float logoScale)
    {
        Place(pen, width, height);
        // Figures grow with the picture: 366 high gives a scale of 0.78, 320 gives 0.68.
        Trio(pen, width / 2f, height * 0.28f, height / 470f, width * 0.22f);
        Logo(pen, width / 2f, height * logoAt, logoScale);
    }

    private void Strip(Pen pen, int width, int height)
    {
        // Draws the backdrop directly, not through Place, so these flat pictures get neither drift
        // nor curtain, even for a drama.
        pen.Canvas.DrawPlace(marathon.Place, new SKRect(0, 0, width, height));
        Trio(pen, width * 0.79f, height * 0.5f, 0.62f, width * 0.125f);
        Logo(pen, width * 0.3f, height * 0.5f, width / 1050f);
    }

    private void Place(Pen pen, int width, int height)
    {
        var area = new SKRect(0, 0, width, height);
        pen.Canvas.DrawPlace(marathon.Place, area);
        // Whole-number division: 40 for the widest picture, 16 for one 651 wide.
        Atmosphere.Drift(pen, marathon.Place, marathon.Id, area, width / 40, new SKPoint(width * 0.3f, height * 0.35f), height * 0.2f);
        if (marathon.IsDrama) Curtain(pen, width, height);
    }

    /// <summary>The more beams, the greater the stage.</summary>
    private void Stage(Pen pen, string place, int beams)
    {
        pen.Canvas.DrawPlace(place, new SKRect(0, 0, Width, Height));
        pen.Fill(Shapes.Box(0, 0, Width, Height, 0.1f), unit.Dark.Fade(0.55f), unit.Main.Fade(0.15f));
        for (int i = 0; i < beams; i++)
        {
            // Beams start evenly spread and lean towards the middle. With three, the first starts
            // at 222 and lands around 667 - 445 * 0.55 = 422, widening from 28 to 260.
            float from = Width * (i + 0.5f) / beams, to = Width / 2f + (from - Width / 2f) * 0.55f;
            var beam = Curve.Loop((from - 14, -10, 1), (from + 14, -10, 1), (to + 130, Height, 1), (to - 130, Height, 1));
            var colour = (i % 2 == 0 ? unit.Second : unit.Accent).Light(0.3f);
            pen.Fill(beam, colour.Fade(0.5f), colour.Fade(0.03f));
            pen.Soft(Pen.Oval(from, 0, 46, 34), colour, 14);
        }
        // Drift goes by the event's own place, even where the backdrop is one of the common
        // stages.
        Atmosphere.Drift(pen, marathon.Place, marathon.Id + beams, new SKRect(0, 0, Width, Height), 8 * beams, new SKPoint(667, 300), 160);
        if (marathon.IsDrama) Curtain(pen, Width, Height);
    }

    public static void Curtain(Pen pen, int width, int height)
    {
        // The curtain is measured for a height of 750; one 1000 high enlarges it by a third.
        float scale = height / (float)Height;
        // The right half is the left one mirrored, by a negative scale from the right edge.
        foreach (int side in (int[])[1, -1])
            pen.At(side > 0 ? 0 : width, 0, 0, side * scale, scale, () =>
            {
                // The widest fold goes first, or it would cover the narrower ones. Odd folds are
                // darker than even ones, which keeps them apart.
                for (int fold = 4; fold >= 1; fold--)
                    pen.Fill(Curve.Loop((-10, -10, 1), (42 * fold, -10, 1), (30 * fold, 260), (11 * fold, 470, 1), (17 * fold, 760, 1),
                        (-10, 760, 1)), Velvet.Shade(fold % 2 * 0.22f), Velvet.Shade(0.3f + fold % 2 * 0.2f));
                // The tie reaches to 52 and so spans all folds, the widest of which is 44 at y
                // 470.
                pen.Fill(Shapes.Box(-10, 462, 62, 16, 8), Sun, Sun.Shade(0.3f));
            });
        // Swags hang over the tops of both halves, so they come last. The loop runs past the width
        // to cover the right corner too.
        for (float x = 0; x < width + 100 * scale; x += 190 * scale)
        {
            var swag = Pen.Oval(x, 0, 112 * scale, 62 * scale);
            pen.Fill(swag, Velvet.Shade(0.4f), Velvet);
            pen.Line(swag, Sun, 5 * scale);
        }
    }

    /// <param name="y">Of the faces.</param>
    private void Trio(Pen pen, float x, float y, float scale, float apart)
    {
        // The first idol is drawn last, to stand in front; the second is at her left in the
        // picture, the third at her right. Marathon.Idols must hold at least three.
        foreach (var (i, side) in ((int, int)[])[(2, 1), (1, -1), (0, 0)])
        {
            float size = scale * (side == 0 ? 1 : 0.9f);
            pen.At(x + side * apart, y, side * 3, size, size, () => Figure
                .Of(Roster.Idol(marathon.Idols[i]), true, marathon.Id + 2 * i, side == 1 ? Mood.Normal : Mood.Smile)
                .Draw(pen.Canvas, SKColors.White.Fade(0.5f)));
        }
    }

    /// <summary>640 by 280 around its middle.</summary>
    private void Logo(Pen pen, float x, float y, float scale) => pen.At(x, y, -3, scale, scale, () =>
    {
        // The shadow lies under everything else, to lift the logo off any backdrop.
        pen.Soft(Pen.Oval(0, 14, 270, 78), unit.Dark.Fade(0.55f), 18);
        (float, float, float)[] stars = [(-272, -62, 20), (-236, -92, 11), (268, -56, 24), (232, -94, 12), (276, 78, 13)];
        foreach (var (sx, sy, r) in stars)
            pen.Fill(Shapes.Star(sx, sy, r, 5, 0.5f, sx), Sun.Light(0.5f), Sun);
        Ribbon(pen, marathon.IsDrama ? "ドラマ・オン・ステージ" : "マラソンイベント", 30, -72, 23, marathon.IsDrama ? Velvet : Coral);
        pen.At(-152, -80, -8, 0.42f, 0.42f, () => Emblem.Draw(pen, unit));
        pen.Title(marathon.Title, 0, 42, 84, SKColors.White, unit.Main.Light(0.45f), unit.Dark, 570);
        Ribbon(pen, marathon.Over, 0, 92, 24, unit.Main.Shade(0.2f));
    });

    private void Summary(Pen pen)
    {
        var card = Shapes.Box(6, 6, 808, 158, 22);
        pen.Fill(card, SKColors.White.Fade(0.95f), unit.Second.Fade(0.95f));
        pen.Line(card, unit.Main, 5);
        // Lines stand at 54, 97 and 140. A fourth would come to 183, below the card and the
        // picture's 170.
        foreach (var (i, line) in marathon.Summary.Split('\n').Index()) pen.Write(line, 410, 54 + 43 * i, 28, Ink, 760, centre: true);
    }

    public static void Ribbon(Pen pen, string text, float x, float y, float size, SKColor colour)
    {
        // The band follows the measured text, with 1.4 sizes to spare at each end; the notches
        // take half a size of that, so they stay clear of the letters.
        float half = Lettering.Measure(text, size, SKFontStyleWeight.Bold) / 2 + size * 1.4f, high = size * 0.82f;
        var band = Curve.Loop((x - half, y - high, 1), (x + half, y - high, 1), (x + half - size * 0.5f, y, 1), (x + half, y + high, 1),
            (x - half, y + high, 1), (x - half + size * 0.5f, y, 1));
        pen.Fill(band, colour.Light(0.12f), colour.Shade(0.15f));
        pen.Line(band, SKColors.White, 2.6f);
        pen.Write(text, x, y + size * 0.37f, size, SKColors.White, centre: true);
    }
}
