/*
 * Draws one owned item in the item list and carries out its button. UpdateItemUi keeps the item
 * and fills the row, and UseItem works on that kept item, so a row must be filled before it is
 * used. UseItem either follows the item's link or opens the detail dialog. It is reached by a
 * click, or straight from KvScreenItemList when that screen was told to use an item.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>An item that the player owns.</summary>
public class KvItemListScrollItem : Component
{
    private const int c_MAX_DESCRIPTION_TEXT_LENGTH = 28;

    [Set] public KvScrollItem scrollItem;
    [Set] public Image itemIconImage;
    [Set] public Text itemNameText, itemDescriptionText, expirationDateText, possessionNum, useButtonText;
    [Set] public KvTicker descriptionTicker;
    [Set] public KvButtonFast useButton;

    /// <summary>
    /// Null until the first UpdateItemUi, though its type doesn't say so.
    /// </summary>
    public KvUserItem Item { get; private set; } = null!;

    public void UpdateItemUi(KvUserItem pItem)
    {
        // The item must have master data; KvScreenItemList keeps out those that have none.
        var master = (Item = pItem).GetMasterItems()!;
        master.GetSpriteIcon(itemIconImage.Expect());
        itemNameText.Content = pItem.name;
        possessionNum.ShowPlain(pItem.GetQuantity());
        descriptionTicker.ShowLine(itemDescriptionText, master.description, c_MAX_DESCRIPTION_TEXT_LENGTH);
        expirationDateText.Content = KvShopViews.TimeLimit(pItem.endAt);
        if (pItem.endAt > 0) expirationDateText.Color = KvShopViews.ColorOf(isWarning: true);
        // The label goes by category alone, whereas UseItem goes by the item's link. A change to
        // one does not carry over to the other.
        useButtonText.Content = (KvDef.eITEM_CATEGORY)master.category switch
        {
            KvDef.eITEM_CATEGORY.SCOUT_TICKET => KvLocalizeManager.Format(c_ITEMLIST__GO_TO_GASHA),
            KvDef.eITEM_CATEGORY.SUPPORT_PRODUCER_TICKET => KvLocalizeManager.Format(c_ITEMLIST__USE_SUPPORT_PRODUCER_TICKET),
            KvDef.eITEM_CATEGORY.COIN => KvLocalizeManager.Format(c_COMMON__GO_TO, KvLocalizeManager.Format(c_MENU__EXCHANGE)),
            KvDef.eITEM_CATEGORY.LIMITBREAKING => KvLocalizeManager.Format(c_COMMON__IDOL_SELECT),
            KvDef.eITEM_CATEGORY.DOS_TICKET => KvLocalizeManager.Format(c_ITEMLIST__GOT_TO_DOS),
            _ => KvLocalizeManager.Format(c_COMMON__CONFIRM),
        };
    }

    public void UseItem()
    {
        var master = Item.GetMasterItems()!;
        // With no link text, or when the factory makes no link from it, the item's details are
        // shown instead.
        if (master.linkTo.Length > 0 && KvBannerLinkFactory.Create(master.linkTo) is { } link)
        {
            // The naming dialog takes its item on creation, so the item is left before the
            // transition. No other destination is handed one here.
            if (link.dialogPath == eDIALOGPATHTYPE.SUPPORT_PRODUCER_INPUT_PRODUCER_NAME)
                KvDialogInputSupportProducerName.SetParameter(Item);
            link.MakeTransition();
            return;
        }
        KvDialogItemDetail.SetParameter(master, Item.GetQuantity(), Item.endAt);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.ITEM_DETAIL);
    }

    protected override void OnStarted() => useButton.OnClickUp(() =>
    {
        // A release after scrolling uses nothing. The check sits here and not in UseItem, because
        // KvScreenItemList calls that without a click.
        if (!scrollItem.IsMoved()) UseItem();
    });
}
