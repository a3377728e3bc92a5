/*
 * Asks the player to confirm buying a pack, or offers the way to the stones when the currency
 * falls short. The caller leaves the pack with SetInputParameter before opening the dialog;
 * OnCreated takes it and loads the pictures, and OnStarted compares price and holdings once to
 * choose the text, the balance and the action of the OK button. After a purchase a message window
 * replaces the dialog, and closing that one refreshes the page of packs.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Shows what a pack holds and costs, and buys it; who has too few stones is led to their page.</summary>
public class KvDialogItemPurchaseConfirm : Component
{
    private static readonly KvHandover<KvResponsePackageProduct> s_pack = new(new());

    [Set] public KvDialog thisDialog;
    [Set] public Text V_DESCRIPTION, okBtnText;
    [Set] public KvScrollList itemList;
    [Set] public KvChangeView holding;
    [Set] public KvButtonFast okBtn, cancelBtn, sctBtn, closeBtn;

    private KvResponsePackageProduct pack;
    /// <summary>
    /// Blocks a second purchase request. Only CbOnError clears it, so after a success this dialog
    /// cannot buy again.
    /// </summary>
    private bool hasOnClicked;

    public static void SetInputParameter(KvResponsePackageProduct pPurchaseItems) => s_pack.Leave(pPurchaseItems);

    protected override void OnCreated()
    {
        // Taken here and not in OnStarted, because the picture loading below needs the contents.
        pack = s_pack.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            foreach (var item in pack.itemSet.items) item.LoadItemSprite(loads.Add());
        });
    }

    protected override void OnStarted()
    {
        int held = KvDef.GetPossessionItemNum(pack.currencyId, pack.currencyType);
        // Stones have price names of their own, which tell paid from other stones; any other
        // currency yields null there and uses its item name.
        string currency =
            KvDialogNotEnough.StoneName(pack.currencyId, pack.currencyType) ?? KvDef.GetItemName(pack.currencyId, pack.currencyType);
        if (pack.GetCurrencyIcon() is { } icon) holding.icon.Sprite = icon;
        sctBtn.OpensNotice(KvDef.ReqActOnSctDialog);
        closeBtn.OnClickUp(thisDialog.CloseDialog);
        cancelBtn.OnClickUp(thisDialog.CloseDialog);
        // An exact match is enough: 300 held for a price of 300 leaves 0. With 250 held, the text
        // names the missing 50 and OK leads to the shop instead.
        if (held >= pack.price)
        {
            V_DESCRIPTION.Content = KvLocalizeManager.Format(c_ITEM_SHOP__ITEM_PURCHASE_CONFIRM, currency, pack.price, pack.name);
            holding.Show(currency, held, held - pack.price);
            okBtn.OnClickUp(CbPurchase);
        }
        else
        {
            V_DESCRIPTION.Content = KvLocalizeManager.Format(c_ITEM_SHOP__ITEM_UNABLE_PURCHASE, currency, pack.price - held);
            holding.ShowShortage(currency, held);
            okBtn.OnClickUp(cbReqShopScreen);
        }
        // Repeats the condition above, so the label and the click handler must change together.
        okBtnText.Content = KvLocalizeManager.Format(held >= pack.price ? c_COMMON__OK_BUTTON : c_GASHA__TO_SHOP);

        // The rows must exist before they are paired with the contents. Both sides have the same
        // length, and the highest priority comes first.
        itemList.Rebuild(pack.itemSet.items.Length);
        foreach (var (row, item) in (itemList.GetScrollItems() ?? []).Zip(pack.itemSet.items.OrderByDescending(item => item.priority)))
            row.Get<KvDialogItemPurchaseConfirmListItem>()!.Show(item);
    }

    /// <summary>
    /// Static, as it runs when the message window has closed, after this dialog has closed as well.
    /// Without a page of packs there is nothing to refresh.
    /// </summary>
    private static void RefreshPacks()
    {
        if (KvPurchaseItemPackManager.I is not { } page) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        page.RefreshItemPackScrollList(Idle);

        static void Idle() => KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }

    private void cbReqShopScreen()
    {
        KvScreenPurchaseShop.ShowStones();
        thisDialog.CloseDialog();
    }

    private void CbPurchase()
    {
        if (hasOnClicked) return;
        hasOnClicked = true;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponsePurchasePackageProducts>(eAPITYPE.PURCHASE_PACKAGE_PRODUCTS, _ =>
            CbOnSuccess(), new KvRequestPurchasePackageProducts { packageProductId = pack.id }, CbOnError);
    }

    private void CbOnSuccess()
    {
        // The response is not read, so the price is taken off the local holdings here.
        KvDef.ReducePossessionItem(pack.currencyId, pack.currencyType, pack.price);
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(c_SHOP__ITEM_PURCHASE_COMPLETE),
            KvLocalizeManager.Format(c_ITEM_SHOP__ITEM_PURCHASE, pack.name));
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        // The message and its follow-up are set up before the window is requested, and the refresh
        // waits until the player has closed it.
        KvDialogCommonWindowBase.SetOnPopDownEnd(RefreshPacks);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        thisDialog.CloseDialog();
    }

    private bool CbOnError(KvAPIError error)
    {
        // Lets the player press OK again after a failed request.
        hasOnClicked = false;
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        if (error.errorCode != (int)KvAPIManager.eERROR_CODE.PACK_ITEM_EXPIRED) return false;
        // The shop is loaded anew because the pack has expired. The kind now open is set
        // beforehand, so the player returns to it; with no shop open it is the packs.
        KvScreenPurchaseShop.SetInitailScreenKind(KvScreenPurchaseShop.I?.CurrentScreenKind ?? KvScreenPurchaseShop.eShopKind.ITEM_PACK);
        KvShopWindows.FailAndReload(error.message, c_COMMON__CANCEL_BUTTON, eSCREENPATHTYPE.PURCHASE_SHOP);
        return true;
    }
}
