using System.Numerics;
using Troupe.World.Cast;
using Troupe.World.Figures;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>
/// A song's dance for five, following its form: verses pass the lead round, the rise grows in a ripple, every chorus brings the
/// same signature back, the bridge is still, and the end is a tableau.
/// </summary>
internal sealed class Choreography
{
    /// <summary>Metres a beat: any quicker, and a sidestep would cross the legs.</summary>
    private const float Pace = 0.11f;

    private static readonly Move Waiting = new("ready");
    private static readonly Move[] Tableau = [new("cheer . love"), new("cheer . peace"), new("open . offer")];
    private static readonly Move[] SoftTableau = [new("soar . pray"), new("open . chest"), new("open . waltz")];
    private static readonly Move[] LastStance =
        [new("wide . easy . . . . ."), new("wide . cross . . . . ."), new("wide . tap . . . . .")];

    private readonly Dictionary<string, Move[]> drawn = [];
    private readonly UnitDance? own;
    private Noise any;

    /// <param name="own">What the middle dances instead.</param>
    public Choreography(Song song, UnitDance? own = null)
    {
        this.own = own;
        Song = song;
        Music = Composition.Of(song);
        any = new Noise(song.Id * 977);
        Phrases = [.. Music.Passages.SelectMany(PhrasesOf)];
        var feel = Feel.Of(song.Mood, song.Tempo);
        Dancers = [.. Enumerable.Range(0, song.Dancers).Select(place => new Dancer(feel, place))];
        foreach (var (index, phrase) in Phrases.Index())
            for (int place = 0; place < Dancers.Length; place++)
                Teach(place, phrase, Phrases[Math.Min(index + 1, Phrases.Count - 1)].Formation);
    }

    public Song Song { get; }
    public Composition Music { get; }
    public List<Phrase> Phrases { get; }

    /// <summary>By place.</summary>
    public Dancer[] Dancers { get; }

    public float Seconds => (float)Music.Seconds;
    public bool IsSoft => Dancers[0].Feel.Snap == 0;
    private int BeatsOfABar => Music.Meter.Beats;

    public float SecondsAt(float bar) => bar * BeatsOfABar * 60 / Song.Tempo;

    public Take[] Film() => Array.ConvertAll(Dancers, Film);

    public Take Film(Dancer dancer) => new(dancer, Seconds);

    /// <summary>Her lips follow what she sings; between the lines she smiles.</summary>
    public Acting Act(int place)
    {
        var face = new Acting(Dancers[place], Seconds, Song.Id * 31 + place);
        float At(int step) => (float)Music.Meter.SecondsAt(step);
        var hummed = Music.Lead.Where(x => Music.PassageAt(x.Step).Kind == PassageKind.Hook)
            .Select(x => x with { Mora = new(Onset.R, Vowel.A) });
        foreach (var line in Music.Melody.Concat(hummed).GroupBy(x => x.Line))
        {
            var phrase = Phrases.Last(x => x.Bar * Music.Meter.Bar <= line.Last().Step);
            if ((phrase.Soloist ?? place) != place) continue;
            face.Hush(At(line.First().Step), At(line.Last().End));
            foreach (var note in line) face.Say(At(note.Step), At(note.End), note.Mora);
            if (phrase.Index % 2 == 1 && !IsSoft) face.Smile(At(line.Last().Step), At(line.Last().End) + 0.1f);
        }
        foreach (var passage in Music.Passages)
        {
            var feeling = passage.Kind == PassageKind.Bridge ? Brows.Worried
                : passage.Level == 3 && Song.Mood is "rock" or "techno" or "march" ? Brows.Firm : Brows.Level;
            face.Feel(SecondsAt(passage.Bar), SecondsAt(passage.EndBar), feeling);
        }
        return face;
    }

    private IEnumerable<Phrase> PhrasesOf(Passage passage)
    {
        var formation = passage.Kind switch
        {
            PassageKind.Intro or PassageKind.Verse => Formation.Line,
            PassageKind.SecondVerse => Song.Id % 2 == 0 ? Formation.Bay : Formation.Line,
            PassageKind.Rise or PassageKind.Bridge => Formation.Arc,
            PassageKind.Solo => Song.Id % 3 == 0 ? Formation.Slant : Formation.Rows,
            _ => Formation.Wedge,
        };
        return Enumerable.Range(0, passage.Bars / Phrase.Bars).Select(index => new Phrase(passage, index, passage.Kind switch
        {
            PassageKind.Verse => 1 + (index + Song.Id / 2 * 2) % 4,
            PassageKind.SecondVerse => index == 0 ? 0 : 1 + Song.Id % 4,
            PassageKind.Bridge => 0,
            _ => null,
        }, formation));
    }

