namespace Troupe.Client;

/// <summary>An item's picture and description, how many the player has, and until when.</summary>
public class KvDialogItemDetail : Component
{
    private static KvMasterItems? s_ItemData;
    private static int s_Quantity;
    private static long s_EndAt;

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Image itemThumbnail;
    [Set] public Text itemNameText, itemDescriptionText, possessionNumText, expirationDateText;
    [Set] public SceneObject expirationDateLabel;

    private KvMasterItems? itemData;
    private int quantity;
    private long endAt;

    /// <param name="lEndAt">In Unix seconds; 0 for items that do not expire.</param>
    public static void SetParameter(KvMasterItems pMstItem, int sQuantity, long lEndAt) =>
        (s_ItemData, s_Quantity, s_EndAt) = (pMstItem, sQuantity, lEndAt);

    protected override void OnCreated()
    {
        itemData = s_ItemData;
        quantity = s_Quantity;
        endAt = s_EndAt;
        s_ItemData = null;
        s_Quantity = 0;
        s_EndAt = 0;
        if (itemData is null) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() => itemData.GetSpriteIcon(sprite =>
        {
            if (IsDestroyed) return;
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
        expirationDateLabel.Active = expiration.Length > 0;
        expirationDateText.Content = expiration;
    }
}
