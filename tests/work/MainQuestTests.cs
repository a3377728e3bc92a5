/*
 * Plays main quests through the client and checks that client and server keep the same account of
 * a run. Driver sends the taps and steps the frames, while its Ask and Change reach the server's
 * state directly, so a test can compare what the player sees with what the server holds. Week
 * plans passed to BeginRun fix the course of a run beforehand. The client's side is read back from
 * the run's local save, so the Idols helper needs a run in progress. Several tests kill the client
 * through Restart and then take the run up again from home.
 */
using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.WorkScenarios;

namespace Troupe.Tests.WorkTests;

public sealed class MainQuestTests : GameTest
{
    /// <summary>
    /// Calls the loader again at each access, so values asserted after a kill are loaded after it
    /// and do not come from models held since before.
    /// </summary>
    private static KvWorkPartIdolModel[] Idols => KvScreenWorkGroup.LoadIdolModelsByLocal()!;

    private static string SaveFile =>
        $"{KvDefinedPathSetter.PersistentDataPath}/LocalData/UserClass/{KvWorkPartDataStore.c_NAMESPACE}.json";

    /// <summary>
    /// Starts the inquiry, lets Driver run until it has completed, and only then reads Result,
    /// which therefore does not block the thread that steps the frames.
    /// </summary>
    private IWorkContinuationData Inquire()
    {
        var inquiry = WorkContinuationUtility.InquiryAsync(-1, new PersistentWorkContextRepository(), CancellationToken.None);
        Driver.Until(() => inquiry.IsCompleted);
        return inquiry.Result;
    }

    /// <summary>
    /// Goes back into the main story by the same two buttons a player would press, and returns the
    /// Driver so that the expected point of resumption can be chained on.
    /// </summary>
    private Driver KillAndResume() => Driver.Restart().GoHome().Tap("btnProduce", "mainStoryButton");

    [Fact]
    public void A_whole_quest_plays_in_a_real_window()
    {
        // The window is closed in a finally block, so a failing scenario does not leave it open
        // for the tests that follow.
        Window.Open("test");
        try { Assert.Empty(Scenario.Named("Work/WholeQuest")[0].Play(Driver)); }
        finally { Window.Close(); }
        // Single() also fails if a second quest was cleared, so the pair says: quest 1 and nothing
        // else, with one of its missions.
        Assert.Equal((1, 1), Driver.Ask(server => (server.Player.ClearedQuests.Single(), server.Player.ClearedQuestMissions.Count)));
        Assert.False(KvScreenWorkGroup.CheckIsInProgressByLocal());
    }

