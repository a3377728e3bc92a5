namespace Troupe.Client;

/// <content>The first idol, and what the tutorial changes in the idol list.</content>
public partial class KvTutorialManager
{
    private const string c_NAMESPACE = "TUTORIAL", c_KEY_CHARACTER = "FIRST_SCOUT_CHARACTER_ID", c_KEY_CARD = "FIRST_SCOUT_CARD_ID";
    private const int c_NONE = -1, c_SORT_BY_RARITY = 4;

    public static void SetFirstScoutIdolCharacterId(int characterId) => Store(c_KEY_CHARACTER, characterId);

    public static void SetFirstScoutIdolCardId(int cardId) => Store(c_KEY_CARD, cardId);

    /// <summary>The card of the first scout, else the first one of the idol that was chosen then, else -1.</summary>
    public static int GetFirstScoutIdolCardId()
    {
        int card = KvLocalDataManager.Get(c_KEY_CARD, c_NONE, c_NAMESPACE);
        if (card != c_NONE) return card;
        int character = KvLocalDataManager.Get(c_KEY_CHARACTER, c_NONE, c_NAMESPACE);
        return KvUserData.GetUserCards().cards.Find(x => x.GetMasterCard()?.characterId == character)?.cardId ?? c_NONE;
    }

    /// <summary>Puts the idol list back in its usual order.</summary>
    public static void ResetChangedParameters() => (KvParamCache.s_IDOL_LIST_SORT, KvParamCache.s_IDOL_LIST_ORDER) = (c_SORT_BY_RARITY, 1);

    private static void Store(string key, int id)
    {
        KvLocalDataManager.Set(key, id, c_NAMESPACE);
        KvLocalDataManager.Save(c_NAMESPACE);
    }
}
