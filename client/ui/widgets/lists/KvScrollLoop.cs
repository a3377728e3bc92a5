/*
 * Builds a ring in Create: a main group of items, then copies of it at whole-round distances on
 * both sides, under the same content. From then on Travel says where the ring stands, and guided
 * moves, wrapping and snapping all read and write it. OnFrame runs these in turn and stays idle
 * until there is a main group. Items are to be filled after Create, since it discards the old
 * groups, and the copies need filling as well as the main items.
 */
namespace Troupe.Client;

/// <summary>
/// A short list as a ring without an end: copies of all items stand before and after them, and the content is shifted
/// back by one round whenever it has gone that far. Fill every item of <see cref="GetCachedGroups"/>.
/// </summary>
public class KvScrollLoop : KvScrollListBase
{
    private readonly List<KvScrollGroup> mbrCacheGroup = [];
    private bool mbrMoveFlag, mbrMoveNext;
    private float mbrMoveDuration, mbrMoveTime, mbrMoveEase = 2, mbrMoveRatePrev;

    private bool IsHorizontal => theScrollRect!.Horizontal;

    /// <summary>Where the content stands, counted in the direction of the later items.</summary>
    private float Travel
    {
        // A column rises to show later items while a row goes left, hence the sign on X only.
        get => IsHorizontal ? -mbrScrollContent!.LocalPosition.X : mbrScrollContent!.LocalPosition.Y;
        set
        {
            var at = mbrScrollContent!.LocalPosition;
            mbrScrollContent.LocalPosition = IsHorizontal ? at with { X = -value } : at with { Y = value };
        }
    }

    private float ItemLength => IsHorizontal ? itemToClone!.widthX : itemToClone!.heightY;

    private float LengthOf(KvScrollGroup group) => IsHorizontal ? group.GetWidthHeight().X : group.GetWidthHeight().Y;

    protected override void OnStarted()
    {
        if (autoCreateOnStart) Create();
    }

    protected override void OnFrame()
    {
        if (mbrScrollContent == null || mbrMainGroup == null) return;
        // The order counts: the snap starts from a Travel that is already wrapped, and items are
        // switched last, by where the content ends up in this frame.
        ProcessEX_Move();
        Wrap();
        UpdateSnaps();
        UpdateActiveItems();
    }

    // ---- making the ring ---------------------------------------------------------------------------------

    public void Create()
    {
        Destroy();
        mbrCacheGroup.Clear();
        // With no items the old ring is already gone by here, and OnFrame rests because the main
        // group is null.
        if (itemNumPerGroup == 0 || theScrollRect == null || theScrollRect.Content == null || itemToClone == null) return;
        theScrollRect.Stop();
        mbrMoveFlag = false;
        // Elastic movement would pull the content back at its ends, but the ring must run past
        // them until Wrap shifts it.
        theScrollRect.Movement = ScrollMovement.Free;
        mbrScrollContent = theScrollRect.Content;
        var type = IsHorizontal ? KvScrollGroup.eSCROLLTYPE.HORIZONTAL : KvScrollGroup.eSCROLLTYPE.VERTICAL;
        var main = new SceneObject("Group_0 <MAIN>", mbrScrollContent).Add<KvScrollGroup>();
        main.Object.LocalPosition = default;
        main.itemToClone = itemToClone;
        main.CreateListItems(itemNumPerGroup, type, spacePerItem);
        mbrCacheGroup.Add(mbrMainGroup = main);

        // Travel swings one round either way, and the main group itself fills the first round
        // forwards, so the side before needs one copy more. With a round of 300 and a view of 500,
        // rounds is 1: groups -2 to +1 span -600 to 600, and the view needs -550 to 550 at most.
        int rounds = Compute_GroupCloneNum(main);
        for (int i = 1; i <= rounds + 1; i++) AddRound($"Group_-{i}", -i, type).Object.PlaceFirst();
        for (int i = 1; i <= rounds; i++) AddRound($"Group_+{i}", i, type);
        Travel += ItemLength / 2;
    }

    /// <summary>Copies the main group to so many rounds after it, or before.</summary>
    private KvScrollGroup AddRound(string pName, int sRound, KvScrollGroup.eSCROLLTYPE eType)
    {
        var copy = mbrMainGroup!.Object.Copy(mbrScrollContent);
        float way = sRound * LengthOf(mbrMainGroup);
        copy.Name = pName;
        copy.LocalPosition = IsHorizontal ? new Vector3(way, 0, 0) : new Vector3(0, -way, 0);
        var group = copy.Get<KvScrollGroup>()!;
        group.InitForClone(eType, spacePerItem);
        mbrCacheGroup.Add(group);
        return group;
    }

