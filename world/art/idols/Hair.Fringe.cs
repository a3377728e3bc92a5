/*
 * Draws the fringe and its shadow from a table that gives a parting, a hairline and a set of
 * blades for each style. Blades adds the split ends, Spine lays a centre line from the parting to
 * the tip of a blade, and Shape gives it a width. DrawFringe and DrawFringeShadow both go through
 * these steps, and Blades seeds its own Random from look.Seed, so the two start from the same
 * locks however often they are called.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Hair
{
    /// <summary>A lock of the fringe: where it ends, how wide it is, and how far its end turns aside.</summary>
    private readonly record struct Blade(float X, float Y, float Width, float Curl = 0);

    /// <summary>The locks of each fringe, the undermost first; they all spring from the parting.</summary>
    private static (float Parting, float Hairline, Blade[] Blades) Cut(string fringe) => fringe switch
    {
        "straight" => (2, -24, [new(-47, 12, 17), new(47, 12, 17), new(-36, -2, 20), new(37, -2, 20), new(-22, -5, 21), new(23, -4, 21),
            new(8, -5, 20), new(-8, -4, 21)]),
        "round" => (-4, -24, [new(-49, 18, 15, 3), new(49, 18, 15, -3), new(-38, 5, 20, 5), new(39, 4, 19, -5), new(-24, -3, 20, 5),
            new(26, -4, 21, -5), new(12, -5, 20, -4), new(-9, -3, 24, 5)]),
        "part" => (0, -45, [new(-48, 36, 16, -4), new(48, 36, 16, 4), new(-44, 20, 21, -5), new(44, 20, 21, 5), new(-36, 4, 23, -8),
            new(36, 4, 23, 8), new(-25, -11, 19, -11), new(25, -11, 19, 11)]),
        "sweep" => (21, -33, [new(49, 22, 15, 3), new(44, 5, 20, 6), new(-49, 22, 15, -3), new(33, -17, 17, 9), new(-43, 8, 21, -5),
            new(-30, 3, 23, -7), new(-14, -3, 24, -8), new(3, -12, 23, -9)]),
        "cross" => (10, -24, [new(-49, 20, 15, 3), new(49, 20, 15, -3), new(-39, 4, 19, -3), new(39, 3, 20, 4), new(-25, -3, 20, -4),
            new(26, -4, 20, 5), new(-11, -7, 18, -5), new(5, 13, 19, -4)]),
        _ => (5, -24, [new(-51, 16, 17, -5), new(51, 17, 17, 5), new(40, 2, 21, 6), new(-39, 5, 20, -6), new(-25, -8, 17, 5),
            new(27, -8, 20, -5), new(14, -3, 18, 4), new(-10, 1, 24, -6), new(2, -9, 14, 5)]),
    };

    /// <summary>The locks as they are drawn: most of them split near the end.</summary>
    private Blade[] Blades()
    {
        var (parting, _, blades) = Cut(look.Fringe);
        if (look.Fringe == "straight") return blades;
        var random = new Random(look.Seed * 31);
        return [.. blades.SelectMany(b =>
        {
            int side = random.Next(2) * 2 - 1;
            // Side and height are drawn before it is known whether the blade splits, so each blade
            // uses up two numbers. With side 1, a blade 20 wide gets a tip 9.2 wide, 6.8 to the
            // right and 1 to 6 higher.
            var split = new Blade(b.X + side * b.Width * 0.34f, b.Y - 1 - random.Next(6), b.Width * 0.46f, b.Curl + side * 3);
            // Narrow blades stay whole, and so do those within 8 of the middle unless the parting
            // is 0. The split comes first to lie under its blade.
            return b.Width < 18 || MathF.Abs(b.X) < 8 && parting != 0 ? (Blade[])[b] : [split, b];
        })];
    }

    private static Node[] Spine(float parting, Blade b)
    {
        // Blades start close together, at 0.13 of the way from the parting: with a parting at 5, a
        // blade ending at x = -39 springs from -0.72.
        float root = parting + (b.X - parting) * 0.13f;
        return [(root, -63), (parting + (b.X - parting) * 0.74f, -42 + Math.Abs(b.X) * 0.12f), (b.X * 1.03f + b.Curl * 0.1f, (b.Y - 40) / 2
            + 5), (b.X + b.Curl, b.Y)];
    }

    private SKPath Shape(float parting, Blade b)
    {
        bool blunt = look.Fringe == "straight" && b.Y < 5;
        return Curve.Ribbon(Spine(parting, b), t =>
        {
            // Stays 0 up to t = 0.34 and reaches 1 at the tip, while the sine brings the lock to
            // full width by t = 0.36. A blade 20 wide gets 3.4 at the root and about 11 at its
            // widest, then 0 at the tip, or 9 if blunt.
            float u = MathF.Max(t - 0.34f, 0) / 0.66f;
            return b.Width * 0.56f * (0.3f + 0.7f * MathF.Sin(MathF.Min(t / 0.36f, 1) * MathF.PI / 2)) * (blunt ? 1 - 0.2f * u
                : 1 - MathF.Pow(u, 1.3f));
        }, 16);
    }

    /// <summary>The shadow that the fringe throws on the face.</summary>
    public void DrawFringeShadow(SKColor shadow)
    {
        float parting = Cut(look.Fringe).Parting;
        pen.Inside(Face.Outline, () =>
        {
            // The shadow lies 5 lower and a little nearer the middle. A straight lock at -2 moves
            // to 3, still under the limit of 5, so its shadow stays blunt.
            foreach (var b in Blades()) pen.Fill(Shape(parting, b with { Y = b.Y + 5, X = b.X * 0.97f }), shadow);
        });
    }

    private void DrawFringe()
    {
        var (parting, hairline, _) = Cut(look.Fringe);
        var blades = Blades();
        Node[] crown = [(-51, -10, 1), (-55, -27), (-47.5f, -50), (-28, -67), (parting - 9, -73.5f), (parting, -71.5f), (parting + 9, -73),
            (29, -66.5f), (47.5f, -50), (55, -27), (51, -10, 1)];
        var cap = Curve.Loop([.. crown, (34, -24), (parting, hairline), (-34, -24)]);
        Wisps();
        pen.Line(Curve.Line(crown), ink, 2.1f);
        using (var light = SKShader.CreateRadialGradient(new SKPoint(-18, -52), 92, [hair.Mix(gloss, 0.2f), hair, hair.Shade(0.34f)],
            [0, 0.45f, 1], SKShaderTileMode.Clamp))
            pen.Fill(cap, light);
        // The heavy outlines come before the first lock is filled, so the locks cover them where
        // they overlap and the strong line stays round the whole; the thin Edge below parts one
        // lock from the next.
        foreach (var b in blades) Edge(Shape(parting, b), new SKPoint(parting, -66), new SKPoint(b.X, b.Y), 2.1f);
        foreach (var b in blades)
        {
            var path = Shape(parting, b);
            var from = new SKPoint(parting, -66);
            var to = new SKPoint(b.X, b.Y);
            pen.Soft(path.Moved(1.5f, 0.8f), hair.Shade(0.6f).Fade(0.4f), 1.4f);
            path = Shape(parting, b);
            float far = Math.Clamp((b.X + 20) / 80, 0, 1);
            var c = hair.Shade(0.24f * far);
            using (var fill = SKShader.CreateLinearGradient(from, to,
                [c.Shade(0.1f), c, c.Light(0.04f), c.Mix(look.Skin, 0.08f + 0.26f * hair.Brightness())], [0, 0.35f, 0.66f, 1],
                SKShaderTileMode.Clamp))
                pen.Fill(path, fill);
            Edge(path, from, to, 0.95f, 0.75f);
            var spine = Spine(parting, b);
            pen.Taper(ink.Fade(0.32f), -0.9f, Part(spine, 0.2f, 0.9f, -b.Width * 0.14f));
        }
        // After the last fill, or later locks would cover the shine of earlier ones.
        foreach (var b in blades) Shine(parting, b);
        pen.Taper(ink.Fade(0.55f), 1.3f, (parting * 0.9f, -57), (parting, -65), (parting, -71.4f));
    }

    /// <summary>A few hairs that part from the round of the head.</summary>
    private void Wisps()
    {
        foreach (var (from, turn) in (ReadOnlySpan<(float, float)>)[(-1.05f, 0.5f), (-2.6f, -0.42f)])
        {
            float a = from + (random.NextSingle() - 0.5f) * 0.3f;
            // A point on an ellipse round (0, -25): r below 1 puts the root under the cap, which
            // is painted later, and r above 1 lets the end stand off.
            Node At(float t, float r) => new(54 * r * MathF.Cos(a + turn * t), -25 + 48 * r * MathF.Sin(a + turn * t));
            Lock(3.2f, 0.04f, At(0, 0.93f), At(0.5f, 1), At(1, 1.06f + random.NextSingle() * 0.04f));
        }
        DrawLocks();
    }

    /// <summary>Each lock catches the light where the head is roundest; together they make a ring.</summary>
    private void Shine(float parting, Blade b)
    {
        var spine = Curve.Sample(Spine(parting, b), 30);
        int middle = Array.FindIndex(spine, p => p.Y > -43 + p.X * p.X * 0.007f);
        // FindIndex gives -1 if no point lies below the line, and that is dropped here too.
        // Indices from 5 to 23 leave room for 3 steps up and 4 down. Split ends, at most 24 * 0.46
        // = 11 wide, get no shine.
        if (b.Width < 13 || middle < 5 || middle > 23) return;
        float strength = Math.Clamp(1.1f - Math.Abs(b.X + 14) / 58, 0.16f, 0.95f) * (0.55f + 0.35f * (1 - hair.Brightness()));
        for (int k = -1; k <= 1; k++)
        {
            var aside = new Node(k * b.Width * 0.25f, 0);
            int up = 3 - Math.Abs(k);
            int down = 4 - Math.Abs(k) * 2 + (k < 0 ? 1 : 0);
            var path = Curve.Ribbon([spine[middle - up] + aside, spine[middle] + aside, spine[Math.Min(middle + down, 30)] + aside],
                t => b.Width * 0.13f * MathF.Sin(MathF.PI * MathF.Pow(t, 0.7f)), 8);
            pen.Fill(path, gloss.Fade(strength));
        }
    }
}
