/*
 * Steers a visit to the exchange from loading to leaving. OnCreated takes the inputs left for it
 * and sets up the loading: first the offers, then the conversion of premium coins, and EndLoading
 * last. OnStarted builds the views from the loaded domain and opens a category; choices then flow
 * through OnSelectCategory and OnSelectList to ShowListItem. A finished trade comes back through
 * OnSelectItem, which fetches the list again. selectedCategory and selectedListId record where the
 * player is, for the way back and the trip to the shop.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Where coins are traded: a category, one of its lists, one of that list's offers. Its inputs hold for one visit.</summary>
public class KvScreenExchange : Component
{
    private static readonly KvHandover<(int Category, int List)> s_place = new();
    private static readonly KvHandover<eSCREENPATHTYPE> s_backScreen = new(eSCREENPATHTYPE.MENU);
    private static readonly KvHandover<Action?> s_onBack = new();

    [Set] public KvScreenExchangeCategoryView categoryView;
    [Set] public KvScreenExchangeMainView mainView;
    [Set] public KvScreenExchangeSortView sortView;

    private readonly KvScreenExchangeDomain domain = new();
    private KvExchangeCategoryData? selectedCategory;
    private (int Category, int List) place;
    /// <summary>
    /// 0 until a list's offers are shown, so also while they are first being fetched.
    /// </summary>
    private int selectedListId;
    private eSCREENPATHTYPE backScreen;
    private Action? onBack;

    /// <summary>The category that it opens on.</summary>
    public static void SetCategoryId(int sCategoryId) => s_place.Leave((sCategoryId, 0));

    public static void SetDefaultBackScreen(eSCREENPATHTYPE eScreen) => s_backScreen.Leave(eScreen);

    /// <summary>Runs once, when the player leaves by the way back.</summary>
    public static void SetOnBackScreenCallback(Action? callback) => s_onBack.Leave(callback);

    protected override void OnCreated()
    {
        place = s_place.Take();
        backScreen = s_backScreen.Take();
        onBack = s_onBack.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
            domain.Initialize(() => KvDialogExchangePremiumCoin.RequestReceiveTradeCoin(KvLoadingManager.EndLoading)));
    }

    /// <summary>
    /// Needs Initialize to have been answered, as it reads headerCoinIds and the categories.
    /// </summary>
    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, c_MENU__EXCHANGE, OnBackAction, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.EXCHANGE, _ => GoToShop()).CreateCoins(domain.headerCoinIds);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0,
            0.3f);
        KvGlobalMenu.Load(Object, null, null);
        categoryView.InitializeCategoryButtons(domain.data.categories, category => OnSelectCategory(category));
        mainView.Initialize(OnSelectList, KvScreenExchangeDomain.ShowItemDetailInternal, OnSelectItem);
        sortView.onNextSortButton.OnClickUp(OnSelectNextSortType);
        KvWait.WaitFrame(1, () =>
        {
            // Without a matching category the one of highest priority opens; with no categories
            // MaxBy gives null, which leads to the alert. The screen may be gone after the wait,
            // hence the check.
            var all = domain.data.categories;
            if (!IsDestroyed) OnSelectCategory(all.Find(category => category.master.keyId == place.Category)
                ?? all.MaxBy(category => category.master.priority), place.List);
        });
        if (KvDialogExchangePremiumCoin.HasExchange()) KvUIManager.ReqDialog(eDIALOGPATHTYPE.EXCHANGE_PREMIUM_COIN);
    }

    protected override void OnDestroyed() => KvScreenExchangeDataStore.Save();

    /// <summary>
    /// The shop gets an action that leaves this visit's inputs again, so that the next visit opens
    /// the same category and list and keeps its way back. The selection is read when the action
    /// runs.
    /// </summary>
    private void GoToShop() => KvScreenPurchaseShop.OpenFromHere(() =>
    {
        s_place.Leave(((int)(selectedCategory?.master.keyId ?? 0), selectedListId));
        SetDefaultBackScreen(backScreen);
        SetOnBackScreenCallback(onBack);
    });

    /// <param name="listId">Opens this one of its lists at once, if it is still there.</param>
    private void OnSelectCategory(KvExchangeCategoryData? category, int listId = 0)
    {
        selectedCategory = category;
        selectedListId = 0;
        categoryView.SelectCategory(category);
        sortView.Hide();
        // The order of the cases matters: an empty category has no first list to open, and one
        // without a choice of lists opens its first whatever listId says. An id that is no longer
        // there ends at the choice of lists.
        if (category is not { lists: [var first, ..] }) mainView.ShowNoCategoryAlert();
        else if (!category.master.IsListSelectable()) OnSelectList((int)first.master.keyId);
        else if (category.lists.Exists(list => list.master.keyId == listId)) OnSelectList(listId);
        else mainView.ShowList(category);
    }

    private void OnSelectList(int listId)
    {
        // A list fetched before is shown from memory. A finished trade goes round this check,
        // since the counts have changed.
        if (domain.GetExchangeListData(listId)!.itemsDataFetched) ShowListItem(listId, resetSort: true);
        else SelectListWithDataFetch(listId, resetSort: true);
    }

    private void SelectListWithDataFetch(int listId, bool resetSort)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        domain.RequestExchangeItemListInternal(listId, () =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            if (!IsDestroyed) ShowListItem(listId, resetSort);
        });
    }

    private void ShowListItem(int listId, bool resetSort)
    {
        selectedListId = listId;
        domain.SetExchangeListBrowsedTimeStamp(listId);
        // The flag must be cleared before UpdateBrowsedState, which reads it through
        // HasUpdatedList; otherwise the category's icon would stay on.
        domain.DisableListUpdatedFlag(listId);
        categoryView.UpdateBrowsedState();
        if (resetSort) domain.sortKind = KvScreenExchangeDomain.eSORTKIND.All;
        mainView.ShowListContents(domain.GetExchangeListData(listId)!, domain.sortKind, keepsPlace: !resetSort);
        sortView.Show(domain.sortKind);
    }

    private void OnSelectNextSortType()
    {
        // Goes All, Item, Idol, Other and round to All. Adding 1 follows the enum's order, so
        // Other must stay its last member.
        domain.sortKind =
            domain.sortKind == KvScreenExchangeDomain.eSORTKIND.Other ? KvScreenExchangeDomain.eSORTKIND.All : domain.sortKind + 1;
        sortView.Show(domain.sortKind);
        mainView.UpdateSortType(domain.sortKind);
    }

    private void OnSelectItem(KvExchangeItemData item) => KvScreenExchangeDomain.ShowExchangeDialogInternal(item, () =>
    {
        if (!IsDestroyed) SelectListWithDataFetch(item.lsitId, resetSort: false);
    });

    private void OnBackAction()
    {
        // From a list's offers the first step back leads to the choice of lists, if the category
        // has one; otherwise the player leaves at once.
        if (selectedListId > 0 && selectedCategory!.master.IsListSelectable())
        {
            OnSelectCategory(selectedCategory);
            return;
        }
        // Taken out before it is run, so that a second press cannot run it again.
        Interlocked.Exchange(ref onBack, null)?.Invoke();
        KvUIManager.ReqScreen(backScreen);
    }
}
