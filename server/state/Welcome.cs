/*
 * Sets up a new player in one pass through Prepare: name, currencies, gauges, recovery items,
 * empty decks, and then either the tutorial or a set of starter cards. The decks must exist before
 * HandStarters runs, because FillDecks only fills places that are already there. FillDecks can
 * also be called on its own; it leaves occupied places as they are.
 */
using Troupe.Client;

namespace Troupe.Server;

/// <summary>What a new player starts with: some money and help. Cards come with the tutorial.</summary>
internal sealed class Welcome(GameData data, Collection collection, Stamina stamina, ServerOptions options)
{
    private const int StarterCards = 15, DecksOfEachKind = 5, Stones = 3000, ProducePoints = 20_000, Helpings = 5;

    public Player Prepare(Player player, long now)
    {
        player.Name = "プロデューサー";
        player.FreeStones = Stones;
        player.ProducePoint = ProducePoints;
        // Called for its effect on the two gauges, which it settles at now; the record it returns
        // is dropped.
        stamina.Show(player, now);
        // A type for which the master data has no item is passed over.
        foreach (string type in new[] { KvMasterItems.c_ApRecovery, KvMasterItems.c_LpRecovery })
            if (data.Rows<KvMasterItems>().FirstOrDefault(item => item.type == type) is { } help)
                player.Items.Add(new() { id = player.NextId(), itemId = (int)help.keyId, quantity = Helpings });
        AddDecks(player, player.MainDecks, DecksOfEachKind, KvUserDeck.DefaultMaxCardCount);
        AddDecks(player, player.EventDecks, DecksOfEachKind, KvUserDeck.DefaultMaxCardCount);
        AddDecks(player, player.AgencyDecks, DecksOfEachKind, KvUserDeck.ZorviLiveMaxCardCount);
        AddDecks(player, player.HomeDecks, 1, KvUserDeck.DefaultMaxCardCount);

        player.IsTutee = !options.SkipsTutorial;
        if (!player.IsTutee) HandStarters(player, now);
        return player;
    }

    /// <summary>Puts the strongest card of one idol after the other into every empty place, the best into the middle.</summary>
    public void FillDecks(Player player)
    {
        // DistinctBy keeps the first card it meets of each idol, which after the sorting is her
        // strongest.
        var best = player.Cards.OrderByDescending(data.StrengthOf).DistinctBy(data.IdolOf).ToList();
        foreach (var deck in player.Decks)
        {
            // Idols already in the deck are left out of its queue, so filling brings in no idol
            // twice. The queue is built anew for each deck, so one card can stand in several
            // decks.
            var present = deck.Slots.Where(slot => slot.CardId != 0).Select(slot => data.IdolOf(player.FindCard(slot.CardId))).ToHashSet();
            var waiting = new Queue<KvResponseCard>(best.Where(card => !present.Contains(data.IdolOf(card))));
            // The card is dequeued only when the place is empty, so occupied places use none up.
            // When the queue runs out, the remaining places stay empty.
            foreach (int place in Enumerable.Range(0, deck.Slots.Count).OrderBy(place => KvUserDeck.OnstageNumbers[place]))
                if (deck.Slots[place].CardId == 0 && waiting.TryDequeue(out var card))
                    deck.Slots[place] = new(card.id, card.defaultCharacterLiveCostume.id);
        }
    }

    private static void AddDecks(Player player, List<Deck> decks, int count, int size)
    {
        // Num starts at 1 again in each list, while Id comes from the player's common counter and
        // so differs across all four lists.
        for (int i = 1; i <= count; i++)
            decks.Add(new() { Id = player.NextId(), Num = i, Name = $"ユニット{i}", Slots = [.. Enumerable.Repeat(new DeckSlot(), size)] });
    }

    /// <summary>For those who don't come through the tutorial: cards of the first idols, one of them rare.</summary>
    private void HandStarters(Player player, long now)
    {
        // Up to 15 R cards and one SSR, so at most 16, taken in the order of OrdinaryCards.
        foreach (var card in CardsOf(KvDef.eRARITY.R).Take(StarterCards).Concat(CardsOf(KvDef.eRARITY.SSR).Take(1)))
            collection.Receive(player, (int)card.keyId, now);
        FillDecks(player);
    }

    private IEnumerable<KvMasterCard> CardsOf(KvDef.eRARITY rarity) =>
        data.OrdinaryCards.Where(card => card.rarity == (int)rarity);
}
