/*
 * Drives the stages inside an event run: the challenge stage, the encore that a clear opens, and
 * the event stage at the end of the run. Most tests reach a stage through the client, attempt it,
 * and then compare the screen and the client's run with the server's progress. Kills, lost
 * answers, pauses and passing time come in between, after which the client must go on from what
 * the server has counted. A few tests leave out the screens and call the server's services or the
 * client's action handler directly.
 */
using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World.Events;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.StageScenarios;

namespace Troupe.Tests.EventTests;

/// <summary>Stages as they are played in a run: whatever happens on the way, AP, points and rewards count once.</summary>
public sealed class StageTests : GameTest
{
    private int Points => Driver.Ask(server => server.Progress().Points);

    /// <summary>
    /// Works out the AP as of the server's present time, where Player.Ap.Value is the stored
    /// number.
    /// </summary>
    private int Ap => Driver.Ask(server => server.Get<Stamina>().Show(server.Player, server.Now).ap);

    /// <summary>
    /// The server's run, as against Driver.Run, which is the client's. The mark after Run only
    /// quiets the compiler: once the run has ended this gives null, and one test below relies on
    /// that.
    /// </summary>
    private EventRun Run => Driver.Ask(server => server.Progress().Run!);

    private Driver ReachStage() => Driver.StartInEvent(who: Who.New, prepare: KnowsStages).ReachStage();

    private Driver Resume() => Driver.GoHome().Tap("btnProduce", "eventStoryButton").Touch("eventProduceButton");

    /// <summary>
    /// After the restart the way back leads through home and the event's button, so what the stage
    /// then shows has to come from what was stored.
    /// </summary>
    private Driver KillAndResume()
    {
        Driver.Restart();
        return Resume();
    }

    /// <summary>
    /// Result blocks while the task is unfinished and wraps a failure in an AggregateException, so
    /// call this only after the task has completed.
    /// </summary>
    private static T ResultOf<T>(Task<T> ended) => ended.Result;

    /// <summary>
    /// The tests parse this with int.Parse, which by default takes no thousands separators, so the
    /// forecast has to be shown as bare digits.
    /// </summary>
    private string Forecast => Driver.TextOf("forecast > value");

    [Fact]
    public void An_attempt_scores_as_forecast_and_only_the_first_is_cheaper_and_has_a_performance()
    {
        ReachStage().Tap("KvFaceIcon[0]");
        int ap = Ap;
        int first = int.Parse(Forecast);
        Driver.Attempt(0).TapUntil(Appeal).Wait(0.6).ExpectNo("PerformanceSelectTab", 0);
        // The first attempt leaves the AP as it was, scores just what was forecast, and records
        // the card in slot 0 as the performer.
        Assert.Equal((ap, first, KvStage.DeckAt(0).GetCard(0).id), (Ap, Run.Challenge.totalScore, Run.Challenge.performanceUserCardId));
        // Has to be read before the attempt, since the text then moves on to the next forecast.
        int second = int.Parse(Forecast);
        Driver.Attempt(0);
        Assert.True(second < first);
        // The second attempt costs 2 AP, and its score is added to the first one's.
        Assert.Equal((ap - 2, first + second), (Ap, Run.Challenge.totalScore));
        Assert.Equal(Ap, KvUserData.GetUserDataCommon().Ap.Value);
    }

