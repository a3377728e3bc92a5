namespace Troupe.Client;

/// <summary>The player's tables. They exist from the moment the player's id is known until the next title.</summary>
[OfPlayer]
public sealed class KvUserData
{
    public static KvUserData? I { get; private set; }

    public uint userId;

    private readonly Dictionary<KvDef.eUSERTABLE, KvUserTableBase> mbrUserTables = new()
    {
        [KvDef.eUSERTABLE.COMMON] = new KvUserDataCommon(),
        [KvDef.eUSERTABLE.CARD] = new KvUserCards(),
        [KvDef.eUSERTABLE.DECK] = new KvUserDecks(),
        [KvDef.eUSERTABLE.ITEM] = new KvUserItems(),
        [KvDef.eUSERTABLE.CHARACTER] = new KvUserCharacters(),
        [KvDef.eUSERTABLE.KIZUNA] = new KvUserKizunas(),
    };

    private KvUserData(uint userId) => this.userId = userId;

    /// <summary>Creates the tables, empty; does nothing when they exist.</summary>
    public static void Init(uint sUserId) => I ??= new KvUserData(sUserId);

    public static uint GetUserId() => I?.userId ?? 0;

    /// <summary>Null for a kind that has no table.</summary>
    public static KvUserTableBase? GetUserTable(KvDef.eUSERTABLE eUserTable) => I!.mbrUserTables.GetValueOrDefault(eUserTable);

    public static void RequestAPI(KvDef.eUSERTABLE eUserTable, Action? pCbOnEnd) => I!.mbrUserTables[eUserTable].RequestAPI(pCbOnEnd);

    public static void AddApiCacheToCluster(KvDef.eUSERTABLE eUserTable, KvAPICacheCluster pCluster, Action? pCbOnEnd) =>
        I!.mbrUserTables[eUserTable].AddApiCacheToCluster(pCluster, pCbOnEnd);

    public static KvUserDataCommon GetUserDataCommon() => (KvUserDataCommon)I!.mbrUserTables[KvDef.eUSERTABLE.COMMON];

    public static KvUserCards GetUserCards() => (KvUserCards)I!.mbrUserTables[KvDef.eUSERTABLE.CARD];

    public static KvUserDecks GetUserDecks() => (KvUserDecks)I!.mbrUserTables[KvDef.eUSERTABLE.DECK];

    public static KvUserItems GetUserItems() => (KvUserItems)I!.mbrUserTables[KvDef.eUSERTABLE.ITEM];

    public static KvUserCharacters GetUserCharacters() => (KvUserCharacters)I!.mbrUserTables[KvDef.eUSERTABLE.CHARACTER];

    public static KvUserKizunas GetUserKizunas() => (KvUserKizunas)I!.mbrUserTables[KvDef.eUSERTABLE.KIZUNA];

    /// <summary>Advances the recovery of stamina; once per frame.</summary>
    public static void UpdateUserDataCommon()
    {
        if (I is not null) GetUserDataCommon().Update();
    }

    /// <summary>The player's card; an empty one when there is none of this id.</summary>
    public static KvUserCard FindUserCardByID(ulong sUserCardID) =>
        GetUserCards().cards.Find(x => x.id == sUserCardID) ?? new KvUserCard();

    public static KvUserDeck? FindUserDeckByID(ulong sUserDeckID) => GetUserDecks().FindUserDeckById(sUserDeckID);

    public static ulong GetMyDeskDeckID() => GetMyDeskDeck()?.id ?? 0;

    /// <summary>A copy of the deck that stands on the home screen.</summary>
    public static KvUserDeck? GetMyDeskDeck() => GetUserDecks().GetClonedDecks(KvUserDecks.Category.MyDesk).FirstOrDefault();

    public static KvUserCharacter? GetUserCharacter(int sMasterCharacterId) =>
        GetUserCharacters().characters.Find(x => x.characterId == sMasterCharacterId);

    /// <summary>The first item of the kind, also when its time has passed.</summary>
    public static KvUserItem? FindUserItemByID(int sItemId) => GetUserItems().items.Find(x => x.itemId == sItemId);

    /// <summary>The bond of two idols, in either order.</summary>
    public static KvUserKizuna? FindUserKizunaByIDs(int sCharacterId1, int sCharacterId2) =>
        GetUserKizunas().kizunas.Find(x => (x.GetMstChara1()?.masterCharacterId, x.GetMstChara2()?.masterCharacterId) is var (a, b) &&
            (a == sCharacterId1 && b == sCharacterId2 || a == sCharacterId2 && b == sCharacterId1));

    /// <summary>How much the player holds and can use; 0 for other kinds than items and points.</summary>
    public static int GetItemOrPointQuantity(int sItemTypeId, int sId) => (KvDef.eMAJOR_ITEM)sItemTypeId switch
    {
        KvDef.eMAJOR_ITEM.ITEM => GetUserItems().GetItemQuantity(sId),
        KvDef.eMAJOR_ITEM.POINT => GetUserDataCommon().GetPointQuantity(sId),
        _ => 0,
    };

    /// <summary>Works out every idol's trust level anew, after the table of levels has changed.</summary>
    public static void UpdateUserCharacterTrustLevelAndExp()
    {
        if (I is null) return;
        foreach (var character in GetUserCharacters().characters) character.UpdateTrustLevelAndExpCache();
    }
}
