using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Dances;

/// <summary>One of two ways in which idols of a temper show themselves, and their cuts.</summary>
internal sealed record Manner(Temper Temper, string Mood, SKColor Color, string Opening, string Signature, string Legs)
{
    public static List<Manner> All { get; } = TextTable.Read("dances/cuts/tempers",
        row => new Manner(Enum.Parse<Temper>(row[0]), row[1], SKColor.Parse(row[2]), row[3], row[4], row[5]));

    /// <summary>For files.</summary>
    public string Name => $"{Temper}{(All.Find(x => x.Temper == Temper) == this ? "" : "2")}".ToLowerInvariant();

    /// <summary>Idols of one temper take its manners by turns, so that two of them seldom do the same on one evening.</summary>
    public static Manner Of(Idol idol)
    {
        var own = All.FindAll(x => x.Temper == idol.Temper);
        return own[Roster.Idols.Count(x => x.Temper == idol.Temper && x.Id < idol.Id) % own.Count];
    }

    private string OpeningLegs => string.Join(' ', Legs.Split(' ')[..4]);
    private string SignatureLegs => string.Join(' ', Legs.Split(' ')[4..]);

    /// <summary>When she is picked. She stands beside the prompt that charges her performance.</summary>
    public Cut Solo => new Cut("solo", Cut.UntilNextPick, 18).With("motion", Mood, Legs, $"{Opening} {Signature}")
        .Show(0, new(Framing.Knees, 0) { Around = (-26, -8), Distance = (1.15f, 0.95f), Headroom = 0.1f, Aside = -0.46f })
        .Show(4, new(Framing.Knees, 0)
        { Around = (22, 10), Above = (0, 4), Roll = -4, Distance = (1.3f, 1.15f), Headroom = 0.1f, Aside = -0.46f })
        .Show(7, new(Framing.Face, 0) { Around = (-14, -2), Distance = (1.45f, 1.2f), Aside = -0.42f });

    /// <summary>The last performance of a card that has one of its own: the same, around a turn.</summary>
    public Cut Special => new Cut("special", 8.5f, 22)
        .With("motion", Mood, $"{OpeningLegs} stand pivot@ . . wide . {SignatureLegs}", $"{Opening} hoop wings . soar open . {Signature}")
        .Show(0, new(Framing.Waist, 0) { Around = (24, 8), Roll = 5, Distance = (0.9f, 1.1f), Headroom = 0.14f })
        .Show(4, new(Framing.Figure, 0) { Around = (-34, 12), Above = (18, 4), Distance = (1.15f, 1), Headroom = 0.2f })
        .Show(10, new(Framing.Knees, 0) { Around = (-22, -10), Roll = -4, Headroom = 0.2f })
        .Show(13, new(Framing.Face, 0) { Around = (16, 0), Distance = (1.6f, 1.2f), Headroom = 0.05f });

    /// <summary>By rank: thanks with a bow, a wave to the hall, a leap for joy.</summary>
    public Cut[] Closings =>
    [
        Closing("thanks", "ballad", "easy . stand . . . . . easy", "chest . bow . . rest . . pray"),
        Closing("wave", Mood, $"sway . sway' . {SignatureLegs}", $"wavein waveout wavein' waveout' {Signature}"),
        Closing("joy", "bright", $"squat ^wide low ^stand {SignatureLegs}", $"guts cheer guts hooray {Signature}"),
    ];

    private static Cut Closing(string name, string mood, string legs, string arms) => new Cut(name, 6, 18).With("motion", mood, legs, arms)
        .Show(0, new(Framing.Figure, 0) { Around = (18, 6), Above = (7, 3), Distance = (1.2f, 0.95f) })
        .Show(6, new(Framing.Waist, 0) { Around = (-14, -3), Distance = (1.15f, 0.95f) });
}
