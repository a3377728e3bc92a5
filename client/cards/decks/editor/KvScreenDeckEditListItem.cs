/*
 * Fills a page of the editor with slots. AddSlot ties each slot to the editing deck at the page's
 * own index and remembers the icon of the centre, which the tutorial asks for later. A click on a
 * slot leads to the editor's idol list.
 */
namespace Troupe.Client;

/// <summary>One deck of the editor.</summary>
public class KvScreenDeckEditListItem : KvDeckPageBase
{
    private KvFaceIcon? centerIdolFaceIcon;

    protected override bool ShowsTen => KvScreenDeckEdit.I!.ShouldDisplay10People();

    public KvFaceIcon? GetCenterIdolFaceIcon() => centerIdolFaceIcon;

    protected override void AddSlot(int sSlot, KvFaceIcon.eSIZE eSize, SceneObject pParent)
    {
        var editor = KvScreenDeckEdit.I!;
        var card = KvScreenDeckEditAssignmentCard.Load(eSize, pParent, editor.GetDeckCategory(), CbSlotClicked);
        card.SetAssingment(editor.GetEditingDecks()[item.itemIndex], sSlot);
        card.OnKizunaClick(editor.ShowViewMode);
        if (sSlot == KvUserDeck.CenterPositionIndex) centerIdolFaceIcon = card.GetFaceIcon();
    }

    private void CbSlotClicked(int slot)
    {
        bool isBusy = KvUIManager.IsDialogExistOnScreen() || item.IsMoved() || KvScreenDeckEdit.IsTweening()
            || KvScreenDeckEdit.IsSwiping();
        // The tutorial's click passes even during a movement: the guide disables the centre's
        // button on that click, so a dropped one could not be repeated.
        if (KvTutorialManager.IsInTutorial() || !isBusy) KvScreenDeckEdit.I?.CbGoToIdolList_SingleSelect(slot);
    }
}
