namespace Troupe.Client;

/// <summary>An item that is moved on to another entry once it has left the view.</summary>
public class KvScrollItemFast : KvScrollItem
{
    /// <summary>
    /// Runs with the new index. The screen's own component adds its handler when it starts; the first index stands in
    /// <see cref="KvScrollItem.itemIndex"/>.
    /// </summary>
    public Action<int> cb_OnItemIndexChanged = static _ => { };

    /// <summary>Goes over to the other side of the view, as far as the rows there are still without an item.</summary>
    public virtual void ProcessPoolingControl(KvScrollListFast_ChangedInfo valueChangedInfo)
    {
        int pool = valueChangedInfo.itemPoolingNum, turns = CountTurns(valueChangedInfo);
        if (turns == 0) return;
        itemIndex += turns * pool;
        var at = Object.LocalPosition;
        Object.LocalPosition = valueChangedInfo.isHorizontal
            ? at with { X = widthX / 2 + (widthX + valueChangedInfo.spacePerItem) * itemIndex }
            : at with { Y = -(heightY / 2 + (heightY + valueChangedInfo.spacePerItem) * itemIndex) };
        cb_OnItemIndexChanged(itemIndex);
    }

    /// <summary>By how many lengths of the pool the item lies off, as far as there are entries; 0 where it may stay.</summary>
    private int CountTurns(in KvScrollListFast_ChangedInfo info)
    {
        // Counted along the list: later entries have higher places, and a positive way leads to them.
        var size = ComputeWorldRectSize();
        var scale = Object.WorldScale;
        var at = Object.Position;
        var (place, length, gap, min, max, way) = info.isHorizontal
            ? (at.X, size.X, scale.X * info.spacePerItem, info.vViewAreaMin.X, info.vViewAreaMax.X, info.scrollDelta.X)
            : (-at.Y, size.Y, scale.Y * info.spacePerItem, -info.vViewAreaMax.Y, -info.vViewAreaMin.Y, -info.scrollDelta.Y);
        float stride = length + gap;
        int pool = info.itemPoolingNum;
        if (stride <= 0 || pool <= 0 || way == 0) return 0;

        float margin = (max - min) * (Math.Max(0, info.sPageNum) - 1) * 0.5f;
        int seen = (int)MathF.Ceiling((max - min + 2 * margin) / stride);
        // The spare items lie before and after the view in equal parts.
        if (pool > seen) margin += ((pool - seen) / 2 + 0.5f) * stride;
        float outside = way > 0 ? min - margin - (place + stride / 2) : place - stride / 2 - (max + margin);
        if (outside <= 0) return 0;
        int wanted = (int)Math.Min(int.MaxValue, MathF.Ceiling(outside / (stride * pool)));
        return way > 0 ? Math.Min(wanted, (info.itemNum - 1 - itemIndex) / pool) : -Math.Min(wanted, itemIndex / pool);
    }
}
