namespace Kv;

/// <summary>The shapes of motions: each gives the value for a part of the way, exactly the first at 0 and the last at 1.</summary>
internal static class Motions
{
    private const int MostSwings = 1000;

    public static Func<float, Vector3> Straight(Arguments line, Vector3 start)
    {
        var (from, to) = line.Flag("from") ? (line.Vector(), start) : (start, line.Vector());
        return part => Vector3.Lerp(from, to, part);
    }

    public static Func<float, Vector3> Jump(Arguments line, Vector3 start)
    {
        var to = line.Vector();
        float height = line.Float("power", 1);
        int hops = Math.Max(1, line.Int("numberJumps"));
        return part =>
        {
            float hop = Math.Clamp(part, 0, 1) * hops % 1;
            return Vector3.Lerp(start, to, part) + Vector3.UnitY * (4 * height * hop * (1 - hop));
        };
    }

    /// <summary>Each swing goes roughly the other way, by "randomness" degrees more or less.</summary>
    public static Func<float, Vector3> Shake(Arguments line, Vector3 start)
    {
        var strength = line.Vector();
        float scatter = float.DegreesToRadians(line.Float("randomness", 90));
        float angle = Loop.Random.NextSingle() * MathF.Tau;
        return DieDown(line, start, swing =>
        {
            var (sin, cos) = MathF.SinCos(angle += MathF.PI + (Loop.Random.NextSingle() * 2 - 1) * scatter);
            return strength * new Vector3(cos, sin, swing % 2 == 0 ? 1 : -1);
        });
    }

    /// <summary>Out and back, and beyond the start by "elasticity", which is 1 at the most.</summary>
    public static Func<float, Vector3> Punch(Arguments line, Vector3 start)
    {
        var push = line.Vector();
        float elasticity = Math.Clamp(line.Float("elasticity", 90), 0, 1);
        return DieDown(line, start, swing => swing % 2 == 0 ? push : -elasticity * push);
    }

    private static Func<float, Vector3> DieDown(Arguments line, Vector3 start, Func<int, Vector3> offsetOf)
    {
        int swings = Math.Clamp(line.Int("vibrato", 16), 1, MostSwings);
        Vector3[] stops = [start, .. Enumerable.Range(0, swings).Select(i => start + offsetOf(i) * (1 - (float)i / swings)), start];
        return part =>
        {
            float at = Math.Clamp(part, 0, 1) * (swings + 1);
            int before = Math.Min((int)at, swings);
            return Vector3.Lerp(stops[before], stops[before + 1], at - before);
        };
    }
}
