namespace Troupe.World.Music;

/// <summary>Even noise from a seed: the same on every machine.</summary>
internal struct Noise(int seed)
{
    private uint state = (uint)seed * 2654435761u ^ 0x9e3779b9u | 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / int.MaxValue);
    }

    /// <summary>From 0 to 1.</summary>
    public double Part() => (Next() + 1) / 2;

    public int Below(int count) => Math.Min(count - 1, (int)(Part() * count));

    public T Pick<T>(params ReadOnlySpan<T> choices) => choices[Below(choices.Length)];
}
