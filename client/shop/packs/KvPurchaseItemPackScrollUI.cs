/*
 * Sizes the scroll list to the number of packs held by KvPurchaseItemPackManager and registers
 * with it, so that later refreshes reach this list.
 */
namespace Troupe.Client;

/// <summary>The list of packs.</summary>
public class KvPurchaseItemPackScrollUI : Component
{
    [Set] public KvScrollList thisScrollList;
    [Set] public SceneObject noItemMessageObject;

    public void RefreshItemList()
    {
        // Without a manager the count is 0, and the message for an empty list appears.
        int count = KvPurchaseItemPackManager.I?.GetResponsePackageProducts().packageProducts.Count ?? 0;
        noItemMessageObject.Active = count == 0;
        thisScrollList.Rebuild(count);
    }

    protected override void OnStarted()
    {
        KvPurchaseItemPackManager.I?.RegisterItemPackScrollList(this);
        RefreshItemList();
    }
}
