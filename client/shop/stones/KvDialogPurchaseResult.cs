using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells that stones have been bought, and how many the player has now.</summary>
public class KvDialogPurchaseResult : Component
{
    private static (string? Name, int Held, Action? OnClosed) s_Input;

    [Set] public KvDialog dialogComponent;
    [Set] public Text purchasedItemText, orbelNumText;
    [Set] public KvButtonFast okButton;

    public static void SetParameter(string pItemName, int sOrbelNum, Action? cbClose) => s_Input = (pItemName, sOrbelNum, cbClose);

    protected override void OnStarted()
    {
        purchasedItemText.Content = KvLocalizeManager.Format(c_SHOP__PURCHASED_ITEM, s_Input.Name);
        orbelNumText.ShowPlain(s_Input.Held);
        okButton.OnClickUp(dialogComponent.CloseDialog);
        dialogComponent.SetOnPopDownEnd(s_Input.OnClosed);
        s_Input = default;
    }
}
