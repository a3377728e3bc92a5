using Troupe.World.Cast;

namespace Troupe.World.Events;

/// <summary>A card in an event's limelight, with what she says after a stage.</summary>
public sealed record FocusCard(Card Card, bool IsChanged, string OnClear, string OnFailure);
