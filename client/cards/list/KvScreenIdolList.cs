/*
 * Shows the player's cards as a scrolling list, for browsing or for filling a deck slot.
 * SetInputParam leaves the parameters first; UpdateGUI then reads them, cleans the stored filter,
 * builds the entries with MakeEntries and has ShowEntries filter, sort and hand them to both
 * scroll lists. Cells get their entry through SetItem, and a click leads to the card's detail when
 * browsing or to the slot choice when editing. Filters, sort and positions lie in KvParamCache and
 * outlast the screen.
 */
namespace Troupe.Client;

/// <summary>The player's cards in one row or two. It is a screen of its own, and a page of every group in which decks are edited.</summary>
public partial class KvScreenIdolList : Component, IShowsHoldings
{
    public enum eSCREEN_MODE { DECK_EDIT, IDOL_LIST, DECK_EDIT_WITHOUT_REMOVE_BUTTON }

    private static readonly KvHandover<KvScreenIdolListParameter?> s_input = new();

    [Set] public KvScrollList scrollListSingle, scrollList2Row;
    [Set] public KvButtonFast buttonToggleScrollList, buttonSwichDisplay, buttonSort;
    [Set] public Text textSort, textCount;
    [Set] public SceneObject headerParent, nothingPasses;
    [Set] public KvSwitchListItem mbrSwitchListItem;
    [Set] public KvScreenIdolListTutorial idolListTutorialManager;

    private readonly List<KvIdolDataSet> mbrIdolDataSetsAll = [];
    private readonly KvViewMode viewMode = new();
    /// <summary>
    /// A filtered view on the same objects as mbrIdolDataSetsAll, so a mark set there also shows in
    /// the visible cells.
    /// </summary>
    private List<KvIdolDataSet> mbrIdolDataSetsDisp = [];
    private Action? onExitViewMode;

    /// <summary>
    /// What the list shows now. The input may already be the next visit's: the menu sets it before it knows whether the player may leave.
    /// </summary>
    private KvScreenIdolListParameter parameter = new();

    public static KvScreenIdolList? I { get; private set; }

    private bool IsBrowsing => parameter.eScreenMode == eSCREEN_MODE.IDOL_LIST;

    public static void SetInputParam(KvScreenIdolListParameter? pParameter) => s_input.Leave(pParameter);

    public KvUserDecks.Category GetDeckCategory() => parameter.eDeckCategory;

    public bool TryExitViewMode() => viewMode.TryExit();

    /// <summary>For a group that has music of its own to come back to.</summary>
    public void SetOnExitViewMode(Action? callback) => onExitViewMode = callback;

