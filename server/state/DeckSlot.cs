/*
 * Pairs two ids that Deck.Show seeks among the player's cards and that card's idol's live
 * costumes.
 */
namespace Troupe.Server;

public sealed record DeckSlot(ulong CardId = 0, ulong CostumeId = 0);
