namespace Troupe.World.Gachas;

/// <summary>What one press of a button costs and gives.</summary>
/// <param name="Colour">The button's, by its place in the template's list.</param>
public sealed record Step(string Text, int Colour, int Price, int Cards, RateTable Table)
{
    /// <summary>What the last card is drawn from instead.</summary>
    public RateTable? Last { get; init; }

    /// <summary>The items that may pay where the player chooses, and what each draws from.</summary>
    public IReadOnlyDictionary<int, RateTable> ByTicket { get; init; } = new Dictionary<int, RateTable>();

    public string Balloon { get; init; } = "";

    /// <summary>The seal that stands on the gacha's banners while this step is due.</summary>
    public Seal? Seal { get; init; }

    /// <summary>Items that come with the cards.</summary>
    public IReadOnlyList<(int Item, int Quantity)> Gifts { get; init; } = [];

    public IEnumerable<RateTable> Tables => ((RateTable?[])[Table, Last, .. ByTicket.Values]).OfType<RateTable>().Distinct();

    /// <summary>What the card at a place of the draw comes from, paid with that item or kind of points.</summary>
    public RateTable TableOf(int place, int paidWith) =>
        ByTicket.GetValueOrDefault(paidWith) ?? (place == Cards - 1 ? Last : null) ?? Table;
}
