/*
 * Asks the player to buy or decline one product and reports the outcome to the store. Open leaves
 * the product and both callbacks in a static handover, and the new window takes them on creation.
 * The outcome is the action set to run when the window has finished closing: a cancellation at
 * first, exchanged by End once a choice is made.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The window of the <see cref="LocalStore"/>. Whatever closes it without a choice cancels.</summary>
public class KvDialogLocalStore : Component
{
    private static readonly KvHandover<(StoreProduct? Product, Action OnBought, Action<ePURCHASE_FAILURE> OnFailed)> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public Text productText, priceText;
    [Set] public KvButtonFast buyButton, declineButton, cancelButton;

    private StoreProduct? product;
    private Action onBought;
    private Action<ePURCHASE_FAILURE> onFailed;

    public static void Open(StoreProduct product, Action onBought, Action<ePURCHASE_FAILURE> onFailed)
    {
        s_input.Leave((product, onBought, onFailed));
        KvUIManager.ReqDialog("Dialog/DialogLocalStore");
    }

    protected override void OnCreated() => (product, onBought, onFailed) = s_input.Take();

    protected override void OnStarted()
    {
        cancelButton.OnClickUp(dialog.CloseDialog);
        // With no product handed over there are no callbacks either, so only the cancel button is
        // wired.
        if (product is null) return;
        productText.Content = KvLocalizeManager.Format(c_SHOP__PURCHASE_PRODUCTS_NAME,
            KvPurchaseManager.GetProducts().Find(x => x.productId == product.Id)?.quantity);
        priceText.Content = new KvPurchasePrice(product.LocalizedPrice, product.IsoCurrencyCode).GetLocalizedPriceString();
        dialog.SetOnPopDownEnd(() => onFailed(ePURCHASE_FAILURE.USER_CANCELLED));
        buyButton.OnClickUp(() => End(onBought));
        declineButton.OnClickUp(() => End(() => onFailed(ePURCHASE_FAILURE.PAYMENT_DECLINED)));
    }

    private void End(Action outcome)
    {
        // This has to precede the close, or the cancellation set in OnStarted would be reported.
        dialog.SetOnPopDownEnd(outcome);
        dialog.CloseDialog();
    }
}
