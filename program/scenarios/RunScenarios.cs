/*
 * Plays the weeks of the work engine in two ways: BeginEventRun enters an event's run, often with
 * weeks laid down by the scenario, and Debug starts a main quest by its id. The scenarios then
 * pick idols and tasks by index and wait for the views named in the constants: Idols for the next
 * week's choice, Graded for grades that can be tapped away, Result for the end of the run. Menu
 * and Story also wait until no stored run is left.
 */
using Kv.Work;
using Kv.Work.Debug;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.WorkScenarios;

namespace Troupe;

/// <summary>The weeks of the work engine: an event's, and a main quest's by the debug entry.</summary>
internal static class RunScenarios
{
    /// <summary>
    /// StageScenarios waits for Idols and Result too, so a change here reaches its runs as well.
    /// </summary>
    internal const string Idols = nameof(IdolSelectorView), Graded = "WorkExecuterView > tapMark", Result = "ScreenEventWorkResult";

    /// <summary>
    /// Needs a screen that is already open, so it must come after Start; without one, the access to
    /// its object throws. The callback fills in the component's fields only once Add has returned.
    /// </summary>
    internal static Driver Debug(this Driver game, Action<WorkDebugBehaviour> set)
    {
        set(new SceneObject("debug", KvUIManager.GetCurrentScreen()!.Object).Add<WorkDebugBehaviour>());
        return game;
    }

    /// <summary>
    /// Makes each choice by hand, with a picture after every step, where Sites and LevelUps use
    /// ChooseIdol, ChooseTask and WorkWeek.
    /// </summary>
    public static void FirstWeek(Driver game) => game.StartInEvent(prepare: server => server.Get<AppealTimes>().Elect(server.Visit, 100))
        .BeginEventRun(weeks: Week([1, 2, 0, 1], [1, 0, 2, 0, 1], [1, 0, 0, 3, 2])).Expect("reaminingWeekRoot").Wait(0.9).Picture("Weeks")
        .Expect("IdolSelectorViewIdol").Wait(1.2).Picture("Idols").Touch("IdolSelectorViewIdol[2]").Wait(1.2).Picture("Wish")
        .TapUntil("TaskSelectorView").Wait(0.5).Picture("Board").Touch("task0").Wait(0.5).Picture("Preview")
        .Expect("WorkExecuterView").Wait(1.5).Picture("Working").Expect(Graded).Picture("Grades");

    /// <summary>
    /// The first list of each week adds up to four: one in every place, then all four in the first,
    /// all in the second, and two each in the last two. The last week hands over to auto mode,
    /// which has 90 to reach the result.
    /// </summary>
    public static void Sites(Driver game) => game.StartInEvent("drama-first-day")
        .BeginEventRun(weeks:
            [Week([1, 1, 1, 1]), Week([4, 0, 0, 0]), Week([0, 4, 0, 0], wins: true), Week([0, 0, 2, 2], [1, 1, 1, 1, 1], [3, 3, 3, 3, 3])])
        .ChooseIdol(0).ChooseTask(0).Expect(Graded).Picture("Four").TapUntil(Idols)
        .ChooseIdol(1).Touch("task0").Wait(0.5).Picture("Crowd").Expect(Graded).Picture("One").TapUntil(Idols)
        .ChooseIdol(2).ChooseTask(3).Expect(Graded).Picture("Two").TapUntil(Idols)
        .ChooseIdol(3).ChooseTask(3).Expect(Graded).Picture("Last").Tap("autoModeButton")
        .Expect(Result, 90).Wait(0.5).Touch("autoModeButton").Expect("tapMark").Picture("Result");

    /// <summary>Trust and bonds stand just short of their second level.</summary>
    public static void LevelUps(Driver game) => game
        .StartInEvent(who: Who.New, prepare: server =>
        {
            // The gap is small enough for one week to close it: trust rises in the first week and
            // a bond in the second, hence the two different cut-ins to wait for.
            server.Player.Idols.ForEach(idol => idol.exp = 90);
            server.Player.Bonds.ForEach(bond => bond.exp = 70);
        })
        .BeginEventRun(weeks: [Week([0, 2, 2, 0]), Week([1, 3, 0, 0])])
        .WorkWeek(0, 0, until: "TrustLevelUpCutin").Wait(2).Picture("Trust").TapUntil(Idols)
        .WorkWeek(1, 0, until: "IdolFriendshipLevelUpCutin").Wait(2).Picture("Bond").Touch("autoModeButton")
        .Expect("DialogImageDescription", 90).Tap("closeButton")
        .Expect("KvDialogKizunaPerformanceReleaseNotification").Rest().Picture("BondNotice").Tap("closeButton")
        .Expect("DialogVoiceReleaseNotification").Rest().Picture("Voices").Tap("closeButton").Expect("tapMark").Picture();

    /// <summary>
    /// An event's run shows no mission button, unlike the quests started by Debug. Giving up must
    /// also remove the stored run, or the last Until is not met.
    /// </summary>
    public static void Menu(Driver game) => game.StartInEvent().BeginEventRun().Expect("IdolSelectorViewIdol").Wait(0.5)
        .Tap("tipsButton", "nextButton").Picture("Tips").Tap("closeButton")
        .Tap("menuButton").ExpectNo("missionButton").Picture("Menu").Tap("kizunaButton").Picture("Bonds").Back()
        .Tap("abortButton").Picture("GiveUp").Tap("common/ok_button").Expect("ScreenMyPage")
        .Until(() => !new PersistentWorkContextRepository().HasStoredContext());

    /// <summary>A main quest plays itself, up to the result of its live.</summary>
    public static void Story(Driver game) => game.Start(Who.Veteran)
        .Debug(entry => { entry.questId = 2; entry.autoInputIntervalInMilliSec = 300; }).Expect("IdolSelectorViewIdol").Wait(0.5)
        .Back().Tap("missionButton").Picture("Missions").CloseDialogs().Tap("autoModeButton").Expect(Result, 120).Wait(3).Picture("Result")
        .CloseDialogs().TapUntil("ScreenZethLive2D").PlaySong().PassResult().GoHome()
        .Until(() => !new PersistentWorkContextRepository().HasStoredContext());

    /// <summary>
    /// Back leaves the choice of idols, which comes up first, so that the mission button can be
    /// tapped.
    /// </summary>
    public static void SpecialMission(Driver game) => game.Start(Who.Veteran).Debug(entry => entry.questId = 4)
        .Expect("IdolSelectorViewIdol").Wait(0.5).Back().Tap("missionButton").Expect("songJacketImage");

    /// <summary>The world has no mission that is told in words, so one is made of another.</summary>
    public static void MissionInWords(Driver game)
    {
        game.Start();
        // Overwrites a row of the client's loaded master data, so it has to stand after Start and
        // before Debug opens quest 1. First throws if that quest has no such row.
        KvMasterManager.GetMasterData<KvMasterMainQuestConditionMission>().Values.First(row => row.questId == 1).type = "";
        game.Debug(entry => entry.questId = 1).Expect("IdolSelectorViewIdol").Wait(0.5).Back()
            .Tap("missionButton").Expect("descriptionText");
    }
}
