namespace Troupe.Server;

/// <summary>How often something was done in the round that began at <paramref name="Start"/>.</summary>
public readonly record struct Tally(long Start, int Count)
{
    /// <summary>Every other round starts afresh.</summary>
    public int CountIn(World.Round round) => Start == round.Start ? Count : 0;

    public Tally Add(World.Round round, int times) => new(round.Start, CountIn(round) + times);
}
