/*
 * Fills one row of the costume dialog with a member's face and costume, and passes hold and click
 * on to the actions given by the dialog; an empty slot gets neither.
 */
namespace Troupe.Client;

/// <summary>A member of a deck and her live costume.</summary>
public class KvDialogDeckAssignmentsCostumeChangeListItem : Component, INameScope
{
    [Set] public KvFaceIcon.eSIZE faceIconSize = KvFaceIcon.eSIZE.M;
    [Set] public SceneObject faceIconParent, liveCostumeIconParent;

    public void Initialize(KvUserDeckAssignment assignment, Action onHold, Action onCostumeClicked)
    {
        var card = assignment.FindUserCard();
        var icon = KvFaceIcon.LoadFaceIcon(faceIconParent, faceIconSize);
        icon.SetPlusImageActive(false);
        icon.SetCardData(card);
        if (card.IsNotSet()) return;
        icon.SetHold(onHold);
        icon.SetKizunaButtonActive(false);
        icon.SetLimitBreakIconActive(false);

        // The costume assigned in this deck goes before the card's default one. With neither there
        // is no costume icon, and so nothing to click.
        if ((assignment.FindUserCharacterLiveCostume() ?? card.GetDefaultLiveCostume()) is not { } worn) return;
        var costume = KvLiveCostumeIcon.Create(liveCostumeIconParent, false);
        costume.SetData(worn);
        costume.DisplayPossessionCostumeNum(card);
        costume.SetClickUp(onCostumeClicked);
    }
}
