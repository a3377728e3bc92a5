/*
 * Keeps one list of decks per category, filled by a fetch and patched deck by deck from later
 * answers. A screen takes copies with GetClonedDecks, edits them and hands them back; they are
 * compared with the stored decks, and those that differ go to the server. The stored lists change
 * only when an answer is parsed, so edits that are given up leave no trace in them.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The player's decks by category. Screens edit copies and save them with <see cref="StartDeckSaveProcess"/>.</summary>
public class KvUserDecks : KvUserTable<KvResponseDecks>
{
    public enum Category { MainQuest, ZorviLive, Marathon, MyDesk }

    private static readonly Category[] Categories = Enum.GetValues<Category>();

    /// <summary>
    /// A list exists for each category from the start, so the indexing below needs no check for a
    /// missing key.
    /// </summary>
    public Dictionary<Category, List<KvUserDeck>> deckLists = Categories.ToDictionary(x => x, _ => new List<KvUserDeck>());

    public KvUserDecks() : base(KvAPIDef.eAPITYPE.DECK_GET) => eUserTable = KvDef.eUSERTABLE.DECK;

    protected override object Request => new KvRequestDecks { user_id = KvDef.GetUserIDFromPersistent() };

    /// <summary>Replaces all decks.</summary>
    public override void Parse(KvResponseDecks pResponseDecks)
    {
        Fill(Category.MainQuest, pResponseDecks.decks);
        Fill(Category.ZorviLive, pResponseDecks.zorviLiveDecks);
        Fill(Category.Marathon, pResponseDecks.marathonDecks);
        Fill(Category.MyDesk, pResponseDecks.myDeskDecks);
    }

    private void Fill(Category category, List<KvResponseDecksSub> decks)
    {
        // The base class empties nothing here, as Clear is not overridden, so the old decks must
        // go before the new ones are added. Without this a second fetch would double them.
        deckLists[category].Clear();
        deckLists[category].AddRange(decks.Select(x => new KvUserDeck(x)));
    }

    /// <summary>Replaces the decks that are known already.</summary>
    public void Parse(List<KvResponseDecksSub> pResponseDecks)
    {
        // Matches by id across the categories. Decks absent from the answer stay, and unknown ids
        // add nothing.
        foreach (var decks in deckLists.Values)
            for (int i = 0; i < decks.Count; i++)
                if (pResponseDecks.Find(x => x.id == decks[i].id) is { } found) decks[i] = new KvUserDeck(found);
    }

    /// <inheritdoc cref="Parse(List{KvResponseDecksSub})"/>
    public void Parse(KvResponseDeckEdit pResponseDeckEdit)
    {
        foreach (var edited in pResponseDeckEdit.decks)
            foreach (var category in Categories)
            {
                int index = deckLists[category].FindIndex(x => x.id == edited.id);
                // An edited deck doesn't name its category, so the lists are tried in turn until
                // one holds its id.
                if (index < 0) continue;
                deckLists[category][index] = new KvUserDeck(edited);
                break;
            }
    }

    /// <summary>
    /// The slots are cloned too. With shared slots an edit would reach the stored deck as well, and
    /// FindChanged would see no difference.
    /// </summary>
    public KvUserDeck[] GetClonedDecks(Category category) => [.. deckLists[category].Select(x => x.Clone())];

    /// <summary>The stored deck itself.</summary>
    public KvUserDeck? FindUserDeckById(ulong deckId) =>
        Categories.SelectMany(x => deckLists[x]).FirstOrDefault(x => x.id == deckId);

    /// <summary>
    /// Saves what differs from the stored decks, after a check for missing cards. Calls back when all is saved, when nothing
    /// had changed, or when the player leaves without saving.
    /// </summary>
    public void StartDeckSaveProcess(KvUserDeck[] editedDecks, Category category, Action? onCompleted)
    {
        // One deck short of cards holds back the whole save. The desk needs at least one card;
        // other decks need their first five slots filled, so a ten-slot deck with slots 6 to 10
        // empty passes. For the desk only a message appears and onCompleted is not called.
        var changed = FindChanged(editedDecks, category);
        if (changed.Count == 0) onCompleted?.Invoke();
        else if (changed.TrueForAll(deck => HasEnoughCards(deck, category))) Save(changed, onCompleted);
        else if (category == Category.MyDesk) ShowWindow(c_DECKEDIT__ALERT_MORE_THAN_ONE_CARD);
        else AskToLeave(onCompleted);
    }

    /// <summary>Saves what differs from the stored decks when nobody can be asked any more. A deck that misses cards is left out.</summary>
    public void SaveWithoutAsking(KvUserDeck[] editedDecks, Category category)
    {
        // Decks are judged singly here: of three changed ones with one incomplete, two are saved.
        var whole = FindChanged(editedDecks, category).FindAll(deck => HasEnoughCards(deck, category));
        if (whole.Count > 0) Save(whole, null);
    }

    /// <summary>Saves the copy of one deck where it differs from the stored one, without any question, and then calls back.</summary>
    public void SaveIfChanged(KvUserDeck editedDeck, Action? onCompleted)
    {
        // A deck whose id isn't stored counts as changed and is sent.
        if (FindUserDeckById(editedDeck.id) is { } stored && editedDeck.IsSameAssignmentsAs(stored)) onCompleted?.Invoke();
        else Save([editedDeck], onCompleted);
    }

    private List<KvUserDeck> FindChanged(KvUserDeck[] editedDecks, Category category)
    {
        // Pairs decks by position, not by id, so the edited array must keep the order of
        // GetClonedDecks. One beyond the stored count always counts as changed.
        var stored = deckLists[category];
        return [.. editedDecks.Where((deck, i) => i >= stored.Count || !deck.IsSameAssignmentsAs(stored[i]))];
    }

    /// <summary>The desk takes gaps.</summary>
    private static bool HasEnoughCards(KvUserDeck deck, Category category) =>
        category == Category.MyDesk ? !deck.IsNotSetAnyCards() : !deck.IsNotSetEssentialCards();

    private static void AskToLeave(Action? onCompleted)
    {
        KvDialogCommonWindowBase.AddButton(false, c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, () =>
        {
            // Leaving saves nothing; the caller just carries on as after a save.
            onCompleted?.Invoke();
            KvDialogCommonWindowBase.Close();
        });
        ShowWindow(c_DECKEDIT__ALERT_NUM_OF_CARDS);
    }

    private static void ShowWindow(string text)
    {
        KvDialogMessageWindow.SetCodes(c_DECKEDIT__DIALOG_TITLE, text);
        KvServiceLocator.GetOrCreateInstance().pUIService.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private static void Save(List<KvUserDeck> decks, Action? onCompleted)
    {
        // Sends all slots, empty ones with card id 0, numbered from 1: the centre at index 2 goes
        // out as 3, and ReadFromResponse subtracts the one again.
        var services = KvServiceLocator.GetOrCreateInstance();
        services.pUIService.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        var request = new KvRequestDeckEdit
        {
            decks = [.. decks.Select(deck => new KvRequestDeckEditSub
            {
                id = deck.id,
                name = deck.name,
                assignments = [.. deck.GetAssignments().Select((slot, i) => new KvRequestDeckEditAssignment
                {
                    num = i + 1, cardId = slot.userCardId, characterLiveCostumeId = slot.userCharacterLiveCostumeId,
                })],
            })],
        };
        KvAPIManager.ReqAPI<KvResponseDeckEdit>(KvAPIDef.eAPITYPE.DECK_EDIT, response =>
        {
            // The stored decks are replaced before onCompleted runs, so the callback already finds
            // the saved state.
            services.pUserDataService.GetUserDecks().Parse(response);
            services.pUIService.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            onCompleted?.Invoke();
        }, request);
    }
}
