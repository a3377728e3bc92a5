namespace Troupe.Client;

/// <summary>The deck whose live costumes are changed in place, and what follows when the player is done.</summary>
public record KvDialogDeckAssignmentsCostumeChangeParameter(KvUserDeck Deck, Action? OnClose);
