/*
 * Turns the server's answers about the exchange into categories, lists and offers, and opens the
 * dialogs for a single offer. Initialize replaces the whole tree; RequestExchangeItemListInternal
 * later changes the offers of one list in place, so references to them stay valid. Whether an
 * offer is new is decided while it is built, by comparing its start with its time stamp in
 * KvScreenExchangeDataStore. When the screen shows a list, it stamps the offers and clears the
 * list's flag through this class.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Fetches and holds the exchange. Whatever an answer names that the master tables lack is left out.</summary>
public class KvScreenExchangeDomain
{
    public enum eSORTKIND { All, Item, Idol, Other }

    /// <summary>
    /// GetCategoryIdWithLabel compares these names with the labels in the master rows, so renaming
    /// a member alone would make its lookup give 0.
    /// </summary>
    public enum eCATEGORYLABEL { Normal, PremiumCoin, TradeCoin, Event, Ticket }

    public KvExchangeData data = new();
    public eSORTKIND sortKind;
    /// <summary>
    /// Null until Initialize has been answered; then the answer's coins in reverse order.
    /// </summary>
    public int[]? headerCoinIds;

    /// <summary>0 when no category has that label.</summary>
    public static int GetCategoryIdWithLabel(eCATEGORYLABEL label) =>
        (int)(KvMasterManager.GetMasterData<KvMasterExchangeCategories>()
            .Values.FirstOrDefault(row => row.label == label.ToString())?.keyId ?? 0);

    /// <summary>For a badge: whether the answer offers something that the player has not seen.</summary>
    public static bool HasNewItem(KvResponseExchange response) => CreateExchangeData(response).categories.Exists(x => x.HasUpdatedList());

    /// <summary>The error callback of the exchange's calls: what is out of date loads the exchange anew.</summary>
    public static bool ShowErrorDialog(KvAPIError error) => KvShopWindows.ReloadIfAsked(error, eSCREENPATHTYPE.EXCHANGE);

    /// <summary>
    /// Leaves the input before requesting the dialog that needs it. A kind without a case here
    /// opens nothing.
    /// </summary>
    public static void ShowItemDetailInternal(KvExchangeItemData item)
    {
        int id = item.master.distItemId;
        switch (item.GetDistItemType())
        {
            case KvDef.eMAJOR_ITEM.ITEM:
                KvDialogItemDetail.SetParameter(KvMasterItems.FindMasterItem(id)!, KvDef.GetPossessionItemNum(id, KvDef.eMAJOR_ITEM.ITEM),
                    0);
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.ITEM_DETAIL);
                break;
            case KvDef.eMAJOR_ITEM.CARD:
                KvDialogMaxParamCardDetail.SetInputParameter(id);
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.MAX_PARAM_CARD_DETAIL);
                break;
            case KvDef.eMAJOR_ITEM.SONG:
                KvDialogMusicDetail.SetMusicParam(new(id));
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.MUSIC_DETAIL);
                break;
            case KvDef.eMAJOR_ITEM.MEMORIAL_CARD:
                KvDialogMemorialDetail.SetInputParameter(id);
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.MEMORIAL_DETAIL);
                break;
            case KvDef.eMAJOR_ITEM.MEDAL:
                KvDialogMedalDetail.SetInputParameter(id);
                KvUIManager.ReqDialog(eDIALOGPATHTYPE.MEDAL_DETAIL);
                break;
        }
    }

    public static void ShowExchangeDialogInternal(KvExchangeItemData item, Action onCompleted)
    {
        KvDialogExchange.SetInpurParams(item, onCompleted);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.EXCHANGE);
    }

    public void Initialize(Action onInitialized)
    {
        // Emptied at once, so no offer from an earlier answer can be found while the call runs.
        data = new();
        KvAPIManager.ReqAPI<KvResponseExchange>(eAPITYPE.EXCHANGE, response =>
        {
            data = CreateExchangeData(response);
            headerCoinIds = [.. response.displayCoins.Select(coin => coin.itemId).Reverse()];
            KvLoadingManager.SetProgress(1, 1);
            // Comes last, because what follows reads data and headerCoinIds.
            onInitialized();
        }, null, ShowErrorDialog);
    }

    public bool HasUpdatedExchangeList() => data.categories.Exists(category => category.HasUpdatedList());

    /// <summary>
    /// Null for an unknown id. The callers that use the result unchecked rely on an id that came
    /// from data.
    /// </summary>
    public KvExchangeListData? GetExchangeListData(int listId) =>
        data.categories.SelectMany(category => category.lists).FirstOrDefault(list => list.master.keyId == listId);

    /// <summary>Brings the counts of the list's offers up to date; it gains none.</summary>
    public void RequestExchangeItemListInternal(int listId, Action onFinish) =>
        KvAPIManager.ReqAPI<KvResponseExchangeItems>(eAPITYPE.EXCHANGE_ITEMS, response =>
    {
        var list = GetExchangeListData(listId)!;
        // Offers are matched by master id: one that the list does not hold is skipped, and one
        // missing from the answer keeps its old count.
        foreach (var fresh in CreateExchangeItemData(response.exchangeItems, listId))
            foreach (var held in list.items.Where(item => item.master.keyId == fresh.master.keyId))
            {
                // Can only go from true to false. After a trade the list has already been stamped,
                // so an offer that started at 400 and was seen at 500 comes back as not new and
                // loses its mark.
                held.isNew = held.isNew && fresh.isNew;
                held.availableCount = fresh.availableCount;
            }
        list.itemsDataFetched = true;
        onFinish();
    }, new KvRequestExchangeList { listId = listId });

    /// <summary>
    /// Stamps every offer of the list, whether or not the player scrolled to it.
    /// </summary>
    public void SetExchangeListBrowsedTimeStamp(int listId)
    {
        foreach (var item in GetExchangeListData(listId)!.items)
            KvScreenExchangeDataStore.SaveItemBrowsedTime((int)item.master.keyId, KvDef.GetCurrentClientTime());
    }

    /// <summary>
    /// Clears the list's mark only; the offers keep isNew, so their own marks still show on this
    /// first view.
    /// </summary>
    public void DisableListUpdatedFlag(int listId) => GetExchangeListData(listId)!.isUpdated = false;

    /// <summary>
    /// A category stays even when none of its lists has a master row; choosing it then brings up
    /// the screen's alert.
    /// </summary>
    private static KvExchangeData CreateExchangeData(KvResponseExchange response) => new()
    {
        categories =
        [
            .. from category in response.categories
               let master = KvMasterManager.GetMasterData<KvMasterExchangeCategories>().GetValueOrDefault(category.id)
               where master is not null
               orderby master.priority
               select new KvExchangeCategoryData(master, CreateLists(category)),
        ],
    };

    /// <summary>
    /// The offers are built before their list, because its isUpdated is worked out from their isNew
    /// on construction.
    /// </summary>
    private static List<KvExchangeListData> CreateLists(KvResponseExchangeCategory category) =>
    [
        .. from list in category.lists
           let master = KvMasterManager.GetMasterData<KvMasterExchangeLists>().GetValueOrDefault(list.id)
           where master is not null
           select new KvExchangeListData(master, CreateExchangeItemData(list.items, list.id), list.endAt),
    ];

    /// <summary>
    /// Serves both calls. lsitId lets a finished trade find the list to fetch again. A refetch
    /// takes only isNew and availableCount from the result, so the order matters just for
    /// Initialize.
    /// </summary>
    private static List<KvExchangeItemData> CreateExchangeItemData(KvResponseExchangeItem[] items, int listId) =>
    [
        .. from item in items
           let master = KvMasterManager.GetMasterData<KvMasterExchangeItems>().GetValueOrDefault(item.id)
           where master is not null
           let offer = new KvExchangeItemData(master)
           {
               endAt = item.endAt, availableCount = item.availableCount, isNew = IsNewItem(item, master), lsitId = listId,
           }
           orderby offer.IsAvailable(), master.priority
           select offer,
    ];

    /// <summary>A song that has been obtained is never new.</summary>
    private static bool IsNewItem(KvResponseExchangeItem item, KvMasterExchangeItems master) =>
        (item.availableCount != 0 || KvDef.SearchItemMajorTypeEnum(master.distItemType) != KvDef.eMAJOR_ITEM.SONG)
        && item.startAt >= KvScreenExchangeDataStore.GetItemLastBrowsedTime(item.id);
}
