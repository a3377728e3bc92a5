/*
 * Counts the player's usable memos and lists them by type and grade. GetPossessionQuantity looks
 * up one item and GetUserPossessionMemo groups the counts of a type; both are static and work
 * without an open dialog. OnStarted shows platinum once, after the types, because it belongs to
 * none of them.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>The memos that the player has.</summary>
public class KvDialogSpecialLessonPossessionMemo : Component
{
    private const int c_GRADES = 3, c_PLATINUM = (int)eITEM_TYPE.MEMO_PLATINUM;
    /// <summary>
    /// In the order of eSP_LESSON_TYPE, whose value is the index. The ids of the second and third
    /// grade must directly follow the first, as they are reached by adding 1 and 2.
    /// </summary>
    private static readonly eITEM_TYPE[] c_FIRST_GRADES = [eITEM_TYPE.MEMO_VOCAL_S1, eITEM_TYPE.MEMO_DANCE_S1, eITEM_TYPE.MEMO_VISUAL_S1];

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast cancelButton;

    /// <summary>Three grades of vocal, of dance and of visual, then platinum.</summary>
    [Set] public List<SceneObject> memos = [];

    /// <summary>Those that are out of date do not count.</summary>
    public static int GetPossessionQuantity(int itemId) =>
        KvUserData.GetUserItems().SearchUsableItems().Find(item => item.itemId == itemId)?.GetQuantity() ?? 0;

    /// <summary>
    /// Any other type gets zero for the three grades but still the platinum count.
    /// </summary>
    public static KvSpLessonMemoData GetUserPossessionMemo(eSP_LESSON_TYPE eType)
    {
        int Grade(int grade) => eType is >= eSP_LESSON_TYPE.VOCAL and <= eSP_LESSON_TYPE.VISUAL
            ? GetPossessionQuantity((int)c_FIRST_GRADES[(int)eType] + grade) : 0;
        return new()
        {
            level1Memo = Grade(0), level2Memo = Grade(1), level3Memo = Grade(2), platinumMemo = GetPossessionQuantity(c_PLATINUM),
        };
    }

    protected override void OnStarted()
    {
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        foreach (var (type, first) in c_FIRST_GRADES.Index())
        {
            var owned = GetUserPossessionMemo((eSP_LESSON_TYPE)type);
            // The third grade of dance goes to memos[1 * 3 + 2], the sixth place.
            foreach (var (grade, count) in new[] { owned.level1Memo, owned.level2Memo, owned.level3Memo }.Index())
                Show(memos[type * c_GRADES + grade], (int)first + grade, count);
        }
        Show(memos[^1], c_PLATINUM, GetPossessionQuantity(c_PLATINUM));
    }

    /// <summary>
    /// The place needs children named icon, label and count. An item that the table lacks gets an
    /// empty name and keeps its picture.
    /// </summary>
    private static void Show(SceneObject place, int itemId, int count)
    {
        var item = KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(itemId);
        item?.GetSpriteIcon(place.Find("icon")!.Get<Image>()!.Expect());
        place.Find("label")!.Get<Text>()!.Content = item?.name ?? "";
        place.Find("count")!.Get<Text>()!.ShowNumber(count);
    }
}
