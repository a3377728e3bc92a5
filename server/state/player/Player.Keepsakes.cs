namespace Troupe.Server;

/// <content>Memorial cards, and what the player composes.</content>
public sealed partial class Player
{
    /// <summary>The fixed cards by their master ids, each with the lines written on it.</summary>
    public Dictionary<int, string[]> MemorialCards { get; init; } = [];

    /// <summary>The composed cards by their master ids, each with its layout as it was sent.</summary>
    public Dictionary<int, string> CustomMemorials { get; init; } = [];

    /// <summary>How many of each piece; they serve on every composed card.</summary>
    public Dictionary<int, int> MemorialPieces { get; init; } = [];
}
