/*
 * Holds one idol and the role item she is paired with, and draws her as free, picked or assigned.
 * Taps go to the shared state object, which calls back into SelectItem, SelectCancel or
 * AcceptSelectItem. SelectItem can itself send a second tap, so it and SetSelectItem run nested.
 */
namespace Troupe.Client;

/// <summary>An idol in the cast picker. Picking one who has a role takes her off it.</summary>
public sealed class KvDramaOnStageSelectCharacterItem : Component, KvIDramaOnStageSelectItem, INameScope
{
    public Color selectedColor = new(128 / 255f, 128 / 255f, 128 / 255f, 1);

    [Set] private Image iconIdol;
    [Set] private Box iconBg, selectFrame;
    [Set] private Text idolName;
    [Set] private SceneObject labelImage, selectingLabel, selectedLabel;

    private Color selectFrameDefaultColor;
    private KvMasterCharacter? masterCharacter;
    private KvIDramaOnStageSelectItem? pairItem;
    private KvDramaOnStageSelectCastState stateManager = null!;

    public void Init(KvMasterCharacter character, KvDramaOnStageSelectCastState state)
    {
        masterCharacter = character;
        stateManager = state;
        selectFrameDefaultColor = selectFrame.Color;
        idolName.Content = character.name;
        character.GetSpriteThumbnailNormal(iconIdol.Expect(), false);
        labelImage.Active = false;
        Get<KvButtonFast>()!.OnClickUp(() => state.SetSelectItem(this));
    }

    public void SelectItem()
    {
        Show(isPicked: true, isAssigned: false);
        if (pairItem is null) return;
        // Vacate clears only the role's side of the pair, so her own side is cleared next. That
        // must happen before the nested tap: it may call SelectItem again, which returns early
        // only when pairItem is null.
        KvDramaOnStageSelectCastState.Vacate(pairItem);
        pairItem = null;
        // If nothing was picked before, the state already holds her, so this second tap cancels
        // the pick and she ends up free. If another idol was picked, it moves the pick to her and
        // she ends up free and picked.
        stateManager.SetSelectItem(this);
    }

    /// <summary>
    /// Whether she still looks assigned depends on pairItem, so a caller that takes her role away
    /// must clear the pair first.
    /// </summary>
    public void SelectCancel() => Show(isPicked: false, isAssigned: pairItem is not null);

    public void AcceptSelectItem() => Show(isPicked: false, isAssigned: true);

    public KvIDramaOnStageSelectItem? GetPairItem() => pairItem;

    public void SetPairItem(KvIDramaOnStageSelectItem? item)
    {
        if (!ReferenceEquals(item, this)) pairItem = item;
    }

    public KvMasterCharacter? GetMasterCharacter() => masterCharacter;

    /// <summary>Does nothing: the item keeps the idol for whom it was made.</summary>
    public void SetMasterCharacter(KvMasterCharacter? masterCharater) { }

    private void Show(bool isPicked, bool isAssigned)
    {
        selectFrame.Color = isPicked ? Color.White : selectFrameDefaultColor;
        iconIdol.Color = iconBg.Color = isAssigned ? selectedColor : Color.White;
        labelImage.Active = isPicked || isAssigned;
        selectingLabel.Active = isPicked;
        selectedLabel.Active = isAssigned;
    }
}
