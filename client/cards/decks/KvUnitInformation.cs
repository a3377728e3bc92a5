/*
 * Shows the decks of one category as a carousel with tabs, sums and buttons, working on clones of
 * the stored decks. Initialize has to run first, since the rest reads InputParameter and the decks
 * that it sets. Tabs, arrows and swipes meet in ChangeCurrentDeck, which moves the carousel and
 * reports the index, whereas RefreshUI builds the carousel anew from initialDeckIndex. A tapped
 * card opens the idol list through the host, and the card chosen there is put into the clone
 * before the host switches back.
 */
namespace Troupe.Client;

/// <summary>
/// The panel of decks before work or a live. It edits copies and sends nothing: its owner saves the shown deck, or drops the edits.
/// </summary>
public class KvUnitInformation : Component, IShowsHoldings
{
    /// <summary>
    /// The category travels with the decks, so that a panel of another category does not show them.
    /// </summary>
    private static readonly KvHandover<(KvUserDecks.Category Category, KvUserDeck[]? Decks)> s_edits = new();

    [Set] public List<KvButtonFast> buttonsTab;
    [Set] public KvButtonFast buttonNextUnit, buttonPrevUnit, buttonRecommend, buttonPerformance, buttonCostumeChange;
    [Set] public KvInertList inertList;
    [Set] public SceneObject status;
    [Set] public Text textCurrentUnitName, textTotal, textVocal, textDance, textVisual, textFan;
    [Set] public float swipeDistance = 1;

    private KvUserDeck[] decks = [];
    private int currentIndex;
    private bool swipeEnabled = true, isMouseInScrollable;

    public KvUnitInformationInputParam InputParameter { get; private set; } = null!;

    private static IKvDeckPanelHost? Host => KvUIManager.GetCurrentScreen()?.Object.Get<IKvDeckPanelHost>();

    public static KvUnitInformation CreateInstance(SceneObject parent, KvUnitInformationInputParam inputParam)
    {
        var panel = KvDef.LoadObjectTemplate<KvUnitInformation>("Prefab/KvUnitInformation", parent)!;
        panel.Initialize(inputParam);
        return panel;
    }

    public void Initialize(KvUnitInformationInputParam inputParam)
    {
        InputParameter = inputParam;
        ResetDeckChanges();
        // Kept edits replace the fresh clones only if they are of this panel's category; otherwise
        // the clones stay.
        if (s_edits.Take() is { Decks: { } edited } kept && kept.Category == inputParam.deckCategory) decks = edited;
        RefreshUI();
    }

    /// <summary>What makes the next panel begin with the edits that go with this one.</summary>
    public Action KeepEdits()
    {
        // This takes the array as it is now, not a copy: later changes within these decks go
        // along, but after ResetDeckChanges the panel works on another array and the action still
        // leaves the old one.
        var edits = (InputParameter.deckCategory, decks);
        return () => s_edits.Leave(edits);
    }

    public KvUserDeck GetCurrentUserDeck() => decks[currentIndex];

    public KvUserDeck GetUserDeck(int index) => decks[index];

    public int GetCurrentDeckIndex() => currentIndex;

    /// <summary>Shows a deck anew; for an index that none has, the one that was last asked for.</summary>
    public void UpdateDeckData(int initialDeckIndex)
    {
        // Starting from 0 makes RefreshUI report an index other than 0 to onIndexChanged, even if
        // that deck was on show before.
        currentIndex = 0;
        if (initialDeckIndex >= 0 && initialDeckIndex < decks.Length) InputParameter.initialDeckIndex = initialDeckIndex;
        RefreshUI();
    }

    /// <summary>
    /// Drops the edits of all decks of the category, not just the shown one; the carousel shows
    /// this after the next refresh.
    /// </summary>
    public void ResetDeckChanges() => decks = KvUserData.GetUserDecks().GetClonedDecks(InputParameter.deckCategory);

    public void UpdateHoldings() => UpdateDeckData(currentIndex);

    public void SetDoCheckSwipe(bool bChecks) => swipeEnabled = bChecks;

    /// <summary>There is a song, the first five slots are taken, and so is every further one that the song puts on stage.</summary>
    public bool CanStartLive()
    {
        // A song with three on stage still needs the first five slots. One with eight needs the
        // slots whose onstage number is 0 to 7, and the others may stay empty.
        int needed = Math.Max(KvDeckEditing.CountOnstage(InputParameter.songId), KvUserDeck.DefaultMaxCardCount);
        return InputParameter.songId != 0
            && GetCurrentUserDeck().GetCards().Index()
                .All(slot => KvUserDeck.OnstageNumbers[slot.Index] >= needed || !slot.Item.IsNotSet());
    }

    public bool IsMarathonDeck() => InputParameter?.deckCategory == KvUserDecks.Category.Marathon;

    /// <summary>
    /// Both must hold: a deck with room for more than five, and a song that puts more than five on
    /// stage. Without a song the count is 0, so five are shown.
    /// </summary>
    public bool ShouldDisplay10People() => GetCurrentUserDeck().CardCount > KvUserDeck.DefaultMaxCardCount
        && KvDeckEditing.CountOnstage(InputParameter.songId) > KvUserDeck.DefaultMaxCardCount;

