namespace Troupe.World.Music;

/// <summary>A string that is plucked and loses its brightness as it rings: guitar, harp, a festival's lute.</summary>
/// <param name="Ringing">Seconds until a string of middle pitch has died away.</param>
/// <param name="Brightness">From 0, a thumb on a bass, to 1, a pick at the bridge.</param>
internal sealed record PluckedString(double Ringing, double Brightness) : IInstrument
{
    /// <summary>Where it is plucked, as part of its length.</summary>
    public double Place { get; init; } = 0.18;
    public double Release { get; init; } = 0.12;

    /// <summary>What the body adds around this pitch; 0 for none.</summary>
    public double Body { get; init; }
    public double Gain { get; init; } = 1;

    /// <summary>How much each pluck differs from the next, beside a string's own shape of about 1.</summary>
    private const float Unevenness = 0.25f;

    public Voice Play(Tone tone) => new Sounding(this, tone);

    private sealed class Sounding : Voice
    {
        private readonly PluckedString kind;
        private readonly Tone tone;
        private readonly float[] line;
        private readonly float bend, keep, soften, loudness;
        private Filter body;
        private int at;
        private float last, earlier, level = 1;
        private double time;

        public Sounding(PluckedString kind, Tone tone)
        {
            this.kind = kind;
            this.tone = tone;
            // Softening delays by half a sample or less; the rest of the period is a line and a bend between samples.
            soften = (float)(0.5 - 0.42 * kind.Brightness * (0.6 + 0.4 * tone.Strength));
            double period = Mixer.Rate / tone.Hertz - soften;
            int length = Math.Max(2, (int)(period - 0.2));
            double rest = period - length;
            bend = (float)((1 - rest) / (1 + rest));
            keep = (float)Math.Pow(0.001, 1 / (tone.Hertz * kind.Ringing * Math.Pow(2, (52 - tone.Pitch) / 30)));
            loudness = (float)(kind.Gain * 0.5 * (0.25 + 0.75 * tone.Strength));
            line = new float[length];
            Pluck();
            body.Tune(kind.Body > 0 ? kind.Body : 200, 0.9);
        }

        private void Pluck()
        {
            var noise = new Noise(tone.Seed * 31 + (int)tone.Pitch);
            var pick = new Filter();
            pick.Tune(900 + 9000 * kind.Brightness * tone.Strength + tone.Hertz);
            float[] raw = new float[line.Length];
            // Noise alone would make some notes boom and others vanish. The second round is without the filter's beginning.
            float[] shape = Wave.Pluck.For(tone.Hertz);
            for (int i = -raw.Length; i < raw.Length; i++)
            {
                int place = (i + raw.Length) % raw.Length;
                float value = pick.Low(Wave.Read(shape, place / (float)raw.Length) + Unevenness * noise.Next());
                if (i >= 0) raw[place] = value;
            }
            // A string plucked at a fifth of its length lacks every fifth overtone.
            int back = Math.Max(1, (int)(kind.Place * raw.Length));
            double power = 1e-6, mean = 0;
            for (int i = 0; i < raw.Length; i++)
            {
                line[i] = raw[i] - raw[(i + raw.Length - back) % raw.Length];
                mean += line[i] / raw.Length;
                power += line[i] * line[i];
            }
            float scale = (float)(0.4 / Math.Sqrt(power / raw.Length));
            for (int i = 0; i < raw.Length; i++) line[i] = (line[i] - (float)mean) * scale;
        }

        public override bool Add(Span<float> left, Span<float> right)
        {
            double end = time + left.Length / (double)Mixer.Rate;
            float next = end > tone.Seconds ? (float)Math.Exp(-(end - tone.Seconds) / kind.Release * 5) : 1;
            if (next < Envelope.Silence || end > kind.Ringing * 3) return false;
            float grow = (next - level) / left.Length;
            for (int s = 0; s < left.Length; s++)
            {
                level += grow;
                float value = line[at];
                float softer = keep * ((1 - soften) * value + soften * last);
                last = value;
                // An all-pass of first order: the part of the period that is no whole sample.
                float tuned = bend * softer + earlier;
                earlier = softer - bend * tuned;
                line[at] = tuned;
                if (++at == line.Length) at = 0;
                if (kind.Body > 0) value += 0.8f * body.Band(value);
                value *= level * loudness;
                left[s] += value;
                right[s] += value;
            }
            level = next;
            time = end;
            return true;
        }
    }
}
