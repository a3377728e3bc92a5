/*
 * Turns a finished composition into drum strokes, all of them while the constructor runs, so
 * tracks, Kicks and Hits are complete once it returns. Passages are walked in order, bar by bar:
 * the style's patterns come first, then claps, fill and crash. Every stroke ends in Hit, which
 * drops it under a silent chord or gives it a time and strength. All chance comes from one seeded
 * source, so an added or removed draw changes the strokes after it.
 */
namespace Troupe.World.Music;

/// <summary>Plays the style's beats, turns the last bar of each passage and greets the next with a crash.</summary>
internal sealed class Drummer
{
    /// <summary>Snare, high, middle and low tom; they end a passage from their first hit on.</summary>
    private static readonly string[] Fills =
    [
        "........s.s.hhmm", "........s.ss.hml", "............ssss", "........hhmmllss",
        "..........s.s.ss", "........s..s..ss", "......s.h.m.l.s.",
    ];

    private readonly Composition piece;
    private readonly Meter meter;
    private readonly Track kick = new("kick", -4, 0, 0.02), snare = new("snare", -4.5, 0.05, 0.14);
    private readonly Track hats = new("hats", -15, 0.12, 0.08), crash = new("crash", -13, -0.1, 0.2);
    private readonly Track percussion = new("percussion", -11, -0.25, 0.14);
    /// <summary>
    /// True when the style has more than two patterns at level 1; it allows fills and makes the
    /// ending louder.
    /// </summary>
    private readonly bool isLively;
    private Noise hand;

    public Drummer(Composition piece)
    {
        this.piece = piece;
        meter = piece.Meter;
        hand = new Noise(piece.Seed * 17 + 4);
        // Who only brushes along plays no fills.
        isLively = piece.Style.Drums[1].Length > 2;
        foreach (var passage in piece.Passages)
            if (passage.Kind == PassageKind.End) End(passage.Bar * meter.Bar);
            else
                for (int bar = passage.Bar; bar < passage.EndBar; bar++) PlayBar(passage, bar);
        // Bars are written drum by drum, not by time, so sorting makes sure that the moments
        // ascend.
        Kicks.Sort();
    }

    public Track[] Tracks => [kick, snare, hats, crash, percussion];

    /// <summary>When the kick falls, for what steps back from it.</summary>
    public List<double> Kicks { get; } = [];

    /// <summary>All that is hit, and on which step.</summary>
    public List<(int Step, Drum Drum)> Hits { get; } = [];

    private void PlayBar(Passage passage, int bar)
    {
        int start = bar * meter.Bar;
        double force = 0.4 + 0.6 * passage.Force;
        bool turns = isLively && bar == passage.EndBar - 1 && passage.Level > 0;
        // Fills are 16 steps long and lose their front in shorter bars: with 12 steps
        // "........s.s.hhmm" becomes "....s.s.hhmm", and the pattern stops at step 4.
        string fill = turns ? Fills[hand.Below(Fills.Length)][^meter.Bar..] : "";
        int until = turns ? fill.IndexOfAny(['s', 'h', 'm', 'l']) : meter.Bar;
        foreach (var (drum, pattern) in piece.Style.Drums[passage.Level])
        {
            // Counted from the passage's start, so patterns of several bars begin afresh with each
            // passage.
            string beats = meter.BarOf(pattern, bar - passage.Bar);
            // Under a fill only the kick goes on, on steps 0 and 8.
            for (int i = 0; i < meter.Bar; i++)
                if (beats[i] != '.' && (i < until || drum == Drum.Kick && i % 8 == 0))
                    Hit(drum, start + i, force * beats[i] switch { 'X' => 1, 'x' => 0.84, 'o' => 0.62, _ => 0.4 });
        }
        // Runs after the patterns, because Hits then shows where a clap already falls.
        if (piece.Style.HasClaps)
            for (int i = 0; i < until; i += 2)
                if (ChartFigure.Of(piece.Seed).Leans(start + i - passage.Bar * meter.Bar) && !Hits.Contains((start + i, Drum.Clap)))
                    Hit(Drum.Clap, start + i, force * 0.62);
        // Fills swell: in 16 steps the factor is 0.725 at step 8 and about 0.88 at step 15.
        // Without a fill the loop is empty.
        for (int i = until; i < meter.Bar; i++)
            if (fill[i] != '.') Hit(DrumOf(fill[i]), start + i, force * (0.55 + 0.35 * i / meter.Bar));
        if (bar == passage.Bar && passage.Level >= 2 && bar > 0) Hit(Drum.Crash, start, force * 0.85);
    }

    private static Drum DrumOf(char letter) => letter switch
    {
        's' => Drum.Snare,
        'h' => Drum.HighTom,
        'm' => Drum.MidTom,
        _ => Drum.LowTom,
    };

    private void End(int step)
    {
        foreach (var drum in (Drum[])[Drum.Kick, Drum.Crash, Drum.Snare]) Hit(drum, step, isLively ? 0.85 : 0.45);
    }

    private void Hit(Drum drum, int step, double strength)
    {
        // Leaves before anything is drawn or recorded, so Kicks and Hits hold only what sounds.
        if (piece.ChordAt(step).IsSilent) return;
        // The foot keeps the time, the hands are human.
        double time = Math.Max(0, meter.SecondsAt(step) + (drum == Drum.Kick ? 0 : hand.Next() * 0.002));
        if (drum == Drum.Kick) Kicks.Add(time);
        Hits.Add((step, drum));
        TrackOf(drum).Add(time, piece.Style.Kit, new((int)drum, 1, strength * (1 + 0.06 * hand.Next())));
    }

    /// <summary>
    /// A taiko shares the kick's track but is not entered in Kicks.
    /// </summary>
    private Track TrackOf(Drum drum) => drum switch
    {
        Drum.Kick or Drum.Taiko => kick,
        Drum.Snare or Drum.Clap or Drum.Rim or Drum.Brush or Drum.HighTom or Drum.MidTom or Drum.LowTom => snare,
        Drum.Hat or Drum.OpenHat or Drum.Ride => hats,
        Drum.Crash => crash,
        _ => percussion,
    };
}
