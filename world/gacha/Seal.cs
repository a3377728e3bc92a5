namespace Troupe.World.Gachas;

/// <summary>A promise in three lines, the middle one large.</summary>
public sealed record Seal(string Name, string Above, string Middle, string Below)
{
    public string Picture => $"Gasha/Seal/{Name}.png";
}
