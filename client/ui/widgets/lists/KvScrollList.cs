namespace Troupe.Client;

/// <summary>
/// Fills a scroll view with copies of one item, in a row or a column. Set <see cref="itemNumPerGroup"/>, call
/// <see cref="Create"/>, and let each item's own component show its <see cref="KvScrollItem.itemIndex"/>; create again
/// when the data have changed.
/// </summary>
public class KvScrollList : KvScrollListBase
{
    protected override void OnStarted()
    {
        if (autoCreateOnStart) Create(0);
    }

    protected override void OnFrame()
    {
        UpdateSnaps();
        UpdateActiveItems();
    }

    // ---- making the items --------------------------------------------------------------------------------

    /// <summary>Makes all items anew, with one of them at the near edge.</summary>
    public virtual void Create(int sInitialIndex) => CreateList(sInitialIndex);

    protected void CreateList(int sInitialIndex)
    {
        Destroy();
        if (theScrollRect == null || itemToClone == null) return;
        var view = theScrollRect;
        view.Stop();
        view.Movement = ScrollMovement.Elastic;
        mbrScrollContent = view.Content;
        if (mbrScrollContent is not { } content) return;
        var type = view.Horizontal ? KvScrollGroup.eSCROLLTYPE.HORIZONTAL : KvScrollGroup.eSCROLLTYPE.VERTICAL;
        Vector2 room = ComputeWidthHeightOfScrollView(), stride = Stride;
        if (type == KvScrollGroup.eSCROLLTYPE.HORIZONTAL)
        {
            content.Pivot = new Vector2(0, 0.5f);
            content.Size = new Vector2(stride.X * GetCreateItemCount() + spaceAtEnd, room.Y);
            content.LocalPosition = new Vector3(-room.X / 2 - stride.X * sInitialIndex, 0, 0);
        }
        else
        {
            content.Pivot = new Vector2(0.5f, 1);
            content.Size = new Vector2(room.X, stride.Y * GetCreateItemCount() + spaceAtEnd);
            content.LocalPosition = new Vector3(0, room.Y / 2 + stride.Y * sInitialIndex, 0);
        }
        CreateScrollGroup(type);
    }

    /// <summary>An item and the gap after it.</summary>
    protected Vector2 Stride => new(itemToClone!.widthX + spacePerItem, itemToClone.heightY + spacePerItem);

    protected virtual int GetCreateItemCount() => itemNumPerGroup;

    protected virtual void CreateScrollGroup(KvScrollGroup.eSCROLLTYPE eScrollType)
    {
        mbrMainGroup = AddGroup<KvScrollGroup>("Group_0 <MAIN>");
        mbrMainGroup.CreateListItems(GetCreateItemCount(), eScrollType, spacePerItem);
    }

    protected T AddGroup<T>(string pName) where T : KvScrollGroup
    {
        var group = new SceneObject(pName, mbrScrollContent).Add<T>();
        group.Object.LocalPosition = default;
        group.itemToClone = itemToClone;
        group.SetOnBeforeInit(PrepareItem);
        return group;
    }

    /// <summary>Runs for each new item before its own set-up.</summary>
    protected virtual void PrepareItem(KvScrollItem pItem) { }

    /// <summary>Takes all items away.</summary>
    public void Destroy()
    {
        if (mbrMainGroup != null) mbrMainGroup.DestroySelf();
    }

    /// <summary>The items in the order of their creation; null before there are any.</summary>
    public List<KvScrollItem>? GetScrollItems() => mbrMainGroup == null ? null : mbrMainGroup.GetItemList();

    // ---- places ------------------------------------------------------------------------------------------

    /// <summary>The item at the near edge. <see cref="Create"/> with it brings the list back to where it stands now.</summary>
    public int GetFirstIndex()
    {
        if (mbrScrollContent is not { } content || mbrMainGroup == null) return 0;
        Vector2 room = ComputeWidthHeightOfScrollView(), stride = Stride;
        float passed = mbrMainGroup.GetScrollType() == KvScrollGroup.eSCROLLTYPE.HORIZONTAL
            ? (-content.LocalPosition.X - room.X / 2) / stride.X : (content.LocalPosition.Y - room.Y / 2) / stride.Y;
        return Math.Clamp((int)MathF.Round(passed), 0, Math.Max(itemNumPerGroup - 1, 0));
    }

    /// <summary>For a list made with one of its last items first: it rests at its end at once, and does not spring back there.</summary>
    public void KeepWithinEnds() =>
        theScrollRect!.NormalizedPosition = Vector2.Clamp(theScrollRect.NormalizedPosition, default, Vector2.One);

    public Vector2 GetScrollRectWH() => Area.Size;

    // ---- each frame --------------------------------------------------------------------------------------

    /// <summary>Goes half of the way to the nearest item, unless a finger holds the list or it springs back by itself.</summary>
    public override void ProcessEX_Snap()
    {
        if (itemToClone == null || mbrMainGroup == null || mbrScrollContent == null || Input.PointerHeld()) return;
        var at = mbrScrollContent.LocalPosition;
        Vector2 half = GetScrollRectWH() / 2, length = mbrMainGroup.GetWidthHeight(), stride = Stride;
        if (mbrMainGroup.GetScrollType() == KvScrollGroup.eSCROLLTYPE.VERTICAL)
        {
            if (at.Y < 0 || at.Y > length.Y - half.Y) return;
            float to = NearestItem(at.Y, half.Y, stride.Y, CountStrides(at.Y - half.Y, stride.Y));
            if (to != at.Y) mbrScrollContent.LocalPosition = at with { Y = InterpValue(at.Y, to) };
        }
        else
        {
            if (at.X > -2 * half.X || at.X < -(length.X - half.X)) return;
            float to = NearestItem(at.X, -half.X, -stride.X, -CountStrides(at.X + half.X, stride.X));
            if (to != at.X) mbrScrollContent.LocalPosition = at with { X = InterpValue(at.X, to) };
        }
    }

    private float NearestItem(float now, float first, float stride, int index)
    {
        return ComputeClosestPoint([Place(index), Place(index - 1), Place(index + 1)], now);

        float Place(int i) => first + stride * Math.Clamp(i, 0, itemNumPerGroup);
    }

    public void UpdateActiveItems()
    {
        if (!useActiveControl || mbrMainGroup == null) return;
        GetWorldSpaceAABB(out var min, out var max);
        bool isHorizontal = mbrMainGroup.GetScrollType() == KvScrollGroup.eSCROLLTYPE.HORIZONTAL;
        foreach (var item in mbrMainGroup.GetItemList()) item.ProcessActiveControl(min, max, isHorizontal, activePageNum);
    }
}
