namespace Troupe.World.Music;

/// <summary>A chord in time, in steps.</summary>
internal readonly record struct ChordSpan(int Step, int Length, Chord Chord)
{
    public int End => Step + Length;
}
