/*
 * Answers the calls that show a player's cards and idols, and the three that change them: wearing
 * a costume, breaking a card's limit and giving a gift. Handlers work directly on the objects held
 * by visit.Player and put those same objects in the answer, so it shows the state after the
 * change. What can't be done is refused by throwing a Refusal.
 */
using Troupe.Client;

namespace Troupe.Server;

/// <summary>The player's cards and idols: lists, costumes, limit breaks and gifts.</summary>
internal sealed class Cards(GameData data, Collection collection, Levels levels, Missions missions)
{
    [Serves(GET_CARDS)]
    public KvResponseCards List(Visit visit) => new() { cards = visit.Player.Cards };

    [Serves(GET_CHARACTERS)]
    public KvResponseCharacters Idols(Visit visit) => new() { characters = visit.Player.Idols };

    [Serves(CHARACTER_FRIENDSHIP_GET_ALL)]
    public KvResponseCharacterFriendship Bonds(Visit visit) => new() { userCharacterFriendships = visit.Player.Bonds };

    [Serves(GET_CARD)]
    public KvResponseCardDetail Detail(Visit visit, KvRequestCardDetail request) =>
        new() { card = visit.Player.FindCard(request.userCardId) };

    [Serves(CHANGE_COSTUME)]
    public KvResponseCardDetail ChangeCostume(Visit visit, KvRequestChangeCostume request)
    {
        var card = visit.Player.FindCard(request.userCardId);
        // The throw comes before the assignment, so a refused costume leaves the card dressed as
        // it was.
        card.currentCostume = card.costumes.Find(costume => costume.id == request.costumeId)
            ?? throw Refusal.ReloadScreen("その衣装は持っていません。");
        return new() { card = card };
    }

    [Serves(USE_LIMIT_BREAK_ITEM)]
    public KvResponseUseLimitBreakItem BreakLimit(Visit visit, KvRequestUseLimitBreakItem request)
    {
        var player = visit.Player;
        var card = player.FindCard(request.userCardId);
        var master = data.Find<KvMasterCard>(card.cardId)!;
        int times = request.additionalLimitBreakingsCount;
        // The price depends on the card's rarity and category together; a pair without a row can't
        // be broken further and is refused below.
        var price = data.Rows<KvMasterLimitBreakingCondition>()
            .FirstOrDefault(row => row.rarity == master.rarity && row.cardCategoryId == master.categoryId);
        // With a maximum of 4 and 3 breaks done, 1 is accepted and 2 is refused.
        if (price is null || times < 1 || times > master.limitBreakingsMaxCount - card.limitBreakingsCount)
            throw Refusal.ReloadScreen("これ以上、上限を解放できません。");
        // The request names no item, so the first stack that isn't used up or past its end pays.
        // An endAt of 0 means that it has no end.
        var paid = player.Items.Find(held => held.itemId == price.itemId && held.quantity > 0
            && (held.endAt == 0 || held.endAt > visit.Now));
        var item = player.TakeItem(paid?.id ?? 0, price.itemCount * times, visit.Now);
        // Read before BreakThrough works on the card, since SendBreakRewards needs the count from
        // before the breaks.
        int before = card.limitBreakingsCount;
        collection.BreakThrough(player, card, times, visit.Now);
        collection.SendBreakRewards(player, card, before, visit.Now);
        return new() { user = new() { item = item, card = card } };
    }

    [Serves(USE_GIFT_ITEM)]
    public KvResponseUseGiftItem GiveGift(Visit visit, KvRequestUseGiftItem request)
    {
        var idol = visit.Player.FindIdol(request.characterId) ?? throw Refusal.ReloadScreen("そのアイドルはまだいません。");
        var item = visit.Player.TakeItem(request.userItemId, request.quantity, visit.Now);
        if (data.Find<KvMasterItems>(item.itemId) is not { type: KvMasterItems.c_IdolGiftItem } gift)
            throw Refusal.ReloadScreen("贈りものにできないアイテムです。");
        idol.exp += gift.value * request.quantity;
        // Worked out anew from the total, so one large gift can lift the idol by several levels.
        idol.level = levels.OfTrust(idol.exp);
        missions.Report(visit, World.Deed.Gift, request.quantity);
        return new() { user = new() { item = item, character = idol } };
    }
}
