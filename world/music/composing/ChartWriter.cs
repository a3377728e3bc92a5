using System.Collections.Concurrent;
using Troupe.Client;
using Troupe.World.Cast;
using static Troupe.Client.ZrDef.eNOTE_TYPE;

namespace Troupe.World.Music;

/// <summary>
/// Writes what the player has to hit. All that is sung, played or struck offers itself as a <see cref="Beat"/>, in each way in which it
/// could be hit. The way through them that is worth most becomes the chart, and then the hands are told where to go.
/// </summary>
internal sealed partial class ChartWriter
{
    private const int Beginner = 0, Expert = 2;

    private static readonly ConcurrentDictionary<(int, int), Lazy<List<ZrChartNote>>> Known = new();

    private static readonly Rules[] Difficulties =
    [
        new(Grid: 2, Gap: 0.37, Turn: 0.5, Both: 0.5, Hold: 0.8, Density: 0.56, Steadiness: 0.45),
        new(Grid: 2, Gap: 0.185, Turn: 0.34, Both: 0.34, Hold: 0.7, Density: 0.95, Steadiness: 0.3),
        new(Grid: 1, Gap: 0.09, Turn: 0.24, Both: 0.2, Hold: 0.7, Density: 1.7, Steadiness: 0.15),
    ];

    private readonly Composition song;
    private readonly SongPlan plan;
    private readonly ChartFigure figure;
    private readonly int difficulty;
    private readonly Rules rules;

    /// <param name="Grid">Notes fall on every so many steps.</param>
    /// <param name="Gap">Seconds between two notes at least.</param>
    /// <param name="Turn">Seconds that a finger needs to come back from a flick or a hold.</param>
    /// <param name="Both">Seconds before and after a note for both hands.</param>
    /// <param name="Hold">What is sung for so many seconds can be held.</param>
    /// <param name="Density">Notes that a beat of the first chorus asks for.</param>
    /// <param name="Steadiness">How much beat and claps count beside the words: beginners are led by them.</param>
    private sealed record Rules(int Grid, double Gap, double Turn, double Both, double Hold, double Density, double Steadiness);

    /// <summary>One way to hit one moment of the song.</summary>
    /// <param name="Length">0 unless it is held.</param>
    /// <param name="Line">The line of the tune that it belongs to, or -1.</param>
    private sealed record Beat(int Step, double Weight, int Line = -1, ZrDef.eNOTE_TYPE Kind = NORMAL, int Length = 0)
    {
        /// <summary>What it is worth by itself, however many notes are around it.</summary>
        public double Bonus { get; init; }

        public int End => Step + Length;
        public bool IsTap => Kind == NORMAL && Length == 0;
        public bool IsForBoth => Kind is DOUBLE or FLICK_UP_DOUBLE;
    }

    private ChartWriter(Song song, int difficulty)
    {
        this.song = Composition.Of(song);
        this.difficulty = difficulty;
        plan = new SongPlan(song);
        figure = ChartFigure.Of(song.Id);
        rules = Difficulties[difficulty];
    }

    /// <summary>The notes of one of the three charts, in order.</summary>
    public static IReadOnlyList<ZrChartNote> Write(Song song, int difficulty) =>
        Known.GetOrAdd((song.Id, difficulty), _ => new(() => new ChartWriter(song, difficulty).Write())).Value;

    private List<ZrChartNote> Write()
    {
        var drums = new Drummer(song).Hits;
        var tune = Tune([.. drums.Where(x => x.Drum is Drum.Snare or Drum.Clap).Select(x => x.Step)]).ToList();
        List<Beat> beats = [.. tune.Concat(Drums(drums, [.. tune.Select(x => x.Step)])).OrderBy(x => x.Step)];
        // The hall is shown its points two seconds before a performance; by then all notes are over.
        Beat Rest(double performance) => new((int)((performance - 2.2) / plan.Bar * song.Meter.Bar), 0.5);
        // The band closes with a stroke, and so does the player.
        var stroke = new Beat(song.Passages[^1].Bar * song.Meter.Bar, 1, Kind: DOUBLE);
        return Place(
        [
            .. FindWay(beats, plan.Groove1, Rest(plan.Performance1)), .. FindWay(beats, plan.Groove2, Rest(plan.Performance2)),
            .. FindWay(beats, plan.Groove3, stroke), stroke,
        ]);
    }

    private double Time(double step) => song.Meter.SecondsAt(step);

    private int StepIn(Passage passage, int step) => step - passage.Bar * song.Meter.Bar;

    /// <summary>The last chorus and what follows it: there experts get the drummer's part, too.</summary>
    private bool IsClimax(Passage passage) => difficulty == Expert && passage.Level == 3 && passage.Bar * plan.Bar > plan.Groove3;

    // ---- what could be hit -------------------------------------------------------------------------------

