/*
 * Renders a looping stage movie as JPEG frames plus music and hands both to the movie writer.
 * Idols and glow sticks are painted once into images, which the frames then share and move about.
 * Each frame is worked out from its time alone, so frames can be drawn in parallel and in any
 * order. Picture and sound take their beat from the same constants. Make disposes the stick images
 * that the constructor painted, so each instance serves for one call.
 */
using SkiaSharp;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Music;
using Canvas = Troupe.World.Art.Canvas;

namespace Troupe.World.Movies;

/// <summary>
/// A unit on the stage at night, seen from the hall: the idols sway and the glow sticks swing with the beat. The end leads
/// into the beginning.
/// </summary>
/// <param name="star">Whose birthday it is: she stands in the middle of a decorated stage.</param>
public sealed class StageMovie(Unit unit, Idol? star = null)
{
    /// <summary>
    /// 16 seconds at 15 frames a second give 240 frames, and at half a second a beat 32 beats. The
    /// motions below complete whole cycles in that time; another length must keep this, or the loop
    /// jumps at its seam.
    /// </summary>
    public const int Width = 640, Height = 360, Rate = 15, Seconds = 16;

    private const int BeatsPerMinute = 120;
    private const double Beat = 60.0 / BeatsPerMinute;

    /// <summary>It is drawn on a field of this width.</summary>
    private const int Field = 800, FieldHeight = 450;

    private readonly BirthdayParty? party = star is null ? null : new(star);
    private readonly SKImage[] sticks = [PaintStick(unit.Main), PaintStick(unit.Accent)];
    /// <summary>
    /// The star, or else the leader, sorts to index 0, which Draw puts in the middle. The sort is
    /// stable, so the others keep their order among the members.
    /// </summary>
    private readonly Idol[] singers = [.. unit.Members.OrderBy(idol => idol.Id == (star?.Id ?? unit.LeaderId) ? 0 : 1).Take(3)];

    public byte[] Make()
    {
        // Two looks for each idol, between which she changes every other bar.
        var figures = singers.SelectMany((idol, i) => new[] { Paint(idol, i, Mood.Sing), Paint(idol, i + 3, Mood.Smile) }).ToArray();
        byte[][] pictures = new byte[Rate * Seconds][];
        // Each pass writes only its own slot and only reads the shared images, so no lock is
        // needed.
        Parallel.For(0, pictures.Length, i =>
            pictures[i] = Canvas.Jpeg(Width, Height, canvas => Draw(canvas, i / (double)Rate, figures), 74));
        // Only now, when all frames are drawn, does nothing use the images any more.
        foreach (var picture in figures.Concat(sticks)) picture.Dispose();
        return MovieWriter.Write(pictures, Rate, new CueSource("show", 1, Play().ToStereo(), 2) { BitRate = 96_000 });
    }

    /// <summary>The chorus of the unit's first song, eight bars in a loop.</summary>
    private Recording Play()
    {
        int song = Roster.Songs.First(x => x.UnitId == unit.Id).Id;
        var style = Styles.Of("bright", song);
        // 16 / 0.5 / 4 = 8 bars, exactly as long as the pictures.
        const int Bars = (int)(Seconds / Beat / 4);
        return Performance.Loop(new Composition(SongText.Read($"songs/{song}"), style, new Meter(BeatsPerMinute, 4, style.Swing),
            [new Passage(PassageKind.Chorus, 0, Bars)], song), Master.MenuLoudness);
    }

