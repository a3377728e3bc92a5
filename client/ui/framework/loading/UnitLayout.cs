namespace Troupe.Client;

/// <summary>How a unit stands on its page of the download screen.</summary>
public record struct UnitLayout
{
    public Vector3 logoPosition;
    public Color backgroundColor, nameColor;
    public float scale;
    public List<CharacterLayout> characterPositions;
}
