using System.Collections.Concurrent;
using Troupe.World.Cast;

namespace Troupe.World.Music;

/// <summary>
/// A piece of music as it stands on paper: chords, the tune with its words, and what instruments play where nobody sings.
/// </summary>
internal sealed class Composition
{
    private static readonly ConcurrentDictionary<int, Lazy<Composition>> Known = new();

    /// <summary>Degree 1 of given tunes is the tonic from here on.</summary>
    private const int LowestTonic = 57;

    /// <summary>Seconds in which a singer draws breath.</summary>
    private const double Breath = 0.2;

    private readonly SongText text;
    private readonly MelodyWriter writer;

    /// <summary>The tune of the first time a line of its kind was written, by steps from its beginning.</summary>
    private readonly Dictionary<string, Dictionary<int, int>> tunes = [];
    private readonly int[] gaits;

    /// <summary>Where lines begin before their first bar.</summary>
    private readonly List<(int Step, int Length, int Line)> upbeats = [];
    private int lines;

    /// <param name="seed">Decides what the text leaves open; equal seeds give equal tunes.</param>
    public Composition(SongText text, Style style, Meter meter, List<Passage> passages, int seed)
    {
        this.text = text;
        Style = style;
        Meter = meter;
        Passages = passages;
        Seed = seed;
        writer = new MelodyWriter(seed);
        var any = new Noise(seed * 131);
        int first = any.Below(Rhythm.Count(Meter.Beats));
        gaits = [.. Enumerable.Range(0, 6).Select(x => first + x + (x > 1 ? any.Below(2) : 0))];
        foreach (var passage in Passages) AddChords(passage);
        // The chorus comes first: introduction, hook and solo remember it.
        foreach (var passage in Passages.OrderBy(x => x.IsChorus ? 0 : 1)) AddTune(passage);
        foreach (var (step, length, line) in upbeats) GiveWay(step, length, line);
        Melody.Sort((a, b) => a.Step - b.Step);
        Lead.Sort((a, b) => a.Step - b.Step);
    }

    /// <summary>One of the songs, written at its first call.</summary>
    public static Composition Of(Song song) => Known.GetOrAdd(song.Id, _ => new(() =>
    {
        var plan = new SongPlan(song);
        var text = SongText.Read($"songs/{song.Id}");
        var style = Styles.Of(song.Mood, song.Id * 7919).With(text.Band);
        var meter = new Meter(song.Tempo, plan.BeatsOfABar, style.Swing);
        var piece = new Composition(text, style, meter, plan.Passages, song.Id);
        piece.Breathe(piece.Melody);
        piece.Breathe(piece.Lead);
        return piece;
    })).Value;

    /// <summary>For where nobody sings: the band plays on where it would hold its breath.</summary>
    public Composition PlayOn()
    {
        for (int i = 0; i < Harmony.Count; i++) Harmony[i] = Harmony[i] with { IsSilent = false };
        return this;
    }

    public int Seed { get; }
    public Style Style { get; }
    public Meter Meter { get; }
    public List<Passage> Passages { get; }
    public double Seconds => Passages[^1].EndBar * Meter.Beats * Meter.SecondsOfABeat;
    public List<ChordSpan> Harmony { get; } = [];

    /// <summary>What is sung.</summary>
    public List<SungNote> Melody { get; } = [];

    /// <summary>What the leading instrument plays alone.</summary>
    public List<SungNote> Lead { get; } = [];

    /// <summary>Where an instrument leads after a chorus, the singers hum along.</summary>
    public IEnumerable<SungNote> Hummed => Lead.Where(x => PassageAt(x.Step).Kind == PassageKind.Hook);

    /// <summary>The lines of lyrics by the numbers that notes carry.</summary>
    public Dictionary<int, SungLine> Lyrics { get; } = [];

    public Passage PassageAt(int step) => Passages.Last(x => x.Bar * Meter.Bar <= step);

