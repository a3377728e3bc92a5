namespace Troupe.World.Music;

/// <summary>The notes of a key, from its name: "D", "F#m".</summary>
internal sealed record Scale(int Tonic, bool IsMinor)
{
    private static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11], Minor = [0, 2, 3, 5, 7, 8, 10];

    public static Scale Parse(string key) => new(Chord.NoteOf(key, out int length), key.Length > length && key[length] == 'm');

    public Scale Lift(int steps) => new((Tonic + steps) % 12, IsMinor);

    public bool Has(int pitch) => (IsMinor ? Minor : Major).Contains((pitch - Tonic + 120) % 12);

    /// <summary>The pitch of a degree, from 0, when the tonic is the first one at or above <paramref name="low"/>.</summary>
    public int PitchOf(int degree, int low)
    {
        int octave = (int)Math.Floor(degree / 7.0);
        return low + (Tonic - low % 12 + 12) % 12 + 12 * octave + (IsMinor ? Minor : Major)[degree - 7 * octave];
    }

    /// <summary>Whether a tune may touch the pitch over a chord: all of the key, but nothing beside a note that the chord changed.</summary>
    public bool Fits(int pitch, Chord chord)
    {
        if (chord.Has(pitch)) return true;
        return Has(pitch) && !chord.Notes.Any(x => !Has(x) && Apart(x, pitch) == 1);
    }

    private static int Apart(int a, int b) => Math.Min((a - b + 120) % 12, (b - a + 120) % 12);
}
