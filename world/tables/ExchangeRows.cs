/*
 * Builds the exchange as two categories with three shelves, each shelf selling for one kind of
 * coin. All lists the offers, CardsOfMonth adds the cards that change with the months, and Shelf
 * turns a shelf's offers into client rows. An offer's place in its array sets only its priority,
 * while its Number sets its id, so offers may be reordered but must keep their numbers. Examine
 * checks that the shelves, prices and goods refer to rows that exist.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;
using static Troupe.Client.KvMasterExchangeItems;
using static Troupe.Client.KvScreenExchangeDomain;

namespace Troupe.World.Tables;

/// <summary>The exchange: a category for the coins that play brings, and one for the stubs of gachas, which last one round.</summary>
internal sealed class ExchangeRows : IRows
{
    public const int CoinCategory = 1, StubCategory = 2;
    private const int Coin = (int)KvDef.eITEM_TYPE.TRADE_COIN, Stub = (int)KvDef.eITEM_TYPE.PREMIUM_COIN, CardsOnOffer = 6;

    /// <param name="Number">Its own on the shelf, wherever it stands there: saves know it by this.</param>
    private sealed record Offer(int Number, string Type, int Id, int Quantity, int Price, int AtMost, eRESETFREQUENCY Again = default,
        ExchangeSchedule Schedule = default);

    /// <summary>
    /// Numbers must be unique on their shelf but may have gaps, as between 11 and 14 on the first.
    /// The months' cards use 20 to 55, so further offers there need a number outside that range.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        new KvMasterExchangeCategories { keyId = CoinCategory, title = "大入りコイン", priority = 2, label = nameof(eCATEGORYLABEL.TradeCoin) },
        new KvMasterExchangeCategories
        {
            keyId = StubCategory, title = "金の半券", priority = 1, isListSelectable = 1, label = nameof(eCATEGORYLABEL.PremiumCoin),
        },
        .. Shelf(1, CoinCategory, "いつもの品ぞろえ", Coin, ExchangeSchedule.Always,
        [
            .. Enumerable.Range(0, 12).SelectMany(CardsOfMonth),
            new(0, "Item", 3001, 1, 60, 2, Schedule: ExchangeSchedule.Sales),
            new(1, "Item", 2001, 1, 10, 3, eRESETFREQUENCY.Dialy),
            new(2, "Item", 2011, 1, 10, 3, eRESETFREQUENCY.Dialy),
            new(3, "Item", 4001, 5, 15, 10, eRESETFREQUENCY.Weekly),
            new(4, "Item", 4002, 1, 20, 10, eRESETFREQUENCY.Weekly),
            .. new[] { 10000, 10100, 10200 }.Select((memo, i) => new Offer(5 + i, "Item", memo, 3, 20, 10, eRESETFREQUENCY.Monthly)),
            new(8, "Item", 50001, 1, 150, 10, eRESETFREQUENCY.Monthly),
            new(9, "Item", 50002, 1, 300, 5, eRESETFREQUENCY.Monthly),
            new(10, "Item", 3003, 1, 50, 1),
            new(11, Keepsake.ItemType, Keepsake.Traded, 1, 100, 1),
            new(14, "Point", (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, 1000, 5, 0),
            new(15, "Medal", Honour.Patron, 1, 300, 1),
            new(16, "Song", SongReleases.Encore, 1, 80, 1),
        ]),
        .. Shelf(2, StubCategory, "限界のむこうへ", Stub, ExchangeSchedule.Gachas,
            [new(0, "Item", 50003, 1, 5, 4), new(1, "Item", 50002, 1, 2, 4)]),
        .. Shelf(3, StubCategory, "金の招待状", Stub, ExchangeSchedule.Gachas,
        [
            new(0, "Item", 3002, 1, 1, 3),
            .. Cards(Rarity.SSR, 0, CardsOnOffer).Select((id, i) => new Offer(1 + i, "Card", id, 1, 15, 5)),
        ]),
    ];

    /// <summary>What a month's coins can be saved up for.</summary>
    /// <param name="month">From 0.</param>
    private static IEnumerable<Offer> CardsOfMonth(int month)
    {
        // Each month owns three numbers, one for its SSR card and two for its SR cards: January
        // has 20 to 22, December 53 to 55.
        const int First = 20;
        // Relies on the months following January in order in ExchangeSchedule: month 0 gives
        // January itself, month 11 the value eleven above it.
        var schedule = ExchangeSchedule.January + month;
        // The SSR cards start after the first twelve, which keeps them apart from the six on the
        // third shelf. The SR cards move on by two a month, so no two months share one.
        return
        [
            .. Cards(Rarity.SSR, 12 + month, 1).Select(id => new Offer(First + 3 * month, "Card", id, 1, 1500, 1, Schedule: schedule)),
            .. Cards(Rarity.SR, 2 * month, 2)
                .Select((id, i) => new Offer(First + 3 * month + 1 + i, "Card", id, 1, 500, 5, Schedule: schedule)),
        ];
    }

    /// <summary>
    /// Picks by position in the Roster, so a card inserted earlier shifts what later positions
    /// offer. If too few cards are left it returns fewer, without failing.
    /// </summary>
    private static IEnumerable<int> Cards(Rarity rarity, int from, int count) =>
        Roster.Cards.Where(card => card.Rarity == rarity).Skip(from).Take(count).Select(card => card.Id);

    /// <summary>
    /// The id is the shelf's times 100 plus the offer's number, so number 1 on shelf 2 becomes 201,
    /// and numbers must stay below 100. Priority falls from the count of offers to 1 in array
    /// order. An offer whose schedule is Always, the default, takes the shelf's; any other
    /// overrides it.
    /// </summary>
    private static IEnumerable<KvMasterData> Shelf(int id, int category, string title, int coin, ExchangeSchedule schedule,
        Offer[] offers) =>
    [
        new KvMasterExchangeLists { keyId = id, categoryId = category, title = title, imagePath = Pictures.Exchange(id), priority = id },
        new KvMasterExchangeListDisplayItems { listId = id, itemType = "Item", itemId = coin, priority = 1 },
        .. offers.Select((offer, i) => new KvMasterExchangeItems
        {
            keyId = id * 100 + offer.Number, listId = id, priority = offers.Length - i,
            scheduleId = (int)(offer.Schedule == ExchangeSchedule.Always ? schedule : offer.Schedule),
            srcItemType = "Item", srcItemId = coin, srcQuantity = offer.Price,
            distItemType = offer.Type, distItemId = offer.Id, distQuantity = offer.Quantity,
            maxExchangeCount = offer.AtMost, countResetFrequency = (int)offer.Again,
        }),
    ];

    public void Examine(Check check)
    {
        // Not marked optional, so a category id of 0 is reported like any other id without a row.
        check.Row<KvMasterExchangeLists, KvMasterExchangeCategories>(x => x.categoryId);
        check.Row<KvMasterExchangeItems, KvMasterExchangeLists>(x => x.listId);
        // Price and goods are checked as pairs of type and id; a type that Check.Thing doesn't
        // list counts as missing.
        check.Thing<KvMasterExchangeItems>(x => x.srcItemType, x => x.srcItemId);
        check.Thing<KvMasterExchangeItems>(x => x.distItemType, x => x.distItemId);
        check.Thing<KvMasterExchangeListDisplayItems>(x => x.itemType, x => x.itemId);
        check.Pictures<KvMasterExchangeLists>(x => [x.imagePath]);
    }
}
