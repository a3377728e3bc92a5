/*
 * Follows timed jobs from their start to their rewards. On the server, Start and Receive take a
 * Visit whose Now is the moment of the call, so a test moves time by copying the Visit; on the
 * client, Driver.Pass moves the clock. A job that is out holds its slot and keeps its idols from
 * other jobs until it is received, which pays fans and presents once. The last test compares the
 * messages planned at a pause with the jobs and the stamina that are still running.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;

namespace Troupe.Tests;

/// <summary>Timed jobs, and what is told of them while the player is away.</summary>
public class OutworkTests : GameTest
{
    [Fact]
    public void Each_set_fills_all_slots()
    {
        // Limited jobs come on top and are left out. The others must be numbered 1, 2 and 3 with
        // no gap and no double, so no slot stands empty.
        foreach (var set in Errand.All.Select(errand => errand.Row).GroupBy(job => job.outworkSetId))
            Assert.Equal([1, 2, 3], set.Where(job => !job.HasDailyCountLimit).Select(job => job.no).Order());
    }

    [Fact]
    public void Times_are_told_in_the_units_that_fit()
    {
        Driver.Start();
        // Below a minute only seconds are shown, and hours appear once they are needed. They are
        // not turned into days: 86700 seconds is 24 hours and 5 minutes.
        Assert.Equal(["完了", "59秒", "1:01", "59:59", "24:05:00"],
            new long[] { 0, 59, 61, 3599, 86700 }.Select(KvScreenOutworkDomain.FormatRemaining));
        // Here a begun minute counts in full, so 30 seconds reads as one minute, and 86700 seconds
        // does become a day, with its zero hours written out.
        Assert.Equal(["受付終了", "あと1分", "あと2時間30分", "あと1日0時間5分"],
            new[] { 0, 30, 9000, 86700 }.Select(seconds => KvScreenOutworkDomain.FormatPeriod(TimeSpan.FromSeconds(seconds))));
    }

    [Fact]
    public void A_countdown_leaves_no_garbage_between_its_seconds()
    {
        // The wait lets the screen open and settle, so that its building is not measured.
        Driver.Start(prepare: server => server.SendAway(server.JobOf(1))).OpenOutwork().Wait(2);
        // Thirty frames of 0.0001 seconds make 0.003 seconds in all, so the shown time has hardly
        // a chance to change, and frames in between must allocate nothing.
        AssertNoGarbage(() => Step(30, seconds: 0.0001));
    }

    [Fact]
    public void A_card_from_the_present_box_joins_the_choice_and_who_is_chosen_stays_so()
    {
        Driver.Start().OpenOutwork().Tap("prepareBtn[0]", "outworkFaceIcon[0]", "outworkFaceIcon[1]");
        // The length of the list before the present, to compare with after it.
        int cards = KvScreenOutworkIdolSelectList.I!.scrollList.itemNumPerGroup;
        Driver.Change(server =>
            {
                // The box is emptied so that the button receives the new card and nothing else.
                server.Player.Presents.Clear();
                // A card she does not hold yet, of an idol she already has.
                server.Send("Card", (int)server.Get<GameData>().OrdinaryCards.First(card => server.Player.FindIdol(card.characterId) is not null
                    && server.Player.Cards.TrueForAll(held => held.cardId != card.keyId)).keyId, 1);
            })
            .Tap("KvGlobalMenu", "btnToPresent", "receiveButton").CloseDialogs().Expect("2/5");
        // The list has grown by the new card, while the 2/5 above shows that both chosen ones
        // survived the way to the present box and back.
        Assert.Equal(cards + 1, KvScreenOutworkIdolSelectList.I.scrollList.itemNumPerGroup);
    }

    [Fact]
    public void A_start_needs_a_free_slot_and_cards_of_different_idols_who_are_at_home_and_fit() =>
        Driver.Start(Who.Veteran).Change(server =>
    {
        var data = server.Get<GameData>();
        var outworks = server.Get<Outworks>();
        // Job 3 goes out first; it takes its slot and its idols away from the attempts below.
        var away = server.SendAway(server.JobOf(3)).cardIds.Select(id => data.Find<KvMasterCard>(id)!.characterId).ToList();
        // Splits her cards by whether their idol is away, with one array of card ids for each
        // idol.
        var idols =
            server.Player.Cards.GroupBy(data.IdolOf).ToLookup(x => away.Contains(x.Key), x => x.Select(card => card.cardId).ToArray());
        // One card for each idol at home, so a slice of it never repeats an idol.
        int[] home = [.. idols[false].Select(cards => cards[0])];
        // A card of an idol at home whose element is not the one that job 2 asks for.
        int misfit = home.First(id =>
            data.Find<KvMasterCharacter>(data.Find<KvMasterCard>(id)!.characterId)!.element != server.JobOf(2).conditionElement);
        (int Slot, int[] Cards)[] refused =
        [
            (1, []), (1, home[..6]), (1, [home[0], home[0]]), (1, idols[false].First(x => x.Length > 1)[..2]), (1, [home[0], 987_654]),
            (1, [idols[true].First(x => x.Length > 1)[0]]), (2, [misfit]), (3, home[..5]),
        ];
        // In order: no card, six cards, one card twice, two cards of one idol, a card she does not
        // hold, an idol who is away, the wrong element, and a slot whose job is still out. Each
        // attempt is meant to break a single rule, so the refusal can be put down to it.
        foreach (var (slot, cards) in refused)
            Assert.Throws<Refusal>(() => outworks.Start(server.Visit,
                new() { outworkId = (int)server.JobOf(slot).keyId, cardIds = cards }));
        // Only the first job is out, so no refused start left anything behind.
        Assert.Single(server.Player.Outworks);
    });

    [Fact]
    public void A_job_pays_once_when_its_time_is_up_or_for_stamina_and_a_limited_one_returns_the_next_day() =>
        Driver.Start(Who.Veteran).Change(server =>
    {
        var outworks = server.Get<Outworks>();
        var player = server.Player;
        // Receives a job the given number of seconds after the server's present time, at which the
        // jobs here also start; the server's clock itself stands still.
        KvResponseOutworkReceive Receive(KvResponseOutworkStart job, int after, bool force = false) =>
            outworks.Receive(server.Visit with { Now = server.Now + after }, new() { id = job.id, force = force });
        // The job has to be open today as well, or the first run would be refused at once.
        var limited = server.Rows<KvMasterOutwork>().First(job => job.HasDailyCountLimit && outworks.List(server.Visit).CanStart(job));
        for (int run = 0; run < limited.dailyCountLimit; run++)
        {
            var job = server.SendAway(limited);
            // Ten seconds too early is refused, and the job must still be there to be paid in the
            // next step.
            Assert.Throws<Refusal>(() => Receive(job, limited.DurationSeconds - 10));
            // Fans add up over the runs: one share after the first, two after the second, for
            // those who were sent.
            Assert.All(Receive(job, limited.DurationSeconds).user.characters,
                idol => Assert.Equal((run + 1) * limited.acquireFansCount, idol.fansCount));
            // The same job at the same moment again: it has been paid and is gone.
            Assert.Throws<Refusal>(() => Receive(job, limited.DurationSeconds));
        }
        // The loop has used up the day's count, so one more start is refused although the slot is
        // free.
        Assert.Throws<Refusal>(() => server.SendAway(limited));
        Assert.True(outworks.List(server.Visit with { Now = server.Now + Calendar.Day }).CanStart(limited));

        // With 95 minutes still to go, force ends the job at once and costs 10 stamina.
        int stamina = player.Ap.Value;
        Assert.Equal(stamina - 10, Receive(server.SendAway(server.JobOf(3)), server.JobOf(3).DurationSeconds - 95 * 60,
            force: true).user.ap);

        // Each idol beyond the first who fits a job adds a quarter.
        var rewards = Errand.All.First(errand => errand.Row.keyId == server.JobOf(1).keyId).Rewards;
        // Clears what the earlier jobs brought, so that only this one is compared.
        player.Presents.Clear();
        Receive(server.SendAway(server.JobOf(1)), server.JobOf(1).DurationSeconds);
        // The factor 2 is 1 + 4 × 0.25, the share of five idols who all fit. The presents must
        // also come in the order of the rewards.
        Assert.Equal(rewards.Select(reward => 2 * reward.Quantity),
            player.Presents.Where(present => present.message.EndsWith("のおみやげです。")).Select(present => present.quantity));
    });

    [Fact]
    public void A_clock_that_is_set_back_does_not_keep_cards_away_for_longer_than_their_job() => Driver.Start().Change(server =>
    {
        var outworks = server.Get<Outworks>();
        var job = server.SendAway(server.JobOf(1));
        // Seen from here the job starts 300 days in the future and would otherwise be out for that
        // much longer.
        var earlier = server.Visit with { Now = server.Now - 300 * Calendar.Day };
        // Listing the jobs moves such a start to the present moment, so at most the job's full
        // time remains.
        Assert.Equal(earlier.Now, outworks.List(earlier).user.outworks.Single().startedAt);
        var atItsEnd = earlier with { Now = earlier.Now + server.JobOf(1).DurationSeconds };
        Assert.NotEmpty(outworks.Receive(atItsEnd, new() { id = job.id }).rewards);
    });

    [Fact]
    public void A_lost_answer_to_the_collection_brings_the_rewards_once()
    {
        Driver.Start(prepare: server => server.SendAway(server.JobOf(1))).Pass(TimeSpan.FromMinutes(15)).OpenOutwork()
            .LoseAnswer(KvAPIDef.eAPITYPE.OUTWORK_RECEIVE).Tap("completeBtn").Tap("DialogErrorMessageWindow > リトライ").Expect("touchObj");
        // The highest count among her idols is that of those who went. Exactly one share shows
        // that the repeated call paid nothing more.
        Driver.Change(server =>
            Assert.Equal(server.JobOf(1).acquireFansCount, server.Player.Cards.Select(server.Get<GameData>().IdolOf)
                .Max(idol => server.Player.FindIdol(idol)!.fansCount)));
    }

    [Fact]
    public void Who_is_back_is_offered_no_job_that_asks_for_others()
    {
        // Alone at the greenhouse; the next job of its slot is the festival, for two.
        Driver.Start(at: "2026-10-07", prepare: server =>
        {
            var data = server.Get<GameData>();
            var job = server.JobOf(2);
            // The first card whose idol has the element this job asks for, so that one card is
            // enough to start it.
            var fit =
                server.Player.Cards.First(card => data.Find<KvMasterCharacter>(data.IdolOf(card))!.element == job.conditionElement);
            server.Get<Outworks>().Start(server.Visit, new() { outworkId = (int)job.keyId, cardIds = [fit.cardId] });
        });
        // The one card that came back cannot fill a job for two, so tapping the result away must
        // lead to the festival itself.
        Driver.Pass(TimeSpan.FromMinutes(100)).OpenOutwork().Touch("completeBtn").Expect("touchObj").Tap("tapScreen").Expect("となり町のお祭り");
    }

    [Fact]
    public void A_pause_schedules_what_is_due_and_switched_on_and_coming_back_cancels_it()
    {
        Driver.Start(Who.Veteran, prepare: server =>
        {
            server.SendAway(server.JobOf(3));
            server.SendAway(server.JobOf(1));
            server.Get<Stamina>().TakeAp(server.Player, 10, server.Now);
        }).Pass(TimeSpan.FromMinutes(15)).OpenOutwork();
        // Pauses the app, notes how many minutes ahead each message is due, and resumes, which
        // must cancel them all. Rounding up makes good the moments that passed since the setup, so
        // 14.9 counts as 15. The messages keep the order in which they were planned, which is not
        // by time.
        int[] MinutesAtAPause()
        {
            Scene.Tell(Hook.Paused, true);
            int[] minutes = [.. DesktopMessages.Waiting.Select(message => (int)Math.Ceiling((message.Due - Time.Utc).TotalMinutes))];
            Scene.Tell(Hook.Paused, false);
            Assert.Empty(DesktopMessages.Waiting);
            Driver.Rest();
            return minutes;
        }
        int[] callbacks = [3 * 1440, 7 * 1440, 14 * 1440];
        // First stamina, due in 15 minutes, then the three callbacks, then job 3 with 240 - 15 =
        // 225 minutes left. Job 1 has ended during the 15 minutes that passed, so nothing is
        // planned for it.
        Assert.Equal([15, .. callbacks, 225], MinutesAtAPause());
        KvUIManager.ReqTitle();
        Driver.Expect("ScreenTitle").LogIn();
        // Each switch takes out its own message alone; the callbacks stay with both of them off.
        KvLocalDataManager.Set(KvDef.KeyStaminaNotification, false);
        Assert.Equal([.. callbacks, 225], MinutesAtAPause());
        KvLocalDataManager.Set(KvDef.KeyOutworkNotification, false);
        Assert.Equal(callbacks, MinutesAtAPause());
    }
}
