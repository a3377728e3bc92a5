/*
 * Checks that roster ids count up from 1 in list order, that a unit's leader belongs to that unit,
 * and that each idol has a card of SR or above.
 */
using Troupe.World.Cast;

namespace Troupe.Tests.WorldTests;

public class RosterTests
{
    [Fact]
    public void Everybody_has_a_place_and_a_full_picture()
    {
        Assert.Equal(Enumerable.Range(1, Roster.Units.Count), Roster.Units.Select(x => x.Id));
        // ArtMaker takes an idol's id as her place, with Skip(idol.Id), so a gap here would make
        // it miss pairs.
        Assert.Equal(Enumerable.Range(1, Roster.Idols.Count), Roster.Idols.Select(x => x.Id));
        Assert.Equal(Enumerable.Range(1, Roster.Cards.Count), Roster.Cards.Select(x => x.Id));
        Assert.Equal(Enumerable.Range(1, Roster.Songs.Count), Roster.Songs.Select(x => x.Id));
        Assert.All(Roster.Units, x => Assert.Equal(x, Roster.Idol(x.LeaderId).Unit));
        Assert.All(Roster.Idols, x => Assert.Contains(x.Cards, c => c.Rarity >= Rarity.SR));
    }
}
