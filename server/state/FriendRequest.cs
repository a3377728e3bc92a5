namespace Troupe.Server;

/// <summary>A wish to be friends that waits for its answer.</summary>
/// <param name="IsSent">The player has asked; else the other one has.</param>
public sealed record FriendRequest(uint OtherId, long At, bool IsSent);
