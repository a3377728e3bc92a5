namespace Troupe.Client;

/// <summary>What the two dialogs before a draw share: the gacha's name, the currency in words and picture, and the legal notice.</summary>
public abstract class KvDialogGashaPaymentBase : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonClose, buttonSct;
    [Set] public Text titleText, currencyNameText, currentItemText;
    [Set] public Image currencyIcon;

    protected void Show(KvGashaPayment pPayment)
    {
        titleText.Content = pPayment.Gasha.tabText;
        currencyNameText.Content = pPayment.KindLabel;
        currentItemText.Content = $"{pPayment.Owned:N0}";
        currencyIcon.Sprite = pPayment.CurrencySprite;
        currencyIcon.Object.Active = pPayment.CurrencySprite != null;
        buttonClose.OnClickUp(thisDialog.CloseDialog);
        buttonSct.Object.Active = pPayment.IsPlatinum;
        buttonSct.OnClickUp(() =>
        {
            buttonSct.SetEnabled(false);
            KvDef.ReqActOnSctDialog(() =>
            {
                if (!IsDestroyed) buttonSct.SetEnabled(true);
            });
        });
    }
}
