using Troupe.Client;

namespace Troupe.Server;

/// <summary>What a new player starts with: cards of the first idols, one of them rare, full decks, some money and help.</summary>
internal sealed class Welcome(GameData data, Collection collection, Stamina stamina)
{
    private const int StarterCards = 15, DecksOfEachKind = 5, Stones = 3000, ProducePoints = 20_000, Helpings = 5;

    public Player Prepare(Player player, long now)
    {
        player.Name = "プロデューサー";
        (player.FreeStones, player.ProducePoint) = (Stones, ProducePoints);
        stamina.Show(player, now);

        foreach (var card in CardsOf(KvDef.eRARITY.R).Take(StarterCards).Concat(CardsOf(KvDef.eRARITY.SSR).Take(1)))
            collection.Receive(player, (int)card.keyId, now);
        foreach (string type in new[] { KvMasterItems.c_ApRecovery, KvMasterItems.c_LpRecovery })
            if (data.Rows<KvMasterItems>().FirstOrDefault(item => item.type == type) is { } help)
                player.Items.Add(new() { id = player.NextId(), itemId = (int)help.keyId, quantity = Helpings });

        AddDecks(player, player.MainDecks, DecksOfEachKind, KvUserDeck.DefaultMaxCardCount);
        AddDecks(player, player.EventDecks, DecksOfEachKind, KvUserDeck.DefaultMaxCardCount);
        AddDecks(player, player.AgencyDecks, DecksOfEachKind, KvUserDeck.ZorviLiveMaxCardCount);
        AddDecks(player, player.HomeDecks, 1, KvUserDeck.DefaultMaxCardCount);
        return player;
    }

    private IEnumerable<KvMasterCard> CardsOf(KvDef.eRARITY rarity) =>
        data.OrdinaryCards.Where(card => card.rarity == (int)rarity);

    /// <summary>Each deck holds the strongest card of as many idols as fit, the best in the middle.</summary>
    private void AddDecks(Player player, List<Deck> decks, int count, int size)
    {
        var best = player.Cards.OrderByDescending(data.StrengthOf).DistinctBy(data.IdolOf).ToList();
        for (int i = 1; i <= count; i++)
        {
            decks.Add(new()
            {
                Id = player.NextId(),
                Num = i,
                Name = $"ユニット{i}",
                Slots = [.. KvUserDeck.OnstageNumbers.Take(size).Select(place => best.ElementAtOrDefault(place) is { } card
                    ? new DeckSlot(card.id, card.defaultCharacterLiveCostume.id) : new DeckSlot())],
            });
        }
    }
}
