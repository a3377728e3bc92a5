namespace Troupe.Client;

/// <content>The first idol, and what the tutorial changes in the idol list.</content>
public partial class KvTutorialManager
{
    private const string c_NAMESPACE = "TUTORIAL", c_KEY_CHARACTER = "FIRST_SCOUT_CHARACTER_ID", c_KEY_CARD = "FIRST_SCOUT_CARD_ID";
    private const int c_NONE = -1, c_SORT_BY_RARITY = 4;

    public static void SetFirstScoutIdolCharacterId(int characterId) => Store(c_KEY_CHARACTER, characterId);

    public static void SetFirstScoutIdolCardId(int cardId) => Store(c_KEY_CARD, cardId);

    /// <summary>-1 for a player without cards.</summary>
    public static int GetFirstScoutIdolCardId() => FindFirstScoutCard()?.cardId ?? c_NONE;

    /// <summary>
    /// The card of the first scout, else the first one of the idol that was chosen then. This device may know of neither, or only of
    /// those of another player: then it is the player's first card.
    /// </summary>
    public static KvUserCard? FindFirstScoutCard()
    {
        int card = KvLocalDataManager.Get(c_KEY_CARD, c_NONE, c_NAMESPACE), idol = KvLocalDataManager.Get(c_KEY_CHARACTER, c_NONE, c_NAMESPACE);
        var cards = KvUserData.GetUserCards().cards;
        return cards.Find(x => x.cardId == card) ?? cards.Find(x => x.GetMasterCard()?.characterId == idol) ?? cards.FirstOrDefault();
    }

    /// <summary>Puts the idol list back in its usual order.</summary>
    public static void ResetChangedParameters()
    {
        KvParamCache.s_IDOL_LIST_SORT = c_SORT_BY_RARITY;
        KvParamCache.s_IDOL_LIST_ORDER = 1;
    }

    private static void Store(string key, int id)
    {
        KvLocalDataManager.Set(key, id, c_NAMESPACE);
        KvLocalDataManager.Save(c_NAMESPACE);
    }
}
