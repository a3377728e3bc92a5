namespace Troupe.Client;

/// <summary>A slot of a deck and the dresses that it may wear. The choice changes the slot alone: saving is the caller's.</summary>
public class KvLiveCostumeChangeParameter
{
    public KvUserDeckAssignment deckAssignment;

    /// <summary>In the order in which they are shown.</summary>
    public KvUserCharacterLiveCostume[] liveCostumes = [];

    /// <summary>Runs when the dialog has closed, with a change or without.</summary>
    public Action? cbCloseDialog;

    /// <summary>A copy; its ids are 0 where the slot wears nothing.</summary>
    public KvUserCharacterLiveCostume GetCurrentCostume() => deckAssignment.FindUserCharacterLiveCostume() is { } worn
        ? new() { id = worn.id, characterLiveCostumeId = worn.characterLiveCostumeId } : new();

    public void SetLiveCostume(KvUserCharacterLiveCostume costume) => deckAssignment.SetCostume(costume.id);
}
