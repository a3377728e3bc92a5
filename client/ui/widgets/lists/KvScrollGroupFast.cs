namespace Troupe.Client;

/// <summary>Makes only the items of a pool, at the places of the entries that they show first.</summary>
public class KvScrollGroupFast : KvScrollGroup
{
    private int mbrInitialIndex;

    /// <summary>Takes the first entry that gets an item.</summary>
    public void Init(int sInitialIndex) => mbrInitialIndex = sInitialIndex;

    public override void CreateListItems(int sItemNum, eSCROLLTYPE eCreateType, float fInterSpace)
    {
        if (itemToClone == null) return;
        DestroyListItems();
        for (int i = mbrInitialIndex; i < mbrInitialIndex + sItemNum; i++) AddItem(i, PlaceOf(i, eCreateType, fInterSpace));
        EndCreation(sItemNum, eCreateType, fInterSpace);
    }
}
