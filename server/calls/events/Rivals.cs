using Troupe.World.Events;

namespace Troupe.Server;

/// <summary>
/// What the invented producers gather in an event: a function of the time, which never falls and stands still at its end.
/// </summary>
internal static class Rivals
{
    /// <summary>What the keenest may reach: about what a player gathers who lets no stamina go to waste by day.</summary>
    private const int MostPoints = 230_000, Sittings = 40;

    /// <summary>Few are keen; and the first day pays best, for the player too: she comes rested, and her stages are still easy.</summary>
    private const double Rarity = 3.3, Tiring = 0.7;

    /// <summary>She plays in sittings, at hours of her own and with changing luck, so that rivals overtake each other.</summary>
    public static int PointsOf(Producer rival, Holding holding, long now)
    {
        long occasion = holding.Round.Number * 1000L;
        double keenness = Math.Pow(rival.Zeal, Rarity) * (0.6 + 0.4 * rival.Luck(occasion));
        double share = Math.Clamp((double)(now - holding.StartAt) / (holding.EndAt - holding.StartAt), 0, 1);
        double passed = Sittings * Math.Pow(share, Tiring);
        double played = Enumerable.Range(0, Sittings).Where(sitting => sitting + rival.Luck(occasion + 100 + sitting) < passed)
            .Sum(sitting => 2 * rival.Luck(occasion + 200 + sitting));
        return (int)(MostPoints * keenness * played / Sittings);
    }

    /// <summary>0 without points. Of equals the player stands first.</summary>
    public static int RankOf(int points, Holding holding, long now) =>
        points < 1 ? 0 : 1 + Producers.All.Count(rival => PointsOf(rival, holding, now) > points);
}
