/*
 * Paints the pictures of one poster: a place as the ground, its idols in front and, for some
 * kinds, a heading. All turns the poster's kind into pairs of a path and a function, and no
 * picture is painted until such a function is called. The functions lead through Sized to Draw,
 * which lays out everything from the width and height it gets, so one poster can fill several
 * formats; only the chapter's logo takes its own way through Logo. The poster is the only state
 * and is just read.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Banners and everything else that is a place, some idols and a heading.</summary>
internal sealed class PosterArt(Poster poster)
{
    /// <summary>
    /// Coral stands in for the lead's colour on posters without idols.
    /// </summary>
    private static readonly SKColor Ink = new(43, 49, 80), Coral = new(240, 113, 138), Sun = new(255, 211, 90);

    /// <summary>
    /// Kinds without a case of their own become a banner of 1334 x 750 filed under the kind's name,
    /// so a new kind needs a case only if its size or path differs.
    /// </summary>
    public IEnumerable<(string Path, Func<byte[]> Make)> All()
    {
        int n = poster.Number;
        return poster.Kind switch
        {
            "chapter" => [(Pictures.Chapter(n), Sized(520, 620)), (Pictures.ChapterLogo(n), Logo)],
            "area" => [(Pictures.Area(n), Sized(480, 300))],
            "work" => [(Pictures.Work(n, "l"), Sized(1286, 636)), (Pictures.Work(n, "m"), Sized(628, 636)),
                (Pictures.Work(n, "s"), Sized(628, 304)), (Pictures.Work(n, "thumbnail"), Sized(466, 233))],
            "exchange" => [(Pictures.Exchange(n), Sized(620, 150))],
            "home" => [(Pictures.Banner("home", n), Sized(600, 170))],
            "pack" => [(Pictures.Banner("pack", n), Sized(560, 300))],
            "scout" => [(Pictures.Banner("scout", n), Sized(860, 440))],
            "drama" => [(Pictures.Banner("drama", n), Sized(760, 420))],
            _ => [(Pictures.Banner(poster.Kind, n), Sized(1334, 750))],
        };
    }

    /// <summary>
    /// Draw works in w and h whatever the scale, so scale changes the number of pixels and not the
    /// composition: 520 x 620 at 0.5 would give 260 x 310.
    /// </summary>
    private Func<byte[]> Sized(int w, int h, float scale = 1) => () => Canvas.Jpeg((int)(w * scale), (int)(h * scale), canvas =>
    {
        canvas.Scale(scale);
        Draw(canvas, w, h);
    });

    /// <summary>The heading alone.</summary>
    public byte[] Logo() => Canvas.WebP(620, 210, canvas =>
    {
        var pen = new Pen(canvas);
        var colour = Lead?.Colour ?? Coral;
        foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(64, 50, 24), (560, 60, 20), (524, 172, 15), (98, 166, 16)])
            pen.Fill(Shapes.Star(x, y, r, 5, 0.5f, x), Sun, Sun.Light(0.5f));
        if (poster.Over != "") Tag(pen, poster.Over, 310, 46, 24, colour);
        pen.Title(poster.Heading, 310, 138, 66, colour.Light(0.1f), colour.Shade(0.35f), Ink, 550);
    });

    /// <summary>
    /// The first idol gives the poster its colour. Null when there are none, so callers need a
    /// fallback.
    /// </summary>
    private Idol? Lead => poster.Idols.Length > 0 ? Roster.Idol(poster.Idols[0]) : null;

    private static void Tag(Pen pen, string text, float x, float y, float size, SKColor colour)
    {
        // The text gets 0.8 of its size as room on each side, the same as the corner radius, so it
        // stays clear of the round ends. At size 24 that is 19.2 on each side and a height of
        // 38.4.
        float wide = Lettering.Measure(text, size, SKFontStyleWeight.Bold) + size * 1.6f;
        var tag = Shapes.Box(x - wide / 2, y - size, wide, size * 1.6f, size * 0.8f);
        pen.Fill(tag, colour.Shade(0.15f));
        pen.Line(tag, SKColors.White, 2.4f);
        pen.Write(text, x, y + size * 0.16f, size, SKColors.White, centre: true);
    }

    public void Draw(SKCanvas canvas, int w, int h)
    {
        var pen = new Pen(canvas);
        // The last value depends on the number's remainder by 5: poster 7 passes 0.5, and poster
        // 12 the same.
        canvas.DrawPlace(poster.Scene, new SKRect(0, 0, w, h), poster.Number % 5 * 0.25f);
        bool wide = poster.Kind is "home" or "exchange";
        if (wide)
        {
            // Whitens the left side for the heading and is gone at three quarters of the width. It
            // comes before the idols, so they aren't bleached.
            using var veil = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(w * 0.75f, 0),
                [SKColors.White.Fade(0.92f), SKColors.White.Fade(0)], SKShaderTileMode.Clamp);
            pen.Fill(Shapes.Box(0, 0, w, h, 0.1f), veil);
        }
        Idols(canvas, w, h, wide);
        var colour = Lead?.Colour ?? Coral;
        if (wide)
        {
            Tag(pen, poster.Over, w * 0.25f, h * 0.27f, h * 0.115f, colour);
            pen.Title(poster.Heading, w * 0.25f, h * 0.7f, h * 0.26f, colour.Shade(0.05f), colour.Shade(0.45f), SKColors.White, w * 0.45f);
        }
        else if (poster.Kind is "scout" or "pack" or "chapter" or "drama")
        {
            // Darkens the lower 38 percent over the idols, so that the white heading stays
            // readable. Kinds in neither branch get no text.
            pen.Fill(Shapes.Box(0, h * 0.62f, w, h * 0.38f, 0.1f), Ink.Fade(0), Ink.Fade(0.82f));
            Tag(pen, poster.Over, w / 2f, h * 0.76f, Math.Min(w, h) * 0.052f, colour);
            // The smaller of two limits sets the size: a scout of 860 x 440 is bound by its height
            // and gets 57.2, a chapter of 520 x 620 by its width and gets 52.
            pen.Title(poster.Heading, w / 2f, h * 0.92f, Math.Min(w * 0.1f, h * 0.13f), SKColors.White, Sun.Light(0.3f),
                colour.Shade(0.55f), w * 0.9f);
        }
    }

    private void Idols(SKCanvas canvas, int w, int h, bool wide)
    {
        int n = poster.Idols.Length;
        // Runs backwards so that the first idol is drawn last and stands in front of the others.
        for (int i = n - 1; i >= 0; i--)
        {
            var idol = Roster.Idol(poster.Idols[i]);
            // Spreads the idols from the middle outwards: 0, 1, 2, 3, 4 become slots 0, 1, -1, 2,
            // -2.
            int slot = i == 0 ? 0 : (i + 1) / 2 * (i % 2 == 0 ? -1 : 1);
            canvas.Save();
            if (wide)
            {
                // The last idol stands 78 from the right edge and the others follow leftwards at
                // steps of 86: three on a width of 600 stand at 350, 436 and 522.
                canvas.Translate(w - 78 - (n - 1 - i) * 86, h * 0.58f - i % 2 * 6);
                canvas.Scale(h / 170f * 0.76f);
                Figure.Of(idol, true, 8 + i, i % 2 == 0 ? Mood.Smile : Mood.Normal).Draw(canvas,
                    SKColors.White.Fade(0.5f));
            }
            else
            {
                float scale = h / (poster.Kind == "event" ? 500f : 420f) * (1 - Math.Abs(slot) * 0.07f);
                // Two idols have slots 0 and 1 and would stand off centre; the shift by 95 puts
                // them about evenly to both sides. Outer idols are also 7 percent smaller for each
                // slot and 8 higher.
                canvas.Translate(w * 0.5f + slot * 190 * scale + (n == 2 ? -95 * scale : 0), h * (poster.Kind == "chapter" ? 0.33f
                    : 0.36f) - Math.Abs(slot) * 8);
                canvas.Scale(scale);
                if (n > 1) Figure.Measure(canvas, idol);
                Figure.Of(idol, true, poster.Number + i * 2, (Mood)((poster.Number + i) % 3)).Draw(canvas, SKColors.White.Fade(0.5f));
            }
            canvas.Restore();
        }
    }
}
