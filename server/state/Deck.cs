namespace Troupe.Server;

/// <summary>A deck. Its slots name the player's cards and costumes; 0 is an empty place.</summary>
public sealed class Deck
{
    public ulong Id { get; init; }

    /// <summary>The place within its category, from 1.</summary>
    public int Num { get; init; }

    public string Name { get; set; } = "";
    public List<DeckSlot> Slots { get; set; } = [];
}
