namespace Troupe.World.Music;

/// <summary>
/// What a person wrote of a piece: key, chords and words. Words carry their reading as the game's lyrics do, so that they
/// can be sung.
/// </summary>
internal sealed record SongText(string Key, int Lift, IReadOnlyDictionary<PassageKind, Chord[][]> Chords,
    IReadOnlyDictionary<PassageKind, SungLine[]> Words)
{
    /// <param name="name">Its folder and name: "songs/1".</param>
    public static SongText Read(string name) => Parse(Source(name));

    public static string Source(string name)
    {
        using var stream = typeof(SongText).Assembly.GetManifestResourceStream($"music/{name}.txt")
            ?? throw new FileNotFoundException($"There is no world/music/{name}.txt.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private static SongText Parse(string text)
    {
        string key = "C";
        int lift = 0;
        var chords = new Dictionary<PassageKind, Chord[][]>();
        var words = new Dictionary<PassageKind, SungLine[]>();
        PassageKind kind = default;
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(':', 2, StringSplitOptions.TrimEntries);
            if (line[0] == '#') continue;
            if (parts.Length == 1) words[kind] = [.. words.GetValueOrDefault(kind, []), new SungLine(line)];
            else if (parts[0] == "key") key = parts[1];
            else if (parts[0] == "lift") lift = int.Parse(parts[1]);
            else
            {
                kind = Enum.Parse<PassageKind>(parts[0]);
                if (parts[1].Length == 0) continue;
                chords[kind] = [.. parts[1].Split(' ').Select(bar => bar.Split(',').Select(Chord.Parse).ToArray())];
            }
        }
        return new(key, lift, chords, words);
    }

    /// <summary>The chords of a passage; those without any borrow from their relatives.</summary>
    public Chord[][] ChordsOf(PassageKind kind) => Chords.TryGetValue(kind, out var own) ? own : ChordsOf(kind switch
    {
        PassageKind.SecondVerse => PassageKind.Verse,
        PassageKind.Bridge => PassageKind.Rise,
        _ => PassageKind.Chorus,
    });

    public SungLine[] WordsOf(PassageKind kind) =>
        Words.TryGetValue(kind, out var own) ? own : kind == PassageKind.LastChorus ? WordsOf(PassageKind.Chorus) : [];
}
