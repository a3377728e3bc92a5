/*
 * Lets the player fill, rename and turn through copies of the decks of one category.
 * SetDeckCategory loads the copies and must run before anything reads Deck; changes of members
 * then go to the shown copy, and Rebuild draws carousel and figures again. Choosing a card leads
 * to the idol list and back through CbFromIdolList or ComeBack. If the shown deck has an open run
 * of work, recommending or choosing a card first asks to discard that run. Names go to the server
 * at once, while members wait in the copies until they are saved.
 */
using Kv.Work;
using static Troupe.Client.KvUserDecks;

namespace Troupe.Client;

/// <summary>Edits copies of the decks of one kind. Its group saves them when the player leaves.</summary>
public class KvScreenDeckEdit : Component, IShowsHoldings
{
    private const float c_SWIPETOLERANCE = 5.5f, c_TAP_EXCLUSTIVE_SEC = 0.5f;
    private const int c_UNIT_NUM = 5;

    /// <summary>
    /// Indexed by the category's number, as are the colours and icons, so the order here must
    /// follow the Category enum.
    /// </summary>
    private static readonly string[] c_INDEX_KEYS =
        [KvDef.KeyNormalDeckIndex, KvDef.KeyZorviLiveDeckIndex, KvDef.KeyEventDeckIndex, KvDef.KeyMyDeskDeckIndex];

    [Set] public List<KvButtonFast> unitButtonList;
    [Set] public List<SceneObject> producingIcon;
    [Set] public KvButtonFast buttonUnitNameEdit, buttonUnitNameBg, nextUnitButton, prevUnitButton;
    [Set] public KvButtonFast buttonRecommendEdit, buttonPerformance, buttonCostumeChange, buttonToggleViewMode;
    [Set] public Text unitNameText, totalText, vocalText, danceText, visualText, viewModeText;
    [Set] public KvInertList unitInertList;
    [Set] public Box imageBG, unitTabBg;
    [Set] public Image deckIconImage;

    /// <summary>By kind.</summary>
    [Set] public List<Color> bgColorList;

    [Set] public List<Sprite> deckIconList;

    /// <summary>All that only decks which perform have.</summary>
    [Set] public SceneObject statusGroup;

    [Set] public SceneObject tipsMyDesk;
    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvScreenDeckEditTutorial tutorialManager;

    private readonly KvViewMode viewMode = new();
    private IWorkContinuationData workContinuationData = NoneWorkContinuationData.Default;
    private KvUserDeck[] decks = [];
    private Category deckCategory;
    private int deckIndex;
    private bool swiping, swipeLock, display10People;
    private float tapExclustiveSec;

    public static KvScreenDeckEdit? I { get; private set; }

    /// <summary>
    /// Looked up at each use, so it follows both a turn to another deck and a new set of copies.
    /// </summary>
    private KvUserDeck Deck => decks[deckIndex];

    public static void SetWorkContinuationData(IWorkContinuationData data) => I?.workContinuationData = data;

    public static bool IsTweening() => I?.unitInertList.IsTweening() == true;

    public static bool IsSwiping() => MathF.Abs(KvUIManager.GetMouseSwipeVector().X) >= c_SWIPETOLERANCE;

    internal static int LoadDeckIndex(Category category) => KvLocalDataManager.Get(c_INDEX_KEYS[(int)category], 0);

    public Category GetDeckCategory() => deckCategory;

    public KvUserDeck[] GetEditingDecks() => decks;

    /// <summary>
    /// The toggle keeps its value when another category is shown, but counts only for the category
    /// that has the button for it.
    /// </summary>
    public bool ShouldDisplay10People() => deckCategory == Category.ZorviLive && display10People;

    public void SetSwipeLock(bool isLocked) => swipeLock = isLocked;

    public bool TryExitViewMode() => viewMode.TryExit();

    public void ShowViewMode(KvUserCard card) => viewMode.Start(card, this.PlayMenuBgm);

    /// <summary>Takes fresh copies of the decks of a kind, and shows the one that was chosen last.</summary>
    public void SetDeckCategory(Category category)
    {
        deckCategory = category;
        imageBG.Lower = bgColorList[(int)category] with { A = 0.45f };
        unitTabBg.Lower = unitTabBg.Color = bgColorList[(int)category];
        deckIconImage.Sprite = deckIconList[(int)category];
        statusGroup.Active = !(tipsMyDesk.Active = category == Category.MyDesk);
        buttonToggleViewMode.Object.Active = category == Category.ZorviLive;
        // The category and the copies must be in place before UpdateUnitIndex, which stores the
        // index under the category's key, limits it by the number of decks and shows the figures
        // of Deck.
        decks = KvUserData.GetUserDecks().GetClonedDecks(category);
        UpdateUnitIndex(LoadDeckIndex(category));
        Rebuild();
    }

    /// <summary>
    /// Redraws from the same copies, so unsaved changes of the decks survive; SetDeckCategory would
    /// drop them.
    /// </summary>
    public void UpdateHoldings() => Rebuild();

