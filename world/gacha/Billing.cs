using Troupe.World.Cast;

namespace Troupe.World.Gachas;

/// <summary>How a gacha is advertised: its banners and its page of news. The number is that of both.</summary>
/// <param name="Stars">The cards on its banners, the one in the middle first.</param>
public sealed record Billing(int Number, string Name, string Over, string Scene, IReadOnlyList<Card> Stars, string Story)
{
    /// <summary>Its page among the news.</summary>
    public int Announcement => 900 + Number;

    public string Cover => $"Gasha/Banner/{Number}.png";

    /// <summary>The stars that have a picture of their own get a banner each, after the cover.</summary>
    public IEnumerable<(Card Card, string Path)> Portraits =>
        Stars.Where(card => card.Rarity == Rarity.SSR).Select(card => (card, $"Gasha/Banner/card_{card.Id}.png"));
}
