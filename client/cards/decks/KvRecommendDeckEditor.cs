namespace Troupe.Client;

/// <summary>Chooses the best deck from the player's cards.</summary>
public static class KvRecommendDeckEditor
{
    /// <summary>One card of each idol, slot by slot: the best in the centre, the others outwards from there, then empty cards.</summary>
    /// <param name="zorviLiveCache">Only the agency live's decks need it.</param>
    /// <param name="center">Keeps the centre, whatever her strength.</param>
    public static KvUserCard[] GenerateRecommendDeck(KvUserDecks.Category deckCategory, IEnumerable<KvUserCard> userCards,
        int returnCardCount, KvAPICacheZorviLive? zorviLiveCache, KvUserCard? center = null)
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
        KvUserCard[] given = center is null ? [] : [center];
        var others = userCards.Where(card => given.All(x => IdolOf(x) != IdolOf(card)));
        KvUserCard[] best = [.. Rank(others).OrderByDescending(advantage).DistinctBy(IdolOf)];
        int places = KvUserDeck.DefaultMaxCardCount - given.Length;
        KvUserCard[] chosen = [.. given, .. Rank(best.Take(places)), .. best.Skip(places)];
        return [.. KvUserDeck.OnstageNumbers.Take(returnCardCount).Select(rank => chosen.ElementAtOrDefault(rank) ?? new KvUserCard())];

        IEnumerable<KvUserCard> Rank(IEnumerable<KvUserCard> cards) => cards
            .OrderByDescending(card => (card.GetTotal(status), card.GetMasterCard().rarity, card.isChanged, -IdolOf(card)));
    }

    private static int IdolOf(KvUserCard card) => card.GetMasterCard().characterId;
}
