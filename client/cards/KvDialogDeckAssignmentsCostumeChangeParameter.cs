namespace Troupe.Client;

/// <summary>The deck whose costumes are changed, and what follows.</summary>
public record KvDialogDeckAssignmentsCostumeChangeParameter(KvUserDeck deck, Action? onClose);
