/*
 * Shows an item's icon, name, description, the quantity held and its expiry, all staged through
 * SetParameter before the dialog is created. Creation takes them and loads the icon as the loading
 * process, and the start fills in the texts.
 */
namespace Troupe.Client;

/// <summary>An item's picture and description, how many the player has, and until when.</summary>
public class KvDialogItemDetail : Component
{
    private static readonly KvHandover<(KvMasterItems? Item, int Quantity, long EndAt)> s_input = new();

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Image itemThumbnail;
    [Set] public Text itemNameText, itemDescriptionText, possessionNumText, expirationDateText;
    [Set] public SceneObject expirationDateLabel;

    private KvMasterItems? itemData;
    private int quantity;
    private long endAt;

    /// <param name="lEndAt">In Unix seconds; 0 for items that do not expire.</param>
    public static void SetParameter(KvMasterItems pMstItem, int sQuantity, long lEndAt) => s_input.Leave((pMstItem, sQuantity, lEndAt));

    protected override void OnCreated()
    {
        (itemData, quantity, endAt) = s_input.Take();
        // Without an item no loading is registered; the start then leaves name and description
        // empty but still shows the quantity.
        if (itemData is null) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() => itemData.GetSpriteIcon(sprite =>
        {
            if (IsDestroyed) return;
            // A missing icon leaves the present picture, and the loading ends all the same.
            if (sprite != null) itemThumbnail.Sprite = sprite;
            KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(selfDialog.CloseDialog);
        itemNameText.Content = itemData?.name ?? "";
        itemDescriptionText.Content = itemData?.description ?? "";
        possessionNumText.ShowPlain(quantity);
        string expiration = KvDef.CreateItemExpirationDateString(endAt);
        // The label goes when there is no date text, so it does not stand alone.
        expirationDateLabel.Active = expiration.Length > 0;
        expirationDateText.Content = expiration;
    }
}
