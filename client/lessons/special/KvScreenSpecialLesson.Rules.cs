using static Troupe.Client.KvDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>
/// The rules of the book. All follows from the card's three counts of lessons; those beyond its limit count in their type, too, and come
/// after all the others.
/// </content>
public partial class KvScreenSpecialLesson
{
    private static readonly Color c_VOCAL_TEXT_COLOR = new(253 / 255f, 71 / 255f, 114 / 255f, 1);
    private static readonly Color c_DANCE_TEXT_COLOR = new(33 / 255f, 156 / 255f, 251 / 255f, 1);
    private static readonly Color c_VISUAL_TEXT_COLOR = new(218 / 255f, 124 / 255f, 1 / 255f, 1);
    private static readonly Color c_GRAY_TEXT_COLOR = new(93 / 255f, 93 / 255f, 93 / 255f, 1);

    private List<KvMasterSpLessonMenus> spLessonMenuList = [];
    private List<KvMasterSpLessonCells> spLessonCellList = [];

    public static Color GetTextColor(eSP_LESSON_TYPE eType) => eType switch
    {
        eSP_LESSON_TYPE.VOCAL => c_VOCAL_TEXT_COLOR,
        eSP_LESSON_TYPE.DANCE => c_DANCE_TEXT_COLOR,
        eSP_LESSON_TYPE.VISUAL => c_VISUAL_TEXT_COLOR,
        _ => c_GRAY_TEXT_COLOR,
    };

    /// <summary>"Vocal lesson" and the like.</summary>
    public static string GetLessonTitle(eSP_LESSON_TYPE eType) => KvLocalizeManager.Format(eType switch
    {
        eSP_LESSON_TYPE.VOCAL => c_SPLESSON__VOCAL_LESSON,
        eSP_LESSON_TYPE.DANCE => c_SPLESSON__DANCE_LESSON,
        eSP_LESSON_TYPE.VISUAL => c_SPLESSON__VISUAL_LESSON,
        _ => c_SPLESSON__SP_LESSON,
    });

    /// <summary>The memos of a menu's set of costs.</summary>
    public static List<KvMasterSpLessonMenuCond> GetMenuCondList(int sCondSetId) =>
    [
        .. KvMasterManager.GetMasterData<KvMasterSpLessonMenuCondSetRelations>().Values.Where(row => row.conditionSetId == sCondSetId)
            .Select(row => KvMasterManager.GetMasterData<KvMasterSpLessonMenuCond>().GetValueOrDefault(row.conditionId))
            .OfType<KvMasterSpLessonMenuCond>(),
    ];

    public static List<KvMasterSpLessonCellRewards> GetRewardList(int sCellId) =>
        [.. KvMasterManager.GetMasterData<KvMasterSpLessonCellRewards>().Values.Where(row => row.cellId == sCellId)];

    public KvUserCard GetTargetUserCard() => targetCard;

    /// <summary>In the order in which lessons stamp them.</summary>
    public List<KvMasterSpLessonCells> GetLessonCellList() => spLessonCellList;

    public List<KvMasterSpLessonMenus> FindLessonMenuList(eSP_LESSON_TYPE eType) => eType switch
    {
        eSP_LESSON_TYPE.ALL => spLessonMenuList,
        eSP_LESSON_TYPE.LIMITBREAK => spLessonMenuList.FindAll(menu => menu.CheckLimitBreakingMenu()),
        _ => spLessonMenuList.FindAll(menu => menu.GetLessonType() == (int)eType),
    };

    public List<KvMasterSpLessonMenus> FindNormalLessonMenuList(eSP_LESSON_TYPE eType) =>
        FindLessonMenuList(eType).FindAll(menu => !menu.CheckLimitBreakingMenu());

    /// <summary>Null when the type has no lesson left.</summary>
    public KvMasterSpLessonMenus? FindNextMenu(eSP_LESSON_TYPE eType) =>
        FindLessonMenuList(eType).ElementAtOrDefault(GetTotalLessonedCount(eType));

    public int GetTotalLessonedCount(eSP_LESSON_TYPE eType)
    {
        var done = GetTargetUserCard().spLesson;
        int all = done.vocalLessonsCount + done.danceLessonsCount + done.visualLessonsCount;
        return eType switch
        {
            eSP_LESSON_TYPE.VOCAL => done.vocalLessonsCount,
            eSP_LESSON_TYPE.DANCE => done.danceLessonsCount,
            eSP_LESSON_TYPE.VISUAL => done.visualLessonsCount,
            eSP_LESSON_TYPE.ALL => all,
            eSP_LESSON_TYPE.LIMITBREAK => Math.Max(0, all - FindNormalLessonMenuList(eSP_LESSON_TYPE.ALL).Count),
            _ => 0,
        };
    }

    public bool IsCompletedNormalLesson() =>
        GetTotalLessonedCount(eSP_LESSON_TYPE.ALL) >= FindNormalLessonMenuList(eSP_LESSON_TYPE.ALL).Count;

    public int GetCurrentCardParam(eSP_LESSON_TYPE eType)
    {
        GetTargetUserCard().CalculateParam(GetTargetUserCard().level, out int vocal, out int dance, out int visual);
        return new[] { vocal, dance, visual }.ElementAtOrDefault((int)eType);
    }

    public List<KvMasterSpLessonMenuCond> GetMenuCondList(eSP_LESSON_TYPE eType, int sLessonIndex) =>
        GetMenuCondList(FindLessonMenuList(eType)[sLessonIndex].conditionSetId);

    /// <summary>False, too, when the type has no lesson left.</summary>
    public bool IsEnoughMemoNextLessonMenu(eSP_LESSON_TYPE eType) => FindNextMenu(eType) is { } menu
        && GetMenuCondList(menu.conditionSetId).TrueForAll(cost => KvUserData.GetUserItems().GetItemQuantity(cost.itemId) >= cost.quantity);

    /// <summary>The first condition of a cell's set that the card does not meet. In the tutorial nothing is locked.</summary>
    public KvMasterSpLessonCellCond? SearchUnReleaseCellConditions(int sCellCondSetId)
    {
        if (KvTutorialManager.IsInTutorial()) return null;
        var card = GetTargetUserCard();
        return FindCellConditionsList(sCellCondSetId).Find(condition => condition.requiringValue > (condition.IsOfLevel()
            ? card.level : card.limitBreakingsCount));
    }

    /// <summary>That of the last cell when all are stamped.</summary>
    public int GetNextLessonCellCondSetId() =>
        spLessonCellList[Math.Min(GetTotalLessonedCount(eSP_LESSON_TYPE.ALL), spLessonCellList.Count - 1)].conditionSetId;

    /// <summary>What keeps the card from its next lesson, whatever the type.</summary>
    public KvMasterSpLessonCellCond? FindUnmetCondition() => SearchUnReleaseCellConditions(GetNextLessonCellCondSetId());

    private void InitLessonMenuAndCellList()
    {
        spLessonMenuList = GetTargetUserCard().GetSpLessonMenuList();
        spLessonCellList = [.. GetSpLessonCellDictBySpLessonId(GetTargetUserCard().GetMasterCard().spLessonId).Values];
    }
}
