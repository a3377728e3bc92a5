namespace Troupe.Client;

/// <content>Which dramas belong to an area, a chapter, an idol and a unit, in the order of the database.</content>
public partial class KvScreenStoryGroup
{
    // Those that were in their period when the screen was loaded.
    private List<KvMasterMainQuest> mainQuestMaster = [];

    internal static IEnumerable<KvMasterMainArea> Areas => KvMasterManager.GetMasterData<KvMasterMainArea>().Values;

    /// <summary>Where the story of a unit begins.</summary>
    internal static KvMasterMainArea? HomeOf(int unitId)
    {
        var chapters = KvMasterManager.GetMasterData<KvMasterMainChapter>();
        return Areas.FirstOrDefault(area => chapters.GetValueOrDefault(area.chapterId)?.unitId == unitId);
    }

    public static bool CheckQuestSchedule(KvMasterMainQuest pMstQuest) =>
        pMstQuest.startAt <= KvAPIManager.GetServerTime() && KvAPIManager.GetServerTime() <= pMstQuest.endAt;

    internal List<KvMasterMainQuest> GetQuests(long areaId) => mainQuestMaster.FindAll(quest => quest.areaId == areaId);

    /// <summary>A quest with a story after it and none before gives -1 for that, which nobody ever has.</summary>
    public List<int> GetDramaIdsFromAreaId(int areaId)
    {
        var ids = new List<int>();
        foreach (int quest in GetQuests(areaId).Select(x => (int)x.keyId))
        {
            if (!KvDef.CheckIfQuestHasDrama(quest, KvDef.eCHARAGEKI_EVENT.MAIN_QUEST)) continue;
            ids.Add(KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_BEFORE, quest));
            if (KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_AFTER, quest) is > 0 and var after) ids.Add(after);
        }
        return ids;
    }

    public List<int> GetDramaIdsFromChapterId(int chapterId) =>
        [.. Areas.Where(area => area.chapterId == chapterId).SelectMany(area => GetDramaIdsFromAreaId((int)area.keyId))];

    public static List<int> GetDramaIdsFromCharacterId(int characterId) => [.. KvDef.FindDramaByCharacterId(characterId).Keys];

    public static List<int> GetDramaIdsFromUnitId(int unitId) =>
    [
        .. KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(idol => idol.unitId == unitId)
            .SelectMany(idol => GetDramaIdsFromCharacterId(idol.masterCharacterId)),
    ];

    public int GetReleaseRateFromDramaId(List<int> dramaIds) => responseDramas.GetReleaseRate(dramaIds);
}
