namespace Troupe.Server;

/// <summary>An invented player: who she is. What she has reached by some day, <see cref="Producers"/> knows.</summary>
/// <param name="Zeal">How much she plays, from just above 0 to 1.</param>
/// <param name="JoinedAt">Unix seconds.</param>
internal sealed record Producer(uint Id, string Name, string Comment, double Zeal, long JoinedAt)
{
    /// <summary>A number from 0 up to 1 that is always the same for her and the occasion, and unrelated to all others.</summary>
    public double Luck(long occasion)
    {
        ulong mixed = (Id * 0x9E3779B97F4A7C15) ^ (ulong)occasion * 0xD1B54A32D192ED03;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return ((mixed ^ mixed >> 31) >> 11) / (double)(1UL << 53);
    }

    /// <summary>How far she has come, from 0 towards 1; it never falls.</summary>
    public double Progress(long now) => Zeal * (1 - Math.Exp(-Math.Max(0, now - JoinedAt) / (500.0 * World.Calendar.Day)));
}
