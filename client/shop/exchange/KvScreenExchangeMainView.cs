/*
 * Holds the data behind both exchange pages and turns between them. Rows fetch their entry by
 * index and report clicks here, and the callbacks given to Initialize carry those clicks out. The
 * data is replaced before the switch list turns, because a page asks for its row count as it comes
 * in. The offers page registers itself on start, so that a sort change can rebuild it without a
 * turn.
 */
using static Troupe.Client.KvScreenExchangeDomain;

namespace Troupe.Client;

/// <summary>The two pages of the exchange: a category's lists, and a list's offers. Their rows read what they show from here.</summary>
public class KvScreenExchangeMainView : Component
{
    public enum eLISTKIND { LISTS, ITEMS }

    [Set] public SceneObject noItemObject;
    [Set] public Text noItemText;

    /// <summary>Hidden until there is something to show.</summary>
    [Set] public KvSwitchList switchList;

    /// <summary>
    /// These stay null until Initialize; a click before that has no effect.
    /// </summary>
    private Action<int>? onSelectList;
    private Action<KvExchangeItemData>? onSelectItemDetail, onSelectItem;
    private List<KvExchangeListData> list = [];
    /// <summary>
    /// totalItems has all offers of the chosen list, while items is the part left after filter and
    /// sort. Row indexes refer to items.
    /// </summary>
    private List<KvExchangeItemData> totalItems = [], items = [];
    private KvScreenExchangePageView? itemListView;

    public void Initialize(Action<int> onList, Action<KvExchangeItemData> onItemDetail, Action<KvExchangeItemData> onItem)
    {
        onSelectList = onList;
        onSelectItemDetail = onItemDetail;
        onSelectItem = onItem;
    }

    public void RegisterItemListView(KvScreenExchangePageView view) => itemListView = view;

    public int GetScrollItemNum(eLISTKIND page) => page == eLISTKIND.LISTS ? list.Count : items.Count;

    /// <summary>
    /// Gives null for an index outside the list, so a row whose index has gone stale gets no data
    /// instead of an exception.
    /// </summary>
    public KvExchangeListData? GetList(int index) => list.ElementAtOrDefault(index);

    public KvExchangeItemData? GetItem(int index) => items.ElementAtOrDefault(index);

    public void SelectList(KvExchangeListData chosen) => onSelectList?.Invoke((int)chosen.master.keyId);

    public void ShowItemDetail(KvExchangeItemData item) => onSelectItemDetail?.Invoke(item);

    public void ShowItemExchangeDialog(KvExchangeItemData item) => onSelectItem?.Invoke(item);

    public void ShowNoCategoryAlert()
    {
        // An empty category clears the old lists. ShowList also hides the notice, so the notice
        // can only be turned on after it.
        ShowList(new(new(), []));
        noItemObject.Active = true;
        noItemText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_EXCHANGE__NO_CATEGORY_ALERT);
    }

    public void ShowList(KvExchangeCategoryData category)
    {
        // The sort is stable, so lists of equal priority keep the category's order.
        list = [.. category.lists.OrderByDescending(entry => entry.master.priority)];
        noItemObject.Active = false;
        Turn(eLISTKIND.LISTS);
    }

    /// <summary>The offers that were shown before are no longer new.</summary>
    public void ShowListContents(KvExchangeListData chosen, eSORTKIND kind, bool keepsPlace)
    {
        // Must run before totalItems is replaced, or the offers about to be shown would lose their
        // marks instead.
        foreach (var item in totalItems) item.isNew = false;
        totalItems = chosen.items;
        ShowSortedItemLists(kind);
        // The position is read before the turn, because the page's Build uses it once as the page
        // comes in and then goes back to the default.
        if (keepsPlace) itemListView?.StoreCurrentScrollPosition();
        Turn(eLISTKIND.ITEMS);
    }

    public void UpdateSortType(eSORTKIND kind)
    {
        ShowSortedItemLists(kind);
        // No page turn happens here, so the page has to be told to make its rows from the new
        // items.
        itemListView?.Build();
    }

    private static eSORTKIND KindOf(KvExchangeItemData item) => item.GetDistItemType() switch
    {
        KvDef.eMAJOR_ITEM.ITEM => eSORTKIND.Item,
        KvDef.eMAJOR_ITEM.CARD => eSORTKIND.Idol,
        _ => eSORTKIND.Other,
    };

    private void ShowSortedItemLists(eSORTKIND kind)
    {
        // The pair compares availability first and priority second, so (true, 1) comes before
        // (false, 9).
        items = [.. totalItems.Where(item => kind == eSORTKIND.All || KindOf(item) == kind)
            .OrderByDescending(item => (item.IsAvailable(), item.master.priority))];
        noItemObject.Active = items.Count == 0;
        // Only the Idol kind has a word of its own in the notice; the others share the general
        // item word.
        string word = KvLocalizeManager.Format(kind == eSORTKIND.Idol ? KvLocalizeCode.c_COMMON__IDOL : KvLocalizeCode.c_COMMON__ITEM);
        noItemText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_EXCHANGE__NO_ITEM_ALERT, word);
    }

    private void Turn(eLISTKIND page)
    {
        // A hidden switch list gets its index before it is made active, so that it doesn't come up
        // on the page it held before.
        if (switchList.Object.Active) switchList.SwitchScreen((int)page);
        else switchList.SetIndex((int)page);
        switchList.Object.Active = true;
    }
}
