namespace Troupe.Engine;

/// <summary>A hard shadow under whatever its object shows, switched with <see cref="Component.Enabled"/>.</summary>
public sealed class DropShadow : MeshEffect
{
    private Vector2 distance = new(0, -3);
    private Color color = new(0.114f, 0.114f, 0.114f, 0.7f);

    [Set] public Vector2 Distance { get => distance; set { distance = value; Rebuild(); } }
    [Set] public Color Color { get => color; set { color = value; Rebuild(); } }

    protected override void Change(MeshBuilder mesh) => mesh.Underlay(distance, color);
}
