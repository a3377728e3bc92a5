namespace Troupe.Client;

/// <summary>The exchange as the server last told it, joined with the master rows: categories of lists of offers.</summary>
public class KvExchangeData
{
    public List<KvExchangeCategoryData> categories = [];
}

public class KvExchangeCategoryData(KvMasterExchangeCategories master, List<KvExchangeListData> lists)
{
    public readonly KvMasterExchangeCategories master = master;
    public readonly List<KvExchangeListData> lists = lists;

    public bool HasUpdatedList() => lists.Exists(list => list.isUpdated);

    /// <summary>What its first offer takes.</summary>
    public KvMasterItems? FindCoin() =>
        lists.SelectMany(list => list.items).FirstOrDefault() is { } offer ? KvMasterItems.FindMasterItem(offer.master.srcItemId) : null;
}

public class KvExchangeListData(KvMasterExchangeLists master, List<KvExchangeItemData> items, long endAt)
{
    public readonly KvMasterExchangeLists master = master;
    public readonly List<KvExchangeItemData> items = items;
    public readonly long endAt = endAt;

    /// <summary>The list's own call has been answered since the last trade.</summary>
    public bool itemsDataFetched;

    /// <summary>It holds something new, and has not been shown yet.</summary>
    public bool isUpdated = items.Exists(item => item.isNew);
}

public class KvExchangeItemData(KvMasterExchangeItems master)
{
    public readonly KvMasterExchangeItems master = master;
    public long endAt;
    public int availableCount, lsitId;
    public bool isNew;

    public bool IsAvailable() => master.maxExchangeCount == 0 || availableCount > 0;

    public KvDef.eMAJOR_ITEM GetDistItemType() => KvDef.SearchItemMajorTypeEnum(master.distItemType);
}
