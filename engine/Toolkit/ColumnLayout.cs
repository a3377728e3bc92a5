/*
 * Stacks children from the top down, in list order, as one block that the alignment moves within
 * the room; y grows upwards, so each step subtracts.
 */
namespace Troupe.Engine;

/// <summary>Places the active children one below the other.</summary>
public sealed class ColumnLayout : Arrangement
{
    private float spacing;
    private TextAlign align = TextAlign.UpperCenter;

    [Set] public float Spacing { get => spacing; set => Change(ref spacing, value); }
    [Set] public TextAlign Align { get => align; set => Change(ref align, value); }

    private protected override void Arrange(List<SceneObject> children)
    {
        var needed = new Vector2(0, Math.Max(0, children.Count - 1) * spacing);
        foreach (var child in children) needed = new Vector2(MathF.Max(needed.X, child.Width), needed.Y + child.Height);
        var room = Room(needed, true, true);
        var share = Share(align);
        // The slack goes above the block by 1 - share.Y: with room 300 high, 200 needed and
        // share.Y 0.5, the first child starts 50 below the top.
        float y = room.Top - (room.Height - needed.Y) * (1 - share.Y);
        foreach (var child in children)
        {
            y -= child.Height;
            Place(child, new Vector2(room.X + (room.Width - child.Width) * share.X, y));
            y -= spacing;
        }
    }
}
