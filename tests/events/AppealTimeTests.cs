/*
 * Follows appeal time, the timed bonus of a marathon event, from the server's rules to the screen,
 * the cut-in and the small window that counts it down. The first test works on the server's
 * AppealTimes alone, through Reset; the next two win one in play and read what the client was told
 * through Known. The last two build the cut-in and the window by hand, so that taps and seconds
 * can be given exactly.
 */
using Kv.CutinEffect;
using R3;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World.Events;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.EventTests;

public sealed class AppealTimeTests : GameTest
{
    private static KvResponseEventAppealTime Known => KvEventContainer.I.LatestMarathonDetail!.user.marathon.appealTime;

    /// <summary>
    /// The answer is carried out of the callback in a captured variable, so this relies on Change
    /// having run the callback before it returns.
    /// </summary>
    private KvResponseEventAppealTime Reset()
    {
        KvResponseEventAppealTime told = new();
        Driver.Change(server => told = server.Get<AppealTimes>()
            .Reset(server.Visit, new() { marathonId = Holding.At(server.Now).Id }).user.marathon.appealTime);
        return told;
    }

    [Fact]
    public void A_ticket_is_taken_once_and_the_seconds_of_its_announcement_come_back_once()
    {
        Driver.StartInEvent(who: Who.New).Change(server =>
        {
            var ticket = server.Player.AddItem(server.Rows<KvMasterMarathonAppealItem>().First().itemId, 2);
            int held = ticket.quantity;
            var request = new KvRequestMarathonAppealTime { marathonId = (uint)Holding.At(server.Now).Id };
            request.userItemId = ticket.id;
            Assert.Equal(held - 1, server.Get<AppealTimes>().UseTicket(server.Visit, request).user.item.quantity);
            // Two tickets were added and one used, so this refusal cannot come from an empty
            // stock: a second ticket is refused because the first is still at work.
            Assert.Throws<Refusal>(() => server.Get<AppealTimes>().UseTicket(server.Visit, request));
        }).Wait(20);
        var started = Reset();
        // Twenty seconds have passed since the ticket was used, yet the end lies a full duration
        // from now: the first reset gives the time back. After twenty more, the second reset must
        // leave the end where it is.
        Assert.Equal(Driver.Ask(server => server.Now) + started.durationSeconds, started.endAt);
        Driver.Wait(20);
        Assert.Equal(started.endAt, Reset().endAt);
        Driver.Pass(TimeSpan.FromSeconds(started.durationSeconds));
        // Once the duration has passed, a reset must not revive the bonus: both the end and the
        // percentage are zero.
        Assert.Equal((0, 0), (Reset().endAt, Driver.Ask(server => server.Get<AppealTimes>().PercentAt(server.Visit))));
    }

    [Fact]
    public void Three_taps_pass_the_screen_and_one_that_ran_out_meanwhile_is_told_of()
    {
        // Two touches only hurry the show. The reset call must not go out before the third, since
        // it is what starts the seconds running in full.
        Driver.StartInEvent().WinAppealTime().Rest().Touch("skipButton").Touch("skipButton").Wait(3);
        Assert.DoesNotContain(MARATHON_APPEAL_TIME_RESET, Driver.Calls);
        Driver.Tap("skipButton").Expect("ScreenMyPage");
        Assert.Equal((50, false), (Known.totalAdditionalPercent, KvScreenMarathonAppealTime.IsElectedAppealTime()));

        // This is won while the first bonus of 50 still runs, so the screen shows 50 rising to 75.
        // Twenty minutes then pass before the tap, and the bonus is over before it could be reset.
        Driver.Rest().WinAppealTime().Expect("touchEffect").Expect("appealBonusValueText > 50").Expect("appealBonusChangedValueText > 75")
            .Pass(TimeSpan.FromMinutes(20)).Tap("skipButton").Expect("アピールタイムが終了しました").CloseDialogs().Expect("ScreenMyPage");
        Assert.Equal(0, Known.endAt);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Auto_mode_passes_the_screen_also_without_an_idol_or_her_line(bool hasIdol)
    {
        Driver.StartInEvent();
        // Each case empties one client table: without words the idol has no line, without focus
        // cards there is no idol. The show must still reach the reset by itself, which is seen by
        // an end time above zero.
        if (hasIdol) KvMasterManager.GetMasterData<KvMasterWords>().Clear();
        else KvMasterManager.GetMasterData<KvMasterMarathonFocusCard>().Clear();
        KvWorkAutoMode.IsAutoProperty.Value = true;
        Driver.WinAppealTime().Until(() => Known.endAt > 0);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void A_tap_that_host_and_cut_in_both_report_hurries_one_step()
    {
        var detail = Driver.StartInEvent().Ask(server => server.Get<Marathons>().Detail(server.Visit, Holding.At(server.Now)));
        // The stream fires on each frame with a press, and the button reports the same tap, so one
        // touch arrives twice. The 5459 seconds are 90 minutes and 59 seconds, and the text is
        // expected to show 90.
        var cutin = AppealTimeOccurrenceCutin.Create(KvUIManager.GetCurrentScreen()!.Object, null, new() { durationSeconds = 5459 },
            detail.marathon.encoreImagePath, KvAppealTimeShow.DrawFocusCostume(detail.marathon.id),
            Observable.EveryUpdate().Where(_ => Input.PointerPressed()));
        var play = cutin.PlayAsync(CancellationToken.None);
        Driver.Expect("serifEffect").Touch("inputButton").Step(3).Expect("appealTimeText > 90");
        Assert.False(cutin.GetBelow<KvAppealTimeShow>()!.IsFinishOver);
        Driver.Touch("inputButton").Touch("inputButton").Expect("touchEffect");
        Assert.False(play.IsCompleted);
        Driver.Touch("inputButton").Until(() => play.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_badge_counts_on_while_the_window_is_put_away()
    {
        var screen = Driver.Start().Find("ScreenMyPage");
        KvAppealTimeWindow Show(int seconds) =>
            KvAppealTimeWindow.ShowAppealTimeWindow(screen, 50, seconds, KvAppealTimeWindow.eWINDOW.SMALL_ONLY_TIME)!;
        var lasting = Show(160);
        var hidden = Show(60);
        var destroyed = Show(60);
        hidden.SetAutoDestory(false);
        Driver.Step().Pass(TimeSpan.FromSeconds(90));
        // Of 160 seconds 90 have passed, and a little more went by in the frames, so somewhat less
        // than 1:10 is left. The other two ran out at 60: the one without automatic destruction is
        // merely inactive, the other is gone.
        Assert.StartsWith("1:0", lasting.limitTextObject.Content);
        Assert.True(!hidden.Object.Active && hidden != null && destroyed == null);
    }
}
