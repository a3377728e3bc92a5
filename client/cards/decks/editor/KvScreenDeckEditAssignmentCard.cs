/*
 * Builds one slot of a deck page. Load makes the slot and its icon and wires the presses,
 * SetAssingment then ties the slot to a deck and an index, and Refresh draws the card found there.
 * The presses read the slot's fields when they happen, so they follow whatever SetAssingment set
 * last. A press on the bonds needs a deck, so SetAssingment has to come before the player can
 * touch the slot.
 */
namespace Troupe.Client;

/// <summary>One slot of a deck in the editor.</summary>
public class KvScreenDeckEditAssignmentCard : Component
{
    [Set] public SceneObject faceIconParent;

    private KvFaceIcon faceIcon = null!;
    private KvUserDecks.Category deckCategory;
    private KvUserDeck? deck;
    private int assingmentIndex;
    private Action<KvUserCard>? onKizunaClick;

    /// <param name="onFaceIconClicked">Gets the slot.</param>
    public static KvScreenDeckEditAssignmentCard Load(KvFaceIcon.eSIZE size, SceneObject parent, KvUserDecks.Category category,
                                                      Action<int> onFaceIconClicked)
    {
        var slot = KvDef.LoadObjectTemplate<KvScreenDeckEditAssignmentCard>("Prefab/DeckEditAssignmentCard", parent)!;
        var icon = slot.faceIcon = KvFaceIcon.LoadFaceIcon(slot.faceIconParent, size);
        slot.deckCategory = category;
        if (size == KvFaceIcon.eSIZE.M) icon.ShowText(KvFaceIconText.ePATTERN.MIDDLE);
        // Captures the slot and not its index, which is still 0 here and gets its value in
        // SetAssingment.
        icon.SetClickUp(() => onFaceIconClicked(slot.assingmentIndex));
        icon.SetKizunaClickUp(slot.CbKizuna);
        icon.SetHold(() =>
        {
            if (!KvUIManager.IsDialogExistOnScreen()) KvDialogIdolDetail.Open(icon, category);
        });
        return slot;
    }

    public KvFaceIcon GetFaceIcon() => faceIcon;

    /// <summary>In place of the list of her bonds.</summary>
    public void OnKizunaClick(Action<KvUserCard>? callback) => onKizunaClick = callback;

    public void SetAssingment(KvUserDeck pDeck, int sSlot)
    {
        deck = pDeck;
        assingmentIndex = sSlot;
        Refresh();
    }

    public virtual void Refresh()
    {
        // OnEnabled can call this before SetAssingment; with no deck yet, nothing is drawn.
        if (deck?.GetCard(assingmentIndex) is not { } card) return;
        bool isMain = assingmentIndex < KvUserDeck.DefaultMaxCardCount;
        // The flag is true for the centre slot alone, and for no slot of a MyDesk deck.
        faceIcon.SetCardData(card, assingmentIndex == KvUserDeck.CenterPositionIndex && deckCategory != KvUserDecks.Category.MyDesk);
        // The icon has received the unset card by now; the marks below are for a real card.
        if (card.IsNotSet()) return;
        faceIcon.SetLimitBreakIconActive(isMain);
        if (deckCategory == KvUserDecks.Category.Marathon) faceIcon.SetSpecialIcon(KvEventContainer.I.GetInSessionEvent() is not null);
        if (deckCategory == KvUserDecks.Category.ZorviLive && isMain) faceIcon.SetConditionIcon(card.GetAgencyCondition());
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>
    /// The icon is null until Load has assigned it, hence the check. Refresh gives the card to the
    /// icon again when the slot is enabled.
    /// </summary>
    protected override void OnDisabled() => faceIcon?.UnloadSprite();

    private void CbKizuna()
    {
        var card = deck!.GetCard(assingmentIndex);
        if (onKizunaClick is not null) onKizunaClick(card);
        else KvDialogKizunaList.Open(card.GetMasterCard().characterId, deck);
    }
}
