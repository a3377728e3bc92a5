/*
 * Lines the children up from left to right as one block, which the alignment shifts within the
 * room; vertically each child is aligned by its own height.
 */
namespace Troupe.Engine;

/// <summary>Places the active children side by side.</summary>
public sealed class RowLayout : Arrangement
{
    private float spacing;
    private TextAlign align = TextAlign.MiddleLeft;

    [Set] public float Spacing { get => spacing; set => Change(ref spacing, value); }
    [Set] public TextAlign Align { get => align; set => Change(ref align, value); }

    private protected override void Arrange(List<SceneObject> children)
    {
        // One gap fewer than children, and none for an empty list. Three of width 100 with spacing
        // 10 need 320; in a room of 400, a share of 0.5 starts them 40 in.
        var needed = new Vector2(Math.Max(0, children.Count - 1) * spacing, 0);
        foreach (var child in children) needed = new Vector2(needed.X + child.Width, MathF.Max(needed.Y, child.Height));
        var room = Room(needed, true, true);
        var share = Share(align);
        float x = room.X + (room.Width - needed.X) * share.X;
        foreach (var child in children)
        {
            Place(child, new Vector2(x, room.Y + (room.Height - child.Height) * share.Y));
            x += child.Width + spacing;
        }
    }
}