    [Fact]
    public void A_run_that_was_put_aside_goes_on_with_the_cards_as_they_are_now()
    {
        Driver.Start().BeginRun(1).Expect("selectIdol");
        // The card is fetched before its limit break and the same object is asserted at the end.
        // Both this object and the card behind the freshly loaded idol must then show 1, which
        // proves that the saved run refers to the player's present card and not to a copy from the
        // run's start.
        var card = KvUserData.FindUserCardByID(Idols[0].GetUserCard().id);
        Driver.Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).Change(server => server.Send("Card", card.cardId, 1)).OpenBox()
            .Tap("receiveButton[0]").Touch("common/ok_button").TapUntil("KvDialogLimitBreakResult").CloseDialogs()
            .Open(KvScreenDef.eSCREENPATHTYPE.WORK).Expect("selectIdol");
        Assert.Equal((1, 1), (card.limitBreakingsCount, Idols[0].GetUserCard().limitBreakingsCount));
    }

    [Fact]
    public void A_kill_at_any_step_resumes_there_and_nothing_is_paid_or_earned_twice()
    {
        Driver.Start();
        // Both balances are noted before the run begins, because the checks at the end measure
        // what the whole run cost and brought.
        int ap = Driver.Ask(server => server.Player.Ap.Value), presents = Driver.Ask(server => server.Player.Presents.Count);
        // The four entries of a plan's first array add up to 4, the idols who are not picked; the
        // picked one is the fifth. Four weeks are planned, and the idols picked below are 0, 1, 0
        // and 2.
        Driver.BeginRun(1, Week([0, 2, 2, 0], wins: true), Week([1, 3, 0, 0]), Week([0, 4, 0, 0]), Week([0, 4, 0, 0], wins: true));
        KillAndResume().Expect("remainingWeeks").Expect("selectIdol");
        KillAndResume().PickIdol(0);
        // Waits until the update call has been recorded before the next kill, so that the server
        // may already have worked the week while the client has not yet shown it. The resumed
        // client must go on to the item drop and not ask for the week anew.
        KillAndResume().DropOn(0).Until(() => Driver.Calls.Contains(WORK_UPDATE));
        KillAndResume().Expect("itemDrop");
        KillAndResume().Expect("working").TapUntil("selectIdol");
        Assert.Equal([28, 16, 16, 16, 16], Idols.Select(idol => idol.GetMotivation().Get(false)));

        Driver.PickIdol(1).DropOn(0).Expect("tapMark");
        KillAndResume().TapUntil("selectIdol").PickIdol(0).DropOn(0).Expect("levelUpTrust");
        KillAndResume().Expect("levelUpTrust").TapUntil("selectIdol").PickIdol(2).DropOn(1).TapUntil("result");
        // The answer to the run's end is lost and the client is then killed, so it comes back to
        // the result without knowing what the server did. Leaving the result once more must lead
        // on to the live, and a further kill must stay there.
        KillAndResume().LoseAnswer(WORK_END).Expect("result").Expect("DialogVoiceReleaseNotification").CloseDialogs()
            .Touch("buttonToNextScreen").Until(() => Driver.Calls.Contains(WORK_END));
        KillAndResume().LeaveResult();
        KillAndResume().Expect("ScreenLiveTop");

        Assert.Empty(Driver.Faults);
        Assert.Equal(100, Idols[0].GetUserCharacter().GetTrustExp());
        // Client and server are counted separately: 100 trust and 40 bond points here from the
        // local save, and the same totals below from the server's rows. A week counted twice on
        // either side would part the two or raise both.
        Assert.Equal(40, KvScreenWorkGroup.LoadKizunaModelsByLocal()!.GetKizunas().Sum(bond => bond.GetUserKizuna().GetExp()));
        Driver.Change(server =>
        {
            Assert.Equal((100, 40), (server.Player.Idols.Sum(idol => idol.exp), server.Player.Bonds.Sum(bond => bond.exp)));
            Assert.Equal([1, 1, 1, 1, 1], server.Player.Roads.Values.Select(road => road.Works));
            // Skipping the earlier presents keeps those the player already had out of the count;
            // the message then picks out the work rewards.
            var rewards = server.Player.Presents.Skip(presents).Where(present => present.message == "お仕事の報酬です。").ToList();
            Assert.Equal((3, 1), (rewards.Count, rewards.Count(present => present.itemId == World.Vote.Poll.MotifTicket)));
            // Quest 1 costs 10 stamina, so a second charge would fall to ap - 20 and out of the
            // range. The upper bound leaves room for up to 2 points gained while the test runs.
            Assert.InRange(server.Player.Ap.Value, ap - 10, ap - 8);
        });
    }

    [Fact]
    public void A_memory_is_announced_though_another_idols_voice_came_first()
    {
        // The first idol starts at 90 points and the others at 3590, so that their level-ups bring
        // different announcements at the same result.
        Driver.Start(prepare: server => server.Player.Idols.ForEach(idol => idol.exp = idol == server.Player.Idols[0] ? 90 : 3590))
            .BeginRun(1, [.. Enumerable.Range(0, 4).Select(_ => Week([0, 2, 2, 0]))]);
        // Each of the four planned weeks goes to another idol. After idols 0 to 2 the selection
        // comes back; after idol 3 no week is left and the result follows.
        for (int idol = 0; idol < 4; idol++) Driver.PickIdol(idol).DropOn(0).TapUntil(idol < 3 ? "selectIdol" : "result");
        Driver.Expect("DialogVoiceReleaseNotification").Rest().Back().Expect("レベル9のごほうび").CloseDialogs().Expect("buttonToNextScreen");
    }

    [Fact]
    public void The_server_counts_a_run_as_the_client_did_and_refuses_weeks_that_were_not_planned()
    {
        Driver.Start(Who.Veteran);
        for (int quest = 1; quest <= 4; quest++)
        {
            // Quests 1 to 4 share one player, so each pass needs the clean-up at the end of the
            // one before: no saved run and enough stamina.
            Driver.Restart().GoHome().SaveWorkedRun(quest);
            var request = KvScreenWorkGroup.CreateRequestEnd()!;
            // The request is copied through JSON, so that changing the copy leaves the genuine
            // request as it was for the accepted call below.
            var forged = new KvRequestWorkEnd();
            KvJson.Decode(KvJson.Encode(request), forged);
            var week = forged.assignments[1];
            // Moves an idol who was not picked to another task. With index 4 picked, other is (4 +
            // 1) % 5 = 0, and task 3 becomes (3 + 1) % 4 = 0; adding one modulo four never gives
            // the same task. The week still looks well formed but departs from the plan, so the
            // server must refuse it.
            int other = (week.selectedCharacterIndex + 1) % 5;
            week.characterAssignedWorkTypes[other] = (week.characterAssignedWorkTypes[other] + 1) % 4;
            Assert.Throws<Refusal>(() => Driver.Ask(server => server.Get<Work>().End(server.Visit, forged)));
            // Here the weeks are genuine but the list stops after two, so an incomplete run must
            // be refused as well.
            Assert.Throws<Refusal>(() =>
                Driver.Ask(server => server.Get<Work>().End(server.Visit, new() { assignments = request.assignments[..2] })));

            // The genuine request goes last, which also shows that the two refusals did not use up
            // or spoil the run.
            var answer = Driver.Ask(server => server.Get<Work>().End(server.Visit, request));
            Assert.Equal(Idols.Select(idol => (idol.GetMotivation().Get(true), idol.GetUserCharacter().GetTrustExp())),
                answer.characters.Select(idol => (idol.motivation, idol.trustExp)));
            Assert.Equal(KvScreenWorkGroup.LoadKizunaModelsByLocal()!.GetKizunas().Sum(bond => bond.GetUserKizuna().GetExp()),
                answer.characterFriendships.Sum(bond => bond.exp));
            // The bond that the client would perform with must be the one the server starts the
            // live with; 0 stands for no such bond on the client's side.
            Assert.Equal(KvScreenWorkGroup.LoadKizunaModelsByLocal()!.FindKizunaPerformance()?.GetUserKizuna().GetKizunaId() ?? 0,
                Driver.Ask(server => server.Get<Lives>().StartMain(server.Visit, new() { songDifficultyId = 4 }).characterFriendshipId));
            var discarding = Inquire().DiscardAsync(CancellationToken.None);
            Driver.Until(() => discarding.IsCompleted).Change(server => server.Player.Ap.Value = 50);
            // Assert.Same compares references: after the discard the inquiry must return the
            // shared Default instance, not just an object that reports nothing to resume.
            Assert.Same(NoneWorkContinuationData.Default, Inquire());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_or_foreign_save_is_thrown_away_with_a_word(bool isForeign)
    {
        Driver.Start().BeginRun(1, Week([0, 2, 2, 0], wins: true)).PickIdol(0).DropOn(0).TapUntil("selectIdol");
        Assert.True(Inquire().IsRecoverable);
        string saved = KvCrypt.DecryptString(File.ReadAllBytes(SaveFile), KvLocalDataManager.c_P);
        // The foreign save is decrypted, altered and encrypted again in the same way, so it can
        // still be read and differs in its deck: a deckId of 1 would become 91. The damaged one is
        // three bytes that hold no run.
        File.WriteAllBytes(SaveFile,
            isForeign ? KvCrypt.EncryptString(saved.Replace("\"deckId\":", "\"deckId\":9"), KvLocalDataManager.c_P) : [1, 2, 3]);

        Driver.Restart();
        Assert.False(KvScreenWorkGroup.CheckIsInProgressByLocal());
        // The loss is announced before home is reached, and the file is checked after that, once
        // the client has had its chance to delete it.
        Driver.Expect("work/save_lost").GoHome();
        Assert.False(File.Exists(SaveFile));
        // Starts as null so that waiting for false cannot end before the callback has answered.
        bool? isOpen = null;
        KvScreenWorkGroup.CheckIsInProgress(open => isOpen = open);
        Driver.Until(() => isOpen == false);
        // Throwing away the local save is not enough; the server must have let go of the quest
        // too.
        Assert.Equal(0, Driver.Ask(server => server.Player.QuestId));
    }

    [Fact]
    public void Too_little_stamina_leads_to_its_recovery_and_a_refused_start_back_to_the_preparation()
    {
        Driver.Start(prepare: server =>
        {
            // One point short of the 10 that quest 1 costs.
            server.Player.Ap.Value = 9;
            server.ReadEpisodes(1);
        }).Prepare();
        var deck = KvUIManager.GetCurrentScreen()!.Object.GetBelow<KvUnitInformation>()!.GetCurrentUserDeck();
        // The swapped deck must be stored even though the start fails for want of stamina. The
        // comparison further down therefore looks at the player's deck, and the call list shows
        // that no start was requested.
        deck.SwapCard(0, 1);
        Driver.Tap("autoMode", "buttonStartProduceByAP").Expect("KvDialogStaminaLpRecovery", 0);
        Assert.True(deck.IsSameAssignmentsAs(KvUserData.FindUserDeckByID(deck.id)!));
        Assert.DoesNotContain(WORK_START, Driver.Calls);
        Driver.GoHome();
        // Auto mode was switched on before the failed start and must not outlast the way home.
        Assert.False(KvWorkAutoMode.IsAuto);

        // Exactly enough for one start. The refused attempt must cost nothing, or the next one
        // could not be paid.
        Driver.Change(server => server.Player.Ap.Value = 10).Restart().GoHome().Prepare()
            .Refuse(WORK_START, Refusal.ReloadScreen("きょうはお休みです。")).Tap("buttonStartProduceByAP").Expect("きょうはお休みです。")
            .Tap("common/ok_button").Expect("buttonStartProduceByAP");
        // Waits for the server to have taken up quest 1 while its answer never reaches the client,
        // so the two disagree about the run at the moment of the kill.
        Driver.LoseAnswer(WORK_START).Touch("buttonStartProduceByAP").Until(() => Driver.Ask(server => server.Player.QuestId) == 1);

        // Killed before anything was saved: the way into the main story starts the same run again, for nothing.
        KillAndResume().Expect("selectIdol");
        Assert.Equal(0, KvUserData.GetUserDataCommon().Ap.Value);
    }

    [Fact]
    public void At_the_weeks_end_a_quest_takes_half_the_stamina() => Driver.Start(at: "turn-of-week").Change(server =>
    {
        // The same quest costs 10 at other times, so 5 is half. The start is called on the server
        // directly, without the client.
        int before = server.Player.Ap.Value;
        server.Get<Work>().Start(server.Visit, new() { questId = 1, deckId = server.Player.MainDecks[0].Id });
        Assert.Equal(before - 5, server.Player.Ap.Value);
    });

    [Fact]
    public void A_miracle_brings_a_new_card_each_time_and_memos_when_there_is_none()
    {
        var miracles = Enumerable.Range(0, 3).Select(_ => Week([4, 0, 0, 0], [2, 0, 0, 0, 0], wins: true)).ToArray();
        Driver.Start().BeginRun(1, miracles).Change(server =>
        {
            var request = new KvRequestWorkUpdate();
            // Each call appends one week to the same request and sends the whole list again:
            // weekNum is 1, then 2, then 3. Assert.Single holds the server to a reward for the new
            // week alone. The array of five zeros puts all the idols on the first task, as the
            // plan's 4 others plus the picked one require.
            KvResponseWorkUpdateReward Work()
            {
                request.assignments.Add(new() { weekNum = request.assignments.Count + 1, characterAssignedWorkTypes = new int[5] });
                return Assert.Single(server.Get<Work>().Update(server.Visit, request).rewards);
            }

            KvResponseWorkUpdateReward first = Work(), second = Work();
            Assert.Equal(("Card", "Card"), (first.itemType, second.itemType));
            Assert.NotEqual(first.itemId, second.itemId);
            // Once the player owns every card of rarity N, no new card is left to bring, and the
            // third week has to fall back to an item.
            foreach (var card in server.Rows<KvMasterCard>().Where(card => card.rarity == (int)KvDef.eRARITY.N))
                server.Get<Collection>().Receive(server.Player, (int)card.keyId, server.Now);
            Assert.Equal("Item", Work().itemType);
        });
    }

    /// <summary>
    /// After the refusal is cancelled, the player lands on the title. The way back leads straight
    /// to the working scene, without picking or dropping again, so the choice made before the
    /// refusal was kept.
    /// </summary>
    [Fact]
    public void A_week_whose_call_is_given_up_is_worked_again() => Driver.Start().BeginRun(1, Week([0, 2, 2, 0], wins: true))
        .Refuse(WORK_UPDATE, Refusal.Decline("いまは休憩中です。"))
        .PickIdol(0).DropOn(0).Expect("いまは休憩中です。").Tap("common/cancel_button").Expect("ScreenTitle").LogIn().GoHome()
        .Tap("btnProduce", "mainStoryButton").Expect("working").TapUntil("selectIdol");

    [Fact]
    public void A_magnet_may_be_dropped_anywhere_and_foretells_only_over_a_sheet()
    {
        Driver.Start().BeginRun(1, Week([1, 3, 0, 0], [1, 0, 0, 0, 0], [2, 0, 0, 0, 0])).PickIdol(0);
        // Steps three frames after each touch, so that the client has handled one phase before the
        // next is injected.
        void Finger(TouchPhase phase, Vector2 at)
        {
            Input.Inject(0, phase, at);
            Driver.Step(3);
        }
        Vector2 At(string what) => Sight.OnScreen(Driver.Find(what));

        // Two fixed points and the middle between two sheets. Each pass takes up magnet0 again,
        // which works only if the drop before it put the magnet back.
        foreach (var nowhere in new Vector2[] { new(1333, 749), new(1333, 0), (At("sheet0") + At("sheet3")) / 2 })
        {
            Finger(TouchPhase.Began, At("magnet0"));
            Finger(TouchPhase.Moved, At("sheet2"));
            // Moving from one sheet to another must replace both the text and the foretold value:
            // 38 over sheet2, then 20 over sheet0.
            Assert.Equal(("信頼度", 38), (Driver.TextOf("textNextLabel"), Idols[0].GetMotivationNext().Get(false)));
            Finger(TouchPhase.Moved, At("sheet0"));
            Assert.Equal(("絆", 20), (Driver.TextOf("textNextLabel"), Idols[0].GetMotivationNext().Get(false)));
            Finger(TouchPhase.Moved, nowhere);
            Finger(TouchPhase.Ended, nowhere);
            Driver.Wait(1).Expect("imageDrag", 0).ExpectNo("objectChosen", 0);
        }

        // A dialog in mid-drag, then auto mode with the magnet in the player's hand.
        Finger(TouchPhase.Began, At("magnet0"));
        Finger(TouchPhase.Moved, At("sheet1"));
        Driver.Open(KvDialogDef.eDIALOGPATHTYPE.WORK_MENU);
        // The finger is lifted while the dialog is open, so the drag has to end without a drop
        // reaching the board.
        Finger(TouchPhase.Ended, new(300, 300));
        Driver.CloseDialogs().Wait(1).Tap("autoMode");
        Finger(TouchPhase.Began, At("magnet0"));
        // No Ended follows this move. The work that starts next therefore comes from auto mode and
        // not from a drop.
        Finger(TouchPhase.Moved, At("sheet1"));
        Driver.Expect("working");
        Assert.Equal(2, Idols[0].GetAssignedWorkModel()!.GetIndex());
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void Taps_in_every_frame_only_hurry_a_run()
    {
        Driver.Start(prepare: server => server.Player.Idols.ForEach(idol => idol.exp = 90))
            .BeginRun(1, Week([0, 2, 2, 0], [0, 2, 0, 0, 0], wins: true));
        // The second idol's card, and on the board the first sheet.
        for (int frame = 0; frame < 3000 && !Driver.Sees("result"); frame++)
        {
            Input.Inject(0, frame % 2 == 0 ? TouchPhase.Began : TouchPhase.Ended, new(400, 450));
            Driver.Step();
        }
        // The loop can stop right after a press, so the finger is released once more before the
        // ordinary taps go on.
        Input.Inject(0, TouchPhase.Ended, new(400, 450));
        Driver.Expect("result", 0).LeaveResult().Tap("btnMenu", "buttonBackToMyDesk").Expect("ScreenMyPage");
        // Joins the faults with the differences between client and server balances, so that one
        // assertion shows both.
        Assert.Empty(Driver.Faults.Concat(Balances.Compare(Driver)));
        Assert.All(Driver.Ask(server => server.Player.Run.Worked), week => Assert.Equal(1, week.selectedCharacterIndex));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_is_pressed_in_a_run_leads_on(int seed)
    {
        // The seed chooses the quest and the moment as well as the wanderer's path: seed 1 plays
        // quest 3 after a wait of 3, seed 2 quest 4 after a wait of 6.
        Driver.Start(Who.Veteran).BeginRun(seed + 2).Expect("selectIdol").Tap("autoMode").Wait(3 * seed);
        Assert.Null(new Wanderer(Driver, seed).Wander(40));
    }

    [Fact]
    public void Auto_mode_ends_when_the_player_looks_away_or_presses_back()
    {
        // The waits below give auto mode time to pick an idol. That the selection is still on
        // screen afterwards shows it was off, first after the lost focus and then after Back.
        Driver.Start().BeginRun(1).Expect("selectIdol").Tap("autoMode");
        Scene.Tell(Hook.Focused, false);
        Driver.Wait(4).Expect("selectIdol", 0).Tap("autoMode").Back().Expect("DialogWorkGroupMenu")
            .CloseDialogs().Wait(4).Expect("selectIdol", 0);
        Assert.False(KvWorkAutoMode.IsAuto);
    }
}