    private static SKImage Paint(Idol idol, int pose, Mood mood)
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 360, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(0.5f);
        // This shift is halved by the scale set before it, so the figure's origin lies at pixel
        // (100, 88).
        surface.Canvas.Translate(200, 176);
        Figure.Measure(surface.Canvas, idol);
        Figure.Of(idol, true, pose, mood).Draw(surface.Canvas, SKColors.White.Fade(0.7f));
        return surface.Snapshot();
    }

    private static SKImage PaintStick(SKColor colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(80, 140, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pen = new Pen(surface.Canvas);
        using var builder = new SKPathBuilder();
        builder.MoveTo(40, 104);
        builder.LineTo(40, 32);
        using var stick = builder.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 11);
        using var glow = new SKPaint
        {
            IsAntialias = true, Color = colour.Fade(0.7f), Style = SKPaintStyle.Stroke, StrokeWidth = 24,
            StrokeCap = SKStrokeCap.Round, MaskFilter = blur,
        };
        // The blurred, wide stroke goes first, so that the thin, light core stays sharp on top of
        // it.
        surface.Canvas.DrawPath(stick, glow);
        pen.Line(stick, colour.Light(0.75f), 10);
        return surface.Snapshot();
    }

    private void Draw(SKCanvas canvas, double time, SKImage[] figures)
    {
        var pen = new Pen(canvas);
        canvas.Scale(Width / (float)Field);
        double beat = time / Beat;
        float round = Turn(time / Seconds);
        // A quarter turn ahead of the sideways drift, the zoom runs between 1.07 and 1.17 and is
        // at its widest when the drift is at its middle.
        float zoom = 1.12f + 0.05f * Turn(time / Seconds + 0.25);
        canvas.DrawPlace("stage-night", new SKRect(0, 0, Field, FieldHeight), 0.5f + 0.05f * round, zoom);
        DrawLights(pen, time);
        party?.Draw(pen, Field, FieldHeight, time / Seconds);
        // The middle idol is drawn last, so that she overlaps her neighbours.
        int[] order = [1, 2, 0];
        foreach (int i in order.Take(singers.Length))
        {
            bool leads = i == 0;
            // The absolute sine touches zero once a beat, so she rises and lands on each; the
            // offset by index keeps the three from moving as one.
            float bounce = MathF.Abs(Turn(beat / 2 + i * 0.08)), side = i == 0 ? 0 : i == 1 ? -185 : 185;
            float size = leads ? 0.62f : 0.52f;
            canvas.Save();
            canvas.Translate(Field / 2f + side, FieldHeight - 26);
            canvas.RotateDegrees(2.4f * Turn(beat / 4 + i * 0.1));
            canvas.Scale(size, size * (1 - 0.012f * bounce));
            // For the leader, 0.8 for the field, 0.62 and 2 multiply to 0.992, so her image is
            // shown at almost its painted size.
            canvas.Scale(2);
            // Puts the image's point (100, 344) on her spot on the stage, about which she sways
            // and is scaled; the bounce lifts her by up to 5 image pixels.
            canvas.Translate(-100, -344 - 5 * bounce);
            // Looks lie in pairs, singing at even and smiling at odd indexes. At beat 0 idol 1
            // smiles while 0 and 2 sing; all swap every 8 beats, and four such spans lead back to
            // the start.
            canvas.DrawImage(figures[i * 2 + (int)(beat / 8 + i) % 2], 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
            canvas.Restore();
        }
        DrawConfetti(pen, time);
        DrawHall(pen, beat);
    }

    /// <summary>Beams from above that cross each other, brighter on each beat.</summary>
    private void DrawLights(Pen pen, double time)
    {
        // 0.6 on the beat, 0.375 halfway and close to 0.3 just before the next.
        float strength = 0.3f + 0.3f * MathF.Pow(1 - (float)(time / Beat % 1), 2);
        SKColor[] colours = [unit.Main, unit.Second, unit.Accent];
        for (int i = 0; i < 6; i++)
        {
            float from = Field * (i + 0.5f) / 6, to = from + 210 * Turn(time / 8 + i * 0.31);
            using var beam = new SKPathBuilder();
            beam.MoveTo(from - 6, -10);
            beam.LineTo(from + 6, -10);
            beam.LineTo(to + 70, FieldHeight);
            beam.LineTo(to - 70, FieldHeight);
            beam.Close();
            using var path = beam.Detach();
            var colour = colours[i % 3].Light(0.4f);
            using var shader = SKShader.CreateLinearGradient(new SKPoint(from, 0), new SKPoint(to, FieldHeight * 0.95f),
                [colour.Fade(strength), colour.Fade(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = SKBlendMode.Screen };
            pen.Canvas.DrawPath(path, paint);
        }
    }

    private void DrawConfetti(Pen pen, double time)
    {
        // The same seed in every frame gives each piece the same numbers again, so it keeps its
        // path. The count and order of the draws below must not depend on time.
        var random = new Random(unit.Id);
        SKColor[] colours = [unit.Main, unit.Accent, SKColors.White, new(255, 211, 90)];
        for (int i = 0; i < 70; i++)
        {
            // Whole falls in the movie's time, so that the loop has no seam.
            double fall = (random.NextDouble() + time / Seconds * random.Next(2, 4)) % 1;
            float x = random.Next(Field) + 24 * Turn(fall * 2 + i * 0.1), size = 3 + 4 * random.NextSingle();
            // The piece wraps from below the lower edge to above the upper one, out of sight. Its
            // width never shrinks below 0.15, so it doesn't vanish when edge-on.
            float y = (float)fall * (FieldHeight + 20) - 10, flat = MathF.Max(0.15f, MathF.Abs(Turn(fall * 5)));
            pen.At(x, y, i * 47 + 360 * (float)fall, 1, flat, () =>
            {
                using var paint = new SKPaint { IsAntialias = true, Color = colours[i % 4] };
                pen.Canvas.DrawRect(-size, -size / 2, size * 2, size, paint);
            });
        }
    }

    /// <summary>Heads before the light, and the sticks that they swing.</summary>
    private void DrawHall(Pen pen, double beat)
    {
        // Seeded anew for each frame as well, so that heads stay put and only the sticks move.
        var random = new Random(unit.Id * 7);
        for (int i = 0; i < 26; i++)
        {
            float x = Field * (i + random.NextSingle()) / 26, y = FieldHeight - 8 + random.Next(12), size = 17 + random.Next(5);
            float lean = 20 * Turn(beat / 2 + random.NextDouble() * 0.06);
            pen.At(x + size, y - 6, lean, 0.5f, 0.5f, () =>
                pen.Canvas.DrawImage(sticks[i % 5 / 4], -40, -140, new SKSamplingOptions(SKFilterMode.Linear)));
            pen.Dot(x, y, size, size * 1.1f, new SKColor(24, 22, 48));
        }
    }

    /// <summary>A sine over whole turns.</summary>
    private static float Turn(double turns) => (float)Math.Sin(turns * Math.Tau);
}
