/*
 * Holds the two sides of a sound as arrays of equal length at Mixer.Rate, open to be changed in
 * place. Fade alters this very recording and returns it for chaining, while Part and ToStereo
 * copy.
 */
namespace Troupe.World.Music;

/// <summary>A finished sound in stereo.</summary>
internal sealed class Recording(int length)
{
    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];

    public int Length => Left.Length;
    public double Seconds => Length / (double)Mixer.Rate;

    /// <summary>Both sides in turn, as cue sheets take them.</summary>
    public float[] ToStereo()
    {
        float[] samples = new float[Length * 2];
        for (int i = 0; i < Length; i++)
        {
            samples[2 * i] = Left[i];
            samples[2 * i + 1] = Right[i];
        }
        return samples;
    }

    /// <summary>Fades at both ends, in seconds.</summary>
    public Recording Fade(double begin, double end)
    {
        int first = (int)(begin * Mixer.Rate), last = (int)(end * Mixer.Rate);
        for (int i = 0; i < Length; i++)
        {
            // The lower of the two ramps wins where fades overlap, and its square is applied, so
            // halfway through a fade a quarter is left. A fade of no length counts as 1, which
            // avoids dividing by zero.
            float gain = Math.Min(first > 0 ? Math.Min(1, i / (float)first) : 1, last > 0 ? Math.Min(1, (Length - i) / (float)last) : 1);
            if (gain == 1) continue;
            Left[i] *= gain * gain;
            Right[i] *= gain * gain;
        }
        return this;
    }

    /// <summary>A part of it, in seconds.</summary>
    public Recording Part(double start, double seconds)
    {
        int from = (int)(start * Mixer.Rate);
        // Cut short at the end of the recording; a start beyond that end gives a negative length
        // and throws.
        var part = new Recording(Math.Min((int)(seconds * Mixer.Rate), Length - from));
        Left.AsSpan(from, part.Length).CopyTo(part.Left);
        Right.AsSpan(from, part.Length).CopyTo(part.Right);
        return part;
    }
}