    private IEnumerable<Beat> Tune(HashSet<int> snares)
    {
        // Each chorus begins with the song's title.
        int chorus = song.Passages.First(x => x.IsChorus).Bar * song.Meter.Bar;
        var title = song.Lyrics[song.Melody.First(x => x.Step >= chorus).Line].Beats.Take(4).ToList();
        foreach (var line in song.Melody.Concat(song.Lead).GroupBy(x => x.Line))
        {
            bool isTitle = song.Lyrics.TryGetValue(line.Key, out var words) && words.Beats.Take(4).SequenceEqual(title);
            SungNote before = default;
            foreach (var (i, note) in line.Index())
            {
                // Accents are where a line begins, where it leaps up and where it stays.
                double accent = (i == 0 ? 0.2 : note.Pitch > before.Pitch + 2 ? 0.1 : 0) + 0.06 * Math.Min(note.Length, 8);
                var tap = new Beat(note.Step, 0.4 + accent + Metre(note.Step), note.Line);
                char sign = isTitle ? figure.SignOf(i) : '.';
                bool isLast = i + 1 == line.Count();
                if (sign != '.') yield return Read(sign, tap, note.Length);
                else if (note.Step % rules.Grid == 0)
                    foreach (var beat in Vary(tap, note, isLast ? WayOut(before, note) : NORMAL, snares)) yield return beat;
                before = note;
            }
        }
    }

    /// <param name="wayOut">How a line's last note is flicked.</param>
    private IEnumerable<Beat> Vary(Beat tap, SungNote note, ZrDef.eNOTE_TYPE wayOut, HashSet<int> snares)
    {
        yield return tap;
        if (Time(note.End) - Time(note.Step) >= rules.Hold) yield return tap with { Length = note.Length, Weight = tap.Weight + 0.1 };
        if (wayOut != NORMAL && note.Line % 2 == 1) yield return tap with { Kind = wayOut, Weight = tap.Weight + 0.3 };

        var passage = song.PassageAt(note.Step);
        int step = StepIn(passage, note.Step), phrase = 4 * song.Meter.Bar;
        bool begins = step % phrase == 0 && passage.Level + difficulty > 2;
        bool isBackbeat = IsClimax(passage) && step % phrase < phrase / 2 && step % 8 == 4 && snares.Contains(note.Step);
        if (begins || isBackbeat) yield return tap with { Kind = DOUBLE, Weight = tap.Weight + 0.3 };
    }

    /// <summary>The way the tune goes.</summary>
    private ZrDef.eNOTE_TYPE WayOut(SungNote before, SungNote last) =>
        last.Pitch > before.Pitch ? FLICK_UP
        : last.Pitch < before.Pitch && difficulty == Expert ? FLICK_DOWN
        : last.Line % 4 == 1 ? FLICK_RIGHT : FLICK_LEFT;

    private Beat Read(char sign, Beat tap, int length)
    {
        var (kind, isHeld) = sign switch
        {
            'x' => (NORMAL, false),
            'X' => (DOUBLE, false),
            '^' => (FLICK_UP, false),
            'v' => (FLICK_DOWN, false),
            '<' => (FLICK_LEFT, false),
            '>' => (FLICK_RIGHT, false),
            'W' => (difficulty == Beginner ? FLICK_UP : FLICK_UP_DOUBLE, false),
            'h' => (NORMAL, true),
            'H' => (difficulty == Beginner ? NORMAL : DOUBLE, true),
            'u' => (FLICK_UP, true),
            'd' => (FLICK_DOWN, true),
            'r' => (FLICK_RIGHT, true),
            _ => throw new FormatException($"'{sign}' is no sign of a figure"),
        };
        // Beginners need not flick out of a hold.
        bool holds = isHeld && (difficulty > Beginner || kind == NORMAL);
        return tap with { Kind = kind, Length = holds ? length : 0, Bonus = 6 };
    }

    /// <summary>What the drums do where nobody sings; at the climax they end each fourth bar of the tune with a fill.</summary>
    private IEnumerable<Beat> Drums(List<(int Step, Drum Drum)> hits, HashSet<int> sung)
    {
        foreach (var hit in hits.Where(x => x.Step % rules.Grid == 0 && !sung.Contains(x.Step)).GroupBy(x => x.Step, x => x.Drum))
        {
            var passage = song.PassageAt(hit.Key);
            double bar = StepIn(passage, hit.Key) / (double)song.Meter.Bar;
            bool isFill = IsClimax(passage) && bar % 4 >= 3.5;
            if (isFill || !sung.Contains(hit.Key - 1) && !sung.Contains(hit.Key + 1))
                yield return new(hit.Key, hit.Max(Loudness) + 0.6 * Metre(hit.Key)) { Bonus = isFill ? 0.3 : 0 };
        }
    }

    private static double Loudness(Drum drum) => drum switch
    {
        Drum.Snare or Drum.Clap or Drum.HighTom or Drum.MidTom or Drum.LowTom => 0.35,
        Drum.Kick or Drum.Taiko => 0.3,
        Drum.Brush or Drum.Rim => 0.25,
        _ => 0.1,
    };

    private double Metre(int step)
    {
        double beat = step % song.Meter.Bar == 0 ? 0.6 : step % 8 == 0 ? 0.5 : step % 4 == 0 ? 0.4 : step % 2 == 0 ? 0.1 : 0;
        return rules.Steadiness * (beat + (figure.Leans(StepIn(song.PassageAt(step), step)) ? 2.2 : 0));
    }
}
