namespace Troupe.World.Music;

/// <summary>
/// Finds the tune of a line: of all tunes that keep to the chords, the one that is easiest to sing, follows the line's
/// curve and recalls the line that it answers.
/// </summary>
internal sealed class MelodyWriter(int seed)
{
    /// <summary>What a line is to become.</summary>
    /// <param name="Curve">The pitch to be near to, by steps from the line's beginning.</param>
    /// <param name="Recalls">The tune of an earlier line, by steps from its beginning.</param>
    /// <param name="Ending">Notes on which it may come to rest; any of the chord when empty.</param>
    /// <param name="Character">Lines of one character share a taste.</param>
    public sealed record Wish(int Low, int High, Func<double, double> Curve, IReadOnlyDictionary<int, int> Recalls, int[] Ending,
        string Character);

    /// <summary>One pitch for each note.</summary>
    /// <param name="notes">Begin and length in steps from the line's beginning.</param>
    /// <param name="harmony">The chords that sound under a note.</param>
    public int[] Write(IReadOnlyList<(int Step, int Length)> notes, Func<int, int, List<(Chord Chord, Scale Scale)>> harmony, Wish wish)
    {
        int span = wish.High - wish.Low + 1, count = notes.Count;
        double[,,] costs = new double[count, span, span];
        int[,,] from = new int[count, span, span];
        for (int i = 0; i < count; i++)
        {
            var (step, length) = notes[i];
            var chords = harmony(step, length);
            for (int p = 0; p < span; p++)
            {
                int pitch = wish.Low + p;
                double own = Taste(wish.Character, step, pitch) * 1.1 + Away(pitch, step, i == count - 1, wish);
                foreach (var (chord, scale) in chords) own += scale.Fits(pitch, chord) ? Rub(pitch, step, length, chord) : 1e6;
                for (int q = 0; q < span; q++)
                {
                    int earlier = wish.Low + q;
                    if (i == 0)
                    {
                        costs[0, p, q] = own;
                        continue;
                    }
                    double best = double.MaxValue;
                    for (int r = 0; r < (i == 1 ? 1 : span); r++)
                    {
                        double cost = costs[i - 1, q, r] + (i == 1 ? 0 : Turn(earlier - wish.Low - r, pitch - earlier));
                        if (cost >= best) continue;
                        best = cost;
                        from[i, p, q] = r;
                    }
                    costs[i, p, q] = best + own + Leap(pitch - earlier) + Recall(notes[i - 1].Step, step, pitch - earlier, wish);
                }
            }
        }
        return Trace(costs, from, count, span, wish.Low);
    }

    private static int[] Trace(double[,,] costs, int[,,] from, int count, int span, int low)
    {
        int p = 0, q = 0;
        for (int a = 0; a < span; a++)
            for (int b = 0; b < span; b++)
                if (costs[count - 1, a, b] < costs[count - 1, p, q])
                {
                    p = a;
                    q = b;
                }
        int[] pitches = new int[count];
        for (int i = count - 1; i >= 0; i--)
        {
            pitches[i] = low + p;
            (p, q) = (q, from[i, p, q]);
        }
        return pitches;
    }

    /// <summary>How much a pitch rubs against a chord: little in passing, a lot when it is held on a beat.</summary>
    private static double Rub(int pitch, int step, int length, Chord chord)
    {
        if (chord.Has(pitch)) return 0;
        double weight = (length >= 4 ? 1.6 : length == 3 ? 1 : 0.45) + (step % 8 == 0 ? 0.7 : step % 4 == 0 ? 0.35 : 0);
        return weight * (chord.Notes.Any(x => (pitch - x + 120) % 12 == 1) ? 3.2 : 1.1);
    }

    private static double Away(int pitch, int step, bool isLast, Wish wish)
    {
        double away = pitch - wish.Curve(step);
        return away * away * 0.07 + (isLast && wish.Ending.Length > 0 && !wish.Ending.Contains(pitch % 12) ? 4 : 0);
    }

    private static double Leap(int interval) => Math.Abs(interval) switch
    {
        0 => 0.45,
        1 => 0.2,
        2 => 0,
        3 => 0.35,
        4 => 0.5,
        5 => 0.8,
        7 => 1.4,
        8 or 9 => 2.4,
        12 => 2.6,
        6 => 5,
        _ => 6,
    };

    /// <summary>After a leap a tune turns back by a step; it neither leaps on, nor knocks on one note for long, nor trembles.</summary>
    private static double Turn(int earlier, int now)
    {
        if (earlier == 0 && now == 0) return 1.2;
        if (earlier == -now) return 0.95;
        if (Math.Abs(earlier) <= 2 && Math.Abs(now) <= 2 && Math.Sign(earlier) == Math.Sign(now)) return -0.25;
        if (Math.Abs(earlier) < 5) return 0;
        return Math.Sign(earlier) == Math.Sign(now) ? 1.8 : Math.Abs(now) <= 2 && now != 0 ? -0.4 : 0.5;
    }

    private static double Recall(int earlierStep, int step, int interval, Wish wish) =>
        wish.Recalls.TryGetValue(earlierStep, out int first) && wish.Recalls.TryGetValue(step, out int second)
            ? Math.Min(3, Math.Abs(second - first - interval)) * 0.55 : 0;

    /// <summary>What each song likes in each kind of line, the same whenever the line comes back.</summary>
    private double Taste(string character, int step, int pitch)
    {
        uint hash = (uint)seed * 2654435761u;
        foreach (char x in character) hash = (hash ^ x) * 16777619u;
        hash = (hash ^ (uint)(step * 64 + pitch)) * 16777619u;
        hash ^= hash >> 15;
        hash *= 2246822519u;
        return (hash >> 8) / (double)(1 << 24);
    }
}
