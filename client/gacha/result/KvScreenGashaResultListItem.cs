/*
 * Shows one drawn card in the result row: its face icon, a new mark, a limit break mark and a
 * light. The result screen sets the marks and then the card as it fills the row, and the light is
 * started and polled afterwards. The active state of the limit break mark doubles as the flag that
 * PlayAnimation reads. A long press on the face icon comes back through CbHold to the result
 * screen.
 */
namespace Troupe.Client;

/// <summary>A drawn card with its marks. Held down, it leads to its detail.</summary>
public class KvScreenGashaResultListItem : Component
{
    /// <summary>A finger that has wandered further is scrolling.</summary>
    private const float s_DragDistance = 50;

    [Set] public KvScrollItem item;
    [Set] public SceneObject objFaceIconRoot, objLimitBreakRoot, objNewRoot, limitBreakMax;
    [Set] public Text limitBreackCount;
    [Set] public ClipPlayer cardLightAnimation;

    private KvUserCard? cardData;
    private KvFaceIcon? faceIcon;
    private Vector2 dragStartPos;

    public void SetCardData(KvUserCard pCard)
    {
        cardData = pCard;
        faceIcon = KvFaceIcon.LoadFaceIconL(objFaceIconRoot);
        faceIcon.SetCardData(pCard);
        faceIcon.SetHold(CbHold);
        faceIcon.SetSelected(false);
        faceIcon.SetKizunaButtonActive(false);
        faceIcon.ShowText(KvFaceIconText.ePATTERN.FULL);
    }

    public KvUserCard? GetCardData() => cardData;

    public ulong GetID() => cardData?.id ?? 0;

    /// <summary>
    /// Shows either the number or the max mark: 2 of 4 shows "2", 4 of 4 hides the number and shows
    /// the mark.
    /// </summary>
    public void SetLimitBreak(int count, int max)
    {
        limitBreackCount.Content = $"{count}";
        objLimitBreakRoot.Active = true;
        limitBreackCount.Object.Active = count < max;
        limitBreakMax.Active = count >= max;
    }

    public void SetNew() => objNewRoot.Active = true;

    /// <summary>Only an SR or SSR whose limit is broken lights up.</summary>
    public void PlayAnimation()
    {
        if (!objLimitBreakRoot.Active || cardData!.GetMasterCard().rarity < (int)KvDef.eRARITY.SR) return;
        cardLightAnimation.Object.Active = true;
        cardLightAnimation.Play();
    }

    public void DisableAnimation() => cardLightAnimation.Object.Active = false;

    /// <summary>
    /// A light that was never switched on counts as ended, so cards that PlayAnimation passes over
    /// hold up no wait.
    /// </summary>
    public bool IsEndAnimation() => !cardLightAnimation.Object.Active || !cardLightAnimation.IsPlaying;

    public void SwitchDisplay() => faceIcon?.SwitchDisplay();

    protected override void OnFrame()
    {
        if (Input.PointerPressed()) dragStartPos = Input.PointerPosition;
    }

    private void CbHold()
    {
        // The hold is dropped only if the item has moved and the pointer is more than 50 from
        // where it was pressed; a drift of 30 still opens the detail.
        if (!item.IsMoved() || Vector2.Distance(dragStartPos, Input.PointerPosition) <= s_DragDistance)
            KvScreenGashaResult.I!.HoldItem(this);
    }
}
