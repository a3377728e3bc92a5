using Troupe.World.Cast;

namespace Troupe.World.Events;

/// <summary>A card that an event's points earn, with what she says at the awards.</summary>
public sealed record Award(Card Card, int Points, string Words);
