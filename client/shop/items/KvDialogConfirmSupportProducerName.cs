/*
 * Second step in naming a supporter: it shows the typed name and, once confirmed, sends it with
 * the item's id. SetParamter has to come before the dialog is requested, since OnCreated takes the
 * values. Cancel, close and the back key lead back to the input dialog with the same item and
 * name. A successful answer lowers the local item count, redraws the item list if there is one,
 * and opens the dialog of thanks.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Shows the supporter's name once more, and sends it with the item.</summary>
public class KvDialogConfirmSupportProducerName : Component
{
    private static readonly KvHandover<(KvUserItem? Item, string Name)> s_input = new((null, ""));

    [Set] public KvDialog selfDialog;
    [Set] public Text producerNameText;
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    private KvUserItem? item;
    private string name;

    public static void SetParamter(KvUserItem? pUsedUserItem, string pInputProducerName) =>
        s_input.Leave((pUsedUserItem, pInputProducerName));

    protected override void OnCreated() => (item, name) = s_input.Take();

    protected override void OnStarted()
    {
        producerNameText.Content = Text.Plain(name);
        confirmButton.OnClickUp(CbClickConfirm);
        cancelButton.OnClickUp(EditAgain);
        closeButton.OnClickUp(EditAgain);
        selfDialog.OnBackKeyPressed(EditAgain);
    }

    private void EditAgain()
    {
        // Both values are left before the dialog is requested, because it takes them on creation.
        // Without the name, its field would begin with the player's own name instead of what was
        // typed.
        KvDialogInputSupportProducerName.SetParameter(item);
        KvDialogInputSupportProducerName.SetDefaultSupportProducerName(name);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SUPPORT_PRODUCER_INPUT_PRODUCER_NAME);
        selfDialog.PopDown(KvShopViews.c_EASE);
    }

    private void CbClickConfirm()
    {
        // The answer's callback reads this same request, so the item reduced and the name thanked
        // are the ones that were sent. A missing item goes out as id 0.
        var request = new KvRequestConfirmSupportProducer { name = name, item_id = item?.itemId ?? 0 };
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        selfDialog.PopDown(KvShopViews.c_EASE);
        KvAPIManager.ReqAPI<KvResponseConfirmSupportProducer>(eAPITYPE.CONFIRM_SUPPORT_PRODUCER, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The count drops by one before the list is redrawn, since ResetScrollList leaves out
            // items that no longer exist.
            KvUserData.GetUserItems().ReduceItem(request.item_id, 1, true);
            KvScreenItemList.I?.ResetScrollList(KvDef.eITEM_CATEGORY.ALL);
            KvDialogSuccessSupportProducerName.SetParam(request.name);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.SUPPORT_PRODUCER_SUCCESS_INPUT_PRODUCER_NAME);
        }, request, CbErrorConfirmSupportProducerName);
    }

    /// <summary>
    /// Returns true for the errors that it has told the player about, and false for any code
    /// without a case here. The loading display is taken down first, so it goes in both cases.
    /// </summary>
    private static bool CbErrorConfirmSupportProducerName(KvAPIError error)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        switch ((KvAPIManager.eERROR_CODE)error.errorCode)
        {
            case KvAPIManager.eERROR_CODE.NG_WORD or KvAPIManager.eERROR_CODE.NG_CHARACTER:
                KvShopWindows.Tell(c_ITEMLIST__SUPPORTER_TITLE, c_ITEMLIST__SUPPORTER_REFUSED);
                return true;
            case KvAPIManager.eERROR_CODE.SUPPORT_EVENT_EXPIRED:
                KvShopWindows.FailAndReload(error.message, c_COMMON__CANCEL_BUTTON, eSCREENPATHTYPE.ITEM_LIST);
                return true;
            default:
                return false;
        }
    }
}
