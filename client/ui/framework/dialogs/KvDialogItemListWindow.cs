/*
 * Shows a title, a body and a scrolling list of items, staged through SetParam and AddItem before
 * the window is created. Creation takes both, and each row then asks GetItemData for its entry by
 * index.
 */
namespace Troupe.Client;

/// <summary>A common window with a list of items over its buttons.</summary>
public class KvDialogItemListWindow : KvDialogCommonWindowBase, KvItemListWindow
{
    public enum eITEM_TYPE { COMMON, EVENT_REWARD }

    private static readonly KvHandover<(string Title, string Body)> s_texts = new(("", ""));
    private static readonly KvHandover<KvDialogItemListWindowUnitData[]> s_items = new([]);

    [Set] public Text titleText, bodyText;
    [Set] public KvScrollList scrollList;

    private string title, body;
    private KvDialogItemListWindowUnitData[] itemList = [];

    public static void SetParam(string pTitle, string pBody) => s_texts.Leave((pTitle, pBody));

    /// <summary>
    /// Adds one row to those already staged by leaving a longer array in their place, so rows
    /// appear in the order of the calls.
    /// </summary>
    public static void AddItem(int sId, string pType, int sNum, eITEM_TYPE eItemType = eITEM_TYPE.COMMON) =>
        s_items.Leave([.. s_items.Peek(), KvDialogRewardItemListWindow.CreateRow(sId, pType, sNum, eItemType == eITEM_TYPE.EVENT_REWARD)]);

    /// <summary>
    /// Gives null for an index outside the list, and the row then stays unfilled.
    /// </summary>
    public KvDialogItemListWindowUnitData? GetItemData(int sIndex) => itemList.ElementAtOrDefault(sIndex);

    protected override void OnCreated()
    {
        base.OnCreated();
        (title, body) = s_texts.Take();
        itemList = s_items.Take();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        titleText.Content = title;
        bodyText.Content = body;
        // The count has to be set before Create builds the list.
        scrollList.itemNumPerGroup = itemList.Length;
        scrollList.Create(0);
    }
}
