namespace Troupe.Client;

/// <summary>The player's items. Whatever asks for a kind of item sees only stacks that have not expired.</summary>
public class KvUserItems : KvUserTable<KvResponseItem>
{
    public List<KvUserItem> items = [];

    public KvUserItems() : base(KvAPIDef.eAPITYPE.GET_ITEMS) => eUserTable = KvDef.eUSERTABLE.ITEM;

    protected override void Clear() => items.Clear();

    /// <summary>Appends the items of an answer.</summary>
    public override void Parse(KvResponseItem pResponseItem) => items.AddRange(pResponseItem.items.Select(x => new KvUserItem(x)));

    // ---- look-ups ----------------------------------------------------------------------------------------

    public KvUserItem? FindUserItemByMasterId(int sMasterItemId)
    {
        // The header asks in every frame, so nothing is allocated here.
        foreach (var item in items)
            if (item.itemId == sMasterItemId && item.IsUsable()) return item;
        return null;
    }

    public KvUserItem? Find(int sItemId) => FindUserItemByMasterId(sItemId);

    public KvUserItem? NullableFind(int sItemId) => FindUserItemByMasterId(sItemId);

    public bool Exist(int sItemId) => Find(sItemId) is not null;

    public int GetItemQuantity(int sItemId) => Find(sItemId)?.GetQuantity() ?? 0;

    public List<KvUserItem> SearchUsableItems() => items.FindAll(x => x.IsUsable());

    /// <summary>Everything held, expired or not.</summary>
    public int CountTotalQuantity() => items.Sum(x => x.GetQuantity());

    // ---- changes -----------------------------------------------------------------------------------------

    public void SetItemQuantity(ulong ulUserItemId, int sItemId, int sQuantity, long lEndAt, bool bAllowCreateItem)
    {
        if (Find(sItemId) is { } item) item.SetQuantity(sQuantity);
        else if (bAllowCreateItem) items.Add(new KvUserItem(ulUserItemId, sItemId, sQuantity, lEndAt));
    }

    /// <returns>How many there are now.</returns>
    public int IncreaseItem(ulong ulUserItemId, int sItemId, int sQuantity, long lEndAt)
    {
        if (Find(sItemId) is not { } item)
        {
            items.Add(new KvUserItem(ulUserItemId, sItemId, sQuantity, lEndAt));
            return sQuantity;
        }
        item.Increase(sQuantity);
        return item.GetQuantity();
    }

    /// <param name="bClean">Removes the stack when exactly nothing is left of it.</param>
    /// <returns>How many are left; negative when there were too few.</returns>
    public int ReduceItem(int sItemId, int sQuantity, bool bClean)
    {
        if (Find(sItemId) is not { } item) return 0;
        item.Reduce(sQuantity);
        if (bClean && item.GetQuantity() == 0) items.Remove(item);
        return item.GetQuantity();
    }

    /// <summary>Drops what is used up.</summary>
    public void Clean() => items = items.FindAll(x => x.IsExist());

    public void Add(List<KvUserItem> pUserItemList)
    {
        foreach (var item in pUserItemList) IncreaseItem(item.id, item.itemId, item.GetQuantity(), item.endAt);
    }

    public void Update(List<KvUserItem> pUserItemList, bool bAllowCreateItem)
    {
        foreach (var item in pUserItemList) SetItemQuantity(item.id, item.itemId, item.GetQuantity(), item.endAt, bAllowCreateItem);
    }
}
