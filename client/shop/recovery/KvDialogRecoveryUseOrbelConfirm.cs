/*
 * Asks whether stones are to be spent on a recovery, and turns into a way to the shop when the
 * player holds fewer than the cost. SetRecoveryType and SetReturnShopCallback leave their values
 * in two static hand-overs before the dialog is requested, and OnCreated takes both. OnStarted
 * compares the stones held with the cost once, and that one result picks the button's text, the
 * preview and what OK does.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks before stones are spent on stamina or LP; who has too few is led to the shop.</summary>
public class KvDialogRecoveryUseOrbelConfirm : Component
{
    private const int c_LP_RECOVERY_AMOUNT = 3;

    private static readonly KvHandover<KvRecovery> s_recovery = new();
    private static readonly KvHandover<Action?> s_onReturn = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, descriptionText, supplementText, okButtonText;
    [Set] public KvChangeView stones, points;
    [Set] public SceneObject insufficientCaution;
    [Set] public KvButtonFast closeButton, okButton, sctButton;

    private KvRecovery recovery;
    private Action? onReturn;

    public static void SetRecoveryType(KvDef.eRECOVERY_TYPE eType, Action? cbUseOrbel) => s_recovery.Leave(new(eType, cbUseOrbel));

    public static void SetReturnShopCallback(Action? callback) => s_onReturn.Leave(callback);

    protected override void OnCreated()
    {
        recovery = s_recovery.Take();
        onReturn = s_onReturn.Take();
    }

    protected override void OnStarted()
    {
        // LP comes back by a fixed 3, stamina by the player's whole maximum: with 40 of 100 the
        // texts speak of 100 and the preview ends at 140.
        int held = KvUserData.GetUserDataCommon().TotalStone.Value, amount = recovery.IsLp ? c_LP_RECOVERY_AMOUNT : recovery.Max;
        int cost = KvMasterManager.GetConstNumber(recovery.IsLp ? KvDef.LpRecoveringStone : KvDef.ApRecoveringStone);
        // Holding exactly the cost is enough and leaves 0.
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
        // Buy closes all dialogs itself before it sends its request, so nothing here has to close
        // this one.
        okButton.OnClickUp(insufficientStone ? () => KvScreenPurchaseShop.OpenFromHere(onReturn) : recovery.Buy);
    }
}
