using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Troupe.Engine;

/// <summary>
/// Turns a glyph's outline into exact distances: 0.75 of the byte range on the edge, more inside, 16 texels from 0
/// to 255. Texts drawn from it stay sharp at any scale and can have outlines and shadows.
/// </summary>
internal sealed class DistanceField
{
    public const int Outside = 12, Range = 16;

    private readonly List<Vector4> lines = [];
    private float[] squares = [];
    private int[] turns = [];

    /// <summary>
    /// Fills an area, lowest row first. The path is scaled and then moved; its own y goes down.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(SKPath path, float scale, Vector2 offset, int width, int height, Span<byte> pixels)
    {
        Flatten(path, scale, offset);
        int stride = (width + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
        if (squares.Length < stride * height) squares = new float[stride * height];
        if (turns.Length < (width + 1) * height) turns = new int[(width + 1) * height];
        squares.AsSpan(0, stride * height).Fill(Outside * Outside);
        turns.AsSpan(0, (width + 1) * height).Clear();
        foreach (var line in lines)
        {
            Measure(line, stride, height);
            CountTurns(line, width, height);
        }
        for (int y = 0; y < height; y++)
        {
            int turn = 0;
            for (int x = 0; x < width; x++)
            {
                turn += turns[y * (width + 1) + x];
                float distance = MathF.Sqrt(squares[y * stride + x]);
                if (turn == 0) distance = -distance;
                pixels[y * width + x] = (byte)Math.Clamp((distance / Range + 0.75f) * 255 + 0.5f, 0, 255);
            }
        }
    }

    // The first screen needs hundreds of glyphs at once: no time for the runtime to find out what is hot.
    /// <summary>Keeps the least squared distance of every texel in reach of the line.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Measure(Vector4 line, int stride, int height)
    {
        float ax = line.X, ay = line.Y, dx = line.Z - ax, dy = line.W - ay;
        float length = dx * dx + dy * dy;
        if (length == 0) return;
        int lanes = Vector<float>.Count;
        int left = Math.Max(0, (int)(MathF.Min(ax, line.Z) - Outside)) / lanes * lanes;
        int right = Math.Min(stride, (int)(MathF.Max(ax, line.Z) + Outside) + 1);
        int low = Math.Max(0, (int)(MathF.Min(ay, line.W) - Outside));
        int high = Math.Min(height, (int)(MathF.Max(ay, line.W) + Outside) + 1);
        // Along the line the foot of a texel moves by a fixed step, so each row needs only a few operations a texel.
        float dropX = dx / length, dropY = dy / length;
        var steps = Vector<float>.Indices + new Vector<float>(left + 0.5f - ax);
        Vector<float> wideX = new(dx), wideY = new(dy), rate = new(dropX), stride8 = new(lanes);
        ref float first = ref MemoryMarshal.GetArrayDataReference(squares);
        for (int y = low; y < high; y++)
        {
            float py = y + 0.5f - ay;
            Vector<float> row = new(py), foot = new(py * dropY), px = steps;
            for (int at = y * stride + left, end = y * stride + right; at < end; at += lanes, px += stride8)
            {
                var along = Vector.Min(Vector.Max(px * rate + foot, Vector<float>.Zero), Vector<float>.One);
                var ox = px - along * wideX;
                var oy = row - along * wideY;
                var kept = Vector.LoadUnsafe(ref first, (nuint)at);
                Vector.Min(kept, ox * ox + oy * oy).StoreUnsafe(ref first, (nuint)at);
            }
        }
    }

    /// <summary>Notes where rows cross the line, so that a running sum tells inside from outside.</summary>
    private void CountTurns(Vector4 line, int width, int height)
    {
        bool up = line.W > line.Y;
        var (low, high) = up ? (line.Y, line.W) : (line.W, line.Y);
        int last = Math.Min(height - 1, (int)MathF.Ceiling(high - 0.5f) - 1);
        for (int y = Math.Max(0, (int)MathF.Ceiling(low - 0.5f)); y <= last; y++)
        {
            float x = line.X + (line.Z - line.X) * (y + 0.5f - line.Y) / (line.W - line.Y);
            turns[y * (width + 1) + Math.Clamp((int)MathF.Ceiling(x - 0.5f), 0, width)] += up ? 1 : -1;
        }
    }

    private void Flatten(SKPath path, float scale, Vector2 offset)
    {
        lines.Clear();
        var points = new SKPoint[4];
        using var iterator = path.CreateIterator(true);
        for (var verb = iterator.Next(points); verb != SKPathVerb.Done; verb = iterator.Next(points))
        {
            if (verb is SKPathVerb.Move or SKPathVerb.Close) continue;
            var a = At(points[0]);
            var b = At(points[1]);
            if (verb == SKPathVerb.Line) { Add(a, b); continue; }
            var c = At(points[2]);
            // A quadratic curve is a cubic one with its control point pulled a third of the way to the ends.
            var (p, q, d) = verb == SKPathVerb.Cubic ? (b, c, At(points[3])) : ((a + 2 * b) / 3, (c + 2 * b) / 3, c);
            float bend = Vector2.Distance(a, p) + Vector2.Distance(p, q) + Vector2.Distance(q, d);
            int pieces = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend)), 1, 16);
            var from = a;
            for (int i = 1; i <= pieces; i++)
            {
                float t = i / (float)pieces, s = 1 - t;
                var to = s * s * s * a + 3 * s * s * t * p + 3 * s * t * t * q + t * t * t * d;
                Add(from, to);
                from = to;
            }
        }

        Vector2 At(SKPoint point) => new Vector2(point.X, -point.Y) * scale + offset;
        void Add(Vector2 from, Vector2 to) => lines.Add(new Vector4(from, to.X, to.Y));
    }
}