    /// <summary>Each bonus and boost is rounded somewhere.</summary>
    [Fact]
    public void The_forecast_with_a_favoured_card_is_the_score_whatever_the_boost()
    {
        Driver.StartInEvent(who: Who.New, prepare: KnowsStages + (Action<Backstage>)HasStar).ReachStage().Tap("KvFaceIcon[2]");
        var type = KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE;
        // The client's motivations are handed to the server's formula, so both sides reckon from
        // the same values and only the rounding could part them.
        int[] motivations = [.. Driver.Run.ProduceUnit.Idols.Select(idol => Driver.Run.MotivationOf(idol).Value)];
        var boosts = Driver.Ask(server => server.Rows<KvMasterMarathonBoosts>().Where(row => row.targetType == (int)type).ToList());
        // Button i is taken to stand for row i, so the rows must keep the order in which the
        // screen lists them. Touching a boost only changes the forecast; nothing is attempted in
        // the loop.
        foreach (var (i, boost) in boosts.Index())
            Assert.Equal(int.Parse(Driver.Touch($"EventStageActionHandlerViewApBoost[{i}]").Wait(0.1).TextOf("forecast > value")),
                Driver.Ask(server => server.Get<StageScores>().OfAttempt(Holding.At(server.Now), type,
                    EventRuns.CardsOf(server.Player, server.Progress().Run!), motivations, 2, boost).totalScore));

        // The card adds 30 percent to the 150 points, too.
        Driver.Touch(Appeal).Expect(Show);
        // With 30 percent on top, 150 points become 195. The attempt runs with the boost that the
        // loop touched last.
        Assert.Equal(195, Points);
    }

    [Fact]
    public void A_clear_whose_answer_is_lost_counts_once()
    {
        int ap = ReachStage().Luck(false).Ask(server => server.Player.Ap.Value);
        // This boost clears the stage in one attempt. The server has counted it before the answer
        // is lost, so the retry must find it done.
        Driver.Allow("STAGE_PATCH").LoseAnswer(MARATHON_CHALLENGE_STAGE_PATCH).Touch("EventStageActionHandlerViewApBoost[4]").Touch(Appeal)
            .Expect("common/retry").Rest().Touch("common/retry").Expect(Show);
        // With this boost even the first attempt costs 8 AP. Counting the retry as well would take
        // 16, give 300 points and show two plays.
        Assert.Equal((ap - 8, 150, 1), (Ap, Points, Run.Challenge.playsCount));
        // The 150 points pass the first reward of the ladder, so a clear that counted twice could
        // also send its present twice.
        Assert.Single(Driver.Ask(server =>
            server.Player.Presents.FindAll(present => present.itemId == 2001 && present.message.Contains("ポイント"))));
    }

    [Fact]
    public void Killed_in_each_show_the_run_goes_on_from_what_the_server_has_counted()
    {
        // No boost is chosen here, so the stage is left uncleared and the first kill falls between
        // two attempts.
        ReachStage().Tap("KvFaceIcon[4]").Touch(Appeal).Expect(Show);
        int motivation = Driver.Run.MotivationOf(Driver.Run.ProduceUnit.Idols[4]).Value;
        // The performance belongs to the first attempt alone. If its tab came up again, the client
        // would have forgotten the attempt that the server counted.
        KillAndResume().Expect(Appeal).Wait(0.6).ExpectNo("PerformanceSelectTab", 0);
        Assert.Equal(KvStage.RestVoltage(Run.Challenge.stage.requiringScore - Run.Challenge.totalScore), Driver.TextOf("restVoltageText"));

        Driver.Luck(false).Touch("EventStageActionHandlerViewApBoost[4]").Touch(Appeal).Expect(Show);
        // The second attempt has cleared the challenge, so the way back now leads through the
        // encore's opening.
        KillAndResume().PassOpening().Luck(false).Touch("EventStageActionHandlerViewApBoost[4]").Touch(Appeal).Expect(Show);
        Assert.Equal(motivation + 5, Driver.Run.MotivationOf(Driver.Run.ProduceUnit.Idols[4]).Value);
        KillAndResume().Expect(RunScenarios.Idols);
        // The challenge gives 150 points and the encore 200, so 350 means that each was paid once.
        // The challenge took two attempts and the encore one.
        Assert.Equal((350, 2, 1), (Points, Run.Challenge.playsCount, Run.Encore.playsCount));
    }

