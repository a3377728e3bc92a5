using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>
/// Chooses a song's shots, cutting on bar lines: the hall first, each singer close in her line, wide when the chorus breaks out,
/// the middle's face on its signature, and away from the last pose.
/// </summary>
internal sealed class Director(Choreography dance, Take[] takes)
{
    private static readonly int[] All = [0, 1, 2, 3, 4], Trio = [0, 1, 2], Left = [1, 3], Right = [2, 4];

    /// <summary>What the audience of the live sees.</summary>
    public List<Shot> Main() => Cut(MainOf);

    /// <summary>What the hall's big screen shows: whoever sings, close, and high, since its lower half sinks into the night.</summary>
    public List<Shot> Screen() => Cut(phrase =>
    [
        new(Framing.Face, phrase.OnScreen) { Around = (-10, 6), Distance = (1.4f, 1.35f), Headroom = -0.05f },
    ]);

    /// <summary>One half of a split screen.</summary>
    public List<Shot> Half(int place) =>
        Cut(_ => [new(Framing.Waist, place) { Around = place % 2 == 1 ? (-14, -4) : (14, 4), Distance = (1.15f, 1.05f), Width = 0.5f }]);

    private Shot[] MainOf(Phrase phrase) => (phrase.Kind, phrase.Index % 4) switch
    {
        (PassageKind.Intro, 0) => [new(Framing.Hall, All) { Around = (-9, 0), Above = (11, 3), Distance = (1.1f, 0.62f) }],
        (PassageKind.Intro, _) => [new(Framing.Knees, 0) { Around = (16, 4), Distance = (1.1f, 0.85f) }],

        (PassageKind.Verse or PassageKind.SecondVerse, 0) => [new(Framing.Waist, phrase.Soloist!.Value) { Around = (-26, -10) }],
        (PassageKind.Verse or PassageKind.SecondVerse, 1) =>
            [new(Framing.Face, phrase.Soloist!.Value) { Around = (18, 8), Distance = (1.2f, 1) }],
        (PassageKind.Verse, 2) => [new(Framing.Knees, phrase.Soloist!.Value) { Around = (-14, 4), Above = (8, 2), Distance = (1.05f, 0.8f) }],
        (PassageKind.Verse, _) => [new(Framing.Face, phrase.Soloist!.Value) { Around = (26, 14), Roll = 3, Distance = (1.05f, 1.2f) }],

        (PassageKind.Rise, 0) => [new(Framing.Figure, All) { Around = (-34, -22), Above = (5, 3), Lens = 26 }],
        (PassageKind.Rise, _) => [new(Framing.Waist, Right) { Around = (20, 12) }, new(Framing.Waist, Left) { Around = (-20, -12) }],

        (PassageKind.Chorus or PassageKind.LastChorus, 0) =>
        [
            new(Framing.Hall, All) { Around = (0, 7), Above = (2, 4), Distance = (1.12f, 0.95f) },
            new(Framing.Knees, Trio) { Around = (-16, -8), Distance = (1, 0.9f) },
        ],
        (PassageKind.Chorus or PassageKind.LastChorus, 1) =>
        [
            new(Framing.Figure, All) { Around = (22, 12), Above = (1, 1), Roll = -3, Lens = 26 },
            new(Framing.Face, IsReprise(phrase) ? 1 + dance.Song.Id % 2 : 0) { Around = (-12, -3), Distance = (1.3f, 1.05f) },
        ],
        (PassageKind.LastChorus, 2) =>
        [
            new(Framing.Waist, 4) { Around = (24, 14), Roll = 4 },
            new(Framing.Waist, 3) { Around = (-24, -14), Roll = -4 },
        ],
        (PassageKind.Chorus, 2) =>
        [
            new(Framing.Knees, Right) { Around = (24, 16), Roll = 4 },
            new(Framing.Knees, Left) { Around = (-24, -16), Roll = -4 },
        ],
        (PassageKind.LastChorus, _) => [new(Framing.Hall, All) { Around = (16, -12), Above = (3, 8), Distance = (0.85f, 1.15f) }],
        (PassageKind.Chorus, _) =>
            [new(Framing.Figure, All) { Around = (12, -10), Above = (2, 12), Distance = (0.8f, 1.08f), Lens = 24 }],

        (PassageKind.Hook, 0) =>
        [
            new(Framing.Waist, 1 + phrase.Bar / 2 % 4) { Around = (20, 12), Roll = 4 },
            new(Framing.Knees, Trio) { Around = (-18, -10) },
        ],
        (PassageKind.Hook, _) => [new(Framing.Hall, All) { Around = (24, 10), Above = (6, 3), Distance = (1.3f, 1.05f) }],

        (PassageKind.Solo, 0) when phrase.IsLast => [new(Framing.Hall, All) { Around = (18, 6), Above = (4, 2), Distance = (1.2f, 1) }],
        (PassageKind.Solo, 0) => [new(Framing.Figure, 0) { Around = (-18, 2), Above = (0, 4), Lens = 24 }],
        (PassageKind.Solo, 1) => [new(Framing.Figure, All) { Around = (20, -12), Above = (24, 16), Lens = 26 }],
        (PassageKind.Solo, 2) => [new(Framing.Knees, 3) { Around = (-24, -14) }, new(Framing.Knees, 4) { Around = (24, 14) }],
        (PassageKind.Solo, _) => [new(Framing.Figure, All) { Around = (-30, -14), Above = (1, 5), Roll = 3, Lens = 26 }],

        (PassageKind.Bridge, 0) => [new(Framing.Figure, 0) { Around = (12, 4), Above = (9, 4), Distance = (1.25f, 0.85f) }],
        (PassageKind.Bridge, _) => [new(Framing.Face, 0) { Around = (-24, -6), Distance = (1.25f, 0.95f) }],

        _ => [new(Framing.Figure, All) { Above = (2, 6), Distance = (0.62f, 1.1f), Lens = 22 }],
    };

    private bool IsReprise(Phrase phrase) =>
        phrase.Kind == PassageKind.Chorus && phrase.Passage != dance.Music.Passages.First(x => x.IsChorus);

    /// <summary>The shots of a phrase share its time. Every other song, and a chorus that returns, is seen from the other side.</summary>
    private List<Shot> Cut(Func<Phrase, Shot[]> shotsOf) =>
    [
        .. from phrase in dance.Phrases
        let shots = shotsOf(phrase)
        from each in shots.Index()
        let bars = (float)Phrase.Bars / shots.Length
        let isMirrored = dance.Song.Id % 2 == 0 != IsReprise(phrase) && each.Item is { Width: 1, Places.Length: not 2 }
        select Unblocked((isMirrored ? each.Item.Mirrored : each.Item) with
        {
            From = dance.SecondsAt(phrase.Bar + each.Index * bars), To = dance.SecondsAt(phrase.Bar + (each.Index + 1) * bars),
        }),
    ];

    /// <summary>From the other side, or else from straight ahead.</summary>
    private Shot Unblocked(Shot shot) =>
        !shot.IsBlocked(takes) ? shot : !shot.Mirrored.IsBlocked(takes) ? shot.Mirrored : shot with { Around = (-2, 2) };
}
