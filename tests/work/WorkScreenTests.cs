/*
 * Plays the work screen of an event run from outside: injected touches and keys go in through
 * Driver, and the assertions read back what the screen shows, the state of Driver.Run and the
 * calls recorded in Driver.Calls. The chained Driver calls are ordered steps, so moving one
 * changes the situation under test. Most tests start in an event, begin a run and then disturb it
 * by a dialog, a key, a lost table, a visit elsewhere or a broken save. The last one leaves the
 * screen aside and questions the server's run rules directly.
 */
using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World.Events;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.RunScenarios;
using static Troupe.WorkScenarios;

namespace Troupe.Tests.WorkTests;

/// <summary>
/// Driver and Input come from GameTest; the helpers here keep no state of their own.
/// </summary>
public sealed class WorkScreenTests : GameTest
{
    private static void Request() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.WORK_NEW, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);

    private int Count(KvAPIDef.eAPITYPE kind) => Driver.Calls.Count(call => call == kind);

    [Fact]
    public void A_magnet_that_is_dropped_beside_the_cards_or_under_a_dialog_chooses_nothing()
    {
        Driver.StartInEvent().BeginEventRun(weeks: Week([0, 1, 3, 0])).ChooseIdol(0);
        var magnet = Driver.Find("imageDrag").GetAbove<TaskSelectorViewIdolMagnet>()!.Object;
        // Sends one touch phase at the place where the object is seen and then steps three times,
        // so the view has handled it before the next phase or assertion. The position is worked
        // out anew at each call, which matters because the magnet itself moves.
        void Point(TouchPhase phase, SceneObject at)
        {
            Input.Inject(0, phase, Sight.OnScreen(at));
            Driver.Step(3);
        }

        var rest = magnet.Position;
        Point(TouchPhase.Began, magnet);
        // While the magnet is held, each card must show its own label; null stands for a label
        // that is not to be seen, as over task2.
        foreach (var (card, label) in new[] { ("task0", "信頼度+50"), ("task1", "絆+40"), ("task2", null) })
        {
            Point(TouchPhase.Moved, Driver.Find(card));
            Assert.Equal(label, Driver.Sees("availableParameterText") ? Driver.TextOf("availableParameterText") : null);
        }
        // The dialog opens while the magnet is still held, so the release that follows happens
        // under it. The magnet must then be back at the position taken before the drag.
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        Driver.Rest();
        Point(TouchPhase.Ended, magnet);
        Driver.CloseDialogs();
        Assert.Equal(rest, magnet.Position);

        Point(TouchPhase.Began, magnet);
        Point(TouchPhase.Moved, Driver.Find("requestedTaskPlate"));
        Point(TouchPhase.Ended, magnet);
        // Had either drag chosen a card, task3 could not be the assigned one. The touch on task0
        // comes second and must not replace the first choice.
        Driver.Wait(2).Touch("task3").Touch("task0").Expect("WorkExecuterView");
        Assert.Equal(Driver.Run.TaskList[3], Driver.Run.LastSchedule.FindAssignedTask(Driver.Run.LastProduceIdol));
    }

    [Fact]
    public void The_back_key_opens_the_menu_and_ends_auto_mode_but_not_while_a_week_is_worked()
    {
        Driver.StartInEvent().BeginEventRun(auto: true).Expect("WorkExecuterView").Key(Key.Escape);
        Assert.False(Driver.Sees("WorkMenuDialog"));
        // The wait gives auto mode time to choose an idol. The state still being IdolSelect
        // afterwards shows that the back key has ended it.
        Driver.Expect(Idols).Back().Expect("WorkMenuDialog").CloseDialogs().Wait(3);
        Assert.Equal((1, WorkContext.State.IdolSelect), (Driver.Run.CurrentWeek, Driver.Run.LastState));
    }

    [Fact]
    public void An_idol_whose_cut_in_fails_is_picked_all_the_same()
    {
        Driver.StartInEvent().Allow("without her cut-in").BeginEventRun(weeks: Week([1, 1, 1, 1], [2, 0, 0, 0, 0]));
        // Cleared after the run has begun but before an idol is chosen, so that only the cut-in
        // meets the empty table.
        KvMasterManager.GetMasterData<KvMasterCharacterWorkType>().Clear();
        Driver.ChooseIdol(0).Rest();
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void Back_from_the_shop_the_run_goes_on_without_auto_mode_and_with_the_trust_gained_meanwhile_once()
    {
        Driver.StartInEvent().BeginEventRun(auto: true).Expect("TaskSelectorView");
        var idol = Driver.Run.ProduceUnit.Idols[0];
        // Looks the context up again at each call, so that the value comes from the run that is
        // current after a return, not from the one left behind.
        int Trust() => Driver.Run.SubContextRegistry.Find<IdolTrustContext>()!.Find(idol).TotalExp;
        int before = Trust();
        KvUserData.GetUserCharacter(idol.CharacterId)!.AcquireTrustExp(7);
        // Two returns are needed to see a double gain: with 7 added on each, the second would show
        // before + 14 instead of before + 7.
        for (int visits = 0; visits < 2; visits++)
        {
            Driver.Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE)
                .Open(KvScreenDef.eSCREENPATHTYPE.WORK_NEW, MarathonWorkRestarter.WorkRestartSetUp).Wait(3);
            Assert.Equal((WorkContext.State.TaskSelect, before + 7), (Driver.Run.LastState, Trust()));
        }
        // Both returns resume the run; a second start call would mean that a new one had been
        // begun.
        Assert.Equal(1, Count(MARATHON_WORK_START));
    }

    [Fact]
    public void A_save_that_cannot_be_read_leads_home_with_a_word()
    {
        Driver.StartInEvent().BeginEventRun().ChooseIdol(0).Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
        // Three bytes take the place of the save after the run has been left and before the
        // restart is set up, so the restart meets the damaged file.
        File.WriteAllBytes(Path.Combine(KvDefinedPathSetter.PersistentDataPath, PersistentWorkContextRepository.FileName), [1, 2, 3]);
        MarathonWorkRestarter.WorkRestartSetUp();
        Request();
        Driver.Expect("記録を破棄しました").Tap("common/to_mydesk").Expect("ScreenMyPage").Wait(1);
        Assert.False(KvUIManager.IsDialogExistOnScreen());
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void A_result_is_left_by_auto_mode_only_while_that_stays_on()
    {
        Driver.StartInEvent().BeginEventRun().ChooseIdol(0).Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE)
            .Debug(entry =>
            {
                // Leads straight to the result, using the context saved by the run that was just
                // left.
                entry.skip = true;
                entry.contextFileNameInSkip = PersistentWorkContextRepository.FileName;
            })
            .Expect(Result).Expect("tapMark").Touch("autoModeButton").Wait(1.5).Touch("autoModeButton").Wait(5)
            .Expect(Result, 0).Touch("autoModeButton").Expect("ScreenMyPage", 5);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void A_cancelled_fade_leaves_the_screen_clear_and_open_to_the_pointer()
    {
        Driver.StartInEvent().BeginEventRun().ChooseIdol(0);
        var veil = Driver.Find(nameof(FadeEffectBehaviour));
        using var cancel = new CancellationTokenSource();
        // Kept as a task so that its cancellation can be waited for. Two steps later the fade must
        // be under way, with an alpha strictly between 0 and 1, or the cancelling would prove
        // nothing.
        var fading = veil.Get<FadeEffectBehaviour>()!.FadeOutAsync(cancel.Token).AsTask();
        Driver.Step(2);
        Assert.True(veil.Get<Image>() is { TakesPointer: true, Color.A: > 0 and < 1 });
        cancel.Cancel();
        Driver.Until(() => fading.IsCanceled);
        Assert.True(veil.Get<Image>() is { TakesPointer: false, Color.A: 0 });
    }

    [Fact]
    public void One_run_is_open_at_a_time_and_only_one_without_a_known_week_starts_again() =>
        Driver.StartInEvent(points: 5000, cleared: 1).BeginEventRun(stages: [2]).Change(server =>
        {
            var runs = server.Get<EventRuns>();
            var held = Holding.At(server.Now).Event;
            int ap = server.Player.Ap.Value;
            var run = runs.Current(server.Visit, held.Id);
            KvResponseWorkStart Start(int episode) =>
                runs.Start(server.Visit, new() { eventId = held.Id, questId = held.QuestId(episode), deckId = run.DeckId });

            // Starting the same episode again hands back the very list of weeks held by the open
            // run, whereas another episode or ordinary work is refused.
            Assert.Same(run.Weeks, Start(1).reservedWeeks);
            Assert.Throws<Refusal>(() => Start(2));
            Assert.Throws<Refusal>(() =>
                server.Get<Work>().Start(server.Visit, new() { questId = 1, deckId = server.Player.MainDecks[0].Id }));
            Assert.Throws<Refusal>(() => runs.Reach(server.Visit, held.Id, 1));
            // Once stage 2 is reached the run has a known week, and the start that was answered
            // above is now refused.
            runs.Reach(server.Visit, held.Id, 2);
            Assert.Throws<Refusal>(() => Start(1));
            // Neither the repeated start nor the refused ones may cost any AP.
            Assert.Equal(ap, server.Player.Ap.Value);
        });
}
