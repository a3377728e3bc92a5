using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>The weeks of a main quest.</summary>
internal static class WorkScenarios
{
    /// <summary>Starts a quest with the first deck and works its weeks without a screen: the live top can follow.</summary>
    /// <param name="weeks">The plan of its first weeks.</param>
    internal static Driver SaveWorkedRun(this Driver game, int questId = 1, params KvResponseWorkStartReservedWeek[] weeks)
    {
        var param = FirstDeckOn(questId);
        var plan = game.Ask(server => server.StartRun(questId, weeks));
        var run = KvWorkPartDataStore.Create(param, plan, new (Engine.Color, Engine.Color)[KvScreenWorkGroup.c_WORK_NUM]);
        var logic = run.GetLogic();
        var idols = run.GetIdolModels();
        for (; !run.GetQuestModel().IsFinished(); run.GetQuestModel().ToNextWeek())
        {
            logic.Reset();
            logic.DecideIdolsFeeling();
            var chosen = idols[logic.CalcSelectIdolIndex(idols)];
            chosen.SetIsSelected(true);
            logic.AssignIdolsToWorksWithoutSelected();
            chosen.SetAssignedWork(chosen.GetDesiredWorkModel());
            logic.UpdateAssignInfo();
            logic.CalcAndSetNextParameters(bSimulate: false);
            run.GetLog().UpdateLog(idols);
            foreach (var idol in idols) idol.AcquireMotivation();
            chosen.AcquireTrustExp();
            var gaining = Array.Find(run.GetKizunaModels().GetKizunas(), bond => bond.GetAcquireKizunaExpNext() > 0);
            gaining?.AcquireKizunaExp();
            logic.UpdateKizunaPerformance(gaining);
        }
        run.SetScreen(KvScreenWorkGroup.eSCREEN.RESULT);
        run.Save();
        KvScreenWorkGroup.ReloadDataStore();
        return game;
    }

    /// <summary>A week's plan, in the order of the deck and of the board. By default every idol wishes for the first work.</summary>
    internal static KvResponseWorkStartReservedWeek Week(
        List<int> others, List<int>? feelings = null, List<int>? wishes = null, bool wins = false) => new()
        {
            assignments = others, feelings = feelings ?? [0, 0, 0, 0, 0], desiredWorkTypes = wishes ?? [0, 0, 0, 0, 0], hasRewards = wins,
        };

    /// <summary>Opens the work screen on a new run of the first deck, whose first weeks are the given ones.</summary>
    internal static Driver BeginRun(this Driver game, int questId, params KvResponseWorkStartReservedWeek[] weeks) => game
        .Change(server => server.StartRun(questId, weeks)).Open(WORK);

    private static KvResponseWorkStart StartRun(this Backstage server, int questId, KvResponseWorkStartReservedWeek[] weeks)
    {
        var plan = server.Get<Work>().Start(server.Visit, FirstDeckOn(questId).CreateStartRequest());
        foreach (var (i, week) in weeks.Index())
        {
            server.Player.Run.Weeks[i] = week;
            week.weekNum = i + 1;
        }
        return plan;
    }

    /// <summary>Picks the idol in a slot of the deck, and hears her out if she has a wish.</summary>
    internal static Driver PickIdol(this Driver game, int slot) =>
        game.Expect("selectIdol").Tap($"buttonSelectIdol[{slot}]").TapUntil("selectWork").Wait(0.3);

    /// <summary>Drags the picked idol's magnet onto one of the four sheets.</summary>
    internal static Driver DropOn(this Driver game, int sheet)
    {
        var magnet = game.Expect("imageDrag").Find("imageDrag").GetAbove<KvIdolMagnet>()!;
        var way = Sight.OnScreen(game.Find($"sheet{sheet}")) - Sight.OnScreen(magnet.Object);
        return game.Drag(magnet.Name, way.X, way.Y).Expect("working");
    }

    /// <summary>Hurries whatever shows by taps into a corner.</summary>
    internal static Driver TapUntil(this Driver game, string what)
    {
        for (int taps = 0; taps < 40 && !game.Sees(what); taps++) game.TapAt(4, 4);
        return game.Expect(what, 0);
    }

