namespace Troupe.Server;

/// <content>How the player has voted.</content>
public sealed partial class Player
{
    /// <summary>The oldest first. Those of earlier polls go with her first vote in a new one.</summary>
    public List<Ballot> Ballots { get; init; } = [];
}
