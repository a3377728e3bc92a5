namespace Troupe.Client;

/// <summary>The player's tables.</summary>
public interface KvUserDataService
{
    uint GetUserId();

    KvUserTableBase? GetUserTable(KvDef.eUSERTABLE eUserTable);

    /// <summary>Refreshes one table from the server.</summary>
    void RequestAPI(KvDef.eUSERTABLE eUserTable, Action? pCbOnEnd);

    /// <summary>Adds the table's refresh to a group of requests.</summary>
    void AddApiCacheToCluster(KvDef.eUSERTABLE eUserTable, KvAPICacheCluster pCluster, Action? pCbOnEnd);

    KvUserDataCommon GetUserDataCommon();

    /// <summary>Advances the recovery of stamina and live points; called once per frame.</summary>
    void UpdateUserDataCommon();

    KvUserCards GetUserCards();

    /// <summary>An empty card when the player has none of this id.</summary>
    KvUserCard FindUserCardByID(ulong sUserCardID);

    KvUserDecks GetUserDecks();

    KvUserDeck? FindUserDeckByID(ulong sUserDeckID);

    ulong GetMyDeskDeckID();

    KvUserDeck? GetMyDeskDeck();

    KvUserCharacters GetUserCharacters();

    KvUserCharacter? GetUserCharacter(int sMasterCharacterId);

    KvUserItems GetUserItems();

    KvUserItem? FindUserItemByID(int sItemId);

    KvUserKizunas GetUserKizunas();

    KvUserKizuna? FindUserKizunaByIDs(int sCharacterId1, int sCharacterId2);

    int GetItemOrPointQuantity(int sItemTypeId, int sId);
}
