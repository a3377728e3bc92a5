/*
 * Shows what using several items would cost and bring, and uses them only when the player agrees.
 * SetInputParam leaves the recovery, item, quantity and maximum before the dialog is requested;
 * OnCreated takes them and OnStarted fills the texts from them.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The last question before several items are used.</summary>
public class KvDialogConfirmStaminaLpItemRecovery : Component
{
    private static readonly KvHandover<(KvRecovery, KvUserItem, int, int)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, descriptionText, warningText;
    [Set] public KvChangeView items, points;
    [Set] public KvButtonFast okButton, closeButton;

    private KvRecovery recovery;
    private KvUserItem item;
    private int quantity, maxRecovery;

    /// <summary>
    /// The callback is not kept on its own but goes into the KvRecovery, which also carries out the
    /// use.
    /// </summary>
    public static void SetInputParam(KvDef.eRECOVERY_TYPE recoveryType, KvUserItem userItem, int quantity, int maxRecovery,
        Action? cbUseItem) =>
        s_input.Leave((new(recoveryType, cbUseItem), userItem, quantity, maxRecovery));

    protected override void OnCreated() => (recovery, item, quantity, maxRecovery) = s_input.Take();

    protected override void OnStarted()
    {
        var masterItem = item.GetMasterItems()!;
        // The gain is the difference between the value After returns and the current one, so the
        // texts and the points view agree on the same result.
        int after = recovery.After(masterItem, quantity), gain = after - recovery.Current;
        titleText.Content = recovery.Title;
        descriptionText.Content =
            KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY_USE_MULTI_ITEM, masterItem.name, quantity, recovery.Name, gain);
        warningText.Content = KvLocalizeManager.Format(c_COMMON__WARNING_CONFIRM_RECOVERY_USE_MULTI_ITEM, recovery.Name, gain, maxRecovery);
        items.ShowItem(item, quantity);
        points.ShowRecovery(recovery, recovery.Current, after);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        // Uses the very quantity the texts were built from, as nothing changes it while the dialog
        // is open.
        okButton.OnClickUp(() => recovery.Use(item, quantity));
    }
}
