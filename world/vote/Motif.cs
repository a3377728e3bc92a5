using Troupe.World.Cast;

namespace Troupe.World.Vote;

/// <summary>A story that a production may become.</summary>
/// <param name="Ties">What each role is to the next.</param>
/// <param name="Favourites">By role: whom the crowd wants to see in it.</param>
public sealed record Motif(string Genre, string Place, string[] Roles, string[] Ties, Idol[] Favourites, string Synopsis);
