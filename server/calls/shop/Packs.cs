using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>Packs of items for stones. Their contents go to the present box.</summary>
internal sealed class Packs(Wallet wallet)
{
    [Serves(PACKAGE_PRODUCTS)]
    public KvResponsePackageProducts List(Visit visit) => new()
    {
        packageProducts =
        [
            .. Goods.Packs.Select(pack => new KvResponsePackageProduct
            {
                id = pack.Id,
                name = pack.Name,
                currencyType = "Point",
                currencyId = CurrencyOf(pack),
                price = pack.Price,
                isInfinite = pack.AtMost == 0,
                purchaseLimitCount = pack.AtMost,
                purchasableCount = Math.Max(0, pack.AtMost - Bought(visit, pack)),
                endAt = RoundOf(visit, pack).End,
                itemSet = new()
                {
                    imagePath = pack.Picture,
                    items = [.. pack.Items.Select((x, i) =>
                        new KvResponsePackageItem { itemType = "Item", itemId = x.Item, quantity = x.Quantity, priority = -i })],
                },
            }),
        ],
    };

    [Serves(PURCHASE_PACKAGE_PRODUCTS)]
    public KvResponsePurchasePackageProducts Buy(Visit visit, KvRequestPurchasePackageProducts request)
    {
        var player = visit.Player;
        var pack = Goods.Packs.FirstOrDefault(pack => pack.Id == request.packageProductId);
        if (pack is null || pack.AtMost != 0 && Bought(visit, pack) >= pack.AtMost)
            throw Refusal.Input(KvAPIManager.eERROR_CODE.PACK_ITEM_EXPIRED, "このパックは売り切れました。");
        wallet.Pay(visit, "Point", CurrencyOf(pack), pack.Price);
        player.Packs[pack.Id] = player.Packs.GetValueOrDefault(pack.Id).Add(RoundOf(visit, pack), 1);
        foreach (var (item, quantity) in pack.Items) player.Send("Item", item, quantity, $"「{pack.Name}」の中身です。", visit.Now);
        return new() { userId = player.Id, packageProductId = pack.Id, totalCount = Bought(visit, pack) };
    }

    private static int CurrencyOf(Goods.Pack pack) => (int)(pack.IsPaidOnly ? KvDef.ePOINT_TYPE.STONE_PAID : KvDef.ePOINT_TYPE.STONE);

    private static Round RoundOf(Visit visit, Goods.Pack pack) => pack.Rounds?.At(visit.Now) ?? default;

    private static int Bought(Visit visit, Goods.Pack pack) => visit.Player.Packs.GetValueOrDefault(pack.Id).CountIn(RoundOf(visit, pack));
}
