namespace Troupe.World.Cast;

/// <summary>
/// The cards of the agency way, which no draw gives: each idol has one that begins as an R and rises twice along her road. The
/// risen card is another card.
/// </summary>
public static class WayCards
{
    private const int FirstId = 1000;

    private static readonly (Rarity Rarity, string Scene)[] Steps = [(Rarity.R, "stairs"), (Rarity.SR, "sunset"), (Rarity.SSR, "stars")];

    /// <summary>By card: its title, and what stands under its two pictures.</summary>
    private static readonly Dictionary<int, string[]> Texts = TextTable.Read("cast/ways", f => (Idol: int.Parse(f[0]), Steps: f[1..].Chunk(3)))
        .SelectMany(row => row.Steps.Zip(Steps, (texts, step) => (Id: IdOf(row.Idol, step.Rarity), texts)))
        .ToDictionary(x => x.Id, x => x.texts);

    public static IReadOnlyList<Card> All { get; } =
    [
        .. from idol in Roster.Idols
           from step in Steps
           let id = IdOf(idol.Id, step.Rarity)
           select new Card(id, idol.Id, step.Rarity, Texts[id][0], step.Scene),
    ];

    public static int IdOf(int idol, Rarity rarity) => FirstId + idol * 10 + (int)rarity;

    public static bool Holds(long card) => card > FirstId;

    /// <summary>
    /// Whose picture a card's costume (1 or 2) shows: an SSR of the way begins with her SR's last. An SR cannot begin with her R's,
    /// since the game takes every picture from SR upwards for one that fills the screen.
    /// </summary>
    public static (Card Card, int Costume) PaintedAs(Card card, int costume) => Holds(card.Id) && card.Rarity == Rarity.SSR && costume == 1
        ? (All.First(before => before.Id == IdOf(card.IdolId, Rarity.SR)), 2) : (card, costume);

    /// <summary>What stands under its two pictures.</summary>
    public static string[] FlavorsOf(Card card) => Texts[card.Id][1..];
}
