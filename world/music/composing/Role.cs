namespace Troupe.World.Music;

internal enum Role
{
    /// <summary>Letters: r root, t third, f fifth, o octave, n the step to the next chord.</summary>
    Bass,

    /// <summary>x plays the chord, X accents it.</summary>
    Chords,

    /// <summary>Digits: the notes of the chord from below.</summary>
    Broken,
}
