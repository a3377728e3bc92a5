using Troupe.Client;

namespace Troupe.Server;

/// <summary>The one way of paying with points and items, and how much of them a player may hold.</summary>
internal sealed class Wallet(GameData data)
{
    /// <summary>Of an item or a point; 0 of anything else. Stones are all stones, unless the id names the free or the paid ones.</summary>
    public long Held(Visit visit, string itemType, int itemId) => KvDef.SearchItemMajorTypeEnum(itemType) switch
    {
        KvDef.eMAJOR_ITEM.ITEM => Stacks(visit, itemId).Sum(stack => (long)stack.quantity),
        KvDef.eMAJOR_ITEM.POINT => visit.Player.Points().Find(point => point.pointId == itemId)?.quantity ?? 0,
        _ => 0,
    };

    /// <summary>Takes free stones before paid ones, and items that end soonest first. Refuses when the player has too little.</summary>
    public void Pay(Visit visit, string itemType, int itemId, long price)
    {
        if (price < 0 || Held(visit, itemType, itemId) < price) throw Refusal.ReloadScreen("必要なアイテムが足りません。");
        int rest = (int)price;
        if (KvDef.SearchItemMajorTypeEnum(itemType) != KvDef.eMAJOR_ITEM.POINT)
        {
            foreach (var stack in Stacks(visit, itemId).OrderBy(stack => stack.endAt == 0 ? long.MaxValue : stack.endAt))
            {
                int taken = Math.Min(rest, stack.quantity);
                stack.quantity -= taken;
                rest -= taken;
            }
        }
        else if (itemId == (int)KvDef.ePOINT_TYPE.STONE) visit.Player.PayStones(rest);
        else visit.Player.AddPoints((KvDef.ePOINT_TYPE)itemId, -rest);
    }

    /// <summary>Whether so many more stay within the limit of the item or point; anything else has none.</summary>
    public bool Fits(Visit visit, string itemType, int itemId, int quantity)
    {
        int? limit = KvDef.SearchItemMajorTypeEnum(itemType) switch
        {
            KvDef.eMAJOR_ITEM.ITEM => data.Find<KvMasterItems>(itemId)?.possessionLimit,
            KvDef.eMAJOR_ITEM.POINT => data.Find<KvMasterPoints>(itemId)?.possessionLimit,
            _ => null,
        };
        return limit is not > 0 || Held(visit, itemType, itemId) + quantity <= limit;
    }

    private static IEnumerable<KvResponseItemSub> Stacks(Visit visit, int itemId) =>
        visit.Player.Items.Where(stack => stack.itemId == itemId && (stack.endAt == 0 || stack.endAt > visit.Now));
}
