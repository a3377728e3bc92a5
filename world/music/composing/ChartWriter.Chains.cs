using Troupe.Client;
using static Troupe.Client.ZrDef;
using static Troupe.Client.ZrDef.eFLICKCHAINFLAG;

namespace Troupe.World.Music;

/// <content>The linked flicks of the hardest chart. All of them are for one finger, and so for one mouse.</content>
internal sealed partial class ChartWriter
{
    private const int LongestRun = 4, NotesBetweenRuns = 14;

    /// <summary>Seconds: a hand cannot turn faster, a new stroke needs more, and slower notes are no run.</summary>
    private const double QuickestTurn = 0.18, QuickestStroke = 0.3, SlowestRun = 0.56;

    /// <summary>
    /// Makes strokes of runs in the tune: a slide where it glides one way, a zigzag where it goes up and down, and a chain of single
    /// strokes where it is slow enough for them.
    /// </summary>
    private void Link(List<Beat> chosen, List<ZrChartNote> notes)
    {
        double Gap(int after) =>
            after + 1 < chosen.Count ? Time(chosen[after + 1].Step) - Time(chosen[after].Step + chosen[after].Length) : 9;
        bool IsPlain(int i) => i < chosen.Count && chosen[i] is { IsSung: true, Length: 0, IsAccent: false };

        for (int first = NotesBetweenRuns; first < chosen.Count; first++)
        {
            if (!IsPlain(first) || Gap(first - 1) < QuickestTurn) continue;
            int last = first;
            while (last - first + 1 < LongestRun && IsPlain(last + 1) && Gap(last) is >= QuickestTurn and <= SlowestRun) last++;
            // The finger has to come up again before the next note.
            while (last > first && Gap(last) < rules.Turn) last--;
            if (last - first < 2) continue;

            var steps = Enumerable.Range(first, last - first).ToList();
            bool isSlow = steps.All(i => Gap(i) >= QuickestStroke);
            bool glides = steps.All(i => chosen[i + 1].Pitch >= chosen[i].Pitch) || steps.All(i => chosen[i + 1].Pitch <= chosen[i].Pitch);
            for (int i = first; i <= last; i++)
            {
                bool goesLeft = (i - first) % 2 == 0;
                notes[i] = notes[i] with
                {
                    eType = goesLeft ? eNOTE_TYPE.FLICK_LEFT : eNOTE_TYPE.FLICK_RIGHT,
                    sNextTick = i < last ? notes[i + 1].sTick : -1,
                    eFlickChain = isSlow || !glides ? i == first ? HEAD : isSlow ? TRUE : ZIGZAG
                        : i == first ? SLIDE_HEAD : i == last ? SLIDE_TAIL_FLICK_REV : goesLeft ? SLIDE_RIGHT_LEFT : SLIDE_LEFT_RIGHT,
                };
            }
            first = last + NotesBetweenRuns;
        }
    }
}
