namespace Troupe.Client;

/// <summary>The player's cards, in the server's order.</summary>
public class KvUserCards : KvUserTableBase
{
    public List<KvUserCard> cards = [];

    public KvUserCards() => eUserTable = KvDef.eUSERTABLE.CARD;

    public override void RequestAPI(Action? pCbOnEnd) =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.GET_CARDS, Filler(pCbOnEnd), Request());

    public override void AddApiCacheToCluster(KvAPICacheCluster pCluster, Action? pCbOnEnd) =>
        pCluster.AddCache(KvAPIDef.eAPITYPE.GET_CARDS, Filler(pCbOnEnd), Request());

    private static KvRequestCards Request() => new() { user_id = KvDef.GetUserIDFromPersistent() };

    private Action<KvResponseCards> Filler(Action? onEnd) => response =>
    {
        cards.Clear();
        Parse(response);
        onEnd?.Invoke();
    };

    /// <summary>Appends the cards of an answer.</summary>
    public void Parse(KvResponseCards pResponseCards) => cards.AddRange(pResponseCards.cards.Select(x => new KvUserCard(x, null)));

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
