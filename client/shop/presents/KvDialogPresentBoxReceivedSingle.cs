/*
 * Shows the name and picture of the first received item, while the base class handles closing and
 * all that follows.
 */
namespace Troupe.Client;

/// <summary>The one present that has arrived.</summary>
public class KvDialogPresentBoxReceivedSingle : KvDialogPresentBoxReceivedBase
{
    [Set] public SceneObject itemIconParent;
    [Set] public Text itemNameText;

    protected override void OnStarted()
    {
        base.OnStarted();
        // An empty list leaves the name and icon untouched.
        if (Received.receivedItems is not [var item, ..]) return;
        itemNameText.Content = KvShopViews.Counted(item.itemId, item.itemType, item.quantity, isOneLine: false);
        KvItemThumbnail.Load(itemIconParent, item.itemId, item.itemType);
    }
}
