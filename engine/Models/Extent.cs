namespace Troupe.Engine;

/// <summary>A box along the axes.</summary>
public readonly record struct Extent(Vector3 Min, Vector3 Max)
{
    /// <summary>Joined with another one, it is that one.</summary>
    public static readonly Extent Nothing = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public bool IsNothing => Min.X > Max.X;

    public static Extent Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    public Extent Join(Extent other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this one in another space.</summary>
    public Extent Moved(in Matrix4x4 by)
    {
        if (IsNothing) return this;
        Vector3 half = Size / 2, center = Vector3.Transform(Center, by);
        var reach = Vector3.Abs(by.X.AsVector3()) * half.X + Vector3.Abs(by.Y.AsVector3()) * half.Y
            + Vector3.Abs(by.Z.AsVector3()) * half.Z;
        return new Extent(center - reach, center + reach);
    }

    /// <summary>False only where none of it lies in what a camera's matrix shows.</summary>
    internal bool MayShowIn(in Matrix4x4 view)
    {
        if (IsNothing) return false;
        var columns = Matrix4x4.Transpose(view);
        Vector4 center = new(Center, 1), half = new(Size / 2, 0);
        for (int axis = 0; axis < 3; axis++)
        {
            Vector4 low = columns.W + columns[axis], high = columns.W - columns[axis];
            if (Vector4.Dot(low, center) < -Vector4.Dot(Vector4.Abs(low), half)) return false;
            if (Vector4.Dot(high, center) < -Vector4.Dot(Vector4.Abs(high), half)) return false;
        }
        return true;
    }
}
