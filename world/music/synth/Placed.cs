/*
 * Wraps a voice and weighs its two sides, so that single voices of a track can stand apart.
 */
namespace Troupe.World.Music;

/// <summary>A voice at its own place between left, -1, and right.</summary>
internal sealed class Placed(Voice voice, double side, double gain) : Voice
{
    private readonly float toLeft = (float)(gain * Math.Sqrt(1 - side)), toRight = (float)(gain * Math.Sqrt(1 + side));

    public override bool Add(Span<float> left, Span<float> right)
    {
        Span<float> l = stackalloc float[left.Length], r = stackalloc float[left.Length];
        // The inner voice adds to what it finds, so it needs silent buffers of its own before its
        // sides are weighed.
        l.Clear();
        r.Clear();
        bool goesOn = voice.Add(l, r);
        for (int i = 0; i < l.Length; i++)
        {
            left[i] += l[i] * toLeft;
            right[i] += r[i] * toRight;
        }
        return goesOn;
    }
}
