namespace Troupe.World.Music;

/// <summary>The last hand on a recording: everything sounds equally loud, and nothing is ever cut off.</summary>
internal static class Master
{
    /// <summary>Loudness as listeners judge it, in decibels below full scale.</summary>
    public const double SongLoudness = -14, MenuLoudness = -19, VoiceLoudness = -18;

    /// <summary>Who calls out in a live does so over the whole band.</summary>
    public const double CallLoudness = -13;

    private const float Ceiling = 0.84f;

    /// <summary>Evens out the loudness of a piece, brings it to the level and holds its peaks back.</summary>
    public static Recording Finish(Recording sound, double loudness)
    {
        Colour(sound);
        Compress(sound);
        Scale(sound, loudness - Loudness(sound));
        Limit(sound);
        // Holding peaks back takes a little loudness away.
        Scale(sound, Math.Clamp(loudness - Loudness(sound), -1, 2));
        Limit(sound);
        return sound;
    }

    /// <summary>Brings a part of a finished piece to a level of its own.</summary>
    public static Recording Level(Recording sound, double loudness)
    {
        Scale(sound, loudness - Loudness(sound));
        return sound;
    }

    /// <summary>Brings a short sound to the loudness of its loudest moment, and never over the top.</summary>
    public static Recording Place(Recording sound, double loudness)
    {
        Scale(sound, loudness - ToDecibels(Math.Max(1e-9, Steps(sound, Mixer.Rate / 20).Max())));
        Limit(sound);
        return sound;
    }

    /// <summary>Brings speech to a loudness; it has no peaks that would go over the top.</summary>
    public static float[] Level(float[] speech, double loudness)
    {
        float sum = 1e-6f, peak = 1e-6f;
        int heard = 1;
        foreach (float x in speech)
        {
            peak = Math.Max(peak, Math.Abs(x));
            if (Math.Abs(x) < 0.01f) continue;
            sum += x * x;
            heard++;
        }
        float gain = Math.Min(Ceiling / peak, (float)Math.Pow(10, loudness / 20) / MathF.Sqrt(sum / heard));
        for (int i = 0; i < speech.Length; i++) speech[i] *= gain;
        return speech;
    }

    /// <summary>The loudness of a piece, its quiet passages left out, after the broadcasters' rule.</summary>
    public static double Loudness(Recording sound)
    {
        var blocks = Blocks(sound).Where(x => x > 1e-7).ToList();
        if (blocks.Count == 0) return -70;
        double gate = blocks.Average() / 10;
        return ToDecibels(blocks.Where(x => x >= gate).Average());
    }

    private static double ToDecibels(double power) => -0.691 + 10 * Math.Log10(power);

