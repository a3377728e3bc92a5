namespace Troupe.Client;

/// <summary>Chooses the best deck from the player's cards.</summary>
public static class KvRecommendDeckEditor
{
    /// <summary>One card of each idol, slot by slot: the best in the centre, the others outwards from there, then empty cards.</summary>
    /// <param name="zorviLiveCache">Only the agency live's decks need it.</param>
    public static KvUserCard[] GenerateRecommendDeck(KvUserDecks.Category deckCategory, IEnumerable<KvUserCard> userCards,
        int returnCardCount, KvAPICacheZorviLive? zorviLiveCache)
    {
        var status = KvDeckEditing.StatusOf(deckCategory == KvUserDecks.Category.Marathon);
        // What gets a card among the first five before its strength does.
        Func<KvUserCard, int> advantage = deckCategory switch
        {
            KvUserDecks.Category.ZorviLive => card =>
                zorviLiveCache!.GetConditionByCharaID(IdolOf(card)) == KvDef.eZORVI_LIVE_CONDITION.GOOD ? 1 : 0,
            KvUserDecks.Category.Marathon => KvEventContainer.I.GetInSessionEventPointSpecial,
            _ => _ => 0,
        };
        KvUserCard[] best = [.. Rank(userCards).OrderByDescending(advantage).DistinctBy(IdolOf)];
        KvUserCard[] chosen = [.. Rank(best.Take(KvUserDeck.DefaultMaxCardCount)), .. best.Skip(KvUserDeck.DefaultMaxCardCount)];
        return [.. KvUserDeck.OnstageNumbers.Take(returnCardCount).Select(rank => chosen.ElementAtOrDefault(rank) ?? new KvUserCard())];

        IEnumerable<KvUserCard> Rank(IEnumerable<KvUserCard> cards) => cards
            .OrderByDescending(card => (card.GetTotal(status), card.GetMasterCard().rarity, card.isChanged, -IdolOf(card)));
    }

    private static int IdolOf(KvUserCard card) => card.GetMasterCard().characterId;
}
