/*
 * Shows the player's items and points, and turns items or stones into stamina (AP) and live points
 * (LP). Use, RefillAp and RefillLp change the player and then answer with stamina.Show, so the
 * client sees the new values. AP gains pass through AddAp, which keeps the upper limit; LP is
 * added directly. Support spends a ticket for a name on the list of thanks.
 */
using Troupe.Client;

namespace Troupe.Server;

/// <summary>Items, currencies and stamina refills.</summary>
internal sealed class Items(GameData data, Stamina stamina)
{
    private const int RefilledLp = 3, StonesForRefill = 50, ApLimit = 999;

    /// <summary>
    /// Used-up stacks may stay with the player at quantity 0, so they are left out here.
    /// </summary>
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
        // LP items are measured by LP, and others by AP.
        bool isFull = master?.type == KvMasterItems.c_LpRecovery ? before.lp >= before.lpMax : before.ap >= before.apMax;
        // A value of 0 marks an item that fills up to the maximum, which is pointless when full.
        // Items with a fixed value may go beyond the maximum.
        if (master?.value == 0 && isFull) throw Refusal.Decline("これ以上回復できません。");
        if (master?.type == KvMasterItems.c_ApRecovery)
        {
            // With 30 of 100 AP, a value of 0 gains 70; a value of 20 with a quantity of 3 gains
            // 60.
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
        // Adds a whole maximum to what is there instead of filling up to it: 40 of 100 becomes
        // 140.
        AddAp(visit.Player, stamina.Show(visit.Player, visit.Now).apMax);
        return Recovered(visit);
    }

    [Serves(RECOVERY_LP)]
    public KvResponseRecovery RefillLp(Visit visit)
    {
        visit.Player.PayStones(data.Constant(KvDef.LpRecoveringStone, StonesForRefill));
        // The result isn't used; the call is made for what it does to the player's stamina as of
        // now, before LP is added.
        stamina.Show(visit.Player, visit.Now);
        visit.Player.Lp.Value += RefilledLp;
        return Recovered(visit);
    }

    /// <summary>Takes a ticket, and keeps the name under which the player is thanked.</summary>
    [Serves(CONFIRM_SUPPORT_PRODUCER)]
    public KvResponseConfirmSupportProducer Support(Visit visit, KvRequestConfirmSupportProducer request)
    {
        // The request gives the kind of item, not the stack, so a stack that isn't empty is looked
        // up and later taken by its own id.
        var ticket = visit.Player.Items.Find(item => item.itemId == request.item_id && item.quantity > 0);
        if (ticket is null || data.Find<KvMasterItems>(ticket.itemId)?.category != (int)KvDef.eITEM_CATEGORY.SUPPORT_PRODUCER_TICKET)
            throw Refusal.Input(KvAPIManager.eERROR_CODE.SUPPORT_EVENT_EXPIRED, "このアイテムは使えません。");
        visit.Player.SupporterNames.Add(Names.Check(request.name, Profile.LongestName));
        return new() { items = [visit.Player.TakeItem(ticket.id, 1, visit.Now)] };
    }

    private void AddAp(Player player, int gain)
    {
        // Refuses the whole gain instead of cutting it. With a limit of 999 and 950 AP, a gain of
        // 49 is accepted and one of 50 is not.
        if (player.Ap.Value + gain > data.Constant(KvDef.ApMaxConstKey, ApLimit))
            throw Refusal.Decline("これ以上スタミナを回復できません。");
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
