using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>All lessons of the card as a table: a row for each number, a column for each type.</summary>
public class KvDialogSpecialLessonBoard : Component
{
    private const int c_CELL_SCROLL_LINE_NUM = 4;

    [Set] public KvDialog thisDialog;
    [Set] public KvScrollGrid grid;
    [Set] public KvButtonFast closeButton;

    public static KvDialogSpecialLessonBoard? I { get; private set; }

    /// <summary>The rows before those of the limit breaks.</summary>
    public static int GetNormalLessonMaxNum() => new[] { eSP_LESSON_TYPE.VOCAL, eSP_LESSON_TYPE.DANCE, eSP_LESSON_TYPE.VISUAL }
        .Max(type => KvScreenSpecialLesson.I!.FindNormalLessonMenuList(type).Count);

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        int rows = GetNormalLessonMaxNum() + KvScreenSpecialLesson.I!.FindLessonMenuList(eSP_LESSON_TYPE.LIMITBREAK).Count;
        grid.lineNum = c_CELL_SCROLL_LINE_NUM;
        grid.itemNumPerGroup = rows * c_CELL_SCROLL_LINE_NUM;
        grid.Create(0);
        foreach (var (i, cell) in grid.GetCells<KvDialogSpecialLessonBoardItem>().Index())
            cell.Show(i / c_CELL_SCROLL_LINE_NUM, (KvDialogSpecialLessonBoardItem.eCELL_TYPE)(i % c_CELL_SCROLL_LINE_NUM));
    }
}
