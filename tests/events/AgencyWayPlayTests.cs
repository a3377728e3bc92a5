/*
 * Plays an idol's road of missions through the screens and holds the result against the server's
 * count of rewards. Most tests begin with AtStep, which walks FirstIdol along her road on the
 * server before the client logs in and opens the road. Driver chains then drag, tap or break
 * calls, and Rewarded asks the server how many receipts really counted. Only the last test leaves
 * the screens out and calls AgencyWay directly.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Cast;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.WayScenarios;

namespace Troupe.Tests.EventTests;

public sealed class AgencyWayPlayTests : GameTest
{
    private const string Chibi = "walkers > buttonImage[0]", Missions = "ScreenZorviWayIdolMission";

    private int Rewarded => Driver.Ask(server => Roads.Of(server.Player, FirstIdol).Rewarded);

    private Driver AtStep(int steps) => Driver.Start(Who.Veteran, prepare: server => server.Walk(FirstIdol, steps)).Tap("btnZizEra");

    /// <summary>
    /// The position is read before the first touch, because the second tap goes to plain screen
    /// coordinates: it lands on whatever is there by then, even if the button has gone. Adding 667
    /// and 375 turns a place counted from the middle into one counted from the corner.
    /// </summary>
    private Driver TapTwice(string button)
    {
        var at = Driver.Expect(button).Rest().Find(button).Position;
        return Driver.Touch(button).TapAt(667 + at.X, 375 + at.Y);
    }

    [Fact]
    public void A_drag_that_begins_on_an_idol_or_a_button_only_scrolls()
    {
        AtStep(4).Drag(Chibi, -100, 0);
        Assert.False(Driver.Sees(Missions));
        // A drag that starts on the receive button must leave the count at 4, while a plain touch
        // on the same button right after must work.
        Driver.Tap(Chibi).Drag("reciveButton[0]", 0, -60);
        Assert.Equal(4, Rewarded);
        Driver.Touch("reciveButton[0]").Expect("finishButton");
    }

    [Fact]
    public void A_logo_that_was_flung_out_of_sight_is_no_longer_chosen_when_it_comes_back()
    {
        AtStep(0).Drag("unitList", 0, 300, flings: true).Wait(2).Tap("KvScreenZorviWayTopUnitListItemView[0]").Wait(1);
        Assert.Single(Driver.Find("unitList").GetAllBelow<KvScreenZorviWayTopUnitListItemView>(), logo => logo.GetIsSelected());
    }

    [Fact]
    public void Double_taps_and_the_back_key_disturb_no_moment_of_a_receipt()
    {
        AtStep(4).Tap(Chibi);
        TapTwice("reciveButton[0]").Back().Expect("finishButton").Back();
        TapTwice("finishButton").Back();
        TapTwice("nextStepButton").Back().Expect(Missions).Rest().CloseDialogs().Back().ExpectNo(Missions).Back().Expect("ScreenMyPage");
        Assert.Equal(5, Rewarded);
    }

    [Fact]
    public void From_each_receipt_the_next_reward_on_any_road_is_one_tap_away_and_the_last_ones_road_lies_behind_it()
    {
        var far = Roster.Unit(6).Members.First();
        Driver.Start(Who.Veteran, prepare: server =>
        {
            foreach (int idol in (int[])[FirstIdol, far.Id]) server.Walk(idol, 0);
            // The two special roads are set after this loop, since it would overwrite them. With
            // one reward taken on the other roads, only these two are meant to have any waiting.
            foreach (var idol in server.Player.Idols) server.Player.Roads[idol.characterId] = new(Rewarded: 1);
            server.Player.Roads[FirstIdol] = new(Lives: 1);
            server.Player.Roads[far.Id] = new();
        }).Tap("btnZizEra", Chibi);
        for (int rewards = 0; rewards < 3; rewards++)
            Driver.Touch("reciveButton[0]").Expect("nextStepButton").Rest().Tap(rewards < 2 ? "nextRewardButton" : "nextStepButton");
        // FirstIdol ends with two rewards though three were received, so the third was on the
        // other road; that is why the back key must uncover far's name and not hers.
        Assert.Equal((2, false), (Rewarded, Driver.Ask(server => server.Get<Roads>().HasRewardWaiting(server.Player))));
        Driver.Back().ExpectNo(Missions).Expect(far.Name).Back().Expect("ScreenMyPage");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void After_a_lost_answer_or_a_call_that_is_given_up_the_card_has_risen_once_on_both_sides(bool isLost)
    {
        AtStep(4).Tap(Chibi);
        // With the answer lost, the server has already counted the reward when the retry repeats
        // the call, so 5 and not 6 proves that the repeat is recognised. The other case refuses a
        // different call, MISSIONS_REWARDS, and cancelling leads to the title and a new login.
        if (isLost) Driver.LoseAnswer(ZORVIWAY_REWARDS).Touch("reciveButton[0]").Tap("common/retry").Expect("finishButton");
        else Driver.Refuse(MISSIONS_REWARDS, Refusal.Decline("…")).Touch("reciveButton[0]").Tap("common/cancel_button")
            .Expect("ScreenTitle").LogIn();
        Assert.Equal(5, Rewarded);
        Assert.NotNull(KvUserData.GetUserCards().SearchCardFromCardId(WayCards.IdOf(FirstIdol, Rarity.SR)));
    }

    [Fact]
    public void A_card_that_rises_while_it_is_away_on_a_job_is_still_on_that_job() => Driver.Start(Who.Veteran).Change(server =>
    {
        server.Walk(FirstIdol, 4);
        // The job holds the R card's id. Receiving the fifth mission, index 4, must put the SR id
        // in its place and leave card 16 alone.
        server.Player.Outworks.Add(new() { cardIds = [16, WayCards.IdOf(FirstIdol, Rarity.R)] });
        server.Get<AgencyWay>()
            .Receive(server.Visit, new() { missionId = (int)server.Get<Roads>().Missions[FirstIdol].ElementAt(4).keyId });
        Assert.Equal([16, WayCards.IdOf(FirstIdol, Rarity.SR)], server.Player.Outworks[^1].cardIds);
    });
}
