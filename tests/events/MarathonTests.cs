/*
 * Plays the recurring marathon event from both sides: some tests drive the client's screens
 * through Driver, others call the server's services directly inside Driver.Change. A typical test
 * starts a player at a named moment of the event, taps to a screen, and compares what it shows
 * with what Driver.Ask reads from the server's progress and presents. Time moves either for the
 * game, through Driver.Pass, or for one call, through a copy of the visit with another Now.
 * Points, rewards, ranks, openings, runs and lives are followed across restarts, lost answers and
 * the event's return four weeks later.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.MarathonScenarios;

namespace Troupe.Tests.EventTests;

public sealed class MarathonTests : GameTest
{
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    /// <summary>
    /// Read from the server's progress, so comparing it with a text on screen checks the client
    /// against the server.
    /// </summary>
    private int Points => Driver.Ask(server => server.Progress().Points);

    private static int Presents(Backstage server, string words) => server.Player.Presents.Count(present => present.message.Contains(words));

    [Fact]
    public void Each_reward_is_sent_once_however_the_points_come_and_a_result_lists_only_its_own() =>
        Driver.Start().Change(server =>
        {
            var marathons = server.Get<Marathons>();
            var holding = Holding.At(server.Now);
            // The running totals are 99, 100, 100, 29,999, 30,000, 31,999, 36,000 and 36,001.
            // ToList makes the calls happen here, once; a lazy sequence would add the points again
            // at each assertion below.
            var gains = ((int[])[99, 1, 0, 29_899, 1, 1999, 4001, 1]).Select(points => marathons.AddPoints(server.Visit, holding, points))
                .ToList();
            int ladder = server.Rows<KvMasterMarathonPoints>().Count(row => row.marathonId == holding.Id);
            // The first rung is reached at exactly 100 and the last at exactly 30,000, so the leap
            // between them pays for the whole ladder but those two.
            Assert.Equal([0, 1, 0, ladder - 2, 1, 0, 0, 0], gains.Select(gain => gain.Rewards.Count));
            // The step from 31,999 to 36,000 passes 32,000, 34,000 and 36,000, which makes three
            // repeats in a single result. The point after it must not list them again.
            Assert.Equal([0, 0, 0, 0, 0, 0, 3, 0], gains.Select(gain => gain.Repeats.Count));
            var detail = marathons.Show(server.Visit, holding);
            Assert.Equal((ladder, 3, ladder + 3),
                (detail.pointRewards.Count, detail.iteratingPointRewards.Count, Presents(server, "ポイント報酬")));

            // Who stays away until the event comes round still gets what her rank has earned.
            marathons.AddPoints(server.Visit, holding, 100_000);
            // Only this copy of the visit lies four weeks ahead; the server's own clock stays. The
            // holding found there has the same id, so the zero points show that progress belongs
            // to one holding and not to the id.
            var later = server.Visit with { Now = server.Now + 4 * Calendar.Week };
            Assert.Equal((holding.Id, 0), (Holding.At(later.Now).Id, marathons.ProgressOf(later, Holding.At(later.Now)).Points));
            // Asking for the later progress is what settles the earlier holding, so the present is
            // there without a visit in between. The medal's level is the rank itself, which its
            // message must name too.
            var medal = Assert.Single(server.Player.Presents, x => x.itemType == "Medal" && x.message.Contains("位の報酬"));
            Assert.Contains($"{medal.level}位", medal.message);
        });

    [Fact]
    public void Rivals_gather_points_until_the_end()
    {
        foreach (var holding in Holding.Latest(Calendar.Moments[Calendar.Ordinary]))
        {
            // The rank that a fixed 20,000 points would hold on days 0 to 8 can only get worse, as
            // the rivals' points do not shrink.
            int[] ranks = [.. Enumerable.Range(0, 9).Select(day => Rivals.RankOf(20_000, holding, holding.StartAt + day * Calendar.Day))];
            Assert.Equal(ranks.Order(), ranks);
            // At the start 20,000 points lead the field. Days 7 and 8 give the same rank, so the
            // rivals have stopped gathering by day 7.
            Assert.Equal((1, ranks[7]), (ranks[0], ranks[8]));
            Assert.InRange(ranks[8], 30, 70);
            // A broad range keeps the leader plausible without tying the test to an exact score.
            Assert.InRange(Producers.All.Max(rival => Rivals.PointsOf(rival, holding, holding.CloseAt)), 150_000, 280_000);
        }
    }

    [Fact]
    public void A_ranks_reward_comes_once_after_the_counting_and_an_event_that_comes_round_starts_afresh_with_new_awards()
    {
        int Rewards() => Driver.Ask(server => Presents(server, "位の報酬"));
        // During the counting the ranks are not final, so going home must not bring a rank's
        // reward yet.
        Driver.StartInEvent("marathon-counting", points: 50).Restart().GoHome();
        Assert.Equal(0, Rewards());
        // The restart comes while the awards are on screen, and they play again at the next visit:
        // they count as seen only when they have been left. Reaching the top afterwards leaves
        // them, and the reward has still come just once.
        Driver.Pass(TimeSpan.FromDays(1)).Restart().GoHome().VisitEvent("subEventStoryButton").Expect("ScreenEventAwards")
            .Restart().GoHome().VisitEvent("subEventStoryButton").Expect("ScreenEventAwards").TapUntil(MarathonTop).Rest();
        Assert.Equal(1, Rewards());

        // The same event is open again, with no points and no second reward. Its awards must also
        // count as unseen, or the new holding's would be passed over.
        Driver.Pass(3 * Week).Restart().GoHome().VisitEvent().Expect(MarathonTop).Rest().ExpectNo("DialogImageDescription", 0);
        Assert.Equal((101, 0, 1), (KvEventContainer.I.CurrentEventId, Points, Rewards()));
        Assert.False(KvMarathonAwardsEffectDataStore.IsViewedSetId(101));
    }

    /// <summary>
    /// The profile is left straight for home and not by going back, so a remembered place in the
    /// top ranks could survive. Seeing her own rank's frame proves that the list opened afresh.
    /// </summary>
    [Fact]
    public void The_rankings_begin_anew_for_who_left_a_rankers_profile_for_home() => Driver.StartInEvent(points: 10_500).VisitEvent()
        .Tap("rankingButton", "topRankButton", "2位").Expect("ScreenProducer")
        .Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).VisitEvent().Tap("rankingButton").Expect("myRankListFrame");

    /// <summary>
    /// The points decide which cards count as won: at 5000 the first two places show other cards
    /// than with no practical limit, while the third keeps card 94.
    /// </summary>
    [Theory]
    [InlineData(103, int.MaxValue, 46, 80, 94)]
    [InlineData(103, 5000, 47, 46, 94)]
    public void On_one_page_each_idol_stands_with_the_best_card_that_was_won(int id, int points, params int[] cards) =>
        Assert.Equal(cards, MarathonProgramme.Find(id)!.BestAwards(points).Select(award => award.Card.Id));

    [Fact]
    public void A_look_at_the_shop_leaves_the_ranking_where_it_was()
    {
        Driver.StartInEvent(points: 10_500).VisitEvent().Tap("rewardListButton", "switchRankingButton", "topRankButton").ScrollTo("30位");
        // Taken after scrolling, as the index of the first row in view. Seeing the 30th rank again
        // would not prove enough, since the list could have come back a few rows off.
        int first = Row();
        Driver.Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("30位");
        Assert.Equal(first, Row());

        int Row() => Driver.Find("KvScreenEventRankingList").GetBelow<KvScrollList>()!.GetFirstIndex();
    }

    [Fact]
    public void The_opening_plays_until_it_has_been_left_and_again_when_the_event_comes_round()
    {
        // The first restart interrupts the opening, so it plays again; after it has been skipped
        // and left, the second restart leads straight to the home screen.
        Driver.Start(at: "marathon-counting").Pass(TimeSpan.FromHours(3)).Restart().TapUntil("ScreenEventStartEffect")
            .Restart().Expect("ScreenEventStartEffect").Tap("skipAllBtn").GoHome().Restart().Expect("ScreenMyPage");
        // The promotions are asked for as of four weeks later, without moving the clock. Their id
        // must not be marked as viewed, or the opening would stay away when the event returns.
        var next = Driver.Ask(server => server.Get<EventDoors>().Promotions(server.Visit with { Now = server.Now + 4 * Calendar.Week }));
        Assert.False(KvEventStartEffectDataStore.IsViewedSetId(next.marathonPromotions[0].id, eEVENT_TYPE.MARATHON));
    }

    /// <summary>
    /// An episode needs both its points and the ones before it cleared. With 3 cleared and 600
    /// points, the episodes for 0 and 500 are open and the one for 2000 is locked, so three are
    /// shown. With 2 cleared and 9999 points, the fourth is locked only because the third is not
    /// cleared.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2)]
    [InlineData(2, 9999, 4)]
    [InlineData(3, 600, 3)]
    [InlineData(4, 9999, 4)]
    public void The_episodes_end_with_the_first_that_is_locked(int cleared, int points, int shown)
    {
        List<KvMasterMarathonQuest> quests =
            [.. ((int[])[0, 500, 2000, 5000]).Select(x => new KvMasterMarathonQuest { requiringPoint = x })];
        // The list is turned round, so the furthest episode comes first.
        Assert.Equal(quests.Take(shown).Reverse(), KvScreenEventEpisodeSelectBase.CreateDisplayQuestList(quests, cleared, points));
    }

    [Theory]
    [InlineData(true, "開催期間が終了", "marathon/aggregating")]
    [InlineData(false, "スタミナが足りません", "eventProduceButton")]
    public void A_start_that_is_refused_costs_nothing_and_leads_to_the_events_own_top(bool isLate, string word, string onTop)
    {
        Driver.StartInEvent("drama-last-hour", prepare: server =>
            server.Player.ReadDramas.AddRange(server.Rows<KvMasterDrama>().Select(x => (int)x.keyId)))
            .VisitEvent().ChooseEpisode("最後のページがない台本");
        // Either the event ends while the page is open, or a single AP is left, too little for the
        // start. Both happen on the server alone, so the client still offers the button and has to
        // take the refusal.
        if (isLate) Driver.Pass(TimeSpan.FromHours(1));
        else Driver.Change(server => server.Get<Stamina>().TakeAp(server.Player, server.Player.Ap.Value - 1, server.Now));
        int stamina = Driver.Ask(server => server.Player.Ap.Value);
        var deck = KvUIManager.GetCurrentScreen()!.Object.GetBelow<KvUnitInformation>()!.GetCurrentUserDeck();
        // The swap is made on the page only. The last assertion shows that the deck is stored
        // although the start is refused.
        deck.SwapCard(0, 1);
        Driver.Touch("startProduceButton").Expect(word).Tap("common/go_to_marathon_top").Expect(DramaTop).Expect(onTop);
        Assert.Equal(stamina, KvUserData.GetUserDataCommon().Ap.Value);
        Assert.True(deck.IsSameAssignmentsAs(KvUserData.FindUserDeckByID(deck.id)!));
    }

    [Fact]
    public void The_top_takes_up_its_own_run_and_asks_before_it_drops_another()
    {
        // An ordinary run is already open on the server when the event is visited, so the button
        // has to ask first. Dropping that run clears the player's QuestId to 0 before an episode
        // can be chosen.
        Driver.StartInEvent(prepare: server =>
            server.Get<Work>().Start(server.Visit, new() { questId = 1, deckId = server.Player.MainDecks[0].Id }), who: Who.New)
            .VisitEvent().Tap("eventProduceButton").Tap("work/work_menu_button_cancel_produce").Expect("episodeScrollList");
        Assert.Equal(0, Driver.Ask(server => server.Player.QuestId));
        Driver.Tap("先頭はくらげ").Touch("startProduceButton").Until(() => Kv.CharagekiManager.I is not null).SkipStory()
            .Expect(RunScenarios.Idols);
        // Read after the run has been paid for, so an equal value after the restart means that
        // taking it up again costs nothing.
        int stamina = Driver.Ask(server => server.Player.Ap.Value);
        Driver.Restart().GoHome().VisitEvent().Touch("eventProduceButton").Expect(RunScenarios.Idols);
        Assert.Equal(stamina, Driver.Ask(server => server.Player.Ap.Value));
    }

    [Fact]
    public void A_ticket_is_kept_when_the_screen_goes_before_its_dialog()
    {
        // The ticket's call is sent only once its dialog has run its course. Leaving by another
        // screen must cancel it, and the wait gives a late call time to show up.
        Driver.StartInEvent().VisitEvent().ChooseEpisode("先頭はくらげ").Tap("appealItemButton", "common/use_btn", "okBtn")
            .Expect("DialogAppealTimeComplete").Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).Wait(2);
        Assert.DoesNotContain(MARATHON_APPEAL_TIME_ITEM, Driver.Calls);
    }

    [Fact]
    public void A_live_outlasts_a_kill_and_a_lost_answer_and_pays_once_with_the_repeating_reward_that_was_drawn()
    {
        static IEnumerable<float> Motivations() => ZethRhythmManager.I!.pTheModel.pCardParamList!.Select(card => card.fMotivation);
        // Starting at 31,900 puts the next repeating reward, at 32,000, within reach of one live,
        // while 34,000 stays out of reach.
        Driver.StartInEvent(points: 31_900, prepare: ReachLive).VisitEvent().Tap("eventLiveButton").StartEventLive().PlayUntil(10);
        Assert.Equal([100, 100, 100, 100, 100], Motivations());
        // The live is begun again from what the server kept, and the motivations must come back
        // with it and not fall to some default.
        Driver.Restart().Expect("DialogLiveResume").Tap("live/restart_btn").UntilSong();
        Assert.Equal([100, 100, 100, 100, 100], Motivations());
        // The server has already counted the ending when its answer is lost, so the retry must be
        // given the same result and not a second payment.
        Driver.LoseAnswer(MARATHON_EVENT_LIVE_ENDING).PlaySong()
            .Expect("common/retry").Tap("common/retry").Expect("buttonOK").Tap("buttonSkip").Expect("DialogRewardSingle", 30);
        // The reward is drawn at random, so its name is looked up among the presents before the
        // screen is checked for it.
        var drawn = Driver.Ask(server => server.Player.Presents.Last(present => present.message.Contains("ポイント報酬")));
        Driver.Expect(KvDef.GetItemName(drawn.itemId, drawn.itemType, true, true)).PassEventPoints().TapUntil(MarathonTop).Rest()
            .ExpectNo("eventLiveButton");
        Assert.InRange(Points, 32_200, 32_900);
        Assert.Equal($"{Points}", Driver.TextOf("currentTotalPointText"));
    }

    [Fact]
    public void A_live_that_is_given_up_waits_on_the_top_again()
    {
        const string dress = "幕あけのドレス";
        // The cast gives one operand a delegate type, so that + can join both preparations into
        // one, run from left to right.
        Driver.StartInEvent(prepare: ReachLive + (Action<Backstage>)CostumeScenarios.OwnAllDresses).Tap("gloabalBannerParent")
            .Tap("eventLiveButton", "changeCostumeButton", "KvLiveCostumeIcon[0]", dress).Back().StartEventLive().PlayUntil(5);
        Assert.Equal(dress, KvStage.DeckAt(0).GetLiveCostume(0)!.GetMasterCharacterLiveCostume()!.name);
        Driver.Back().Expect("DialogPauseLiveNew").Tap("btnRetire").Tap("DialogPauseLiveExitConfirmNew > btnRetire")
            .Expect("eventLiveButton");
        // Giving up pays nothing and closes the live on the server, which is why the button can
        // offer it anew.
        Assert.Equal((0, 0), (Points, Driver.Ask(server => server.Player.OpenLives.Count)));
    }

    [Fact]
    public void A_live_that_is_sung_while_a_run_is_put_aside_leaves_the_run_as_it_was()
    {
        // The run is put aside in its first week after idol 3 was chosen. The live uses the same
        // screens and points, yet the run must resume in that week with that idol remembered.
        Driver.StartInEvent(prepare: ReachLive).BeginEventRun().WorkWeek().ChooseIdol(3).Tap("menuButton", "suspendButton")
            .Tap("eventLiveButton").Luck(true).StartEventLive().PlaySong().Expect("buttonOK", 60).Tap("buttonSkip").Expect("eventPanel")
            .PassEventPoints().TapUntil(MarathonTop).Rest().Touch("eventProduceButton").Expect("imageDrag").Expect("KvAppealTimeWindow");
        Assert.Equal((1, Driver.Run.ProduceUnit.Idols[3]), (Driver.Run.CurrentWeek, Driver.Run.LastProduceIdol));
    }

    [Fact]
    public void Gratuities_come_once_a_day_but_not_on_the_first() => Driver.Start().Change(server =>
    {
        // Receives as of a given day without moving the clock. Day 0 only begins the count, and a
        // second call on day 1 gives nothing, so three days bring two presents.
        bool Come(int day) =>
            server.Get<Gratuities>().Receive(server.Visit with { Now = server.Now + day * Calendar.Day }).pointQuantity > 0;
        Assert.Equal([false, true, false, true], [Come(0), Come(1), Come(1), Come(2)]);
        Assert.Equal(2, Presents(server, "差し入れ"));
    });

    /// <summary>
    /// The seed fixes the choices of the wandering, so a failure can be repeated. Null means that
    /// no trouble was met.
    /// </summary>
    [Theory]
    [InlineData("drama-last-hour", 1)]
    [InlineData("marathon-last-hour", 2)]
    public void Nothing_that_can_be_pressed_from_a_top_goes_wrong(string at, int seed) =>
        Assert.Null(new Wanderer(Driver.StartInEvent(at, points: 6000, cleared: 2).VisitEvent().Tap("eventProduceButton"), seed).Wander(40));

    [Theory]
    [InlineData(1, true)]
    [InlineData(6, false)]
    public void A_live_begun_in_time_counts_until_the_ranks_are_final_but_cannot_be_begun_again(int hours, bool counts) =>
        Driver.StartInEvent("marathon-last-hour", who: Who.New).Change(server =>
        {
            var lives = server.Get<EventLives>();
            var holding = Holding.At(server.Now);
            // One hour on, the event is over but the counting still runs; six hours on, the ranks
            // are final.
            var late = server.Visit with { Now = server.Now + hours * Calendar.Hour };
            KvRequestMarathonEventLiveStarting Song(int song) => new()
            {
                marathonId = holding.Id, deckId = server.Player.EventDecks[0].Id,
                songDifficultyId = (int)server.Rows<KvMasterSongDifficulty>().First(row => row.songId == song).keyId,
            };
            var ending = new KvRequestEventLiveEnding { marathonId = holding.Id };
            var first = Song(holding.Event.Songs[0]);
            // Before ReachLive has prepared the player even the first song is refused. Afterwards
            // that one opens, while the last song stays closed.
            Assert.Throws<Refusal>(() => lives.Start(server.Visit, first));
            ReachLive(server);
            StageScenarios.HasStar(server);
            Assert.Throws<Refusal>(() => lives.Start(server.Visit, Song(holding.Event.Songs[^1])));
            lives.Start(server.Visit, first);

            // In both rows a late player is no longer led back to the live, though its ending may
            // still arrive.
            Assert.Equal(0, server.Get<Lives>().Resume(late).marathon.marathonId);
            Assert.Throws<Refusal>(() => lives.Start(late, first));
            // The event's own card adds 30 percent.
            Assert.Equal(counts ? 312 : 0, lives.End(late, ending).user.marathon.totalPoint);
            Assert.Throws<Refusal>(() => lives.End(late, ending));
        });
}
