/*
 * Holds one role, the idol cast in it and her item in the other row. A tap goes to the shared
 * state object, which decides what it means and calls back to change the data and the look. The
 * setters alone redraw nothing: the new idol is visible only after AcceptSelectItem.
 */
namespace Troupe.Client;

/// <summary>A role in the cast picker, with the idol who has been given it.</summary>
public sealed class KvDramaOnStageSelectCastItem : Component, KvIDramaOnStageSelectItem, INameScope
{
    [Set] private SceneObject charaIconObject, selectingLabel;
    [Set] private Image characterIcon;
    [Set] private Text castName;
    [Set] private Box selectedFrame;

    private Color defaultSelectedFrameColor;
    private KvMasterDramaOnStageCast masterCast = null!;
    private KvMasterCharacter? masterCharacter;
    private KvIDramaOnStageSelectItem? pairItem;

    public void Init(KvMasterDramaOnStageCast cast, KvDramaOnStageSelectCastState stateManager)
    {
        masterCast = cast;
        castName.Content = cast.name;
        // Read before any pick can whiten the frame, since SelectCancel restores this value.
        defaultSelectedFrameColor = selectedFrame.Color;
        charaIconObject.Active = selectingLabel.Active = false;
        Get<KvButtonFast>()!.OnClickUp(() => stateManager.SetSelectItem(this));
    }

    public KvMasterDramaOnStageCast GetMasterCast() => masterCast;

    /// <summary>Only for a role that has an idol.</summary>
    public KvDramaOnStageCastingData GetCastVoteData() => new(masterCharacter!, masterCast);

    public void SelectItem()
    {
        selectedFrame.Color = Color.White;
        selectingLabel.Active = true;
    }

    public void SelectCancel()
    {
        selectedFrame.Color = defaultSelectedFrameColor;
        selectingLabel.Active = false;
    }

    public void AcceptSelectItem()
    {
        // Settling also ends a pick, so the frame and label are reset before the icon is brought
        // in line with masterCharacter. For a vacated role that is null: the icon is hidden and no
        // thumbnail is requested.
        SelectCancel();
        charaIconObject.Active = masterCharacter is not null;
        masterCharacter?.GetSpriteThumbnailNormal(characterIcon.Expect(), false);
    }

    public KvIDramaOnStageSelectItem? GetPairItem() => pairItem;

    public void SetPairItem(KvIDramaOnStageSelectItem? item)
    {
        // An attempt to pair the item with itself is ignored and the old pair stays; null passes
        // and clears it.
        if (!ReferenceEquals(item, this)) pairItem = item;
    }

    public KvMasterCharacter? GetMasterCharacter() => masterCharacter;

    public void SetMasterCharacter(KvMasterCharacter? masterCharater) => masterCharacter = masterCharater;
}
