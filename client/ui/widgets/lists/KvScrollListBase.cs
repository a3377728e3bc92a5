namespace Troupe.Client;

/// <summary>What the lists in a scroll view have in common: coming to rest on whole items, and hiding those far away.</summary>
public abstract class KvScrollListBase : KvListBase
{
    /// <summary>The one on the same object unless set.</summary>
    [Set] public ScrollView? theScrollRect;

    /// <summary>The number of items.</summary>
    public int itemNumPerGroup = 1;
    [Set] public KvScrollItem? itemToClone;

    /// <summary>After the last item and its gap.</summary>
    public float spaceAtEnd;

    /// <summary>Comes to rest on whole items.</summary>
    public bool isSnapItem;

    /// <summary>Switches off the items that are far from what is seen.</summary>
    public bool useActiveControl;

    /// <summary>How many lengths of the view count as seen.</summary>
    public int activePageNum = 1;

    protected SceneObject? mbrScrollContent;
    protected KvScrollGroup? mbrMainGroup;
    private float mbrInitDecelerate;
    private bool mbrIsPrevSnap;

    protected override Rect Area => theScrollRect == null ? default : theScrollRect.Object.Rect;

    public Vector2 ComputeWidthHeightOfScrollView() => theScrollRect == null ? default : theScrollRect.Object.Size;

    /// <summary>Something else moves the list just now.</summary>
    protected virtual bool IsLed => false;

    protected override void OnCreated()
    {
        if (theScrollRect == null) theScrollRect = Get<ScrollView>();
        if (theScrollRect != null) mbrInitDecelerate = theScrollRect.Deceleration;
    }

    public virtual void UpdateSnaps()
    {
        if (theScrollRect == null) return;
        if (!isSnapItem)
        {
            if (mbrIsPrevSnap) theScrollRect.Deceleration = mbrInitDecelerate;
            mbrInitDecelerate = theScrollRect.Deceleration;
        }
        else if (!IsLed)
        {
            theScrollRect.Deceleration = 0;
            ProcessEX_Snap();
        }
        mbrIsPrevSnap = isSnapItem;
    }

    /// <summary>Goes half of the way to the nearest item, unless a finger holds the list.</summary>
    public abstract void ProcessEX_Snap();

    /// <summary>Half of the way, or all of it once that is next to nothing.</summary>
    public float InterpValue(float fValNow, float fValDest) =>
        MathF.Abs(fValDest - fValNow) <= 0.001f ? fValDest : fValNow + (fValDest - fValNow) * 0.5f;

    /// <summary>The first of those that are nearest.</summary>
    public float ComputeClosestPoint(ReadOnlySpan<float> pDestinationPoints, float fPosNow)
    {
        float nearest = pDestinationPoints[0];
        foreach (float point in pDestinationPoints)
            if (MathF.Abs(point - fPosNow) < MathF.Abs(nearest - fPosNow)) nearest = point;
        return nearest;
    }

    /// <summary>How many whole items fit into a way.</summary>
    protected static int CountStrides(float way, float stride) => (int)stride == 0 ? 0 : (int)way / (int)stride;
}
