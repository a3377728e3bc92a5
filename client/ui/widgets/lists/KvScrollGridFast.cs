namespace Troupe.Client;

/// <summary>A grid of any length with a handful of rows; see <see cref="KvScrollListFast"/> and <see cref="KvScrollGrid"/>.</summary>
public class KvScrollGridFast : KvScrollListFast
{
    /// <summary>Cells in a row.</summary>
    public int lineNum = 3;

    /// <summary>The list's one gap counts in both directions, instead of <see cref="mbrSpacePerItem"/>.</summary>
    [Set] private bool mbrFixedSpacePerItem = true;

    /// <summary>Between columns and between rows.</summary>
    [Set] private Vector2 mbrSpacePerItem;

    public override void Create(int sInitialIndex) =>
        Create(mbrFixedSpacePerItem ? new Vector2(spacePerItem) : mbrSpacePerItem, sInitialIndex);

    /// <param name="vSpacePerItem">Between columns and between rows.</param>
    /// <param name="sInitialIndex">A row.</param>
    public void Create(Vector2 vSpacePerItem, int sInitialIndex)
    {
        mbrSpacePerItem = vSpacePerItem;
        if (theScrollRect != null) spacePerItem = theScrollRect.Horizontal ? vSpacePerItem.X : vSpacePerItem.Y;
        base.Create(sInitialIndex);
    }

    protected override int GetCreateItemCount() => (itemNumPerGroup + lineNum - 1) / lineNum;

    protected override void PrepareItem(KvScrollItem pItem)
    {
        var row = (KvScrollItemGroupFast)pItem;
        bool isHorizontal = theScrollRect!.Horizontal;
        row.allItemCount = itemNumPerGroup;
        row.itemCount = lineNum;
        row.spacePerItem = isHorizontal ? mbrSpacePerItem.Y : mbrSpacePerItem.X;
        row.direction = isHorizontal ? KvScrollItemGroupFast.eDIRECTION.VERTICAL : KvScrollItemGroupFast.eDIRECTION.HORIZONTAL;
    }
}
