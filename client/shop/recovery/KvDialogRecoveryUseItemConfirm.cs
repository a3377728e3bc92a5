using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks before one item is used.</summary>
public class KvDialogRecoveryUseItemConfirm : KvDialogRecoveryItemBase
{
    private static (KvDef.eRECOVERY_TYPE Type, KvUserItem Item, Action? OnUsed) s_Input;

    [Set] public Text confirmText;
    [Set] public KvChangeView items;

    private KvRecovery recovery;
    private Action? cbUseItem;

    public static void SetUseItemId(KvDef.eRECOVERY_TYPE eRecoveryType, KvUserItem pUserItem, Action? cbUseItem) =>
        s_Input = (eRecoveryType, pUserItem, cbUseItem);

    protected override void OnCreated()
    {
        Load(s_Input.Item);
        (recovery, cbUseItem, s_Input) = (new(s_Input.Type), s_Input.OnUsed, default);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        int after = recovery.After(masterItem, 1);
        itemNoteText.Content = masterItem.description;
        confirmText.Content =
            KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY_USE_ITEM, masterItem.name, recovery.Name, after - recovery.Current);
        items.ShowItem(userItem, 1);
        points.ShowRecovery(recovery, recovery.Current, after);
        useButton.OnClickUp(() => recovery.Use(userItem, 1, cbUseItem));
    }
}