    /// <summary>The power of every 0.4 seconds, a tenth of a second apart.</summary>
    private static List<double> Blocks(Recording sound)
    {
        double[] steps = Steps(sound, Mixer.Rate / 10);
        return steps.Length < 4 ? [steps.Average()]
            : [.. Enumerable.Range(0, steps.Length - 3).Select(i => (steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]) / 4)];
    }

    /// <summary>The power of each stretch as the ear weighs it.</summary>
    private static double[] Steps(Recording sound, int length)
    {
        double[] steps = new double[(sound.Length + length - 1) / length];
        foreach (float[] side in (float[][])[sound.Left, sound.Right])
        {
            Filter bass = new(), treble = new();
            bass.Tune(38, 2);
            treble.Tune(1500);
            for (int i = 0; i < side.Length; i++)
            {
                // Treble counts four decibels more.
                float value = bass.High(side[i]);
                value += 0.585f * treble.High(value);
                steps[i / length] += value * value / length;
            }
        }
        return steps;
    }

    private static void Scale(Recording sound, double decibels)
    {
        float gain = (float)Math.Pow(10, decibels / 20);
        for (int i = 0; i < sound.Length; i++)
        {
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
    }

    /// <summary>
    /// Brings weight, presence and air a little nearer to where listeners are used to have them, whatever the band. What
    /// nobody hears below the bass goes.
    /// </summary>
    private static void Colour(Recording sound)
    {
        // Borders in hertz, and the share of power above them that a balanced piece has.
        (double Hertz, double Share)[] parts = [(1400, 0.14), (5000, 0.03)];
        float[] gains = new float[parts.Length];
        double all = 1e-9;
        double[] above = new double[parts.Length];
        Filter rumble = new(), rumble2 = new();
        rumble.Tune(34);
        rumble2.Tune(34);
        var high = new Filter[parts.Length];
        for (int p = 0; p < parts.Length; p++) high[p].Tune(parts[p].Hertz);
        for (int i = 0; i < sound.Length; i++)
        {
            sound.Left[i] = rumble.High(sound.Left[i]);
            sound.Right[i] = rumble2.High(sound.Right[i]);
            float middle = sound.Left[i] + sound.Right[i];
            all += middle * middle;
            for (int p = 0; p < parts.Length; p++)
            {
                float part = high[p].High(middle);
                above[p] += part * part;
            }
        }
        for (int p = 0; p < parts.Length; p++)
        {
            double lack = 10 * Math.Log10(parts[p].Share * all / Math.Max(1e-9, above[p]));
            gains[p] = (float)(Math.Pow(10, Math.Clamp(lack / 2, -2.5, p == 0 ? 3 : 1.5) / 20) - 1);
        }
        foreach (float[] side in (float[][])[sound.Left, sound.Right])
        {
            Filter presence = new(), air = new();
            presence.Tune(parts[0].Hertz);
            air.Tune(parts[1].Hertz);
            for (int i = 0; i < side.Length; i++) side[i] += gains[0] * presence.High(side[i]) + gains[1] * air.High(side[i]);
        }
        Widen(sound);
    }

    /// <summary>Moves apart what is not in the middle; basses stay.</summary>
    private static void Widen(Recording sound)
    {
        var above = new Filter();
        above.Tune(220);
        for (int i = 0; i < sound.Length; i++)
        {
            float more = 0.3f * above.High(sound.Left[i] - sound.Right[i]);
            sound.Left[i] += more;
            sound.Right[i] -= more;
        }
    }

    /// <summary>Gently, so that quiet verses and full choruses live in one room.</summary>
    private static void Compress(Recording sound)
    {
        double mean = Blocks(sound).Where(x => x > 1e-7).DefaultIfEmpty(1e-7).Average() / 2;
        float power = (float)mean, threshold = (float)mean * 0.8f, gain = 1;
        float quick = (float)Math.Exp(-1 / (0.03 * Mixer.Rate)), slow = (float)Math.Exp(-1 / (0.25 * Mixer.Rate));
        for (int i = 0; i < sound.Length; i++)
        {
            float now = (sound.Left[i] * sound.Left[i] + sound.Right[i] * sound.Right[i]) / 2;
            power = now + (power - now) * (now > power ? quick : slow);
            if (i % 16 == 0) gain = power > threshold ? MathF.Pow(threshold / power, 0.2f) : 1;
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
    }

    /// <summary>Looks ahead and steps back before a peak comes.</summary>
    private static void Limit(Recording sound)
    {
        const int Ahead = 144, Parts = 16;
        int parts = sound.Length / Parts + 2;
        float[] need = new float[parts];
        Array.Fill(need, 1f);
        for (int i = 0; i < sound.Length; i++)
        {
            float peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            if (peak > Ceiling) need[i / Parts] = Math.Min(need[i / Parts], Ceiling / peak);
        }
        // The lowest gain that any near part needs; its average over the same time sinks evenly to each peak.
        const int Near = Ahead / Parts;
        float[] lowest = new float[parts];
        float held = 1;
        for (int i = 0; i < parts; i++)
        {
            float low = 1;
            for (int k = Math.Max(0, i - 1); k <= Math.Min(parts - 1, i + Near); k++) low = Math.Min(low, need[k]);
            lowest[i] = held = Math.Min(low, held + (1 - held) * 0.004f);
        }
        float[] gains = new float[parts + 1];
        for (int i = 0; i < parts; i++)
        {
            float sum = 0;
            for (int k = i - Near + 1; k <= i; k++) sum += lowest[Math.Max(0, k)];
            gains[i] = sum / Near;
        }
        gains[parts] = gains[parts - 1];
        for (int i = 0; i < sound.Length; i++)
        {
            int part = i / Parts;
            float gain = gains[part] + (gains[part + 1] - gains[part]) * (i % Parts) / Parts;
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
    }
}
