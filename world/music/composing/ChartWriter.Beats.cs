using Troupe.Client;
using static Troupe.Client.ZrDef.eNOTE_TYPE;

namespace Troupe.World.Music;

/// <content>What could be hit.</content>
internal sealed partial class ChartWriter
{
    private IEnumerable<Beat> Tune()
    {
        foreach (var line in song.Melody.Concat(song.Lead).GroupBy(x => x.Line))
        {
            bool isTitle = IsTitle(line.Key);
            var last = line.Last();
            SungNote before = default;
            foreach (var (i, note) in line.Index())
            {
                // Accents are where a line begins, where it leaps up and where it stays.
                double accent = (i == 0 ? 0.2 : note.Pitch > before.Pitch + 2 ? 0.1 : 0) + 0.06 * Math.Min(note.Length, 8);
                var tap = new Beat(note.Step, 0.4 + accent + Metre(note.Step), note.Line);
                char sign = isTitle ? figure.SignOf(i) : '.';
                if (sign != '.') yield return Read(sign, tap, note.Sound);
                else if (note.Step % rules.Grid == 0)
                {
                    bool isLong = note.Length > 4 && Time(note.End) - Time(note.Step) >= rules.Hold;
                    // Lines may end with a flick, those of beginners every other time.
                    bool ends = note == last && (difficulty > Beginner || note.Line % 2 == 1);
                    yield return tap;
                    if (isLong) yield return tap.By(0.3) with { Length = note.Sound };
                    if (ends) yield return tap.By(0.3) with { Kind = WayOut(before, note) };
                    if (IsForBoth(note.Step)) yield return tap.By(0.3) with { Kind = DOUBLE };
                }
                before = note;
            }
        }
    }

    /// <summary>Each chorus begins with the song's title; its first syllables tell where else it is sung.</summary>
    private bool IsTitle(int line)
    {
        int chorus = song.Passages.First(x => x.IsChorus).Bar * song.Meter.Bar, title = song.Melody.First(x => x.Step >= chorus).Line;
        return song.Lyrics.TryGetValue(line, out var words) && words.Beats.Take(4).SequenceEqual(song.Lyrics[title].Beats.Take(4));
    }

    private Beat Read(char sign, Beat tap, double length)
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

    /// <summary>A line's last note is flicked the way the tune goes.</summary>
    private ZrDef.eNOTE_TYPE WayOut(SungNote before, SungNote last) =>
        last.Pitch > before.Pitch ? FLICK_UP
        : last.Pitch < before.Pitch && difficulty == Expert ? FLICK_DOWN
        : last.Line % 4 == 1 ? FLICK_RIGHT : FLICK_LEFT;

    /// <summary>Where a phrase of four bars begins, and at the climax on the snare of its first half.</summary>
    private bool IsForBoth(int step)
    {
        var passage = song.PassageAt(step);
        int phrase = 4 * song.Meter.Bar, place = StepIn(passage, step) % phrase;
        return place == 0 && passage.Level + difficulty > 1
            || IsClimax(passage) && place < phrase / 2 && place % 8 == 4 && drums[step].Any(x => x is Drum.Snare or Drum.Clap);
    }

    /// <summary>What the drums do where nobody sings; at the climax they end each phrase of four bars with a fill.</summary>
    private IEnumerable<Beat> Drums(HashSet<int> sung)
    {
        foreach (var hit in drums.Where(x => x.Key % rules.Grid == 0 && !sung.Contains(x.Key)))
        {
            var passage = song.PassageAt(hit.Key);
            bool isFill = IsClimax(passage) && StepIn(passage, hit.Key) / (double)song.Meter.Bar % 4 >= 3.5;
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

    /// <summary>What a moment weighs by its place in the bar.</summary>
    private double Metre(int step) =>
        rules.Steadiness * (step % song.Meter.Bar == 0 ? 0.6 : step % 8 == 0 ? 0.5 : step % 4 == 0 ? 0.4 : step % 2 == 0 ? 0.1 : 0);
}
