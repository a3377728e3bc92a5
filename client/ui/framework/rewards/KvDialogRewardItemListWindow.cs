/*
 * Collects a heading through SetParam and rows through repeated AddItem calls, both before the
 * window is created. OnCreated moves them into the instance, and OnStarted sizes the scroll list
 * by the number of rows. Rows are then fetched by index through GetItemData.
 */
namespace Troupe.Client;

/// <summary>
/// Lists rewards under a title and a text. What is staged belongs to the next window that opens; its close callback may
/// already stage the one after it.
/// </summary>
public class KvDialogRewardItemListWindow : Component, KvItemListWindow
{
    public enum eITEM_TYPE { COMMON, EVENT_REWARD }

    private static readonly KvHandover<(string Title, string Body, Action? OnClose)> s_input = new(("", "", null));
    private static readonly KvHandover<KvDialogItemListWindowUnitData[]> s_items = new([]);

    [Set] public Text titleText, bodyText;
    [Set] public KvScrollList scrollList;
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButotn;

    private string title, body;
    private KvDialogItemListWindowUnitData[] itemList = [];
    private Action? onClose;

    public static void SetParam(string pTitle, string pBody, Action? cbOnClose) => s_input.Leave((pTitle, pBody, cbOnClose));

    /// <summary>
    /// Appends by leaving a new array made of the staged rows and the new one: after adding a and
    /// then b, [a, b] is staged in that order.
    /// </summary>
    public static void AddItem(int sId, string pType, int sNum, eITEM_TYPE eItemType = eITEM_TYPE.COMMON) =>
        s_items.Leave([.. s_items.Peek(), CreateRow(sId, pType, sNum, eItemType == eITEM_TYPE.EVENT_REWARD)]);

    internal static KvDialogItemListWindowUnitData CreateRow(int sId, string pType, int sNum, bool bIsEventReward)
    {
        // The kind of reward is carried by the row's type, since both kinds have the same three
        // values filled in.
        var row = bIsEventReward ? new KvDialogEventRewardItemListWindowUnitData() : new KvDialogItemListWindowUnitData();
        row.itemId = sId;
        row.itemType = pType;
        row.itemNum = sNum;
        return row;
    }

    /// <summary>
    /// An index outside the list gives null, so callers must check.
    /// </summary>
    public KvDialogItemListWindowUnitData? GetItemData(int sIndex) => itemList.ElementAtOrDefault(sIndex);

    protected override void OnCreated()
    {
        (title, body, onClose) = s_input.Take();
        // Rows are taken here, before OnStarted counts them; an AddItem after this point does not
        // reach this window.
        itemList = s_items.Take();
    }

    protected override void OnStarted()
    {
        closeButotn.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(onClose);
        titleText.Content = title;
        bodyText.Content = body;
        scrollList.itemNumPerGroup = itemList.Length;
        scrollList.Create(0);
    }
}
