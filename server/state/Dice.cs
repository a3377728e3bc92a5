using System.Security.Cryptography;

namespace Troupe.Server;

/// <summary>The server's luck. Nobody can foresee it, unless it was given a seed: that is for tests and the workshop.</summary>
internal sealed class Dice(int? seed)
{
    private readonly Random? seeded = seed is { } given ? new Random(given) : null;
    private readonly Queue<double> loaded = [];

    /// <summary>From 0 to below 1, evenly.</summary>
    public double Roll()
    {
        lock (loaded)
            return loaded.TryDequeue(out double roll) ? roll
                : seeded?.NextDouble() ?? RandomNumberGenerator.GetInt32(int.MaxValue) / (double)int.MaxValue;
    }

    /// <summary>These come next; for whoever wants to see one certain outcome.</summary>
    public void Load(params ReadOnlySpan<double> rolls)
    {
        lock (loaded)
            foreach (double roll in rolls) loaded.Enqueue(roll);
    }
}
