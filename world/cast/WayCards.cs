namespace Troupe.World.Cast;

/// <summary>
/// The cards of the agency way, which no draw gives: each idol has one that begins as an R and rises twice along her road. The
/// risen card is another card.
/// </summary>
public static class WayCards
{
    private const int FirstId = 1000;

    private static readonly (Rarity Rarity, string Title, string Scene)[] Steps =
        [(Rarity.R, "はじめの一歩", "stairs"), (Rarity.SR, "道の途中で", "sunset"), (Rarity.SSR, "星をつかむ日", "stars")];

    public static IReadOnlyList<Card> All { get; } =
        [.. Roster.Idols.SelectMany(idol => Steps.Select(x => new Card(IdOf(idol.Id, x.Rarity), idol.Id, x.Rarity, x.Title, x.Scene)))];

    public static int IdOf(int idol, Rarity rarity) => FirstId + idol * 10 + (int)rarity;

    public static bool Holds(long card) => card > FirstId;

    /// <summary>
    /// Whose picture a card's costume (1 or 2) shows: an SSR of the way begins with her SR's last. An SR cannot begin with her R's,
    /// since the game takes every picture from SR upwards for one that fills the screen.
    /// </summary>
    public static (Card Card, int Costume) PaintedAs(Card card, int costume) => Holds(card.Id) && card.Rarity == Rarity.SSR && costume == 1
        ? (All.First(before => before.Id == IdOf(card.IdolId, Rarity.SR)), 2) : (card, costume);

    /// <summary>What stands under its two pictures.</summary>
    public static string[] FlavorsOf(Card card) => card.Rarity switch
    {
        Rarity.R => [$"{card.Idol.Name}の道は、この一段目からはじまる。", "はじめての衣装。袖を通したら、背筋がのびた。"],
        Rarity.SR => ["ふり返ると、足あとはいつのまにか二人ぶん。", $"夕焼けの帰り道。{card.Idol.Name}は、まだ歌いたりない。"],
        _ => ["遠かった灯りが、手をのばせば届きそう。", $"星をひとつつかんで、{card.Idol.Name}は次の道を指さした。"],
    };
}
