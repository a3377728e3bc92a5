namespace Troupe.Client;

/// <summary>Lays out copies of one item from an edge of its rectangle on, along a direction.</summary>
public class KvSimpleList : KvFixedList
{
    public Vector3 listDirection = Vector3.UnitX;

    protected override (Vector3 First, Vector3 Step) GetPlaces()
    {
        var size = new Vector2(itemToClone.widthX, itemToClone.heightY);
        var along = Vector3.Normalize(listDirection);
        var step = along * new Vector3(size, 0) + along * spacePerItem;
        return (GetFirstItemPosByDirection(step, size), step);
    }

    /// <summary>Inside the edge at which a list of this direction begins.</summary>
    public Vector3 GetFirstItemPosByDirection(Vector3 vDirection, Vector2 vItemSize)
    {
        var rect = Object.Rect;
        return new Vector3(
            Edge(vDirection.X, rect.X, rect.Right, vItemSize.X / 2), Edge(vDirection.Y, rect.Y, rect.Top, vItemSize.Y / 2), 0);

        static float Edge(float way, float min, float max, float half) => way > 0 ? min + half : way < 0 ? max - half : 0;
    }
}
