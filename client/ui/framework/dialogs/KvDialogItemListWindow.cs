namespace Troupe.Client;

/// <summary>A common window with a list of items over its buttons.</summary>
public class KvDialogItemListWindow : KvDialogCommonWindowBase, KvItemListWindow
{
    public enum eITEM_TYPE { COMMON, EVENT_REWARD }

    private static string s_title = "", s_body = "";
    private static List<KvDialogItemListWindowUnitData> s_itemList = [];

    [Set] public Text titleText, bodyText;
    [Set] public KvScrollList scrollList;

    private string title = "", body = "";
    private List<KvDialogItemListWindowUnitData> itemList = [];

    public static void SetParam(string pTitle, string pBody) => (s_title, s_body) = (pTitle, pBody);

    public static void AddItem(int sId, string pType, int sNum, eITEM_TYPE eItemType = eITEM_TYPE.COMMON) =>
        s_itemList.Add(KvDialogRewardItemListWindow.CreateRow(sId, pType, sNum, eItemType == eITEM_TYPE.EVENT_REWARD));

    public KvDialogItemListWindowUnitData? GetItemData(int sIndex) => itemList.ElementAtOrDefault(sIndex);

    protected override void OnCreated()
    {
        base.OnCreated();
        title = s_title;
        body = s_body;
        itemList = s_itemList;
        s_title = "";
        s_body = "";
        s_itemList = [];
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        titleText.Content = title;
        bodyText.Content = body;
        scrollList.itemNumPerGroup = itemList.Count;
        scrollList.Create(0);
    }
}
