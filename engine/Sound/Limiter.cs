namespace Troupe.Engine;

/// <summary>
/// Keeps the sum of all voices below full scale. It sees a block before anybody hears it, so it sinks ahead of each peak within
/// that block, delays nothing, and leaves a sum without high peaks as it is.
/// </summary>
internal sealed class Limiter
{
    /// <summary>Low enough for what rises between two samples.</summary>
    public const float Ceiling = 0.89f;

    /// <summary>A block's gains sink by no more than this from one moment to the next, where there is room before the peak.</summary>
    private const float Fall = 1f / 240;

    /// <summary>Back within a fifth of a second, slower than any bass swings.</summary>
    private const float Rise = 3f / CueFormat.Rate / 0.2f;

    private float[] gains = [];
    private float last = 1;

    public void Hold(Span<float> samples, int channels)
    {
        if (last == 1 && PeakOf(samples) <= Ceiling) return;
        int count = samples.Length / channels;
        if (gains.Length < count) gains = new float[count];
        float next = 1;
        for (int i = count - 1; i >= 0; i--)
        {
            float peak = PeakOf(samples.Slice(i * channels, channels));
            gains[i] = next = Math.Min(next + Fall, peak > Ceiling ? Ceiling / peak : 1);
        }
        for (int i = 0; i < count; i++)
        {
            last = Math.Min(gains[i], last + (1 - last) * Rise);
            // So near to full that it counts as that, or it would never rest.
            if (last > 0.9999f && gains[i] == 1) last = 1;
            foreach (ref float sample in samples.Slice(i * channels, channels)) sample *= last;
        }
    }

    private static float PeakOf(ReadOnlySpan<float> samples)
    {
        float peak = 0;
        foreach (float sample in samples) peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }
}
