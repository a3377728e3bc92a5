using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>Turns a few points into the outlines that an illustrator would draw through them.</summary>
internal static class Curve
{
    private const float Pull = 0.36f;

    /// <summary>A closed outline.</summary>
    public static SKPath Loop(params ReadOnlySpan<Node> nodes) => Draw(nodes, true);

    /// <summary>An open line.</summary>
    public static SKPath Line(params ReadOnlySpan<Node> nodes) => Draw(nodes, false);

    /// <summary>A closed outline given by its right half, from top to bottom; the left half is its mirror picture.</summary>
    public static SKPath Mirror(params ReadOnlySpan<Node> right)
    {
        var all = new List<Node>(right.Length * 2);
        foreach (var n in right) all.Add(n);
        for (int i = right.Length - 1; i >= 0; i--)
            if (Math.Abs(right[i].X) > 0.01f) all.Add(right[i].Mirrored);
        return Loop(all.ToArray());
    }

    /// <summary>A band along a line, as wide as <paramref name="halfWidth"/> says for 0 (start) to 1 (end).</summary>
    public static SKPath Ribbon(ReadOnlySpan<Node> centre, Func<float, float> halfWidth, int steps = 12)
    {
        var line = Sample(centre, steps);
        var edge = new Node[2 * steps + 2];
        for (int i = 0; i <= steps; i++)
        {
            var along = (line[Math.Min(i + 1, steps)] - line[Math.Max(i - 1, 0)]).Unit;
            var aside = new Node(-along.Y, along.X) * Math.Max(halfWidth((float)i / steps), 0.01f);
            bool corner = i == 0 || i == steps;
            edge[i] = (line[i] + aside) with { Corner = corner };
            edge[2 * steps + 1 - i] = (line[i] - aside) with { Corner = corner };
        }
        return Loop(edge);
    }

    /// <summary>A ribbon that may bend sharply: where its edges cross, only the outer outline remains.</summary>
    public static SKPath Limb(ReadOnlySpan<Node> centre, Func<float, float> halfWidth, int steps = 16)
    {
        using var raw = Ribbon(centre, halfWidth, steps);
        raw.FillType = SKPathFillType.Winding;
        return raw.Simplify() ?? raw;
    }

    /// <summary>Points at even steps of the parameter along the smooth line through the nodes.</summary>
    public static Node[] Sample(ReadOnlySpan<Node> nodes, int steps)
    {
        var result = new Node[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            float t = (float)i / steps * (nodes.Length - 1);
            int k = Math.Min((int)t, nodes.Length - 2);
            var (c1, c2) = Handles(nodes, k, false);
            result[i] = At(nodes[k], c1, c2, nodes[k + 1], t - k);
        }
        return result;
    }

    /// <summary>The same path with every point moved, curves included.</summary>
    public static SKPath Bend(SKPath path, Func<SKPoint, SKPoint> move)
    {
        using var result = new SKPathBuilder { FillType = path.FillType };
        using var verbs = path.CreateRawIterator();
        var p = new SKPoint[4];
        while (verbs.Next(p) is var verb && verb != SKPathVerb.Done)
            switch (verb)
            {
                case SKPathVerb.Move: result.MoveTo(move(p[0])); break;
                case SKPathVerb.Line: result.LineTo(move(p[1])); break;
                case SKPathVerb.Quad: result.QuadTo(move(p[1]), move(p[2])); break;
                case SKPathVerb.Conic: result.ConicTo(move(p[1]), move(p[2]), verbs.ConicWeight()); break;
                case SKPathVerb.Cubic: result.CubicTo(move(p[1]), move(p[2]), move(p[3])); break;
                case SKPathVerb.Close: result.Close(); break;
            }
        return result.Detach();
    }

    private static SKPath Draw(ReadOnlySpan<Node> nodes, bool closed)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(nodes[0].X, nodes[0].Y);
        for (int i = 0; i < (closed ? nodes.Length : nodes.Length - 1); i++)
        {
            var (c1, c2) = Handles(nodes, i, closed);
            var end = nodes[(i + 1) % nodes.Length];
            path.CubicTo(c1.X, c1.Y, c2.X, c2.Y, end.X, end.Y);
        }
        if (closed) path.Close();
        return path.Detach();
    }

    private static (Node, Node) Handles(ReadOnlySpan<Node> nodes, int i, bool closed)
    {
        int n = nodes.Length;
        var a = nodes[i];
        var b = nodes[(i + 1) % n];
        float reach = (b - a).Length * Pull;
        bool free1 = a.Corner || !closed && i == 0;
        bool free2 = b.Corner || !closed && i == n - 2;
        var c1 = free1 ? a : a + (b - nodes[(i + n - 1) % n]).Unit * reach;
        var c2 = free2 ? b : b - (nodes[(i + 2) % n] - a).Unit * reach;
        if (free1) c1 = a + (c2 - a) * 0.4f;
        if (free2) c2 = b + (c1 - b) * 0.4f;
        return (c1, c2);
    }

    private static Node At(Node a, Node b, Node c, Node d, float t)
    {
        float u = 1 - t;
        return a * (u * u * u) + b * (3 * u * u * t) + c * (3 * u * t * t) + d * (t * t * t);
    }
}
