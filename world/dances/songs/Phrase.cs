using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>How the five share a phrase's gestures.</summary>
internal enum Sharing
{
    Unison,

    /// <summary>The left wing does in a mirror what the right one does.</summary>
    Mirror,

    /// <summary>One after the other, from one end of the row.</summary>
    Ripple,

    /// <summary>One after the other, from her who sings alone or from the middle to both ends.</summary>
    Canon,

    /// <summary>The ends repeat what the three in the middle have just done.</summary>
    Answer,
}

/// <summary>Two bars of a song, which is one line of its words: what dance, cameras and lights go by.</summary>
/// <param name="Index">Within its passage.</param>
/// <param name="Soloist">The place of her who sings it alone.</param>
internal sealed record Phrase(Passage Passage, int Index, int? Soloist, Formation Formation, Sharing Sharing)
{
    public const int Bars = 2;

    public PassageKind Kind => Passage.Kind;
    public int Bar => Passage.Bar + Index * Bars;

    /// <summary>The place of her whom the hall's big screen shows.</summary>
    public int OnScreen => Soloist ?? Bar / Bars % Formation.Places;

    public bool IsLast => Bar + Bars >= Passage.EndBar;

    /// <summary>All phrases of a song.</summary>
    public static List<Phrase> Of(int song, List<Passage> passages)
    {
        int finale = passages.Find(x => x.Kind == PassageKind.LastChorus)!.Bar;
        return
        [
            .. from passage in passages
            from index in Enumerable.Range(0, passage.Bars / Bars)
            let soloist = SoloistOf(song, passage.Kind, index)
            // A rise ends in the places where the next passage begins.
            let stage = passage.Kind == PassageKind.Rise && index > 0 ? passages[passages.IndexOf(passage) + 1] : passage
            let formation = stage.Bar >= finale ? Formation.Fan : FormationOf(song, stage.Kind)
            select new Phrase(passage, index, soloist, formation with { Leader = soloist, Crossed = CrossedIn(song, passage.Kind, index) },
                SharingOf(song, passage.Kind, index)),
        ];
    }

    private static int? SoloistOf(int song, PassageKind kind, int index) => kind switch
    {
        PassageKind.Verse => 1 + (index + song / 2 * 2) % 4,
        PassageKind.SecondVerse => index == 0 ? 0 : 1 + song % 4,
        PassageKind.Bridge => 0,
        _ => null,
    };

    private static Formation FormationOf(int song, PassageKind kind) => kind switch
    {
        PassageKind.Intro or PassageKind.Verse => Formation.Line,
        PassageKind.SecondVerse => song % 2 == 0 ? Formation.Bay : Formation.Line,
        PassageKind.Rise or PassageKind.Bridge => Formation.Arc,
        PassageKind.Solo => song % 3 == 0 ? Formation.Slant : Formation.Rows,
        _ => Formation.Wedge,
    };

    /// <summary>
    /// The second half of a chorus is danced in other places, to which both wings go at once or one after the other. In the last chorus
    /// all are back for its last line.
    /// </summary>
    private static Wings CrossedIn(int song, PassageKind kind, int index) => (kind, index) switch
    {
        (PassageKind.Chorus, 2) when song % 3 == 1 => Wings.Right,
        (PassageKind.Chorus, 2 or 3) or (PassageKind.LastChorus, 2) => Wings.Both,
        _ => Wings.None,
    };

    private static Sharing SharingOf(int song, PassageKind kind, int index) => (kind, index) switch
    {
        (PassageKind.Rise, 0) => Sharing.Ripple,
        // Half of the songs begin with the one and half with the other, and the last chorus turns them round.
        (PassageKind.Chorus, 1 or 2) => (song + index) % 2 == 0 ? Sharing.Answer : Sharing.Canon,
        (PassageKind.LastChorus, 1 or 2) => (song + index) % 2 == 0 ? Sharing.Canon : Sharing.Answer,
        (PassageKind.Verse or PassageKind.SecondVerse, _) => Sharing.Canon,
        (PassageKind.Hook or PassageKind.Bridge or PassageKind.End, _) => Sharing.Mirror,
        _ => Sharing.Unison,
    };
}
