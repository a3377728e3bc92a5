/*
 * Plays event runs through the driver while kills, lost answers, a damaged save or the event's end
 * come between. The client's progress lies in a save file, the server keeps its own record of the
 * run, and the tests check that both agree and that nothing counts twice. Most of them begin a run
 * with prepared weeks, disturb it and return by Resume or KillAndResume. They then compare the
 * calls counted by Count, the rewards in Ledger and the presence of the save file.
 */
using Kv.Work;
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.MarathonScenarios;
using static Troupe.RunScenarios;
using static Troupe.StageScenarios;
using static Troupe.WorkScenarios;

namespace Troupe.Tests.WorkTests;

/// <summary>An event's run against all that may come between. The way back is the player's own, by the event's top.</summary>
public sealed class EventRunTests : GameTest
{
    private static string SaveFile => Path.Combine(KvDefinedPathSetter.PersistentDataPath, PersistentWorkContextRepository.FileName);

    private int Count(KvAPIDef.eAPITYPE kind) => Driver.Calls.Count(call => call == kind);

    private Driver Resume() => Driver.GoHome().Tap("btnProduce", "eventStoryButton").Touch("eventProduceButton");

    /// <summary>
    /// After the restart the run can come back from nothing but the save file and the server.
    /// </summary>
    private Driver KillAndResume()
    {
        Driver.Restart();
        return Resume();
    }

    /// <summary>
    /// Waits for one more call of this kind than there were on entry, so earlier ones do not
    /// matter. It has to be entered before the call goes out.
    /// </summary>
    private Driver UntilSent(KvAPIDef.eAPITYPE kind)
    {
        int before = Count(kind);
        return Driver.Until(() => Count(kind) > before, 60);
    }

    /// <summary>What a run may change on the server. One of its rewards is the tickets for the vote.</summary>
    private (int Trust, int Bonds, int Rewards, int Points) Ledger() => Driver.Ask(server => (
        server.Player.Idols.Sum(idol => idol.exp), server.Player.Bonds.Sum(bond => bond.exp),
        server.Player.Presents.Count(present => present.message == "お仕事の報酬です。"), server.Progress().Points));

    [Fact]
    public void A_kill_at_any_step_resumes_there_and_nothing_is_paid_or_earned_twice()
    {
        Driver.StartInEvent(who: Who.New, prepare: KnowsStages).BeginEventRun([3], weeks:
            [Week([0, 2, 2, 0], wins: true), Week([1, 3, 0, 0]), Week([0, 2, 2, 0], wins: true), Week([0, 4, 0, 0], wins: true)]);
        // Read when the run has begun, so the amount paid further down leaves out the price of the
        // start.
        int ap = Driver.Ask(server => server.Player.Ap.Value);
        // Asks the driver for its run at each call and so does not hold on to one from before a
        // restart.
        int[] Motivations() => [.. Driver.Run.ProduceUnit.Idols.Select(idol => Driver.Run.MotivationOf(idol).Value)];
        // Each kill comes one step later: before the idol is chosen, before the task, during the
        // work, after its result was sent and, twice, at the grading.
        KillAndResume().ChooseIdol(0);
        KillAndResume().Expect("imageDrag").Wait(1).ChooseTask(0);
        KillAndResume().Expect("WorkExecuterView");
        UntilSent(MARATHON_WORK_UPDATE);
        KillAndResume().Expect(Graded);
        KillAndResume().Expect(Graded).TapUntil(Idols);
        // Idol 0 did the work and stands at 28, the others at 16. Work counted again after a kill
        // would show here.
        Assert.Equal([28, 16, 16, 16, 16], Motivations());

        Driver.WorkWeek(1, 0).ChooseIdol(0).ChooseTask(0);
        UntilSent(MARATHON_CHALLENGE_STAGE_POST);
        KillAndResume().Expect(Graded).TapUntil("TrustLevelUpCutin");
        KillAndResume().Expect(Graded).TapUntil(StageScenarios.Opening).PassOpening().Luck(true).Attempt(4);
        // Taps on until the cut-in for the appeal time comes. After 60 rounds it gives up without
        // a word, and the steps that follow have to notice.
        for (int taps = 0; taps < 60 && !Driver.Sees("AppealTimeOccurrenceCutin"); taps++) Driver.CloseDialogs().TapAt(4, 4).Wait(0.2);
        // Both are read before the kill, to be compared with what the resumed run makes of them.
        int points = Ledger().Points, paid = ap - Driver.Ask(server => server.Player.Ap.Value);
        KillAndResume().Expect("WorkScreen").TapUntil(Appeal).Wait(0.6).Tap("cancelButton").Touch("buttonOK")
            .Expect(Idols).Expect("KvAppealTimeWindow").ChooseIdol(2).ChooseTask(1).Expect(Graded);
        // Coming back into the appeal time must neither reset it by a call nor change the points.
        Assert.Equal((0, points), (Count(MARATHON_APPEAL_TIME_RESET), Ledger().Points));

        var run = Driver.Run;
        Driver.TapUntil(Result);
        // Client and server keep the motivations separately, so they are compared idol by idol at
        // the end of the weeks.
        Assert.Equal(Driver.Ask(server => server.Get<EventRuns>().Motivations(server.Visit)),
            run.ProduceUnit.Idols.Select(idol => run.MotivationOf(idol).Value));
        // The server has handled the end of the work, but its answer is lost and the game is
        // killed. The run must come back to its result and send the end again without a second
        // payment.
        KillAndResume().LoseAnswer(MARATHON_WORK_END).Expect("DialogVoiceReleaseNotification").CloseDialogs().Expect("tapMark")
            .Touch("inputButton").Until(() => Count(MARATHON_WORK_END) > 0);
        KillAndResume().Expect(Result).Expect("tapMark").Touch("inputButton");
        UntilSent(MARATHON_EVENT_STAGE);
        var ledger = Ledger();
        KillAndResume().Expect("ScreenMarathonEpisodeSelectGroup");

        Assert.Empty(Driver.Faults);
        Assert.False(File.Exists(SaveFile));
        // Trust, bonds and rewards are fixed by the prepared weeks. The points are not, so they
        // must equal those read before the last kill and otherwise lie in a range above the
        // earlier count.
        Assert.Equal((100, 40, 4, ledger.Points), Ledger());
        Assert.InRange(ledger.Points, points + 1, points + 1000);
        Assert.InRange(paid, 6, 8);
    }

