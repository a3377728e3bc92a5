namespace Troupe.Client;

/// <summary>
/// A list of any length with a handful of items: one that has left the view goes on to an entry on the other side and
/// says so (<see cref="KvScrollItemFast.cb_OnItemIndexChanged"/>).
/// </summary>
public class KvScrollListFast : KvScrollList
{
    /// <summary>Enough items to fill the view and one more.</summary>
    public int itemPoolingNum = 8;

    protected int finalItemPoolingNum, mbrInitialIndex;
    private Vector2 prevScrollValue;
    private bool mbrMustCatchUp;

    /// <summary>Without the control no item would ever move on, and the list would be empty after its first few.</summary>
    public KvScrollListFast() => useActiveControl = true;

    /// <summary>A dialog that begins to pop up has no size yet, and then no item's place can be judged.</summary>
    private bool HasSize => Object.WorldScale is { X: not 0, Y: not 0 };

    protected override void OnStarted()
    {
        base.OnStarted();
        if (theScrollRect != null) theScrollRect.Changed += cbScrollValueChanged;
    }

    protected override void OnDestroyed()
    {
        if (theScrollRect != null) theScrollRect.Changed -= cbScrollValueChanged;
    }

    protected override void OnFrame()
    {
        UpdateSnaps();
        if (!mbrMustCatchUp || !HasSize) return;
        mbrMustCatchUp = false;
        cbScrollValueChanged(theScrollRect!.NormalizedPosition);
    }

    public override void Create(int sInitialIndex)
    {
        SetInitialIndex(sInitialIndex);
        CreateList(sInitialIndex);
    }

    /// <summary>Where the pool begins, so that it never reaches beyond the last entry.</summary>
    public virtual void SetInitialIndex(int sInitialIndex) =>
        mbrInitialIndex = Math.Clamp(sInitialIndex, 0, Math.Max(GetCreateItemCount() - itemPoolingNum, 0));

    protected override void CreateScrollGroup(KvScrollGroup.eSCROLLTYPE eScrollType)
    {
        int last = Math.Max(0, GetCreateItemCount() - itemPoolingNum);
        if (mbrInitialIndex >= last) mbrInitialIndex = last;
        else if (mbrInitialIndex > 0)
        {
            // One more stands before the first that is seen.
            mbrInitialIndex--;
            itemPoolingNum++;
        }
        var group = AddGroup<KvScrollGroupFast>("Group_0 <MAIN>");
        group.Init(mbrInitialIndex);
        finalItemPoolingNum = Math.Min(GetCreateItemCount(), itemPoolingNum);
        group.CreateListItems(finalItemPoolingNum, eScrollType, spacePerItem);
        mbrMainGroup = group;
    }

    public void cbScrollValueChanged(Vector2 value)
    {
        if (!useActiveControl) return;
        mbrMustCatchUp = !HasSize;
        if (mbrMustCatchUp) return;
        MoveItems(value - prevScrollValue);
        prevScrollValue = value;
    }

    /// <summary>Jumps to a normalised position, with the items in place at once.</summary>
    public void SetScrollValue(Vector2 scrollPosition)
    {
        if (theScrollRect == null) return;
        prevScrollValue = theScrollRect.NormalizedPosition;
        theScrollRect.NormalizedPosition = scrollPosition;
        MoveItems(scrollPosition - prevScrollValue);
    }

    private void MoveItems(Vector2 scrollDelta)
    {
        if (mbrMainGroup == null) return;
        GetWorldSpaceAABB(out var min, out var max);
        var info = new KvScrollListFast_ChangedInfo
        {
            vViewAreaMin = min, vViewAreaMax = max, sPageNum = activePageNum, spacePerItem = spacePerItem,
            isHorizontal = mbrMainGroup.GetScrollType() == KvScrollGroup.eSCROLLTYPE.HORIZONTAL,
            itemPoolingNum = finalItemPoolingNum, itemNum = GetCreateItemCount(), scrollDelta = scrollDelta,
        };
        foreach (var item in mbrMainGroup.GetItemList()) ((KvScrollItemFast)item).ProcessPoolingControl(info);
    }
}
