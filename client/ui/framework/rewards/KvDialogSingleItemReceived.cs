/*
 * Gathers its input from three separate handovers, so texts, item and close callback can be staged
 * in any order, but before the dialog is created. OnCreated takes all three and keeps the loading
 * open until the item's sprite has come. OnStarted resolves the name, builds the thumbnail and
 * connects both buttons.
 */
namespace Troupe.Client;

/// <summary>Tells of one item that has come, with a title and a text of the caller's.</summary>
public class KvDialogSingleItemReceived : Component
{
    private static readonly KvHandover<(string Title, string Info)> s_texts = new(("", ""));
    private static readonly KvHandover<KvDialogGetPresentData> s_item = new(new(0, "", 0));
    private static readonly KvHandover<Action?> s_onClose = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text textTitle, textInfo, itemText;
    [Set] public KvButtonFast closeButton, okButton;
    [Set] public SceneObject itemParent;

    private string titleText, infoText;
    private KvDialogGetPresentData itemData;
    private Action? cbOnCloseDialog;

    public static void SetText(string pTitle, string pInfo) => s_texts.Leave((pTitle, pInfo));

    public static void SetItem(int sItemId, string pItemType, int sNum) => s_item.Leave(new(sItemId, pItemType, sNum));

    public static void SetCloseCallback(Action? callback) => s_onClose.Leave(callback);

    protected override void OnCreated()
    {
        (titleText, infoText) = s_texts.Take();
        // The item must be taken before the loading process is registered, because that process
        // reads its id and type.
        itemData = s_item.Take();
        cbOnCloseDialog = s_onClose.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvItemThumbnail.LoadSprite(itemData.itemId, itemData.itemType, sprite =>
        {
            // A late sprite must touch neither the progress nor the end of a loading that may by
            // now belong to another dialog.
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
        // The callback is tied to the end of the pop-down rather than to a button, so both buttons
        // lead to it by the same way.
        thisDialog.SetOnPopDownEnd(cbOnCloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        okButton.OnClickUp(thisDialog.CloseDialog);
    }
}
