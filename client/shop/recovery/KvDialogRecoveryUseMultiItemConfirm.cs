using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks how many of an item are to be used.</summary>
public class KvDialogRecoveryUseMultiItemConfirm : KvDialogRecoveryItemBase
{
    private static (KvDef.eRECOVERY_TYPE Type, KvUserItem Item, Action? OnUsed) s_Input;

    [Set] public KvQuantityView quantity;
    [Set] public Text warningText;

    private KvRecovery recovery;
    private Action? cbUseItem;

    public static void SetUseItemId(KvDef.eRECOVERY_TYPE recoveryType, KvUserItem userItem, Action? cbUseItem) =>
        s_Input = (recoveryType, userItem, cbUseItem);

    protected override void OnCreated()
    {
        Load(s_Input.Item);
        (recovery, cbUseItem, s_Input) = (new(s_Input.Type), s_Input.OnUsed, default);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        warningText.Content = KvLocalizeManager.Format(c_COMMON__WARNING_MESSAGE_MAX_RECOVERY_VALUE, recovery.Ceiling, recovery.Name);
        quantity.Initialize(1, CalcMaxConsumptionItem(), () =>
            points.ShowRecovery(recovery, recovery.Current, recovery.After(masterItem, quantity.Quantity)));
        useButton.OnClickUp(() =>
        {
            KvDialogConfirmStaminaLpItemRecovery.SetInputParam(recovery.Type, userItem, quantity.Quantity, recovery.Ceiling, cbUseItem);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.CONFIRM_STAMINA_LP_ITEM_RECOVERY);
        });
    }

    private int CalcMaxConsumptionItem() =>
        masterItem.value == 0 ? 1 : Math.Min((recovery.Ceiling - recovery.Current) / masterItem.value, userItem.GetQuantity());
}
