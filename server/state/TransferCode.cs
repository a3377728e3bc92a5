namespace Troupe.Server;

/// <summary>Takes a player to another device, once, together with the password that the player chose.</summary>
public sealed record TransferCode(string Code, string PasswordHash, long ExpiresAt);
