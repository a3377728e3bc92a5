using Troupe.Client;
using Troupe.World.Art;
using static Troupe.Client.KvMasterExchangeItems;

namespace Troupe.World.Tables;

/// <summary>The exchange: one shelf for coins that every live gives, one for the rare ones.</summary>
internal sealed class ExchangeRows : IRows
{
    private const int Coin = (int)KvDef.eITEM_TYPE.TRADE_COIN, RareCoin = (int)KvDef.eITEM_TYPE.PREMIUM_COIN;

    /// <summary>What the coins buy, ten times a month.</summary>
    private static readonly (int Item, int Quantity, int Price)[] Offers =
    [
        (2001, 1, 10), (2011, 1, 10), (4001, 5, 15), (4002, 1, 20), (10000, 3, 20), (10100, 3, 20), (10200, 3, 20), (3001, 1, 100),
        (50001, 1, 150), (50002, 1, 300),
    ];

    public IEnumerable<KvMasterData> All() =>
    [
        new KvMasterExchangeCategories { title = "大入りコイン", priority = 1, label = "coin" },
        new KvMasterExchangeCategories { title = "金の半券", priority = 2, isListSelectable = 1, label = "premium" },
        .. Shelf(1, 1, "いつもの品ぞろえ", 3001),
        .. Shelf(2, 2, "限界のむこうへ", 50003),
        .. Shelf(3, 2, "金の招待状", 3002),
        .. Offers.Select((x, i) => Offer(1, i + 1, Coin, x.Price, x.Item, x.Quantity, 10, eRESETFREQUENCY.Monthly)),
        Offer(2, 1, RareCoin, 5, 50003, 1, 4, eRESETFREQUENCY.None),
        Offer(3, 1, RareCoin, 10, 3002, 1, 3, eRESETFREQUENCY.None),
    ];

    private static IEnumerable<KvMasterData> Shelf(int id, int category, string title, int headline) =>
    [
        new KvMasterExchangeLists { keyId = id, categoryId = category, title = title, imagePath = Pictures.Exchange(id), priority = id },
        new KvMasterExchangeListDisplayItems { listId = id, itemType = "Item", itemId = headline, priority = 1 },
    ];

    private static KvMasterExchangeItems Offer(int list, int place, int coin, int price, int item, int quantity, int atMost,
        eRESETFREQUENCY again) => new()
    {
        listId = list, priority = place, srcItemType = "Item", srcItemId = coin, srcQuantity = price,
        distItemType = "Item", distItemId = item, distQuantity = quantity, maxExchangeCount = atMost, countResetFrequency = (int)again,
    };

    public void Examine(Check check)
    {
        check.Row<KvMasterExchangeLists, KvMasterExchangeCategories>(x => x.categoryId);
        check.Row<KvMasterExchangeItems, KvMasterExchangeLists>(x => x.listId);
        check.Thing<KvMasterExchangeItems>(x => x.srcItemType, x => x.srcItemId);
        check.Thing<KvMasterExchangeItems>(x => x.distItemType, x => x.distItemId);
        check.Thing<KvMasterExchangeListDisplayItems>(x => x.itemType, x => x.itemId);
        check.Pictures<KvMasterExchangeLists>(x => [x.imagePath]);
    }
}
