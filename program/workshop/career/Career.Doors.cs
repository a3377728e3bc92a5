using Troupe.Client;
using Troupe.Server;
using Troupe.World.Parties;
using Troupe.World.Vote;

namespace Troupe;

/// <content>What lies behind home's other doors: the agency way, the vote, the birthday's board.</content>
internal sealed partial class Career
{
    private const string Missions = "ScreenZorviWayIdolMission";
    private const int Units = 15, Rolls = 2;

    /// <summary>What takes a reward, and then leads through its show.</summary>
    private static readonly string[] Onwards = ["reciveButton", "finishButton", "nextStepButton", "common/ok_button"];

    /// <summary>Takes every reward that waits on the idols' roads.</summary>
    private void WalkRoads()
    {
        if (!game.Ask(server => server.Get<Roads>().HasRewardWaiting(server.Player))) return;
        game.Tap("btnZizEra").CloseDialogs();
        for (int unit = 0; unit < Units; unit++, game.CloseDialogs().Tap("nextButton"))
            while (Sight.Matches("walkers > sign") is [var sign, ..]) TakeRewards(sign.GetAbove<KvScreenZorviWayChibiCharaView>()!);
    }

    private void TakeRewards(KvScreenZorviWayChibiCharaView walker)
    {
        var idol = Sight.Tree(walker.Object).First(part => part.Name == "buttonImage");
        // She may stand beyond either end of the road that shows.
        for (int drags = 0; drags < 6 && Sight.OnScreen(idol).X is < 280 or > 1180; drags++)
            game.Drag("gridSteps", Sight.OnScreen(idol).X < 280 ? 500 : -500, 0).Wait(0.5);
        game.TapAt(Sight.OnScreen(idol).X, Sight.OnScreen(idol).Y).Expect("missionList");
        // Her missions come back after her leap.
        for (int steps = 0; steps < 60 && (game.Sees(Missions) || game.Wait(3).Sees(Missions)); steps++)
            if (Array.Find(Onwards, next => Within(next).Any()) is { } next) game.Touch(next).Wait(1);
            else game.Back().Wait(1);
    }

    /// <summary>Gives all tickets to the second motif, or to a cast of the first idols.</summary>
    private void Vote()
    {
        if (Poll.At(Now) is not { } poll || !poll.TakesVotes(poll.IsForCast(Now), Now)) return;
        int ticket = poll.IsForCast(Now) ? Poll.CastTicket : Poll.MotifTicket;
        if (!Asks(player => player.Items.Exists(item => item.itemId == ticket && item.quantity > 0))) return;
        FollowBanner(Poll.Link, "ScreenDramaOnStage");
        game.CloseDialogs().Tap("openVoteDialog");
        if (game.Sees("KvDramaOnStageSelectCastItem")) game.FillRoles();
        game.Tap("okButton").Hold("addButton", 3).Tap("okButton", "okButton").CloseDialogs();
    }

    /// <summary>Banners turn by themselves, too: whoever has tapped the wrong one comes back and tries again.</summary>
    private void FollowBanner(string link, string place)
    {
        for (int tries = 0; tries < 4 && !game.Sees(place); tries++) game.GoHome().TurnToBanner(link).Tap("gloabalBannerParent");
        game.Expect(place);
    }

    private void RollDice()
    {
        FollowBanner(Party.Link, "ScreenBirthdaySugorokuTop");
        game.CloseDialogs().Tap("stageButton");
        if (game.Wait(1).Sees("DialogImageDescription")) game.Tap("DialogImageDescription > closeButton");
        if (game.Sees("DialogBirthdaySugorokuAttendantIdolSelect")) game.ChooseAttendant(0);
        for (int roll = 0; roll < Rolls; roll++)
        {
            game.UntilBoardIsIdle().Touch(BoardScenarios.RollButton);
            game.Expect("diceIdle").TapBoard().TapThroughRoll();
        }
        game.UntilBoardIsIdle().Back().Tap("common/ok_button");
    }
}