    /// <summary>Through the result and its notices to the live top.</summary>
    internal static Driver LeaveResult(this Driver game)
    {
        for (int tries = 0; tries < 20 && !game.Expect("result").Sees("buttonToNextScreen"); tries++) game.TapAt(4, 4).CloseDialogs();
        return game.Tap("buttonToNextScreen").Expect("ScreenLiveTop");
    }

    /// <summary>From home to the page before the first quest.</summary>
    internal static Driver Prepare(this Driver game) => game.OpenQuests().Tap("五時の呼びこみ").Expect("buttonStartProduceByAP");

    /// <summary>A new player's first quest, from home until the next one is open. She plays the live mostly GREAT.</summary>
    public static void WholeQuest(Driver game)
    {
        game.Start().WorkUntilLive().Picture("LiveTop")
            .Touch("btnLIVE").PlayUntil(30, ZrDef.eNOTE_JUDGE_TYPE.GREAT, leaves: 0.05f).Picture("Live")
            .PlaySong(ZrDef.eNOTE_JUDGE_TYPE.GREAT, leaves: 0.05f).Expect("ScreenRhythmResultGroup");
        for (int taps = 0, pages = 0; taps < 60 && game.Sees("ScreenRhythmResultGroup"); taps++)
        {
            if (game.Wait(0.5).CloseDialogs().Sees("buttonOK")) game.Picture($"Result{++pages}").Tap("buttonOK");
            else game.TapAt(4, 4);
        }
        game.Expect("ScreenCharageki").Read(2).Picture("After").ReadToEnd().Expect("ScreenProduceSelectGroup").CloseDialogs()
            .Picture("Quests").Tap("KvScreenAreaQuestSelectQuestListItem[0]").Expect("textCost > 12");
        game.ExpectCounted(World.Deed.Story, World.Deed.Work, World.Deed.Live);
    }

    /// <summary>A new player's way from home through the first quest's story and weeks to the top of its live.</summary>
    internal static Driver WorkUntilLive(this Driver game)
    {
        game.Prepare().Tap("buttonStartProduceByAP", "withVoiceButton").Expect("ScreenCharageki").Read(3).Picture("Story").ReadToEnd();
        for (int week = 0; week < 4; week++)
            game.TapUntil("selectIdol").PickIdol(week).DropOn(KvScreenWorkGroup.I!.GetIdolModel(week).GetDesiredWorkModel()!.GetIndex());
        return game.TapUntil("result").LeaveResult().CloseDialogs().Download();
    }

    /// <summary>Of a story's choices the last is taken.</summary>
    private static Driver ReadToEnd(this Driver game)
    {
        for (int i = 0; i < 10 && game.Read().Sees("ScreenCharageki"); i++)
            if (Sight.Pressable() is [.., var last]) game.Tap(last.Name);
        return game.ExpectNo("ScreenCharageki");
    }

    public static void Preparation(Driver game) => game.Start().Prepare().Picture("First")
        .Tap("buttonNextUnit", "autoMode").Picture("Auto");

