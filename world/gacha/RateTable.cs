using Troupe.World.Cast;

namespace Troupe.World.Gachas;

/// <summary>The chance of every card in one draw. What players are shown and what is drawn both come from this one list.</summary>
public sealed class RateTable
{
    /// <summary>The part of its rarity's chance that a favoured card has for itself.</summary>
    private const double FavouredShare = 0.2;

    /// <param name="percents">Together a hundred. The cards of a rarity share its chance evenly, but for the favoured ones.</param>
    public RateTable(string name, IReadOnlyList<Card> favoured, params (Rarity Rarity, double Percent)[] percents)
    {
        Name = name;
        Chances = [.. percents.SelectMany(Share)];

        IEnumerable<Chance> Share((Rarity Rarity, double Percent) rate)
        {
            var cards = Roster.Cards.Where(card => card.Rarity == rate.Rarity).ToLookup(favoured.Contains);
            double rest = rate.Percent * (1 - FavouredShare * cards[true].Count()) / cards[false].Count();
            return cards[true].Select(card => new Chance(card, rate.Percent * FavouredShare, true))
                .Concat(cards[false].Select(card => new Chance(card, rest, false)));
        }
    }

    public string Name { get; }

    public IReadOnlyList<Chance> Chances { get; }

    /// <summary>The commonest rarity that it can give.</summary>
    public Rarity Lowest => Chances.Min(chance => chance.Card.Rarity);

    /// <param name="roll">From 0 to below 1.</param>
    public Card Pick(double roll)
    {
        double left = roll * 100;
        foreach (var chance in Chances)
            if ((left -= chance.Percent) < 0) return chance.Card;
        return Chances[^1].Card;
    }

    public readonly record struct Chance(Card Card, double Percent, bool IsFavoured);
}
