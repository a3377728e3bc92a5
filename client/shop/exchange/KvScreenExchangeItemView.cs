/*
 * Draws one offer in a scrolling list whose entries are reused for other offers. When the scroll
 * item reports a new index, SetItemData gets that offer from the main view, redraws the entry and
 * remembers the offer in shown. Both buttons go through Choose, which hands the remembered offer
 * back to the main view.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>An offer: what it gives, what it takes, how often still.</summary>
public class KvScreenExchangeItemView : Component
{
    [Set] public KvScrollItemFast thisItem;
    [Set] public KvButtonFast distDetailButton, exchangeButton;
    [Set] public SceneObject newIconObject, requiringItemParent, distItemParent, disableMaskObject;
    [Set] public Text titileText, timeLimitText, requiringItemCountText, distItemCountText, exchangeButtonText, disableItemText;
    [Set] public Text exchangeableCountText, exchangeCountResetText;

    private KvItemThumbnail? distItemThumbnail, srcItemThumbnail;
    private KvExchangeItemData? shown;

    protected override void OnStarted()
    {
        // The entry has to sit below a KvScreenExchangeMainView, its source of offers.
        var mainView = Object.GetAbove<KvScreenExchangeMainView>()!;
        thisItem.cb_OnItemIndexChanged += index => SetItemData(mainView.GetItem(index));
        // An index set before the subscription raises no event here, so the first offer is drawn
        // directly.
        SetItemData(mainView.GetItem(thisItem.itemIndex));
        distDetailButton.OnClickUp(() => Choose(mainView.ShowItemDetail));
        exchangeButton.OnClickUp(() => Choose(mainView.ShowItemExchangeDialog));
    }

    private void Choose(Action<KvExchangeItemData> action)
    {
        // Ignores a press on an entry without an offer, one that counts as a scroll, and one made
        // while a dialog is open, which would otherwise ask for another.
        if (shown is not null && !thisItem.IsMoved() && !KvUIManager.IsDialogExistOnScreen()) action(shown);
    }

    private void SetItemData(KvExchangeItemData? item)
    {
        // Without an offer the old contents stay drawn, but shown is null, so the buttons do
        // nothing.
        if ((shown = item) is null) return;
        var offer = shown.master;
        var kind = shown.GetDistItemType();
        // Used twice: as the button's label and inside the text for an offer that is used up.
        string action = KvLocalizeManager.Format(kind switch
        {
            KvDef.eMAJOR_ITEM.CARD => c_COMMON__SCOUT,
            KvDef.eMAJOR_ITEM.SONG => c_COMMON__RELEASE,
            _ => c_COMMON__TRADE,
        });
        string? period = offer.GetResetFrequency() switch
        {
            KvMasterExchangeItems.eRESETFREQUENCY.Monthly => c_COMMON__MONTH,
            KvMasterExchangeItems.eRESETFREQUENCY.Weekly => c_WORK__WEEK,
            KvMasterExchangeItems.eRESETFREQUENCY.Dialy => c_COMMON__DAY,
            _ => null,
        };
        titileText.Content = KvDef.GetItemName(offer.distItemId, offer.distItemType, true, true);
        newIconObject.Active = shown.isNew;
        timeLimitText.Content = KvShopViews.TimeLimit(shown.endAt);
        requiringItemParent.ShowThing(ref srcItemThumbnail, offer.srcItemId, offer.srcItemType);
        requiringItemCountText.Content = KvLocalizeManager.Format(c_COMMON__MULTIPLE) + offer.srcQuantity;
        distItemParent.ShowThing(ref distItemThumbnail, offer.distItemId, offer.distItemType);
        distItemCountText.Content = KvLocalizeManager.Format(c_COMMON__COUNT, offer.distQuantity);
        // A maxExchangeCount of 0 means no limit, and availableCount then has no say, here or in
        // IsAvailable.
        exchangeableCountText.Content = offer.maxExchangeCount != 0
            ? KvLocalizeManager.Format(c_COMMON__REST_COUNT, shown.availableCount) : KvLocalizeManager.Format(c_COMMON__UNLIMITED);
        // Emptied when there is no reset, not skipped, because the entry may still show the period
        // of an earlier offer.
        exchangeCountResetText.Content =
            period is null ? "" : KvLocalizeManager.Format(c_EXCHANGE__RESET_FREQUENCY, KvLocalizeManager.Format(period));
        exchangeButtonText.Content = action;
        disableMaskObject.Active = !shown.IsAvailable();
        disableItemText.Content = KvLocalizeManager.Format(c_COMMON__ACTIONED, action);
        distDetailButton.Object.Active = kind != KvDef.eMAJOR_ITEM.POINT || offer.distItemId < (int)KvDef.ePOINT_TYPE.PRODUCE_POINT;
    }
}