    /// <summary>Renames the shown deck on the server at once. Its members are not sent.</summary>
    public void RequestDeckNameEdit(string name, Action<KvResponseDeckEdit> onSuccess, Func<KvAPIError, bool> onError) =>
        KvAPIManager.ReqAPI<KvResponseDeckEdit>(KvAPIDef.eAPITYPE.DECK_EDIT, response =>
        {
            // The shown name is the one that the server returned, not the one typed. The copy is
            // renamed before onSuccess runs, so the caller finds it up to date.
            unitNameText.Content = Deck.name = response.decks[0].name;
            onSuccess(response);
        }, new KvRequestDeckEdit { decks = [new() { id = Deck.id, name = name }] }, onError);

    public void CbSaveForTutorial(Action? onFinish)
    {
        var stored = KvUserData.GetUserDecks();
        // Copies and stored decks are matched by position, and only those with other assignments
        // are sent.
        var changed = decks.Where((deck, i) => !deck.IsSameAssignmentsAs(stored.deckLists[deckCategory][i]));
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseTutorialDeckEdit>(KvAPIDef.eAPITYPE.TUTORIAL_DECK_EDIT, response =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The stored decks and the tutorial state are brought up to date before onFinish,
            // which may build on both.
            stored.Parse(response.decks);
            KvTutorialManager.I!.SetTutorialState((KvTutorialManager.eTUTORIAL)response.status);
            onFinish?.Invoke();
        }, new KvRequestTutorialDeckEdit(changed) { status = (int)KvTutorialManager.eTUTORIAL.UNIT_EDIT });
    }

    public void CbRecommendUnit()
    {
        // Passes itself on as the action to run after the exit. The second call finds no open run
        // and goes through.
        if (AsksToExitWork(CbRecommendUnit)) return;
        if (KvTutorialManager.IsInTutorial()) SetRecommendUnitFixedCenter();
        else Deck.Recommend(deckCategory, ShouldDisplay10People());
        Rebuild();
    }

    public void CbGoToIdolList_SingleSelect(int slot)
    {
        // A tap just after a turn is ignored, as it may be the end of the swipe that turned the
        // page.
        if (tapExclustiveSec > 0 || AsksToExitWork(() => CbGoToIdolList_SingleSelect(slot))) return;
        // Keeps swipes on the idol list from turning the decks behind it; ComeBack lifts the lock.
        swipeLock = true;
        KvScreenIdolList.SetInputParam(new()
        {
            eScreenMode = deckCategory == Category.MyDesk
                ? KvScreenIdolList.eSCREEN_MODE.DECK_EDIT
                : KvScreenIdolList.eSCREEN_MODE.DECK_EDIT_WITHOUT_REMOVE_BUTTON,
            sCardIndex = slot, pCurrentUserDeck = Deck, eBackScreen = KvScreenDef.eSCREENPATHTYPE.DECK_EDIT, eDeckCategory = deckCategory,
            cbIdolDecided = card => CbFromIdolList(slot, card), display10People = ShouldDisplay10People(),
        });
        switchListItem.SwitchScreen(KvScreenDeckEditGroup.c_IDOL_LIST);
    }

    public void CbFromIdolList(int slot, KvUserCard card)
    {
        Deck.Put(slot, card);
        ComeBack();
    }

    /// <summary>From the idol list, which may have emptied a slot even if nothing was chosen.</summary>
    internal void ComeBack()
    {
        Rebuild();
        swipeLock = false;
        switchListItem.SwitchScreen(KvScreenDeckEditGroup.c_EDITOR);
        tutorialManager.CheckTutorial();
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        prevUnitButton.OnClickUp(() => Turn(-1));
        nextUnitButton.OnClickUp(() => Turn(1));
        // Tabs call ShowDeck directly and so do not block taps on cards afterwards, as Turn does.
        foreach (var (index, button) in unitButtonList.Index()) button.OnClickUp(() => ShowDeck(index));
        buttonUnitNameEdit.OnClickUp(CbRename);
        buttonUnitNameBg.OnClickUp(CbRename);
        buttonRecommendEdit.OnClickUp(CbRecommendUnit);
        buttonPerformance.OnClickUp(CbPerformances);
        buttonCostumeChange.OnClickUp(() => Deck.OpenCostumeChange(ShouldDisplay10People(), null));
        buttonToggleViewMode.OnClickUp(() =>
        {
            display10People ^= true;
            Rebuild();
        });
        if (!KvTutorialManager.IsInTutorial()) return;
        // The tutorial starts from empty five-slot decks that keep id and name, so the player
        // fills them from nothing. The stored decks are not touched.
        decks = [.. decks.Select(deck => new KvUserDeck(KvUserDeck.DefaultMaxCardCount) { id = deck.id, name = deck.name })];
        Rebuild();
        tutorialManager.CheckTutorial();
    }

    protected override void OnFrame()
    {
        tapExclustiveSec -= Time.Delta;
        if (KvTutorialManager.IsInTutorial() || deckCategory == Category.MyDesk || KvUIManager.IsDialogExistOnScreen()) return;
        // Remembers whether the press began on the carousel; a swipe that began elsewhere does not
        // turn the page, wherever it goes.
        if (Input.PointerPressed()) swiping = unitInertList.IsMouseInsideScrollableArea(KvUIManager.GetMainCanvas());
        // A swipe to the right brings the previous deck, one to the left the next.
        if (swiping && !swipeLock && IsSwiping()) Turn(KvUIManager.GetMouseSwipeVector().X > 0 ? -1 : 1);
    }

    private void Turn(int by)
    {
        // Taps are blocked for half a second only if a turn really began, not if a running tween
        // refused it.
        if (ShowDeck(deckIndex + by)) tapExclustiveSec = c_TAP_EXCLUSTIVE_SEC;
    }

    private bool ShowDeck(int index)
    {
        int before = deckIndex;
        // While the carousel moves, further requests are dropped, so a swipe lasting several
        // frames does not turn a page in each.
        if (IsTweening() || index == before) return false;
        UpdateUnitIndex(index);
        unitInertList.GoToIndex(before < deckIndex, deckIndex);
        return true;
    }

    private void UpdateUnitIndex(int index)
    {
        // Wraps first and then limits to the decks there are: of five decks, -1 gives 4 and 5
        // gives 0; with a single deck each index ends at 0.
        deckIndex = Math.Min(index < 0 ? c_UNIT_NUM - 1 : index % c_UNIT_NUM, decks.Length - 1);
        // Saved at each change, so that SetDeckCategory can return to this deck through
        // LoadDeckIndex.
        KvLocalDataManager.Set(c_INDEX_KEYS[(int)deckCategory], deckIndex);
        KvLocalDataManager.Save();
        ShowFigures();
    }

    private void Rebuild()
    {
        // The button names the view that a press leads to, not the present one: while ten are
        // shown it offers five.
        viewModeText.Content = KvLocalizeManager.Format(display10People
            ? KvLocalizeCode.c_DECKEDIT__SWITCH_5_PEOPLE_DISPLAY : KvLocalizeCode.c_DECKEDIT__SWITCH_10_PEOPLE_DISPLAY);
        unitInertList.itemNum = decks.Length;
        unitInertList.Create(deckIndex);
        ShowFigures();
    }

    private void ShowFigures()
    {
        unitButtonList.ToggleOnly(deckIndex);
        // There may be more icons than decks, so the length is checked before the deck is read.
        foreach (var (i, icon) in producingIcon.Index()) icon.Active = i < decks.Length && IsAtWork(decks[i]);
        unitNameText.Content = Deck.name;
        var sum = Deck.SumParams(KvDeckEditing.StatusOf(deckCategory == Category.Marathon));
        vocalText.Content = $"{sum.vocalPoint}";
        danceText.Content = $"{sum.dancePoint}";
        visualText.Content = $"{sum.visualPoint}";
        totalText.Content = $"{sum.GetTotalAllParam()}";
    }

    /// <summary>A method of its own: <c>Deck.OpenPerformanceList</c>, given to the button, would stay with the first deck.</summary>
    private void CbPerformances() => Deck.OpenPerformanceList();

    private void CbRename()
    {
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_UNIT_NAME_CHANGE);
        KvDialogUnitNameEdit.I?.SetUnitName(Deck.name);
    }

    /// <summary>The centre that the player has just chosen stays, among the four best others.</summary>
    private void SetRecommendUnitFixedCenter()
    {
        // An empty centre is passed as null, which leaves the choice of all five to the
        // recommendation. A given centre also keeps other cards of the same idol out.
        var center = Deck.GetCard(KvUserDeck.CenterPositionIndex);
        Deck.SetRecommendCards(KvRecommendDeckEditor.GenerateRecommendDeck(deckCategory, KvUserData.GetUserCards().cards,
            KvUserDeck.DefaultMaxCardCount, null, center.IsNotSet() ? null : center));
    }

    /// <summary>
    /// A deck with id 0 does not count as being at work, whatever UnitId holds.
    /// </summary>
    private bool IsAtWork(KvUserDeck deck) => deck.id != 0 && deck.id == workContinuationData.UnitId;

    /// <summary>The members of a deck cannot change in the middle of its run: the player has to give that up first.</summary>
    private bool AsksToExitWork(Action then)
    {
        // False lets the caller go on at once. True means that the question is on screen and the
        // caller must stop, as the action runs later from the exit button, if at all.
        if (KvTutorialManager.IsInTutorial() || !IsAtWork(Deck)) return false;
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__CONFIRM_PRODUCE_EXIT, KvLocalizeCode.c_DECKEDIT__EXIT_PRODUCE);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__BUTTON_EXIT_PRODUCE, () => ExitWork(then));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SL);
        return true;
    }

    private async void ExitWork(Action then)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        await workContinuationData.DiscardAsync(CancellationToken.None);
        // Must come before then(), whose own check would otherwise find the run still open and ask
        // again. ShowFigures then takes the mark off the deck's tab.
        workContinuationData = NoneWorkContinuationData.Default;
        ShowFigures();
        KvDialogCommonWindowBase.Close();
        then();
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }
}
