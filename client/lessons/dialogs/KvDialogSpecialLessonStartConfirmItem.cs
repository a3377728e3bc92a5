/*
 * Fills one cost column with icon, name, needed and owned count, turns the owned count red when it
 * falls short, and makes room for the numbers when there are four columns or more.
 */
namespace Troupe.Client;

/// <summary>A column of the table of memos: how many a lesson takes, and how many there are.</summary>
public class KvDialogSpecialLessonStartConfirmItem : Component
{
    private const int c_FOUR_ITEM = 4, c_FOUR_ITEM_FONT_SIZE = 22, c_FOUR_ITEM_TEXT_OFFSET_X = 6;

    [Set] public Image memoIcon;
    [Set] public Text memoName, neededText, ownedText;
    [Set] public SceneObject separator;

    /// <summary>
    /// Meant to run once for each new column: ShowCount adds its offset to the position at each
    /// call, and nothing here turns the red back.
    /// </summary>
    public void Show(KvMasterSpLessonMenuCond pCost, int sColumn, int sColumns)
    {
        int owned = KvUserData.GetUserItems().GetItemQuantity(pCost.itemId);
        KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(pCost.itemId)?.GetSpriteIcon(memoIcon.Expect());
        memoName.Content = KvDef.GetItemName(pCost.itemId, pCost.itemType);
        ShowCount(neededText, pCost.quantity, sColumns);
        ShowCount(ownedText, owned, sColumns);
        if (owned < pCost.quantity) ownedText.Color = KvDef.CreateColorFromHtmlString(KvDef.ColorRed);
        separator.Active = sColumn > 0;
    }

    private static void ShowCount(Text text, int count, int columns)
    {
        text.ShowPlain(count);
        if (columns < c_FOUR_ITEM) return;
        text.Object.AnchoredPosition += new Vector2(c_FOUR_ITEM_TEXT_OFFSET_X, 0);
        // With four columns 999 keeps its size and 1000 gets the smaller font.
        if (count > 999) text.FontSize = c_FOUR_ITEM_FONT_SIZE;
    }
}