    /// <summary>Weeks are graded by how the server's motivations differ from the run's, so the two must agree.</summary>
    [Fact]
    public void Killed_in_a_first_attempt_that_clears_its_performer_is_cheered_as_on_the_server()
    {
        ReachStage();
        int[] before = Motivations();
        Clear(0);
        // The kill strikes during the show, before the client has played it to the end, so the
        // performer's gain has to be restored on the way back.
        KillAndResume().PassOpening();
        Clear(4);
        KillAndResume().Expect(RunScenarios.Idols);
        // The performers were idol 0 in the challenge and idol 4 in the encore. Each gains 5, and
        // the other three must stay as they were.
        Assert.Equal([5, 0, 0, 0, 5], Motivations().Zip(before, (now, then) => now - then));
        Assert.Equal(Driver.Ask(server => server.Get<EventRuns>().Motivations(server.Visit)), Motivations());

        int[] Motivations() => [.. Driver.Run.ProduceUnit.Idols.Select(idol => Driver.Run.MotivationOf(idol).Value)];

        void Clear(int slot) =>
            Driver.Tap($"KvFaceIcon[{slot}]").Luck(false).Touch("EventStageActionHandlerViewApBoost[4]").Touch(Appeal).Expect(Show);
    }

    [Fact]
    public void A_stage_that_is_left_by_its_menu_waits_and_a_later_visit_to_the_shop_does_not_lead_to_it()
    {
        // Who does not tell the shop her birthday is led back.
        ReachStage().Attempt(0).TapUntil(Appeal).Wait(0.6).Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs()
            .Expect(Appeal).Wait(0.6).Tap("KvGlobalMenu").Tap("btnToMyDesk").GoHome()
            .Open(KvScreenDef.eSCREENPATHTYPE.PURCHASE_SHOP).CloseDialogs().Expect("ScreenMenu");
        // Leaving by the menu did not give the stage up: the server still holds it open and takes
        // another attempt.
        Resume().Expect(Appeal).Wait(0.6).Luck(false).Attempt(4).Expect(Scored);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void After_a_pause_the_server_is_heard_and_a_stage_whose_time_has_passed_says_so()
    {
        ReachStage().Attempt(0).Expect(Failed + " > tap");
        Scene.Tell(Hook.Paused, true);
        // Twenty minutes outlast a stage. The calls are counted after the time has passed, so only
        // one made after the pause can satisfy the wait below.
        int pings = Driver.Pass(TimeSpan.FromMinutes(20)).Calls.Count(call => call == CHECK_CHANGE_SERVER);
        Scene.Tell(Hook.Paused, false);
        Driver.Until(() => Driver.Calls.Count(call => call == CHECK_CHANGE_SERVER) > pings).Rest()
            .TapUntil("marathon/challenge_stage_end").CloseDialogs().Expect(RunScenarios.Idols);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_stage_that_was_given_up_or_left_alone_is_over_after_a_kill(bool givesUp)
    {
        ReachStage();
        // Giving up is done on the server behind the client's back, and so is the passing of time
        // in the other row. The client learns of either only when it comes back.
        if (givesUp) Driver.Change(server => server.Get<Stages>().GiveUp(server.Visit, new() { marathonId = Holding.At(server.Now).Id }));
        else Driver.Pass(TimeSpan.FromMinutes(20));
        KillAndResume().Expect("marathon/challenge_stage_end").CloseDialogs().Expect(RunScenarios.Idols);
        Assert.Equal(0, Points);
    }

    [Fact]
    public void An_attempt_after_the_events_end_is_turned_down_with_a_word_and_the_runs_stamina_comes_back()
    {
        Driver.StartInEvent("marathon-last-hour", who: Who.New, prepare: KnowsStages);
        long left = Driver.Ask(server => Holding.At(server.Now).EndAt - server.Now);
        // The stage is reached about two minutes before the event closes, and three more minutes
        // put the attempt about one minute after it.
        Driver.Pass(TimeSpan.FromSeconds(left - 120)).ReachStage().Pass(TimeSpan.FromMinutes(3));
        int ap = Ap;
        // Looked up while the run still exists, because its QuestId leads to the price that was
        // paid for it.
        int cost = Driver.Ask(server => server.Get<GameData>().Find<KvMasterMarathonQuest>(server.Progress().Run!.QuestId)!.ap);
        Driver.Allow("STAGE_PATCH").Touch("EventStageActionHandlerViewApBoost[4]").Touch(Appeal).Expect("開催期間が終了")
            .Tap("common/go_to_marathon_top").Expect(MarathonScenarios.MarathonTop);
        // The refused attempt costs nothing although its boost has a price, and the run's own AP
        // is given back on top.
        Assert.Equal((ap + cost, 0), (Ap, Points));
    }

    [Fact]
    public void An_event_that_ends_during_its_last_stage_keeps_the_points_and_turns_the_live_down_with_a_word()
    {
        // Read on arrival, when the server has already counted the stage whose show is only
        // beginning. The event then ends during that show, and the client must still finish with
        // this total.
        int points = Driver.StartInEvent("marathon-last-hour", who: Who.New).ReachEventStage(0, 0).Ask(server => server.Progress().Points);
        Driver.Pass(TimeSpan.FromHours(1)).TapUntil("textNextRewardPoint").ThroughRewards().TapUntil("ScreenMarathonStageOpening")
            .TapUntil("開催期間が終了").Tap("common/go_to_marathon_top").Expect(MarathonScenarios.MarathonTop);
        Assert.Equal(points, KvStage.Detail.user.marathon.totalPoint);
    }

    [Fact]
    public void Without_a_screen_an_attempt_is_made_by_the_first_idol_and_another_follows()
    {
        var context = ReachStage().Run;
        var view = new PseudoEventStageActionHandlerView();
        var user = Driver.Ask(server => server.Get<Marathons>().Detail(server.Visit, Holding.At(server.Now)).user);
        // Turns the counts per task into one task index per idol, with task 0 in front for the
        // first idol. Counts of 1, 2, 0 and 1 become 0, 1, 1, 3 and then 0, 0, 1, 1, 3. There must
        // be an entry for each idol, or the lookup by slot below fails.
        var week = Run.Weeks[0].assignments.SelectMany((count, task) => Enumerable.Repeat(task, count)).Prepend(0).ToList();
        var idols = context.ProduceUnit.Idols;
        // Builds one assignment for each task, holding the idols whose entry is that task's index;
        // a task without idols gets an empty one.
        var schedule = new Schedule(idols[0],
            context.TaskList.Select((task, index) => new Assignment(task, idols.Where((_, slot) => week[slot] == index))));
        KvAwait.Start(view.InitializeAsync(context, CancellationToken.None).AsTask());
        var attempt = new EventStageActionHandler(new(), view)
            .HandleAsync(context, new EventStageAction(user, KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE, schedule), CancellationToken.None)
            .AsTask();
        // The handler needs the game to keep running while it works, so the test lets the driver
        // go on until the task is done and does not block on it.
        Driver.Until(() => attempt.IsCompleted);
        var next = Assert.IsType<EventStageAction>(ResultOf(attempt));
        // An uncleared stage makes the handler return the next action. That one is no longer a
        // first attempt, names idol 0 as performer, and carries the server's count of one play.
        Assert.Equal((false, 0, 1), (next.IsFirst, next.PerformanceIdolIndex, next.Response.marathon.challenge.playsCount));
    }

    [Fact]
    public void Without_stamina_auto_mode_stops_at_the_recovery_and_the_shop_leads_back_to_the_stage()
    {
        ReachStage().Change(server => server.Get<Stamina>().TakeAp(server.Player, server.Player.Ap.Value, server.Now));
        // The AP was taken on the server only. The client has to be told, or it would go on with
        // the old amount and never ask for a recovery.
        KvUserData.GetUserDataCommon().SetStatusPoints(Driver.Ask(server => server.Get<Stamina>().Show(server.Player, server.Now)));
        // The first attempt costs none.
        Driver.Attempt(0).TapUntil(Appeal).Wait(0.6)
            .Touch("autoModeButton").Expect("DialogStaminaLpRecovery").CloseDialogs().Wait(5).ExpectNo("DialogStaminaLpRecovery", 0)
            .Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Back().Expect(Appeal);
        Assert.Equal(1, Run.Challenge.playsCount);
    }

    [Fact]
    public void The_server_refuses_what_is_not_open_and_opens_a_weeks_stage_once()
    {
        ReachStage();
        int id = KvEventContainer.I.GetMarathonsId();
        var challenge = Request(0);
        var encore = Request(1);
        // The encore is closed until the challenge is cleared. The next two calls are refused as
        // well: a boost of the encore's kind does not fit the challenge, and the event stage is
        // not yet due.
        Refuses(server => server.Get<Stages>().AttemptEncore(server.Visit, encore));
        Refuses(server => server.Get<Stages>().AttemptChallenge(server.Visit, encore));
        Refuses(server => server.Get<EventStages>().Play(server.Visit, new() { marathonId = id }));
        Driver.Change(server => server.Get<Stages>().AttemptChallenge(server.Visit, challenge));
        // Opening again in the same week returns the stage already cleared and not a fresh one, so
        // its points cannot be earned twice.
        Assert.True(Driver.Ask(server =>
            server.Get<Stages>().Open(server.Visit, new() { marathonId = id })).user.marathon.challenge.IsCleared());
        Refuses(server => server.Get<Stages>().AttemptChallenge(server.Visit, challenge));
        // What was begun in time may arrive a little later.
        Driver.Pass(TimeSpan.FromSeconds(610)).Change(server => server.Get<Stages>().AttemptEncore(server.Visit, Request(1, boost: 0)));
        Driver.Pass(TimeSpan.FromSeconds(50));
        Refuses(server => server.Get<Stages>().AttemptEncore(server.Visit, encore));
        Assert.Equal(150, Points);

        // Assert.Throws wants exactly this exception type, so the refusal has to come through
        // Driver.Change unwrapped.
        void Refuses(Action<Backstage> call) => Assert.Throws<Refusal>(() => Driver.Change(call));

        // Builds a request for the first card of the first deck. The kind picks the boosts by
        // their target, 0 for the challenge and 1 for the encore; ElementAt throws if that kind
        // has too few rows.
        KvRequestChallengeStagePatchPerformance Request(int kind, int boost = 4) => new()
        {
            marathonId = id, userCardId = KvStage.DeckAt(0).GetCard(0).id,
            boostId = (int)KvMasterManager.GetMasterData<KvMasterMarathonBoosts>().Values.Where(row => row.targetType == kind)
                .ElementAt(boost).keyId,
        };
    }

    /// <summary>
    /// The rows press at different moments of the show, since hurrying may catch the numbers half
    /// counted.
    /// </summary>
    [Theory]
    [InlineData("skipButton", 1), InlineData("skipButton", 9), InlineData("skipButton", 11.6), InlineData("nextButton", 1)]
    public void However_a_show_is_hurried_the_members_numbers_add_up_to_its_total(string button, double after)
    {
        ReachStage().Touch(Appeal).Expect(Show).Wait(after).Touch(button);
        // The bound of 20 keeps a show that hangs from looping for ever; the assertions below then
        // fail instead.
        for (int taps = 0; taps < 20 && !Driver.Sees(Show + " > tap"); taps++) Driver.Touch("nextButton").Wait(0.1);
        var show = Driver.Find(nameof(KvMarathonStageEffect)).Get<KvEventStageEffect>()!;
        Assert.True(show.touchObj.Active && show.backAppeals.All(number => number.Object.ActiveInTree));
        // The members' shares and the total are counted up separately on screen, so both are held
        // against the server's score.
        Assert.Equal(Run.Challenge.totalScore, show.backAppeals.Sum(number => number.Value));
        Assert.Equal($"{Run.Challenge.totalScore:#,0}", show.totalAppeal.Get<Text>()!.Content);
    }

    [Theory, InlineData(1, 0), InlineData(80, 200)]
    public void The_events_own_card_an_appeal_time_and_surplus_voltage_add_to_the_last_stages_points_and_its_rank_sends_presents(
        int cardLevel, int surplus) =>
        Driver.StartInEvent(who: Who.New, prepare: HasStar).Change(server =>
        {
            server.Player.Cards.ForEach(card => card.level = cardLevel);
            var holding = Holding.At(server.Now);
            var progress = server.Progress();
            progress.AppealTime = new() { endAt = server.Now + 60, totalAdditionalPercent = 50 };
            // The run is built by hand and marked as ended, which spares playing its weeks before
            // the event stage.
            progress.Run = new()
            {
                EventId = holding.Id, QuestId = holding.Event.QuestId(1), DeckId = server.Player.EventDecks[0].Id, IsEnded = true,
            };
            // Loads the next two rolls, so the stage's outcome does not hang on chance.
            server.Get<Dice>().Load(0, 0);
            var played = server.Get<EventStages>().Play(server.Visit, new() { marathonId = holding.Id });
            // Each bonus is rounded down by itself before they are added. A base of 155 would give
            // 46 and 77, together 123, where 80 percent in one step would give 124.
            int own = played.result.basePoint * 30 / 100, appeal = played.result.basePoint * 50 / 100;
            Assert.Equal(own + appeal + surplus, played.result.extraPoint);

            // The stage has won more of it, which comes on top of what was left.
            var won = played.user.marathon.appealTime;
            // The stage adds 300 seconds to the 60 that were left, and 25 percent to the 50.
            Assert.Equal((server.Now + 60 + 300, 75), (won.endAt, won.totalAdditionalPercent));
            Assert.Contains(server.Player.Presents, present => present.message == "イベントステージの報酬です。");
        });

    /// <summary>The page before a run has a switch of its own, which still stands as it was left.</summary>
    [Fact]
    public void Who_switches_auto_mode_off_on_the_way_closes_the_last_stages_rewards_herself()
    {
        Driver.StartInEvent("drama-first-day", who: Who.New).ReachEventStage(0.999, 0.999, 0.999);
        KvWorkAutoMode.IsAutoProperty.Value = true;
        // The switch before the run is on while the one touched here goes off, so the rewards must
        // obey the latter. Auto mode would close the dialog during the five seconds.
        Driver.Touch("autoModeButton").TapUntil("textVoltageScore").TapUntil("textNextRewardPoint").Expect("DialogRewardSingle").Wait(5);
        Assert.True(Driver.Sees("DialogRewardSingle"));
    }

    /// <summary>The ladder ends at 30,000; from there a reward is drawn every 2,000.</summary>
    [Theory]
    [InlineData(0, 2), InlineData(29_990, 1), InlineData(31_990, 1), InlineData(26_000, 0)]
    public void An_event_stage_shows_each_reward_that_it_reaches_and_the_registry_takes_its_points(int before, int rewards)
    {
        Driver.StartInEvent("drama-first-day", before, who: Who.New).ReachEventStage(0.999, 0.999, 0.999).Expect("textVoltageScore", 60)
            .TapUntil("textNextRewardPoint");
        // Counts the ladder's rungs above the starting points up to the present total, the upper
        // end included, and adds the repeats. No row starts at 32,000 or more, so every repeat
        // recorded was won by this stage.
        int reached = Driver.Ask(server => server.Rows<KvMasterMarathonPoints>()
            .Count(row => row.marathonId == Holding.At(server.Now).Id && before < row.requiringPoint
                && row.requiringPoint <= server.Progress().Points)
            + server.Progress().Repeats.Count), shown = 0;
        // Waits for either a reward or the final prompt, closes the reward and counts it. The loop
        // ends when the prompt stands there without a dialog.
        for (; Driver.Until(() => Driver.Sees("DialogRewardSingle") || Driver.Sees("tap")).Sees("DialogRewardSingle"); shown++)
            Driver.Rest().Back();
        // The points won vary, so a row can only name the least number of rewards. From 29,990 the
        // stage must at least pass 30,000, and from 31,990 the first repeat at 32,000.
        Assert.True(reached >= rewards);
        Assert.Equal((reached, $"{Points}"), (shown, Driver.TextOf("total > value")));
        Driver.ThroughRewards().Expect(MarathonScenarios.DramaTop);
        // The client's total agrees with the server's, and the finished run is gone from the
        // progress.
        Assert.Equal((Points, null), (KvStage.Detail.user.marathon.totalPoint, Run));
        Assert.Single(KvStage.Detail.user.marathon.clearedQuestIds);
    }
}
