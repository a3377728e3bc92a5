/*
 * Parses the embedded story files into shelves and episodes, and refuses any mistake with file and
 * line. The constructor queues the meaningful rows and reads heading by heading; ReadEpisode
 * consumes rows up to the next heading and turns each into a beat. Rows must be taken through
 * Take, since it sets the line number that beats and error messages use. All parses every file
 * once, on first use.
 */
using System.Text.RegularExpressions;
using Troupe.World.Art;

namespace Troupe.World.Stories;

/// <summary>A file of scenes, as the README beside it describes them.</summary>
internal sealed partial class Screenplay
{
    private const int LongestLine = 90, LongestAnswer = 24;

    /// <summary>
    /// Sorted by ordinal comparison, so the order is the same under every culture. A mistake in one
    /// file makes All fail for all of them, and Lazy throws it again on later calls.
    /// </summary>
    private static readonly Lazy<List<Screenplay>> Written = new(() =>
    [
        .. typeof(Screenplay).Assembly.GetManifestResourceNames().Order(StringComparer.Ordinal)
            .Where(name => name.StartsWith("stories/", StringComparison.Ordinal) && !name.Contains("/gallery/"))
            .Select(name => new Screenplay(name, ReadText(name))),
    ]);

    private int line;

    /// <exception cref="FormatException">With file and line.</exception>
    public Screenplay(string file, string text)
    {
        File = file;
        Folder = Path.GetFileName(Path.GetDirectoryName(file))!;
        // 'stories/main/1.txt' gives folder 'main' and number 1; a name that is no number gives 0.
        Number = int.TryParse(Path.GetFileNameWithoutExtension(file), out int number) ? number : 0;
        // Rows are numbered before blank ones and '#' comments are dropped, so messages still
        // point at the true line. What remains has at least one character, which the tests of the
        // first character rely on.
        var rows = new Queue<(int Index, string Text)>(text.Split('\n').Select(x => x.Trim()).Index().Where(x => x.Item is [not '#', ..]));
        while (rows.Count > 0)
        {
            string heading = Take(rows);
            string[] fields = heading.TrimStart('=').Split('|', StringSplitOptions.TrimEntries);
            // '== title | place | idols' describes the shelf; '= before 2 | title' opens a scene.
            if (heading.StartsWith("==") && fields is [var title, var place, var idols])
                Shelf = (title, OneOf(place, Pictures.Places), [.. idols.Split(' ').Select(name => Who(name).Id)]);
            else if (heading[0] == '=' && fields is [var what, var name]) ReadEpisode(rows, what.Split(' '), name);
            else throw Mistake("a scene begins with '= kind number | title'");
        }
    }

    public static IReadOnlyList<Screenplay> All => Written.Value;

    public static IEnumerable<Episode> AllEpisodes => All.SelectMany(play => play.Episodes);

    public string File { get; }
    public string Folder { get; }

    /// <summary>The file's name, where that is a number.</summary>
    public int Number { get; }

    /// <summary>The name and picture of a shelf of its own.</summary>
    public (string Title, string Place, int[] Idols)? Shelf { get; }

    public List<Episode> Episodes { get; } = [];

