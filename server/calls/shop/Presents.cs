using Troupe.Client;

namespace Troupe.Server;

/// <summary>The present box. What does not fit stays in it.</summary>
internal sealed class Presents(GameData data, Collection collection, Wallet wallet)
{
    private const int KeptInHistory = 100;

    [Serves(PRESENT_LIST)]
    public KvResponsePresentList List(Visit visit)
    {
        visit.Player.Presents.RemoveAll(present => IsLate(visit, present));
        return new() { presents = visit.Player.Presents, receivedPresents = visit.Player.ReceivedPresents };
    }

    [Serves(PRESENT_RECEIVE)]
    public KvResponseReceivePresent Receive(Visit visit, KvRequestReceivePresent request)
    {
        var player = visit.Player;
        var answer = new KvResponseReceivePresent();
        var left = answer.notReceivedPresents;
        var now = answer.user;
        var oldCostumes = player.Idols.SelectMany(idol => idol.liveCostumes).Select(costume => costume.id).ToHashSet();
        foreach (ulong id in request.presentIds.Concat(request.presentUnlimitIds).Distinct())
        {
            if (player.Presents.Find(present => present.id == id) is not { } present) continue;
            bool isLate = IsLate(visit, present), isTooMuch = !wallet.Fits(visit, present.itemType, present.itemId, present.quantity);
            if (isLate || isTooMuch || !TryUnpack(visit, present, now))
            {
                left.overReceivableTermFlag |= isLate;
                left.overPossessionLimitFlag |= isTooMuch && !isLate;
                if (present.limitedAt != 0) left.presentIds = [.. left.presentIds, id];
                else left.presentUnlimitIds = [.. left.presentUnlimitIds, id];
                continue;
            }
            answer.receivedItems.Add(new() { itemType = present.itemType, itemId = present.itemId, quantity = present.quantity });
            player.Presents.Remove(present);
            present.receivedAt = visit.Now;
            player.ReceivedPresents.Insert(0, present);
        }
        if (player.ReceivedPresents.Count > KeptInHistory)
            player.ReceivedPresents.RemoveRange(KeptInHistory, player.ReceivedPresents.Count - KeptInHistory);
        now.stone = player.FreeStones + player.PaidStones;
        now.stonePaid = player.PaidStones;
        now.stoneFree = player.FreeStones;
        now.money = player.Money;
        now.producePoint = player.ProducePoint;
        now.characters = [.. now.cards.Select(data.IdolOf).Distinct().Select(id => WithNewCostumes(player.FindIdol(id)!, oldCostumes))];
        return answer;
    }

    public static bool IsLate(Visit visit, KvResponsePresent present) => present.limitedAt != 0 && present.limitedAt <= visit.Now;

    /// <summary>The client announces every costume that an answer lists.</summary>
    private static KvResponseCharacter WithNewCostumes(KvResponseCharacter idol, HashSet<ulong> old)
    {
        var shown = new KvResponseCharacter();
        KvJson.Decode(KvJson.Encode(idol), shown);
        shown.liveCostumes = [.. idol.liveCostumes.Where(costume => !old.Contains(costume.id))];
        return shown;
    }

    /// <summary>False for what players cannot hold; it stays in the box.</summary>
    private bool TryUnpack(Visit visit, KvResponsePresent present, KvResponseReceivePresentUserData changed)
    {
        var player = visit.Player;
        switch (KvDef.SearchItemMajorTypeEnum(present.itemType))
        {
            case KvDef.eMAJOR_ITEM.CARD:
                for (int i = 0; i < Math.Max(1, present.quantity); i++)
                {
                    int? before = player.Cards.Find(held => held.cardId == present.itemId)?.limitBreakingsCount;
                    var card = collection.Receive(player, present.itemId, visit.Now);
                    // The client counts the rewards for copies beyond the last break by how often their card is listed.
                    if (card.limitBreakingsCount == before || !changed.cards.Contains(card)) changed.cards.Add(card);
                }
                return true;
            case KvDef.eMAJOR_ITEM.POINT:
                player.AddPoints((KvDef.ePOINT_TYPE)present.itemId, present.quantity);
                return true;
            case KvDef.eMAJOR_ITEM.SONG:
                player.ReleasedSongs.Add(present.itemId);
                return true;
            case KvDef.eMAJOR_ITEM.MEDAL:
                Medals.Receive(player, present.itemId, present.level);
                return true;
            case KvDef.eMAJOR_ITEM.ITEM:
                var stack = player.AddItem(present.itemId, present.quantity);
                if (!changed.items.Contains(stack)) changed.items.Add(stack);
                return true;
            case KvDef.eMAJOR_ITEM.MEMORIAL_CARD or KvDef.eMAJOR_ITEM.CUSTOM_ITEM:
                return Memorials.TryGive(player, present.itemType, present.itemId, present.quantity);
            default:
                return false;
        }
    }
}
