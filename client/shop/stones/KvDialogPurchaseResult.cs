/*
 * Confirms a purchase and shows the total handed over through SetParameter. KvPurchaseOrbelManager
 * fetches that total from the server first, so nothing is added up here.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells that stones have been bought, and how many the player has now.</summary>
public class KvDialogPurchaseResult : Component
{
    private static readonly KvHandover<(string? Name, int Held, Action? OnClosed)> s_input = new();

    [Set] public KvDialog dialogComponent;
    [Set] public Text purchasedItemText, orbelNumText;
    [Set] public KvButtonFast okButton;

    private string? name;
    private int held;
    private Action? onClosed;

    public static void SetParameter(string pItemName, int sOrbelNum, Action? cbClose) =>
        s_input.Leave((pItemName, sOrbelNum, cbClose));

    protected override void OnCreated() => (name, held, onClosed) = s_input.Take();

    protected override void OnStarted()
    {
        purchasedItemText.Content = KvLocalizeManager.Format(c_SHOP__PURCHASED_ITEM, name);
        orbelNumText.ShowPlain(held);
        okButton.OnClickUp(dialogComponent.CloseDialog);
        // Tied to the dialog's closing and not to okButton; the manager uses it to load the
        // products again after the result.
        dialogComponent.SetOnPopDownEnd(onClosed);
    }
}