    public static string ReadText(string name)
    {
        using var reader = new StreamReader(typeof(Screenplay).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    private void ReadEpisode(Queue<(int Index, string Text)> rows, string[] what, string title)
    {
        if (what is not [var word, var digits] || !Enum.TryParse(word, true, out EpisodeKind kind) || !int.TryParse(digits, out int number))
            throw Mistake($"'{string.Join(' ', what)}' is no kind of scene with a number");
        // Copied before the loop below takes the rows away. Comments and blank lines are already
        // gone, so editing them leaves the text unchanged.
        string text = string.Join('\n', rows.Select(x => x.Text).TakeWhile(x => x[0] != '=').Prepend(title));
        var beats = new List<Beat>();
        // The choice being written, or null outside one. While it is set, beats go to its latest
        // answer.
        Choice? open = null;
        while (rows.TryPeek(out var next) && next.Text[0] != '=')
        {
            string row = Take(rows);
            // A lone '?' joins the answers again. It also fails where no choice is open.
            if (row == "?") open = open is { Branches.Count: 2 or 3 } ? null : throw Mistake("a choice has two or three answers");
            else if (row[0] == '?')
            {
                // The first '?words' row opens the choice, and the following ones add answers to
                // it.
                if (open is null) beats.Add(open = new Choice(line, []));
                open.Branches.Add((new Speech(line, Speaker.Producer, null, Words(row[1..], LongestAnswer)), []));
            }
            else
            {
                var beat = row[0] == '@' ? ReadDirection(row[1..].Split(' ')) : ReadSpeech(row);
                // Place, music and air may only change where all answers run together.
                if (open is not null && beat is Direction { Kind: "place" or "music" or "air" }) throw Mistake("join the answers first");
                (open?.Branches[^1].Beats ?? beats).Add(beat);
            }
        }
        if (open is not null) throw Mistake("the choice is not joined again");
        // Radio scenes are only heard and need no place.
        if (kind != EpisodeKind.Radio && beats is not [Direction { Kind: "place" }, ..]) throw Mistake("the scene lacks a first @place");
        Episodes.Add(new Episode(this, kind, number, Words(title, LongestLine), beats, text));
    }

    private Beat ReadDirection(string[] words) => words switch
    {
        ["place", var place] => new Direction(line, "place", OneOf(place, StoryPictures.Places)),
        ["music", var music] => new Direction(line, "music", OneOf(music, [.. StorySounds.Music.Keys, "stop"])),
        ["sound", var sound] => new Direction(line, "sound", OneOf(sound, StorySounds.Effects.Keys)),
        ["air", var air] => new Direction(line, "air", OneOf(air, ["petals", "snow", "rain", "sparks", "bubbles", "none"])),
        ["shake" or "flash" or "pause"] => new Direction(line, words[0], ""),
        ["enter", var name, .. var face] => new Entrance(line, WhoIsShown(name), FaceOf(face.FirstOrDefault("normal"))),
        ["leave", var name] => new Entrance(line, WhoIsShown(name), null),
        _ => throw Mistake($"'@{string.Join(' ', words)}' is no direction"),
    };

    /// <summary>
    /// Without a face the mood stays null, which keeps the one she has.
    /// </summary>
    private Speech ReadSpeech(string row) => SpeechLine().Match(row) is { Success: true, Groups: var parts }
        ? new Speech(line, Who(parts[1].Value), parts[2].Success ? FaceOf(parts[2].Value) : null, Words(parts[3].Value, LongestLine))
        : throw Mistake("a line is 'name face: words'");

    private string Take(Queue<(int Index, string Text)> rows)
    {
        // Stored indices start at 0, lines at 1. Mistakes found after a scene's last row, such as
        // an unjoined choice, therefore name that row.
        line = rows.Peek().Index + 1;
        return rows.Dequeue().Text;
    }

    private Speaker Who(string name) => Speaker.Find(name) ?? throw Mistake($"who is '{name}'?");

    private Speaker WhoIsShown(string name) => Who(name) is { IsShown: true } who ? who : throw Mistake($"'{name}' cannot be shown");

    private Mood FaceOf(string word) => Enum.TryParse(word, true, out Mood face) ? face : throw Mistake($"'{word}' is no face");

    private string OneOf(string word, IEnumerable<string> known) =>
        known.Contains(word) ? word : throw Mistake($"'{word}' is none of: {string.Join(' ', known)}");

    /// <summary>
    /// The length is counted after trimming and with each '/' as one character; only then does '/'
    /// become a line break. The half-width signs are refused rather than escaped.
    /// </summary>
    private string Words(string text, int longest) => text.Trim() switch
    {
        { Length: 0 } => throw Mistake("the words are missing"),
        var words when words.Length > longest => throw Mistake($"{words.Length} characters are more than {longest}"),
        var words when words.AsSpan().ContainsAny(",=\"{<") => throw Mistake("punctuation must be full-width"),
        var words => words.Replace('/', '\n'),
    };

    private FormatException Mistake(string what) => new($"{File}({line}): {what}");

    /// <summary>
    /// Name up to the first space or colon, then an optional face in small letters, then all after
    /// the colon, further colons included.
    /// </summary>
    [GeneratedRegex("^([^ :]*)(?: ([a-z]+))?:(.*)$")]
    private static partial Regex SpeechLine();
}
