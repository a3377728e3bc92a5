/*
 * Fills one row of a list with an item and reports a press on its button. SetData stores the item,
 * the usable flag and the callback, then writes the labels and icon. OnStarted registers a single
 * click handler that reads those fields, and the receiver gets the row itself, from which it can
 * ask for the item and the list index.
 */
namespace Troupe.Client;

/// <summary>An item that may be chosen.</summary>
public class KvSelectableItemListItem : Component
{
    [Set] public KvScrollItem thisScrollItem;
    [Set] public Image itemIconImage, buttonGrayOutImage;
    [Set] public KvButtonFast selectButton;
    [Set] public Text selectButtonText, itemNameText, itemDetailText, expirationDateText, possessionNum;
    [Set] public KvTicker itemDetailTicker;
    [Set] public Color deadlineColor;

    private KvUserItem? showingItem;
    private bool canUse;
    private Action<KvSelectableItemListItem>? cbOnSelected;

    public KvUserItem? GetShowingItem() => showingItem;

    public int GetListIndex() => thisScrollItem.itemIndex;

    public void SetData(KvUserItem pUserItem, string? pSelectText, bool canUse, Action<KvSelectableItemListItem>? onSelected)
    {
        showingItem = pUserItem;
        this.canUse = canUse;
        cbOnSelected = onSelected;
        var master = pUserItem.GetMasterItems();
        master?.GetSpriteIcon(sprite =>
        {
            // The sprite comes through a callback, so the image is checked when it arrives;
            // without a sprite the present icon stays.
            if (itemIconImage != null && sprite != null) itemIconImage.Sprite = sprite;
        });
        selectButtonText.Content = string.IsNullOrEmpty(pSelectText)
            ? KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__USE_BTN) : pSelectText;
        itemNameText.Content = pUserItem.name;
        itemDetailText.Content = master?.description ?? "";
        possessionNum.ShowPlain(pUserItem.GetQuantity());
        selectButton.SetEnabled(canUse);
        buttonGrayOutImage.Enabled = !canUse;
        string expiration = KvDef.CreateItemExpirationDateString(pUserItem.endAt);
        expirationDateText.Content = expiration.Length > 0 ? expiration : KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__NO_TIME_LIMIT);
        if (expiration.Length > 0) expirationDateText.Color = deadlineColor;
    }

    protected override void OnStarted()
    {
        selectButton.OnClickUp(() =>
        {
            // Both fields are read at the press, so a later SetData takes effect without
            // registering the handler again.
            if (canUse) cbOnSelected?.Invoke(this);
        });
        itemDetailTicker.SetTickerMode(KvTicker.eTickerMode.Auto);
    }
}