    /// <summary>The week's end halves the cost, until the new week begins.</summary>
    public static void Campaign(Driver game) => game.Start(Who.Veteran, at: "turn-of-week")
        .Open(PRODUCE_SELECT, () => KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.CONFIRM_PREPARE, 4))
        .Expect("textCost > 8").Picture("Half").Wait(60).Expect("textCost > 16");

    public static void FirstWeek(Driver game) => game.Start()
        .BeginRun(1, Week([1, 2, 0, 1], [1, 0, 2, 0, 1], [1, 0, 0, 3, 2])).Wait(0.6).Picture("RemainingWeeks")
        .Expect("selectIdol").Wait(1.5).Picture("SelectIdol").Tap("buttonSelectIdol[2]").Expect("cutIn > tapMark").Picture("Wish")
        .TapUntil("selectWork").Wait(0.5).Picture("Board").Touch("sheet0").Wait(0.4).Picture("Preview")
        .Expect("working").Wait(2).Picture("Working").Expect("working > tapMark").Picture("Grades");

    public static void Frames(Driver game) => game.Start()
        .BeginRun(1, Week([1, 1, 1, 1]), Week([4, 0, 0, 0]), Week([0, 4, 0, 0]), Week([0, 0, 2, 2], [1, 1, 1, 1, 1], [3, 3, 3, 3, 3]))
        .PickIdol(0).DropOn(0).Expect("tapMark").Picture("Four").TapUntil("selectIdol")
        .PickIdol(1).Touch("sheet0").Wait(0.4).Picture("Crowd").Expect("working > tapMark").Picture("One").TapUntil("selectIdol")
        .PickIdol(2).DropOn(3).Expect("tapMark").Picture("Two").TapUntil("selectIdol")
        .PickIdol(3).DropOn(3).Expect("tapMark").Wait(0.6).Picture("Last").TapUntil("result")
        .Expect("buttonToNextScreen").Wait(0.4).Picture("Result")
        .LeaveResult();

    /// <summary>Trust and bonds stand just short of their second level.</summary>
    public static void LevelUps(Driver game) => game
        .Start(prepare: server =>
        {
            server.Player.Idols.ForEach(idol => idol.exp = 90);
            server.Player.Bonds.ForEach(bond => bond.exp = 70);
        })
        .BeginRun(1, Week([0, 2, 2, 0]), Week([1, 3, 0, 0]), Week([0, 2, 2, 0], wins: true),
            Week([4, 0, 0, 0], [0, 0, 0, 2, 0], wins: true))
        .PickIdol(0).DropOn(0).Expect("levelUpTrust > tapMark").Wait(0.3).Picture("Trust").TapUntil("selectIdol")
        .PickIdol(1).DropOn(0).Expect("levelUpKizuna").Wait(0.9).Picture("Bond").TapUntil("selectIdol").Wait(1).Picture("Pair")
        .PickIdol(2).DropOn(1).Expect("itemDrop").Wait(2).Picture("Item").TapUntil("selectIdol")
        .PickIdol(3).DropOn(0).Expect("idolScout").Wait(2.5).Picture("Scout").TapUntil("result")
        .Expect("tapMark").Wait(0.6).Picture("Result").TapAt(4, 4).Expect("DialogImageDescription").Tap("closeButton")
        .Expect("DialogWorkGroupKizunaLevelUp").Rest().Picture("BondNotice").Tap("buttonCloaseDialog")
        .Expect("DialogVoiceReleaseNotification").Rest().Picture("Voices").CloseDialogs().Expect("buttonToNextScreen")
        .Open(KvDialogDef.eDIALOGPATHTYPE.WORK_TRUST_LEVEL_UP, () => KvDialogWorkGroupTrustLevelUp.SetTrustLevel(2));

    public static void Auto(Driver game) => game.Start().BeginRun(1).Expect("selectIdol").Tap("autoMode").Picture("On")
        .Expect("result", 120).LeaveResult();

    public static void Menu(Driver game) => game.Start(Who.Veteran).BeginRun(2).Expect("selectIdol")
        .Tap("buttonTips", "nextButton").Picture("Tips").Tap("closeButton")
        .Tap("buttonMenu").Picture("Menu").Tap("buttonConfirmMission").Picture("Missions").Back()
        .Tap("buttonConfirmKizuna").Picture("Bonds").Back()
        .Tap("buttonCancelProduce").Picture("GiveUp").Tap("common/ok_button").Expect("ScreenMyPage");

    public static void SpecialMission(Driver game) => game.Start(Who.Veteran).BeginRun(4).Expect("selectIdol").Wait(0.5).Back()
        .Tap("buttonConfirmMission");

    private static KvWorkPartInputParam FirstDeckOn(int questId) =>
        KvWorkPartInputParam.Create(KvWorkPartQuestInfo.CreateNormalQuestInfo(questId), KvDef.eQUEST_TYPE.NORMAL.GetUserDecks()[0].id);
}
