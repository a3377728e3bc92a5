using Troupe.Client;
using static Troupe.Client.ZrDef.eFLICKCHAINFLAG;
using static Troupe.Client.ZrDef.eNOTE_TYPE;

namespace Troupe.World.Music;

/// <content>Where the hands go.</content>
internal sealed partial class ChartWriter
{
    private const int LastPath = 11, ShortestRun = 3, NotesBetweenRuns = 9;

    /// <summary>Seconds in which a finger turns back, and in which it leaves a run to come down anew.</summary>
    private const double QuickestTurn = 0.145, QuickestReturn = 0.24;

    /// <summary>
    /// The notes sweep over the fan, one way through a whole line and back with the next. So each comes beside the one before it, and none
    /// hides another that still waits.
    /// </summary>
    private List<ZrChartNote> Place(List<Beat> way)
    {
        var notes = new List<ZrChartNote>();
        int path = 5, side = 1;
        foreach (var (i, beat) in way.Index())
        {
            if (i > 0)
            {
                int step = Time(beat.Step) - Time(way[i - 1].Step) < 0.5 ? 1 : 2;
                bool isNewLine = beat.Line != way[i - 1].Line, nearsEnd = path + side * 4 is < 0 or > LastPath;
                if (path + side * step is < 0 or > LastPath || isNewLine && nearsEnd)
                {
                    side = -side;
                    // Past the note that came just before the turn.
                    step = 2;
                }
                path += side * step;
            }
            int tick = song.Meter.TickAt(beat.Step);
            notes.Add(new(tick, song.Meter.TickAt(beat.End) - tick, path, beat.Kind));
        }
        if (difficulty == Expert) Link(way, notes);
        return notes;
    }

    /// <summary>Makes zigzags for one finger of rows in the tune. They begin the way the notes sweep, and grow towards the end.</summary>
    private void Link(List<Beat> way, List<ZrChartNote> notes)
    {
        bool IsPlain(int i) => way[i] is { IsTap: true, Line: >= 0, Bonus: 0 };
        double GapBefore(int i) => Time(way[i].Step) - Time(way[i - 1].Step);

        for (int first = NotesBetweenRuns; first < way.Count; first++)
        {
            if (!IsPlain(first) || way[first].Step % 4 != 0) continue;
            var passage = song.PassageAt(way[first].Step);
            int longest = IsClimax(passage) ? 8 : passage.Level == 3 ? 5 : 3, end = first + 1;
            while (end - first < longest && IsPlain(end) && way[end].Step - way[end - 1].Step <= 2 && GapBefore(end) >= QuickestTurn) end++;
            // The other hand takes the next note; where that is for both, this one has to come up again.
            while (way[end].IsForBoth && GapBefore(end) < QuickestReturn) end--;
            if (end - first < ShortestRun) continue;

            // Both ways to write a run are in use. The game makes the same strokes of a slide, which begins to the left.
            bool goesLeft = notes[first + 1].sPath < notes[first].sPath, isSlide = goesLeft;
            for (int i = first; i < end; i++, goesLeft = !goesLeft)
                notes[i] = notes[i] with
                {
                    eType = goesLeft ? FLICK_LEFT : FLICK_RIGHT,
                    sNextTick = i + 1 < end ? notes[i + 1].sTick : -1,
                    eFlickChain = i == first ? isSlide ? SLIDE_HEAD : HEAD
                        : !isSlide ? ZIGZAG
                        : i == end - 1 ? SLIDE_TAIL_FLICK_REV
                        : goesLeft ? SLIDE_RIGHT_LEFT : SLIDE_LEFT_RIGHT,
                };
            first = end + NotesBetweenRuns;
        }
    }
}
