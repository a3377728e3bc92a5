/*
 * Effects that change the left and right buffers of a track in place. Begin sets up filters, delay
 * lines and positions and returns a function that captures them, so their state runs on from one
 * block to the next. Each track therefore needs its own Begin, and its blocks must come in order,
 * with both sides equally long.
 */
namespace Troupe.World.Music;

/// <summary>An amplifier that is turned up, and its loudspeaker.</summary>
internal sealed record Drive(double Amount, double Cutoff = 4800) : IEffect
{
    public Action<float[], float[]> Begin()
    {
        Filter leftBass = new(), rightBass = new(), left = new(), right = new(), left2 = new(), right2 = new();
        // An Amount of 0.5 gives a drive of 11 and a level of about 0.78; the level falls as the
        // drive grows, to hold back the loudness.
        float drive = (float)(1 + Amount * 20), level = (float)(0.75 / Math.Tanh(1 + Amount * 2));
        leftBass.Tune(90);
        rightBass.Tune(90);
        left.Tune(Cutoff, 1);
        right.Tune(Cutoff, 1);
        left2.Tune(Cutoff * 1.1);
        right2.Tune(Cutoff * 1.1);
        return (l, r) =>
        {
            for (int i = 0; i < l.Length; i++)
            {
                l[i] = left2.Low(left.Low(Bend(leftBass.High(l[i]) * drive))) * level;
                r[i] = right2.Low(right.Low(Bend(rightBass.High(r[i]) * drive))) * level;
            }
        };
    }

    /// <summary>
    /// Stays between -1 and 1 however large the input: 1 gives about 0.71.
    /// </summary>
    private static float Bend(float x) => x / MathF.Sqrt(1 + x * x);
}

/// <summary>Repeats that go from side to side.</summary>
internal sealed record Echo(double Seconds, double Amount, double Again = 0.35) : IEffect
{
    public Action<float[], float[]> Begin()
    {
        // Seconds must cover at least one sample, or the first access to the empty line throws.
        float[] toLeft = new float[(int)(Seconds * Mixer.Rate)];
        float[] toRight = new float[toLeft.Length];
        Filter soften = new(), soften2 = new();
        soften.Tune(3200);
        soften2.Tune(3200);
        int at = 0;
        float amount = (float)Amount, again = (float)Again;
        return (l, r) =>
        {
            for (int i = 0; i < l.Length; i++)
            {
                // Read before the slot is overwritten: it holds what was written one full line
                // ago.
                float fromLeft = toLeft[at], fromRight = toRight[at];
                // Sound enters the left line, moves on to the right one and returns weakened by
                // Again. With 0.3 seconds, repeats come left at 0.3, right at 0.6 and left again
                // at 0.9.
                toLeft[at] = soften.Low((l[i] + r[i]) * 0.5f * amount + fromRight * again);
                toRight[at] = soften2.Low(fromLeft);
                l[i] += fromLeft;
                r[i] += fromRight;
                if (++at == toLeft.Length) at = 0;
            }
        };
    }
}

/// <summary>Two slowly wavering doubles: wide and warm.</summary>
internal sealed record Chorus(double Amount = 0.5) : IEffect
{
    /// <summary>
    /// Must stay a power of two, because positions wrap by a mask, and longer than the greatest
    /// delay of 890 samples.
    /// </summary>
    private const int Length = 2048;

    public Action<float[], float[]> Begin()
    {
        float[] line = new float[Length];
        int at = 0;
        double turn = 0;
        float amount = (float)Amount;
        return (l, r) =>
        {
            float left = (float)(620 + 190 * Math.Sin(turn)), right = (float)(700 + 190 * Math.Cos(turn * 1.31));
            turn += Math.Tau * 0.7 * l.Length / Mixer.Rate;
            // The delays are worked out at both ends of the block and moved evenly between, so
            // they do not jump at block borders.
            float nextLeft = (float)(620 + 190 * Math.Sin(turn)), nextRight = (float)(700 + 190 * Math.Cos(turn * 1.31));
            float growLeft = (nextLeft - left) / l.Length, growRight = (nextRight - right) / l.Length;
            for (int i = 0; i < l.Length; i++)
            {
                line[at] = (l[i] + r[i]) * 0.5f;
                l[i] += amount * Read(line, at - left);
                r[i] += amount * Read(line, at - right);
                at = (at + 1) & (Length - 1);
                left += growLeft;
                right += growRight;
            }
        };
    }

    private static float Read(float[] line, float place)
    {
        // Lifts a place that may be below zero, down to about -890, so that the cast rounds down
        // and the fraction stays positive.
        place += Length;
        int i = (int)place;
        float first = line[i & (Length - 1)];
        return first + (line[(i + 1) & (Length - 1)] - first) * (place - i);
    }
}

/// <summary>Takes away what lies below and above.</summary>
internal sealed record Cut(double Below, double Above = 18_000) : IEffect
{
    public Action<float[], float[]> Begin()
    {
        Filter left = new(), right = new(), topLeft = new(), topRight = new();
        left.Tune(Below);
        right.Tune(Below);
        // Filter.Tune holds this to at most 0.45 of the sample rate.
        topLeft.Tune(Above);
        topRight.Tune(Above);
        return (l, r) =>
        {
            for (int i = 0; i < l.Length; i++)
            {
                l[i] = topLeft.Low(left.High(l[i]));
                r[i] = topRight.Low(right.High(r[i]));
            }
        };
    }
}
