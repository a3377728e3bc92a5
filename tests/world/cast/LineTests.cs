/*
 * Checks the lines that idols speak and the comments drawn on pictures. Lines is read once from
 * one text table per idol and shared by the tests: Missing looks in it for occasions without
 * words, and the length rule measures its texts. Joining lines are compared with the talks in the
 * database, and ties with the units of the roster.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.Tests.WorldTests;

/// <summary>What idols say, as their writers left it.</summary>
public class LineTests
{
    private static readonly string[] Occasions =
    [
        "scout", "reveal", "home", "hobby", "job", "unit", "dream", "practice", "touched", "morning", "noon", "evening", "night", "late",
        "spring", "summer", "autumn", "winter", "back", "often", "close", "secret", "birthday", "outwork", "work0", "work1", "work2", "work3",
        "wish", "appeal", "lesson", "won", "missed", "solo", "pair", "call1", "call2", "call3", "bow1", "bow2", "bow3",
    ];

    /// <summary>
    /// The id in two digits names the table, cast/lines/07 for idol 7. Reading in roster order
    /// keeps the ids ascending, on which the comparison of joining lines relies.
    /// </summary>
    private static readonly (Idol Idol, string Occasion, string Text)[] Lines = [.. Roster.Idols.SelectMany(idol =>
        TextTable.Read($"cast/lines/{idol.Id:00}", f => (idol, f[0], f[1])))];

    [Fact]
    public void Everybody_has_words_of_her_own()
    {
        Assert.Empty(Roster.Idols.SelectMany(Missing));
        Assert.Empty(Lines.GroupBy(x => x.Text).Where(x => x.Count() > 1).Select(x => x.Key));
    }

    private static IEnumerable<string> Missing(Idol idol)
    {
        // A lookup answers an unknown occasion with an empty group, so a missing one counts 0 and
        // doesn't throw.
        var hers = Lines.Where(x => x.Idol == idol).ToLookup(x => x.Occasion);
        foreach (string occasion in Occasions)
            if (hers[occasion].Count() < (occasion == "home" ? 6 : 1)) yield return $"{idol.Name}: {occasion}";
        // For each other member of her unit she needs a line to ask and one to answer, under a key
        // of two words whose second has to end the other's name.
        foreach (var other in idol.Unit.Members.Where(x => x != idol))
            foreach (string talk in (string[])["ask", "answer"])
                if (!hers.Any(x => x.Key.Split(' ') is [var what, var name] && what == talk && other.Name.EndsWith(name, StringComparison.Ordinal)))
                    yield return $"{idol.Name}: {talk} {other.Name}";
    }

    /// <summary>Whoever has a line for joining a talk gets to say it, and nobody stands alone on her unit's chart.</summary>
    [Fact]
    public void Everybody_belongs_to_her_unit()
    {
        var speakers = Database.World.Rows<KvMasterWords>().ToDictionary(x => x.keyId, x => x.targetId);
        // Both sides keep duplicates, so an idol with one joining line has to speak third in
        // exactly one talk.
        Assert.Equal(Lines.Where(x => x.Occasion == "join").Select(x => x.Idol.Id),
            Database.World.Rows<KvMasterTalks>().Where(x => x.word3Id > 0).Select(x => speakers[x.word3Id]).Order());
        var ties = TextTable.Read("cast/ties", f => (One: Roster.Idol(int.Parse(f[0])), Other: Roster.Idol(int.Parse(f[1]))));
        Assert.All(ties, x => Assert.Equal(x.One.Unit, x.Other.Unit));
        Assert.Empty(Roster.Idols.Except(ties.SelectMany(x => (Idol[])[x.One, x.Other])));
    }

    /// <summary>
    /// Slashes part the rows and count in the total: three rows of 14 make 44 characters and are
    /// refused, though each row fits. The pattern for short lines wants five letters, so "work0" is
    /// short and "outwork" is not.
    /// </summary>
    [Fact]
    public void No_line_is_longer_than_its_balloon() => Assert.Empty(
        from x in Lines
        let rows = x.Text.Split('/')
        let isShort = x.Occasion is ['w', 'o', 'r', 'k', _] or "wish" or "solo" or "pair" or "join"
        let isOneRow = x.Occasion == "reveal" || x.Occasion.StartsWith("bond", StringComparison.Ordinal)
        where isOneRow ? x.Text.Length > 14 : rows.Length > 4 || rows.Max(row => row.Length) > 15 || x.Text.Length > (isShort ? 28 : 42)
        select $"{x.Idol.Name}: {x.Text}");

    [Fact]
    public void What_is_drawn_breaks_where_one_breathes() => Assert.Empty(
        from idol in Roster.Idols
        from line in Lettering.Wrap(idol.Comment, 23, 486)
        where "。、！？」ー".Contains(line[0]) || line is [.., '。' or '！' or '？' or ' ', '…']
        select line);
}
