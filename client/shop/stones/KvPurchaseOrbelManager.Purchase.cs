/*
 * Carries a purchase from the tap on a product to the new total of stones. CbOnPurchaseClick puts
 * the question about a parent in front for a minor; StartPurchasing then checks the sale, the
 * network and the product's status, and Validate asks the server before the store is asked to
 * sell. The store's result comes back through the callbacks that StartStore registers, to
 * OnPurchaseCompleted or ShowPurchaseFailedDialog.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>From the tap on a product to the stones.</content>
public partial class KvPurchaseOrbelManager
{
    /// <summary>
    /// The store's own localized price comes first; the server's price, in the shop's wording,
    /// steps in when the store gives none.
    /// </summary>
    public static string PriceTextOf(KvResponsePurchaseProductsContainer product) =>
        KvPurchaser.I!.GetPrice(product.productId)?.GetLocalizedPriceString() ?? KvLocalizeManager.Format(c_SHOP__PRICE, product.price);

    public void CbOnPurchaseClick(KvResponsePurchaseProductsContainer product)
    {
        // Worked out again at each tap, because the age depends on the present date.
        if (!CheckMinorUser())
        {
            StartPurchasing(product);
            return;
        }
        // Falls back as PriceTextOf does, but gives a whole number, which is what the dialog
        // takes.
        int price = (int?)KvPurchaser.I!.GetPrice(product.productId)?.price ?? product.price;
        KvDialogPurchaseAgreeConfirm.SetParameter(KvLocalizeManager.Format(c_SHOP__PURCHASE_PRODUCTS_NAME, product.quantity), price, () =>
            StartPurchasing(product));
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.PURCHASE_AGREE_CONFIRM);
    }

    private static void ShowInvalidProductDialog()
    {
        KvDialogErrorMessageWindow.SetCodes(c_SHOP__PURCHASE_ERROR_INVALID_PRODUCT);
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, KvUIManager.ReqTitle);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    /// <summary>
    /// The last case catches reasons that are not listed, so a new one still gets a message.
    /// </summary>
    private static void ShowPurchaseFailedDialog(ePURCHASE_FAILURE reason) =>
        KvShopWindows.Tell(c_SHOP__ITEM_PURCHASE_CONFIRM, reason switch
        {
            ePURCHASE_FAILURE.PURCHASING_UNAVAILABLE => c_SHOP__PURCHASE_UNAVAILABLE,
            ePURCHASE_FAILURE.EXISTING_PURCHASE_PENDING => c_SHOP__EXISTING_PURCHASE_PENDING,
            ePURCHASE_FAILURE.PRODUCT_UNAVAILABLE => c_SHOP__PRODUCT_UNAVAILABLE,
            ePURCHASE_FAILURE.SIGNATURE_INVALID => c_SHOP__SIGNATURE_INVALID,
            ePURCHASE_FAILURE.USER_CANCELLED => c_SHOP__CANCEL_PURCHASE,
            ePURCHASE_FAILURE.PAYMENT_DECLINED => c_SHOP__PAYMENT_DECLINED,
            _ => c_SHOP__UNKNOWN_PURCHASE_FAILED,
        });

    private void StartPurchasing(KvResponsePurchaseProductsContainer product)
    {
        // A price before discount other than 0 marks a discounted product. When its sale no longer
        // holds, the page is out of date, so the purchase stops and the products are loaded again.
        if (product.priceBeforeDiscount != 0 && !product.IsSaleItem())
        {
            KvShopWindows.Fail(KvLocalizeManager.Format(c_SHOP__ORBEL_EXPIRED), c_COMMON__OK_BUTTON, UpdatePurchaseProducts);
            return;
        }
        if (!KvDef.HasNetworkConnection())
        {
            KvShopWindows.Tell(c_COMMON__ERROR, c_COMMON__ERROR_DIALOG);
            return;
        }
        // Only AVAILABLE goes on to the store. IMPOSSIBLE hands the way to the title screen to its
        // message, while the two limits are only explained.
        switch ((ePurchaseStatus)product.status)
        {
            case ePurchaseStatus.AVAILABLE: Validate(product.productId); break;
            case ePurchaseStatus.IMPOSSIBLE:
                KvShopWindows.Tell(c_SHOP__PURCHASE_ERROR_TITLE, c_SHOP__PURCHASE_ERROR_TEXT, KvUIManager.ReqTitle);
                break;
            case ePurchaseStatus.MAX_AMOUNT: KvShopWindows.Tell(c_SHOP__ITEM_PURCHASE_CONFIRM, c_SHOP__UPPER_LIMIT_PURCHASE_TEXT); break;
            case ePurchaseStatus.OVER_PAID_ORBEL_LIMIT: KvUIManager.ReqDialog(eDIALOGPATHTYPE.PURCHASE_ERROR_OVER_PAID_ORBEL_LIMIT); break;
        }
    }

    private void Validate(string productId)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The store is asked only in the success callback, so a product the server refuses is not
        // bought.
        KvAPIManager.ReqAPI<KvResponseBase>(eAPITYPE.PRODUCT_VALIDATION_ANDROID, _ =>
            KvPurchaseManager.BuyProductID(productId), new KvRequestProductValidation { productId = productId }, OnProductValidationFailed);
    }

    private bool OnProductValidationFailed(KvAPIError error)
    {
        // Only a forced reload is answered here, with the server's message and a fresh list of
        // products; for other actions nothing is shown and false is returned.
        if (error.action != KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN) return false;
        KvShopWindows.Fail(error.message, c_COMMON__OK_BUTTON, UpdatePurchaseProducts);
        return true;
    }

    /// <summary>The server is asked for the sum: a receipt that is sent again may have been counted in it already.</summary>
    private void OnPurchaseCompleted(StoreProduct bought, KvResponsePurchaseProductsContainer listed)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponsePoints>(eAPITYPE.GET_POINTS, points =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvUserData.GetUserDataCommon().SetPoints(points);
            // The points are stored before this check because they belong to the player and not to
            // the page; only the result dialog, whose closing reloads the page, needs it to be
            // there still.
            if (IsDestroyed) return;
            KvDialogPurchaseResult.SetParameter(KvLocalizeManager.Format(c_COMMON__ORBEL), KvUserData.GetUserDataCommon().TotalStone.Value,
                UpdatePurchaseProducts);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.PURCHASE_RESULT);
        });
    }
}