    private void Teach(int place, Phrase phrase, Formation next)
    {
        if (place >= Formation.Places)
        {
            TeachBackRow(place, phrase);
            return;
        }
        var dancer = Dancers[place];
        int column = Formation.ColumnOf(place);
        float from = phrase.Bar * BeatsOfABar, beats = Phrase.Bars * BeatsOfABar, force = (float)phrase.Passage.Force;
        var (legs, arms) = MovesOf(place, phrase);
        if (own is not null && place < UnitDance.Places)
            arms = phrase.Kind == PassageKind.End ? own.Last
                : phrase.Kind == PassageKind.Intro || phrase.Passage.IsChorus && phrase.Index < 2 ? own.Signature : arms;
        // Phrases go A, A mirrored, A, B. Where nobody has words to sing the wings mirror each other.
        bool mirrored = phrase.Index % 2 == 1 != (column < 0 && phrase.Kind is PassageKind.Hook or PassageKind.Bridge or PassageKind.End);

        float farthest = Enumerable.Range(0, Formation.Places).Max(x => Vector3.Distance(phrase.Formation[x], next[x]));
        float walk = MathF.Min(beats, 2 * MathF.Ceiling(farthest / Pace / 2)), stay = beats - walk;
        var here = phrase.Formation[place];
        var there = next[place];
        // The ends are turned a little towards the middle.
        float facing = column * 3;
        dancer.Step(legs, from, stay, mirrored, _ => (here, facing));
        dancer.Step(Draw(Repertoire.Legs, "travel", 0), from + stay, walk, there.X > here.X,
            beat => (Vector3.Lerp(here, there, MathF.Min(1, (beat - from - stay + 1) / MathF.Max(1, walk - 1))), facing));

        float wait = phrase.Bar == 0 ? BeatsOfABar : 0;
        float ripple = phrase.Kind == PassageKind.Rise && phrase.Index == 0 ? (column + 2) * 0.5f : 0;
        dancer.Gesture(Waiting, from, MathF.Min(wait, 1), force: 0);
        float length = phrase.Kind == PassageKind.End ? arms.Beats : beats - wait - ripple;
        dancer.Gesture(arms, from + wait + ripple, length, mirrored, phrase.Kind == PassageKind.End ? 0 : force);
    }

    /// <summary>On the steps they sway, with the gestures of the front when nobody sings alone.</summary>
    private void TeachBackRow(int place, Phrase phrase)
    {
        var arms = MovesOf(place - Formation.Places, phrase with { Soloist = null }).Arms;
        var at = Formation.OriginOf(place) with { Y = 0 };
        float from = phrase.Bar * BeatsOfABar, beats = Phrase.Bars * BeatsOfABar;
        bool mirrored = phrase.Index % 2 == 0, ends = phrase.Kind == PassageKind.End;
        Dancers[place].Step(Draw(Repertoire.Legs, "bridge", 0), from, beats, mirrored, _ => (at, 0));
        Dancers[place].Gesture(arms, from, ends ? arms.Beats : beats, mirrored, ends ? 0 : (float)phrase.Passage.Force);
    }

    private (Move Legs, Move Arms) MovesOf(int place, Phrase phrase)
    {
        int round = phrase.Index, far = Math.Abs(Formation.ColumnOf(place)), second = phrase.Kind == PassageKind.SecondVerse ? 1 : 0;
        (Move, Move) Both(string use, int legs, int arms) => (Draw(Repertoire.Legs, use, legs), Draw(Repertoire.Arms, use, arms));
        return phrase.Kind switch
        {
            PassageKind.Intro => Both("intro", round, round),
            PassageKind.Verse or PassageKind.SecondVerse when phrase.Soloist == place =>
                (Draw(Repertoire.Legs, "bridge", 0), Draw(Repertoire.Arms, "lead", round + 3 * second)),
            PassageKind.Verse or PassageKind.SecondVerse => Both("verse", round / 2 + 2 * second, round / 2 + 2 * second),
            PassageKind.Rise => Both("rise", round, round),
            PassageKind.Chorus or PassageKind.LastChorus => Both("chorus", round / 2, Math.Max(0, round - 1)),
            PassageKind.Hook => Both("hook", phrase.Bar / 2, phrase.Bar / 2),
            PassageKind.Solo when round == 1 => Both("turn", 0, 0),
            PassageKind.Solo => Both("solo", round, round),
            PassageKind.Bridge when place == 0 => (Draw(Repertoire.Legs, "still", 0), Draw(Repertoire.Arms, "bridge", round + 1)),
            PassageKind.Bridge => Both("bridge", 0, 0),
            _ => (LastStance[far], (IsSoft ? SoftTableau : Tableau)[far]),
        };
    }

    /// <summary>The moves for each use are shuffled once for the song, those made for its mood first.</summary>
    private Move Draw(IReadOnlyList<Move> moves, string use, int number)
    {
        string key = $"{moves == Repertoire.Legs} {use}";
        if (!drawn.TryGetValue(key, out var order))
            drawn[key] = order = [.. moves.Where(x => x.Suits(use, Song.Mood)).OrderBy(x => any.Part() - (x.Moods[0] == Song.Mood ? 0.4 : 0))];
        return order[number % order.Length];
    }
}
