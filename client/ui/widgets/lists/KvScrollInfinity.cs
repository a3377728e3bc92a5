namespace Troupe.Client;

/// <summary>
/// A list that grows by blocks: at its end when it is pulled beyond it, at its start when asked. Numbers follow the
/// order of creation, also of blocks that stand before the first.
/// </summary>
public class KvScrollInfinity : KvScrollList
{
    public enum eDIRECTION { PREV = 1, NEXT = -1 }

    public bool AutoAddNextItems = true;

    /// <summary>So far beyond the start the list must be pulled for the start event.</summary>
    public float DistanceOfPrevEvent = 200;

    private readonly List<KvScrollGroupInfinity> mbrListGroups = [];
    private Action? mbrCbOnItemPositionStart, mbrCbOnItemPositionEnd;
    private int mbrItemCountTotal;

    private bool IsHorizontal => theScrollRect!.Horizontal;

    private KvScrollGroup.eSCROLLTYPE ScrollType =>
        IsHorizontal ? KvScrollGroup.eSCROLLTYPE.HORIZONTAL : KvScrollGroup.eSCROLLTYPE.VERTICAL;

    /// <summary>An item with its gap, along the list.</summary>
    private float StrideAlong => IsHorizontal ? Stride.X : Stride.Y;

    /// <summary>Starts anew with one block, at its beginning.</summary>
    public override void Create(int sInitialIndex)
    {
        foreach (var group in mbrListGroups) group.DestroySelf();
        mbrListGroups.Clear();
        mbrItemCountTotal = 0;
        CreateList(sInitialIndex);
        if (theScrollRect != null) theScrollRect.NormalizedPosition = new Vector2(0, 1);
    }

    protected override void CreateScrollGroup(KvScrollGroup.eSCROLLTYPE eScrollType) => AddBlock(0, itemNumPerGroup);

    /// <param name="sAddItemCount">-1 for as many as the first block has.</param>
    public void AddGroupNext(int sAddItemCount = -1) => AddGroup((int)eDIRECTION.NEXT, sAddItemCount);

    public void AddGroupPrev(int sAddItemCount = -1) => AddGroup((int)eDIRECTION.PREV, sAddItemCount);

    public void AddGroup(int sDirection, int sAddItemCount)
    {
        if (theScrollRect == null || mbrScrollContent == null) return;
        int count = sAddItemCount == -1 ? itemNumPerGroup : sAddItemCount;
        float before = GetContentHeightOrWidth(), added = StrideAlong * count;
        var size = mbrScrollContent.Size;
        mbrScrollContent.Size = IsHorizontal ? size with { X = before + added } : size with { Y = before + added };
        if (sDirection == (int)eDIRECTION.NEXT)
        {
            AddBlock(before, count);
            return;
        }
        foreach (var group in mbrListGroups)
            group.Object.AnchoredPosition += IsHorizontal ? new Vector2(added, 0) : new Vector2(0, -added);
        AddBlock(0, count);
        // What the player sees stays where it is.
        mbrScrollContent.AnchoredPosition += IsHorizontal ? new Vector2(-added, 0) : new Vector2(0, added);
    }

    /// <summary>Puts a block so far from the list's start.</summary>
    private void AddBlock(float from, int count)
    {
        var group = AddGroup<KvScrollGroupInfinity>($"Group_{mbrListGroups.Count} <MAIN>");
        group.Object.AnchorMin = group.Object.AnchorMax = IsHorizontal ? new Vector2(0, 0.5f) : new Vector2(0.5f, 1);
        group.Object.AnchoredPosition = IsHorizontal ? new Vector2(from, 0) : new Vector2(0, -from);
        group.sGroupIndex = mbrListGroups.Count;
        group.sStartIndex = mbrItemCountTotal;
        group.itemNumPerGroup = itemNumPerGroup;
        group.CreateListItems(count, ScrollType, spacePerItem);
        mbrItemCountTotal += count;
        mbrListGroups.Add(group);
    }

    // ---- events and places -------------------------------------------------------------------------------

    public void AddOnItemPositionStart(Action callback) => mbrCbOnItemPositionStart += callback;

    public void RemoveOnItemPositionStart(Action callback) => mbrCbOnItemPositionStart -= callback;

    public void ClearOnItemPositionStart() => mbrCbOnItemPositionStart = null;

    public void AddOnItemPositionEnd(Action callback) => mbrCbOnItemPositionEnd += callback;

    public void RemoveOnItemPositionEnd(Action callback) => mbrCbOnItemPositionEnd -= callback;

    public void ClearOnItemPositionEnd() => mbrCbOnItemPositionEnd = null;

    public SceneObject GetRectTransform() => Object;

    public float GetContentHeightOrWidth() =>
        mbrScrollContent == null ? 0 : IsHorizontal ? mbrScrollContent.Width : mbrScrollContent.Height;

    /// <summary>1 at the start and 0 at the end, on both axes; beyond while the list is pulled past them.</summary>
    public float GetNormalizedPosition() =>
        IsHorizontal ? 1 - theScrollRect!.NormalizedPosition.X : theScrollRect!.NormalizedPosition.Y;

    /// <summary>0 at the start.</summary>
    public float GetScrollPosition() => GetContentHeightOrWidth() * (1 - GetNormalizedPosition());

    // ---- each frame --------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        UpdateSnaps();
        if (theScrollRect == null || mbrListGroups.Count == 0) return;
        if (useActiveControl) UpdateActiveBlocks();
        float at = GetNormalizedPosition();
        if (at > 1 && (at - 1) * GetContentHeightOrWidth() >= DistanceOfPrevEvent) mbrCbOnItemPositionStart?.Invoke();
        if (at >= 0) return;
        if (AutoAddNextItems) AddGroupNext();
        mbrCbOnItemPositionEnd?.Invoke();
    }

    private void UpdateActiveBlocks()
    {
        GetWorldSpaceAABB(out var min, out var max);
        foreach (var group in mbrListGroups)
            foreach (var item in group.GetItemList()) item.ProcessActiveControl(min, max, IsHorizontal, 1);
    }
}
