using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvPurchaseOrbelManager;

namespace Troupe.Server;

/// <summary>
/// Stones from the store. The limits are judged before a purchase; what has been paid for is always credited, once for ever, and only
/// to the player who bought it.
/// </summary>
internal sealed class Store(Wallet wallet)
{
    private const int PaidStones = (int)KvDef.ePOINT_TYPE.STONE_PAID;

    [Serves(PRODUCT_ANDROID)]
    public KvResponsePurchaseProducts Products(Visit visit) => new()
    {
        products =
        [
            .. Goods.AllStones.Select((stones, i) => new KvResponsePurchaseProductsContainer
            {
                productId = stones.Id,
                quantity = stones.Quantity,
                price = LocalStore.Prices[stones.Id],
                imagePath = stones.Picture,
                status = (int)StatusOf(visit, stones),
                remainPurchasingCount = stones.UsualPrice > 0 ? 1 : 0,
                endAt = stones.UsualPrice > 0 ? Calendar.Sales.At(visit.Now).End : 0,
                priceBeforeDiscount = stones.UsualPrice,
                priority = Goods.AllStones.Count - i,
            }),
        ],
    };

    [Serves(PRODUCT_VALIDATION_ANDROID)]
    public KvResponseBase Validate(Visit visit, KvRequestProductValidation request) =>
        Find(request.productId) is { } stones && StatusOf(visit, stones) == ePurchaseStatus.AVAILABLE
            ? new() : throw Refusal.ReloadScreen("この商品は、いまは購入できません。");

    /// <summary>Only what the store has signed counts, never the quantity or the price that the client names.</summary>
    [Serves(PAYMENT_ANDROID)]
    public KvResponseBase Credit(Visit visit, KvRequestPaymentGooglePlay request)
    {
        var player = visit.Player;
        var order = new GooglePayloadJson();
        if (!Secrets.AreEqual(LocalStore.Sign(request.receipt), request.signature)) throw NoReceipt();
        KvJson.Decode(request.receipt, order);
        if (order.purchaseState != 0 || order.purchaseToken != $"{player.Id}" || Find(order.productId) is not { } stones) throw NoReceipt();
        if (player.Orders.Exists(credited => credited.Id == order.orderId)) return new();
        player.Orders.Add(new(order.orderId, stones.Id, LocalStore.Prices[stones.Id], visit.Now));
        player.AddPoints(KvDef.ePOINT_TYPE.STONE_PAID, stones.Quantity);
        return new();
    }

    private static Refusal NoReceipt() => Refusal.Decline("購入情報を確認できませんでした。");

    private static Goods.Stones? Find(string productId) => Goods.AllStones.FirstOrDefault(stones => stones.Id == productId);

    /// <summary>In yen. An age that is not known is a child's.</summary>
    private static int MonthlyLimit(Visit visit) =>
        AgeOn(KvDef.ConvertUnixTimeToUTC(visit.Now), KvDef.ConvertUnixTimeToUTC(visit.Player.Birthday ?? visit.Now)) switch
        {
            < 16 => 5000,
            < 20 => 20_000,
            _ => int.MaxValue,
        };

    private ePurchaseStatus StatusOf(Visit visit, Goods.Stones stones)
    {
        var orders = visit.Player.Orders;
        var sale = Calendar.Sales.At(visit.Now);
        var month = Calendar.Month(visit.Now);
        int spent = orders.Where(order => month.Holds(order.At)).Sum(order => order.Price);
        return stones.UsualPrice > 0 && orders.Exists(order => order.ProductId == stones.Id && sale.Holds(order.At))
            ? ePurchaseStatus.IMPOSSIBLE
            : spent + LocalStore.Prices[stones.Id] > MonthlyLimit(visit) ? ePurchaseStatus.MAX_AMOUNT
            : wallet.Fits(visit, "Point", PaidStones, stones.Quantity) ? ePurchaseStatus.AVAILABLE
            : ePurchaseStatus.OVER_PAID_ORBEL_LIMIT;
    }
}
