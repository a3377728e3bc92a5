/*
 * Handles a click on a card while a deck is edited. ClickDown_Single first checks that the idol
 * has no other slot, then asks through the change dialog for a card from outside the deck, or
 * through the replace dialog for one already in it. A confirmed choice goes to the caller through
 * cbIdolDecided, as does a removal, which sends an empty card. The slot and deck come from
 * parameter, shared with the rest of the class.
 */
namespace Troupe.Client;

// Choosing the card for a slot, and the two rules of decks: nobody twice, and never an empty centre. The desk knows neither.
public partial class KvScreenIdolList
{
    private KvUserCard? SlotCard => parameter.sCardIndex < 0 ? null : parameter.pCurrentUserDeck?.GetCard(parameter.sCardIndex);

    private bool HasRules => parameter.eDeckCategory != KvUserDecks.Category.MyDesk;

    public void RemoveIdol()
    {
        if (Validation_RemoveCenterCard(SlotCard, bIsSlotBlank: true)) parameter.cbIdolDecided?.Invoke(new KvUserCard());
    }

    private int SlotOf(KvUserCard card) =>
        Array.FindIndex(parameter.pCurrentUserDeck?.GetCards() ?? [], other => other.id == card.id);

    private void ClickDown_Single(KvIdolDataSet chosen)
    {
        var card = chosen.pUserCard!;
        // The card now in the slot. A blank slot, or choosing the card that already stands there,
        // gives an entry without a card.
        var before = mbrIdolDataSetsAll.Find(entry => entry != chosen && entry.pUserCard?.id == SlotCard!.id) ?? new(null, false);
        if (!Validation_SameCharacter(chosen)) return;
        // Selected means that the card already has a slot, so the other branch is a move. If the
        // target slot holds nobody, the card's old place is left empty, which the centre must not
        // be.
        if (!chosen.IsSelected())
        {
            KvDialogIdolChange.SetInputParam(before, chosen);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.IDOL_CHANGE);
            AwaitDecision(KvDialogIdolChange.I);
        }
        else if (Validation_RemoveCenterCard(card, bIsSlotBlank: before.pUserCard is null))
        {
            KvDialogIdolReplace.SetInputParam(before.pUserCard, card);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.IDOL_REPLACE);
            AwaitDecision(KvDialogIdolReplace.I);
        }

        void AwaitDecision(KvDialogIdolDecisionBase? dialog) => dialog?.SetOnPopDownEnd(() =>
        {
            // Cancelling leaves bIsDecide false, and the caller hears nothing.
            if (dialog.bIsDecide) parameter.cbIdolDecided?.Invoke(card);
        });
    }

    /// <summary>Fails if another card of the same idol has another slot, and offers to take that one out.</summary>
    private bool Validation_SameCharacter(KvIdolDataSet chosen)
    {
        if (!HasRules) return true;
        var deck = parameter.pCurrentUserDeck!;
        // The edited slot is skipped because its card is replaced anyway. With no match the result
        // is -1 and the choice may go on.
        int slot = Enumerable.Range(0, deck.CardCount).LastOrDefault(i => i != parameter.sCardIndex && IsOtherSelf(deck.GetCard(i)), -1);
        if (slot < 0) return true;

        var other = deck.GetCard(slot);
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(KvLocalizeCode.c_IDOLLIST__DIALOG_TITLE),
            KvLocalizeManager.Format(KvLocalizeCode.c_IDOLLIST__ALERT_SAME_CARD, other.GetOneLinedName(),
                chosen.pUserCard!.GetOneLinedName()));
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvDialogCommonWindowBase.Close();
            if (slot == KvUserDeck.CenterPositionIndex)
            {
                ShowCenterAlert();
                return;
            }
            // Freeing the slot comes first: the repeated call checks again and would otherwise
            // find the same card and ask once more. The entries are not rebuilt, so the marks are
            // taken off by hand.
            deck.UnsetCard(slot);
            var left = mbrIdolDataSetsAll.Find(entry => entry.GetUserCardID() == other.id);
            left?.SetSelected(false);
            left?.SetBadge(false, -1);
            ClickDown_Single(chosen);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
        // Returned before the player has answered; the OK button starts the choice over.
        return false;

        bool IsOtherSelf(KvUserCard card) =>
            !card.IsNotSet() && card.id != chosen.GetUserCardID() && card.GetMasterCard().characterId == chosen.GetCharacterID();
    }

    /// <summary>Fails if the card would leave the centre with nobody to take her place.</summary>
    private bool Validation_RemoveCenterCard(KvUserCard? card, bool bIsSlotBlank)
    {
        if (card is null || !HasRules || !bIsSlotBlank || SlotOf(card) != KvUserDeck.CenterPositionIndex) return true;
        ShowCenterAlert();
        return false;
    }

    private static void ShowCenterAlert()
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_IDOLLIST__DIALOG_TITLE, KvLocalizeCode.c_IDOLLIST__ALERT_REMOVE_CENTER);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
