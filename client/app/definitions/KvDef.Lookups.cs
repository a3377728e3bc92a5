namespace Troupe.Client;

/// <content>Look-ups in the database by cards, levels and songs. An id that must exist and does not is an error.</content>
public static partial class KvDef
{
    public static KvMasterCard GetMasterCardByCardID(int cardId) => KvMasterManager.GetMasterData<KvMasterCard>()[cardId];

    public static KvMasterCharacter GetMasterCharacterByMasterCharacterId(int characterId) =>
        KvMasterManager.GetMasterData<KvMasterCharacter>()[characterId];

    /// <summary>The card's costume of a state; null when it has none.</summary>
    public static KvMasterCardCostume? GetCardCostumeFromMasterCard(KvMasterCard pMasterCard, eCHANGE_STATE eChangeState) =>
        KvMasterManager.GetMasterData<KvMasterCardCostume>().Values
            .FirstOrDefault(x => x.cardId == pMasterCard.keyId && x.GetCostumeTypeId() == (int)eChangeState);

    /// <summary>The costume that the card wears.</summary>
    public static KvMasterCardCostume GetCardCostumeFromUserCard(KvUserCard pUserCard) =>
        KvMasterManager.GetMasterData<KvMasterCardCostume>()[pUserCard.currentCostume.cardCostumeId];

    /// <summary>The clip that changes to a costume of the type.</summary>
    public static string GetChangeCostumeEffectAnimName(int sCostumeTypeId) => (eCHANGE_STATE)sCostumeTypeId switch
    {
        eCHANGE_STATE.NOT_CHANGE => CostumeChangeBeforeAnimName,
        eCHANGE_STATE.CHANGE => CostumeChangeAfterAnimName,
        _ => "",
    };

    public static KvMasterLive? FindMasterLiveBySongId(int songId) =>
        KvMasterManager.GetMasterData<KvMasterLive>().Values.FirstOrDefault(x => x.songId == songId);

    /// <summary>Where a level of the player begins; false and 0 for a level that doesn't exist.</summary>
    public static bool TryGetUserLevelExp(int level, out int exp)
    {
        var row = KvMasterManager.GetMasterData<KvMasterLevel>().Values.FirstOrDefault(x => x.level == level);
        exp = row?.exp ?? 0;
        return row is not null;
    }

    public static int GetUserLevelExp(int level) => TryGetUserLevelExp(level, out int exp) ? exp : 0;

    /// <summary>Where a card's level begins; 0 for a level that doesn't exist.</summary>
    public static int GetCardLevelExp(int level, int rarity, int categoryId) =>
        KvMasterManager.GetMasterData<KvMasterCardLevel>().Values
            .FirstOrDefault(x => x.rarity == rarity && x.categoryId == categoryId && x.level == level)?.exp ?? 0;

    /// <summary>Higher priority first; an unknown song equals all.</summary>
    public static int CompareSongId(int songIdA, int songIdB)
    {
        var songs = KvMasterManager.GetMasterData<KvMasterSong>();
        if (!songs.TryGetValue(songIdA, out var a) || !songs.TryGetValue(songIdB, out var b)) return 0;
        return b.priority.CompareTo(a.priority);
    }

    public static void SortSongIdListByPriority(List<int> songIds, bool reverse = false) =>
        songIds.Sort(reverse ? (a, b) => CompareSongId(b, a) : CompareSongId);

    /// <summary>The mission's song and its other reward; of several the last ones.</summary>
    public static KvMainQuestMissionRewardSet CreateMainQuestMissionRewardSet(KvMasterMainQuestConditionMission pMission)
    {
        var set = new KvMainQuestMissionRewardSet();
        foreach (var item in KvMasterManager.GetMasterData<KvMasterMainQuestConditionMissionRewardItem>().Values)
        {
            if (item.rewardSetId != pMission.rewardSetId) continue;
            if (SearchItemMajorTypeEnum(item.itemType) == eMAJOR_ITEM.SONG) set.rewardSong = item;
            else set.rewardItem = item;
        }
        return set;
    }
}