    internal void cbOnCardClicked(int slot)
    {
        // The release at the end of a swipe may also count as a click on a card; it must not open
        // the idol list.
        if (inertList.IsTweening() || IsSwipe) return;
        // Held in a local so that the decision goes to the deck whose card was clicked, whichever
        // is current by then.
        var deck = GetCurrentUserDeck();
        KvScreenIdolList.SetInputParam(new()
        {
            eScreenMode = KvScreenIdolList.eSCREEN_MODE.DECK_EDIT_WITHOUT_REMOVE_BUTTON, eDeckCategory = InputParameter.deckCategory,
            sCardIndex = slot, pCurrentUserDeck = deck, eBackScreen = KvUIManager.GetCurrentScreenPathType(),
            display10People = ShouldDisplay10People(),
            cbIdolDecided = card =>
            {
                deck.Put(slot, card);
                Host?.SwitchScreenFromIdolListToDeckSelect();
            },
        });
        Host?.SwitchScreenToIdolList();
    }

    private bool IsSwipe => MathF.Abs(KvUIManager.GetMouseSwipeVector().X) >= swipeDistance;

    protected override void OnStarted()
    {
        foreach (var (index, tab) in buttonsTab.Index()) tab.OnClickUp(() => ChangeCurrentDeck(index, currentIndex < index));
        buttonNextUnit.OnClickUp(() => Scroll(true));
        buttonPrevUnit.OnClickUp(() => Scroll(false));
        buttonRecommend.OnClickUp(cbOnRecommendButtonClicked);
        // The lambda looks up the deck at the click; a method group on GetCurrentUserDeck() would
        // stay bound to the deck shown at the start.
        buttonPerformance.OnClickUp(() => GetCurrentUserDeck().OpenPerformanceList());
        buttonCostumeChange.OnClickUp(() => GetCurrentUserDeck().OpenCostumeChange(ShouldDisplay10People(), UpdateDeckInformationUI));
        buttonRecommend.SetUsable(InputParameter.doOnRecommendButton);
        buttonPerformance.SetUsable(InputParameter.doOnPerformanceButton);
        buttonCostumeChange.SetUsable(InputParameter.doOnCostumeButton);
        if (KvTutorialManager.IsInTutorial()) KvDef.SetButtonEnabled(Object, false, false);
    }

    protected override void OnFrame()
    {
        if (!swipeEnabled || KvUIManager.IsDialogExistOnScreen()) return;
        // The flag tells where the last press began, so a swipe that starts outside the carousel
        // turns nothing.
        if (IsSwipe && isMouseInScrollable) Scroll(KvUIManager.GetMouseSwipeVector().X < 0);
        if (Input.PointerPressed()) isMouseInScrollable = inertList.IsMouseInsideScrollableArea(KvUIManager.GetMainCanvas());
    }

    /// <summary>
    /// Going back adds Length - 1 instead of subtracting 1, which keeps the remainder from turning
    /// negative: from 0 of five decks, (0 + 4) % 5 gives 4.
    /// </summary>
    private void Scroll(bool isForward) => ChangeCurrentDeck((currentIndex + (isForward ? 1 : decks.Length - 1)) % decks.Length, isForward);

    private void ChangeCurrentDeck(int index, bool isForward)
    {
        // A swipe calls this in each frame while it lasts; the tween started by the first call
        // holds off the next ones.
        if (inertList.IsTweening() || KvUIManager.IsDialogExistOnScreen() || index == currentIndex) return;
        currentIndex = index;
        UpdateDeckInformationUI();
        inertList.GoToIndex(isForward, index);
        InputParameter.onIndexChanged?.Invoke(index);
    }

    private void RefreshUI()
    {
        // Compared before the index is overwritten, so that the owner hears of a change but not of
        // a mere redraw.
        bool isOther = currentIndex != InputParameter.initialDeckIndex;
        currentIndex = InputParameter.initialDeckIndex;
        inertList.itemNum = decks.Length;
        inertList.Create(currentIndex);
        UpdateDeckInformationUI();
        if (isOther) InputParameter.onIndexChanged?.Invoke(currentIndex);
    }

    private void UpdateDeckInformationUI()
    {
        var deck = GetCurrentUserDeck();
        buttonsTab.ToggleOnly(currentIndex);
        textCurrentUnitName.Content = deck.name;
        status.Active = InputParameter.doShowUnitStatus;
        if (!status.Active) return;
        var sum = deck.SumParams(InputParameter.cardStatusType);
        textVocal.Content = $"{sum.vocalPoint}";
        textDance.Content = $"{sum.dancePoint}";
        textVisual.Content = $"{sum.visualPoint}";
        textTotal.Content = WithGuest(sum.GetTotalAllParam(), InputParameter.additionalStatus, n => $"{n}");
        // Summed as long, because a sum of int throws when it overflows.
        textFan.Content = WithGuest(deck.GetMainCards().Sum(card => (long)(card.GetUserCharacter()?.fansCount ?? 0)),
            InputParameter.additionalFanCount, n => KvDef.CreatePeopleNumString(n, true));

        // An own total of 1000 with 200 added reads 1200(+200); with nothing added it reads 1000.
        static string WithGuest(long own, long added, Func<long, string> write) =>
            added < 1 ? write(own) : $"{write(own + added)}(+{write(added)})";
    }

    private void cbOnRecommendButtonClicked()
    {
        GetCurrentUserDeck().Recommend(InputParameter.deckCategory, ShouldDisplay10People());
        // RefreshUI goes to initialDeckIndex, so without this the panel would jump away from the
        // deck just filled. It also keeps RefreshUI from reporting the index, which the last line
        // does once.
        InputParameter.initialDeckIndex = currentIndex;
        RefreshUI();
        InputParameter.onIndexChanged?.Invoke(currentIndex);
    }
}
