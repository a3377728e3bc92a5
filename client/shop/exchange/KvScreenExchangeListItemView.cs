/*
 * Draws one banner row of the exchange from the list that the main view holds at the row's index.
 * On start it subscribes to index changes and draws its present index at once, so later changes go
 * through the same Show. A click hands the shown list back to the main view, which passes its id
 * on to a callback.
 */
namespace Troupe.Client;

/// <summary>The banner of a list of offers, with how much the player has of what it takes.</summary>
public class KvScreenExchangeListItemView : Component
{
    [Set] public KvScrollItemFast thisItem;
    [Set] public KvButtonFast thisButton;
    [Set] public Image itemBannerImage;
    [Set] public Text itemTitleText, exchangeLimitText;
    [Set] public SceneObject newIconObject, possessionLabel;
    [Set] public KvScreenExchangeListItemPossessionView[] possettionItems = [];

    private KvSpriteCache? bannerCache;
    private KvExchangeListData? shown;

    protected override void OnStarted()
    {
        var mainView = Object.GetAbove<KvScreenExchangeMainView>()!;
        thisItem.cb_OnItemIndexChanged += index => Show(mainView.GetList(index));
        Show(mainView.GetList(thisItem.itemIndex));
        thisButton.OnClickUp(() =>
        {
            // A release after the row was moved, or while a dialog is on screen, selects nothing.
            if (shown is not null && !thisItem.IsMoved() && !KvUIManager.IsDialogExistOnScreen()) mainView.SelectList(shown);
        });
    }

    protected override void OnDestroyed() => bannerCache?.Unload();

    private void Show(KvExchangeListData? list)
    {
        // An index outside the lists gives null: the old texts stay, but a click then does nothing
        // because shown is null.
        if ((shown = list) is null) return;
        itemTitleText.Content = shown.master.title;
        // The old banner is released before the field is overwritten, since OnDestroyed unloads
        // only the last one.
        bannerCache?.Unload();
        (bannerCache = new(shown.master.imagePath, true)).GetAsync(itemBannerImage.Expect());
        newIconObject.Active = shown.isUpdated;
        exchangeLimitText.Content = KvShopViews.TimeLimit(shown.endAt);
        exchangeLimitText.Color = KvShopViews.ColorOf(isWarning: shown.endAt > 0);
        var held = KvMasterManager.GetMasterData<KvMasterExchangeListDisplayItems>().Values.Where(row => row.listId == shown.master.keyId)
            .OrderByDescending(row => row.priority).ToList();
        possessionLabel.Active = held.Count > 0;
        // Slots without a row get null and hide: with one held row, slot 0 shows it and slot 1
        // goes dark.
        foreach (var (i, slot) in possettionItems.Index()) slot.Show(held.ElementAtOrDefault(i));
    }
}
