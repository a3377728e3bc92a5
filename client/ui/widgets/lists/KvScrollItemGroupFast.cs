namespace Troupe.Client;

/// <summary>A row of a pooled grid. Its cells go along with it and each tells its own new index.</summary>
public class KvScrollItemGroupFast : KvScrollItemFast
{
    public enum eDIRECTION { HORIZONTAL, VERTICAL }

    /// <summary>The cell, a <see cref="KvScrollItemFast"/>.</summary>
    [Set] public KvScrollItem itemToClone;
    public float spacePerItem = 10;

    /// <summary>Cells in a row, and in the whole grid.</summary>
    public int itemCount = 3, allItemCount = 7;
    public eDIRECTION direction;

    private KvScrollItem[] mbrGroupItems = [];

    public SceneObject GetTransform() => Object;

    public override void Init()
    {
        cb_OnItemIndexChanged += cbItemIndexChangedRelay;
        Create();
    }

    /// <summary>Makes all cells of the row; those beyond the end of the grid stay hidden.</summary>
    public void Create()
    {
        mbrGroupItems = new KvScrollItem[itemCount];
        for (int i = 0; i < itemCount; i++)
        {
            var cell = KvScrollRow.MakeCell(this, itemToClone, i, itemCount, spacePerItem, direction == eDIRECTION.VERTICAL);
            cell.Object.Active = cell.itemIndex < allItemCount;
            mbrGroupItems[i] = cell;
        }
    }

    /// <summary>The row shows other entries now, and so do its cells.</summary>
    public void cbItemIndexChangedRelay(int groupIndex)
    {
        for (int i = 0; i < mbrGroupItems.Length; i++)
        {
            var cell = (KvScrollItemFast)mbrGroupItems[i];
            cell.itemIndex = itemIndex * itemCount + i;
            cell.Object.Active = cell.itemIndex >= 0 && cell.itemIndex < allItemCount;
            cell.cb_OnItemIndexChanged(cell.itemIndex);
        }
    }
}