    /// <summary>How many rounds on each side cover the view.</summary>
    public int Compute_GroupCloneNum(KvScrollGroup? pGroupToCompute)
    {
        if (theScrollRect == null || pGroupToCompute == null || LengthOf(pGroupToCompute) <= 0) return 1;
        float half = (IsHorizontal ? theScrollRect.Object.Width : theScrollRect.Object.Height) / 2;
        // Half a view of 700 over a round of 300 gives 3.
        return Math.Max(1, (int)MathF.Ceiling(half / LengthOf(pGroupToCompute)));
    }

    public void Destroy()
    {
        if (theScrollRect == null || theScrollRect.Content == null) return;
        foreach (var group in theScrollRect.Content.GetAllBelow<KvScrollGroup>(true)) group.DestroySelf();
        mbrMainGroup = null;
    }

    /// <summary>The items themselves, then their copies.</summary>
    public List<KvScrollGroup> GetCachedGroups() => mbrCacheGroup;

    // ---- moving ------------------------------------------------------------------------------------------

    /// <summary>Goes on by one item; nothing happens while such a move runs.</summary>
    public void MoveNextItem(float fMoveDuration, float fEase) => Move(fMoveDuration, fEase, true);

    public void MovePrevItem(float fMoveDuration, float fEase) => Move(fMoveDuration, fEase, false);

    public bool IsMoving() => mbrMoveFlag;

    /// <summary>
    /// Keeps the snap from pulling back to the old item during a guided move.
    /// </summary>
    protected override bool IsLed => mbrMoveFlag;

    private void Move(float fMoveDuration, float fEase, bool bNext)
    {
        if (mbrMoveFlag) return;
        mbrMoveDuration = fMoveDuration;
        mbrMoveEase = fEase;
        mbrMoveNext = bNext;
        mbrMoveTime = mbrMoveRatePrev = 0;
        mbrMoveFlag = true;
    }

    public void ProcessEX_Move()
    {
        if (!mbrMoveFlag) return;
        theScrollRect!.Stop();
        mbrMoveTime += Time.Delta;
        // Only the growth of the rate since the last frame is added, so Wrap may shift Travel in
        // mid-move. With a stride of 100, rates of 0.4 and then 0.7 add 40 and then 30.
        float rate = TweenEaseOut(mbrMoveTime, mbrMoveDuration, mbrMoveEase), step = rate - mbrMoveRatePrev;
        Travel += (mbrMoveNext ? step : -step) * (ItemLength + spacePerItem);
        mbrMoveRatePrev = rate;
        if (mbrMoveTime >= mbrMoveDuration) mbrMoveFlag = false;
    }

    private void Wrap()
    {
        float round = LengthOf(mbrMainGroup!);
        // The copies repeat after one round, so the shift shows the same picture: with a round of
        // 300, 310 becomes 10.
        if (Travel > round) Travel -= round;
        if (Travel < -round) Travel += round;
    }

    /// <summary>Goes half of the way to the nearest item, unless a finger holds the list.</summary>
    public override void ProcessEX_Snap()
    {
        if (Input.PointerHeld()) return;
        float half = ItemLength / 2, stride = ItemLength + spacePerItem, now = Travel;
        // Rest places lie half an item past whole strides. With items of 90 and a gap of 10,
        // Travel 170 gives index 1 and the places 145, 45 and 245; it goes to 157.5, halfway to
        // 145. The division cuts towards zero, so below zero the nearest may be index - 1: from
        // -110 it is -155, not -55.
        int index = CountStrides(now - half, stride);
        float to = ComputeClosestPoint([half + stride * index, half + stride * (index - 1), half + stride * (index + 1)], now);
        if (to != now) Travel = InterpValue(now, to);
    }

    public void UpdateActiveItems()
    {
        if (!useActiveControl) return;
        GetWorldSpaceAABB(out var min, out var max);
        foreach (var group in mbrCacheGroup)
            foreach (var item in group.GetItemList()) item.ProcessActiveControl(min, max, IsHorizontal, activePageNum);
    }
}