    public void StartViewMode(KvUserCard pCard) => viewMode.Start(pCard, onExitViewMode ?? this.PlayMenuBgm);

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        if (s_input.Peek() is null) return;
        buttonToggleScrollList.OnClickUp(CbToggleScrollList);
        buttonSwichDisplay.OnClickUp(() => mbrIdolDataSetsAll.ForEach(entry => entry.SwitchDisplay()));
        buttonSort.OnClickUp(CbSort);
        mbrSwitchListItem.OnSwitchInStart = UpdateGUI;
        UpdateGUI();
        if (IsBrowsing)
        {
            this.PlayMenuBgm();
            KvGlobalMenu.Load(headerParent, null, null);
            KvUIScreenTitle.Load(headerParent, KvLocalizeCode.c_IDOLLIST__TITLE_SELECT, CbBackToScreen, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
            KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.STANDARD, null);
        }
        idolListTutorialManager.CheckTutorial();
    }

    /// <summary>Builds the entries anew from the player's cards.</summary>
    public void UpdateGUI()
    {
        // Has to come first: the filter clean-up reads the deck category from it.
        parameter = s_input.Peek()!;
        ClearFiltering();
        if (parameter.bClearCached) KvParamCache.ClearIdolListCached();
        // Coming back from a card's detail, the list stands where it stood.
        if (IsBrowsing) parameter.bClearCached = false;

        if (KvTutorialManager.IsInTutorial()) KvParamCache.s_IDOL_LIST_SORT = (int)eSORT.TUTORIAL;
        buttonSort.Object.Active = !KvTutorialManager.IsInTutorial();
        MakeEntries();
        ShowEntries(KvParamCache.s_IDOL_LIST_SINGLE_INDEX, KvParamCache.s_IDOL_LIST_2ROW_INDEX);
        ShowChosenList();
    }

    /// <summary>For cards and limit breaks that come while the list shows. It stays where it is.</summary>
    public void UpdateHoldings()
    {
        // The input is not read again here. The positions are taken from the scroll lists before
        // ShowEntries builds them anew.
        MakeEntries();
        ShowEntries(GetCachedListIndex(scrollListSingle), GetCachedListIndex(scrollList2Row));
    }

    /// <summary>Has a cell show the entry at its place.</summary>
    public void SetItem(int sIndex, KvScreenIdolListItem pItem)
    {
        if (sIndex < 0) return;
        // Assigns and tests at once: a cell past the last entry is marked as not shown and stays
        // unfilled.
        if (!(pItem.Shown = sIndex < mbrIdolDataSetsDisp.Count)) return;
        var entry = mbrIdolDataSetsDisp[sIndex];
        // Binding comes before the condition and special icon, since those go to cells already
        // bound to the entry.
        entry.AddBindComponent(pItem);
        if (IsBrowsing || entry.IsRemoveButton()) return;
        if (parameter.eDeckCategory == KvUserDecks.Category.ZorviLive) entry.SetCondition();
        if (parameter.eDeckCategory == KvUserDecks.Category.Marathon) entry.SetMarathonMode();
    }

    public void ClickItem(KvScreenIdolListItem pItem)
    {
        // Cells with no entry and entries with no card are ignored; taking a card out goes through
        // RemoveIdol.
        if (pItem.Entry is not { pUserCard: { } card } entry) return;
        if (!IsBrowsing)
        {
            ClickDown_Single(entry);
            return;
        }
        // Remembered for the return from the detail screen, when UpdateGUI passes them on as the
        // first items.
        KvParamCache.s_IDOL_LIST_SINGLE_INDEX = GetCachedListIndex(scrollListSingle);
        KvParamCache.s_IDOL_LIST_2ROW_INDEX = GetCachedListIndex(scrollList2Row);
        KvScreenCardDetail.SetInputParam(card, entry.pUserCharacter!, KvScreenDef.eSCREENPATHTYPE.IDOL_LIST, true);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.CARD_DETAIL);
    }

    public void HoldItem(KvFaceIcon pFaceIcon) => KvDialogIdolDetail.Open(pFaceIcon, IsBrowsing ? null : parameter.eDeckCategory);

    private void MakeEntries()
    {
        mbrIdolDataSetsAll.Clear();
        // The remove entry is offered if the slot holds a card; id 0 marks a blank one, and null
        // means no slot or no deck.
        if (parameter.eScreenMode == eSCREEN_MODE.DECK_EDIT && SlotCard is { id: not 0 }) mbrIdolDataSetsAll.Add(new());
        mbrIdolDataSetsAll.AddRange(KvUserData.GetUserCards().cards.Select(MakeEntry));
    }

    private KvIdolDataSet MakeEntry(KvUserCard card)
    {
        var entry = new KvIdolDataSet(card, parameter.eDeckCategory == KvUserDecks.Category.Marathon);
        if (IsBrowsing) return entry;
        int slot = SlotOf(card);
        // SlotOf gives -1 for cards outside the deck. Cards in slots beyond those on display get
        // no mark.
        if (slot >= 0 && slot < KvDeckEditing.CountSlots(parameter.display10People))
        {
            entry.SetSelected(true);
            entry.SetBadge(true, KvUserDeck.OnstageNumbers[slot]);
        }
        // Greys the card that is in the edited slot; with no slot the comparison is with null and
        // gives false.
        entry.SetGray(card.id == SlotCard?.id);
        return entry;
    }

    private void ShowEntries(int sFirstOfSingle, int sFirstOf2Row)
    {
        FilteringScrollList();
        SortingScrollList();
        SetSortCondition();
        // The remove entry is not a card and is not counted: 12 of 40 cards passing gives 12/40.
        int shown = mbrIdolDataSetsDisp.Count(entry => !entry.IsRemoveButton());
        textCount.Content = $"{shown}/{KvUserData.GetUserCards().cards.Count}";
        // The remove entry passes the filters, so this stays off whenever it is offered.
        nothingPasses.Active = mbrIdolDataSetsDisp.Count == 0;
        // Both lists are filled although one is hidden, so toggling has just to switch them.
        scrollListSingle.itemNumPerGroup = scrollList2Row.itemNumPerGroup = mbrIdolDataSetsDisp.Count;
        scrollListSingle.Create(sFirstOfSingle);
        scrollList2Row.Create(sFirstOf2Row);
    }

    private void ShowChosenList()
    {
        bool hasTwoRows = KvParamCache.s_IDOL_LIST_SCROLL_TOGGLE;
        scrollListSingle.Object.Active = !hasTwoRows;
        scrollList2Row.Object.Active = hasTwoRows;
        buttonToggleScrollList.SwitchToggle(hasTwoRows);
        buttonSwichDisplay.SwitchToggle(!hasTwoRows);
        buttonSwichDisplay.SetEnabled(!hasTwoRows && !KvTutorialManager.IsInTutorial());
    }

    /// <summary>The first item whose middle is in view.</summary>
    private static int GetCachedListIndex(KvScrollList list)
    {
        list.GetWorldSpaceAABB(out var min, out _);
        // With the left edge at 100 and items at 80, 120 and 160, the index of the one at 120 is
        // returned. If there are no items, MinBy gives null and the result is 0.
        return list.GetScrollItems()?.Where(item => item.Object.Position.X > min.X).MinBy(item => item.Object.Position.X)?.itemIndex ?? 0;
    }

    private void CbToggleScrollList()
    {
        KvParamCache.s_IDOL_LIST_SCROLL_TOGGLE ^= true;
        ShowChosenList();
    }

    private void CbSort()
    {
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.IDOL_LIST_SORT);
        // Hooked up once the dialog has been requested. A new order makes the old positions
        // meaningless, so both lists start from their first item.
        KvDialogIdolListSort.I?.SetOnDecideClicked(() => ShowEntries(0, 0));
    }

    private void CbBackToScreen()
    {
        // While view mode is on, going back ends that mode and the list stays open.
        if (TryExitViewMode()) return;
        KvParamCache.ClearIdolListCached();
        KvUIManager.ReqScreen(parameter.eBackScreen);
    }
}
