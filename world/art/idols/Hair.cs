using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>
/// Draws hair in the measure of <see cref="Face"/>: <see cref="DrawBack"/> behind the body, <see cref="DrawFront"/> over
/// the face. <paramref name="reach"/> shortens what hangs down. Every mass is made of overlapping locks; the lines between
/// them fade out towards the crown.
/// </summary>
internal sealed partial class Hair(Pen pen, Look look, float reach = 1)
{
    private readonly SKColor hair = look.Hair;
    private readonly SKColor ink = look.Hair.Ink();
    private readonly Random random = new(look.Seed * 7919);

    /// <summary>The colour in which this hair shines: its own hue, bright and clear.</summary>
    private readonly SKColor gloss = Gloss(look.Hair);

    public void DrawFront()
    {
        Sides();
        DrawLocks();
        DrawFringe();
        Ornaments();
    }

    /// <summary>Some dip the ends of their hair in their own colour.</summary>
    private float Tips => look.Seed % 3 == 0 ? 0.62f : 0.16f;

    private static SKColor Gloss(SKColor hair)
    {
        hair.ToHsl(out float h, out float s, out float l);
        return l > 78 ? SKColors.White : SKColor.FromHsl(h, Math.Clamp(s * 1.15f, 34, 92), Math.Min(96, l + 20 + (100 - l) * 0.3f));
    }

    private readonly List<(SKPath Path, float Width, float Tone, Node[] Line)> locks = [];

    /// <summary>Adds a lock of hair along a line, ending in a point, to the mass that <see cref="DrawLocks"/> draws.</summary>
    private void Lock(float width, float tone, params ReadOnlySpan<Node> nodes) => locks.Add((Curve.Ribbon(nodes,
        t => width / 2 * (0.6f + 0.4f * MathF.Sin(MathF.Min(t / 0.35f, 1) * MathF.PI / 2)) * MathF.Pow(1.0001f - MathF.Pow(t, 2.4f), 0.85f),
        14),
        width, tone, nodes.ToArray()));

    /// <summary>Draws the locks as one mass: a clear outline around all, each with its own shadow, sheen and strands.</summary>
    private void DrawLocks()
    {
        foreach (var x in locks) pen.Line(x.Path, ink, 2.1f);
        foreach (var (path, width, tone, nodes) in locks)
        {
            var from = new SKPoint(nodes[0].X, nodes[0].Y);
            var to = new SKPoint(nodes[^1].X, nodes[^1].Y);
            var c = tone < 0 ? hair.Shade(-tone) : hair.Light(tone);
            using (var fill = SKShader.CreateLinearGradient(from, to,
                [c.Shade(0.2f), c.Light(0.05f), c, c.Mix(gloss, 0.24f).Mix(look.Colour, Tips)],
                [0, 0.3f, 0.62f, 1], SKShaderTileMode.Clamp))
                pen.Fill(path, fill);
            Edge(path, from, to, 0.9f, 0.6f);
            if (width <= 9) continue;
            pen.Taper(ink.Fade(0.3f), -1, Part(nodes, 0.3f, 0.92f, -width * 0.13f));
            pen.Brush(c.Mix(gloss, 0.7f).Fade(0.6f), width * 0.13f, Part(nodes, 0.24f, 0.62f, width * 0.16f));
            pen.Brush(gloss.Fade(0.5f), width * 0.06f, Part(nodes, 0.3f, 0.5f, width * 0.02f));
        }
        locks.Clear();
    }

    private void Edge(SKPath path, SKPoint from, SKPoint to, float width, float strength = 1)
    {
        using var shader = SKShader.CreateLinearGradient(from, to, [ink.Fade(0), ink.Fade(0.7f * strength), ink.Fade(strength)],
            [0.03f, 0.3f, 0.7f],
            SKShaderTileMode.Clamp);
        pen.Line(path, shader, width);
    }

    /// <summary>A stretch of a line, moved aside: where light runs along a lock.</summary>
    private static Node[] Part(ReadOnlySpan<Node> nodes, float from, float to, float aside)
    {
        var line = Curve.Sample(nodes, 20);
        int a = (int)(from * 20);
        int b = (int)(to * 20);
        return [line[a] - new Node(aside, 0), line[(a + b) / 2] - new Node(aside, 0), line[b] - new Node(aside, 0)];
    }
}
