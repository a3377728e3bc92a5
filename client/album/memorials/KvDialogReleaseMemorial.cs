/*
 * Shows what a locked memorial card costs and what the player holds, and asks the server to
 * release it. The card and the callback come through two handovers, both to be left before the
 * dialog is created. Unlock passes the item and points from the answer to the user data, then
 * closes the dialog, and the new card reaches the callback once it is closed.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Names the price of a locked memorial card, and releases it.</summary>
public class KvDialogReleaseMemorial : Component
{
    private static readonly KvHandover<KvMasterMemorialCard> s_card = new();
    private static readonly KvHandover<Action<KvResponseMemorialCard>?> s_onReleased = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, unlockButton;
    [Set] public Text informationText, currencyText, currencyCurrentText, currencyAfterUseText, currencyShortageText;
    [Set] public SceneObject thumbnailParent, imageNumArrowObject;

    private KvMasterMemorialCard card;
    private Action<KvResponseMemorialCard>? onReleased;

    public static void SetMemorialToRelease(KvMasterMemorialCard pCard) => s_card.Leave(pCard);

    /// <summary>Gets the player's new card once the dialog has closed.</summary>
    public static void SetMemorialReleaseSucceededCallback(Action<KvResponseMemorialCard>? cbSucceeded) =>
        s_onReleased.Leave(cbSucceeded);

    /// <summary>
    /// Holding exactly the price is enough: 5 held for a price of 5 is no shortage, 4 is.
    /// </summary>
    public static bool IsCurrencyShortage(KvMasterMemorialCard pCard) => Held(pCard) < pCard.requiredQuantity;

    private static int Held(KvMasterMemorialCard pCard) => KvDef.GetPossessionItemNum(pCard.currencyId, pCard.currencyType);

    protected override void OnCreated()
    {
        card = s_card.Take();
        onReleased = s_onReleased.Take();
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        unlockButton.OnClickUp(Unlock);
        KvItemThumbnail.Load(thumbnailParent, card.currencyId, card.currencyType);

        string currency = currencyText.Content = KvDef.GetItemName(card.currencyId, card.currencyType, false, true);
        informationText.Content = KvLocalizeManager.Format(c_MEMORIAL__CONFIRM_RELEASE_MEMORIAL, currency, card.requiredQuantity);
        currencyShortageText.Content = KvLocalizeManager.Format(c_MEMORIAL__NOT_ENOUGH_CURRENCY, currency);
        currencyCurrentText.Content = $"{Held(card)}";
        // With 3 held and a price of 5 this would read -2, but the text is hidden whenever there
        // is a shortage.
        currencyAfterUseText.Content = $"{Held(card) - card.requiredQuantity}";
        currencyShortageText.Object.Active = IsCurrencyShortage(card);
        // The button, the arrow and the remainder appear together, and only when the shortage text
        // does not.
        unlockButton.Object.Active = imageNumArrowObject.Active = currencyAfterUseText.Object.Active = !IsCurrencyShortage(card);
    }

    private void Unlock()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseReleaseMemorialCard>(KvAPIDef.eAPITYPE.RELEASE_MEMORIAL_CARDS, response =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            var item = response.user.item;
            var point = response.user.point;
            var released = response.user.memorial.card;
            // An id of 0 is passed over, here and for the points. The quantity is the server's,
            // not one worked out here from the price.
            if (item.id != 0) KvUserData.GetUserItems().SetItemQuantity(item.id, item.itemId, item.quantity, item.endAt, true);
            if (point.pointId != 0) KvUserData.GetUserDataCommon().SetPoints(new KvResponsePoints { points = [point] });
            // Set before CloseDialog, so that it is in place when the closing ends. The callback
            // gets a fresh card object with the id and the comments of the released one.
            thisDialog.SetOnPopDownEnd(() =>
                onReleased?.Invoke(new() { memorialCardId = released.memorialCardId, comments = released.comments }));
            thisDialog.CloseDialog();
        }, new KvRequestReleaseMemorialCard { memorialCardId = (int)card.keyId });
    }
}
