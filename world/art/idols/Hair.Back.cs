/*
 * Paints the hair behind face and body in the style that the look names. DrawBack puts down the
 * ears, whose roots the hair then covers, and picks one style, which fills its masses, ringlets or
 * buns at once and gives loose strands to Lock; the closing DrawLocks brings those over the
 * masses. Left and right come from a sign of -1 or 1 on x, and y grows downwards from the crown
 * near -68. Several styles draw from the shared random, so the order of those calls is part of the
 * shape.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Hair
{
    /// <summary>All that hangs behind face and body.</summary>
    public void DrawBack()
    {
        Ears();
        // A name without a case here leaves just the ears. The tied styles call Nape first,
        // because tails, plaits and buns do not fill the space behind the neck themselves.
        switch (look.Back)
        {
            case "hip": Fall(205, 62, 4); break;
            case "long": Fall(150, 60, 3); break;
            case "halfup": Fall(118, 62, 5); break;
            case "wavy": Fall(140, 70, 11); break;
            case "fluffy": Cloud(); break;
            case "bob": Bob(52, 58, -6); break;
            case "flip": Bob(54, 56, 12); break;
            case "short": Bob(36, 55, -3); break;
            case "low": Nape(); Tail(10, 48, 1, 118, 22); break;
            case "pony": Nape(); Tail(22, -54, 1, 124, 34); break;
            case "sidepony": Nape(); Tail(44, -18, 1, 102, 27); break;
            case "twin": Nape(); Tail(-45, -38, -1, 142, 30); Tail(45, -38, 1, 142, 30); break;
            case "lowtwin": Nape(); Tail(-40, 32, -1, 88, 20); Tail(40, 32, 1, 88, 20); break;
            case "drill": Nape(); Drill(-1); Drill(1); break;
            case "braid": Nape(); Braid(26, 44, 12, 104); break;
            case "twinbraid": Nape(); Braid(-42, 34, -12, 92); Braid(42, 34, 12, 92); break;
            case "bun": Nape(); Bun(0, -72, 22); break;
            case "twinbun": Nape(); Bun(-40, -56, 17); Bun(40, -56, 17); break;
        }
        DrawLocks();
    }

    /// <summary>The dark inside of the hair behind neck and ears.</summary>
    private void Nape(float bottom = 40, float half = 43)
    {
        // Right half only; it starts and ends at x = 0 so that the mirrored half joins on. Bob(36,
        // 55, -3) asks for Nape(30, 50), which reaches 54 to each side at y = 8 and ends at y =
        // 31.
        var path = Curve.Mirror((0, -68), (34, -60), (53, -24), (half + 4, 8), (half - 7, bottom - 8), (16, bottom), (0, bottom + 1));
        pen.Fill(path, hair.Shade(0.25f), hair.Shade(0.42f));
        pen.Line(path, ink, 1.3f);
    }

    /// <summary>Loose hair down to <paramref name="length"/>, made of overlapping locks.</summary>
    private void Fall(float length, float spread, float wave)
    {
        // From here on length is already scaled by reach. The mass ends at 0.88 of it and the
        // middle lock near 1.03, so the loose ends hang out below the dark.
        length *= reach;
        var mass = Curve.Mirror((0, -68), (34, -60), (55, -22), (57, 20), (spread, length * 0.55f), (spread - 8, length * 0.82f),
            (0, length * 0.88f));
        pen.Fill(mass, hair.Shade(0.3f), hair.Shade(0.45f));
        pen.Line(mass, ink, 1.3f);
        for (int row = 0; row < 2; row++)
            for (int k = 5 - row; k >= 0; k--)
                foreach (int s in k == 0 ? (int[])[1] : [-1, 1])
                {
                    // The second row is moved out by 5 to fall between the locks of the first,
                    // which stand 12.4 apart for a spread of 62.
                    float x = k / 5f * spread + row * 5;
                    float end = length * (1.03f - 0.035f * k + 0.05f * row) + random.Next(-5, 6);
                    float w = wave * (k % 2 == 0 ? 1 : -0.7f) + random.Next(-2, 3);
                    Lock(21 - row * 3, -0.26f + 0.14f * row + 0.02f * k,
                        (s * Math.Min(x * 0.72f, 43), -22), (s * (x * 0.93f + 1), 18), (s * (x + w), length * 0.42f),
                        (s * (x - w), length * 0.72f), (s * (x * 0.93f + w), end));
                }
    }

    /// <summary>Hair that ends at the neck; <paramref name="flick"/> turns the ends out (or in, below zero).</summary>
    private void Bob(float length, float half, float flick)
    {
        Nape(length - 6, half - 5);
        for (int k = 0; k < 5; k++)
            foreach (int s in (int[])[-1, 1])
            {
                float x = 16 + k * 10.4f;
                // Math.Min holds the lock within half before the flick is added: for k = 4, x is
                // 57.6, so Bob(54, 56, 12) ends it at 54 + 12 = 66 and Bob(52, 58, -6) at 56 - 6 =
                // 50.
                Lock(19, -0.24f + k * 0.045f, (s * x * 0.7f, -40), (s * Math.Min(x + 4, half), -6),
                    (s * Math.Min(x + 3, half), length * 0.55f),
                    (s * (Math.Min(x, half - 2) + flick), length + 3 - k * 1.6f));
            }
    }

    /// <summary>A tail of hair tied at (x, y): it springs out to one side, falls, and flicks at its end.</summary>
    private void Tail(float x, float y, int side, float length, float width)
    {
        length *= 0.4f + 0.6f * reach;
        const int count = 7;
        for (int i = 0; i < count; i++)
        {
            float o = 1 - 2f * i / (count - 1);
            float end = length * (1 - 0.3f * MathF.Pow(Math.Abs(o), 1.5f)) + random.Next(-5, 6);
            // Within P, reach is its own parameter, how many widths the point stands out from the
            // tie, and hides the reach that scaled length.
            Node P(float reach, float fan, float down) => new(x + side * width * (reach + o * fan), y + down);
            Lock(width * 0.74f, -0.24f + 0.045f * i, P(0, 0.1f, 0), P(0.75f, 0.2f, -width * 0.22f + length * 0.05f),
                P(1.2f, 0.5f, length * 0.34f),
                P(0.95f, 0.4f, length * 0.66f), P(1.12f, 0.26f, end));
        }
    }

    /// <summary>A wound ringlet on each side.</summary>
    private void Drill(int s)
    {
        // A reach of 0.5 gives (int)5.2 = 5 turns, and even 0 gives 2, so the division by turns -
        // 1 below holds for a reach that is not negative.
        int turns = (int)(8 * (0.3f + 0.7f * reach));
        // From the bottom up: turns are 13 apart but about 20 high, so each must cover the top of
        // the one below.
        for (int i = turns - 1; i >= 0; i--)
        {
            float t = i / (turns - 1f);
            float x = s * (56 + 5 * MathF.Sin(t * 2.6f));
            float y = 6 + i * 13f;
            float w = 17 * (1 - t * 0.62f) + 2;
            var turn = Curve.Loop((x - w, y - 7 + s * 2.5f), (x, y - 10), (x + w, y - 7 - s * 2.5f), (x + w * 0.9f, y + 5), (x, y + 10),
                (x - w * 0.9f, y + 5));
            pen.Fill(turn, hair.Light(0.12f), hair.Shade(0.3f));
            pen.Inside(turn, () => pen.Soft(Pen.Oval(x - w * 0.3f, y - 3, w * 0.4f, 3), hair.Light(0.7f).Fade(0.8f), 1.5f));
            pen.Line(turn, ink, 1.2f);
        }
    }

    private void Braid(float x, float y, float out_, float length)
    {
        length *= 0.3f + 0.7f * reach;
        int parts = (int)(length / 11);
        Lock(10, -0.1f, (x + out_ * 0.8f, y + length - 14), (x + out_ * 0.8f + 2, y + length), (x + out_, y + length + 16));
        Lock(9, 0, (x + out_ * 0.8f - 2, y + length - 14), (x + out_ * 0.8f - 4, y + length), (x + out_ * 0.5f, y + length + 13));
        // The tuft has to be painted now; left to the last DrawLocks in DrawBack it would lie over
        // the strands and the tie.
        DrawLocks();
        for (int i = parts - 1; i >= 0; i--)
        {
            float t = (float)i / parts;
            float cx = x + out_ * MathF.Sin(t * 1.9f);
            float cy = y + i * 11;
            float w = 10.5f * (1 - t * 0.35f);
            // The half painted last lies on top, so swapping the order from row to row makes the
            // plait look woven.
            foreach (int s in i % 2 == 0 ? (int[])[-1, 1] : [1, -1])
            {
                var part = Curve.Loop((cx - s * w * 0.25f, cy + 12, 1), (cx + s * w * 1.05f, cy + 5), (cx + s * w * 0.95f, cy - 6),
                    (cx + s * w * 0.2f, cy - 7));
                pen.Fill(part, hair.Light(0.1f), hair.Shade(0.2f));
                pen.Line(part, ink, 1.2f);
                pen.Brush(hair.Light(0.6f).Fade(0.7f), 1.8f, (cx + s * w * 0.75f, cy - 4), (cx + s * w * 0.8f, cy + 3));
            }
        }
        pen.Fill(Pen.Oval(x + out_ * 0.82f, y + length - 4, 6, 3.6f), look.Colour);
    }

    private void Bun(float x, float y, float r)
    {
        var path = Pen.Oval(x, y, r, r * 0.94f);
        // The centre is half a radius up and left of the middle, so 1.5 r just reaches the far
        // rim, where the darkest colour falls.
        using (var shader = SKShader.CreateRadialGradient(new SKPoint(x - r * 0.3f, y - r * 0.4f), r * 1.5f,
            [hair.Light(0.35f), hair, hair.Shade(0.35f)], [0, 0.45f, 1], SKShaderTileMode.Clamp))
            pen.Fill(path, shader);
        pen.Line(path, ink, 1.3f);
        pen.Brush(ink.Fade(0.6f), 1.5f, (x - r * 0.75f, y + r * 0.3f), (x - r * 0.2f, y - r * 0.55f), (x + r * 0.6f, y - r * 0.2f),
            (x + r * 0.35f, y + r * 0.4f), (x - r * 0.1f, y + r * 0.2f));
        pen.Brush(ink.Fade(0.5f), 1.2f, (x - r * 0.4f, y + r * 0.8f), (x + r * 0.4f, y + r * 0.7f), (x + r * 0.85f, y + r * 0.1f));
    }

    /// <summary>Soft hair that stands off in curls.</summary>
    private void Cloud()
    {
        var mass = Curve.Mirror((0, -70), (36, -62), (60, -28), (67, 10), (66, 50), (52, 84), (26, 78), (0, 84));
        pen.Fill(mass, hair.Shade(0.2f), hair.Shade(0.36f));
        pen.Line(mass, ink, 1.3f);
        for (int k = 5; k >= 0; k--)
            foreach (int s in (int[])[-1, 1])
            {
                float x = 8 + k * 11.5f;
                int end = 92 - k * 5 + random.Next(-4, 5);
                // The last node lies 8 higher and 9 further in than the one before, which curls
                // the tip up and inwards.
                Lock(22, -0.18f + k * 0.03f, (s * x * 0.7f, -34), (s * (x + 4), 0), (s * (x - 5), 36), (s * (x + 7), 66),
                    (s * (x - 4), end), (s * (x - 13), end - 8));
            }
    }
}
