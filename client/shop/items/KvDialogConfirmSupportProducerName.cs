using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Shows the supporter's name once more, and sends it with the item.</summary>
public class KvDialogConfirmSupportProducerName : Component
{
    [OfPlayer] private static string s_ProducerName = "";
    [OfPlayer] private static KvUserItem? s_UserItem;

    [Set] public KvDialog selfDialog;
    [Set] public Text producerNameText;
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    public static void SetParamter(KvUserItem? pUsedUserItem, string pInputProducerName) =>
        (s_UserItem, s_ProducerName) = (pUsedUserItem, pInputProducerName);

    protected override void OnStarted()
    {
        producerNameText.Content = Text.Plain(s_ProducerName);
        confirmButton.OnClickUp(CbClickConfirm);
        cancelButton.OnClickUp(EditAgain);
        closeButton.OnClickUp(EditAgain);
        selfDialog.OnBackKeyPressed(EditAgain);
    }

    private void EditAgain()
    {
        KvDialogInputSupportProducerName.SetDefaultSupportProducerName(s_ProducerName);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SUPPORT_PRODUCER_INPUT_PRODUCER_NAME);
        selfDialog.PopDown(KvShopViews.c_EASE);
    }

    private void CbClickConfirm()
    {
        var request = new KvRequestConfirmSupportProducer { name = s_ProducerName, item_id = s_UserItem?.itemId ?? 0 };
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        selfDialog.PopDown(KvShopViews.c_EASE);
        KvAPIManager.ReqAPI<KvResponseConfirmSupportProducer>(eAPITYPE.CONFIRM_SUPPORT_PRODUCER, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvUserData.GetUserItems().ReduceItem(request.item_id, 1, true);
            KvScreenItemList.I?.ResetScrollList(KvDef.eITEM_CATEGORY.ALL);
            KvDialogSuccessSupportProducerName.SetParam(request.name);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.SUPPORT_PRODUCER_SUCCESS_INPUT_PRODUCER_NAME);
        }, request, CbErrorConfirmSupportProducerName);
    }

    private static bool CbErrorConfirmSupportProducerName(KvAPIError error)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        switch ((KvAPIManager.eERROR_CODE)error.errorCode)
        {
            case KvAPIManager.eERROR_CODE.NG_WORD or KvAPIManager.eERROR_CODE.NG_CHARACTER:
                KvDialogInputSupportProducerName.SetDefaultSupportProducerName("");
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
