/*
 * Lets the player choose how many of one item go into a recovery. SetUseItemId leaves the recovery
 * and the item in a static hand-over before the dialog is requested, and OnCreated takes them. The
 * use button passes the chosen number to KvRecovery.Confirm, which asks the last question.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks how many of an item are to be used.</summary>
public class KvDialogRecoveryUseMultiItemConfirm : KvDialogRecoveryItemBase
{
    private static readonly KvHandover<(KvRecovery Recovery, KvUserItem Item)> s_input = new();

    [Set] public KvQuantityView quantity;
    [Set] public Text warningText;

    private KvRecovery recovery;

    public static void SetUseItemId(KvDef.eRECOVERY_TYPE recoveryType, KvUserItem userItem, Action? cbUseItem) =>
        s_input.Leave((new(recoveryType, cbUseItem), userItem));

    protected override void OnCreated()
    {
        (recovery, var item) = s_input.Take();
        Load(item);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        warningText.Content = KvLocalizeManager.Format(c_COMMON__WARNING_MESSAGE_MAX_RECOVERY_VALUE, recovery.Ceiling, recovery.Name);
        // With a ceiling of 100, 40 points now and an item worth 25, at most 60 / 25 = 2 can be
        // chosen.
        quantity.Initialize(1, recovery.MostOf(userItem), () =>
            points.ShowRecovery(recovery, recovery.Current, recovery.After(masterItem, quantity.Quantity)));
        useButton.OnClickUp(() => recovery.Confirm(userItem, quantity.Quantity));
    }
}