    [Theory]
    [InlineData(Calendar.Ordinary, false)]
    [InlineData(Drama, true)]
    public void A_new_story_comes_before_the_first_week_and_only_once(string at, bool isKilled)
    {
        Driver.StartInEvent(at).VisitEvent();
        var quest = KvMasterManager.GetMasterData<KvMasterMarathonQuest>()[Driver.Ask(server => Holding.At(server.Now).Event.QuestId(1))];
        Driver.ChooseEpisode(quest.name);
        // Read before the start, so the quest's price must be missing exactly once afterwards, on
        // the server and in the client.
        int ap = Driver.Ask(server => server.Player.Ap.Value);
        Driver.Tap("startProduceButton");
        if (Driver.Sees("withVoiceButton")) Driver.Tap("withVoiceButton");
        Driver.Expect("ScreenCharageki");
        // A story cut off by a kill is not shown again: both ways lead to the choice of an idol,
        // with a single call for the start.
        if (isKilled) KillAndResume();
        else Driver.Read(1).SkipStory();
        Driver.Expect("IdolSelectorViewIdol");
        Assert.Equal((1, ap - quest.ap), (Count(MARATHON_WORK_START), Driver.Ask(server => server.Player.Ap.Value)));
        Assert.Equal(ap - quest.ap, KvUserData.GetUserDataCommon().Ap.Value);
        Assert.Empty(Driver.Faults);
    }

