using Troupe.World.Music;

namespace Troupe.World.Dances;

/// <summary>
/// Wishes for a song's shots, cutting on bar lines: the hall first, each singer close in her line, all who dance when the chorus breaks
/// out, and away from the last pose. What flows is not cut within a line. The <see cref="Viewfinder"/> makes the best of each wish.
/// </summary>
internal sealed class Director(Choreography dance, Take[] takes)
{
    private static readonly int[] All = [0, 1, 2, 3, 4], Trio = [0, 1, 2], Left = [1, 3], Right = [2, 4];

    /// <summary>
    /// The ways to see a chorus, line by line. Each begins on the dance. In the second and third line, where the five answer and follow
    /// each other, all are in the picture, and so much from the front that they stand apart. Faces and the hall have the other two.
    /// </summary>
    private static readonly Shot[][][] Choruses =
    [
        [
            [
                new(Framing.Figure, All) { Around = (-8, 0), Distance = (1.1f, 0.92f), Lens = 24 },
                new(Framing.Knees, Trio) { Around = (-18, -10) },
            ],
            [new(Framing.Figure, All) { Around = (17, 6), Roll = -3, Lens = 26 }],
            [new(Framing.Figure, All) { Around = (-15, -4), Above = (14, 8), Distance = (1.05f, 0.92f), Lens = 26 }],
            [
                new(Framing.Face, 0) { Around = (12, 3), Distance = (1.3f, 1.05f) },
                new(Framing.Hall, All) { Around = (14, -4), Above = (3, 8), Distance = (0.8f, 1.05f) },
            ],
        ],
        [
            [
                new(Framing.Knees, Trio) { Around = (16, 8), Distance = (0.95f, 1.1f) },
                new(Framing.Figure, All) { Around = (-14, -4), Lens = 26 },
            ],
            [new(Framing.Figure, All) { Around = (15, 2), Above = (18, 8), Lens = 26 }],
            [new(Framing.Figure, All) { Around = (-17, -6), Above = (1, 3), Roll = 3, Distance = (1.05f, 0.92f), Lens = 24 }],
            [
                new(Framing.Face, 0) { Around = (12, 3), Distance = (1.25f, 1.05f) },
                new(Framing.Figure, All) { Around = (10, -4), Distance = (0.9f, 1.15f) },
            ],
        ],
        [
            [
                new(Framing.Figure, All) { Around = (-18, -8), Above = (1, 3), Distance = (1, 1.05f), Lens = 26 },
                new(Framing.Face, 0) { Around = (-14, -4), Distance = (1.25f, 1.05f) },
            ],
            [
                new(Framing.Figure, All) { Around = (15, 8), Above = (2, 2), Roll = -3, Lens = 24 },
                new(Framing.Knees, Trio) { Around = (-18, -8) },
            ],
            [new(Framing.Figure, All) { Around = (14, -6), Above = (20, 10), Lens = 26 }],
            [new(Framing.Hall, All) { Around = (-6, 6), Above = (10, 3), Distance = (1.15f, 0.8f) }],
        ],
    ];

    private readonly Viewfinder finder = new(takes);

    /// <summary>What the audience of the live sees. Every other song, and a chorus that returns, is seen from the other side.</summary>
    public List<Shot> Main()
    {
        var reel = new List<Shot>();
        foreach (var phrase in dance.Phrases)
        {
            var shots = ShotsOf(phrase);
            if (dance.IsSoft) shots = [shots[IsReprise(phrase) ? ^1 : 0]];
            foreach (var (index, shot) in shots.Index())
            {
                bool isMirrored = dance.Song.Id % 2 == 0 != IsReprise(phrase) && shot.Places.Length != 2;
                var wish = During(phrase, index, shots.Length, isMirrored ? shot.Mirrored : shot);
                reel.Add(finder.Frame(wish, reel.LastOrDefault()));
            }
        }
        return reel;
    }

    /// <summary>
    /// What the hall's big screen shows: whoever sings, close, and high, since its lower half sinks into the night. A second row stands on
    /// the steps behind her and cannot be left out. Then the camera is at the height of her eyes, and the heads above hers are whole.
    /// </summary>
    public List<Shot> Screen() => dance.Phrases.ConvertAll(phrase =>
    {
        var singer = new Shot(Framing.Face, phrase.OnScreen) { Around = (-10, 6), Distance = (1.4f, 1.35f), Headroom = -0.05f };
        return During(phrase, 0, 1, takes.Length <= Formation.Places ? singer
            : singer with { Above = (0, 0), Distance = (1.55f, 1.5f), Headroom = 0.1f });
    });

