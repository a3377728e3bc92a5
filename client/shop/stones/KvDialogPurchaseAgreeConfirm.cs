/*
 * Holds a purchase back until the player confirms that a parent agrees. KvPurchaseOrbelManager
 * leaves the product's name, its price and the purchase itself as a callback, then requests the
 * dialog. Cancelling and declining both close it without running that callback.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks a minor before each purchase whether a parent agrees.</summary>
public class KvDialogPurchaseAgreeConfirm : Component
{
    private static readonly KvHandover<(string? Name, int Price, Action? OnOk)> s_input = new();

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast cancelButton, notPurchaseButton, termsOfServiceButton, okButton;
    [Set] public Text purchaseContentsText;

    private string? name;
    private int price;
    private Action? onOk;

    public static void SetParameter(string pItemName, int sItemPrice, Action? cbOkCallback) =>
        s_input.Leave((pItemName, sItemPrice, cbOkCallback));

    protected override void OnCreated() => (name, price, onOk) = s_input.Take();

    protected override void OnStarted()
    {
        purchaseContentsText.Content = KvLocalizeManager.Format(c_SHOP__CHECK_ACKNOWLEDGMENT_PURCHASE_CONTENTS, name, price);
        cancelButton.OnClickUp(selfDialog.CloseDialog);
        notPurchaseButton.OnClickUp(selfDialog.CloseDialog);
        termsOfServiceButton.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        okButton.OnClickUp(() =>
        {
            selfDialog.CloseDialog();
            // The exchange empties onOk as it reads it, so a second tap while the dialog is
            // closing finds null and starts no second purchase.
            Interlocked.Exchange(ref onOk, null)?.Invoke();
        });
    }
}
