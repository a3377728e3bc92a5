/*
 * Shows the costs of one lesson and the running total of its type. KvDialogSpecialLessonBoardItem
 * leaves the menu and its number through SetDisplayLessonData, OnCreated takes them, and OnStarted
 * writes the texts and creates one list item per cost. KvScreenSpecialLesson.I must exist by then,
 * because the total is summed from its menu list.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The memos that one lesson takes, and what all of its type up to it have added.</summary>
public class KvDialogSpecialLessonBoardDetail : Component
{
    private static readonly string[] c_TYPE_CODES = [c_COMMON__STATUS_VOCAL, c_COMMON__STATUS_DANCE, c_COMMON__STATUS_VISUAL];

    private static readonly KvHandover<(KvMasterSpLessonMenus? Menu, int LessonNum)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvCenteredList memoList;
    [Set] public KvButtonFast closeButton;
    [Set] public Text needMemoText, totalDescription, totalText;
    public string lessonCountString = "{0}", totalValueString = "{0} +{1}";

    private KvMasterSpLessonMenus? menu;
    private int lessonNum;

    public static void SetDisplayLessonData(KvMasterSpLessonMenus pMenu, int sLessonNum) =>
        s_input.Leave((pMenu, sLessonNum));

    protected override void OnCreated() => (menu, lessonNum) = s_input.Take();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        // Without a menu only the close button works, and the texts and the list are left
        // untouched.
        if (menu is null) return;
        var type = (eSP_LESSON_TYPE)menu.GetLessonType();
        // The codes are indexed by the value of the type; one outside the three gets an empty
        // name.
        string typeName = c_TYPE_CODES.ElementAtOrDefault((int)type) is { } code ? KvLocalizeManager.Format(code) : "";
        string count = string.Format(lessonCountString,
            KvLocalizeManager.Format(menu.CheckLimitBreakingMenu() ? c_SPLESSON__LIMITBREAK_LESSON_COUNT : c_SPLESSON__LESSON_COUNT,
                lessonNum));
        needMemoText.Content = KvLocalizeManager.Format(c_SPLESSON__LESSON_BOARD_DETAIL_NEED_MEMO, count, typeName);
        totalDescription.Content = count + KvLocalizeManager.Format(c_SPLESSON__LESSON_BOARD_DETAIL_TOTAL_PARAM);
        // Relies on num being the lesson's place in its type's list, counted from 1: with values
        // 10, 20 and 30, num 2 gives 30. The displayed lessonNum would not serve, since it starts
        // again at 1 for limit breaks.
        totalText.Content = string.Format(totalValueString, typeName,
            KvScreenSpecialLesson.I!.FindLessonMenuList(type).Take(menu.num).Sum(x => x.additionalValue));
        totalText.Color = KvScreenSpecialLesson.GetTextColor(type);

        var costs = KvScreenSpecialLesson.GetMenuCondList(menu.conditionSetId);
        memoList.itemNum = costs.Count;
        memoList.Create();
        foreach (var item in memoList.GetListItems()) item.Get<KvDialogSpecialLessonBoardDetailItem>()!.Show(costs[item.itemIndex]);
    }
}
