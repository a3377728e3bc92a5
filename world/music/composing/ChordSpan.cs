namespace Troupe.World.Music;

/// <summary>A chord in time, in steps.</summary>
/// <param name="IsSilent">The band rests, and whoever sings is alone.</param>
internal readonly record struct ChordSpan(int Step, int Length, Chord Chord, bool IsSilent = false)
{
    public int End => Step + Length;
}
