/*
 * Holds the two sides of a sound at 48,000 samples a second and derives figures from them, such as
 * loudness, peak, silences and the beginnings of tones. It is made from a cue or from interleaved
 * samples and can be cut first; cuts are new objects, and no method changes the samples. The work
 * on pitches goes through Biquad, a filter with memory, so each calculation makes its own and
 * feeds it the samples in order.
 */
using Troupe.Engine;

namespace Troupe.Bench;

/// <summary>A finished sound as a listener has it, and what can be said of it without listening.</summary>
internal sealed class Heard(float[] left, float[] right)
{
    private const int Rate = 48_000;

    public double Seconds => left.Length / (double)Rate;

    /// <summary>Decodes the first cue of a sheet, or the named one.</summary>
    public static Heard Of(CueSheet sheet, string? cue = null)
    {
        var entry = cue is null ? sheet.Entries[0] : sheet.Entry(cue)!;
        var samples = new CueSamples(sheet, entry, 0);
        while (!samples.IsComplete) samples.Fill();
        float[] both = new float[entry.Samples * 2];
        samples.Read(0, both);
        return OfStereo(both);
    }

    public static Heard OfStereo(float[] both) =>
        new([.. Enumerable.Range(0, both.Length / 2).Select(i => both[i * 2])],
            [.. Enumerable.Range(0, both.Length / 2).Select(i => both[i * 2 + 1])]);

    /// <summary>
    /// The range is cut to what there is: 5 s from second 8 of a 10 s sound give 2 s, and a start
    /// past the end gives an empty sound.
    /// </summary>
    public Heard Part(double from, double seconds)
    {
        int start = Math.Clamp((int)(from * Rate), 0, left.Length), end = Math.Clamp(start + (int)(seconds * Rate), start, left.Length);
        return new(left[start..end], right[start..end]);
    }

    /// <summary>
    /// A sound that is silent throughout comes out empty.
    /// </summary>
    public Heard FromFirstSound()
    {
        int start = 0;
        while (start < left.Length && IsSilent(start)) start++;
        return new(left[start..], right[start..]);
    }

    /// <summary>Programme loudness after the broadcasters' rule, in LUFS.</summary>
    public double Loudness()
    {
        const int Step = Rate / 10;
        // The mean power of each tenth of a second, both sides added; an unfinished tenth at the
        // end is dropped.
        double[] steps = new double[left.Length / Step];
        foreach (float[] side in (float[][])[left, right])
        {
            // A head, and an ear that hears little of the lowest; both as the rule has them at 48 kHz.
            Biquad head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585),
                ear = new(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (int i = 0; i < steps.Length * Step; i++)
            {
                double value = ear.Next(head.Next(side[i]));
                steps[i / Step] += value * value / Step;
            }
        }
        // Blocks are four tenths long and begin a tenth apart. A sound under 0.4 s has none, and
        // blocks at -70 or below fall out; with none left the answer is -70.
        var blocks = Enumerable.Range(0, Math.Max(0, steps.Length - 3)).Select(i => steps.AsSpan(i, 4).ToArray().Average())
            .Where(x => ToDecibels(x) - 0.691 > -70).ToList();
        if (blocks.Count == 0) return -70;
        // A tenth of the mean power is 10 dB below it, so pauses and quiet blocks don't pull the
        // result down.
        double gate = blocks.Average() / 10;
        return ToDecibels(blocks.Where(x => x > gate).Average()) - 0.691;
    }

    /// <summary>The highest peak, also between the samples, in decibels of full scale.</summary>
    public double Peak()
    {
        const int Reach = 12;
        double peak = 1e-6;
        foreach (float[] side in (float[][])[left, right])
        {
            double near = side.Max(Math.Abs) * 0.8;
            for (int i = Reach; i < side.Length - Reach; i++)
            {
                // Spares the costly sums around samples under 80 % of the side's highest.
                if (Math.Abs(side[i]) < near) continue;
                // Quarter steps from this sample towards the next. Part 0 gives the sample itself,
                // as the sine is nought at whole distances.
                for (int part = 0; part < 4; part++)
                {
                    double sum = 0;
                    for (int k = 1 - Reach; k <= Reach; k++) sum += side[i + k] * Window(part / 4.0 - k, Reach);
                    peak = Math.Max(peak, Math.Abs(sum));
                }
            }
        }
        return 20 * Math.Log10(peak);

        static double Window(double x, int reach) =>
            x == 0 ? 1 : Math.Sin(Math.PI * x) / (Math.PI * x) * (0.5 + 0.5 * Math.Cos(Math.PI * x / reach));
    }

