namespace Troupe.Server;

/// <summary>What a player has done with one idol, counted from the start whether or not a mission asked for it yet.</summary>
/// <param name="Rewarded">How many of her missions have given their rewards.</param>
/// <param name="Announced">The last mission of whose clearing the player was told.</param>
public sealed record Road(int Lives = 0, int Works = 0, int Rewarded = 0, int Announced = 0);
