/*
 * Shows the dress at one grid index and reports a tap on it to the parent dialog. Initialize links
 * item and dialog and creates the icon; SetIcon then redraws whenever the scroll index changes,
 * and UpdateIcon repeats it after a choice.
 */
namespace Troupe.Client;

/// <summary>One dress to choose.</summary>
public class KvScrollCostumeItem : Component
{
    [Set] public KvScrollItemFast scrollItem;
    [Set] public SceneObject iconParent, selectedLabel;
    [Set] public Text descriptionText;
    [Set] public KvButtonFast selectButton;

    private KvDialogLiveCostumeChange parentDialog;
    private KvLiveCostumeIcon costumeIcon;
    private int costumeIndex;

    /// <summary>
    /// Meant to run once per item: each call creates another icon and adds SetIcon to the callback
    /// again.
    /// </summary>
    public void Initialize(KvDialogLiveCostumeChange dialog, int gridIndex)
    {
        parentDialog = dialog;
        costumeIcon = KvLiveCostumeIcon.Create(iconParent, true);
        // Keeps the icon from catching touches meant for the button.
        costumeIcon.SetRayCastTarget(false);
        selectButton.OnClickUp(CbOnClickSelect);
        scrollItem.cb_OnItemIndexChanged += SetIcon;
        SetIcon(gridIndex);
    }

    public void UpdateIcon() => SetIcon(costumeIndex);

    public void SetIcon(int index)
    {
        // Remembers the index even if it has no dress, so UpdateIcon and a tap use the latest one.
        var costume = parentDialog.GetLiveCostume(costumeIndex = index);
        Object.Active = costume is not null;
        if (costume is null) return;
        bool isSelected = selectedLabel.Active = costume.id == parentDialog.GetCurrentCostume()?.id;
        descriptionText.Content = costume.GetMasterCharacterLiveCostume()?.name ?? "";
        costumeIcon.SetData(costume);
        costumeIcon.SetImageColor(isSelected ? parentDialog.selectedColor : Color.White);
        costumeIcon.ToggleSelectFrame(isSelected);
        selectButton.SetEnabled(!isSelected);
    }

    private void CbOnClickSelect()
    {
        // Ignores the end of a scroll and a tap on the dress already worn.
        if (!scrollItem.IsMoved() && !selectedLabel.Active) parentDialog.CloseDialog(costumeIndex);
    }
}
