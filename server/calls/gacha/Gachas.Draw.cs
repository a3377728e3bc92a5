using Troupe.Client;
using Troupe.World;
using Troupe.World.Cast;
using Troupe.World.Gachas;

namespace Troupe.Server;

/// <content>Paying and drawing.</content>
internal sealed partial class Gachas
{
    /// <summary>How often a rare card first seems a rarity lower.</summary>
    private const double FeintChance = 0.25;

    /// <summary>Each card takes two rolls of the dice: which it is, and whether it is shown with a feint.</summary>
    [Serves(GASHA_DRAW)]
    public KvResponseGashaDraw Draw(Visit visit, KvRequestGashaDraw request)
    {
        var player = visit.Player;
        var gacha = GachaProgramme.At(visit.Now).Find(x => x.Id == request.gashaID) ?? throw Refusal.ReloadScreen(Ended);
        var course = gacha.Courses.FirstOrDefault(x => x.Id == request.courseID) ?? throw Refusal.ReloadScreen(Ended);
        int drawn = Drawn(visit, gacha, course);
        if (drawn >= course.Limit) throw Refusal.ReloadScreen("このスカウトは、もう回数が残っていません。");
        var step = course.StepAfter(drawn);
        var stacks = Pay(visit, course, step, request.currencyID);
        if (course.Limit is not null) Count(visit, gacha, course, drawn + 1);

        var answer = new KvResponseGashaDraw();
        var costumesBefore = player.Idols.ToDictionary(idol => idol.characterId, idol => idol.liveCostumes);
        for (int place = 0; place < step.Cards; place++) DrawCard(visit, step.TableOf(place, request.currencyID), answer);
        stacks.AddRange(step.Gifts.Select(gift => player.AddItem(gift.Item, gift.Quantity)));
        foreach (var listener in staff.All<IDrawListener>()) listener.OnDrawn(visit, step.Cards);

        // The item that the player chose pays for drawing again, too.
        var again = Show(course, drawn + 1);
        again.currencyId = request.currencyID;
        answer.gasha = new() { id = gacha.Id, type = TypePrefix + gacha.Kind, tabText = gacha.Billing.Name, course = again };
        answer.isRedrawable = again.drawable;
        answer.isReview = player.LikesTheGame is null && answer.gashaItems.Any(x => Roster.Card(x.cardId).Rarity == Rarity.SSR);
        answer.gashaRewardItems = Array.ConvertAll(step.Gifts.ToArray(),
            x => new KvResponseGashaRewardItem { itemType = "Item", itemId = x.Item, level = 1, quantity = x.Quantity });
        answer.user.points = [.. player.Points()];
        answer.user.items = Array.ConvertAll(stacks.ToArray(),
            x => new KvResponseGashaDrawUserItem { id = x.id, itemId = x.itemId, quantity = x.quantity, endAt = x.endAt });
        answer.user.characters = [.. player.Idols.Select(idol => News(idol, costumesBefore)).OfType<KvResponseCharacter>()];
        return answer;
    }

    /// <summary>Returns the stacks of the item that paid, if one did.</summary>
    private List<KvResponseItemSub> Pay(Visit visit, Course course, Step step, int currency)
    {
        if (course.LeavesChoice ? !step.ByTicket.ContainsKey(currency) : currency != ((int?)course.Points ?? course.Item))
            throw Refusal.ReloadScreen("このスカウトには使えないアイテムです。");
        bool takesItems = course.Points is null;
        wallet.Pay(visit, takesItems ? "Item" : "Point", currency, step.Price);
        return takesItems ? visit.Player.Items.FindAll(stack => stack.itemId == currency) : [];
    }

    private static void Count(Visit visit, Gacha gacha, Course course, int count)
    {
        visit.Player.Draws.RemoveAll(x => x.Until <= visit.Now || x.Gacha == gacha.Id && x.Course == course.Id);
        visit.Player.Draws.Add(new(gacha.Id, course.Id, count, EndOfCount(visit, gacha, course)));
    }

    private void DrawCard(Visit visit, RateTable table, KvResponseGashaDraw answer)
    {
        var player = visit.Player;
        var card = table.Pick(dice.Roll());
        // A feint never pretends less than the table promises.
        bool feints = dice.Roll() < FeintChance && card.Rarity >= Rarity.SR && card.Rarity > table.Lowest;
        bool isNewCard = !player.Cards.Exists(x => x.cardId == card.Id), isNewIdol = player.FindIdol(card.IdolId) is null;
        Show(collection.Receive(player, card.Id, visit.Now), isNewCard, isNewIdol, feints, answer);
    }

    /// <summary>Adds a card that the player has got to the answer; a feint shows it a rarity lower at first.</summary>
    internal static void Show(KvResponseCard card, bool isNewCard, bool isNewIdol, bool feints, KvResponseGashaDraw answer)
    {
        int rarity = (int)Roster.Card(card.cardId).Rarity, seeming = feints ? rarity - 1 : rarity;
        answer.effectType = Math.Max(answer.effectType, seeming);
        answer.gashaItems =
        [
            .. answer.gashaItems,
            new()
            {
                cardId = card.cardId, level = KvDef.CardMinLevel, effectType = feints ? seeming * 10 + rarity : 0,
                isNewCard = isNewCard, isNewCharacter = isNewIdol,
            },
        ];

        // The card as it is now: a later copy in this draw breaks its limit further.
        var now = new KvResponseCard();
        KvJson.Decode(KvJson.Encode(card), now);
        answer.user.cards = [.. answer.user.cards, now];
    }

    /// <summary>A new idol whole, a known one with her new live costumes alone; null when there is nothing to tell.</summary>
    private static KvResponseCharacter? News(KvResponseCharacter idol, Dictionary<int, KvResponseCharacterLiveCostume[]> costumesBefore) =>
        !costumesBefore.TryGetValue(idol.characterId, out var before) ? idol
        : idol.liveCostumes.Length == before.Length ? null
        : new() { id = idol.id, characterId = idol.characterId, liveCostumes = [.. idol.liveCostumes.Except(before)] };
}
