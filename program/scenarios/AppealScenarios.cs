/*
 * Plays the winning, announcement and countdown of an appeal time, and takes pictures along the
 * way. A scenario starts the game in an event, since Detail needs the marathon detail to be
 * loaded, and then brings up a screen, cut-in, window or dialog. Elect is the step shared by
 * WinAppealTime and Cutin: it makes the server choose an appeal time and hands the answer to the
 * client side for display. Limited needs no election, because ForThreeLives supplies fixed data.
 */
using Kv.CutinEffect;
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>How an appeal time is announced and counted down.</summary>
internal static class AppealScenarios
{
    /// <summary>
    /// Read afresh at each use. Before an event start has filled the container, the member access
    /// that follows would throw on null.
    /// </summary>
    private static KvResponseMarathonDetail Detail => KvEventContainer.I.LatestMarathonDetail!;

    /// <summary>Opens the screen that follows a live which has won an appeal time.</summary>
    internal static Driver WinAppealTime(this Driver game)
    {
        var elected = game.Elect();
        KvScreenMarathonAppealTime.SetInputParam(MY_PAGE, Detail.user.marathon.appealTime, elected, KvDef.eEVENT_STAGE_TYPE.EVENT_STAGE);
        KvUIManager.ReqScreen(EVENT_APPEAL_TIME);
        return game.Expect("serifEffect");
    }

    /// <summary>
    /// The second win follows without a new start, so it is elected on the server state that the
    /// first one left.
    /// </summary>
    public static void Screen(Driver game) => game.StartInEvent()
        .WinAppealTime().Wait(1.4).Picture("Line").Expect("touchEffect").Picture("Begins").Tap("skipButton").Expect("ScreenMyPage").Rest()
        .WinAppealTime().Expect("touchEffect").Picture("GoesOn");

    public static void Cutin(Driver game)
    {
        var elected = game.StartInEvent("drama-first-day").Elect();
        var cutin = AppealTimeOccurrenceCutin.Create(KvUIManager.GetCurrentScreen()!.Object, null, elected, Detail.marathon.encoreImagePath,
            KvAppealTimeShow.DrawFocusCostume(Detail.marathon.id), null);
        // Started without awaiting, because the steps below must touch inputButton while the
        // cut-in is still playing.
        KvAwait.Start(cutin.PlayAsync(default));
        game.Expect("serifEffect").Wait(1).Picture("Line").Touch("inputButton").Wait(0.7).Picture("Reveal").Expect("touchEffect").Picture();
    }

    public static void Limited(Driver game) => game.StartInEvent()
        .Open(EVENT_LIMITED_APPEAL_TIME, () => KvScreenEventLimitedAppealTime.SetInputParam(new ForThreeLives()))
        .Expect("touchEffect").Picture("Begins").Tap("skipButton").Expect("ScreenMyPage");

    public static void Badges(Driver game)
    {
        game.StartInEvent();
        foreach (var kind in Enum.GetValues<KvAppealTimeWindow.eWINDOW>())
        {
            // The enum value sets both a number and the height: value 1 gives 50 + 25 = 75 here
            // and y = 150 - 100 = 50 below.
            var window = KvAppealTimeWindow.ShowAppealTimeWindow(KvUIManager.GetCurrentScreen()!.Object, 50 + 25 * (int)kind, 754, kind)!;
            window.Object.AnchoredPosition = new(0, 150 - 100 * (int)kind);
            window.SetLimitCount(3);
        }
        game.Wait(2);
    }

    public static void Ticket(Driver game)
    {
        // Both lambdas capture this variable: the preparation sets it on the server, and the
        // dialog input reads it later.
        int id = 0;
        game.StartInEvent(prepare: server => server.Player.AddItem(id = server.Rows<KvMasterMarathonAppealItem>().First().itemId, 3))
            .Open(KvDialogDef.eDIALOGPATHTYPE.CONFIRM_APPEAL_ITEM_USE,
                () => KvDialogConfirmAppealItemRecovery.SetInputParam(KvUserData.GetUserItems().Find(id)!, 1, null, null))
            .Picture("Question").Tap("okBtn").Expect("DialogAppealTimeComplete");
    }

    private static KvResponseEventAppealTime Elect(this Driver game)
    {
        KvResponseEventAppealTime elected = new();
        // The lambda replaces the empty answer, so the return relies on Change having run it by
        // then.
        game.Change(server => elected = server.Get<AppealTimes>().Elect(server.Visit, 100));
        return elected;
    }

    private sealed class ForThreeLives() : KvEventLimitedAppealTimeData(
        new(), new() { additionalPercent = 100, durationSeconds = 1800, liveCount = 3 }, MY_PAGE, KvDef.eEVENT_STAGE_TYPE.PARTY_LIVE)
    {
        public override string GetBgImagePath() => Detail.marathon.challengeImagePath;

        public override KvMasterEventFocusCard GetRandomFocusCard() =>
            KvMasterManager.GetMasterData<KvMasterMarathonFocusCard>().Values.First(card => card.IsChanged());

        public override void RequestResetAppealTime() => KvUIManager.ReqScreen(nextScreen);
    }
}
