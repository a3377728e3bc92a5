/*
 * Holds the balances that Wallet and Stamina work on. Points lists them for reading, AddPoints
 * changes one of them, and PayStones spreads a price over free and paid stones. The stone total is
 * not stored but summed from the two kinds.
 */
using Troupe.Client;

namespace Troupe.Server;

/// <content>Experience, stamina and currencies.</content>
public sealed partial class Player
{
    public int Exp { get; set; }
    public Gauge Ap { get; init; } = new();
    public Gauge Lp { get; init; } = new();
    public int Money { get; set; }
    public int ProducePoint { get; set; }
    public int FreeStones { get; set; }
    public int PaidStones { get; set; }

    internal List<KvResponsePoint> Points() =>
    [
        new((int)KvDef.ePOINT_TYPE.STONE, FreeStones + PaidStones),
        new((int)KvDef.ePOINT_TYPE.MONEY, Money),
        new((int)KvDef.ePOINT_TYPE.PRODUCE_POINT, ProducePoint),
        new((int)KvDef.ePOINT_TYPE.STONE_FREE, FreeStones),
        new((int)KvDef.ePOINT_TYPE.STONE_PAID, PaidStones),
    ];

    /// <summary>
    /// A negative quantity takes away, as when Wallet.Pay passes -rest; the balance is not checked
    /// here, so the caller does that first. STONE without a kind goes to the free ones.
    /// </summary>
    internal void AddPoints(KvDef.ePOINT_TYPE type, int quantity)
    {
        switch (type)
        {
            case KvDef.ePOINT_TYPE.STONE_PAID: PaidStones += quantity; break;
            case KvDef.ePOINT_TYPE.STONE or KvDef.ePOINT_TYPE.STONE_FREE: FreeStones += quantity; break;
            case KvDef.ePOINT_TYPE.PRODUCE_POINT: ProducePoint += quantity; break;
            default: Money += quantity; break;
        }
    }

    /// <summary>Takes stones, free ones first; refuses when there are too few.</summary>
    internal void PayStones(int price, bool paidOnly = false)
    {
        // The check comes before any change, so a refusal leaves both balances untouched.
        if (PaidStones + (paidOnly ? 0 : FreeStones) < price) throw Refusal.ReloadScreen("あかり石が足りません。");
        // With 300 free and 500 paid stones, a price of 400 takes 300 free and 100 paid; with
        // paidOnly it takes 400 paid.
        int free = paidOnly ? 0 : Math.Min(FreeStones, price);
        FreeStones -= free;
        PaidStones -= price - free;
    }
}
