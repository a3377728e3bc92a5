namespace Troupe.Client;

/// <summary>
/// What a list copies for each of its entries. The screen's own component stands beside it and shows the entry
/// <see cref="itemIndex"/>; it ignores taps while <see cref="IsMoved"/> says that the list was dragged.
/// </summary>
public class KvScrollItem : Component, INameScope
{
    /// <summary>Smaller movements still count as a tap.</summary>
    private const float c_MINDIST = 0.1f;

    public float widthX = 100, heightY = 100;
    public int itemIndex = -1;

    private Vector3 mbrPosPrev;
    private bool mbrCheckDist;
    private float mbrMouseDist;
    private KvScrollGroup? mbrCachedParentGroup;

    public SceneObject CachedRectTransform => Object;

    public SceneObject? CachedParentRectTransform => Object.Parent;

    /// <summary>The group in which the item lies; null when it lies in none.</summary>
    public KvScrollGroup? CachedParentGroup => mbrCachedParentGroup ??= Object.Parent?.Get<KvScrollGroup>();

    /// <summary>Runs once for every item that a list makes, after it has been given its place and index.</summary>
    public virtual void Init() { }

    /// <summary>
    /// Whether the list has moved under the finger since the press, up to and with the frame of the release.
    /// </summary>
    public bool IsMoved()
    {
        // A click is told before the frame's own step, so look again.
        if (mbrCheckDist) mbrMouseDist = Vector3.Distance(mbrPosPrev, Object.Position);
        return mbrMouseDist > c_MINDIST;
    }

    public Vector2 ComputeWorldRectSize() => new Vector2(widthX, heightY) * Object.WorldScale.XY();

    /// <summary>The place in the space around the list's content.</summary>
    public Vector3 GetPosInContentSpace()
    {
        var position = Object.LocalPosition;
        if (CachedParentGroup is not { } group) return position;
        position += group.Object.LocalPosition;
        return group.Object.Parent is { } content ? position + content.LocalPosition : position;
    }

    /// <summary>Switches the item on while it is inside the area or so many of its lengths around it.</summary>
    public void ProcessActiveControl(Vector3 vViewAreaMin, Vector3 vViewAreaMax, bool isHorizontal, int sPageNum)
    {
        var size = ComputeWorldRectSize();
        var position = Object.Position;
        Object.Active = isHorizontal
            ? IsSeen(position.X, size.X, vViewAreaMin.X, vViewAreaMax.X)
            : IsSeen(position.Y, size.Y, vViewAreaMin.Y, vViewAreaMax.Y);

        bool IsSeen(float at, float length, float min, float max)
        {
            float margin = (max - min) * (Math.Max(0, sPageNum) - 1) * 0.5f;
            return at - length / 2 <= max + margin && at + length / 2 >= min - margin;
        }
    }

    /// <summary>Makes the copy that shows an index, at a place below the parent. The template stays hidden.</summary>
    internal KvScrollItem CopyAs(int sIndex, SceneObject pParent, Vector3 vPosition)
    {
        Object.Active = false;
        var item = Copy(this, pParent);
        item.itemIndex = sIndex;
        item.Object.Name = $"Item-{sIndex}";
        item.Object.LocalPosition = vPosition;
        item.Object.Active = true;
        return item;
    }

    protected override void OnFrame()
    {
        if (Input.PointerPressed())
        {
            mbrPosPrev = Object.Position;
            mbrCheckDist = true;
        }
        else if (mbrCheckDist) mbrMouseDist = Vector3.Distance(mbrPosPrev, Object.Position);
    }

    protected override void OnLateFrame()
    {
        // Not only in the frame of the release: an item that was scrolled out of sight has missed it.
        if (Input.PointerHeld() && !Input.PointerReleased()) return;
        mbrCheckDist = false;
        mbrMouseDist = 0;
    }
}
