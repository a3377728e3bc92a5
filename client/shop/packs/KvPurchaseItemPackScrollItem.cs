/*
 * Shows one pack in the shop's list and opens the purchase dialog for it. OnStarted reads the pack
 * from KvPurchaseItemPackManager by the row's index, so the manager must exist and the list must
 * have been built from its current packs. Showing a new pack also records it as seen. A click
 * checks the sale's end again before it leads on.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A pack in the list. It is new the first time that it is shown.</summary>
public class KvPurchaseItemPackScrollItem : Component
{
    private const int c_MaxItemDetailLineCount = 3;

    [Set] public KvButtonFast thisButton;
    [Set] public KvScrollItem thisScrollItem;
    [Set] public Image itemPackImage, backgroundImage, currencyIcon;
    [Set] public SceneObject normalItemComponents, newIconImage, thumbnailParent, etceteraText;
    [Set] public SceneObject timeLimitBalloonObject, paidOnlyText, disabledItemImage;
    [Set] public Text itemPackName, itemDetails, purchaseAvailableCountText, timeLimitText, itemPackPrice;

    private KvResponsePackageProduct product = new();
    /// <summary>
    /// Keeps repeated clicks from requesting more than one dialog.
    /// </summary>
    private bool hasOnClicked;

    protected override void OnStarted()
    {
        SetItemPackData(KvPurchaseItemPackManager.I!.GetResponsePackageProducts().packageProducts[thisScrollItem.itemIndex]);
        thisButton.OnClickUp(OnClickTheButton);
    }

    private void SetItemPackData(KvResponsePackageProduct pack)
    {
        product = pack;
        var items = pack.itemSet.items;
        itemPackName.Content = pack.name;
        // Five contents give three lines and the etcetera mark; exactly three give no mark.
        itemDetails.Content =
            string.Join('\n', items.Take(c_MaxItemDetailLineCount).Select(x => KvShopViews.Counted(x.itemId, x.itemType, x.quantity)));
        etceteraText.Active = items.Length > c_MaxItemDetailLineCount;
        itemPackPrice.ShowPlain(pack.price);
        purchaseAvailableCountText.Content = pack.isInfinite ? "" : KvLocalizeManager.Format(c_COMMON__REST_COUNT, pack.purchasableCount);
        if (pack.GetCurrencyIcon() is { } icon) currencyIcon.Sprite = icon;
        paidOnlyText.Active = pack.CanBuyOnlyPaidStone();

        itemPackImage.Object.Active = pack.itemSet.itemThumbnail != null;
        itemPackImage.Sprite = pack.itemSet.itemThumbnail;
        // Without a picture of its own, the pack is represented by its content of highest
        // priority; an empty pack gets no thumbnail.
        if (!itemPackImage.Object.Active
            && items.MaxBy(item => item.priority) is { } best) KvItemThumbnail.Load(thumbnailParent, best.itemId, best.itemType);
        normalItemComponents.Active = !pack.isImageOnly;
        backgroundImage.Object.Active = pack.imageBackground != null;
        backgroundImage.Sprite = pack.imageBackground;

        disabledItemImage.Active = pack.IsSoldOut();
        thisButton.SetEnabled(!pack.IsSoldOut());
        // A sold-out pack shows no time limit, nor does one whose endAt is 0, which stands for no
        // end.
        timeLimitBalloonObject.Active = !pack.IsSoldOut() && pack.endAt > 0;
        timeLimitText.Content = KvDef.ConvertUnixTimeToString(pack.endAt, KvLocalizeManager.Format(c_COMMON__TIME_LIMIT_DATE_FORMAT));
        // Asked before registering, because afterwards the id counts as seen and the icon would
        // never appear.
        newIconImage.Active = KvPurchaseItemPackManager.IsNewItemSetId(pack.id);
        if (newIconImage.Active) KvPurchaseItemPackManager.RegisterViewItemSet(pack.id);
    }

    private void OnClickTheButton()
    {
        if (hasOnClicked || thisScrollItem.IsMoved()) return;
        hasOnClicked = true;
        // Tested at the click, as the sale may have ended since the row was filled. The end itself
        // counts as over: an endAt equal to the current time is refused.
        bool hasEnded = product.endAt > 0 && product.endAt <= KvDef.GetCurrentClientTime();
        if (hasEnded)
        {
            // Each branch prepares the dialog that is requested below, the message window here and
            // the purchase dialog in the other case, so this has to happen first.
            KvDialogMessageWindow.SetCodes(c_SHOP__ITEM_PURCHASE_CONFIRM, c_ITEM_SHOP__CAN_NOT_PURCHASE);
            KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        }
        else KvDialogItemPurchaseConfirm.SetInputParameter(product);
        // The lock is released by the callback given to the request, and only two frames after it,
        // so a click in between is still ignored.
        KvUIManager.ReqDialog(hasEnded ? eDIALOGPATHTYPE.MESSAGE_WINDOW_SS : eDIALOGPATHTYPE.ITEM_PURCHASE_CONFIRMATION, null, true, () =>
            KvWait.ReleaseAfterFrames(2, () => hasOnClicked = false));
    }
}
