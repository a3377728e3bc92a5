/*
 * Asks before one recovery item is used, showing the item count and the gauge before and after.
 * OnCreated takes the recovery and the item and gives the item to the base class, whose OnStarted
 * must run before the texts here are set.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks before one item is used.</summary>
public class KvDialogRecoveryUseItemConfirm : KvDialogRecoveryItemBase
{
    private static readonly KvHandover<(KvRecovery Recovery, KvUserItem Item)> s_input = new();

    [Set] public Text confirmText;
    [Set] public KvChangeView items;

    private KvRecovery recovery;

    public static void SetUseItemId(KvDef.eRECOVERY_TYPE eRecoveryType, KvUserItem pUserItem, Action? cbUseItem) =>
        s_input.Leave((new(eRecoveryType, cbUseItem), pUserItem));

    protected override void OnCreated()
    {
        (recovery, var item) = s_input.Take();
        Load(item);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        int after = recovery.After(masterItem, 1);
        // Replaces the count of held items that the base has just written, since the items view
        // already shows it.
        itemNoteText.Content = masterItem.description;
        confirmText.Content =
            KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY_USE_ITEM, masterItem.name, recovery.Name, after - recovery.Current);
        items.ShowItem(userItem, 1);
        points.ShowRecovery(recovery, recovery.Current, after);
        useButton.OnClickUp(() => recovery.Use(userItem, 1));
    }
}
