namespace Troupe.World;

/// <summary>Rounds of equal length that follow each other without a gap, the first from <paramref name="Origin"/>.</summary>
public sealed record Recurrence(long Origin, long Length)
{
    public Round this[int number] => new(number, Origin + number * Length, Origin + (number + 1) * Length);

    public Round At(long time) => this[(int)Math.Floor((double)(time - Origin) / Length)];
}
