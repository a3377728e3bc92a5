/*
 * Compares the songs' charts by figures and prints chosen ones as text. A Chart turns what
 * ChartWriter writes for one song and difficulty into notes with step, sign, path and seconds, and
 * works out pace, holes, overlaps and shared bars from that list. Songs prints a line a song, then
 * a line a difficulty over all songs; Show lays tune and charts side by side, bar by bar.
 */
using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Music;
using static Troupe.Client.ZrDef;

namespace Troupe.Bench;

/// <summary>What players hit: the songs' charts in figures, and as text to read.</summary>
internal static class ChartBench
{
    private const int Difficulties = 3;

    /// <summary>TROUPE_BENCH_SONGS="1 9" shows those bar by bar: the tune, then the three charts, a sign for each sixteenth.</summary>
    [Measure("what is hit in songs")]
    private static void Songs()
    {
        // Unset, the variable splits into one empty string, which matches no id, so no song is
        // shown.
        string[] chosen = (Environment.GetEnvironmentVariable("TROUPE_BENCH_SONGS") ?? "").Split(' ');
        foreach (var song in Roster.Songs.Where(x => chosen.Contains($"{x.Id}"))) Show(song);

        Console.WriteLine("song    levels   notes a second at their busiest, before and from the last chorus on: DEBUT, REGULAR, PRO");
        var charts = Roster.Songs.Select(song => Enumerable.Range(0, Difficulties).Select(x => new Chart(song, x)).ToList()).ToList();
        foreach (var song in charts)
            Console.WriteLine($"{song[0].Song.Id,4}  {string.Join(' ', song[0].Plan.Levels.Select(x => $"{x,2}"))}   "
                + string.Join("  ", song.Select(x => $"{x.Pace(0, x.Climax):f1} -> {x.Pace(x.Climax, x.Plan.Length):f1}")));
        Console.WriteLine("           longest hole under words  busiest at its end  most bars that two share  notes on top of another");
        for (int i = 0; i < Difficulties; i++)
        {
            var all = charts.ConvertAll(x => x[i]);
            // Each pair is tried both ways, since Shares divides by the first chart's own bars and
            // can differ when turned round. It takes two songs at least: MaxBy throws on an empty
            // sequence of tuples.
            var (a, b) = all.SelectMany(a => all.Where(b => b != a).Select(b => (a, b))).MaxBy(x => x.a.Shares(x.b));
            int climbing = all.Count(x => x.Pace(0, x.Climax) < x.Pace(x.Climax, x.Plan.Length));
            Console.WriteLine($"{(eDIFFICULTY)i,-8}{all.Max(x => x.LongestHole()),25:f1} s{climbing,17} of {all.Count}"
                + $"{a.Shares(b),17:p0}, {a.Song.Id,2} and {b.Song.Id,2}{all.Sum(x => x.Hidden()) / (double)all.Sum(x => x.Notes.Count),24:p0}");
        }
    }

    private static void Show(Song song)
    {
        var piece = Composition.Of(song);
        var charts = Enumerable.Range(0, Difficulties).Select(x => new Chart(song, x)).ToList();
        Console.WriteLine($"== {song.Id} {song.Title}");
        for (int bar = 0; bar <= piece.Passages[^1].Bar; bar++)
        {
            int first = bar * piece.Meter.Bar;
            var tune = piece.Melody.Concat(piece.Lead).Where(x => x.Step >= first && x.Step < first + piece.Meter.Bar).ToList();
            string notes = Line(piece.Meter.Bar, tune.Select(x => (x.Step - first, 'o')));
            var words = tune.Select(x => x.Line).Distinct().Where(piece.Lyrics.ContainsKey).Select(x => piece.Lyrics[x].Text);
            var hits = charts.Select(x => x.Notes.Where(note => note.Step / piece.Meter.Bar == bar))
                .Select(x => Line(piece.Meter.Bar, x.Select(note => (note.Step - first, note.Sign))));
            // Null in a bar where no passage begins; its column then stays blank.
            var passage = piece.Passages.Find(x => x.Bar == bar);
            Console.WriteLine($"{bar,3} {passage?.Kind.ToString(),-11} {notes}   {string.Join("  ", hits)}   {string.Join(" / ", words)}");
        }
    }

