/*
 * Fills one row from the open KvDialogGetPresent, looked up by the row's scroll index; without a
 * dialog or an entry for that index the row stays as it was.
 */
namespace Troupe.Client;

/// <summary>One of the items that were sent.</summary>
public class KvDialogGetPresentItem : Component
{
    [Set] public KvScrollItem scrollItem;
    [Set] public SceneObject itemParent;
    [Set] public Text itemText, itemNumText;

    protected override void OnStarted()
    {
        if (KvDialogGetPresent.I?.GetItemData(scrollItem.itemIndex) is not { } item) return;
        itemText.Content = item.itemName;
        itemNumText.Content = string.Create(KvDef.Culture, $"×{item.itemNum}");
        KvItemThumbnail.Load(itemParent, item.itemSprite);
    }
}
