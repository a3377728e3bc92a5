namespace Troupe.Client;

/// <summary>
/// A list of rows with several cells each. <see cref="KvScrollList.itemNumPerGroup"/> counts cells, the initial index
/// rows; the list's template is the row, whose own template is the cell.
/// </summary>
public class KvScrollGrid : KvScrollList
{
    /// <summary>Cells in a row.</summary>
    public int lineNum = 3;

    public List<KvScrollItemGroup>? GetScrollItemGroup() => GetScrollItems()?.OfType<KvScrollItemGroup>().ToList();

    protected override int GetCreateItemCount() => (itemNumPerGroup + lineNum - 1) / lineNum;

    protected override void PrepareItem(KvScrollItem pItem)
    {
        var row = (KvScrollItemGroup)pItem;
        row.allItemCount = itemNumPerGroup;
        row.itemCount = lineNum;
        row.spacePerItem = spacePerItem;
        row.direction = theScrollRect!.Horizontal ? KvScrollItemGroup.eDIRECTION.VERTICAL : KvScrollItemGroup.eDIRECTION.HORIZONTAL;
    }
}
