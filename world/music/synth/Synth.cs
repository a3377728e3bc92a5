/*
 * Plays a Tone by giving it a Sounding of its own, which reads its settings from the record and
 * keeps what moves: wave positions, filters, noise, level and time. Each Add works out loudness,
 * pitch and cutoff once for the block, sums the detuned waves in scratch buffers, adds sub and
 * breath, then filters, applies the level and mixes into the output. That state runs on from block
 * to block, so the calls must follow each other in time.
 */
using System.Runtime.Intrinsics;

namespace Troupe.World.Music;

/// <summary>
/// The classic synthesizer: waves beside each other, a filter that opens with each tone, slow vibrato. Basses, pads,
/// strings, brass, flutes and most leads are settings of it.
/// </summary>
internal sealed record Synth(Wave Wave, Envelope Loudness) : IInstrument
{
    /// <summary>Waves that sound together, <see cref="Detune"/> cents apart from end to end and spread over both sides.</summary>
    public int Unison { get; init; } = 1;
    public double Detune { get; init; } = 14;
    public double Width { get; init; } = 0.7;

    /// <summary>A sine beneath the waves, for weight.</summary>
    public double Sub { get; init; }
    public double Breath { get; init; }

    /// <summary>The filter's rest in hertz; it follows the pitch by half and begins <see cref="Sweep"/> octaves higher.</summary>
    public double Cutoff { get; init; } = 9000;
    public double Sweep { get; init; }
    public double SweepTime { get; init; } = 0.2;
    public double Ring { get; init; } = 1.3;

    /// <summary>In cents, after a moment.</summary>
    public double Vibrato { get; init; }

    /// <summary>Half tones from which it slides into the pitch.</summary>
    public double Scoop { get; init; }
    public double Gain { get; init; } = 1;

    public Voice Play(Tone tone) => new Sounding(this, tone);

    private sealed class Sounding : Voice
    {
        private readonly Synth synth;
        private readonly Tone tone;
        private readonly float[] places, lefts, rights;
        private readonly double[] tunings;
        private readonly float[] table, sine = Wave.Sine.For(100);
        private LowPass leftFilter, rightFilter;
        private Filter breathFilter;
        private Noise noise;
        private float subPlace, level;
        private double time;

        public Sounding(Synth synth, Tone tone)
        {
            this.synth = synth;
            this.tone = tone;
            noise = new Noise(tone.Seed + (int)(tone.Pitch * 100));
            table = synth.Wave.For(tone.Hertz);
            int count = synth.Unison;
            places = new float[count];
            lefts = new float[count];
            rights = new float[count];
            tunings = new double[count];
            // The waves begin at random places, so their powers add rather than their heights;
            // dividing by the root keeps the loudness about even. With four waves each gets half.
            double share = synth.Gain * 0.3 / Math.Sqrt(count);
            for (int i = 0; i < count; i++)
            {
                // Runs from -1 to 1: three waves get -1, 0 and 1, which at a Detune of 14 puts
                // them 7 cents below, on and 7 cents above the pitch.
                double side = count == 1 ? 0 : 2.0 * i / (count - 1) - 1;
                places[i] = count == 1 ? 0 : (float)noise.Part();
                tunings[i] = Math.Pow(2, side * synth.Detune / 2400);
                // The squares of both gains have the same sum for any side, so spreading moves a
                // wave without changing its power. Width must lie between -1 and 1, or the root of
                // a negative number gives NaN.
                lefts[i] = (float)(share * Math.Sqrt(1 - side * synth.Width));
                rights[i] = (float)(share * Math.Sqrt(1 + side * synth.Width));
            }
        }

        public override bool Add(Span<float> left, Span<float> right)
        {
            double end = time + left.Length / (double)Mixer.Rate;
            float next = (float)(synth.Loudness.At(end, tone.Seconds) * (0.25 + 0.75 * tone.Strength));
            // Both conditions matter: a tone can be silent at the start of its attack too, and
            // must not end there.
            if (next < Envelope.Silence && time > tone.Seconds) return false;

            // Starts at the full Scoop, above the pitch if positive and below if negative; a tenth
            // of a second later about 6 percent is left.
            double bend = synth.Scoop * Math.Exp(-time * 28);
            if (synth.Vibrato > 0)
                bend += synth.Vibrato / 100 * Math.Clamp((time - 0.22) * 3, 0, 1) * Math.Sin(Math.Tau * 5.4 * time + tone.Seed);
            double hertz = Tone.HertzOf(tone.Pitch + bend);
            double opening = synth.Sweep * tone.Strength * Math.Exp(-time / synth.SweepTime * 3);
            double cutoff = synth.Cutoff * Math.Sqrt(hertz / 260) * Math.Pow(2, opening);
            leftFilter.Tune(cutoff, synth.Ring);
            rightFilter.TuneLike(leftFilter);

            // Rounded up to whole vectors.
            Span<float> l = stackalloc float[left.Length + 7 & ~7], r = stackalloc float[l.Length];
            // The tone is built apart from left and right, which may already hold other voices
            // that must not pass through these filters.
            l.Clear();
            r.Clear();
            for (int i = 0; i < places.Length; i++)
            {
                float place = places[i], step = (float)(hertz * tunings[i] / Mixer.Rate), toLeft = lefts[i], toRight = rights[i];
                var steps = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7) * step;
                for (int s = 0; s < l.Length; s += 8)
                {
                    var value = Wave.Read(table, steps + Vector256.Create(place + s * step));
                    (Vector256.Create<float>(l[s..]) + value * toLeft).CopyTo(l[s..]);
                    (Vector256.Create<float>(r[s..]) + value * toRight).CopyTo(r[s..]);
                }
                // Advances by the samples really used, not the padded length, so the next block
                // joins without a jump; whole periods are dropped to keep the float precise.
                places[i] = (place + left.Length * step) % 1;
            }
            if (synth.Sub > 0) AddSub(l, r, (float)(hertz / Mixer.Rate));
            if (synth.Breath > 0) AddBreath(l, r, hertz);
            float grow = (next - level) / left.Length;
            // A single wave sits in the middle, so l and r are equal and one filter does for both.
            if (places.Length == 1)
                for (int s = 0; s < left.Length; s++)
                {
                    level += grow;
                    float value = leftFilter.Next(l[s]) * level;
                    left[s] += value;
                    right[s] += value;
                }
            else
                for (int s = 0; s < left.Length; s++)
                {
                    level += grow;
                    left[s] += leftFilter.Next(l[s]) * level;
                    right[s] += rightFilter.Next(r[s]) * level;
                }
            level = next;
            time = end;
            return true;
        }

        private void AddSub(Span<float> l, Span<float> r, float step)
        {
            float amount = (float)(synth.Sub * 0.3 * synth.Gain);
            for (int s = 0; s < l.Length; s++)
            {
                float value = Wave.Read(sine, subPlace) * amount;
                l[s] += value;
                r[s] += value;
                subPlace += step;
                if (subPlace >= 1) subPlace -= 1;
            }
        }

        private void AddBreath(Span<float> l, Span<float> r, double hertz)
        {
            breathFilter.Tune(hertz * 3, 0.8);
            // Begins as a puff at 1.35 times Breath and settles towards 0.35 times.
            float amount = (float)(synth.Breath * (0.35 + Math.Exp(-time * 25)));
            for (int s = 0; s < l.Length; s++)
            {
                float value = breathFilter.Band(noise.Next()) * amount;
                l[s] += value;
                r[s] += value;
            }
        }
    }
}
