using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks a minor before each purchase whether a parent agrees.</summary>
public class KvDialogPurchaseAgreeConfirm : Component
{
    private static (string? Name, int Price, Action? OnOk) s_Input;

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast cancelButton, notPurchaseButton, termsOfServiceButton, okButton;
    [Set] public Text purchaseContentsText;

    public static void SetParameter(string pItemName, int sItemPrice, Action? cbOkCallback) =>
        s_Input = (pItemName, sItemPrice, cbOkCallback);

    protected override void OnStarted()
    {
        var (name, price, onOk) = s_Input;
        s_Input = default;
        purchaseContentsText.Content = KvLocalizeManager.Format(c_SHOP__CHECK_ACKNOWLEDGMENT_PURCHASE_CONTENTS, name, price);
        cancelButton.OnClickUp(selfDialog.CloseDialog);
        notPurchaseButton.OnClickUp(selfDialog.CloseDialog);
        termsOfServiceButton.OnClickUp(() => KvUIManager.ReqDialog(eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        okButton.OnClickUp(() =>
        {
            selfDialog.CloseDialog();
            Interlocked.Exchange(ref onOk, null)?.Invoke();
        });
    }
}
