/*
 * Builds drum hits out of falling tones, filtered noise and clashing squares, and keeps the
 * finished samples for replay. Play takes the hit by its number; the first request runs Strike,
 * which picks layers and lengths and hands them to Middle for one shared channel or to Wide for
 * two differing ones. Both use Make, where the layers add themselves to one buffer whose end is
 * faded. The seed passed down is what makes the sides differ.
 */
namespace Troupe.World.Music;

/// <summary>Drums, each hit made once and then played back. A tone's pitch is the number of the <see cref="Drum"/>.</summary>
/// <param name="Weight">0 for light drums, 1 for a big room and a heavy foot.</param>
/// <param name="Electric">Whether kick and snare come from a machine.</param>
internal sealed record DrumKit(double Weight, bool Electric = false) : IInstrument
{
    /// <summary>What metal and beads have above this tires the ear more than it adds.</summary>
    private const double Top = 9500;

    /// <summary>
    /// Multiples of a Clang's base pitch. For the Hat they reach 330 * 8.21, about 2709 Hz before
    /// the seed's detuning, which is below its filter at 5600, so mostly the overtones of the
    /// squares are heard.
    /// </summary>
    private static readonly double[] Metal = [2.0, 3.0, 4.16, 5.43, 6.79, 8.21];

    /// <summary>
    /// The place in the array must equal the drum's number, which holds while the enum counts up
    /// from 0 without gaps. Making a kit renders nothing; each Lazy strikes its drum at first use
    /// and, by its default mode, only once even with several threads.
    /// </summary>
    private readonly Lazy<(float[] Left, float[] Right)>[] hits =
        [.. Enum.GetValues<Drum>().Select(drum => new Lazy<(float[], float[])>(() => Strike(drum, Weight, Electric)))];

    public Voice Play(Tone tone)
    {
        // The pitch is cut to a whole number: 0 is the Kick, and a number past the last drum
        // throws.
        var (left, right) = hits[(int)tone.Pitch].Value;
        // Squaring widens the gap between soft and hard hits: strength 0.5 plays at 0.25. The
        // arrays are the kept ones, so writing to them would change later hits.
        return new Playback(left, right, (float)(tone.Strength * tone.Strength));
    }

    /// <summary>
    /// Only kick and snare depend on weight and electric. With weight 0.5 and no machine, the kick
    /// falls from 182 to 52 Hz, rings 0.28 seconds and has a drive of 0.375. The clap is three
    /// bursts, at 0, 11 and 23 milliseconds.
    /// </summary>
    private static (float[] Left, float[] Right) Strike(Drum drum, double weight, bool electric) => drum switch
    {
        Drum.Kick => Middle(0.5, new Skin(electric ? 46 : 52, electric ? 190 : 130, 0.035, 0.2 + 0.16 * weight, 0.7, 0.25 + 0.25 * weight)),
        Drum.Snare => Middle(0.4, new Skin(electric ? 170 : 195, 120, 0.02, 0.09 + 0.05 * weight, 0.42, 0),
            new Hiss(1500, 9000, 0.001, 0.11 + 0.09 * weight, 0.55)),
        Drum.Clap => Middle(0.4, new Hiss(900, 3800, 0.001, 0.012, 0.8), new Hiss(900, 3800, 0.001, 0.012, 0.8, 0.011),
            new Hiss(900, 4200, 0.001, 0.13, 0.85, 0.023)),
        Drum.Rim => Middle(0.1, new Skin(1650, 300, 0.002, 0.018, 0.5, 0), new Skin(480, 0, 0.002, 0.03, 0.3, 0),
            new Hiss(2500, 9000, 0.0005, 0.01, 0.25)),
        Drum.Brush => Middle(0.4, new Hiss(1800, 7000, 0.012, 0.14, 0.3), new Skin(190, 40, 0.02, 0.05, 0.12, 0)),
        Drum.Hat => Wide(0.12, 0.25, new Clang(330, 5600, 0.035, 0.2), new Hiss(5200, Top, 0.0005, 0.032, 0.42)),
        Drum.OpenHat => Wide(0.5, 0.25, new Clang(330, 5200, 0.2, 0.12), new Hiss(5000, Top, 0.001, 0.26, 0.42)),
        Drum.Ride => Wide(1.2, 0.35, new Clang(395, 4800, 0.5, 0.06), new Skin(3100, 0, 0.01, 0.35, 0.05, 0),
            new Hiss(4800, Top, 0.001, 0.32, 0.14)),
        Drum.Crash => Wide(2.6, 0.9, new Clang(410, 2600, 1.1, 0.07), new Hiss(2800, Top, 0.002, 1.2, 0.5)),
        Drum.HighTom => Middle(0.5, new Skin(190, 70, 0.05, 0.2, 0.55, 0.05), new Hiss(500, 4000, 0.001, 0.03, 0.15)),
        Drum.MidTom => Middle(0.6, new Skin(138, 60, 0.05, 0.26, 0.6, 0.05), new Hiss(400, 3500, 0.001, 0.035, 0.15)),
        Drum.LowTom => Middle(0.7, new Skin(98, 50, 0.06, 0.34, 0.65, 0.08), new Hiss(300, 3000, 0.001, 0.04, 0.15)),
        Drum.Shaker => Wide(0.15, 0.3, new Hiss(4600, Top, 0.022, 0.035, 0.3)),
        Drum.Tambourine => Wide(0.35, 0.4, new Clang(810, 5400, 0.09, 0.18), new Hiss(5000, Top, 0.004, 0.085, 0.36)),
        Drum.Taiko => Middle(1.4, new Skin(68, 60, 0.05, 0.5, 0.85, 0.3), new Skin(142, 30, 0.03, 0.16, 0.2, 0),
            new Hiss(250, 2200, 0.001, 0.05, 0.35)),
        Drum.Wood => Middle(0.15, new Skin(940, 120, 0.004, 0.035, 0.5, 0), new Skin(1480, 0, 0.004, 0.02, 0.25, 0)),
        Drum.Cowbell => Middle(0.5, new Skin(845, 0, 0.01, 0.12, 0.3, 0.1), new Skin(1266, 0, 0.01, 0.1, 0.26, 0.1)),
        Drum.Snap => Middle(0.2, new Hiss(1600, 9000, 0.0005, 0.045, 0.9), new Skin(1100, 500, 0.004, 0.03, 0.4, 0)),
        _ => throw new ArgumentOutOfRangeException(nameof(drum)),
    };

