namespace Troupe.Client;

/// <summary>One movement of a pooled list, as its items need it.</summary>
public struct KvScrollListFast_ChangedInfo
{
    public Vector3 vViewAreaMin, vViewAreaMax;
    public bool isHorizontal;
    public int sPageNum, itemPoolingNum, itemNum;
    public float spacePerItem;

    /// <summary>Of the scroll view's normalised position.</summary>
    public Vector2 scrollDelta;
}
