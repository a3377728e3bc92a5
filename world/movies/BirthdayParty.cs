using SkiaSharp;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Movies;

/// <summary>What hangs and rises behind an idol on her birthday: two garlands with the wish, and balloons in her colours.</summary>
internal sealed class BirthdayParty(Idol star)
{
    private const int Balloons = 9;
    private static readonly SKColor Gold = new(255, 211, 90);

    private readonly SKColor[] colours = [star.Colour, Gold, star.Unit.Accent, star.Unit.Main];

    /// <param name="share">How much of the movie has passed. All that moves comes back to where it began.</param>
    public void Draw(Pen pen, float width, float height, double share)
    {
        for (int i = 0; i < Balloons; i++)
        {
            double rise = (i * 0.37 + share * (1 + i % 2)) % 1;
            float x = width * (i + 0.5f) / Balloons + 16 * Turn(rise * 2 + i * 0.3), y = height + 60 - (float)rise * (height + 130);
            DrawBalloon(pen, x, y, colours[i % colours.Length]);
        }
        // She stands between them, with whatever she has on her head.
        Hang(pen, "HAPPY", 0, width * 0.43f, share);
        Hang(pen, "BIRTHDAY", width * 0.55f, width, share);
    }

    private static void DrawBalloon(Pen pen, float x, float y, SKColor colour)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(x, y + 24);
        builder.CubicTo(x - 7, y + 38, x + 7, y + 48, x, y + 64);
        using var thread = builder.Detach();
        pen.Line(thread, SKColors.White.Fade(0.6f), 1.5f);
        pen.Dot(x, y + 24, 4, 3, colour.Shade(0.2f));
        pen.Dot(x, y, 20, 25, colour);
        pen.Dot(x - 7, y - 9, 5, 8, SKColors.White.Fade(0.5f));
    }

    /// <summary>A pennant for each letter, on a string that sags between its ends.</summary>
    private void Hang(Pen pen, string word, float left, float right, double share)
    {
        const float top = 8, sag = 34, size = 17;
        using var builder = new SKPathBuilder();
        builder.MoveTo(left, top);
        builder.QuadTo((left + right) / 2, top + 2 * sag, right, top);
        using var cord = builder.Detach();
        pen.Line(cord, SKColors.White.Fade(0.85f), 2.5f);
        for (int i = 0; i < word.Length; i++)
        {
            float at = (i + 1f) / (word.Length + 1), x = left + (right - left) * at, y = top + 4 * sag * at * (1 - at);
            float slope = MathF.Atan(4 * sag * (1 - 2 * at) / (right - left)) * 180 / MathF.PI;
            var colour = colours[i % colours.Length];
            pen.At(x, y, slope + 5 * Turn(share * 8 + i * 0.13), 1, 1, () =>
            {
                using var flag = new SKPathBuilder();
                flag.MoveTo(-size, 0);
                flag.LineTo(size, 0);
                flag.LineTo(0, size * 2.5f);
                flag.Close();
                using var cloth = flag.Detach();
                pen.Line(cloth, SKColors.White, 3);
                pen.Fill(cloth, colour);
                pen.Write(word[i..(i + 1)], 0, size * 1.15f, 19, colour.Brightness() > 0.75f ? star.Unit.Dark : SKColors.White,
                    weight: SKFontStyleWeight.Black, centre: true);
            });
        }
    }

    private static float Turn(double turns) => (float)Math.Sin(turns * Math.Tau);
}
