/*
 * Pairs a quantity and an expiry time with the item's master data, which is looked up once on
 * construction. An id unknown to the database leaves that null and the name empty. Expiry and
 * quantity are judged apart: a used-up stack can still be usable.
 */
namespace Troupe.Client;

/// <summary>A stack of items of one kind.</summary>
public class KvUserItem
{
    public const long c_PERIOD_INFINITY = 0;

    public ulong id;
    public int itemId;
    public string name;

    /// <summary>When the items expire, in Unix seconds; 0 for never.</summary>
    public long endAt;

    private int mbrQuantity;
    private readonly KvMasterItems? mbrMstItems;

    public KvUserItem(ulong ulUserItemId, int sItemId, int sQuantity, long lEndAt)
    {
        id = ulUserItemId;
        itemId = sItemId;
        mbrQuantity = sQuantity;
        endAt = lEndAt;
        mbrMstItems = KvMasterItems.FindMasterItem(sItemId);
        name = mbrMstItems?.name ?? "";
    }

    public KvUserItem(KvResponseItemSub pResponseItem)
        : this(pResponseItem.id, pResponseItem.itemId, pResponseItem.quantity, pResponseItem.endAt) { }

    public int GetQuantity() => mbrQuantity;

    public void SetQuantity(int sQuantity) => mbrQuantity = sQuantity;

    public void Increase(int sQuantity) => mbrQuantity += sQuantity;

    /// <summary>
    /// Doesn't stop at zero: taking 5 from 3 leaves -2, which KvUserItems.ReduceItem returns to
    /// show the shortage.
    /// </summary>
    public void Reduce(int sQuantity) => mbrQuantity -= sQuantity;

    public KvMasterItems? GetMasterItems() => mbrMstItems;

    /// <summary>The items have not expired.</summary>
    public bool IsUsable() => endAt == c_PERIOD_INFINITY || KvDef.GetCurrentClientTime() < endAt;

    /// <summary>
    /// False for negative quantities too, so Clean drops those as well.
    /// </summary>
    public bool IsExist() => mbrQuantity > 0;
}
