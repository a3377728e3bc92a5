/*
 * Runs the confirmation of one trade, from choosing a count to sending the request. A caller
 * leaves the offer through SetInpurParams and only then requests the dialog; OnCreated takes it
 * and builds the domain, and OnStarted fills the fixed texts and wires the buttons. The count
 * lives in the domain: Step changes it, and ApplyData redraws what depends on it. The exchange
 * button closes the dialog and leaves the rest to the domain's Trade.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks how often an offer is to be taken, and trades.</summary>
public class KvDialogExchange : Component
{
    private static readonly KvHandover<(KvExchangeItemData Item, Action? OnCompleted)> s_input = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, cancelButton, exchangeButton, addExchangeItemButton, removeExchangeItemButton;
    [Set] public SceneObject thumbnailParent, srcThumbnailParent, srcItemCountParent;
    [Set] public Text dialogTitleText, exchangeButtonText, errorLogText, distItemTitleText, distItemNameText, srcItemNameText;
    [Set] public Text distItemCountLabel, distItemPossessionText, exchangeCountLabel, distItemExchangeText;
    [Set] public Text srcItemCountFromText, srcItemCountToText, notExchangeSecItemCountText;

    private KvDialogExchangeDomain domain;
    private Action? onCompleted;
    private bool hasTraded;

    /// <param name="onCompleted">Runs after a trade, when its result has been shown.</param>
    public static void SetInpurParams(KvExchangeItemData item, Action? onCompleted) => s_input.Leave((item, onCompleted));

    /// <summary>
    /// An offer must have been left by now, as the domain reads item.master while it is being built
    /// and would throw on null.
    /// </summary>
    protected override void OnCreated()
    {
        (var item, onCompleted) = s_input.Take();
        domain = new(item);
    }

    protected override void OnStarted()
    {
        SetExchangeData(domain.Offer, domain.IsCard);
        ApplyData();
        closeButton.OnClickUp(thisDialog.CloseDialog);
        cancelButton.OnClickUp(thisDialog.CloseDialog);
        // The lambdas ask the domain again at each repeat, so holding a button stops at the limit
        // and not at what held for the first press.
        addExchangeItemButton.RepeatWhileHeld(() => Step(1, domain.CheckItemAddable()));
        removeExchangeItemButton.RepeatWhileHeld(() => Step(-1, domain.currentExchangeCount > 1));
        exchangeButton.OnClickUp(() =>
        {
            // The flag goes up before anything else, so a second press cannot send the trade
            // twice.
            if (hasTraded) return;
            hasTraded = true;
            thisDialog.CloseDialog();
            domain.Trade(onCompleted);
        });
    }

    private void SetExchangeData(KvMasterExchangeItems offer, bool isCard)
    {
        KvItemThumbnail.Load(thumbnailParent, offer.distItemId, offer.distItemType);
        KvItemThumbnail.Load(srcThumbnailParent, offer.srcItemId, offer.srcItemType);
        dialogTitleText.Content = KvLocalizeManager.Format(isCard ? c_EXCHANGE__EXCHANGE_IDOL_CONFIRM : c_EXCHANGE__EXCHANGE_ITEM_CONFIRM);
        distItemTitleText.Content = KvLocalizeManager.Format(isCard ? c_EXCHANGE__SCOUT_IDOL : c_EXCHANGE__EXCHANGE_ITEM);
        exchangeButtonText.Content = KvLocalizeManager.Format(isCard ? c_COMMON__SCOUT : c_COMMON__TRADE);
        distItemCountLabel.Content = KvLocalizeManager.Format(isCard ? c_COMMON__LIMITBREAK_NUM : c_COMMON__POSSESSION_NUM);
        exchangeCountLabel.Content = KvLocalizeManager.Format(isCard ? c_COMMON__SCOUT_NUM : c_EXCHANGE__EXCHANGE_NUM);
        distItemNameText.Content = KvShopViews.Counted(offer.distItemId, offer.distItemType, offer.distQuantity);
        srcItemNameText.Content = KvShopViews.Counted(offer.srcItemId, offer.srcItemType, offer.srcQuantity);
        distItemPossessionText.Content = KvDialogExchangeDomain.GetUserItemQuantityOfString(offer.distItemId, offer.distItemType);
        // Both get the same holding; ApplyData shows the second only when the trade is refused.
        srcItemCountFromText.Content = notExchangeSecItemCountText.Content =
            KvDialogExchangeDomain.GetUserItemQuantityOfString(offer.srcItemId, offer.srcItemType);
    }

    private void Step(int by, bool isAllowed)
    {
        // After a trade the count must stand still, because the domain reads it again when the
        // server answers, to deduct what was paid.
        if (!isAllowed || hasTraded) return;
        domain.currentExchangeCount += by;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_005);
        ApplyData();
    }

    /// <summary>
    /// A refusal hides both the exchange and the cancel button and shows the reason; closeButton
    /// remains. The step buttons are not hidden, so a count raised beyond a card's limit can be
    /// lowered again.
    /// </summary>
    private void ApplyData()
    {
        bool canExchange = domain.CheckItemCanExchange();
        distItemExchangeText.ShowPlain(domain.GetCurrentExchangeCount());
        srcItemCountToText.ShowPlain(domain.GetCurrentSrcItemCount());
        addExchangeItemButton.SetUsable(domain.CheckItemAddable());
        removeExchangeItemButton.SetUsable(domain.currentExchangeCount > 1);
        srcItemCountParent.Active = exchangeButton.Object.Active = cancelButton.Object.Active = canExchange;
        notExchangeSecItemCountText.Object.Active = errorLogText.Object.Active = !canExchange;
        errorLogText.Content = domain.GetErrorLog();
    }
}
