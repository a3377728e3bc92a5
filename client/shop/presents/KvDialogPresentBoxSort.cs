/*
 * Filters and orders the waiting presents, and lets the player choose the conditions. The
 * conditions live in KvParamCache: CbSaveConditions writes them, and FilterSortPresentList reads
 * them for this dialog and for the present box alike. The caller leaves the unfiltered list with a
 * callback, and CbDecide passes it the resulting list.
 */
namespace Troupe.Client;

/// <summary>Which presents are listed, and in what order.</summary>
public class KvDialogPresentBoxSort : KvDialogSortBase
{
    /// <summary>
    /// ALL is a bit of its own and not the sum of the others; it matches everything because the
    /// filter adds it to the categories of each present.
    /// </summary>
    [Flags]
    public enum CategoryFilter { ALL = 1, MEMO_S1 = 2, MEMO_S2 = 4, MEMO_S3 = 8, IDLE = 16, STAR = 32, OTHER = 64 }

    public enum SortingOrder { CREATED_TIME_DESC, CREATED_TIME_ASC, RECEIVABLE_TIME_ASC, RECEIVABLE_TIME_DESC }

    private static readonly KvHandover<(List<KvResponsePresent> Presents, Action<List<KvResponsePresent>>? OnDecided)> s_input =
        new(([], null));

    /// <summary>In the order of <see cref="CategoryFilter"/> and of <see cref="SortingOrder"/>.</summary>
    [Set] public KvButtonFast[] filterButtons = [], orderButtons = [];

    private List<KvResponsePresent> basePresentList = [];
    private Action<List<KvResponsePresent>>? cbFilterSort;

    public static void SetInputParameter(List<KvResponsePresent> inputList, Action<List<KvResponsePresent>>? outputAction) =>
        s_input.Leave((inputList, outputAction));

    /// <summary>Under the conditions that were last decided.</summary>
    public static List<KvResponsePresent> FilterSortPresentList(List<KvResponsePresent> baseList)
    {
        var wanted = (CategoryFilter)KvParamCache.PresentBoxCategoryFilter;
        // Keeps a present that shares a bit with the wanted set. With MEMO_S2 and STAR wanted
        // (36), a MEMO_S2 present gives 36 & 5 = 4 and stays, while an IDLE one gives 36 & 17 = 0
        // and drops out. A wanted value of 0 keeps nothing.
        var kept = baseList.Where(present => (wanted & (CategoryFilter.ALL | CategoriesOf(present))) != 0);
        // False sorts before true, so in ascending order presents with a deadline come first, the
        // soonest leading, and the rest follow by item id. The descending order reverses all of
        // this and puts those without a deadline on top.
        static (bool, long) Urgency(KvResponsePresent present) =>
            present.limitedAt > 0 ? (false, present.limitedAt) : (true, present.itemId);
        // These sorts are stable, so equal keys keep the order of the base list, as does an
        // unknown order value.
        var sorted = (SortingOrder)KvParamCache.PresentBoxOrder switch
        {
            SortingOrder.CREATED_TIME_DESC => kept.OrderByDescending(present => present.createdAt),
            SortingOrder.CREATED_TIME_ASC => kept.OrderBy(present => present.createdAt),
            SortingOrder.RECEIVABLE_TIME_ASC => kept.OrderBy(Urgency),
            SortingOrder.RECEIVABLE_TIME_DESC => kept.OrderByDescending(Urgency),
            _ => kept,
        };
        // Copies into a new list, leaving baseList as it was.
        return [.. sorted];
    }

    /// <summary>The ids of stones count as stones whatever the present's type.</summary>
    private static CategoryFilter CategoriesOf(KvResponsePresent present)
    {
        var stones = (KvDef.ePOINT_TYPE)present.itemId
            is KvDef.ePOINT_TYPE.STONE or KvDef.ePOINT_TYPE.STONE_FREE or KvDef.ePOINT_TYPE.STONE_PAID ? CategoryFilter.STAR : 0;
        // Adds the category by type to the stone bit. A point that is a stone matches its own arm
        // and so stays out of OTHER, while any other point falls through to it.
        return stones | (KvDef.SearchItemMajorTypeEnum(present.itemType), present.itemId) switch
        {
            (KvDef.eMAJOR_ITEM.ITEM, 10000 or 10100 or 10200) => CategoryFilter.MEMO_S1,
            (KvDef.eMAJOR_ITEM.ITEM, 10001 or 10101 or 10201) => CategoryFilter.MEMO_S2,
            (KvDef.eMAJOR_ITEM.ITEM, 10002 or 10102 or 10202) => CategoryFilter.MEMO_S3,
            (KvDef.eMAJOR_ITEM.CARD, _) => CategoryFilter.IDLE,
            (KvDef.eMAJOR_ITEM.POINT, _) when stones != 0 => stones,
            _ => CategoryFilter.OTHER,
        };
    }

    protected override void OnCreated() => (basePresentList, cbFilterSort) = s_input.Take();

    protected override void OnStarted()
    {
        // The inherited lists must hold the buttons before the events and conditions are set up.
        filterButtonList.AddRange(filterButtons);
        orderButtonList.AddRange(orderButtons);
        SetEvents();
        InitConditions(KvParamCache.PresentBoxCategoryFilter, 0, KvParamCache.PresentBoxOrder);
    }

    protected override void CbSaveConditions()
    {
        KvParamCache.PresentBoxCategoryFilter = filter;
        KvParamCache.PresentBoxOrder = order;
    }

    protected override void CbDecide()
    {
        base.CbDecide();
        // Works from the cached conditions, so the new ones must have been saved by this point.
        cbFilterSort?.Invoke(FilterSortPresentList(basePresentList));
    }
}
