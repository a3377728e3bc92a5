/*
 * Fills one cell of the stone list and makes it a buy button. On start the cell uses its index to
 * look up its product in KvPurchaseOrbelManager, writes the texts and the image once, and from
 * then on passes clicks with that product back to the manager.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A product of the store.</summary>
public class KvPurchaseShopScrollItem : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public KvButtonFast thisButton;
    [Set] public Image itemImage;
    [Set] public SceneObject saleBackground, salePriceParentObject;
    [Set] public Text nameText, currentPriceText, availablePurchaseCountText, salesDealLineText, beforeDiscountPriceForSale;

    protected override void OnStarted()
    {
        var page = KvPurchaseOrbelManager.I!;
        // An index past the end, such as 5 in a list of 5 products, leaves the cell unfilled and
        // without a click handler.
        if (page.Products.ElementAtOrDefault(thisItem.itemIndex) is not { } product) return;
        ApplyProductData(product);
        thisButton.OnClickUp(() =>
        {
            // A press that moved the list is a scroll and must not start a purchase.
            if (!thisItem.IsMoved()) page.CbOnPurchaseClick(product);
        });
    }

    private void ApplyProductData(KvResponsePurchaseProductsContainer product)
    {
        saleBackground.Active = salePriceParentObject.Active = product.IsSaleItem();
        nameText.Content = KvLocalizeManager.Format(c_SHOP__PURCHASE_PRODUCTS_NAME, product.quantity);
        product.GetSpriteItem(itemImage.Expect());
        currentPriceText.Content = KvPurchaseOrbelManager.PriceTextOf(product);
        availablePurchaseCountText.Content = KvLocalizeManager.Format(c_COMMON__REST_COUNT, product.remainPurchasingCount);
        salesDealLineText.Content =
            KvLocalizeManager.Format(c_COMMON__EXPIRATION_DATE_FORMAT, KvDef.ConvertUnixTimeToString(product.endAt, "M/d HH:mm"));
        beforeDiscountPriceForSale.Content = KvLocalizeManager.Format(c_SHOP__PRICE, product.priceBeforeDiscount);
    }
}
