using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>What idols say: each has a file of her own, with lines for every occasion.</summary>
internal static class Lines
{
    /// <summary>By idol; what she says to one of the others names her, as in "ask ココ".</summary>
    private static readonly IReadOnlyList<List<(string Occasion, string To, string Text)>> Own = [.. Roster.Idols.Select(idol =>
        TextTable.Read($"cast/lines/{idol.Id:00}", f => (f[0].Split(' ')[0], f[0].Split(' ').ElementAtOrDefault(1) ?? "", f[1])))];

    private static readonly Dictionary<(int, int), string> BondsOfUnits =
        TextTable.Read("cast/bonds", f => (Units: (int.Parse(f[0]), int.Parse(f[1])), Phrase: f[2])).ToDictionary(x => x.Units, x => x.Phrase);

    /// <summary>Her lines for an occasion, with the places where they may break marked by "|".</summary>
    public static IEnumerable<string> Of(string occasion, Idol idol, Idol? other = null) => Own[idol.Id - 1]
        .Where(x => x.Occasion == occasion && (other?.Name.EndsWith(x.To, StringComparison.Ordinal) ?? x.To == ""))
        .Select(x => Breakable(x.Text));

    public static string One(string occasion, Idol idol) => Of(occasion, idol).First();

    /// <summary>
    /// What is said of two, the one with the lower id first. Those of one unit have a phrase of their own; others share their units'.
    /// </summary>
    public static string OfBond(Idol a, Idol b) =>
        a.UnitId == b.UnitId ? Of("bond", a, b).First() : BondsOfUnits[(Math.Min(a.UnitId, b.UnitId), Math.Max(a.UnitId, b.UnitId))];

    /// <summary>Where a row goes on behind an exclamation or a question, a blank parts the two.</summary>
    private static string Breakable(string text) => text.Replace("！/", "！ |").Replace("？/", "？ |").Replace('/', '|');
}
