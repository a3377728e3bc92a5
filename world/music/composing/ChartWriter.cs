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
        new(Grid: 2, Gap: 0.37, Turn: 0.5, Both: 0.5, Hold: 0.7, Density: 0.66, Steadiness: 0.45),
        new(Grid: 2, Gap: 0.185, Turn: 0.34, Both: 0.34, Hold: 0.6, Density: 1.17, Steadiness: 0.3),
        new(Grid: 1, Gap: 0.09, Turn: 0.185, Both: 0.185, Hold: 0.6, Density: 2.07, Steadiness: 0.22),
    ];

    private readonly Composition song;
    private readonly SongPlan plan;
    private readonly ChartFigure figure;
    private readonly int difficulty;
    private readonly Rules rules;
    private readonly ILookup<int, Drum> drums;

    /// <param name="Grid">Notes fall on every so many steps.</param>
    /// <param name="Gap">Seconds between two notes at least.</param>
    /// <param name="Turn">Seconds that a finger needs to come back from a flick or a hold.</param>
    /// <param name="Both">Seconds before and after a note for both hands.</param>
    /// <param name="Hold">What is sung for so many seconds, and for more than a beat, can be held.</param>
    /// <param name="Density">Notes a second at 60 beats a minute. Four times as quick a song asks for twice as many.</param>
    /// <param name="Steadiness">How much beat and claps count beside the words: beginners are led by them.</param>
    private sealed record Rules(int Grid, double Gap, double Turn, double Both, double Hold, double Density, double Steadiness);

    /// <summary>One way to hit one moment of the song.</summary>
    /// <param name="Length">0 unless it is held.</param>
    /// <param name="Line">The line of the tune that it belongs to, or -1.</param>
    private sealed record Beat(int Step, double Weight, int Line = -1, ZrDef.eNOTE_TYPE Kind = NORMAL, double Length = 0)
    {
        /// <summary>What it is worth by itself, however many notes are around it.</summary>
        public double Bonus { get; init; }

        public double End => Step + Length;
        public bool IsTap => Kind == NORMAL && Length == 0;
        public bool IsForBoth => Kind is DOUBLE or FLICK_UP_DOUBLE;

        public Beat By(double more) => this with { Weight = Weight + more };
    }

    private ChartWriter(Song song, int difficulty)
    {
        this.song = Composition.Of(song);
        this.difficulty = difficulty;
        plan = new SongPlan(song);
        figure = ChartFigure.Of(song.Id);
        rules = Difficulties[difficulty];
        drums = new Drummer(this.song).Hits.ToLookup(x => x.Step, x => x.Drum);
    }

    /// <summary>The notes of one of the three charts, in order.</summary>
    public static IReadOnlyList<ZrChartNote> Write(Song song, int difficulty) =>
        Known.GetOrAdd((song.Id, difficulty), _ => new(() => new ChartWriter(song, difficulty).Write())).Value;

    private List<ZrChartNote> Write()
    {
        var tune = Tune().ToList();
        List<Beat> beats = [.. tune.Concat(Drums([.. tune.Select(x => x.Step)])).OrderBy(x => x.Step)];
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
}
