namespace Troupe.World;

/// <summary>A medal and what earns it: a measure that reaches the goal. Those that events give have no measure.</summary>
/// <param name="Measure">One of <see cref="Deed"/>, or of the constants here.</param>
public sealed record Honour(int Id, string Title, string Condition, string Unit, string? Measure, int Goal, string Motif)
{
    public const string Fans = "Fans", Trust = "Trust", Bond = "Bond", Friends = "Friends";

    /// <summary>A measure that never rises: the medal is had in the exchange.</summary>
    public const string Bought = "Bought";

    /// <summary>The one that the exchange offers.</summary>
    public const int Patron = 16;

    /// <summary>The medals that events give. The first two carry a rank, which is the level of their present.</summary>
    public const int MarathonRank = 13, DramaOnStageRank = 14, EventPoints = 15;

    public static IReadOnlyList<Honour> All { get; } = TextTable.Read("tables/medals",
        f => new Honour(int.Parse(f[0]), f[1], f[2], f[3], MeasureOf(f[4]), int.Parse(f[5]), f[6]));

    private static string? MeasureOf(string name) => name switch
    {
        "-" => null,
        Fans or Trust or Bond or Friends or Bought => name,
        _ => (string)typeof(Deed).GetField(name)!.GetRawConstantValue()!,
    };
}
