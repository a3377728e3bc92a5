namespace Troupe.World;

/// <summary>What the shop sells. No master table holds it: the server tells the client.</summary>
public static class Goods
{
    /// <summary>Paid stones, at the store's price for its id.</summary>
    /// <param name="UsualPrice">Only for what is on sale, once in each round of <see cref="Calendar.Sales"/>.</param>
    /// <param name="Heap">How large its picture's heap is, from 1.</param>
    public sealed record Stones(string Id, int Quantity, int Heap, int UsualPrice = 0)
    {
        public string Picture => $"10_Shop/stones_{Quantity}.png";
    }

    /// <summary>Items for stones.</summary>
    /// <param name="AtMost">In each round, or in all when it has none; 0 for no limit.</param>
    /// <param name="Motifs">What its picture shows; without any it goes by its first item's.</param>
    public sealed record Pack(int Id, string Name, int Price, bool IsPaidOnly, int AtMost, Recurrence? Rounds,
        (int Item, int Quantity)[] Items,
        params string[] Motifs)
    {
        public string Picture => Motifs.Length > 0 ? $"10_Shop/pack_{Id}.png" : "";
    }

    public static IReadOnlyList<Stones> AllStones { get; } =
    [
        new("stones.sale", 3000, 4, UsualPrice: 4000), new("stones.100", 100, 1), new("stones.520", 520, 2), new("stones.1100", 1100, 3),
        new("stones.2300", 2300, 4), new("stones.3700", 3700, 5), new("stones.8000", 8000, 6),
    ];

    public static IReadOnlyList<Pack> Packs { get; } =
    [
        new(1, "こけら落としパック", 500, true, 1, null, [(3002, 1), (3001, 5), (2002, 3), (4003, 2)], "letter 3fb8c4", "lunch e0646c",
            "letter f5c542"),
        new(2, "二週間公演パック", 600, false, 2, Calendar.Sales, [(3001, 2), (2012, 2), (4002, 5)], "tin ffb83f", "bouquet ff9fb5",
            "letter 3fb8c4"),
        new(3, "きょうの腹ごしらえ", 30, false, 1, Calendar.Days, [(2001, 2), (2011, 2)], "candy ffb83f", "gift 5fb3a8", "riceball fff8ec"),
        new(4, "稽古場セット", 200, false, 0, null, [(10000, 10), (10100, 10), (10200, 10)], "memo 4aa8e8 1", "memo f5b83f 1", "memo f0718a 1"),
    ];
}
