using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvMasterExchangeItems;

namespace Troupe.Server;

/// <summary>The exchange, and the premium coins that become ordinary ones when their gacha is over.</summary>
internal sealed class Exchange(GameData data, Wallet wallet, Missions missions, Songs songs)
{
    private const int TradeCoin = (int)KvDef.eITEM_TYPE.TRADE_COIN, PremiumCoin = (int)KvDef.eITEM_TYPE.PREMIUM_COIN;

    [Serves(EXCHANGE)]
    public KvResponseExchange All(Visit visit) => new()
    {
        categories =
        [
            .. data.Rows<KvMasterExchangeLists>().GroupBy(list => list.categoryId).Select(lists => new KvResponseExchangeCategory
            {
                id = lists.Key,
                lists = [.. lists.Select(list => Show(visit, (int)list.keyId))],
            }),
        ],
        displayCoins = [new() { itemId = PremiumCoin }, new() { itemId = TradeCoin }],
    };

    [Serves(EXCHANGE_ITEMS)]
    public KvResponseExchangeItems Items(Visit visit, KvRequestExchangeList request) =>
        new() { exchangeItems = Show(visit, request.listId).items };

    [Serves(EXCHANGE_TRADE)]
    public KvResponseNull Trade(Visit visit, KvRequestExchangeTrade request)
    {
        var player = visit.Player;
        int id = request.exchangeItemId;
        int times = request.count;
        if (data.Find<KvMasterExchangeItems>(id) is not { } offer || !IsOffered(visit, offer))
            throw Refusal.ReloadScreen("この品の交換は終わりました。");
        if (times < 1 || offer.maxExchangeCount != 0 && times > Left(visit, offer))
            throw Refusal.ReloadScreen("交換できる回数をこえています。");
        wallet.Pay(visit, offer.srcItemType, offer.srcItemId, (long)offer.srcQuantity * times);
        player.Trades[id] = player.Trades.GetValueOrDefault(id).Add(CountedIn(visit, offer), times);
        if (KvDef.SearchItemMajorTypeEnum(offer.distItemType) == KvDef.eMAJOR_ITEM.SONG) player.ReleasedSongs.Add(offer.distItemId);
        else if (!Memorials.TryGive(player, offer.distItemType, offer.distItemId, offer.distQuantity * times))
            player.Send(offer.distItemType, offer.distItemId, offer.distQuantity * times, "交換所で交換した品です。", visit.Now);
        missions.Report(visit, Deed.Trade, times);
        return new();
    }

    /// <summary>The gacha's screen calls this before she can draw, so all the coins that she holds are of the round noted last.</summary>
    [Serves(EXCHANGE_PREMIUM_COIN)]
    public KvResponseExchangePremiumCoins Convert(Visit visit)
    {
        var player = visit.Player;
        int round = Calendar.Gachas.At(visit.Now).Number;
        int coins = player.PremiumCoinRound < round ? (int)wallet.Held(visit, "Item", PremiumCoin) : 0;
        player.PremiumCoinRound = round;
        if (coins == 0) return new();
        wallet.Pay(visit, "Item", PremiumCoin, coins);
        player.Send("Item", TradeCoin, coins, "期限のきれた半券と交換しました。", visit.Now);
        return new() { convertedCoins = [new() { itemId = PremiumCoin, quantity = coins }] };
    }

    private KvResponseExchangeList Show(Visit visit, int listId)
    {
        KvResponseExchangeItem[] items =
        [
            .. data.Rows<KvMasterExchangeItems>().Where(offer => offer.listId == listId && IsOffered(visit, offer))
                .Select(offer => new KvResponseExchangeItem
                {
                    id = (int)offer.keyId,
                    startAt = OfferedIn(visit, offer).Start,
                    endAt = OfferedIn(visit, offer).End,
                    availableCount = offer.maxExchangeCount == 0 ? -1 : Left(visit, offer),
                }),
        ];
        return new()
        {
            id = listId, items = items,
            endAt = items.All(x => x.endAt > 0) ? items.Select(x => x.endAt).DefaultIfEmpty().Max() : 0,
        };
    }

    /// <summary>
    /// How often a limited offer can still be taken. A song that the player can sing is not for sale, however she has come by it, nor are
    /// copies of a card that would break no limit any more.
    /// </summary>
    private int Left(Visit visit, KvMasterExchangeItems offer)
    {
        int left = offer.maxExchangeCount - visit.Player.Trades.GetValueOrDefault((int)offer.keyId).CountIn(CountedIn(visit, offer));
        return KvDef.SearchItemMajorTypeEnum(offer.distItemType) switch
        {
            KvDef.eMAJOR_ITEM.SONG when songs.IsOpen(visit.Player, offer.distItemId) => 0,
            KvDef.eMAJOR_ITEM.CARD => Math.Max(0, Math.Min(left, UsefulCopies(visit, offer.distItemId) / offer.distQuantity)),
            _ => left,
        };
    }

    /// <summary>The first copy is the card itself. Those that wait in the present box are hers already.</summary>
    private int UsefulCopies(Visit visit, int cardId) => data.Find<KvMasterCard>(cardId)!.limitBreakingsMaxCount
        - (visit.Player.Cards.Find(card => card.cardId == cardId)?.limitBreakingsCount ?? -1)
        - visit.Player.Presents.Where(present => KvDef.IsCard(present.itemType) && present.itemId == cardId
            && !Presents.IsLate(visit, present)).Sum(present => present.quantity);

    private static bool IsOffered(Visit visit, KvMasterExchangeItems offer) =>
        (ExchangeSchedule)offer.scheduleId < ExchangeSchedule.January
        || (ExchangeSchedule)offer.scheduleId == ExchangeSchedule.January + Calendar.Month(visit.Now).Number % 12;

    private static Round OfferedIn(Visit visit, KvMasterExchangeItems offer) => (ExchangeSchedule)offer.scheduleId switch
    {
        ExchangeSchedule.Sales => Calendar.Sales.At(visit.Now),
        ExchangeSchedule.Gachas => Calendar.Gachas.At(visit.Now),
        >= ExchangeSchedule.January => Calendar.Month(visit.Now),
        _ => default,
    };

    private static Round CountedIn(Visit visit, KvMasterExchangeItems offer) => offer.GetResetFrequency() switch
    {
        eRESETFREQUENCY.Dialy => Calendar.Days.At(visit.Now),
        eRESETFREQUENCY.Weekly => Calendar.Weeks.At(visit.Now),
        eRESETFREQUENCY.Monthly => Calendar.Month(visit.Now),
        _ => OfferedIn(visit, offer),
    };
}