    /// <summary>A link leads past the page that asks first.</summary>
    [Fact]
    public void A_quest_begins_only_after_the_events_run_is_given_up()
    {
        // The start index takes the player straight to the confirming page. The start there must
        // be refused with a word that a run is under way, and the save stays until that run is
        // given up.
        Driver.StartInEvent().BeginEventRun().Expect("IdolSelectorViewIdol").Wait(0.5).Tap("menuButton", "suspendButton")
            .Open(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT,
                () => KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.CONFIRM_PREPARE, 1))
            .Tap("buttonStartProduceByAP").Expect("プロデュースが途中です").Rest();
        Assert.True(File.Exists(SaveFile));
        Driver.Tap("work/work_menu_button_cancel_produce").Expect("DialogConfirmVoiceDownload");
        Assert.False(File.Exists(SaveFile));
    }

    [Theory]
    [InlineData(MARATHON_WORK_UPDATE)]
    [InlineData(MARATHON_CHALLENGE_STAGE_POST)]
    [InlineData(MARATHON_WORK_END)]
    [InlineData(MARATHON_EVENT_STAGE)]
    public void A_lost_answer_counts_once(KvAPIDef.eAPITYPE lost)
    {
        Driver.StartInEvent(who: Who.New, prepare: KnowsStages).LoseAnswer(lost)
            .BeginEventRun([1], weeks: [Week([0, 2, 2, 0], wins: true), Week([0, 2, 2, 0]), Week([0, 2, 2, 0]), Week([0, 4, 0, 0])]);
        // Taps on until the given thing is seen. The retry button is looked for first, since the
        // branch for open dialogs might otherwise close its window and the lost call would not be
        // repeated. After 200 rounds it returns without failing.
        void Pass(string until)
        {
            for (int taps = 0; taps < 200 && !Driver.Sees(until); taps++)
                if (Driver.Sees("common/retry")) Driver.Tap("common/retry");
                else if (KvUIManager.IsDialogExistOnScreen()) Driver.CloseDialogs();
                else Driver.TapAt(4, 4).Wait(0.1);
        }

        Driver.ChooseIdol(0).ChooseTask(0);
        Pass(Appeal);
        Driver.Wait(0.6).Tap("cancelButton").Touch("buttonOK").WorkWeek(1, 0).WorkWeek(2, 0).WorkWeek(3, 1, until: Result);
        Pass(Show);
        // Two calls are the one whose answer was lost and its repeat. The ledger is the same
        // whichever call was lost, so the repeat earns nothing.
        Assert.Equal((2, (150, 0, 2)), (Count(lost), (Ledger().Trust, Ledger().Bonds, Ledger().Rewards)));
        Assert.Single(Driver.Ask(server => server.Progress().ClearedQuests));
    }

    [Theory]
    [InlineData("marathon-last-hour", MarathonTop)]
    [InlineData("drama-last-hour", DramaTop)]
    public void An_event_that_ends_in_mid_run_leads_to_its_top_and_the_run_goes_with_a_word(string at, string top)
    {
        Driver.StartInEvent(at).BeginEventRun(weeks: Week([0, 2, 2, 0], wins: true)).ChooseIdol(0);
        var before = Ledger();
        // The hour takes the clock past the event's end while a task waits to be chosen. That
        // choice is turned down, the top no longer offers the run, and a word about its end
        // follows on the way back.
        Driver.Pass(TimeSpan.FromHours(1)).ChooseTask(0).Expect("開催期間が終了しました").Tap("common/go_to_marathon_top").Expect(top)
            .ExpectNo("eventProduceButton").Back().Expect("work/event_over").CloseDialogs();
        Assert.False(File.Exists(SaveFile));
        Assert.Equal(before, Ledger());
        // An ordinary run can begin, so nothing of the event's run stands in its way.
        Driver.BeginRun(1).Expect("selectIdol");
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void An_events_end_gives_back_the_stamina_of_a_run_that_it_cuts_off_once_and_leaves_the_story() =>
        Driver.StartInEvent("marathon-last-hour").BeginEventRun(weeks: Week([0, 2, 2, 0])).Change(server =>
        {
            int quest = server.Progress().Run!.QuestId;
            int cost = server.Rows<KvMasterMarathonQuest>().First(row => row.keyId == quest).ap;
            var later = server.Visit with { Now = Holding.At(server.Now).EndAt };
            // What the stamina would show at that time without a refund, so that points regained
            // by waiting are not taken for one.
            int left = server.Get<Stamina>().Show(server.Player, later.Now).ap;
            // The first visit gives the price back and the second must not: that would make left
            // plus twice the cost.
            for (int visits = 0; visits < 2; visits++) Assert.Equal(left + cost, server.Get<Home>().Desk(later).user.ap);
            Assert.True(server.Get<Stories>().Owned(later)
                .CheckIsNewDrama(KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MARATHON_QUEST_BEFORE, quest)));
        });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_save_goes_with_a_word_and_its_run_begins_again_unless_a_week_has_counted(bool hasCounted)
    {
        Driver.StartInEvent().BeginEventRun(weeks: Week([0, 2, 2, 0], wins: hasCounted)).WorkWeek();
        int ap = Driver.Ask(server => server.Player.Ap.Value);
        // Cuts off the last 200 bytes, so the file is there but cannot be read whole.
        File.WriteAllBytes(SaveFile, File.ReadAllBytes(SaveFile)[..^200]);
        Driver.Restart().Expect("記録を破棄しました");
        Resume().Expect(hasCounted ? "ScreenMarathonEpisodeSelectGroup" : "reaminingWeekRoot");
        // The server keeps the run if no week has counted and drops it otherwise. The stamina
        // stays as it was in both cases, so beginning again costs nothing.
        Assert.Equal((!hasCounted, ap), Driver.Ask(server => (server.Progress().Run is not null, server.Player.Ap.Value)));
    }

    [Fact]
    public void A_run_that_is_put_aside_goes_on_from_the_top_and_by_the_debug_entry()
    {
        Driver.StartInEvent(Drama).BeginEventRun(weeks: Week([0, 2, 2, 0], wins: true)).WorkWeek().ChooseIdol(3)
            .Tap("menuButton", "suspendButton").Expect(DramaTop)
            .Touch("eventProduceButton").Expect("imageDrag").Expect("公演まで").Tap("menuButton", "suspendButton").GoHome();
        // Null means that no answer has come yet, which a plain bool could not tell from a no.
        bool? isOpen = null;
        KvScreenWorkGroup.CheckIsInProgress(open => isOpen = open);
        Driver.Until(() => isOpen is not null);
        Assert.True(isOpen);
        int quest = Driver.Ask(server => Holding.At(server.Now).Event.QuestId(1));
        // The debug entry names the same quest and must take up the run instead of beginning one:
        // the last idol is still the fourth and the start was sent once.
        Driver.Debug(entry =>
        {
            entry.questId = quest;
            entry.isEvent = true;
            entry.isDos = true;
        }).Expect("imageDrag");
        Assert.Equal((Driver.Run.ProduceUnit.Idols[3], 1), (Driver.Run.LastProduceIdol, Count(MARATHON_WORK_START)));
        Assert.Empty(Driver.Faults);
    }
}
