namespace Troupe.Client;

/// <summary>Tells of one item that has come, with a title and a text of the caller's.</summary>
public class KvDialogSingleItemReceived : Component
{
    private static string? s_TITLE_TEXT, s_INFO_TEXT;
    private static KvDialogGetPresentData? s_ITEM_DATA;
    private static Action? s_CB_CLOSE_DIALOG;

    [Set] public KvDialog thisDialog;
    [Set] public Text textTitle, textInfo, itemText;
    [Set] public KvButtonFast closeButton, okButton;
    [Set] public SceneObject itemParent;

    private string titleText = "", infoText = "";
    private KvDialogGetPresentData itemData = new(0, "", 0);
    private Action? cbOnCloseDialog;

    public static void SetText(string pTitle, string pInfo) => (s_TITLE_TEXT, s_INFO_TEXT) = (pTitle, pInfo);

    public static void SetItem(int sItemId, string pItemType, int sNum) => s_ITEM_DATA = new(sItemId, pItemType, sNum);

    public static void SetCloseCallback(Action? callback) => s_CB_CLOSE_DIALOG = callback;

    protected override void OnCreated()
    {
        titleText = s_TITLE_TEXT ?? "";
        infoText = s_INFO_TEXT ?? "";
        itemData = s_ITEM_DATA ?? itemData;
        cbOnCloseDialog = s_CB_CLOSE_DIALOG;
        s_TITLE_TEXT = null;
        s_INFO_TEXT = null;
        s_ITEM_DATA = null;
        s_CB_CLOSE_DIALOG = null;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvItemThumbnail.LoadSprite(itemData.itemId, itemData.itemType, sprite =>
        {
            if (IsDestroyed) return;
            itemData.itemSprite = sprite;
            KvLoadingManager.SetProgress(1, 1);
            KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted()
    {
        itemData.itemName = KvDef.GetItemName(itemData.itemId, itemData.itemType, false, true);
        itemText.Content = KvDialogRewardSingle.FormatItemCount(itemData.itemId, itemData.itemType, itemData.itemNum);
        KvItemThumbnail.Load(itemParent, itemData.itemId, itemData.itemType);
        textTitle.Content = titleText;
        textInfo.Content = infoText;
        thisDialog.SetOnPopDownEnd(cbOnCloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        okButton.OnClickUp(thisDialog.CloseDialog);
    }
}
