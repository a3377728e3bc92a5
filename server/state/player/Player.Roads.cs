namespace Troupe.Server;

/// <content>The agency way.</content>
public sealed partial class Player
{
    /// <summary>By idol.</summary>
    public Dictionary<int, Road> Roads { get; init; } = [];
}
