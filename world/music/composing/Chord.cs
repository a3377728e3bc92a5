namespace Troupe.World.Music;

/// <summary>A chord by its name: "F#m7", "A/C#". Notes are half tones above C, from 0 to 11.</summary>
internal sealed record Chord(int Root, int[] Notes, int Bass)
{
    /// <summary>".": the band holds its breath, and the chord before still counts.</summary>
    public static readonly Chord Silence = new(0, [], 0);

    private static readonly (string Name, int[] Steps)[] Kinds =
    [
        ("m7b5", [0, 3, 6, 10]), ("7sus4", [0, 5, 7, 10]), ("dim7", [0, 3, 6, 9]), ("add9", [0, 2, 4, 7]),
        ("sus4", [0, 5, 7]), ("sus2", [0, 2, 7]), ("dim", [0, 3, 6]), ("aug", [0, 4, 8]),
        ("M7", [0, 4, 7, 11]), ("M9", [0, 2, 4, 7, 11]), ("m7", [0, 3, 7, 10]), ("m9", [0, 2, 3, 7, 10]),
        ("m6", [0, 3, 7, 9]), ("m", [0, 3, 7]), ("7", [0, 4, 7, 10]), ("9", [0, 2, 4, 7, 10]),
        ("6", [0, 4, 7, 9]), ("5", [0, 7]), ("", [0, 4, 7]),
    ];

    public static Chord Parse(string name)
    {
        if (name == ".") return Silence;
        string[] parts = name.Split('/');
        int root = NoteOf(parts[0], out int length);
        string kind = parts[0][length..];
        int[] steps = Kinds.FirstOrDefault(x => x.Name == kind).Steps ?? throw new FormatException($"'{name}' is no chord");
        return new(root, [.. steps.Select(x => (root + x) % 12)], parts.Length > 1 ? NoteOf(parts[1], out _) : root);
    }

    /// <summary>The note that a name begins with.</summary>
    public static int NoteOf(string name, out int length)
    {
        int note = "C D EF G A B".IndexOf(name[0]);
        length = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return (note + (length == 1 ? 0 : name[1] == '#' ? 1 : 11)) % 12;
    }

    public Chord Lift(int steps) => new((Root + steps) % 12, [.. Notes.Select(x => (x + steps) % 12)], (Bass + steps) % 12);

    /// <summary>Chords are equal when they sound alike.</summary>
    public bool Equals(Chord? other) => other is not null && Bass == other.Bass && Notes.SequenceEqual(other.Notes);

    public override int GetHashCode() => HashCode.Combine(Root, Bass, Notes.Length);

    public bool Has(int pitch) => Notes.Contains(pitch % 12);
}
