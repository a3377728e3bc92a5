using System.Collections.Concurrent;
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>
/// Writes what the player has to hit: the tune where somebody sings or leads, the beat where nobody does. Easy charts
/// take the notes that everybody would clap along with, hard ones nearly all.
/// </summary>
internal sealed partial class ChartWriter
{
    private static readonly ConcurrentDictionary<(int, int), Lazy<List<ZrChartNote>>> Known = new();

    private static readonly Rules[] Difficulties =
    [
        new(Grid: 4, Gap: 0.42, Density: 1.05, Hold: 0.6, Turn: 0.5),
        new(Grid: 2, Gap: 0.25, Density: 2.0, Hold: 0.44, Turn: 0.34),
        new(Grid: 1, Gap: 0.135, Density: 3.6, Hold: 0.38, Turn: 0.24),
    ];

    private readonly Composition song;
    private readonly SongPlan plan;
    private readonly int difficulty;
    private readonly Rules rules;
    private readonly List<Beat> beats = [];

    /// <summary>What a difficulty allows.</summary>
    /// <param name="Grid">Notes fall on every so many steps.</param>
    /// <param name="Gap">Seconds between two notes at least.</param>
    /// <param name="Density">Notes a second in a full passage of a song of middle tempo.</param>
    /// <param name="Hold">Notes that are sung for so many seconds are held.</param>
    /// <param name="Turn">Seconds that a finger needs to come back after a flick, a hold or two fingers at once.</param>
    private sealed record Rules(int Grid, double Gap, double Density, double Hold, double Turn);

    /// <summary>A moment that could be a note.</summary>
    /// <param name="Length">0 unless it is held.</param>
    /// <param name="IsAccent">Whether both thumbs hit it.</param>
    private sealed record Beat(int Step, int Length, int Pitch, double Weight, bool IsSung, bool EndsLine, bool IsAccent);

    private ChartWriter(Song song, int difficulty)
    {
        this.song = Composition.Of(song);
        plan = new SongPlan(song);
        this.difficulty = difficulty;
        rules = Difficulties[difficulty];
    }

    /// <summary>The notes of one of the three charts, in order.</summary>
    public static IReadOnlyList<ZrChartNote> Write(Song song, int difficulty) =>
        Known.GetOrAdd((song.Id, difficulty), _ => new(() => new ChartWriter(song, difficulty).Write())).Value;

    private List<ZrChartNote> Write()
    {
        AddTune();
        AddDrums();
        // The hall is shown its points two seconds before a performance; by then all notes are over.
        const double Feedback = 2.2;
        return Place(
        [
            .. Choose(plan.Groove1, plan.Performance1 - Feedback),
            .. Choose(plan.Groove2, plan.Performance2 - Feedback),
            .. Choose(plan.Groove3, plan.Groove3End - 0.3),
        ]);
    }

    // ---- what could be hit -------------------------------------------------------------------------------

    private void AddTune()
    {
        foreach (var line in song.Melody.Concat(song.Lead).GroupBy(x => x.Line))
        {
            int first = line.First().Step, last = line.Last().Step;
            foreach (var note in line)
            {
                double weight = MeterWeight(note.Step) + Math.Min(note.Length, 6) * 0.25;
                if (note.Step == first) weight += 1.2;
                if (note.Step == last) weight += 1;
                Add(note.Step, note.Length, note.Pitch, weight, isSung: true, endsLine: note.Step == last);
            }
        }
    }

    /// <summary>Beats between the lines, where the band answers.</summary>
    private void AddDrums()
    {
        var sung = beats.Select(x => x.Step).ToHashSet();
        foreach (var passage in song.Passages)
            for (int step = passage.Bar * song.Meter.Bar; step < passage.EndBar * song.Meter.Bar; step += 2)
                if (!song.ChordAt(step).IsSilent && !sung.Contains(step) && !sung.Contains(step - 1) && !sung.Contains(step + 1))
                    Add(step, 1, 60 + step % 16, MeterWeight(step) * 0.55 + passage.Level * 0.1, isSung: false, endsLine: false);
        beats.Sort((a, b) => a.Step - b.Step);
    }

    private void Add(int step, int length, int pitch, double weight, bool isSung, bool endsLine)
    {
        var passage = song.PassageAt(step);
        bool isAccent = (step - passage.Bar * song.Meter.Bar) % (4 * song.Meter.Bar) == 0 && passage.Level + difficulty > 2;
        beats.Add(new(step, length, pitch, weight + (isAccent ? 3 : 0), isSung, endsLine, isAccent));
    }

    private double MeterWeight(int step) =>
        step % song.Meter.Bar == 0 ? 2.6 : step % 8 == 0 ? 2.2 : step % 4 == 0 ? 1.9 : step % 2 == 0 ? 1 : 0.35;

    // ---- which are ---------------------------------------------------------------------------------------

    private List<Beat> Choose(double start, double end)
    {
        // A bar to look up from what was before.
        double first = start + plan.Bar, pace = 0.8 + 0.4 * (song.Meter.Tempo - 88) / 70;
        var chosen = new List<Beat>();
        foreach (var passage in song.Passages)
        {
            double from = Math.Max(first, Time(passage.Bar * song.Meter.Bar)), to = Math.Min(end, Time(passage.EndBar * song.Meter.Bar));
            if (to <= from) continue;
            double share = passage.Level switch { 3 => 1, 2 => 0.9, 1 => 0.78, _ => 0.6 };
            Choose(from, to, end, (int)Math.Round((to - from) * rules.Density * share * pace), chosen);
        }
        chosen.Sort((a, b) => a.Step - b.Step);
        return chosen;
    }

