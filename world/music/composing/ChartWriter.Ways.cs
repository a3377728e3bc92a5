using Troupe.Client;

namespace Troupe.World.Music;

/// <content>Which of the beats become notes.</content>
internal sealed partial class ChartWriter
{
    /// <summary>What it costs to be faster or slower than a passage asks for.</summary>
    private const double Haste = 0.5, Idleness = 2;

    /// <summary>What a note on one of the song's claps is worth besides, to steady hands.</summary>
    private const double Clap = 1.25;

    /// <summary>Seconds between the notes of a row that goes on.</summary>
    private const double QuickestRow = 0.135;

    /// <summary>
    /// What the second chorus, the last one and the hook behind it ask for: nobody dozes until the end, and then has twice as much to do.
    /// </summary>
    private static readonly (double Chorus, double Last, double Hook)[] Peaks = [(0.85, 1.25, 1.5), (0.95, 1.2, 1.3), (1, 1.25, 1.5)];

    /// <summary>
    /// The way from a groove's beginning to its goal that is worth most. Each note speaks for the time around it: that is worth as much
    /// as the note weighs, less for each departure from the pace of its passage. So neither crowds nor holes pay, but for the song's claps.
    /// </summary>
    private List<Beat> FindWay(List<Beat> beats, double start, Beat goal)
    {
        // There is a bar to look up from what was before.
        int bar = song.Meter.Bar, first = ((int)Math.Round(start / plan.Bar) + 1) * bar;
        List<Beat> there = [new(first - bar / 2, 0.5), .. beats.Where(x => x.Step >= first && x.End < goal.Step), goal];
        double[] worth = new double[there.Count];
        int[] before = new int[there.Count];
        for (int i = 1; i < there.Count; i++)
        {
            worth[i] = double.NegativeInfinity;
            for (int j = 0; j < i; j++)
            {
                if (!AreFree(there[j], there[i]) || worth[j] + Worth(there[j], there[i]) <= worth[i]) continue;
                worth[i] = worth[j] + Worth(there[j], there[i]);
                before[i] = j;
            }
        }
        var way = new List<Beat>();
        for (int i = before[^1]; i > 0; i = before[i]) way.Add(there[i]);
        way.Reverse();
        return way;
    }

    /// <summary>What the way gains by a note after another.</summary>
    private double Worth(Beat earlier, Beat later)
    {
        double gap = Time(later.Step) - Time(earlier.End), held = Time(later.End) - Time(later.Step);
        double off = Math.Log(gap * PaceAt(later.Step)), cost = off * off * (off < 0 ? Haste : Idleness);
        double clap = figure.Leans(StepIn(song.PassageAt(later.Step), later.Step)) ? Clap * rules.Steadiness : 0;
        return gap * ((earlier.Weight + later.Weight) / 2 - cost) + held * later.Weight + later.Bonus + clap;
    }

    /// <summary>Whether hands can do one after the other.</summary>
    private bool AreFree(Beat earlier, Beat later)
    {
        double gap = earlier.Length > 0 || ZrDef.IsFlickNote(earlier.Kind) ? rules.Turn
            : earlier.IsForBoth || later.IsForBoth ? rules.Both
            // Quick notes lead to a beat, three at most.
            : later.Step % 4 is 3 or 0 ? rules.Gap : Math.Max(rules.Gap, QuickestRow);
        return Time(later.Step) - Time(earlier.End) >= gap;
    }

    /// <summary>Notes a second. Verses climb to their end, a rise to its chorus, and a song to its last lines.</summary>
    private double PaceAt(int step)
    {
        var passage = song.PassageAt(step);
        double part = StepIn(passage, step) / (double)(passage.Bars * song.Meter.Bar);
        var peaks = Peaks[difficulty];
        double share = passage.Kind switch
        {
            PassageKind.Verse or PassageKind.SecondVerse => 0.68 + 0.1 * part,
            PassageKind.Rise => 0.75 + 0.25 * part,
            PassageKind.Chorus => peaks.Chorus,
            PassageKind.Bridge => 0.5 + 0.25 * part,
            PassageKind.LastChorus => peaks.Last + 0.2 * part,
            PassageKind.Hook => peaks.Hook,
            _ => 0.8,
        };
        return rules.Density * share / Math.Sqrt(song.Meter.SecondsOfABeat);
    }
}
