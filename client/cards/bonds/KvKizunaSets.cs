namespace Troupe.Client;

/// <summary>The bonds of one idol or among one deck: those of the deck first, then the strongest.</summary>
public class KvKizunaSets
{
    private List<KvKizunaSet> mbrKizunaSetList = [];

    /// <param name="pUserDeck">Marks the partners who are in it.</param>
    public KvKizunaSets(int sCharaId, KvUserDeck? pUserDeck) => UpdateKizunaSetList(sCharaId, pUserDeck);

    public KvKizunaSets(KvUserDeck pUserDeck) => UpdateKizunaSetList(pUserDeck);

    public List<KvKizunaSet> GetKizunaSetList() => mbrKizunaSetList;

    public KvKizunaSet? GetKizunaSetBySubCharacterIds(int sId) => mbrKizunaSetList.Find(set => set.GetSubCharacter().keyId == sId);

    /// <summary>Whether the other one of the pair is on one of the cards.</summary>
    public static bool IsInUserDeckCombination(int sSelectCharacterID, int sCombinationA, int sCombinationB,
        IEnumerable<KvUserCard> cards) =>
        IdolsOf(cards).Any(idol => idol != sSelectCharacterID && (idol == sCombinationA || idol == sCombinationB));

    /// <summary>Whether both stand on the stage: only the first five of a deck do.</summary>
    public static bool HasUserKizunaCharas(KvUserDeck pUserDeck, KvUserKizuna pUserKizuna)
    {
        var (a, b) = PairOf(pUserKizuna);
        return IdolsOf(pUserDeck.GetCards().Take(KvUserDeck.DefaultMaxCardCount)).Count(idol => idol == a || idol == b) > 1;
    }

    public void UpdateKizunaSetList(int sCharacterID, KvUserDeck? pUserDeck) => Keep(kizuna =>
    {
        var (a, b) = PairOf(kizuna);
        if (sCharacterID != a && sCharacterID != b) return null;
        var set = new KvKizunaSet(kizuna, sCharacterID);
        set.SetIsInDeck(pUserDeck is not null && IsInUserDeckCombination(sCharacterID, a, b, pUserDeck.GetCards()));
        return set;
    });

    public void UpdateKizunaSetList(KvUserDeck pUserDeck) => Keep(kizuna =>
    {
        if (!HasUserKizunaCharas(pUserDeck, kizuna)) return null;
        var (a, b) = PairOf(kizuna);
        var set = new KvKizunaSet(kizuna, Math.Min(a, b));
        set.SetIsInFormation(true);
        return set;
    });

    private void Keep(Func<KvUserKizuna, KvKizunaSet?> setOf) => mbrKizunaSetList =
    [
        .. KvUserData.GetUserKizunas().kizunas.Select(setOf).OfType<KvKizunaSet>()
            .OrderByDescending(set => (set.GetIsInFormation(), set.GetIsInDeck(), set.GetUserData().GetLevel()))
            .ThenBy(set => set.GetSubCharacter().keyId),
    ];

    private static (int A, int B) PairOf(KvUserKizuna kizuna) => ((int)kizuna.GetMstChara1()!.keyId, (int)kizuna.GetMstChara2()!.keyId);

    private static IEnumerable<int> IdolsOf(IEnumerable<KvUserCard> cards) =>
        cards.Where(card => !card.IsNotSet()).Select(card => card.GetMasterCard().characterId);
}
