/*
 * Offers two ways to refill stamina or LP and leads into the dialogs that carry them out. The
 * static setters leave the type and the callbacks in hand-overs before the dialog is requested;
 * OnCreated takes them and builds the KvRecovery that the texts and both ways share. The item way
 * goes through a selection list to a question about the chosen item, the stone way to the
 * confirmation for stones. The next dialog's input is set before that dialog is requested.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Offers to refill stamina or LP, by items or by stones.</summary>
public class KvDialogStaminaLpRecovery : Component
{
    private static readonly KvHandover<KvDef.eRECOVERY_TYPE> s_type = new();
    private static readonly KvHandover<Action?> s_onRecovered = new(), s_onReturn = new();

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, insufficientText, descriptionText;
    [Set] public KvButtonFast closeButton, useItemButton, useOrbelButton;

    private Action? returnShopCallback;

    /// <summary>
    /// Holds no chosen type until OnCreated has run; derived classes may read it but not replace
    /// it.
    /// </summary>
    private protected KvRecovery Recovery { get; private set; }

    public static void SetRecoveryType(KvDef.eRECOVERY_TYPE eType) => s_type.Leave(eType);

    /// <summary>Runs when the points have come, while the dialog that tells of them opens.</summary>
    public static void SetRecoveredCallback(Action? cbRecovered) => s_onRecovered.Leave(cbRecovered);

    /// <summary>Runs when the player comes back from the shop, before this screen loads again.</summary>
    public static void SetReturnShopCallback(Action? callback) => s_onReturn.Leave(callback);

    protected override void OnCreated()
    {
        Recovery = new(s_type.Take(), s_onRecovered.Take());
        returnShopCallback = s_onReturn.Take();
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        useItemButton.OnClickUp(CbItemRecovery);
        useOrbelButton.OnClickUp(CbOrbelRecovery);
        titleText.Content = Recovery.Title;
        insufficientText.Content = KvLocalizeManager.Format(c_COMMON__INSUFFICIENT_LP_OR_STAMINA, Recovery.Name);
        descriptionText.Content = KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY_DESCRIPTION, Recovery.Name);
    }

    /// <summary>
    /// Keeps the items whose master type contains the code for the points in question, the highest
    /// priority first. An item without master data drops out, because null == true is false, and so
    /// the sort can rely on the master data being there.
    /// </summary>
    private KvUserItem[] SearchPossessionRecoveryItemList()
    {
        string type = Recovery.IsLp ? KvMasterItems.c_LpRecovery : KvMasterItems.c_ApRecovery;
        return
        [
            .. KvUserData.GetUserItems()
                .items.Where(item => item.IsExist() && item.IsUsable() && item.GetMasterItems()?.type.Contains(type) == true)
                .OrderByDescending(item => item.GetMasterItems()!.priority),
        ];
    }

    private void CbItemRecovery()
    {
        KvDialogSelectableItemList.SetInputParam(new(SearchPossessionRecoveryItemList(), CbPressScrollItemButton)
        {
            pTitleText = KvLocalizeManager.Format(c_COMMON__ITEM_USE_CONFIRM),
            pNullListText = KvLocalizeManager.Format(c_COMMON__NO_AVAILABLE_ITEM),
            pSelectText = KvLocalizeManager.Format(c_COMMON__USE_BTN),
        });
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST);
    }

    private void CbPressScrollItemButton(KvDialogSelectableItemListResult result)
    {
        var item = result.GetSelectedListItem().GetShowingItem()!;
        // LP does not reach the question of quantity. For stamina MostOf decides: with a ceiling
        // of 200, 150 points now and two items worth 20, 50 / 20 gives 2 and the number is asked;
        // at 170 points it gives 1, and the last question follows at once.
        if (Recovery.IsLp)
        {
            KvDialogRecoveryUseItemConfirm.SetUseItemId(Recovery.Type, item, Recovery.OnRecovered);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_CONFIRM_USE_ITEM);
        }
        else if (Recovery.MostOf(item) > 1)
        {
            KvDialogRecoveryUseMultiItemConfirm.SetUseItemId(Recovery.Type, item, Recovery.OnRecovered);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_CONFIRM_USE_MULTI_ITEM);
        }
        // "How many?" with one answer is no question.
        else Recovery.Confirm(item, 1);
    }

    private void CbOrbelRecovery()
    {
        KvDialogRecoveryUseOrbelConfirm.SetRecoveryType(Recovery.Type, Recovery.OnRecovered);
        // Only the stone way can lead to the shop, so the callback for the return is passed on
        // here and not with the items.
        KvDialogRecoveryUseOrbelConfirm.SetReturnShopCallback(returnShopCallback);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.STAMINA_LP_RECOVERY_USE_ORBEL);
    }
}
