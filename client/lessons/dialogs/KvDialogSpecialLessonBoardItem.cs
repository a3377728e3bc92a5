/*
 * Turns a row and a column of the board into a lesson, and shows what it adds and whether it is
 * done. KvDialogSpecialLessonBoard calls Show once the grid exists; the lessonMenu and lessonNum
 * stored there are what the hold callback later passes to the detail dialog.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A cell of the board. Holding one that stands for a lesson tells more of it.</summary>
public class KvDialogSpecialLessonBoardItem : Component
{
    public enum eCELL_TYPE { COUNT, VOCAL, DANCE, VISUAL }

    private const float c_DRAG_TOLERANCE = 10, c_HOLD_SECONDS = 0.5f;

    [Set] public Text itemText;
    [Set] public KvButtonFast cellButton;
    [Set] public SceneObject completeStamp, noDataCover;
    public string additionalValueString = "+{0}";

    private KvMasterSpLessonMenus? lessonMenu;
    private int lessonNum = -1;
    private Vector2 touchStartPos;

    public void Show(int sRow, eCELL_TYPE eColumn)
    {
        var rules = KvScreenSpecialLesson.I!;
        // Columns 1 to 3 become types 0 to 2, and COUNT becomes -1.
        var type = (eSP_LESSON_TYPE)(eColumn - 1);
        // With 10 normal rows, row 9 gives -1 and lesson 10, while row 10 gives 0 and limit break
        // 1.
        int beyond = sRow - KvDialogSpecialLessonBoard.GetNormalLessonMaxNum();
        lessonNum = 1 + (beyond < 0 ? sRow : beyond);
        itemText.Color = KvScreenSpecialLesson.GetTextColor(type);
        if (eColumn == eCELL_TYPE.COUNT)
        {
            itemText.Content =
                KvLocalizeManager.Format(beyond < 0 ? c_SPLESSON__LESSON_COUNT : c_SPLESSON__LESSONBOARD_LIMITBREAK_COUNT, lessonNum);
            return;
        }
        var menus = beyond < 0 ? rules.FindNormalLessonMenuList(type) : rules.FindLessonMenuList(eSP_LESSON_TYPE.LIMITBREAK);
        // A limit break raises one type, so its menu is kept only in that type's column. A row
        // past the end of the list also gives null.
        lessonMenu = menus.ElementAtOrDefault(lessonNum - 1) is { } menu && menu.GetLessonType() == (int)type ? menu : null;
        itemText.Content = lessonMenu is null ? "" : string.Format(additionalValueString, lessonMenu.additionalValue);
        noDataCover.Active = lessonMenu is null;
        // With no menu the comparison is false, so an empty cell has no stamp.
        completeStamp.Active = lessonMenu?.num <= rules.GetTotalLessonedCount(type);
    }

    protected override void OnStarted()
    {
        cellButton.OnClickDown(() => touchStartPos = Input.PointerPosition);
        cellButton.OnHold(c_HOLD_SECONDS, () =>
        {
            var moved = Vector2.Abs(Input.PointerPosition - touchStartPos);
            // More than 10 of movement on either axis since the touch began counts as a drag, not
            // a hold.
            if (lessonMenu is null || Math.Max(moved.X, moved.Y) > c_DRAG_TOLERANCE) return;
            KvDialogSpecialLessonBoardDetail.SetDisplayLessonData(lessonMenu, lessonNum);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.SPECIAL_LESSON_BOARD_DETAIL);
        });
    }
}
