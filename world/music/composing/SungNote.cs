namespace Troupe.World.Music;

/// <summary>A note of the melody, in steps.</summary>
/// <param name="Line">Which line of the song it belongs to; notes of one line are sung in one breath.</param>
internal readonly record struct SungNote(int Step, int Length, int Pitch, Mora Mora, int Line)
{
    public int End => Step + Length;

    /// <summary>Steps at its end in which one breathes before the next line.</summary>
    public double Breath { get; init; }

    /// <summary>How long it sounds, in steps.</summary>
    public double Sound => Length - Breath;
    public double Release => Step + Sound;
}
