namespace Troupe.World.Music;

/// <summary>
/// One of the band, and what she plays in quiet, middle and full passages (levels 0 to 3), a character a sixteenth:
/// "-" holds on, "." rests. See <see cref="Role"/> for the rest.
/// </summary>
/// <param name="Level">Decibels beside the singer.</param>
internal sealed record Player(string Name, Role Role, IInstrument Instrument, double Level, string[] Patterns)
{
    public double Pan { get; init; }
    public double Room { get; init; } = 0.15;
    public double Duck { get; init; }

    /// <summary>The lowest note of its chords.</summary>
    public int Low { get; init; } = 55;

    /// <summary>Seconds between the notes of a chord, as a hand strums.</summary>
    public double Strum { get; init; }
    public IEffect[] Effects { get; init; } = Role == Role.Chords ? [new Chorus(0.45)] : [];
}
