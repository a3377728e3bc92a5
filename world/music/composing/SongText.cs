namespace Troupe.World.Music;

/// <summary>
/// What a person wrote of a piece: key, chords, words and band. Words carry their reading as the game's lyrics do, so that they
/// can be sung.
/// </summary>
internal sealed record SongText(string Key, int Lift, int Beats, string Band,
    IReadOnlyDictionary<PassageKind, Chord[][]> Chords, IReadOnlyDictionary<PassageKind, SungLine[]> Words)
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
        string key = "C", band = "";
        int lift = 0, beats = 4;
        var chords = new Dictionary<PassageKind, Chord[][]>();
        var words = new Dictionary<PassageKind, SungLine[]>();
        PassageKind kind = default;
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(':', 2, StringSplitOptions.TrimEntries);
            if (line[0] == '#') continue;
            if (parts.Length == 1) words[kind] = [.. words.GetValueOrDefault(kind, []), new SungLine(line, 4 * beats)];
            else if (parts[0] == "key") key = parts[1];
            else if (parts[0] == "lift") lift = int.Parse(parts[1]);
            else if (parts[0] == "beats") beats = int.Parse(parts[1]);
            else if (parts[0] == "band") band = parts[1];
            else
            {
                kind = Enum.Parse<PassageKind>(parts[0]);
                if (parts[1].Length == 0) continue;
                chords[kind] = [.. parts[1].Split(' ').Select(bar => bar.Split(',').Select(Chord.Parse).ToArray())];
            }
        }
        return new(key, lift, beats, band, chords, words);
    }

    /// <summary>The chords of a passage; those without any borrow from their relatives, and a piece ends on its tonic.</summary>
    public Chord[][] ChordsOf(PassageKind kind) => Chords.TryGetValue(kind, out var own) ? own : kind switch
    {
        PassageKind.SecondVerse => ChordsOf(PassageKind.Verse),
        PassageKind.Bridge => ChordsOf(PassageKind.Rise),
        PassageKind.End => [[Chord.Parse(Key)]],
        PassageKind.Intro when Words.ContainsKey(PassageKind.Hook) => ChordsOf(PassageKind.Hook),
        _ => ChordsOf(PassageKind.Chorus),
    };

    public SungLine[] WordsOf(PassageKind kind) => Words.TryGetValue(kind, out var own) ? own : kind switch
    {
        PassageKind.LastChorus => WordsOf(PassageKind.Chorus),
        PassageKind.Intro when !Chords.ContainsKey(kind) => WordsOf(PassageKind.Hook),
        _ => [],
    };
}
