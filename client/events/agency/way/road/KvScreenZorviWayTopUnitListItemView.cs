namespace Troupe.Client;

/// <summary>A unit's logo in the ring; grey while none of her idols is scouted.</summary>
public sealed class KvScreenZorviWayTopUnitListItemView : Component
{
    [Set] public KvButtonFast thisButton;
    [Set] public KvScrollItem thisItem;
    [Set] public Image unitImage;
    [Set] public SceneObject selectedBg, selectedFrame, gift;
    public Color gray = Color.White;

    public void SetOnClickUp(Action<KvScreenZorviWayTopUnitListItemView> onClickUp) => thisButton.OnClickUp(() => onClickUp(this));

    public void SetUnitImage(KvMasterUnit pUnit, bool bHasUnitIdol) => pUnit.GetSpriteLogo(logo =>
    {
        if (IsDestroyed) return;
        unitImage.Sprite = logo;
        unitImage.Color = bHasUnitIdol ? Color.White : gray;
    });

    /// <summary>The sign that a reward waits for one of her idols.</summary>
    public void SetGift(bool isWaiting) => gift.Active = isWaiting;

    public bool IsMove() => thisItem.IsMoved();

    public Vector3 GetPositionInContentSpace() => thisItem.GetPosInContentSpace();

    public int GetItemIndex() => thisItem.itemIndex;

    public void SetSelected(bool bIsSelect) => selectedBg.Active = selectedFrame.Active = bIsSelect;

    public bool GetIsSelected() => selectedFrame.Active;
}
