using System.Runtime.Intrinsics;

namespace Troupe.World.Music;

/// <summary>
/// Struck things, by one sine that shakes another: electric piano, music box, vibraphone, marimba, chimes. The hit is
/// bright and the ringing pure.
/// </summary>
/// <param name="Ratio">The shaking sine's pitch, in those of the tone.</param>
/// <param name="Depth">How bright the hit is.</param>
/// <param name="Ringing">Seconds until a tone of middle pitch has died away.</param>
internal sealed record Bell(double Ratio, double Depth, double Ringing) : IInstrument
{
    /// <summary>How much of the brightness stays after the hit.</summary>
    public double Glow { get; init; } = 0.15;

    /// <summary>How quickly the hit fades, in seconds.</summary>
    public double Hit { get; init; } = 0.12;

    /// <summary>Seconds in which a tone dies away when it is let go.</summary>
    public double Release { get; init; } = 0.35;

    /// <summary>A soft second tone, in pitches of the first: the "tine" of a piano, the lid of a box.</summary>
    public double Overtone { get; init; }

    /// <summary>Swings from side to side, five times a second.</summary>
    public double Tremolo { get; init; }
    public double Gain { get; init; } = 1;

    public Voice Play(Tone tone) => new Sounding(this, tone);

    private sealed class Sounding(Bell bell, Tone tone) : Voice
    {
        private readonly double ringing = bell.Ringing * Math.Pow(2, (64 - tone.Pitch) / 24);
        private float carrier, shaker, top, level, depth;
        private double time;

        public override bool Add(Span<float> left, Span<float> right)
        {
            double end = time + left.Length / (double)Mixer.Rate;
            double fade = Math.Exp(-end / ringing * 5 - Math.Max(0, end - tone.Seconds) / bell.Release * 5);
            if (fade < Envelope.Silence) return false;
            float next = (float)(Math.Min(1, end / 0.0015) * fade * bell.Gain * 0.32 * (0.2 + 0.8 * tone.Strength));
            float nextDepth = (float)(bell.Depth * (0.3 + 0.7 * tone.Strength) * (bell.Glow + (1 - bell.Glow) * Math.Exp(-end / bell.Hit * 3))
                * Math.Min(1, 1400 / tone.Hertz) / Math.Tau);
            if (time == 0) depth = nextDepth;
            float step = (float)(tone.Hertz / Mixer.Rate), shake = (float)(step * bell.Ratio), over = (float)(step * bell.Overtone);
            float overtone = bell.Overtone > 0 ? (float)(0.22 * Math.Min(1, 700 / tone.Hertz) * Math.Exp(-end / bell.Hit)) : 0;
            float side = (float)(bell.Tremolo * Math.Sin(Math.Tau * 4.6 * time)), toLeft = 1 - side, toRight = 1 + side;
            float grow = (next - level) / left.Length, deepen = (nextDepth - depth) / left.Length;
            var places = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
            Span<float> sound = stackalloc float[Mixer.Block];
            for (int s = 0; s < left.Length; s += 8)
            {
                var at = places + Vector256.Create((float)s);
                var shaken = Sines.Of(Vector256.Create(shaker) + at * shake) * (Vector256.Create(depth) + at * deepen);
                var value = Sines.Of(Vector256.Create(carrier) + at * step + shaken);
                if (overtone > 0) value += Sines.Of(Vector256.Create(top) + at * over) * overtone;
                (value * (Vector256.Create(level) + at * grow)).CopyTo(sound[s..]);
            }
            for (int s = 0; s < left.Length; s++)
            {
                left[s] += sound[s] * toLeft;
                right[s] += sound[s] * toRight;
            }
            carrier = (carrier + step * left.Length) % 1;
            shaker = (shaker + shake * left.Length) % 1;
            top = (top + over * left.Length) % 1;
            level = next;
            depth = nextDepth;
            time = end;
            return true;
        }
    }
}
