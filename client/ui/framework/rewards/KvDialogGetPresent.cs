/*
 * Collects texts, items and a close callback in static handovers before the dialog exists, then
 * takes them all in OnCreated. There it also looks up the item names and requests their sprites,
 * and OnStarted fills the texts and builds the list. GetItemData gives access to the items by
 * index through I.
 */
namespace Troupe.Client;

/// <summary>Tells of several items that were sent to the player.</summary>
public class KvDialogGetPresent : Component
{
    private static readonly KvHandover<(string Title, string Info)> s_texts = new(("", ""));
    private static readonly KvHandover<KvDialogGetPresentData[]> s_items = new([]);
    private static readonly KvHandover<Action?> s_onClose = new();

    [Set] public KvDialog dialog;
    [Set] public Text textTitle, textInfo;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollList scrollList;

    private string titleText, infoText;
    private KvDialogGetPresentData[] itemDataList = [];
    private Action? cbOnCloseDialog;

    public static KvDialogGetPresent? I { get; private set; }

    /// <summary>An empty text stands for the usual one.</summary>
    public static void SetText(string pTitle, string pInfo) => s_texts.Leave((pTitle, pInfo));

    public static void AddItem(int sItemId, string pItemType, int sNum) =>
        s_items.Leave([.. s_items.Peek(), new(sItemId, pItemType, sNum)]);

    /// <summary>Runs once the dialog has closed; it may stage the next one.</summary>
    public static void SetCloseCallback(Action? callback) => s_onClose.Leave(callback);

    /// <summary>
    /// Null for an index outside the list, negative ones included.
    /// </summary>
    public KvDialogGetPresentData? GetItemData(int sIndex) => itemDataList.ElementAtOrDefault(sIndex);

    protected override void OnCreated()
    {
        I = this;
        (titleText, infoText) = s_texts.Take();
        itemDataList = s_items.Take();
        cbOnCloseDialog = s_onClose.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            foreach (var item in itemDataList)
            {
                item.itemName = KvDef.GetItemName(item.itemId, item.itemType, false, true);
                // The name is there at once, the sprite only when its callback runs. It is written
                // into the same object that GetItemData hands out, so a reader may still find it
                // missing.
                KvItemThumbnail.LoadSprite(item.itemId, item.itemType, loads.Add<Sprite?>(sprite => item.itemSprite = sprite));
            }
        });
    }

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        // A text that was given wins; otherwise the localized message is used, or an empty text if
        // there is no such message.
        static string TextOf(string text, string code) => text.Length > 0 ? text : KvLocalizeManager.GetMessage(code)?.message ?? "";
        textTitle.Content = TextOf(titleText, KvLocalizeCode.c_SPLESSON__DIALOG_RECIEVE_REWARD_TITLE);
        textInfo.Content = TextOf(infoText, KvLocalizeCode.c_COMMON__SENT_THESE_PERSENT);
        dialog.SetOnPopDownEnd(cbOnCloseDialog);
        closeButton.OnClickUp(dialog.CloseDialog);
        // Puts all items into a single group, and must be set before Create builds the list.
        scrollList.itemNumPerGroup = itemDataList.Length;
        scrollList.Create(0);
    }
}
