/*
 * Plays a pitch gliding from one frequency to another, block by block, until its length is used
 * up. Each Add sets frequency and target loudness once for the block; the sample loop then reads
 * the wave or, without one, sends noise through two band filters in a row. Position, level, time
 * and filters carry over between calls, so blocks must come in order.
 */
namespace Troupe.World.Music;

/// <summary>A pitch that travels: noise for wind, cloth and steam, a wave for whistles and lasers.</summary>
/// <param name="peak">When it is loudest, as part of its length.</param>
internal sealed class Sweep(Wave? wave, double from, double to, double seconds, double peak, double gain, int seed) : Voice
{
    private Filter filter, second;
    private Noise noise = new(seed + 1);
    private float place, level;
    private double time;

    public override bool Add(Span<float> left, Span<float> right)
    {
        if (time >= seconds) return false;
        double part = time / seconds, hertz = from * Math.Pow(to / from, part);
        time += left.Length / (double)Mixer.Rate;
        double after = Math.Min(1, time / seconds);
        // Rises to full at the peak and falls to zero at the end: with a peak of 0.25, half way
        // through gives (0.5 / 0.75)^1.4, about 0.57.
        double swell = after < peak ? Math.Pow(after / Math.Max(0.001, peak), 1.6) : Math.Pow((1 - after) / Math.Max(0.001, 1 - peak), 1.4);
        float next = (float)(swell * gain), grow = (next - level) / left.Length;
        if (wave is null)
        {
            filter.Tune(hertz, 0.5);
            second.Tune(hertz * 1.15, 0.7);
        }
        float[]? table = wave?.For(hertz);
        float step = (float)(hertz / Mixer.Rate);
        for (int i = 0; i < left.Length; i++)
        {
            level += grow;
            float value;
            if (table is null) value = second.Band(filter.Band(noise.Next())) * 2.2f;
            else
            {
                value = Wave.Read(table, place) * 0.35f;
                place += step;
                place -= (int)place;
            }
            left[i] += value * level;
            right[i] += value * level;
        }
        return true;
    }
}
