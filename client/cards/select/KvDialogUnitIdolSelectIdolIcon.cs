/*
 * Draws one character in the selection dialog and lets a tap choose it. Initialize must have set
 * the domain before a character is shown, because the look and the button both follow from its
 * answers.
 */
namespace Troupe.Client;

/// <summary>An idol's face: marked when she is chosen, dimmed when she cannot be.</summary>
public class KvDialogUnitIdolSelectIdolIcon : KvDialogUnitIdolSelectIdolIconBase
{
    [Set] public KvButtonFast btnSelect;
    [Set] public Image imgIdolThumb;
    [Set] public SceneObject marker;
    [Set] public Color highlight = Color.White, disabledColor = Color.White;

    public override void SetCharacter(KvMasterCharacter? character)
    {
        base.SetCharacter(character);
        Object.Active = character is not null;
        if (character is null) return;
        character.GetSpriteThumbnailNormal(imgIdolThumb.Expect(), false);
        bool isSelected = marker.Active = domain.IsCharacterSelected(character), isSelectable = domain.IsCharacterSelectable(character);
        // The chosen icon is disabled as well, so a tap cannot choose her again.
        btnSelect.SetEnabled(isSelectable && !isSelected);
        imgIdolThumb.Color = isSelected ? highlight : isSelectable ? Color.White : disabledColor;
    }

    /// <summary>
    /// Reads currentCharacter at the tap, so one registration serves whichever character is shown
    /// later.
    /// </summary>
    protected override void SetButtonCallback(Action<KvMasterCharacter?> select) => btnSelect.OnClickUp(() => select(currentCharacter));
}
