using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The window of the <see cref="LocalStore"/>. Whatever closes it without a choice cancels.</summary>
public class KvDialogLocalStore : Component
{
    private static (StoreProduct Product, Action OnBought, Action<ePURCHASE_FAILURE> OnFailed)? s_Input;

    [Set] public KvDialog dialog;
    [Set] public Text productText, priceText;
    [Set] public KvButtonFast buyButton, declineButton, cancelButton;

    public static void Open(StoreProduct product, Action onBought, Action<ePURCHASE_FAILURE> onFailed)
    {
        s_Input = (product, onBought, onFailed);
        KvUIManager.ReqDialog("Dialog/DialogLocalStore");
    }

    protected override void OnStarted()
    {
        cancelButton.OnClickUp(dialog.CloseDialog);
        if (s_Input is not var (product, onBought, onFailed)) return;
        s_Input = null;
        productText.Content = KvLocalizeManager.Format(c_SHOP__PURCHASE_PRODUCTS_NAME,
            KvPurchaseManager.GetProducts().Find(x => x.productId == product.Id)?.quantity);
        priceText.Content = new KvPurchasePrice(product.LocalizedPrice, product.IsoCurrencyCode).GetLocalizedPriceString();
        dialog.SetOnPopDownEnd(() => onFailed(ePURCHASE_FAILURE.USER_CANCELLED));
        buyButton.OnClickUp(() => End(onBought));
        declineButton.OnClickUp(() => End(() => onFailed(ePURCHASE_FAILURE.PAYMENT_DECLINED)));
    }

    private void End(Action outcome)
    {
        dialog.SetOnPopDownEnd(outcome);
        dialog.CloseDialog();
    }
}
