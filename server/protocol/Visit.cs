namespace Troupe.Server;

/// <summary>Who calls and when: what every answer is made from.</summary>
/// <param name="Player">The player who is logged in. Whatever a call changes here is kept when it succeeds.</param>
/// <param name="Players">The others.</param>
/// <param name="Now">Unix seconds.</param>
internal sealed record Visit(Player Player, PlayerStore.Players Players, long Now);
