/*
 * Runs the agency live's services inside the server, through Driver.Start().Change, and checks
 * what they answer. Most tests go through Lives: StartAgency opens a live from a Request and
 * returns its base score, Resume shows the open live, and EndAgency closes it and pays. Agency
 * supplies what depends on the time, such as guests, recommended idols, the picked-up song and the
 * campaign. To look at another week, tests pass a copy of the visit with a later Now and leave the
 * server's clock alone.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvDef.eLIVE_REWARD_TYPE;

namespace Troupe.Tests.ServerTests;

/// <summary>The agency live's rules, on the sample world.</summary>
public class AgencyTests : GameTest
{
    [Fact]
    public void The_producers_are_all_different_and_only_ever_get_on() =>
        Driver.Start().Change(server =>
        {
            var producers = server.Get<Producers>();
            var later = server.Visit with { Now = server.Now + 3650L * Calendar.Day };
            // One count checks two rules: a repeated name or one that is too long leaves it short
            // of 100.
            Assert.Equal(100, Producers.All.DistinctBy(producer => producer.Name).Count(x => x.Name.Length <= Profile.LongestName));
            Assert.All(Producers.All, producer =>
            {
                var now = producers.Show(server.Visit, producer);
                var then = producers.Show(later, producer);
                Assert.Equal((now.centerCard.id, now.centerCard.cardId), (then.centerCard.id, then.centerCard.cardId));
                // Ten years must add experience, but the card's level may stand still, for
                // instance when it can't rise further.
                Assert.True(then.exp > now.exp && then.centerCard.level >= now.centerCard.level && now.lastLoginedAt <= server.Now);
            });
        });

    [Fact]
    public void A_guest_raises_the_score_and_stays_with_the_live_to_its_end() =>
        Driver.Start().Change(server =>
        {
            var lives = server.Get<Lives>();
            var guest = server.Get<Agency>().Guests(server.Visit).supporters[0];
            // Guest 0 means nobody, which gives the score to compare with.
            int alone = lives.StartAgency(server.Visit, Request(server, 1, 0)).baseScore;
            var start = lives.StartAgency(server.Visit, Request(server, 1, guest.id));
            var open = lives.Resume(server.Visit).zorviLive.guest;
            Assert.True(start.baseScore > alone);
            // The open live's cardId is compared with the card's own id, not with the master
            // cardId that the same card also has.
            Assert.Equal((guest.centerCard.id, guest.centerCard.id, guest.id), (start.guest.card.id, open.cardId, open.id));
            // The closing request is empty, so the guest's name can only come from what was kept
            // at the start.
            Assert.Equal(guest.name, lives.EndAgency(server.Visit, new()).guest.name);
        });

    /// <summary>
    /// Idols may come back within the 52 weeks, but together the weeks must name as many different
    /// ones as the master table has rows.
    /// </summary>
    [Fact]
    public void The_weeks_idols_are_taken_from_the_whole_roster() =>
        Driver.Start().Change(server => Assert.Equal(server.Rows<KvMasterCharacter>().Count(), Enumerable.Range(0, 52)
            .SelectMany(week => server.Get<Agency>().Recommended(server.Now + week * 7L * Calendar.Day)).Distinct().Count()));

    [Fact]
    public void The_song_that_a_week_picks_up_scores_more_than_in_any_other() =>
        Driver.Start().Change(server =>
        {
            int song = server.Get<Agency>().PickUpSong(server.Now);
            // Ten weeks are sorted by whether they pick this song. Week 0 does by definition;
            // another one must not, since Max throws on an empty group.
            var scores = Enumerable.Range(0, 10).Select(week => server.Visit with { Now = server.Now + week * 7L * Calendar.Day })
                .ToLookup(visit => server.Get<Agency>().PickUpSong(visit.Now) == song,
                    visit => server.Get<Lives>().StartAgency(visit, Request(server, song, 0)).baseScore);
            Assert.True(scores[true].Min() > scores[false].Max());
        });

    [Fact]
    public void The_best_rank_earns_the_rewards_of_all_and_the_song_of_the_days_campaign_one_more() =>
        Driver.Start().Change(server =>
        {
            var chart = server.Get<Agency>().Campaign(server.Now)[0];
            server.Get<Lives>().StartAgency(server.Visit, Request(server, chart.songId, 0));
            // The total is exactly the lowest score for SS, so the limit itself has to count, and
            // the lower ranks are paid along with it.
            var rewards = server.Get<Lives>()
                .EndAgency(server.Visit, new() { liveResult = new() { score = new() { total = chart.rankSsMinScore } } }).rewards;
            // The reward for recommended idols is left out, as it depends on who is in the deck
            // this week. Except also drops repeated types, so this checks kinds and order, not
            // amounts.
            Assert.Equal([CLEAR, RANK_B, RANK_A, RANK_S, RANK_SS, PICKUP_SONG_DIFFICULTY],
                rewards.Select(reward => KvDef.RewardTypeDict[reward.rewardType]).Except([RECOMMENDED_CHARACTER]));
        });

    [Fact]
    public void A_locked_song_and_an_unknown_guest_are_refused() =>
        Driver.Start().Change(server =>
        {
            var lives = server.Get<Lives>();
            Assert.Throws<Refusal>(() => lives.StartAgency(server.Visit, Request(server, SongReleases.Encore, 0)));
            Assert.Throws<Refusal>(() => lives.StartAgency(server.Visit, Request(server, 1, 77)));
            // The request refused above now goes through, which shows that the missing release was
            // the reason.
            server.Player.ReleasedSongs.Add(SongReleases.Encore);
            lives.StartAgency(server.Visit, Request(server, SongReleases.Encore, 0));
        });

    /// <summary>
    /// Takes the song's first chart and the player's first agency deck. The guest initializer has
    /// no "new": it fills the object that the request has created itself, and would throw if there
    /// were none.
    /// </summary>
    private static KvRequestZorviLiveStarting Request(Backstage server, int song, uint guest) => new()
    {
        zorviLiveId = 1, songDifficultyId = server.Rows<KvMasterSongDifficulty>().First(row => row.songId == song).id,
        deckId = server.Player.AgencyDecks[0].Id, guest = { id = guest },
    };
}
