/*
 * Plays cut-ins over a bare host object on the current screen and feeds them taps by hand through
 * one shared subject. Each test first calls Create, which starts the game and builds the cut-in,
 * and then drives frames until the play task completes, is cancelled or faults. Where the
 * leftovers matter, the cut-in is disposed first, and then the host must have no children and the
 * driver no faults.
 */
using Kv.CutinEffect;
using R3;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.PerformanceTests;

/// <summary>Which taps a cut-in hears, and what is left of one that is broken off.</summary>
public sealed class CutinTests : GameTest
{
    private readonly Subject<Unit> taps = new();

    /// <summary>
    /// "no line" is missing here because its play ends in a fault, not in completion; "scout"
    /// reaches Create's default arm.
    /// </summary>
    public static TheoryData<string> Kinds => ["trust", "friendship", "feeling", "item", "scout"];

    private ICutinEffect Create(string kind)
    {
        Driver.Start();
        var page = new SceneObject("host", KvUIManager.GetCurrentScreen()!.Object);
        return kind switch
        {
            "trust" => TrustLevelUpCutin.Create(page, 1, 3, taps),
            "friendship" => IdolFriendshipLevelUpCutin.Create(page, 1, 2, 5, taps),
            "feeling" => IdolFeelingCutin.Create(page, 1, 0, Color.White, taps),
            "no line" => IdolFeelingCutin.Create(page, 1, 99, Color.White, taps),
            "item" => new WorkItemGetCutin(page, KvMasterItems.FindMasterItem(4001)!, 2, taps),
            _ => new IdolScoutCutin(page, 1, taps),
        };
    }

    [Theory, MemberData(nameof(Kinds))]
    public void It_waits_for_a_tap_that_comes_after_it_stands_and_leaves_nothing(string kind)
    {
        var cutin = Create(kind);
        var play = cutin.PlayAsync(TestContext.Current.CancellationToken);
        Driver.Until(() => Driver.Sees("veil"));
        // Sent as soon as the veil is seen, this tap must be dropped and not remembered, so the
        // play is still running after the wait.
        taps.OnNext(Unit.Default);
        Driver.Wait(10);
        Assert.False(play.IsCompleted);

        taps.OnNext(Unit.Default);
        Driver.Until(() => play.IsCompletedSuccessfully, 1);
        cutin.Dispose();
        Assert.Empty(Driver.Step(2).Find("host").Children);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void An_auto_mode_lets_a_scouted_idol_finish_her_line()
    {
        var play = Create("scout").PlayAsync(TestContext.Current.CancellationToken);
        // Sends a tap on every frame, as an impatient auto mode would.
        using var ticks = Observable.EveryUpdate().Subscribe(taps.OnNext);
        Driver.Expect("tap").Wait(0.7);
        Assert.False(play.IsCompleted);
        Driver.Until(() => play.IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData("trust", 0), InlineData("trust", 90), InlineData("friendship", 2), InlineData("item", 90), InlineData("no line", 90)]
    public void A_play_that_is_broken_off_leaves_no_loading_display(string kind, int frames)
    {
        using var stop = new CancellationTokenSource();
        var cutin = Create(kind);
        var play = cutin.PlayAsync(stop.Token);
        Driver.Step(frames);
        stop.Cancel();
        Driver.Until(() => kind == "no line" ? play.IsFaulted : play.IsCanceled, 1);
        cutin.Dispose();
        Assert.Empty(Driver.Rest(2).Find("host").Children);
        Assert.Empty(Driver.Faults);
    }
}
