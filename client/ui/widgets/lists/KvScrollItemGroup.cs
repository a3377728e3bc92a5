namespace Troupe.Client;

/// <summary>One row of a grid, filled with cells. A short last row begins at the first place.</summary>
public class KvScrollItemGroup : KvScrollItem
{
    public enum eDIRECTION { HORIZONTAL, VERTICAL }

    /// <summary>The cell; one without a <see cref="KvScrollItem"/> gets a plain one.</summary>
    [Set] public KvScrollItem itemToClone;
    public float spacePerItem = 10;

    /// <summary>Cells in a row, and in the whole grid.</summary>
    public int itemCount = 3, allItemCount = 7;
    public eDIRECTION direction;

    public SceneObject GetTransform() => Object;

    public override void Init() => Create();

    public void Create()
    {
        itemToClone.Object.Active = false;
        for (int i = 0; i < itemCount && itemIndex * itemCount + i < allItemCount; i++)
            KvScrollRow.MakeCell(this, itemToClone, i, itemCount, spacePerItem, direction == eDIRECTION.VERTICAL);
    }
}
