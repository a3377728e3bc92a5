/*
 * Turns the words of the command line into one immutable record, which the start of the program
 * uses to choose what to run. Read walks the words from left to right, and each option replaces
 * the record with a copy that has one property changed. An option that takes values moves the
 * shared index past them, so the loop goes on at the next option. Words that do not fit end the
 * reading with a FormatException, whose message is meant for the user.
 */
namespace Troupe;

/// <summary>What ./play was asked to do.</summary>
internal sealed record Options
{
    public const string Help = """
        ./play                     starts the game
          --data DIR               the game's own data folder; the game may wipe it
          --settings FILE          plays with these settings, such as the client.json of another server
          --server                 runs the local server alone
          --song ID                opens a song at once, as an agency live …
            --difficulty N           … in this difficulty, 1 to 3
            --resume                 … where it was left
          --at MOMENT              game and server begin at a named moment or a date, "2027-03-14" or "2027-03-14 03:59";
                                   without --data there is a player apart for this
          --list                   names the scenarios and the moments
          --show NAME …            plays a scenario or shows a template, again after each save under resources
            --shot FILE.png|DIR      takes the pictures without a window and ends; NAME may also be a feature, or "all"
            --sheet FILE.png         the same, and all pictures on one sheet
            --after SECONDS          … the last of each taken this long after it has come to rest
            --size WIDTHxHEIGHT      … as in a window of this size, such as 1000x750 or 1750x750
          --wander SEED            a veteran presses whatever can be pressed, until something is wrong
            --steps N                … or so many times
            --new                    … or a new player, from the tutorial on
            --show NAME …            … or from the end of each of these scenarios
          --career DAYS            a player with a plan lives so many days, by real touches, and tells of each; with --data DIR she
                                   goes on from what an earlier career has left there
          --make-sounds            writes the sounds under resources/Audio anew
          --make-title             draws the title's picture and the window's icon under resources anew
        """;

    /// <summary>What the game says to the process that makes the world for it.</summary>
    public const string MakesWorldWord = "--make-world";

    /// <summary>
    /// Seconds that a picture waits when --after is not given.
    /// </summary>
    public const double UsualAfter = 1;

    /// <summary>
    /// Names add up over several --show options, whereas the other options that take a value keep
    /// only the last one given. An empty array means that nothing was asked for.
    /// </summary>
    public string[] Show { get; init; } = [];
    public string? Sheet { get; init; }
    public string? At { get; init; }
    /// <summary>
    /// Null means not asked for, so 0 is a seed like any other; the same holds for Career.
    /// </summary>
    public int? Wander { get; init; }
    public int Steps { get; init; } = 300;
    public bool IsNew { get; init; }
    public int? Career { get; init; }
    public bool Lists { get; init; }
    public string? Shot { get; init; }
    public double After { get; init; } = UsualAfter;
    public (int Width, int Height) Size { get; init; } = (1334, 750);
    public string? Data { get; init; }
    public string? Settings { get; init; }
    public bool ServerOnly { get; init; }
    /// <summary>
    /// Only a number above 0 opens a song, so the default of 0 starts the game in the usual way.
    /// </summary>
    public int Song { get; init; }
    /// <summary>
    /// Counts from 1, unlike the game's enum; the program takes 1 off before it casts.
    /// </summary>
    public int Difficulty { get; init; } = 1;
    public bool Resume { get; init; }
    public bool MakesSounds { get; init; }
    public bool MakesTitle { get; init; }
    public bool MakesWorld { get; init; }
    public bool AsksForHelp { get; init; }

    /// <summary>Reads the words of the command line; throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            // Moves the index of the loop itself, so a value is not read again as an option. Words
            // can only run out right behind the last one, which is why words[^1] names the option
            // that lacks its value.
            string Next() => ++i < words.Length ? words[i] : throw new FormatException($"{words[^1]} needs a value");
            // Next has already moved on when parsing fails: words[i] is then the value and words[i
            // - 1] its option. "--steps ten" gives "'ten' is no value for --steps".
            T Number<T>() where T : IParsable<T> =>
                T.TryParse(Next(), null, out var number) ? number
                    : throw new FormatException($"'{words[i]}' is no value for {words[i - 1]}");
            // Runs lazily and moves the shared index as it goes. The spread in the --show arm
            // reads it to the end at once, before the loop steps on.
            IEnumerable<string> Names()
            {
                // Takes at least one name, then more up to a word that starts with a dash. For
                // "--show A B --shot x.png" it yields A and B and leaves the index on B, so that
                // the loop comes to --shot next.
                do yield return Next();
                while (i + 1 < words.Length && !words[i + 1].StartsWith('-'));
            }
            // Wants exactly two whole numbers above zero around a small x: "1750x750" gives (1750,
            // 750), while "0x750" and "10x20x30" are refused.
            static (int, int) Size(string word) =>
                word.Split('x') is [var wide, var high] && int.TryParse(wide, out int width) && int.TryParse(high, out int height)
                    && width > 0 && height > 0 ? (width, height) : throw new FormatException($"'{word}' is no size; 1000x750 is one");
            // Paths are made absolute here, so they mean the folder in which the command was given
            // even if the current directory changes later.
            options = words[i] switch
            {
                "--show" => options with { Show = [.. options.Show, .. Names()] },
                "--sheet" => options with { Sheet = Path.GetFullPath(Next()) },
                "--at" => options with { At = Next() },
                "--wander" => options with { Wander = Number<int>() },
                "--steps" => options with { Steps = Number<int>() },
                "--new" => options with { IsNew = true },
                "--career" => options with { Career = Number<int>() },
                "--list" => options with { Lists = true },
                "--shot" => options with { Shot = Path.GetFullPath(Next()) },
                "--after" => options with { After = Number<double>() },
                "--size" => options with { Size = Size(Next()) },
                "--data" => options with { Data = Path.GetFullPath(Next()) },
                "--settings" => options with { Settings = Path.GetFullPath(Next()) },
                "--server" => options with { ServerOnly = true },
                "--song" => options with { Song = Number<int>() },
                "--difficulty" => options with { Difficulty = Number<int>() },
                "--resume" => options with { Resume = true },
                "--make-sounds" => options with { MakesSounds = true },
                "--make-title" => options with { MakesTitle = true },
                MakesWorldWord => options with { MakesWorld = true },
                "--help" or "-h" => options with { AsksForHelp = true },
                _ => throw new FormatException($"'{words[i]}' is no option; --help lists them"),
            };
        }
        return options;
    }
}
