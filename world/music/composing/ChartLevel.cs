using Troupe.Client;

namespace Troupe.World.Music;

/// <summary>How hard a chart is for the hands.</summary>
internal static class ChartLevel
{
    public const int Highest = 28;

    /// <param name="seconds">How long there is something to hit.</param>
    /// <returns>From 1 to <see cref="Highest"/>: half of it is the whole chart, half its hardest four seconds.</returns>
    public static int Of(IReadOnlyList<ZrChartNote> notes, double tempo, double seconds)
    {
        const double Window = 4;
        double second = tempo / 60 * Meter.TicksOfABeat;
        var efforts = notes.Select((note, i) => EffortOf(note, i == 0 ? 9 : (note.sTick - notes[i - 1].sTick) / second)).ToList();
        double hardest = 0, now = 0;
        for (int first = 0, last = 0; last < notes.Count; last++)
        {
            now += efforts[last];
            while (notes[last].sTick - notes[first].sTick > Window * second) now -= efforts[first++];
            hardest = Math.Max(hardest, now);
        }
        double effort = (efforts.Sum() / seconds + hardest / Window) / 2;
        return Math.Clamp((int)Math.Round(18.7 * Math.Sqrt(effort) - 19.2), 1, Highest);
    }

    /// <param name="gap">Seconds since the note before.</param>
    private static double EffortOf(ZrChartNote note, double gap)
    {
        double effort = note.eType is ZrDef.eNOTE_TYPE.DOUBLE or ZrDef.eNOTE_TYPE.FLICK_UP_DOUBLE ? 1.5
            : ZrDef.IsFlickNote(note.eType) ? 1.3 : note.sLength > 1 ? 1.2 : 1;
        if (note.sTick % Meter.TicksOfABeat != 0) effort += 0.2;
        return gap < 0.15 ? effort + 1 : effort;
    }
}
