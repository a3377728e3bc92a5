/*
 * Draws one idol and turns her position or a tap into a choice for the strip. In the ring, OnFrame
 * measures the distance to the slot and reports on arrival, and a tap only starts the movement
 * that ends there; in the row, a tap reports directly. The strip's static instance must exist
 * before an item starts.
 */
namespace Troupe.Client;

/// <summary>An idol in the strip. In the ring she chooses herself when she comes to the slot.</summary>
public class KvScreenIdolFileSelectItem : Component
{
    private const float c_CENTER_TOLERANCE = 0.1f, c_MOVE_DURATION = 0.1f;

    [Set] public KvScrollItem thisItem;
    [Set] public Image idolImage;
    [Set] public Graphic frameImage;
    [Set] public KvButtonFast thisButton;

    private KvMasterCharacter? masterCharacter;
    private float itemPosition;
    private bool centerd;

    private static KvScreenIdolFileFooterView Footer => KvScreenIdolFileFooterView.I!;

    public void SetItem(KvMasterCharacter pIdol) => (masterCharacter = pIdol).GetSpriteThumbnailNormal(idolImage.Expect(true), false);

    public void SetFrameActive(KvMasterCharacter pIdol) => frameImage.Enabled = pIdol == masterCharacter;

    protected override void OnStarted()
    {
        if (Footer.IsLoop() && thisItem.itemIndex >= 0) Footer.SetItem(this, thisItem.itemIndex);
        thisButton.OnClickUp(CbItemClick);
        thisButton.Enabled = true;
    }

    protected override void OnFrame()
    {
        if (!Footer.IsLoop() || masterCharacter is null) return;
        bool wasCentered = centerd;
        // Counted in strides from the slot: an item one stride left of the middle, with the slot
        // two left of it, gets -1 + 2 = 1, one place to the slot's right.
        itemPosition = thisItem.GetPosInContentSpace().X / Footer.Stride + Footer.GetSelectedPosFromCenter();
        // Nobody counts as centred while ringAnim plays, so idols who merely pass the slot are not
        // chosen.
        frameImage.Enabled = centerd = !Footer.ringAnim.isPlaying && MathF.Abs(itemPosition) < c_CENTER_TOLERANCE;
        if (centerd && !wasCentered) Footer.SetSelectedIdol(masterCharacter, true);
    }

    private void CbItemClick()
    {
        if (!Footer.IsLoop())
        {
            Footer.SetSelectedIdol(masterCharacter!, true);
            return;
        }
        var parentList = Footer.idolLoopList;
        var animPlayer = Footer.ringAnim;
        if (thisItem.IsMoved() || centerd || animPlayer.isPlaying) return;
        var start = new Vector4(animPlayer.Object.LocalPosition, 0);
        // Snapping is off during the move, so that it does not pull against the animation.
        parentList.isSnapItem = false;
        animPlayer.animKeys =
        [
            new()
            {
                theObject = animPlayer.Object, animType = KvAnimPlayer.eANIMTYPE.MOVE, animDuration = c_MOVE_DURATION,
                tweenFrom = start, tweenTo = start with { X = start.X - itemPosition * Footer.Stride },
            },
        ];
        animPlayer.SetOnEndAll(() => parentList.isSnapItem = true);
        animPlayer.PlayAll();
    }
}
