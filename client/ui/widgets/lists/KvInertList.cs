namespace Troupe.Client;

/// <summary>
/// Shows one item of an endless ring and keeps only three alive: this one and its neighbours. Moving to another slides
/// it in from the side; callers ask <see cref="IsTweening"/> first.
/// </summary>
public class KvInertList : KvListBase
{
    public enum eTYPE { HORIZONTAL, VERTICAL }

    public enum eITEMID { PREV, NOW, NEXT, MAX }

    /// <summary>The arrow keys move it; for development.</summary>
    public bool debugControl;
    public eTYPE listType;

    /// <summary>Items in the ring.</summary>
    public int itemNum = 1;
    [Set] public KvScrollItem itemToClone;

    /// <summary>In seconds, and how much faster the beginning is than the end.</summary>
    public float moveDuration = 1, moveEase = 4;

    private readonly KvScrollItem?[] mbrListItems = new KvScrollItem?[(int)eITEMID.MAX];
    private readonly Vector3[] mbrItemPos = new Vector3[(int)eITEMID.MAX];
    private int mbrItemIdNow, mbrDstId;
    private bool mbrAnimBegin, mbrAnimIsNext;
    private float mbrAnimCounter;
    private Action? mbrCbScrollEnter, mbrCbScrollEnd;

    protected override void OnStarted()
    {
        if (autoCreateOnStart) Create(0);
    }

    protected override void OnFrame()
    {
        if (debugControl) ProcessKeys();
        ProcessAnimation();
    }

    private void ProcessKeys()
    {
        if (Input.KeyPressed(Key.Right) || Input.KeyPressed(Key.Up)) GoToNextItem();
        else if (Input.KeyPressed(Key.Left) || Input.KeyPressed(Key.Down)) GoToPrevItem();
    }

    // ---- items -------------------------------------------------------------------------------------------

    public void Create(int sInitialId) => CreateListItems(sInitialId);

    private void CreateListItems(int sInitialId)
    {
        itemToClone.Object.Active = false;
        if (itemNum < 1) return;
        DestroyListItems();
        mbrItemIdNow = sInitialId;
        float gap = MathF.Abs(spacePerItem);
        var toNext = listType == eTYPE.HORIZONTAL
            ? new Vector3(itemToClone.widthX + gap, 0, 0) : new Vector3(0, -itemToClone.heightY - gap, 0);
        mbrItemPos[(int)eITEMID.PREV] = -toNext;
        mbrItemPos[(int)eITEMID.NEXT] = toNext;
        CreateSingleItem(sInitialId, eITEMID.NOW);
        CreateSingleItem(Around(sInitialId - 1), eITEMID.PREV).Object.Index = 1;
        CreateSingleItem(Around(sInitialId + 1), eITEMID.NEXT);
    }

    private int Around(int id) => (id + itemNum) % itemNum;

    /// <summary>A move that runs ends with the items.</summary>
    public void DestroyListItems()
    {
        mbrAnimBegin = false;
        for (var slot = eITEMID.PREV; slot < eITEMID.MAX; slot++) DestroySingleItem(slot);
    }

    public KvScrollItem CreateSingleItem(int sIndex, eITEMID eSlot) =>
        mbrListItems[(int)eSlot] = itemToClone.CopyAs(sIndex, Object, mbrItemPos[(int)eSlot]);

    public void DestroySingleItem(eITEMID eSlot)
    {
        if (mbrListItems[(int)eSlot] is { } item) DestroyNow(item.Object);
        mbrListItems[(int)eSlot] = null;
    }

    public KvScrollItem? GetCurrentItem() => mbrListItems[(int)eITEMID.NOW];

    public int GetCurrentItemIndex() => mbrItemIdNow;

    // ---- moving ------------------------------------------------------------------------------------------

    /// <summary>Replaces what runs when a move starts.</summary>
    public void SetScrollEnter(Action? pFunc) => mbrCbScrollEnter = pFunc;

    /// <summary>Replaces what runs when a move has ended.</summary>
    public void SetScrollEnd(Action? pFunc) => mbrCbScrollEnd = pFunc;

    public bool IsTweening() => mbrAnimBegin;

    public void GoToNextItem() => GoToIndex(true, mbrItemIdNow + 1 < itemNum ? mbrItemIdNow + 1 : 0);

    public void GoToPrevItem() => GoToIndex(false, mbrItemIdNow > 0 ? mbrItemIdNow - 1 : itemNum - 1);

    /// <summary>Slides by one step to any item; nothing happens while a move runs.</summary>
    /// <param name="bNext">It comes in from the side of the next one.</param>
    public void GoToIndex(bool bNext, int sDstId)
    {
        if (sDstId < 0 || sDstId >= itemNum || sDstId == mbrItemIdNow || mbrAnimBegin || GetCurrentItem() is null) return;
        mbrDstId = sDstId;
        mbrAnimIsNext = bNext;
        mbrAnimCounter = 0;
        mbrAnimBegin = true;
        var side = bNext ? eITEMID.NEXT : eITEMID.PREV;
        DestroySingleItem(side);
        CreateSingleItem(sDstId, side);
        if (!bNext) ArrangeDrawing();
        mbrCbScrollEnter?.Invoke();
    }

    /// <summary>The item that comes from before is drawn below the present one.</summary>
    private void ArrangeDrawing()
    {
        mbrListItems[(int)eITEMID.PREV]!.Object.Index = 1;
        mbrListItems[(int)eITEMID.NOW]!.Object.Index = 2;
    }

    private void ProcessAnimation()
    {
        if (itemNum < 1) mbrAnimBegin = false;
        if (!mbrAnimBegin) return;
        mbrAnimCounter += Time.Delta;
        var to = mbrItemPos[(int)(mbrAnimIsNext ? eITEMID.PREV : eITEMID.NEXT)];
        var step = to * TweenEaseOut(mbrAnimCounter, moveDuration, moveEase) - GetCurrentItem()!.Object.LocalPosition;
        foreach (var item in mbrListItems) item!.Object.LocalPosition += step;
        if (mbrAnimCounter >= moveDuration) EndMove();
    }

    /// <summary>The item that came in is the present one; the old one stays as its neighbour if it is one.</summary>
    private void EndMove()
    {
        mbrAnimBegin = false;
        mbrItemIdNow = mbrDstId;
        var (gone, come) = mbrAnimIsNext ? (eITEMID.PREV, eITEMID.NEXT) : (eITEMID.NEXT, eITEMID.PREV);
        int behind = Around(mbrDstId + (mbrAnimIsNext ? -1 : 1)), ahead = Around(mbrDstId + (mbrAnimIsNext ? 1 : -1));
        DestroySingleItem(gone);
        if (GetCurrentItem()!.itemIndex == behind) mbrListItems[(int)gone] = GetCurrentItem();
        else
        {
            DestroySingleItem(eITEMID.NOW);
            CreateSingleItem(behind, gone);
        }
        mbrListItems[(int)eITEMID.NOW] = mbrListItems[(int)come];
        CreateSingleItem(ahead, come);
        if (!mbrAnimIsNext) ArrangeDrawing();
        mbrCbScrollEnd?.Invoke();
    }
}
