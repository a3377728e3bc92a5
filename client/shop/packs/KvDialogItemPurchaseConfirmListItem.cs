/*
 * Fills one row of the purchase dialog with the thumbnail, name, holdings and end date of a pack's
 * content. Show does all of it from the item passed in and keeps no state.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One thing in a pack.</summary>
public class KvDialogItemPurchaseConfirmListItem : Component
{
    [Set] public SceneObject itemIconParent;
    [Set] public Text V_ITEM_NAME, V_POSSESSION_NUM, V_EXPIRATION_DATE;

    public void Show(KvResponsePackageItem item)
    {
        // Cards show neither a held amount nor an end date; for other things an endAt of 0 or less
        // leaves the date empty.
        bool isCard = KvDef.IsCard(item.itemType);
        KvItemThumbnail.Load(itemIconParent, item.itemId, item.itemType);
        V_ITEM_NAME.Content = KvShopViews.Counted(item.itemId, item.itemType, item.quantity);
        V_POSSESSION_NUM.Content =
            isCard ? "" : KvLocalizeManager.Format(c_COMMON__POSSESSION_ITEM_VALUE, KvDef.GetPossessionItemNum(item.itemId, item.itemType));
        V_EXPIRATION_DATE.Content = isCard || item.endAt <= 0
            ? "" : KvDef.ConvertUnixTimeToString(item.endAt, "M/d HH:mm") + KvLocalizeManager.Format(c_COMMON__UNTIL);
    }
}
