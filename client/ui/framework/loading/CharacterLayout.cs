namespace Troupe.Client;

/// <summary>Where one member stands. A higher order stands further back.</summary>
public record struct CharacterLayout(Vector3 position, int order, Vector3 namePosition)
{
    public int order = order;
    public Vector3 position = position, namePosition = namePosition;
}