    /// <summary>One half of a split screen, for which nobody else is on the stage.</summary>
    public List<Shot> Half(int place, bool isLeft) => dance.Phrases.ConvertAll(phrase => During(phrase, 0, 1,
        new(Framing.Waist, place) { Around = isLeft ? (-14, -4) : (14, 4), Distance = (1.15f, 1.05f), Width = 0.5f }));

    private Shot[] ShotsOf(Phrase phrase) => (phrase.Kind, phrase.Index % 4) switch
    {
        (PassageKind.Intro, 0) => [new(Framing.Hall, All) { Around = (-9, 0), Above = (11, 3), Distance = (1.1f, 0.62f) }],
        (PassageKind.Intro, _) => [new(Framing.Knees, 0) { Around = (16, 4), Distance = (1.1f, 0.85f) }],

        (PassageKind.Verse or PassageKind.SecondVerse, var line) => [SingerIn(line + dance.Song.Id, phrase.Soloist!.Value)],

        (PassageKind.Rise, 0) => Ascent(dance.Song.Id),
        (PassageKind.Rise, _) => [new(Framing.Waist, Right) { Around = (20, 12) }, new(Framing.Waist, Left) { Around = (-20, -12) }],

        (PassageKind.Chorus, var line) => Choruses[dance.Song.Id % Choruses.Length][line],
        (PassageKind.LastChorus, 3) => [new(Framing.Hall, All) { Around = (16, -12), Above = (3, 8), Distance = (0.85f, 1.15f) }],
        (PassageKind.LastChorus, var line) => Choruses[(dance.Song.Id + 1) % Choruses.Length][line],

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

        _ => [new(Framing.Figure, All) { Above = (2, 6), Distance = (0.75f, 1.1f), Lens = 22 }],
    };

    /// <summary>The way up to the chorus begins as its first words do.</summary>
    private static Shot[] Ascent(int song) => song switch
    {
        // A door or a curtain opens; the hall answers.
        2 or 10 or 17 => [new(Framing.Hall, All) { Around = (8, 0), Above = (4, 2), Distance = (1.1f, 0.55f) }],
        // Sails, fireworks and planes go up.
        4 or 11 or 12 => [new(Framing.Figure, All) { Around = (-10, 4), Above = (1, 24), Distance = (0.95f, 1.15f), Lens = 26 }],
        // By the moon, once round.
        3 or 6 => [new(Framing.Figure, All) { Around = (-30, 12), Above = (10, 6), Lens = 26 }],
        // Hearts beat, ears listen, a needle climbs: nearer and nearer.
        7 or 9 or 15 or 16 => [new(Framing.Knees, Trio) { Around = (-6, 2), Distance = (1.35f, 0.85f) }],
        // The bottle is shaken.
        14 =>
        [
            new(Framing.Figure, All) { Around = (-16, -12), Roll = 7, Lens = 24 }, new(Framing.Knees, Trio) { Around = (16, 12), Roll = -7 },
        ],
        _ => [new(Framing.Figure, All) { Around = (-34, -22), Above = (5, 3), Lens = 26 }],
    };

    /// <summary>Her who sings a line, now closer, now with her steps.</summary>
    private static Shot SingerIn(int line, int place) => (line % 4) switch
    {
        0 => new(Framing.Waist, place) { Around = (-26, -10) },
        1 => new(Framing.Face, place) { Around = (18, 8), Distance = (1.2f, 1) },
        2 => new(Framing.Knees, place) { Around = (-14, 4), Above = (8, 2), Distance = (1.05f, 0.8f) },
        _ => new(Framing.Face, place) { Around = (26, 14), Roll = 3, Distance = (1.05f, 1.2f) },
    };

    private bool IsReprise(Phrase phrase) =>
        phrase.Kind == PassageKind.Chorus && phrase.Passage != dance.Music.Passages.First(x => x.IsChorus);

    /// <summary>The shots of a phrase share its time.</summary>
    private Shot During(Phrase phrase, int index, int count, Shot shot)
    {
        float bars = (float)Phrase.Bars / count, from = phrase.Bar + index * bars;
        return shot with { From = dance.SecondsAt(from), To = dance.SecondsAt(from + bars) };
    }
}
