namespace Troupe.Server;

/// <content>The player among the <see cref="Producers"/>.</content>
public sealed partial class Player
{
    /// <summary>The ids of those who are her friends.</summary>
    public List<uint> Friends { get; init; } = [];
}
