/*
 * Follows an idol's road, a row of missions that lives clear and whose rewards are received in
 * order. Roads knows the missions, AgencyWay.Receive hands out a reward, and Walk takes a road
 * several steps at once. A rejected step shows as a Refusal.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Cast;

namespace Troupe.Tests.ServerTests;

public class AgencyWayTests : GameTest
{
    [Fact]
    public void A_live_counts_for_those_on_stage_and_a_reward_comes_once_and_only_in_its_turn()
    {
        Driver.Start(Who.Veteran).RequestSong(1, ZrDef.eDIFFICULTY.DEBUT).PlaySong();
        var roads = Driver.Ask(server => server.Player.Roads);
        Assert.Equal([1, 1, 1, 1, 1], roads.Values.Select(x => x.Lives));

        Driver.Change(server =>
        {
            int idol = roads.Keys.First();
            int[] missions = [.. server.Get<Roads>().Missions[idol].Select(x => (int)x.keyId)];
            KvResponseZorviWayReciveReward Receive(int step) => server.Get<AgencyWay>().Receive(server.Visit, new() { missionId = missions[step] });

            // One live has cleared the first two missions. The second is still refused until the
            // first is received, the first can't be received twice, and the third is in turn but
            // not cleared.
            Assert.Throws<Refusal>(() => Receive(1));
            Assert.Equal(WayCards.IdOf(idol, Rarity.R), Assert.Single(Receive(0).user.cards).cardId);
            Assert.Throws<Refusal>(() => Receive(0));
            Assert.False(Receive(1).nextMission.isCleared);
            Assert.Throws<Refusal>(() => Receive(2));
        });
    }

    [Fact]
    public void A_road_opens_its_song_at_once_and_sends_what_it_promises() => Driver.Start().Change(server =>
    {
        // Presents from the start would spoil the count: the eight steps must send exactly eight.
        server.Player.Presents.Clear();
        server.Walk(Roster.Song(SongReleases.Encore).Singers.First().Id, steps: 8);
        Assert.Contains(SongReleases.Encore, server.Player.ReleasedSongs);
        Assert.Equal(8, server.Player.Presents.Count);
    });

    [Fact]
    public void A_risen_card_keeps_its_level_and_wears_its_own_costume() => Driver.Start(Who.Veteran).Change(server =>
    {
        server.Walk(1, 4);
        var card = server.Player.Cards.Single(x => WayCards.Holds(x.cardId));
        server.Get<Levels>().Grow(card, 5000);
        int level = card.level;
        // The fifth mission, after the four walked, raises the card. The variable still holds the
        // same card, so the change has to happen in place.
        server.Get<AgencyWay>().Receive(server.Visit, new() { missionId = (int)server.Get<Roads>().Missions[1].ElementAt(4).keyId });
        // Adding 0 works the level out again, now for the SR card, and must not move it.
        server.Get<Levels>().Grow(card, 0);
        Assert.Equal((WayCards.IdOf(1, Rarity.SR), level), (card.cardId, card.level));
        Assert.All([card.currentCostume, .. card.costumes],
            x => Assert.Equal(card.cardId, server.Get<GameData>().Find<KvMasterCardCostume>(x.cardCostumeId)!.cardId));
    });
}
