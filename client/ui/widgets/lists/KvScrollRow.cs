namespace Troupe.Client;

/// <summary>Makes the cells of a grid's rows, whichever kind of row.</summary>
internal static class KvScrollRow
{
    /// <summary>
    /// Copies a cell to the i-th place of a row. The places lie around the row's middle as for a full row; downwards begins
    /// at the top.
    /// </summary>
    public static KvScrollItem MakeCell(KvScrollItem row, KvScrollItem template, int i, int count, float gap, bool downwards)
    {
        float off = i - (count - 1) * 0.5f;
        var at = template.Object.LocalPosition;
        if (downwards) at.Y = -off * (template.heightY + gap);
        else at.X = off * (template.widthX + gap);
        return template.CopyAs(row.itemIndex * count + i, row.Object, at);
    }
}
