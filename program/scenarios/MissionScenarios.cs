/*
 * Reports deeds to the server's missions and checks how the client's mission screen and dialogs
 * show them. Do passes a deed and its count to Missions.Report, and Play uses it for the fixed mix
 * from which Tabs and Comeback start. ExpectCounted goes the other way and reads back from the
 * server which types of mission hold progress.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;

namespace Troupe;

/// <summary>Missions, and the dialogs that tell of them.</summary>
internal static class MissionScenarios
{
    internal static void Do(this Backstage server, string deed, int times = 1) => server.Get<Missions>().Report(server.Visit, deed, times);

    /// <summary>What was just played has reached the missions.</summary>
    internal static Driver ExpectCounted(this Driver game, params string[] deeds)
    {
        // This list is fetched once, before the check, so progress that arrives later is not seen.
        // A mission counts as soon as the player has an entry for its key, whether or not it is
        // complete.
        var counted = game.Ask(server => server.Rows<KvMasterMission>()
            .Where(mission => server.Player.Missions.ContainsKey((int)mission.keyId)).Select(mission => mission.type).ToList());
        // The message names just the missing deeds: asked for Live and Work with only Live
        // counted, it lists Work.
        return game.Until(() => deeds.All(counted.Contains), 0, $"missions to count {string.Join(", ", deeds.Except(counted))}");
    }

    private static void Play(Backstage server)
    {
        server.Do(Deed.Live, 2);
        server.Do(Deed.Work);
        server.Do(Deed.FullCombo);
        // Clearing the unannounced missions keeps the deeds above from bringing up achievement
        // dialogs over the screens under test.
        server.Player.UnannouncedMissions.Clear();
    }

    /// <summary>
    /// The numerators come from the two Live deeds in Play: 2/3 daily, 2/20 weekly and 2/15
    /// limited. Changing that count changes all three checks.
    /// </summary>
    public static void Tabs(Driver game) => game.Start().Change(Play).Open(KvScreenDef.eSCREENPATHTYPE.MISSION)
        .Expect("2/3").Picture("Daily")
        .Tap("switchWeeklyButton").Expect("2/20").Picture("Weekly").Tap("switchNormalButton").ScrollTo("床がすこし減った").Picture("Normal")
        .Tap("switchLimitedButton").Expect("2/15").Picture("Limited")
        .Tap("switchBeginnerButton")
        .Picture("Beginner").Tap("receiveButton[0]").Expect("はじめての幕あけ").Picture("Received").Tap("closeButton").Expect("stampImage")
        .Tap("switchDailyButton", "detailsButton[0]").Expect("ScreenZorviLiveGroup").CloseDialogs();

    public static void Comeback(Driver game) => game.Start().Change(Play).Pass(TimeSpan.FromDays(20)).Restart().CloseDialogs()
        .Open(KvScreenDef.eSCREENPATHTYPE.MISSION, () => KvScreenMission.SetInitialType(KvScreenMission.eMISSION_TYPE.COMEBACK))
        .CloseDialogs().Expect("おかえりの一曲")
        .Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("おかえりの一曲");

    public static void Remind(Driver game)
    {
        game.Start();
        KvDialogRemind.TryOpenDialog(KvDialogRemind.ComebackMissionId);
        game.Expect("DialogRemind");
    }

    public static void Achieved(Driver game)
    {
        game.Start().Change(server => server.Do(Deed.Live, 3));
        // Announce is asked for on the server and its answer is handed to the client's dialogs by
        // hand. Three Live deeds fill the daily mission that stands at 2/3 after two.
        game.Ask(server => server.Get<Missions>().Announce(server.Visit)).RequestMissionAchieveDialogs();
        game.Rest().Wait(0.4).Picture("Beginner").Tap("closeButton").Wait(3).Picture("Daily").Tap("goToPresentButton")
        .Expect("receiveButton");
    }
}
