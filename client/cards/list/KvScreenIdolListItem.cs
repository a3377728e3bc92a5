namespace Troupe.Client;

/// <summary>A cell of the idol list. It shows one entry after another as the list moves, and hands touches on to the list.</summary>
public class KvScreenIdolListItem : Component
{
    private const float c_fFaceIcon_Scale = 0.921f;

    /// <summary>A finger that has gone further than this, in pixels, is scrolling and not holding.</summary>
    private const float s_DragDistance = 50;

    [Set] public KvScrollItemFast item;
    [Set] public SceneObject content, faceIconParent, removeIdol;
    [Set] public KvFaceIcon.eSIZE eIconSize = KvFaceIcon.eSIZE.M;
    [Set] public KvButtonFast buttonRemoveIdol;

    private KvFaceIcon? faceIcon;
    private Vector2 dragStartPos;

    public KvIdolDataSet? Entry { get; internal set; }

    /// <summary>False for the odd cell in the last column.</summary>
    internal bool Shown { get => content.Active; set => content.Active = value; }

    public void SetUserCard(KvUserCard? pUserCard) => faceIcon!.SetCardData(pUserCard);

    public void SetRemoveButtonEnable(bool bIsActive)
    {
        faceIconParent.Active = !bIsActive;
        removeIdol.Active = bIsActive;
    }

    public void SetSelected(bool bSelected) => faceIcon!.SetSelected(bSelected);

    public void SetBadge(bool bActive, int sNum) => faceIcon!.SetBadge(bActive, Math.Max(0, sNum));

    public void SetGray(bool bIsGray) => faceIcon!.SetGray(bIsGray);

    public void SetCondition(KvDef.eZORVI_LIVE_CONDITION eCondition) => faceIcon!.SetConditionIcon(eCondition);

    public void SetSpecialIcon() => faceIcon!.SetSpecialIcon(true);

    public void SwitchDisplay() => faceIcon!.SwitchDisplay();

    internal void Unbind()
    {
        Entry?.RemoveBindComponent(this);
        Entry = null;
        faceIcon?.UnloadSprite();
    }

    protected override void OnStarted()
    {
        var list = KvScreenIdolList.I!;
        faceIcon = KvFaceIcon.LoadFaceIcon(faceIconParent, eIconSize);
        faceIcon.SetScale(c_fFaceIcon_Scale);
        // Also where the remove entry stands now: every cell switches its display with the others.
        if (eIconSize > KvFaceIcon.eSIZE.S) faceIcon.ShowText(KvFaceIconText.ePATTERN.FULL);
        faceIcon.SetClickUpSoundON(false);
        faceIcon.SetClickUp(() =>
        {
            if (item.IsMoved() || faceIcon.IsGray() || KvUIManager.IsDialogExistOnScreen()) return;
            if (list.mbrSwitchListItem.IsSwitchOutAnimPlaying()) return;
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
            list.ClickItem(this);
        });
        faceIcon.buttonFaceIcon.OnClickDown(() => dragStartPos = Input.PointerPosition);
        faceIcon.SetHold(() =>
        {
            if (!item.IsMoved() || Vector2.Distance(dragStartPos, Input.PointerPosition) <= s_DragDistance) list.HoldItem(faceIcon);
        });
        faceIcon.SetKizunaClickUp(() => list.StartViewMode(faceIcon.GetUserCard()!));
        buttonRemoveIdol.OnClickUp(list.RemoveIdol);
        item.cb_OnItemIndexChanged = index => list.SetItem(index, this);
        list.SetItem(item.itemIndex, this);
    }

    /// <summary>While the other list showed, she may have changed her costume there.</summary>
    protected override void OnEnabled() => faceIcon?.Reload();

    protected override void OnDestroyed() => Unbind();
}
