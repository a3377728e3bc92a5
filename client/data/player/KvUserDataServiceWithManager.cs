/*
 * Holds no state of its own, so all instances answer from the same KvUserData and a change made
 * through one shows through another. Nothing is checked, cached or copied on the way: arguments,
 * callbacks and results pass through as they are, and a caller gets the very object that
 * KvUserData returns.
 */
namespace Troupe.Client;

/// <summary>The player's tables as a service: each call goes to <see cref="KvUserData"/>.</summary>
public sealed class KvUserDataServiceWithManager : KvUserDataService
{
    public uint GetUserId() => KvUserData.GetUserId();

    public KvUserTableBase? GetUserTable(KvDef.eUSERTABLE eUserTable) => KvUserData.GetUserTable(eUserTable);

    /// <summary>
    /// The callback may be null, and it is handed on untouched; nothing here waits for the fetch or
    /// calls back by itself.
    /// </summary>
    public void RequestAPI(KvDef.eUSERTABLE eUserTable, Action? pCbOnEnd) => KvUserData.RequestAPI(eUserTable, pCbOnEnd);

    public void AddApiCacheToCluster(KvDef.eUSERTABLE eUserTable, KvAPICacheCluster pCluster, Action? pCbOnEnd) =>
        KvUserData.AddApiCacheToCluster(eUserTable, pCluster, pCbOnEnd);

    public KvUserDataCommon GetUserDataCommon() => KvUserData.GetUserDataCommon();

    public void UpdateUserDataCommon() => KvUserData.UpdateUserDataCommon();

    public KvUserCards GetUserCards() => KvUserData.GetUserCards();

    /// <summary>
    /// The return type is not nullable, unlike the other look-ups by id. Deck slots rely on that:
    /// they call IsNotSet on the result straight away instead of testing for null.
    /// </summary>
    public KvUserCard FindUserCardByID(ulong sUserCardID) => KvUserData.FindUserCardByID(sUserCardID);

    public KvUserDecks GetUserDecks() => KvUserData.GetUserDecks();

    public KvUserDeck? FindUserDeckByID(ulong sUserDeckID) => KvUserData.FindUserDeckByID(sUserDeckID);

    public ulong GetMyDeskDeckID() => KvUserData.GetMyDeskDeckID();

    public KvUserDeck? GetMyDeskDeck() => KvUserData.GetMyDeskDeck();

    public KvUserCharacters GetUserCharacters() => KvUserData.GetUserCharacters();

    public KvUserCharacter? GetUserCharacter(int sMasterCharacterId) => KvUserData.GetUserCharacter(sMasterCharacterId);

    public KvUserItems GetUserItems() => KvUserData.GetUserItems();

    public KvUserItem? FindUserItemByID(int sItemId) => KvUserData.FindUserItemByID(sItemId);

    public KvUserKizunas GetUserKizunas() => KvUserData.GetUserKizunas();

    public KvUserKizuna? FindUserKizunaByIDs(int sCharacterId1, int sCharacterId2) =>
        KvUserData.FindUserKizunaByIDs(sCharacterId1, sCharacterId2);

    public int GetItemOrPointQuantity(int sItemTypeId, int sId) => KvUserData.GetItemOrPointQuantity(sItemTypeId, sId);
}