    public ChordSpan ChordAt(int step)
    {
        int low = 0, high = Harmony.Count - 1;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (Harmony[middle].Step <= step) low = middle;
            else high = middle - 1;
        }
        return Harmony[low];
    }

    /// <summary>How many half tones higher than written a passage stands.</summary>
    private int LiftOf(Passage passage) =>
        Passages.Find(x => x.Kind == PassageKind.LastChorus) is { } last && passage.Bar >= last.Bar ? text.Lift : 0;

    private void AddChords(Passage passage)
    {
        var bars = text.ChordsOf(passage.Kind);
        for (int bar = 0; bar < passage.Bars; bar++)
        {
            // What is longer than its chords begins them again.
            var chords = bars[bar % bars.Length];
            int length = Meter.Bar / chords.Length;
            for (int i = 0; i < chords.Length; i++)
            {
                bool isSilent = chords[i] == Chord.Silence;
                var chord = isSilent ? Harmony[^1].Chord : chords[i].Lift(LiftOf(passage));
                if (Harmony.Count > 0 && Harmony[^1].Chord == chord && Harmony[^1].IsSilent == isSilent)
                    Harmony[^1] = Harmony[^1] with { Length = Harmony[^1].Length + length };
                else Harmony.Add(new((passage.Bar + bar) * Meter.Bar + i * length, length, chord, isSilent));
            }
        }
    }

    private void AddTune(Passage passage)
    {
        int count = passage.Bars / 2;
        var words = text.WordsOf(passage.Kind);
        if (words.Length == 0 && (passage.Kind == PassageKind.End || passage.Kind == PassageKind.Intro && Quote(passage))) return;
        for (int i = 0; i < count; i++)
            if (words.Length == 0 || words[i % words.Length].IsPlayed)
                AddPlayedLine(passage, i, i == count - 1, words.Length == 0 ? [] : words[i % words.Length].Tune);
            else if (i < words.Length) AddSungLine(passage, i, i == count - 1, words[i]);
    }

    /// <summary>
    /// An introduction of which the text says nothing plays the beginning of the chorus; false when it has chords, or when nobody
    /// sings a chorus.
    /// </summary>
    private bool Quote(Passage passage)
    {
        if (text.Chords.ContainsKey(PassageKind.Intro)) return false;
        if (Passages.Find(x => x.IsChorus) is not { } chorus) return false;
        int from = chorus.Bar * Meter.Bar, to = from + passage.Bars * Meter.Bar, shift = passage.Bar * Meter.Bar - from;
        var quoted = Melody.Where(x => x.Step >= from && x.Step < to).ToList();
        foreach (var line in quoted.GroupBy(x => x.Line))
        {
            Lead.AddRange(line.Select(x => x with { Step = x.Step + shift, Mora = default, Line = lines }));
            lines++;
        }
        return quoted.Count > 0;
    }

    private void AddSungLine(Passage passage, int index, bool isLast, SungLine words)
    {
        var rhythm = RhythmOf(passage, index, words.Tune, words.FirstHalf, words.Beats.Count);
        int[] pitches = Write(passage, index, isLast, rhythm, words.Tune);
        int line = lines++, start = (passage.Bar + 2 * index) * Meter.Bar;
        Lyrics[line] = words;
        if (rhythm[0].Step < 0) upbeats.Add((StepOf(start + rhythm[0].Step), -rhythm[0].Step, line));
        for (int i = 0; i < rhythm.Count; i++)
            Melody.Add(new(StepOf(start + rhythm[i].Step), rhythm[i].Length, pitches[i], words.Beats[i], line));
    }

    /// <summary>The music of screens joins passages that no song does: there the line before ends where the next one begins.</summary>
    private void GiveWay(int step, int length, int line)
    {
        Melody.RemoveAll(x => x.Line != line && x.Step >= step && x.Step < step + length);
        int last = Melody.FindIndex(x => x.Line != line && x.Step < step && x.End > step);
        if (last >= 0) Melody[last] = Melody[last] with { Length = step - Melody[last].Step };
    }

    /// <summary>
    /// For where people sing: a line whose last note would last until the next one is sung ends a little earlier, by a third of that note
    /// at most. The band breathes with them.
    /// </summary>
    private void Breathe(List<SungNote> notes)
    {
        double breath = Breath / Meter.SecondsOfABeat * 4;
        var beginnings = Melody.Concat(Hummed).GroupBy(x => x.Line).Select(x => x.First().Step).ToList();
        for (int i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            if (i + 1 < notes.Count && notes[i + 1].Line == note.Line) continue;
            int rest = beginnings.Where(x => x >= note.End).DefaultIfEmpty(int.MaxValue).Min() - note.End;
            notes[i] = note with { Breath = Math.Clamp(breath - rest, 0, note.Length / 3.0) };
        }
    }

    /// <param name="tune">Empty when it is still to be found.</param>
    private void AddPlayedLine(Passage passage, int index, bool isLast, TuneNote[] tune)
    {
        int notes = tune.Length > 0 ? tune.Length : passage.Kind switch
        {
            PassageKind.Solo => 12 + 2 * (index % 3),
            PassageKind.Hook or PassageKind.Chorus => 11,
            PassageKind.Verse => 8,
            _ => 9,
        };
        if (Meter.Beats == 3 && tune.Length == 0) notes = notes * 2 / 3;
        var rhythm = RhythmOf(passage, index, tune, (notes + 1) / 2, notes);
        int[] pitches = Write(passage, index, isLast, rhythm, tune);
        int line = lines++, start = (passage.Bar + 2 * index) * Meter.Bar;
        for (int i = 0; i < rhythm.Count; i++) Lead.Add(new(StepOf(start + rhythm[i].Step), rhythm[i].Length, pitches[i], default, line));
    }

    /// <summary>What leads into the very first bar stands at the end, from which a piece that loops comes back.</summary>
    private int StepOf(int step) => step < 0 ? step + Passages[^1].EndBar * Meter.Bar : step;

    /// <summary>As it is written, or by rule; a tune that is played in another meter walks by rule, too.</summary>
    private List<(int Step, int Length)> RhythmOf(Passage passage, int index, TuneNote[] tune, int firstHalf, int count) =>
        tune.Length > 0 && text.Beats == Meter.Beats
            ? [.. tune.Select(x => (x.Step, x.Length))]
            : Rhythm.Spread(Meter.Beats, GaitOf(passage.Kind, index), firstHalf, count - firstHalf);

    private int GaitOf(PassageKind kind, int index) => kind switch
    {
        PassageKind.Verse or PassageKind.SecondVerse => gaits[index % 2],
        PassageKind.Rise => gaits[2],
        PassageKind.Bridge => gaits[5],
        PassageKind.Solo => gaits[2 + index % 3],
        _ => gaits[3 + index % 2],
    };

    /// <param name="given">The tune, if the text brings it.</param>
    private int[] Write(Passage passage, int index, bool isLast, List<(int Step, int Length)> rhythm, TuneNote[] given)
    {
        int lift = LiftOf(passage);
        var key = Scale.Parse(text.Key);
        string kind = Family(passage.Kind);
        int[] pitches = given.Length > 0 ? [.. given.Select(x => key.PitchOf(x.Degree, LowestTonic) + x.Shift + lift)]
            : Find(passage, index, isLast, rhythm, kind, key.Lift(lift), lift);
        tunes.TryAdd($"{kind} {index}", rhythm.Zip(pitches).ToDictionary(x => x.First.Step, x => x.Second));
        return pitches;
    }

    private int[] Find(Passage passage, int index, bool isLast, List<(int Step, int Length)> rhythm, string kind, Scale scale, int lift)
    {
        int start = (passage.Bar + 2 * index) * Meter.Bar;
        var (low, high, curve) = Singing.CurveOf(passage.Kind, index, Seed % 3);
        // Odd lines ask, even ones answer; the third takes up the first.
        var recalls = tunes.GetValueOrDefault($"{kind} {index}") ?? tunes.GetValueOrDefault($"{kind} {index % 2}")
            ?? tunes.GetValueOrDefault($"{PassageKind.Chorus} {index % 2}") ?? [];
        int[] ending = isLast && passage.IsChorus ? [scale.Tonic]
            : index % 2 == 1 ? [scale.Tonic, (scale.Tonic + 4) % 12, (scale.Tonic + 7) % 12] : [];
        return writer.Write(rhythm, (step, length) => [.. ChordsUnder(start + step, length).Select(x => (x, scale))],
            new(low + lift, high + lift, step => curve(step / (2.0 * Meter.Bar)) + lift, recalls, ending, $"{kind}{index % 2}"));
    }

    private static string Family(PassageKind kind) => (kind switch
    {
        PassageKind.SecondVerse => PassageKind.Verse,
        PassageKind.LastChorus => PassageKind.Chorus,
        _ => kind,
    }).ToString();

    /// <summary>The chord that a note meets, and the one that it is held into.</summary>
    private IEnumerable<Chord> ChordsUnder(int step, int length)
    {
        var first = ChordAt(step + Math.Min(length - 1, 3));
        yield return first.Chord;
        if (step + length - 2 >= first.End) yield return ChordAt(step + length - 2).Chord;
    }
}
