namespace Troupe.World.Music;

/// <summary>Who sings a piece: the idols, and the hall that calls out.</summary>
internal sealed class Choir(Composition piece, Throat[] singers)
{
    private const int HighestHum = 76;

    private readonly Meter meter = piece.Meter;

    /// <summary>
    /// Verses go from one singer to the next; choruses are sung by three, one of them in the harmony below. Where an
    /// instrument leads after a chorus, they sing along without words.
    /// </summary>
    public IEnumerable<Track> Sing()
    {
        var solo = new Track("voice", -3, 0, 0.16) { Effects = [new Cut(140), new Echo(meter.SecondsOfABeat * 0.75, 0.1)] };
        var second = new Track("second voice", -6.5, -0.65, 0.26) { Effects = [new Cut(160)] };
        var below = new Track("harmony", -8.5, 0.65, 0.28) { Effects = [new Cut(160)] };
        foreach (var line in piece.Melody.GroupBy(x => x.Line))
        {
            var passage = piece.PassageAt(line.Last().Step);
            Sing(solo, line, singers[passage.IsChorus ? 0 : line.Key / 2 % singers.Length], 0);
            if (passage.IsChorus) Sing(second, line, singers[1 % singers.Length], 0.012);
            if (passage.IsChorus || passage.Kind == PassageKind.Rise) Sing(below, line.Select(Under), singers[^1], 0.018);
        }
        foreach (var line in piece.Hummed.GroupBy(x => x.Line))
        {
            int reach = line.Max(x => x.Pitch) > HighestHum ? 12 : 0;
            var along = line.Select(x => Hum(x, reach)).ToList();
            Sing(second, along, singers[0], 0);
            Sing(below, along.Select(Under), singers[^1], 0.015);
        }
        return piece.Style.HasCalls ? [solo, second, below, Call()] : [solo, second, below];
    }

    /// <summary>One line in one breath.</summary>
    private void Sing(Track track, IEnumerable<SungNote> line, Throat throat, double late)
    {
        var notes = line.ToList();
        double start = meter.SecondsAt(notes[0].Step), force = piece.PassageAt(notes[0].Step).Force;
        var syllables = notes.ConvertAll(x => new Syllable(meter.SecondsAt(x.Step) - start, meter.SecondsAt(x.Release) - start - 0.02,
            x.Pitch, x.Mora, (x.Step % 4 == 0 ? 0.9 : 0.78) * force));
        int seed = notes[0].Step + track.Name.Length;
        track.Add(Math.Max(0, start - Utterance.Lead + late), () => throat.Say(syllables, sings: true, seed));
    }

    /// <summary>The note of the chord that lies a third or a fourth below.</summary>
    private SungNote Under(SungNote note)
    {
        var chord = piece.ChordAt(note.Step + Math.Min(note.Length - 1, 3)).Chord;
        int pitch = note.Pitch - 3;
        while (!chord.Has(pitch)) pitch--;
        return note with { Pitch = pitch };
    }

    /// <summary>"La" and "a".</summary>
    /// <param name="lower">Half tones that bring the line within a singer's reach.</param>
    private static SungNote Hum(SungNote note, int lower) => note with
    {
        Pitch = note.Pitch - lower,
        Mora = new(note.Step % 8 == 0 ? Onset.R : Onset.None, Vowel.A),
    };

    /// <summary>The hall shouts with the band: "hai!" on the second and fourth beat.</summary>
    private Track Call()
    {
        const int People = 6;
        var track = new Track("calls", -12, 0, 0.4);
        foreach (var passage in piece.Passages.Where(x => x.Kind is PassageKind.Intro or PassageKind.Hook or PassageKind.Solo))
            for (int step = passage.Bar * meter.Bar + 4; step < passage.EndBar * meter.Bar; step += 8)
                for (int person = 0; person < People; person++)
                {
                    var any = new Noise(step * 7 + person);
                    var throat = new Throat(60, 0.9 + 0.3 * any.Part(), 0.7, 0.7);
                    double pitch = 57 + 2.5 * person + any.Next(), side = 1.8 * person / (People - 1) - 0.9;
                    int seed = any.Below(100_000);
                    List<Syllable> hai =
                        [new(0, 0.09, pitch, new(Onset.H, Vowel.A), 0.9), new(0.09, 0.16, pitch - 2, new(Onset.None, Vowel.I), 0.6)];
                    double time = meter.SecondsAt(step) - Utterance.Lead + 0.03 * any.Part();
                    track.Add(Math.Max(0, time), () => new Placed(throat.Say(hai, sings: false, seed), side, 0.4));
                }
        return track;
    }
}
