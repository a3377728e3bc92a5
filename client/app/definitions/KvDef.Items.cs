namespace Troupe.Client;

/// <content>Names and quantities of everything that can be owned.</content>
public static partial class KvDef
{
    /// <summary>
    /// The name of a reward of any kind; empty for an unknown item or point. Songs, costumes and their like must exist.
    /// </summary>
    public static string GetItemName(int itemId, string itemType, bool isOneLine = false, bool isMedalDisplayTitle = false)
    {
        switch (SearchItemMajorTypeEnum(itemType))
        {
            case eMAJOR_ITEM.CARD:
                var card = GetMasterCardByCardID(itemId);
                bool isChanged = card.IsChangeOnly();
                return isOneLine ? card.GetFormattedOneLinedName(isChanged) : card.GetFormattedName(isChanged);
            case eMAJOR_ITEM.POINT: return GetPointName(itemId);
            case eMAJOR_ITEM.SONG: return KvMasterManager.GetMasterData<KvMasterSong>()[itemId].title;
            case eMAJOR_ITEM.MEMORIAL_CARD: return KvMasterManager.GetMasterData<KvMasterMemorialCard>()[itemId].title;
            case eMAJOR_ITEM.LIVE_COSTUME: return KvMasterManager.GetMasterData<KvMasterCharacterLiveCostume>()[itemId].name;
            case eMAJOR_ITEM.CUSTOM_ITEM: return KvMasterManager.GetMasterData<KvMasterMemorialCustomItem>()[itemId].name;
            case eMAJOR_ITEM.MEDAL:
                if (!KvMasterManager.GetMasterData<KvMasterMedals>().TryGetValue(itemId, out var medal)) return "";
                return isMedalDisplayTitle ? medal.GetDisplayTitle() : medal.title;
            default: return KvMasterManager.GetMasterData<KvMasterItems>().TryGetValue(itemId, out var item) ? item.name : "";
        }
    }

    private static string GetPointName(int pointId)
    {
        if (!KvMasterManager.GetMasterData<KvMasterPoints>().ContainsKey(pointId)) return "";
        return (ePOINT_TYPE)pointId switch
        {
            ePOINT_TYPE.MONEY => KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MONEY),
            ePOINT_TYPE.PRODUCE_POINT => KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__PRODUCE_POINT),
            ePOINT_TYPE.STONE or ePOINT_TYPE.STONE_FREE or ePOINT_TYPE.STONE_PAID =>
                KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ORBEL),
            _ => "",
        };
    }

    public static int GetPossessionItemNum(int itemId, string itemType) =>
        GetPossessionItemNum(itemId, SearchItemMajorTypeEnum(itemType));

    /// <summary>How many the player has; of a card the number of its limit breaks.</summary>
    public static int GetPossessionItemNum(int itemId, eMAJOR_ITEM eMajorItem) => eMajorItem switch
    {
        eMAJOR_ITEM.ITEM => KvUserData.GetUserItems().GetItemQuantity(itemId),
        eMAJOR_ITEM.CARD => KvUserData.GetUserCards().SearchCardFromCardId(itemId)?.limitBreakingsCount ?? 0,
        eMAJOR_ITEM.POINT => KvUserData.GetUserDataCommon().GetPointQuantity(itemId),
        _ => 0,
    };

    /// <summary>Lowers the local count after a purchase paid with an item or point.</summary>
    public static void ReducePossessionItem(int itemId, string itemType, int amount)
    {
        switch (SearchItemMajorTypeEnum(itemType))
        {
            case eMAJOR_ITEM.ITEM: KvUserData.GetUserItems().ReduceItem(itemId, amount, true); break;
            case eMAJOR_ITEM.POINT: KvUserData.GetUserDataCommon().ReducePoint(itemId, amount); break;
        }
    }

    /// <summary>How much of a point the player can hold; 0 when the table does not say.</summary>
    public static int FindPossessionLimit(ePOINT_TYPE ePointType) =>
        KvMasterManager.GetMasterData<KvMasterPoints>().TryGetValue((int)ePointType, out var point) ? point.possessionLimit : 0;

    /// <summary>How far recovery items can fill the stamina.</summary>
    public static int FetchMaxApValueByUsingItem() => KvMasterManager.GetMasterDataConst()[ApMaxConstKey].GetValueToInt();
}
