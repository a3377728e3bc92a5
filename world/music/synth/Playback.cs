/*
 * Adds stored samples block by block and ends with them: 100 samples fill one block of 64, then 36
 * of the next, which returns false.
 */
namespace Troupe.World.Music;

/// <summary>A finished sound, played as it is.</summary>
internal sealed class Playback(float[] left, float[] right, float gain) : Voice
{
    private int at;

    public override bool Add(Span<float> toLeft, Span<float> toRight)
    {
        int count = Math.Min(toLeft.Length, left.Length - at);
        for (int i = 0; i < count; i++)
        {
            toLeft[i] += left[at + i] * gain;
            toRight[i] += right[at + i] * gain;
        }
        at += count;
        return at < left.Length;
    }
}
