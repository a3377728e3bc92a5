namespace Troupe.Engine;

/// <summary>Places the active children in rows of equal cells, from the upper left, and gives them the cell's size.</summary>
public sealed class GridLayout : Arrangement
{
    private Vector2 cell = new(100), spacing;
    private int columns;

    [Set] public Vector2 Cell { get => cell; set => Change(ref cell, value); }
    [Set] public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>0 for as many as fit.</summary>
    [Set] public int Columns { get => columns; set => Change(ref columns, value); }

    private protected override void Arrange(List<SceneObject> children)
    {
        var step = cell + spacing;
        float width = Object.Width - Padding.X - Padding.Z;
        int across = columns > 0 ? columns : Math.Max(1, (int)((width + spacing.X + 0.01f) / step.X));
        int rows = (children.Count + across - 1) / across;
        var needed = new Vector2(across * step.X - spacing.X, Math.Max(0, rows * step.Y - spacing.Y));
        var room = Room(needed, columns > 0, true);
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Size = cell;
            Place(children[i], new Vector2(room.X + i % across * step.X, room.Top - cell.Y - i / across * step.Y));
        }
    }
}
