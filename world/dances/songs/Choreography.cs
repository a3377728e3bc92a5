using System.Numerics;
using Troupe.World.Cast;
using Troupe.World.Figures;
using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>
/// A song's dance for five, following its form: verses are calm and pass the lead round, the rise grows in a ripple, every chorus brings
/// the same signature back, the bridge is still, and the end is a tableau. A chorus begins in unison; then the five answer each other,
/// change places and follow each other. The last one does all that with more force, and nearer to the audience.
/// </summary>
internal sealed class Choreography
{
    /// <summary>Degrees by which a head turns to somebody else.</summary>
    private const float Aside = 38;

    /// <summary>How much stronger everything is in the last chorus.</summary>
    private const float Growth = 1.15f;

    private static readonly Move Waiting = new("ready");

    private readonly Programme programme;
    private readonly UnitDance? own;

    /// <param name="own">What the middle dances instead.</param>
    public Choreography(Song song, UnitDance? own = null)
    {
        this.own = own;
        Song = song;
        Music = Composition.Of(song);
        Phrases = Phrase.Of(song.Id, Music.Passages);
        programme = new Programme(song, Phrases, Repertoire.Legs, Repertoire.Arms);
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
    public bool IsSoft => Dancers[0].Feel.IsSoft;
    private int BeatsOfABar => Music.Meter.Beats;
    private int BeatsOfAPhrase => Phrase.Bars * BeatsOfABar;

    /// <summary>Beats until the answer: half a bar, or a whole one where gestures flow.</summary>
    private int Call => IsSoft ? BeatsOfABar : BeatsOfABar / 2;

    public float SecondsAt(float bar) => bar * BeatsOfABar * 60 / Song.Tempo;

    public Take[] Film() => Array.ConvertAll(Dancers, Film);

    public Take Film(Dancer dancer) => new(dancer, Seconds);

    /// <summary>Her lips follow what she sings; between the lines she smiles.</summary>
    public Acting Act(int place)
    {
        // To the audience five pairs of shut eyes are no smile: two or three laugh, and the others in the next line.
        bool Shuts(float beat) => beat < BeatsOfABar || ((int)beat / BeatsOfAPhrase + place) % 2 == 0;
        var face = new Acting(Dancers[place], Seconds, Song.Id * 31 + place, Shuts);
        float At(double step) => (float)Music.Meter.SecondsAt(step);
        var hummed = Music.Hummed.Select(x => x with { Mora = new(Onset.R, Vowel.A) });
        foreach (var line in Music.Melody.Concat(hummed).GroupBy(x => x.Line))
        {
            var phrase = Phrases.Last(x => x.Bar * Music.Meter.Bar <= line.Last().Step);
            if ((phrase.Soloist ?? place) != place) continue;
            face.Hush(At(line.First().Step), At(line.Last().Release));
            foreach (var note in line) face.Say(At(note.Step), At(note.Release), note.Mora);
            if (phrase.Index % 2 == 1 && !IsSoft && Shuts(FirstBeatOf(phrase)))
                face.Smile(At(line.Last().Step), At(line.Last().End) + 0.1f);
        }
        foreach (var passage in Music.Passages)
        {
            var feeling = passage.Kind == PassageKind.Bridge ? Brows.Worried
                : passage.Level == 3 && Song.Mood is "rock" or "techno" or "march" ? Brows.Firm : Brows.Level;
            face.Feel(SecondsAt(passage.Bar), SecondsAt(passage.EndBar), feeling);
        }
        return face;
    }

    private void Teach(int place, Phrase phrase, Formation next)
    {
        if (place < Formation.Places)
        {
            var (legs, arms) = programme.MovesOf(place, phrase);
            Walk(place, phrase, next, legs);
            if (place < UnitDance.Places && own?.In(phrase) is { } ownArms)
                // In a chorus the three keep together.
                Gesture(place, phrase.Passage.IsChorus ? phrase with { Sharing = Sharing.Unison } : phrase, ownArms);
            else Gesture(place, phrase, arms);
            Look(place, phrase);
        }
        else
        {
            // Nobody on the steps behind sings alone.
            var at = Formation.OriginOf(place) with { Y = 0 };
            Dancers[place].Step(programme.Sway, FirstBeatOf(phrase), BeatsOfAPhrase, phrase.Index % 2 == 0, _ => (at, 0));
            Gesture(place, phrase, programme.MovesOf(place - Formation.Places, phrase with { Soloist = null }).Arms);
        }
    }

    private void Walk(int place, Phrase phrase, Formation next, Move legs)
    {
        var way = new Way(phrase.Formation[place], next[place], Song.Tempo);
        int walk = Math.Min(BeatsOfAPhrase, way.Beats), from = FirstBeatOf(phrase), leaves = from + BeatsOfAPhrase - walk;
        // The ends are turned a little towards the middle.
        float inwards = ColumnOf(place, phrase) * 3;
        bool leaps = phrase is { Kind: PassageKind.LastChorus, Index: 0 } && !IsSoft;
        Dancers[place].Step(legs, from, leaves - from, IsMirrored(place, phrase), _ => (way.From, inwards), leaps);
        Dancers[place].Step(programme.Travel, leaves, walk, way.To.X > way.From.X, beat =>
        {
            var (at, facing) = way.At(beat - leaves);
            return (at, facing + inwards);
        });
    }

    private void Gesture(int place, Phrase phrase, Move arms)
    {
        int column = ColumnOf(place, phrase), from = FirstBeatOf(phrase);
        float force = (float)phrase.Passage.Force * (phrase.Kind == PassageKind.LastChorus ? Growth : 1);
        void Dance(float late, float beats, float skipped = 0) =>
            Dancers[place].Gesture(arms, from + late, beats, IsMirrored(place, phrase), force, skipped);

        if (phrase.Kind == PassageKind.End) Dancers[place].Gesture(arms, from, arms.Beats, IsMirrored(place, phrase), force: 0);
        else if (phrase.Bar == 0)
        {
            Dancers[place].Gesture(Waiting, from, 1, force: 0);
            Dance(BeatsOfABar, BeatsOfABar);
        }
        else if (phrase.Sharing == Sharing.Answer)
            for (int beat = 0; beat < BeatsOfAPhrase; beat += 2 * Call) Dance(beat + (IsAtEnd(column) ? Call : 0), Call, skipped: beat);
        else
        {
            int late = phrase.Sharing switch
            {
                Sharing.Ripple => column + 2,
                Sharing.Canon => Math.Abs(column - ColumnOf(phrase.Soloist ?? 0, phrase)),
                _ => 0,
            };
            Dance(late, BeatsOfAPhrase - late);
        }
    }

    /// <summary>All look at her who begins to sing alone, and whoever has called at those who answer.</summary>
    private void Look(int place, Phrase phrase)
    {
        int column = ColumnOf(place, phrase), from = FirstBeatOf(phrase);
        void Glance(float begins, float ends, int towards)
        {
            Dancers[place].Look(from + begins, Aside * Math.Sign(column - towards));
            Dancers[place].Look(from + ends, 0);
        }

        if (phrase.Soloist is { } singer) Glance(1, BeatsOfAPhrase / 2 + 1, ColumnOf(singer, phrase));
        if (phrase.Sharing != Sharing.Answer) return;
        for (int beat = 0; beat < BeatsOfAPhrase; beat += 2 * Call)
            if (IsAtEnd(column)) Glance(beat, beat + Call, towards: 0);
            else Glance(beat + Call, beat + Call + 2, towards: column < 0 || column == 0 && Song.Id % 2 == 0 ? -2 : 2);
    }

    private static int ColumnOf(int place, Phrase phrase) =>
        place < Formation.Places ? phrase.Formation.ColumnNow(place) : Formation.ColumnOf(place - Formation.Places);

    private static bool IsAtEnd(int column) => Math.Abs(column) == 2;

    /// <summary>Phrases go A, A mirrored, A, B.</summary>
    private static bool IsMirrored(int place, Phrase phrase) =>
        phrase.Index % 2 == 1 != (phrase.Sharing == Sharing.Mirror && ColumnOf(place, phrase) < 0);

    private int FirstBeatOf(Phrase phrase) => phrase.Bar * BeatsOfABar;
}
