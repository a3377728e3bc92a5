using System.Numerics;

namespace Troupe.World.Dances;

/// <summary>
/// A value that goes from key to key, arriving on each key's beat. The ways overlap and add up, so it never has a corner.
/// Keys are added in the order of their beats.
/// </summary>
/// <param name="snap">See <see cref="Feel.Snap"/>.</param>
internal sealed class Glide(float snap)
{
    private const float Overshoot = 0.08f, WindUp = 0.05f, Settling = 0.8f, LongestWay = 2.6f;

    private readonly List<(float Beat, float Way, Vector4 Value)> keys = [];

    public void Add(float beat, Vector3 value) => Add(beat, new Vector4(value, 0));

    public void Add(float beat, Vector4 value)
    {
        float gap = keys.Count == 0 ? 1 : MathF.Max(beat - keys[^1].Beat, 0.25f);
        keys.Add((beat, float.Lerp(MathF.Min(gap * 1.25f, LongestWay), MathF.Min(gap * 1.1f, 0.72f), MathF.Sqrt(snap)), value));
    }

    /// <summary>Nothing, before there are keys.</summary>
    public Vector4 At(float beat)
    {
        if (keys.Count == 0) return default;
        int settled = Math.Max(0, Sorted.LastUpTo(keys, beat - Settling, x => x.Beat));
        var value = keys[settled].Value;
        for (int i = settled + 1; i < keys.Count && keys[i].Beat < beat + 1.5f * LongestWay; i++)
            value += (keys[i].Value - keys[i - 1].Value) * Progress(beat - keys[i].Beat, keys[i].Way);
        return value;
    }

    private float Progress(float late, float way)
    {
        // What flows is still on its way on the beat, and so never stands.
        float part = 1 + late / way - 0.15f * (1 - snap);
        float windUp = MathF.Sin(MathF.PI * Math.Clamp((part + 0.4f) / 0.7f, 0, 1));
        float over = Overshoot * snap * (1 - Turns.Smooth(late / Settling));
        return Turns.Smooth(part) * (1 + over) - WindUp * snap * windUp * windUp;
    }
}
