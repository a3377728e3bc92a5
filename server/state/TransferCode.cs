namespace Troupe.Server;

/// <summary>Gives an account back, once, together with the password that the player chose.</summary>
/// <param name="TakenBy">The device that has used it and not logged in yet; null while the code is unused.</param>
public sealed record TransferCode(string Code, string PasswordHash, long ExpiresAt, string? TakenBy = null);
