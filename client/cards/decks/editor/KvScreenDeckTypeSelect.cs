/*
 * Lets the player pick a kind of deck and shows an idol for each. The group leaves the
 * descriptions here while it loads; OnStarted uses them for the first visit and the help button,
 * and OnDestroyed takes them out and frees their sprites. A choice sets the editor's category and
 * then switches the page.
 */
namespace Troupe.Client;

/// <summary>The choice of the kind of decks to edit.</summary>
public class KvScreenDeckTypeSelect : Component
{
    private const string c_SCREEN_NAME = "DeckTypeSelect";

    private static readonly KvHandover<List<KvDescriptionSet>> s_descriptions = new([]);

    [Set] public KvButtonFast buttonNormalDeck, buttonZorviLiveDeck, buttonEventDeck, buttonMydeskDeck, buttonHelp;
    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvScreenDeckTypeSelectTutorial tutorialManager;

    /// <summary>By kind: where the centre of its chosen deck stands.</summary>
    [Set] public List<Image> centerImages;

    public static void SetDescriptionList(List<KvDescriptionSet> list) => s_descriptions.Leave(list);

    public void SiwtchDeckEdit(KvUserDecks.Category category)
    {
        // A second press while the page leaves would change the category of the editor that is
        // coming in.
        if (switchListItem.IsSwitchOutAnimPlaying()) return;
        // Comes before the switch, because the group reads the category for its title when the
        // switch starts.
        KvScreenDeckEdit.I!.SetDeckCategory(category);
        switchListItem.SwitchScreen(KvScreenDeckEditGroup.c_EDITOR);
    }

    protected override void OnStarted()
    {
        buttonNormalDeck.OnClickUp(() => SiwtchDeckEdit(KvUserDecks.Category.MainQuest));
        buttonZorviLiveDeck.OnClickUp(() => SiwtchDeckEdit(KvUserDecks.Category.ZorviLive));
        buttonEventDeck.OnClickUp(() => SiwtchDeckEdit(KvUserDecks.Category.Marathon));
        buttonMydeskDeck.OnClickUp(() => SiwtchDeckEdit(KvUserDecks.Category.MyDesk));
        buttonHelp.OnClickUp(() => KvDialogImageDescription.Open(s_descriptions.Peek(), false));
        // The centres may have changed in the editor, so they are drawn again on the way back; the
        // call below serves the first showing.
        switchListItem.OnSwitchInStart = ShowCenters;
        ShowCenters();
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_SCREEN_NAME, s_descriptions.Peek());
        tutorialManager.CheckTutorial();
    }

    protected override void OnDestroyed() => s_descriptions.Take().ForEach(page => page.DestroySprite());

    /// <summary>Who stands on another door already leaves her place to a member who does not.</summary>
    private void ShowCenters()
    {
        var shown = new HashSet<int>();
        foreach (var category in Enum.GetValues<KvUserDecks.Category>())
        {
            // Indexed by the number of the kind, so centerImages must keep the order of the enum.
            var show = centerImages[(int)category].Expect(true);
            // A stored index past the end, such as 3 with three decks, gives null, and the image
            // is left as it is.
            var deck = KvUserData.GetUserDecks().deckLists[category].ElementAtOrDefault(KvScreenDeckEdit.LoadDeckIndex(category));
            if (deck is null) continue;
            // True sorts before false and the sort is stable, so the centre comes first and the
            // others keep their order.
            List<KvUserCard> members = [.. deck.GetMainCards().OrderByDescending(card => card.cardId == deck.GetCenterCard()?.cardId)];
            // If card 7 is already shown and this deck holds 7, 9 and 12 with 7 as centre, 9 is
            // chosen. If all are shown, the first one, 7, appears again; a deck without members
            // shows nobody.
            if ((members.Find(card => !shown.Contains(card.cardId)) ?? members.FirstOrDefault()) is not { } card) continue;
            shown.Add(card.cardId);
            KvDef.GetCardCostumeFromUserCard(card).GetSpriteTanzaku(show);
        }
    }
}
