namespace Troupe.Client;

/// <summary>A list of copies of one item that never scrolls.</summary>
public abstract class KvFixedList : KvListBase
{
    public int itemNum = 1;
    [Set] public KvScrollItem itemToClone;

    private readonly List<KvScrollItem> mbrListItems = [];

    protected override void OnStarted()
    {
        if (autoCreateOnStart) Create();
    }

    /// <summary>Makes all items anew.</summary>
    public void Create()
    {
        itemToClone.Object.Active = false;
        if (itemNum < 1) return;
        DestroyListItems();
        var (first, step) = GetPlaces();
        for (int i = 0; i < itemNum; i++) mbrListItems.Add(itemToClone.CopyAs(i, Object, first + i * step));
    }

    /// <summary>The place of the first item, and the way from each to the next.</summary>
    protected abstract (Vector3 First, Vector3 Step) GetPlaces();

    public void DestroyListItems()
    {
        foreach (var item in mbrListItems) DestroyNow(item.Object);
        mbrListItems.Clear();
    }

    public List<KvScrollItem> GetListItems() => mbrListItems;
}
