namespace Troupe.Client;

/// <summary>The player's cards, in the server's order.</summary>
public class KvUserCards : KvUserTable<KvResponseCards>
{
    public List<KvUserCard> cards = [];

    public KvUserCards() : base(KvAPIDef.eAPITYPE.GET_CARDS) => eUserTable = KvDef.eUSERTABLE.CARD;

    protected override object Request => new KvRequestCards { user_id = KvDef.GetUserIDFromPersistent() };

    protected override void Clear() => cards.Clear();

    /// <summary>Appends the cards of an answer.</summary>
    public override void Parse(KvResponseCards pResponseCards) => cards.AddRange(pResponseCards.cards.Select(x => new KvUserCard(x, null)));

    /// <summary>The first card of a master card.</summary>
    public KvUserCard? SearchCardFromCardId(int sCardId) => cards.Find(x => x.cardId == sCardId);

    /// <summary>Takes the limit breaks of an answer over to every card of a master card.</summary>
    public void UpdateLimitBreakCount(int sCardId, KvResponseCard pCard)
    {
        foreach (var card in cards.Where(x => x.cardId == sCardId))
        {
            card.limitBreakingsCount = pCard.limitBreakingsCount;
            card.limitBreakingLogs = [.. pCard.limitBreakingLogs.Select(x => new KvUserLimitBreakingLogs(x))];
        }
    }
}
