/*
 * Sizes the scroll grid to the manager's Products, or to 0 without a manager, and registers with
 * the manager, which empties and rebuilds it on updates.
 */
namespace Troupe.Client;

/// <summary>The grid of the store's products.</summary>
public class KvPurchaseOrbelGridUI : Component
{
    [Set] public KvScrollGrid scrollGrid;

    public void RefreshItemList()
    {
        scrollGrid.Rebuild(KvPurchaseOrbelManager.I?.Products.Count ?? 0);
        scrollGrid.theScrollRect!.Movement = ScrollMovement.Clamped;
    }

    public void RemoveGridItems() => scrollGrid.Destroy();

    protected override void OnStarted()
    {
        RefreshItemList();
        KvPurchaseOrbelManager.I?.RegisterGrid(this);
    }
}
