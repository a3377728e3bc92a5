namespace Troupe.Engine;

/// <summary>
/// Places its object's active children. Those that stretch with the object are decoration and stay where they are.
/// </summary>
public abstract class Arrangement : Component, IArranges
{
    private static readonly List<SceneObject> Placed = [];

    private Vector4 padding;
    private bool fits;

    /// <summary>Left, bottom, right, top.</summary>
    [Set] public Vector4 Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>The object takes the size that the children need.</summary>
    [Set] public bool Fits { get => fits; set => Change(ref fits, value); }

    bool IArranges.IsOn => true;

    void IArranges.Arrange()
    {
        foreach (var child in Object.ChildList)
            if (child.Active && child.AnchorMin == child.AnchorMax) Placed.Add(child);
        try { Arrange(Placed); }
        finally { Placed.Clear(); }
    }

    private protected abstract void Arrange(List<SceneObject> children);

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Layout.Due(this);
    }

    /// <summary>Puts the lower left corner of a child's rectangle at a point of the object's own space.</summary>
    private protected static void Place(SceneObject child, Vector2 corner)
    {
        var at = corner + child.Size * child.Pivot;
        child.LocalPosition = new Vector3(at, child.LocalPosition.Z);
    }

    /// <summary>The rectangle inside the padding, after the object has taken the size it needs if it fits.</summary>
    private protected Rect Room(Vector2 needed, bool width, bool height)
    {
        var around = new Vector2(padding.X + padding.Z, padding.Y + padding.W);
        if (fits)
        {
            var size = Object.Size;
            Object.Size = new Vector2(width ? needed.X + around.X : size.X, height ? needed.Y + around.Y : size.Y);
        }
        var rect = Object.Rect;
        return new Rect(rect.Min + new Vector2(padding.X, padding.Y), rect.Size - around);
    }

    /// <summary>How much of the free room lies left and below: 0, a half or all.</summary>
    private protected static Vector2 Share(TextAlign align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
