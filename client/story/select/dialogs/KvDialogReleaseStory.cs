/*
 * Asks the player to confirm spending items on a drama, then requests its release. The caller
 * leaves the drama, callback and optional event through SetInputParam before it requests the
 * dialog. OnCreated takes them, and OnStarted derives item, price and stock from them and wires
 * the buttons. OK runs ReqRelease, whose answer updates the user's items, closes the dialog and
 * hands on the callback.
 */
namespace Troupe.Client;

/// <summary>Opens a locked drama for items: the common one at the drama's price, or an event's own while that runs.</summary>
public class KvDialogReleaseStory : Component
{
    public const int c_DEFAULT_ITEM_ID = 20000;

    private static readonly KvHandover<(KvMasterDrama Drama, Action? OnSuccess, KvItemDramaEvent? Event)?> s_input = new();

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast buttonClose, buttonOK;
    [Set] public Text textInformation, textItemName, textItemNumBefore, textItemNumAfter, textShotage;
    [Set] public Image imageItemThumbnail, imageNumArrow;

    /// <summary>
    /// Event is kept only if SetInputParam also got an extra drama whose IsEnd is false; an item
    /// event passed without one is dropped, and the default item and the drama's price apply.
    /// </summary>
    private (KvMasterDrama Drama, Action? OnSuccess, KvItemDramaEvent? Event)? input;

    /// <param name="cbOnSuccess">Runs when the dialog has gone after a release.</param>
    /// <param name="resExtraDrama">Its end is that of the item event.</param>
    public static void SetInputParam(KvMasterDrama mstDrama, Action? cbOnSuccess, KvItemDramaEvent? resItemDramaEvent = null,
        KvExtraDrama? resExtraDrama = null) =>
            s_input.Leave((mstDrama, cbOnSuccess, resExtraDrama?.IsEnd() == false ? resItemDramaEvent : null));

    protected override void OnCreated() => input = s_input.Take();

    protected override void OnStarted()
    {
        buttonClose.OnClickUp(dialog.CloseDialog);
        // Without input there is nothing to release, but the close button is already wired, so the
        // dialog can still be left.
        if (input is not var (drama, cbOnSuccess, itemEvent)) return;
        int itemId = itemEvent?.itemId ?? c_DEFAULT_ITEM_ID;
        int price = itemEvent?.requiringItemCount ?? drama.requiringItemCount;
        var item = KvMasterItems.FindMasterItem(itemId)!;
        int stock = KvUserData.GetUserItems().GetItemQuantity(itemId);

        item.GetSpriteIcon(imageItemThumbnail.Expect());
        textInformation.Content = itemEvent is null
            ? KvLocalizeManager.Format(KvLocalizeCode.c_STORY__CONFIRM_RELEASE_STORY, item.name, price)
            : string.Format(itemEvent.releaseDialogMessageFormat, item.name, price);
        textItemName.Content = item.name;
        textItemNumBefore.Content = $"{stock}";
        textItemNumAfter.Content = $"{stock - price}";
        textShotage.Content = KvLocalizeManager.Format(KvLocalizeCode.c_STORY__NOT_ENOUGH_ITEM, item.name);
        // With 5 in stock and a price of 3, the count after reads 2 and OK is offered. With 2 in
        // stock it would be -1, so count, arrow and OK are hidden and the shortage line shows. A
        // stock equal to the price is enough.
        textShotage.Object.Active = stock < price;
        buttonOK.Object.Active = textItemNumAfter.Object.Active = imageNumArrow.Object.Active = stock >= price;
        buttonOK.OnClickUp(() => ReqRelease(new() { itemId = itemId, dramaIds = [(int)drama.keyId] }, cbOnSuccess));
    }

    private void ReqRelease(KvRequestReleaseDramas request, Action? cbOnSuccess)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseReleaseDramas>(KvAPIDef.eAPITYPE.RELEASE_DRAMAS, answer =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvUserData.GetUserItems().Update(answer.user.items.ConvertAll(stack => new KvUserItem(stack)), true);
            // The items are updated before this check, so the spending is recorded even if the
            // dialog went away during the request; only the dialog's own steps, and with them the
            // callback, are skipped.
            if (IsDestroyed) return;
            dialog.SetOnPopDownEnd(cbOnSuccess);
            dialog.CloseDialog();
        }, request, CbOnError);
    }

    /// <summary>
    /// Handles only the error action that forces a screen reload, and returns whether it did.
    /// </summary>
    private static bool CbOnError(KvAPIError error)
    {
        if (error.action != KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN) return false;
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvDialogErrorMessageWindow.SetTexts(error.message);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__OK_BUTTON,
            () => KvUIManager.ReqScreen(KvUIManager.GetCurrentScreenPathType()));
        // The back key gets an empty handler, so the reload hangs on the OK button.
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, null, false);
        return true;
    }
}