    /// <summary>Takes the weightiest moments first, and no more than hands and difficulty bear.</summary>
    private void Choose(double from, double to, double end, int most, List<Beat> chosen)
    {
        var there = beats.Where(x => x.Step % rules.Grid == 0 && Time(x.Step) >= from && Time(x.Step) < to);
        foreach (var beat in there.OrderByDescending(x => x.Weight).ThenBy(x => x.Step))
        {
            if (most == 0) return;
            // Held if there is time for it, else hit.
            var hit = beat with { Length = 0 };
            double until = Time(beat.Step + beat.Length);
            bool isHeld = beat.IsSung && !beat.IsAccent && until - Time(beat.Step) >= rules.Hold && until <= end && Fits(beat, chosen);
            if (!isHeld && !Fits(hit, chosen)) continue;
            chosen.Add(isHeld ? beat : hit);
            most--;
        }
    }

    private bool Fits(Beat beat, List<Beat> chosen) => chosen.All(x => x.Step < beat.Step ? IsFree(x, beat) : IsFree(beat, x));

    private bool IsFree(Beat earlier, Beat later)
    {
        double gap = earlier.Length > 0 || earlier.IsAccent || later.IsAccent ? rules.Turn : rules.Gap;
        return Time(later.Step) - Time(earlier.Step + earlier.Length) >= gap;
    }

    private double Time(double step) => song.Meter.SecondsAt(step);

    // ---- how they are hit --------------------------------------------------------------------------------

    /// <summary>Notes wander along the fan as the tune rises and falls, and turn back at its ends.</summary>
    private List<ZrChartNote> Place(List<Beat> chosen)
    {
        var notes = new List<ZrChartNote>();
        var hand = new Noise(song.Seed * 10 + difficulty);
        double place = 5.5;
        int side = 1, sinceDouble = 0, sinceFlick = 0;
        for (int i = 0; i < chosen.Count; i++)
        {
            var beat = chosen[i];
            var next = i + 1 < chosen.Count ? chosen[i + 1] : null;
            double before = i > 0 ? Time(beat.Step) - Time(chosen[i - 1].Step) : 9;
            double free = next is null ? 9 : Time(next.Step) - Time(beat.Step + beat.Length);
            var kind = KindOf(beat, before, free, ++sinceDouble, ++sinceFlick, place, ref hand);
            // A line that sinks to its end is flicked down.
            bool sinks = i > 0 && beat.Pitch < chosen[i - 1].Pitch - 1;
            if (difficulty == 2 && sinks && kind is ZrDef.eNOTE_TYPE.FLICK_LEFT or ZrDef.eNOTE_TYPE.FLICK_RIGHT)
                kind = ZrDef.eNOTE_TYPE.FLICK_DOWN;
            if (ZrDef.IsFlickNote(kind)) sinceFlick = 0;
            else if (kind != ZrDef.eNOTE_TYPE.NORMAL) sinceDouble = 0;
            int tick = song.Meter.TickAt(beat.Step);
            notes.Add(new(tick, song.Meter.TickAt(beat.Step + beat.Length) - tick, (int)Math.Round(place), kind));

            if (next is null) break;
            if (next.Pitch != beat.Pitch) side = Math.Sign(next.Pitch - beat.Pitch);
            if (place + side * 1.2 is < 0.5 or > 10.5) side = -side;
            place = Math.Clamp(place + side * (Time(next.Step) - Time(beat.Step) > 0.6 ? 2.2 : 1.1), 0, 11);
        }
        if (difficulty == 2) Link(chosen, notes);
        return notes;
    }

    /// <param name="before">Seconds since the note before.</param>
    /// <param name="free">Seconds until the next one.</param>
    private ZrDef.eNOTE_TYPE KindOf(Beat beat, double before, double free, int sinceDouble, int sinceFlick, double place, ref Noise hand)
    {
        bool isHard = difficulty == 2, isHeld = beat.Length > 0;
        if (beat.IsAccent)
            return isHard && free > rules.Turn * 1.5 && hand.Part() < 0.4
                ? hand.Pick(ZrDef.eNOTE_TYPE.FLICK_UP_DOUBLE, ZrDef.eNOTE_TYPE.FLICK_LEFT_RIGHT) : ZrDef.eNOTE_TYPE.DOUBLE;
        if (!beat.EndsLine || free <= rules.Turn) return ZrDef.eNOTE_TYPE.NORMAL;
        bool isClimax = isHard && isHeld && song.PassageAt(beat.Step).IsChorus;
        if (isClimax && sinceDouble > 20 && before > rules.Turn) return ZrDef.eNOTE_TYPE.DOUBLE;
        if (sinceFlick <= 8 - 2 * difficulty || isHeld && !isHard) return ZrDef.eNOTE_TYPE.NORMAL;
        // The tune says where to: up at its height, else to the side from which the next notes come.
        return beat.Pitch >= 74 ? ZrDef.eNOTE_TYPE.FLICK_UP : place > 5.5 ? ZrDef.eNOTE_TYPE.FLICK_LEFT : ZrDef.eNOTE_TYPE.FLICK_RIGHT;
    }
}