    private abstract record Layer(double Delay = 0)
    {
        /// <summary>
        /// Must add to what the buffer holds, since the layers share it.
        /// </summary>
        public abstract void Add(float[] to, int seed);
    }

    /// <summary>A tone that falls by <paramref name="Fall"/> hertz to its pitch.</summary>
    private sealed record Skin(double Hertz, double Fall, double FallTime, double Ringing, double Gain, double Drive) : Layer
    {
        /// <summary>
        /// Ignores the seed, so a skin sounds the same on both sides even within Wide.
        /// </summary>
        public override void Add(float[] to, int seed)
        {
            double place = 0;
            for (int i = 0; i < to.Length; i++)
            {
                double time = i / (double)Mixer.Rate;
                // The last factor rises to 1 within 0.4 milliseconds and softens the start. The
                // exponential leaves about 4 percent after Ringing seconds.
                double value = Math.Sin(Math.Tau * place) * Math.Exp(-time / Ringing * 3.2) * Math.Min(1, time * 2500);
                // Dividing by the second Tanh keeps a full value of 1 at 1 while quieter ones
                // grow: with a drive of 0.375, 0.5 becomes about 0.81.
                if (Drive > 0) value = Math.Tanh(value * (1 + 3 * Drive)) / Math.Tanh(1 + 3 * Drive);
                to[i] += (float)(value * Gain);
                // The pitch changes from sample to sample, so the phase is summed in turns; time
                // multiplied by the current pitch would give a wrong glide.
                place += (Hertz + Fall * Math.Exp(-time / FallTime)) / Mixer.Rate;
            }
        }
    }

    /// <summary>Noise between two pitches.</summary>
    private sealed record Hiss(double From, double To, double Attack, double Ringing, double Gain, double Delay = 0) : Layer(Delay)
    {
        public override void Add(float[] to, int seed)
        {
            // The seed joins side and lower pitch, so the three clap bursts, all from 900, start
            // from the same seed.
            var noise = new Noise(seed * 77 + (int)From);
            Filter high = new(), low = new();
            high.Tune(From);
            low.Tune(To);
            for (int i = (int)(Delay * Mixer.Rate); i < to.Length; i++)
            {
                double time = i / (double)Mixer.Rate - Delay;
                double level = time < Attack ? time / Attack : Math.Exp(-(time - Attack) / Ringing * 3.2);
                to[i] += (float)(low.Low(high.High(noise.Next())) * level * Gain);
            }
        }
    }

    /// <summary>Square tones that do not fit together, and of them only what is high and not too high.</summary>
    private sealed record Clang(double Hertz, double From, double Ringing, double Gain) : Layer
    {
        public override void Add(float[] to, int seed)
        {
            Filter high = new(), higher = new(), low = new();
            // Two equal high filters in a row cut the low part more steeply than one.
            high.Tune(From);
            higher.Tune(From);
            low.Tune(Top);
            for (int i = 0; i < to.Length; i++)
            {
                double time = i / (double)Mixer.Rate, value = 0;
                // Each square is 1 in the first half of its turn and -1 in the second. Seeds 1, 2
                // and 3 raise the pitches by 1.3, 2.6 and 3.9 percent, which sets the sides apart.
                foreach (double ratio in Metal) value += time * Hertz * ratio * (1 + seed * 0.013) % 1 < 0.5 ? 1 : -1;
                to[i] += (float)(low.Low(higher.High(high.High((float)(value / 4)))) * Math.Exp(-time / Ringing * 3.2) * Gain);
            }
        }
    }

    private static (float[], float[]) Middle(double seconds, params Layer[] layers)
    {
        float[] sound = Make(seconds, layers, 1);
        return (sound, sound);
    }

    /// <summary>Both sides differ by the given part.</summary>
    private static (float[], float[]) Wide(double seconds, double width, params Layer[] layers)
    {
        float[] middle = Make(seconds, layers, 1), left = Make(seconds, layers, 2), right = Make(seconds, layers, 3);
        for (int i = 0; i < middle.Length; i++)
        {
            // With a width of 0.25 a side keeps a quarter of its own sound and takes three
            // quarters from the middle.
            left[i] += (float)(1 - width) * (middle[i] - left[i]);
            right[i] += (float)(1 - width) * (middle[i] - right[i]);
        }
        return (left, right);
    }

    private static float[] Make(double seconds, Layer[] layers, int seed)
    {
        float[] sound = new float[(int)(seconds * Mixer.Rate)];
        foreach (var layer in layers) layer.Add(sound, seed);
        // The last hundredth of a second falls to exactly zero, so a cut-off ring does not click.
        // The buffer must be at least that long; the shortest hit has 0.1 seconds.
        int fade = Mixer.Rate / 100;
        for (int i = 0; i < fade; i++) sound[^(i + 1)] *= i / (float)fade;
        return sound;
    }
}
