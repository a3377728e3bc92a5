/*
 * Answers which chapters, areas, quests and missions exist for the player now, and which are
 * cleared. NarrowTables runs once after the tables and the server's quests have arrived: it
 * replaces the full tables by the usable rows and builds two lookups and the set of released
 * quests. The queries read those results, with the cleared ids from resQuests. Progress counts
 * come from intersecting ids with a chapter's or area's rows.
 */
namespace Troupe.Client;

/// <content>The main story as this player can see it now, and how far they are in it. All of it is valid once loading has ended.</content>
public partial class KvScreenProduceSelectGroup
{
    /// <summary>
    /// Kept in the tutorial's PRODUCE mode and left out in its other modes.
    /// </summary>
    private const int c_tutorial_chapter_id = 9999;

    private KvMasterUnit[] masterUnits = [];
    private KvMasterMainChapter[] masterChapters = [];
    private KvMasterMainArea[] masterAreas = [];
    private KvMasterMainQuest[] masterQuests = [];
    private KvMasterMainQuestConditionMission[] masterConditionMissions = [];
    private KvMasterMainQuestConditionMissionRewardItem[] masterConditionMissionItems = [];
    private KvMasterMainQuestReleaseCondition[] masterReleaseConditions = [];
    /// <summary>
    /// Null until NarrowTables has run. After that an unknown id gives an empty sequence, so the
    /// queries return empty lists and counts of 0 instead of failing.
    /// </summary>
    private ILookup<int, KvMasterMainQuest> questsBundledChapter, questsBundledArea;
    private HashSet<long> releasedQuestIds = [];
    private KvResponseUserDramas responseUserDramas = new();

    public KvResponseMainQuests resQuests { get; private set; } = new();

    /// <summary>The story's first chapter first. For the first scout all of them are there: each stands for its unit.</summary>
    public List<KvMasterMainChapter> GetChaptersWhichHaveReleasedQuests() =>
        [.. masterChapters.Where(chapter => IsFirstIdolScout() || questsBundledChapter[(int)chapter.keyId].Any(CheckQuestReleased))];

    public KvMasterMainArea[] GetAreas() => masterAreas;

    public KvMasterMainQuest[] GetQuestsByChapterId(int sChapterId) => [.. questsBundledChapter[sChapterId]];

    public KvMasterMainQuest[] GetQuestsByAreaId(int sAreaId) => [.. questsBundledArea[sAreaId]];

    public List<KvMasterMainQuestConditionMission> GetConditionMissionsByChapterId(int sChapterId) =>
        MissionsOf(questsBundledChapter[sChapterId]);

    public List<KvMasterMainQuestConditionMission> GetConditionMissionsByAreaId(int sAreaId) => MissionsOf(questsBundledArea[sAreaId]);

    public List<KvMasterMainQuestConditionMission> GetConditionMissionsByQuestId(int sQuestId) =>
        [.. masterConditionMissions.Where(mission => mission.questId == sQuestId)];

    public List<int> GetClearedQuestIdsByChapterId(int sChapterId) => Among(resQuests.quest.clearedIds, questsBundledChapter[sChapterId]);

    public List<int> GetClearedQuestIdsByAreaId(int sAreaId) => Among(resQuests.quest.clearedIds, questsBundledArea[sAreaId]);

    public List<int> GetClearedConditionMissionIds(IEnumerable<KvMasterMainQuestConditionMission> missions) =>
        Among(resQuests.quest.clearedConditionMissionIds, missions);

    public List<KvMasterMainQuestConditionMissionRewardItem> GetConditionMissionRewardItems(int sRewardSetId) =>
        [.. masterConditionMissionItems.Where(item => item.rewardSetId == sRewardSetId)];

    public bool CheckQuestCleared(int sQuestId) => resQuests.quest.clearedIds.Contains(sQuestId);

    public bool CheckQuestReleased(KvMasterMainQuest quest) => releasedQuestIds.Contains(quest.keyId);

    public bool CheckConditionMissionCleared(long sConditionMissionId) =>
        resQuests.quest.clearedConditionMissionIds.Contains((int)sConditionMissionId);

    public bool CheckIsNewDrama(int sDramaId) => responseUserDramas.CheckIsNewProduceDrama(sDramaId);

    /// <summary>
    /// Keeps the order of the mission table, not that of the quests.
    /// </summary>
    private List<KvMasterMainQuestConditionMission> MissionsOf(IEnumerable<KvMasterMainQuest> quests) =>
        [.. masterConditionMissions.Where(mission => quests.Any(quest => quest.keyId == mission.questId))];

    /// <summary>
    /// Intersect keeps the order of the first list and drops duplicates: ids 5, 3, 5, 9 against
    /// rows 3 and 5 give 5, 3. The count is therefore that of different cleared rows.
    /// </summary>
    private static List<int> Among(List<int> ids, IEnumerable<KvMasterData> rows) => [.. ids.Intersect(rows.Select(row => (int)row.keyId))];

    /// <summary>Keeps the quests that can be played at this time, and the areas and chapters that have one.</summary>
    private void NarrowTables(long now)
    {
        // Works from quests up to areas and then chapters, each step reading the one before. A
        // quest counts at both its first and last moment. The tables are overwritten, so a second
        // run could only take more away, not bring a quest back.
        bool isTutorial = KvTutorialManager.IsInTutorial();
        // The first scout chooses among the units of the ordinary chapters.
        masterQuests =
            [.. masterQuests.Where(quest => quest.startAt <= now && now <= quest.endAt && quest.IsTutorial() == IsTutorialProduceSelect())];
        questsBundledArea = masterQuests.ToLookup(quest => quest.areaId);
        masterAreas = [.. masterAreas.Where(area => questsBundledArea.Contains((int)area.keyId))];
        // Built from the areas that are left, so a chapter whose areas have no playable quest is
        // missing from the values and is dropped next.
        var chapterOfArea = masterAreas.ToDictionary(area => (int)area.keyId, area => area.chapterId);
        // The two equal signs compare truth values. In PRODUCE mode chapter 9999 gives true ==
        // true and stays, while chapter 1 gives false == true and goes; in another tutorial mode
        // it is the reverse. Outside the tutorial this test is skipped.
        masterChapters =
        [
            .. masterChapters.Where(chapter => chapterOfArea.ContainsValue((int)chapter.keyId)
                && (!isTutorial || chapter.keyId == c_tutorial_chapter_id == (tutorialMode == eTUTORIAL_MODE.PRODUCE))),
        ];
        // A quest has no chapter of its own here, so it is found through its area. One whose area
        // is not in the table falls under chapter 0.
        questsBundledChapter = masterQuests.ToLookup(quest => chapterOfArea.GetValueOrDefault(quest.areaId));
        // Relies on the cleared ids loaded earlier. It is a snapshot, so quests cleared later do
        // not release others until this runs again.
        releasedQuestIds = [.. masterQuests.Where(IsReleased).Select(quest => quest.keyId)];

        // A quest with no condition, or with a required id of 0, is released. If it requires quest
        // 12, it is released only when 12 is among the cleared ids. The first condition row found
        // for the quest decides.
        bool IsReleased(KvMasterMainQuest quest) =>
            masterReleaseConditions.FirstOrDefault(condition => condition.questId == quest.keyId) is not { requiringQuestId: not 0 } needs
            || CheckQuestCleared(needs.requiringQuestId);
    }
}
