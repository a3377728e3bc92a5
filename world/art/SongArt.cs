/*
 * Paints a song's jacket, its thumbnail and a background as JPEGs. Draw works on a square of 512
 * units, picks a layout by the song's id and frames the result; Jacket and Thumbnail both go
 * through it, while Background paints only the tinted place. The layouts share the four colours
 * and the helpers Figure, Heading and Artist. CloseUp and Record read the first singer directly,
 * so a song needs at least one for them.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Jackets: six layouts, the song's place, colours and singers.</summary>
internal sealed class SongArt(Song song)
{
    private const int Size = 512;

    /// <summary>
    /// A song without a unit gets these fixed colours, so the layouts need no null check for
    /// colour.
    /// </summary>
    private readonly SKColor main = song.Unit?.Main ?? new SKColor(240, 113, 138), dark = song.Unit?.Dark ?? new SKColor(60, 42, 96),
        light = song.Unit?.Second ?? new SKColor(255, 248, 232), accent = song.Unit?.Accent ?? new SKColor(255, 211, 90);

    public byte[] Jacket() => Canvas.Jpeg(Size, Size, Draw, 88);

    public byte[] Thumbnail() => Canvas.Jpeg(228, 228, canvas =>
    {
        // Shrinks the whole 512 square to 228, about 0.445, so the layouts keep their own
        // coordinates.
        canvas.Scale(228f / Size);
        Draw(canvas);
    }, 88);

    /// <summary>What stands behind the notes: the song's place in the evening.</summary>
    public byte[] Background() => Canvas.Jpeg(Backdrop.Width, Backdrop.Height, canvas =>
    {
        canvas.DrawPlace(song.Scene, new SKRect(0, 0, Backdrop.Width, Backdrop.Height));
        canvas.DrawColor(dark.Fade(0.35f), SKBlendMode.Multiply);
    }, 82);

    public void Draw(SKCanvas canvas)
    {
        var pen = new Pen(canvas);
        var singers = song.Singers.ToList();
        // The remainder ties a song to its layout: id 14 gives 2, the close-up. Reordering the
        // cases changes the jackets of songs.
        switch (song.Id % 6)
        {
            case 0: Porthole(canvas, pen, singers); break;
            case 1: Poster(canvas, pen, singers); break;
            case 2: CloseUp(canvas, pen, singers); break;
            case 3: Stripes(canvas, pen, singers); break;
            case 4: Small(canvas, pen, singers); break;
            default: Record(canvas, pen, singers); break;
        }
        pen.Line(Shapes.Box(2, 2, Size - 4, Size - 4, 0.1f), SKColors.White.Fade(0.5f), 4);
    }

    /// <summary>
    /// Save and Restore keep the move and the scale to this one figure. The type is written
    /// Art.Figure because this method's name hides it.
    /// </summary>
    private void Figure(SKCanvas canvas, Idol idol, float x, float y, float scale, int pose, Mood mood, bool isAmongOthers = false)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        if (isAmongOthers) Art.Figure.Measure(canvas, idol);
        Art.Figure.Of(idol, true, pose, mood).Draw(canvas, SKColors.White.Fade(0.5f));
        canvas.Restore();
    }

    private void Heading(Pen pen, float x, float y, float size, float fit = 460) =>
        pen.Title(song.Title, x, y, size, SKColors.White, accent.Light(0.35f), dark, fit);

    private void Artist(Pen pen, float x, float y, SKColor colour) => pen.Write(song.Artist, x, y, 19, colour, 300, SKFontStyleWeight.Black,
        centre: true);

    private void Porthole(SKCanvas canvas, Pen pen, List<Idol> singers)
    {
        pen.Fill(Shapes.Box(0, 0, Size, Size, 0.1f), main.Light(0.25f), main.Shade(0.2f));
        // 0.2618 radians is 15 degrees, so 24 rays close the circle.
        for (int i = 0; i < 24; i++)
            pen.Taper(SKColors.White.Fade(0.16f), 44, (256, 226), (256 + MathF.Cos(i * 0.2618f) * 420, 226 + MathF.Sin(i * 0.2618f) * 420));
        var hole = Pen.Oval(256, 222, 186, 186);
        pen.Inside(hole, () =>
        {
            canvas.DrawPlace(song.Scene, new SKRect(60, 26, 452, 418));
            // Counts down so that the first singer is painted last, in front, at 256. Odd indices
            // go to 360 and even ones to 152, so a fourth singer stands behind the second.
            for (int i = singers.Count - 1; i >= 0; i--)
                Figure(canvas, singers[i], 256 + (i == 0 ? 0 : (i % 2 * 2 - 1) * 104), i == 0 ? 228 : 214, i == 0 ? 1.14f : 0.98f, i
                    + song.Id, i == 0 ? Mood.Sing : Mood.Smile);
        });
        pen.Line(hole, SKColors.White, 12);
        pen.Line(Pen.Oval(256, 222, 198, 198), accent, 5);
        Heading(pen, 256, 462, 52);
        Artist(pen, 256, 494, SKColors.White);
    }

    private void Poster(SKCanvas canvas, Pen pen, List<Idol> singers)
    {
        canvas.DrawPlace(song.Scene, new SKRect(0, 0, Size, Size));
        // Takes at most five singers, the outermost first so that nearer ones cover them. Indices
        // 0 to 4 stand at x 256, 360, 152, 464 and 48; each step outwards is 20 higher and 0.06
        // smaller.
        for (int i = Math.Min(singers.Count, 5) - 1; i >= 0; i--)
            Figure(canvas, singers[i], 256 + (i == 0 ? 0 : (i + 1) / 2 * (i % 2 * 2 - 1) * 104), 210 - (i + 1) / 2 * 20,
                0.98f - (i + 1) / 2 * 0.06f, i + song.Id, i == 0 ? Mood.Sing : Mood.Smile, isAmongOthers: true);
        pen.Fill(Shapes.Box(0, 340, Size, 172, 0.1f), dark.Fade(0), dark.Fade(0.9f));
        Heading(pen, 256, 448, 58);
        Artist(pen, 256, 486, SKColors.White);
    }

    private void CloseUp(SKCanvas canvas, Pen pen, List<Idol> singers)
    {
        canvas.DrawPlace(song.Scene, new SKRect(0, 0, Size, Size), 0.7f, 1.3f);
        Figure(canvas, singers[0], 300, 268, 2.1f, 4, song.Id % 4 == 0 ? Mood.Smile : Mood.Normal);
        pen.Fill(Shapes.Box(0, 0, 92, Size, 0.1f), dark.Fade(0.82f));
        string text = song.Title.Replace("、", "");
        // The title runs down the strip, 52 a character while that fits into 440: eight keep 52,
        // ten close up to 44. 'ー' becomes an upright stroke, as vertical writing wants it.
        float step = Math.Min(52, 440f / text.Length);
        for (int i = 0; i < text.Length; i++)
            if (text[i] == 'ー') pen.Line(Curve.Line((46, 40 + i * step), (46, 40 + i * step + step * 0.62f)), SKColors.White, step * 0.13f);
            else pen.Write(text[i].ToString(), 46, 40 + i * step + step * 0.72f, step * 0.86f, SKColors.White, 70, SKFontStyleWeight.Black,
                centre: true);
        pen.Fill(Shapes.Box(92, 468, 420, 44, 0.1f), dark.Fade(0.82f));
        pen.Fill(Shapes.Box(92, 0, 6, Size, 0.1f), accent);
        Artist(pen, 305, 497, SKColors.White);
    }

    private void Stripes(SKCanvas canvas, Pen pen, List<Idol> singers)
    {
        pen.Fill(Shapes.Box(0, 0, Size, Size, 0.1f), light);
        int panels = Math.Min(3, singers.Count);
        for (int i = 0; i < panels; i++)
        {
            // The panels share 472 units, 10 of each share left as a gap: three are about 147 wide
            // and start near 20, 177 and 335.
            float x = 20 + i * (472f / panels), w = 472f / panels - 10;
            var panel = Curve.Loop((x + 16, 24, 1), (x + w + 16, 24, 1), (x + w - 12, 372, 1), (x - 12, 372, 1));
            pen.Inside(panel, () =>
            {
                canvas.DrawPlace(song.Scene, new SKRect(x - 60, 20, x + w + 60, 380), 0.15f + i * 0.35f);
                canvas.DrawColor(singers[i].Colour.Fade(0.3f), SKBlendMode.SoftLight);
                Figure(canvas, singers[i], x + w / 2, 196, 1.2f, 8, (Mood)(i % 3));
            });
            pen.Line(panel, singers[i].Colour, 6);
        }
        pen.Title(song.Title, 256, 440, 56, main, main.Shade(0.4f), dark, 450);
        Artist(pen, 256, 488, dark);
    }

    private void Small(SKCanvas canvas, Pen pen, List<Idol> singers)
    {
        canvas.DrawPlace(song.Scene, new SKRect(0, 0, Size, Size), 0.4f);
        pen.Fill(Shapes.Box(0, 0, Size, 220, 0.1f), dark.Fade(0.6f), dark.Fade(0));
        Heading(pen, 256, 98, 58);
        Artist(pen, 256, 138, SKColors.White);
        int n = Math.Min(4, singers.Count);
        for (int i = 0; i < n; i++)
        {
            canvas.Save();
            // Centres the row on 256: three chibis stand at 110, 256 and 402, while four stand 120
            // apart and are smaller. Odd ones are 22 lower.
            canvas.Translate(256 + (i - (n - 1) / 2f) * (n > 3 ? 120 : 146), 318 + i % 2 * 22);
            canvas.Scale(n > 3 ? 0.92f : 1.08f);
            Chibi.Of(singers[i], true, i % 2 == 0 ? Mood.Sing : Mood.Smile).Draw(canvas, new Chibi.Pose(i % 2 == 0 ? 132 : 20, i % 2 == 0
                ? 20 : 132, 0, 0, i % 2 * 8 - 4));
            canvas.Restore();
        }
    }

    private void Record(SKCanvas canvas, Pen pen, List<Idol> singers)
    {
        pen.Fill(Shapes.Box(0, 0, Size, Size, 0.1f), accent.Light(0.5f), accent);
        // Largest disc first, from 402 down to 60, or the small rings would be lost under the
        // large ones.
        for (int i = 9; i >= 0; i--) pen.Dot(350, 300, 60 + i * 38, 60 + i * 38, (i % 2 == 0 ? main : light).Fade(0.85f));
        if (song.Unit is { } unit) pen.At(420, 96, 10, 0.62f, 0.62f, () => Emblem.Draw(pen, unit));
        Figure(canvas, singers[0], 320, 236, 1.36f, 0, Mood.Sing);
        if (singers.Count > 1) Figure(canvas, singers[1], 130, 270, 1.12f, 3, Mood.Smile);
        pen.Fill(Curve.Loop((0, 392, 1), (Size, 360, 1), (Size, Size, 1), (0, Size, 1)), dark);
        // Inside At the origin is (256, 452), so title and artist use small offsets. The tilt of
        // -3.5 degrees follows the band's upper edge, which rises 32 over 512.
        pen.At(256, 452, -3.5f, 1, 1, () => { Heading(pen, 0, 0, 54); Artist(pen, 0, 36, light); });
    }
}
