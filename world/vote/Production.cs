using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Vote;

/// <summary>A play of which only the company is settled: the players choose its story and its cast.</summary>
public sealed record Production(int Number, string Title, string Place, int[] Units)
{
    private static readonly ILookup<int, Motif> AllMotifs = TextTable.Read("vote/motifs", f => (Production: int.Parse(f[0]),
        Motif: new Motif(f[1], f[2], f[3].Split(' '), f[4].Split(' '), [.. f[5].Split(' ').Select(id => Roster.Idol(int.Parse(id)))],
            f[6].Replace('/', '\n')))).ToLookup(x => x.Production, x => x.Motif);

    /// <summary>They take turns.</summary>
    public static IReadOnlyList<Production> All { get; } =
    [
        new(1, "焼きたて一幕劇場", "bakery", [1]), new(2, "七人の大一番", "chess", [1, 6]), new(3, "金曜の夜の物語", "library", [8, 12]),
    ];

    public Motif[] Motifs => [.. AllMotifs[Number]];

    public Idol[] Company => [.. Units.SelectMany(unit => Roster.Unit(unit).Members)];

    public string Picture(string name, bool forCast) => $"01_Event/Vote/{Number}/{name}_{(forCast ? "cast" : "motif")}.png";

    /// <summary>The chart of a motif's roles, or the stage for its cast.</summary>
    public string Picture(int motif, bool isCast) => Picture($"story{motif + 1}", isCast);

    /// <summary>What all polls on the production say of a motif.</summary>
    public KvMasterDramaOnStageMotif Row(int motif) => new()
    {
        genre = Motifs[motif].Genre, description = Motifs[motif].Synopsis,
        relationshipImagePath = Picture(motif, false), castedImagePath = Picture(motif, true),
    };
}
