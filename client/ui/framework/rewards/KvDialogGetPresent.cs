namespace Troupe.Client;

/// <summary>Tells of several items that were sent to the player.</summary>
public class KvDialogGetPresent : Component
{
    private static string s_titleText = "", s_infoText = "";
    private static List<KvDialogGetPresentData> s_itemDataList = [];
    private static Action? s_cbOnCloseDialog;

    [Set] public KvDialog dialog;
    [Set] public Text textTitle, textInfo;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollList scrollList;

    private int loadEndCount;
    private string titleText = "", infoText = "";
    private List<KvDialogGetPresentData> itemDataList = [];
    private Action? cbOnCloseDialog;

    public static KvDialogGetPresent? I { get; private set; }

    /// <summary>An empty text stands for the usual one.</summary>
    public static void SetText(string pTitle, string pInfo) => (s_titleText, s_infoText) = (pTitle, pInfo);

    public static void AddItem(int sItemId, string pItemType, int sNum) => s_itemDataList.Add(new(sItemId, pItemType, sNum));

    /// <summary>Runs once the dialog has closed; it may stage the next one.</summary>
    public static void SetCloseCallback(Action? callback) => s_cbOnCloseDialog = callback;

    public KvDialogGetPresentData? GetItemData(int sIndex) => itemDataList.ElementAtOrDefault(sIndex);

    protected override void OnCreated()
    {
        I = this;
        titleText = s_titleText;
        infoText = s_infoText;
        itemDataList = s_itemDataList;
        cbOnCloseDialog = s_cbOnCloseDialog;
        s_titleText = "";
        s_infoText = "";
        s_itemDataList = [];
        s_cbOnCloseDialog = null;
        KvLoadingManager.SetLoadingProcessOnAwake(LoadItems);
    }

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    private void LoadItems()
    {
        if (itemDataList.Count == 0) KvLoadingManager.EndLoading();
        foreach (var item in itemDataList)
        {
            item.itemName = KvDef.GetItemName(item.itemId, item.itemType, false, true);
            KvItemThumbnail.LoadSprite(item.itemId, item.itemType, sprite =>
            {
                item.itemSprite = sprite;
                if (++loadEndCount == itemDataList.Count && !IsDestroyed) KvLoadingManager.EndLoading();
            });
        }
    }

    protected override void OnStarted()
    {
        static string TextOf(string text, string code) => text.Length > 0 ? text : KvLocalizeManager.GetMessage(code)?.message ?? "";
        textTitle.Content = TextOf(titleText, KvLocalizeCode.c_SPLESSON__DIALOG_RECIEVE_REWARD_TITLE);
        textInfo.Content = TextOf(infoText, KvLocalizeCode.c_COMMON__SENT_THESE_PERSENT);
        dialog.SetOnPopDownEnd(cbOnCloseDialog);
        closeButton.OnClickUp(dialog.CloseDialog);
        scrollList.itemNumPerGroup = itemDataList.Count;
        scrollList.Create(0);
    }
}
