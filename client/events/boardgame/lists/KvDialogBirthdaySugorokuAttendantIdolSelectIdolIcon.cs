/*
 * Draws one character's face icon in the selection dialog and passes taps on it to the dialog.
 * SetButtonCallback creates the icon that SetCharacter then changes, so it has to run before a
 * character is set.
 */
namespace Troupe.Client;

/// <summary>A chibi's face: a silhouette until the player has met her, grey while she walks already or is being celebrated.</summary>
public class KvDialogBirthdaySugorokuAttendantIdolSelectIdolIcon : KvDialogUnitIdolSelectIdolIconBase
{
    [Set] private SceneObject iconParent, selectedFrame;

    private KvChibiCharaFaceIcon faceIcon = null!;

    public override void SetCharacter(KvMasterCharacter? character)
    {
        base.SetCharacter(character);
        Object.Active = character is not null;
        // An empty place is only hidden; the icon keeps its last face, which is replaced when a
        // character is set again.
        if (character is null) return;
        bool isSelected = selectedFrame.Active = domain.IsCharacterSelected(character);
        bool isSelectable = domain.IsCharacterSelectable(character), isGray = isSelected || domain.IsCharacterGrayout(character);
        faceIcon.LoadChibiChara(character.masterCharacterId);
        faceIcon.SetSelectedMaskVisible(isSelected);
        faceIcon.SetChibiCharaVisibleAsSilhouette(!isSelectable);
        faceIcon.SetGrayout(isGray);
        // A selected character is grey too, so she cannot be tapped here a second time.
        faceIcon.SetInteractable(isSelectable && !isGray);
    }

    protected override void SetButtonCallback(Action<KvMasterCharacter?> select)
    {
        faceIcon = KvChibiCharaFaceIcon.Create(iconParent);
        // The character is read at the tap, not now, so one registration serves whoever the icon
        // shows later.
        faceIcon.OnClickUp(() => select(currentCharacter));
    }
}