    /// <summary>How much softer the part between two pitches is than the whole, in decibels.</summary>
    public double Share(double from, double to)
    {
        // Two of each in a row fall off twice as steeply, with 6 dB lost at the edge pitches
        // themselves.
        Biquad[] filters = [Biquad.High(from), Biquad.High(from), Biquad.Low(to), Biquad.Low(to)];
        // Starting above nought keeps silence from dividing nought by nought; it gives 0 dB.
        double all = 1e-12, part = 1e-12;
        for (int i = 0; i < left.Length; i++)
        {
            double middle = left[i] + right[i], value = middle;
            // Called on the array's own element: Biquad is a struct, and a copy would forget each
            // sample.
            for (int f = 0; f < filters.Length; f++) value = filters[f].Next(value);
            all += middle * middle;
            part += value * value;
        }
        return ToDecibels(part / all);
    }

    /// <summary>The longest time without a sound, in seconds.</summary>
    public double Silence()
    {
        int longest = 0, now = 0;
        for (int i = 0; i < left.Length; i++)
        {
            now = IsSilent(i) ? now + 1 : 0;
            longest = Math.Max(longest, now);
        }
        return longest / (double)Rate;
    }

    /// <summary>How far the nearest beginning of a tone lies behind each of these moments, in milliseconds.</summary>
    public List<double> OnsetsFrom(IEnumerable<double> seconds)
    {
        const int Step = Rate / 1000, Near = 25, Width = 6;
        double[] power = new double[left.Length / Step];
        var high = Biquad.High(1500);
        for (int i = 0; i < power.Length * Step; i++)
        {
            double value = high.Next(left[i] + right[i]);
            power[i / Step] += value * value;
        }
        // Keeps a tone after silence from dividing by nought, and faint noise from looking like a
        // rise.
        double floor = power.Average() / 1000;
        // How much more there is in the next few milliseconds than in the last.
        double Rise(int at) =>
            Math.Log((power.AsSpan(at, Width).ToArray().Sum() + floor) / (power.AsSpan(at - Width, Width).ToArray().Sum() + floor));
        // Moments too near either end for the windows, or without a rise to about 1.65 times
        // nearby, are left out, so the list can be shorter than the input. An onset at 2007 ms for
        // second 2 gives 7; an early one is negative.
        return
        [
            .. from second in seconds
               let at = (int)Math.Round(second * 1000)
               where at > Near + Width && at < power.Length - Near - Width
               let onset = Enumerable.Range(at - Near, 2 * Near + 1).MaxBy(Rise)
               where Rise(onset) > 0.5
               select onset - second * 1000,
        ];
    }

    private bool IsSilent(int at) => Math.Abs(left[at]) + Math.Abs(right[at]) < 0.001f;

    /// <summary>
    /// Nought counts as 1e-12, so -120 is the lowest answer.
    /// </summary>
    private static double ToDecibels(double power) => 10 * Math.Log10(Math.Max(1e-12, power));

    private struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double first, second;

        public static Biquad Low(double hertz)
        {
            var (sine, cosine) = Math.SinCos(Math.Tau * hertz / Rate);
            // With this width the filter is 3 dB down at the given pitch and leaves a constant
            // input at its full height.
            double width = sine / Math.Sqrt(2), all = 1 + width, gain = (1 - cosine) / all;
            return new(gain / 2, gain, gain / 2, -2 * cosine / all, (1 - width) / all);
        }

        public static Biquad High(double hertz)
        {
            var (sine, cosine) = Math.SinCos(Math.Tau * hertz / Rate);
            double width = sine / Math.Sqrt(2), all = 1 + width, gain = (1 + cosine) / all;
            // These three weights add up to nought, so a constant input dies away.
            return new(gain / 2, -gain, gain / 2, -2 * cosine / all, (1 - width) / all);
        }

        public double Next(double input)
        {
            double output = b0 * input + first;
            // Needs the second value as the last sample left it, so it has to be set before that
            // one.
            first = b1 * input - a1 * output + second;
            second = b2 * input - a2 * output;
            return output;
        }
    }
}
