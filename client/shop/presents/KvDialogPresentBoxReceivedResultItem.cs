/*
 * Fills one grid cell with the icon and quantity of the received item at the cell's index.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A cell of the presents that have arrived.</summary>
public class KvDialogPresentBoxReceivedResultItem : Component
{
    [Set] public KvScrollItem scrollItemComponent;
    [Set] public SceneObject receivedItemIconParent;
    [Set] public Text receivedItemNum;

    protected override void OnStarted()
    {
        // The cell must sit below a KvDialogPresentBoxReceivedMulti whose list covers this index,
        // as neither is checked.
        var item = Object.GetAbove<KvDialogPresentBoxReceivedMulti>()!.GetItem(scrollItemComponent.itemIndex);
        receivedItemNum.Content = KvLocalizeManager.Format(c_COMMON__COUNT, item.quantity);
        KvItemThumbnail.Load(receivedItemIconParent, item.itemId, item.itemType);
    }
}
