namespace Troupe.Server;

/// <content>What the player has drawn, and what they think of the game.</content>
public sealed partial class Player
{
    /// <summary>The draws of courses that have a limit, as long as the limit holds.</summary>
    public List<DrawCount> Draws { get; init; } = [];

    /// <summary>Null until they have been asked.</summary>
    public bool? LikesTheGame { get; set; }
}
