namespace Troupe.Client;

/// <summary>A row with an item's picture and name. It takes its data from the window in which it stands.</summary>
public class KvDialogItemListWindowUnit : Component
{
    [Set] public KvScrollItem scrollItem;
    [Set] public Text itemNameText;
    [Set] public SceneObject itemParent;

    protected override void OnStarted()
    {
        if (GetAbove<KvItemListWindow>()?.GetItemData(scrollItem.itemIndex) is not { } data) return;
        itemNameText.Content = data.GetItemName();
        KvItemThumbnail.Load(itemParent, data.itemId, data.itemType);
    }
}
