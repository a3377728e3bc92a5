using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks before stones are spent on stamina or LP; who has too few is led to the shop.</summary>
public class KvDialogRecoveryUseOrbelConfirm : Component
{
    private const int c_LP_RECOVERY_AMOUNT = 3;

    private static KvDef.eRECOVERY_TYPE s_RecoveryType;
    private static Action? s_CbUseOrbel, s_ReturnShopCallback;

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, descriptionText, supplementText, okButtonText;
    [Set] public KvChangeView stones, points;
    [Set] public SceneObject insufficientCaution;
    [Set] public KvButtonFast closeButton, okButton, sctButton;

    public static void SetRecoveryType(KvDef.eRECOVERY_TYPE eType, Action? cbUseOrbel) =>
        (s_RecoveryType, s_CbUseOrbel) = (eType, cbUseOrbel);

    public static void SetReturnShopCallback(Action? callback) => s_ReturnShopCallback = callback;

    protected override void OnStarted()
    {
        var recovery = new KvRecovery(s_RecoveryType);
        var onBought = s_CbUseOrbel;
        var onReturn = s_ReturnShopCallback;
        s_CbUseOrbel = s_ReturnShopCallback = null;
        int held = KvUserData.GetUserDataCommon().TotalStone.Value, amount = recovery.IsLp ? c_LP_RECOVERY_AMOUNT : recovery.Max;
        int cost = KvMasterManager.GetConstNumber(recovery.IsLp ? KvDef.LpRecoveringStone : KvDef.ApRecoveringStone);
        bool insufficientStone = held < cost;

        titleText.Content = recovery.Title;
        descriptionText.Content = KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY_USE_ORBEL, cost, recovery.Name, amount);
        supplementText.Content = KvLocalizeManager.Format(c_COMMON__COMFORM_RECOVERY_SUPPLEMENTARY_EXPLANATION, recovery.Name, amount);
        okButtonText.Content = KvLocalizeManager.Format(insufficientStone ? c_CONFIRMUSEORBEL__BUY_ORBEL_BUTTON : c_COMMON__OK_BUTTON);
        if (insufficientStone) stones.ShowShortage(KvLocalizeManager.Format(c_CONFIRMUSEORBEL__POSSESSION_ORBEL), held);
        else stones.Show(KvLocalizeManager.Format(c_CONFIRMUSEORBEL__POSSESSION_ORBEL), held, held - cost);
        points.ShowRecovery(recovery, recovery.Current, recovery.Current + amount);
        points.Object.Active = !insufficientStone;
        insufficientCaution.Active = insufficientStone;

        closeButton.OnClickUp(thisDialog.CloseDialog);
        sctButton.OpensNotice(KvDef.ReqActOnSctDialog);
        okButton.OnClickUp(insufficientStone ? () => KvScreenPurchaseShop.OpenFromHere(onReturn) : () => recovery.Buy(onBought));
    }
}
