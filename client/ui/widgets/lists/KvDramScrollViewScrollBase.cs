namespace Troupe.Client;

/// <summary>
/// Turns a vertical list without gaps into a wheel whose middle item is the chosen one. The screen calls
/// <see cref="InitScrollData"/>, creates the list, sets the position, and then calls <see cref="UpdateScrollView"/> once
/// per frame.
/// </summary>
public class KvDramScrollViewScrollBase : Component
{
    [Set] public ScrollView scrollRect;
    [Set] public KvScrollList scrollList;

    /// <summary>Slower than this, the list comes to rest on an item; faster, it runs free.</summary>
    public float snapItemBorderVelocity;

    protected bool isScrollMoving, isScrollTop, isScrollBottom;
    private readonly KvValueAnimator mbrValueAnimator = new();
    private SceneObject mbrScrollContent;
    private KvScrollItem mbrScrollItem;

    private float ContentY
    {
        get => mbrScrollContent.LocalPosition.Y;
        set => mbrScrollContent.LocalPosition = mbrScrollContent.LocalPosition with { Y = value };
    }

    public void InitScrollData()
    {
        mbrScrollContent = scrollRect.Content!;
        mbrScrollItem = scrollList.itemToClone!;
    }

    /// <summary>Puts an item in the middle at once.</summary>
    public void SetScrollPosition(int sItemIndex) => ContentY = mbrScrollItem.heightY * (sItemIndex + 0.5f);

    /// <summary>Turns by one item, unless the wheel turns already or ends here.</summary>
    public void SelectNextScrollItem()
    {
        if (!isScrollBottom) Turn(mbrScrollItem.heightY);
    }

    public void SelectPrevScrollItem()
    {
        if (!isScrollTop) Turn(-mbrScrollItem.heightY);
    }

    private void Turn(float way)
    {
        if (!mbrValueAnimator.IsEnd() || isScrollMoving) return;
        mbrValueAnimator.Animate(ContentY, ContentY + way, 0.1f, KvAnimPlayer.eEASETYPE.EASE_OUT, 4);
    }

    public void UpdateScrollView()
    {
        mbrValueAnimator.MainUpdate();
        if (!mbrValueAnimator.IsEnd()) ContentY = mbrValueAnimator.GetResultFloat();
        float speed = MathF.Abs(scrollRect.Velocity.Y), half = mbrScrollItem.heightY / 2;
        scrollList.isSnapItem = speed < snapItemBorderVelocity;
        isScrollMoving = speed > 0.05f;
        isScrollTop = ContentY <= half + 1;
        isScrollBottom = ContentY >= mbrScrollContent.Height - half - 1;
    }
}
