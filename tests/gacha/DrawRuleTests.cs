/*
 * Checks the server's side of a draw without the client's gacha screens: the chances of each
 * table, the refusal of draws that cannot be paid or are not on offer, and the promises and limits
 * of repeated draws. The tests set the player's purse by hand and send requests through the Draw
 * helper, which can move the time of a single visit. Loaded dice make the drawn cards predictable
 * where the outcome matters.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Cast;
using Troupe.World.Gachas;

namespace Troupe.Tests.GachaTests;

/// <summary>What the server takes and gives for a draw.</summary>
public sealed class DrawRuleTests : GameTest
{
    private const int Stones = 1, Points = 3, PaidStones = 5;

    [Fact]
    public void Every_table_adds_up_and_is_drawn_by_its_own_chances()
    {
        const int Rolls = 100_000;
        foreach (var table in GachaProgramme.All.SelectMany(gacha => gacha.Tables))
        {
            Assert.Equal(100, table.Chances.Sum(x => x.Percent), 6);
            // The rolls are the midpoints of 100,000 equal slices from 0 to 1, so nothing is left
            // to luck. One roll is 0.001 percent, and the tolerance allows a card to be two rolls
            // off. A card that is never picked has no entry in the dictionary and fails the test
            // too.
            var drawn = Enumerable.Range(0, Rolls).CountBy(i => table.Pick((i + 0.5) / Rolls)).ToDictionary();
            Assert.All(table.Chances, x => Assert.Equal(x.Percent, drawn[x.Card] * 100.0 / Rolls, 0.002));
        }
    }

    [Fact]
    public void What_cannot_be_paid_or_is_not_on_offer_is_refused() => Driver.Start().Change(server =>
    {
        var player = server.Player;
        // Each balance stays just below the price that is asked of it further down, and the
        // invitation ends at this very second, which already counts as over.
        player.FreeStones = 2400;
        player.PaidStones = 59;
        player.ProducePoint = 499;
        player.AddItem(2001, 5);
        player.Items.Add(new() { id = player.NextId(), itemId = GachaProgramme.Invitation, quantity = 1, endAt = server.Now });
        int limited = IdOf(server, "Limited"), cards = player.Cards.Count;
        (int Gacha, int Course, int Currency)[] wishes =
        [
            (limited, 2, Stones), (limited, 3, PaidStones), (GachaProgramme.OfPoints, 1, Points), // too little
            (GachaProgramme.Opening, 3, GachaProgramme.Invitation), // out of date
            (limited, 3, Stones), (limited, 1, Points), (GachaProgramme.OfTickets, 1, 2001), // another currency
            (limited - 2, 1, Stones), (limited + 2, 1, Stones), (limited, 9, Stones), // not now, or never
        ];
        foreach (var (gacha, course, currency) in wishes) Assert.Throws<Refusal>(() => Draw(server, gacha, course, currency));
        // A refusal has to come before anything is taken, so the purse and the number of cards are
        // compared after all the wishes.
        Assert.Equal((2400, 59, 499, cards), (player.FreeStones, player.PaidStones, player.ProducePoint, player.Cards.Count));
    });

    [Fact]
    public void Steps_keep_their_promises_and_limits_start_afresh() => Driver.Start().Change(server =>
    {
        // The three steps cost 750, 1,000 and 1,000. Free stones go first: 1,750 cover two steps,
        // and the third takes 1,000 of the 5,000 paid ones.
        server.Player.FreeStones = 1750;
        server.Player.PaidStones = 5000;
        int stairs = IdOf(server, "StepUp"), limited = IdOf(server, "Limited");
        server.Get<Dice>().Load([.. Enumerable.Repeat(0.999, 60)]);
        var draws = Enumerable.Range(0, 3).Select(_ => Draw(server, stairs, 1, Stones)).ToList();
        Assert.Equal([Rarity.SR, Rarity.SR, Rarity.SSR], draws.Select(draw => Roster.Card(draw.gashaItems[^1].cardId).Rarity));
        Assert.Equal([true, true, false], draws.Select(draw => draw.isRedrawable));
        Assert.Equal((0, 4000), (server.Player.FreeStones, server.Player.PaidStones));

        // The clock is a day ahead, and then put right.
        Draw(server, limited, 3, PaidStones, later: Calendar.Day);
        // A draw elsewhere leaves the stairs as they were climbed.
        Draw(server, limited, 3, PaidStones);
        // The stairs have only three steps, and the paid draw was already taken for this day. A
        // day later the paid draw is open again, and the stairs of the following week begin anew.
        Assert.Throws<Refusal>(() => Draw(server, stairs, 1, Stones));
        Assert.Throws<Refusal>(() => Draw(server, limited, 3, PaidStones));
        Draw(server, limited, 3, PaidStones, later: Calendar.Day);
        Draw(server, stairs + 2, 1, Stones, later: Calendar.Week);

        // The same card nine times: each copy tells the count that it left, and each duplicate has its reward.
        Assert.Equal([0, 1, 2, 3, 4, 4, 4, 4, 4], draws[0].user.cards[..9].Select(card => card.limitBreakingsCount));
        Assert.Equal([true, false], draws[0].gashaItems[..2].Select(item => item.isNewCharacter));
        Assert.True(server.Player.Presents.Count >= 8 + 10 + 9);
    });

    private static int IdOf(Backstage server, string kind) => GachaProgramme.At(server.Now).Single(gacha => gacha.Kind == kind).Id;

    /// <summary>
    /// Only the time of the visit moves by the given amount; the server's own clock stays, so later
    /// calls count from the same moment again.
    /// </summary>
    private static KvResponseGashaDraw Draw(Backstage server, int gacha, int course, int currency, int later = 0) => server.Get<Gachas>()
        .Draw(server.Visit with { Now = server.Now + later }, new() { gashaID = gacha, courseID = course, currencyID = currency });
}