    private static string Line(int length, IEnumerable<(int Place, char Sign)> signs)
    {
        // Of two notes on one step the later sign stays, and a place outside the bar throws.
        char[] line = new string('.', length).ToCharArray();
        foreach (var (place, sign) in signs) line[place] = sign;
        return new(line);
    }

    private sealed class Chart
    {
        public Chart(Song song, int difficulty)
        {
            Song = song;
            Plan = new(song);
            var meter = Composition.Of(song).Meter;
            // Looks a tick up as a step. The song's length over a bar's gives the bars, times the
            // steps in each: 60 s in bars of 2 s and 16 steps make 480. A note whose tick is on no
            // step throws in the lookup below.
            var steps = Enumerable.Range(0, (int)(Plan.Length / Plan.Bar * meter.Bar)).ToDictionary(x => meter.TickAt(x));
            double Seconds(int ticks) => ticks / (double)Meter.TicksOfABeat * meter.SecondsOfABeat;
            Notes = [.. ChartWriter.Write(song, difficulty)
                .Select(x => (steps[x.sTick], SignOf(x), x.sPath, Seconds(x.sTick), Seconds(x.sLength)))];
            // Kept as text so that two bars compare as one string: with 16 steps to the bar, notes
            // on steps 32, 36 and 40 become 0 4 8 under bar 2.
            Bars = Notes.GroupBy(x => x.Step / meter.Bar).Where(x => x.Count() > 1)
                .ToDictionary(x => x.Key, x => string.Join(' ', x.Select(note => note.Step % meter.Bar)));
        }

        public Song Song { get; }
        public SongPlan Plan { get; }
        public List<(int Step, char Sign, int Path, double Time, double Length)> Notes { get; }

        /// <summary>The rhythm of each that has one: a single note is nobody's.</summary>
        public Dictionary<int, string> Bars { get; }

        /// <summary>
        /// The hundredth of a second keeps a note right on the chorus's first beat in the later
        /// part despite rounding.
        /// </summary>
        public double Climax => Plan.Passages.First(x => x.Kind == PassageKind.LastChorus).Bar * Plan.Bar - 0.01;

        /// <summary>Notes a second in the busiest four seconds of a part.</summary>
        public double Pace(double from, double to)
        {
            var times = Notes.Where(x => x.Time >= from && x.Time < to).Select(x => x.Time).ToList();
            // The busiest stretch can be taken to begin with a note, so only those starts are
            // tried. 22 notes within 4 s give 5.5. A part without notes throws in Max.
            return times.Max(first => times.Count(x => x >= first && x < first + 4)) / 4.0;
        }

        public double LongestHole()
        {
            var meter = Composition.Of(Song).Meter;
            var sung = Composition.Of(Song).Melody.ConvertAll(x => meter.SecondsAt(x.Step));
            // A hole runs from the end of one hit to the start of the next, and counts only with a
            // melody note strictly inside.
            return Notes.Zip(Notes.Skip(1)).Select(x => (From: x.First.Time + x.First.Length, To: x.Second.Time))
                // Performances are longer than any hole.
                .Where(x => x.To - x.From < 12 && sung.Exists(note => note > x.From && note < x.To)).Max(x => x.To - x.From);
        }

        /// <summary>Notes that appear where an earlier one still waits to fly.</summary>
        public int Hidden() => Notes.Count(x => Notes.Exists(y => y.Path == x.Path && y.Time < x.Time && x.Time - y.Time < 0.5));

        /// <summary>Which part of the bars is the same in another chart, at the same place.</summary>
        public double Shares(Chart other) => Bars.Count(x => other.Bars.GetValueOrDefault(x.Key) == x.Value) / (double)Bars.Count;

        /// <summary>
        /// A flick in a chain is told by its distance from FLICK_LEFT, 0 for L and 1 for R. For the
        /// others the type is the index into one of two strings, the first for notes longer than
        /// one tick.
        /// </summary>
        private static char SignOf(ZrChartNote note) =>
            note.eFlickChain != eFLICKCHAINFLAG.FALSE ? "LR"[note.eType - eNOTE_TYPE.FLICK_LEFT]
            // By kind, as in the songs' figures.
            : (note.sLength > 1 ? "hudlr??H" : "x^v<>W?X")[(int)note.eType];
    }
}
