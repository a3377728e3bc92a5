using Troupe.Client;

namespace Troupe.Server;

/// <summary>Items, currencies, stamina refills and the present box.</summary>
internal sealed class Items(GameData data, Collection collection, Stamina stamina)
{
    private const int RefilledLp = 3, StonesForRefill = 50, ApLimit = 999, ShownPresents = 100;

    [Serves(GET_ITEMS)]
    public KvResponseItem List(Visit visit) => new() { items = visit.Player.Items.FindAll(item => item.quantity > 0) };

    [Serves(GET_POINTS)]
    public KvResponsePoints Points(Visit visit) => new() { points = visit.Player.Points() };

    /// <summary>Drinks and the like. An item that would carry the stamina beyond its limit is kept.</summary>
    [Serves(USE_ITEM)]
    public KvResponseUseItem Use(Visit visit, KvRequestUseItem request)
    {
        var player = visit.Player;
        var item = player.TakeItem(request.userItemId, request.quantity, visit.Now);
        var master = data.Find<KvMasterItems>(item.itemId);
        var before = stamina.Show(player, visit.Now);
        if (master?.type == KvMasterItems.c_ApRecovery)
        {
            int gain = master.value == 0 ? before.apMax - before.ap : master.value * request.quantity;
            AddAp(player, gain);
        }
        else if (master?.type == KvMasterItems.c_LpRecovery)
            player.Lp.Value += master.value == 0 ? Math.Max(0, before.lpMax - before.lp) : master.value * request.quantity;
        else throw Refusal.ReloadScreen("ここでは使えないアイテムです。");
        return new() { item = item, user = stamina.Show(player, visit.Now) };
    }

    [Serves(RECOVERY_AP)]
    public KvResponseRecovery RefillAp(Visit visit)
    {
        visit.Player.PayStones(data.Constant(KvDef.ApRecoveringStone, StonesForRefill));
        AddAp(visit.Player, stamina.Show(visit.Player, visit.Now).apMax);
        return Recovered(visit);
    }

    [Serves(RECOVERY_LP)]
    public KvResponseRecovery RefillLp(Visit visit)
    {
        visit.Player.PayStones(data.Constant(KvDef.LpRecoveringStone, StonesForRefill));
        stamina.Show(visit.Player, visit.Now);
        visit.Player.Lp.Value += RefilledLp;
        return Recovered(visit);
    }

    [Serves(PRESENT_LIST)]
    public KvResponsePresentList Presents(Visit visit) =>
        new() { presents = visit.Player.Presents, receivedPresents = visit.Player.ReceivedPresents };

    [Serves(PRESENT_RECEIVE)]
    public KvResponseReceivePresent Receive(Visit visit, KvRequestReceivePresent request)
    {
        var player = visit.Player;
        var answer = new KvResponseReceivePresent();
        var idols = new List<KvResponseCharacter>();
        var left = answer.notReceivedPresents;
        foreach (ulong id in request.presentIds.Concat(request.presentUnlimitIds).Distinct())
        {
            if (player.Presents.Find(present => present.id == id) is not { } present) continue;
            bool isLate = present.limitedAt != 0 && present.limitedAt <= visit.Now;
            if (isLate || !TryUnpack(visit, present, answer.user, idols))
            {
                left.overReceivableTermFlag |= isLate;
                if (present.limitedAt != 0) left.presentIds = [.. left.presentIds, id];
                else left.presentUnlimitIds = [.. left.presentUnlimitIds, id];
                continue;
            }
            answer.receivedItems.Add(new() { itemType = present.itemType, itemId = present.itemId, quantity = present.quantity });
            player.Presents.Remove(present);
            present.receivedAt = visit.Now;
            player.ReceivedPresents.Insert(0, present);
        }
        if (player.ReceivedPresents.Count > ShownPresents)
            player.ReceivedPresents.RemoveRange(ShownPresents, player.ReceivedPresents.Count - ShownPresents);
        var now = answer.user;
        (now.stone, now.stonePaid, now.stoneFree) = (player.FreeStones + player.PaidStones, player.PaidStones, player.FreeStones);
        (now.money, now.producePoint, now.characters) = (player.Money, player.ProducePoint, [.. idols.Distinct()]);
        return answer;
    }

    /// <summary>False for kinds of presents that players cannot hold yet; they stay in the box.</summary>
    private bool TryUnpack(Visit visit, KvResponsePresent present, KvResponseReceivePresentUserData changed,
        List<KvResponseCharacter> idols)
    {
        var player = visit.Player;
        switch (KvDef.SearchItemMajorTypeEnum(present.itemType))
        {
            case KvDef.eMAJOR_ITEM.CARD:
                for (int i = 0; i < Math.Max(1, present.quantity); i++)
                {
                    var card = collection.Receive(player, present.itemId, visit.Now);
                    if (!changed.cards.Contains(card)) changed.cards.Add(card);
                    idols.Add(player.FindIdol(data.IdolOf(card))!);
                }
                return true;
            case KvDef.eMAJOR_ITEM.POINT:
                player.AddPoints((KvDef.ePOINT_TYPE)present.itemId, present.quantity);
                return true;
            case KvDef.eMAJOR_ITEM.ITEM:
                var stack = player.AddItem(present.itemId, present.quantity);
                if (!changed.items.Contains(stack)) changed.items.Add(stack);
                return true;
            default:
                return false;
        }
    }

    private void AddAp(Player player, int gain)
    {
        if (player.Ap.Value + gain > data.Constant(KvDef.ApMaxConstKey, ApLimit))
            throw Refusal.ReloadScreen("これ以上スタミナを回復できません。");
        player.Ap.Value += Math.Max(0, gain);
    }

    private KvResponseRecovery Recovered(Visit visit) => new()
    {
        user = stamina.Show(visit.Player, visit.Now, new KvResponseRecoveryUserData
        {
            stone = visit.Player.FreeStones + visit.Player.PaidStones,
            stoneFree = visit.Player.FreeStones,
            stonePaid = visit.Player.PaidStones,
        }),
    };
}
