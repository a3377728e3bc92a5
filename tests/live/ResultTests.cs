/*
 * Drives the result screens after a song through the game's own buttons and checks that the
 * client's caches end up equal to the server's state. Most tests start a Driver and pass it to
 * Open, which asks for the result of one fixed song and chart, then tap through the pages. Server
 * state is read through Driver.Ask and client state through KvUserData, so a mismatch shows that a
 * result was lost, counted twice or applied on one side. The last test needs no screen and looks
 * at the request itself.
 */
using Troupe.Client;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvDef.eLIVE_TYPE;

namespace Troupe.Tests.LiveTests;

public class ResultTests : GameTest
{
    /// <summary>
    /// ExpOfPro is the exp that one result of this song on PRO adds, so it holds only as long as
    /// Open asks for that chart.
    /// </summary>
    private const int Song = 1, ExpOfPro = 100;

    private static KvUserDataCommon Common => KvUserData.GetUserDataCommon();

    [Theory, InlineData(false), InlineData(true)]
    public void After_the_last_page_the_client_has_what_the_server_has(bool skips)
    {
        // 100 at the start and 100 from the result make 200, which is level 2 and therefore brings
        // up DialogProducerLvUp.
        Open(Driver.Start(prepare: server => server.Player.Exp = 100));
        foreach (string page in new[] { "ScorePage", "ExpPage", "RewardPage" })
        {
            Driver.Expect(page).Wait(0.8);
            if (skips) Driver.Tap("buttonSkip").Expect("buttonOK", 0.2);
            Driver.Expect("buttonOK").Wait(0.5);
            // The OK of the last page is left for later, because the level-up dialog has to be
            // closed before it can be tapped.
            if (page != "RewardPage") Driver.Tap("buttonOK");
        }
        Driver.Expect("DialogProducerLvUp").CloseDialogs().Tap("buttonOK", "DialogFriendRequestDetail > closeButton")
            .Expect("ScreenZorviLiveGroup");

        var player = Driver.Ask(server => server.Player);
        Assert.Equal((100 + ExpOfPro, 2, player.ProducePoint), (Common.Exp.Value, Common.Level.Value, Common.ProducePoint.Value));
        Assert.Equal(player.Cards.Select(x => (x.exp, x.level)), player.Cards.Select(x => KvUserData.FindUserCardByID(x.id))
            .Select(x => (x.exp, x.level)));
        Assert.Equal(player.Idols.Select(x => x.fansCount),
            player.Idols.Select(x => KvUserData.GetUserCharacter(x.characterId)!.fansCount));
    }

    [Fact]
    public void A_result_whose_answer_is_lost_counts_once_and_so_does_one_that_is_killed()
    {
        // The server has already counted the first call when its answer is lost, so the retry
        // sends a second one for the same live.
        Open(Driver.Start().LoseAnswer(ZORVI_LIVE_END)).Tap("common/retry").Expect("ScorePage");
        Assert.Equal(2, Driver.Calls.Count(kind => kind == ZORVI_LIVE_END));
        Driver.Restart().GoHome();
        Assert.Equal((ExpOfPro, 0), (Common.Exp.Value, Driver.Ask(server => server.Player.OpenLives.Count)));
    }

    [Fact]
    public void What_recovers_while_a_result_is_open_is_there_after_it()
    {
        // Starting from 0 points, the 65 minutes bring 2 while the result is open. The 100 exp are
        // there to get the level-up dialog, whose text must show them too.
        Open(Driver.Start(prepare: server => (server.Player.Exp, server.Player.Lp.Value) = (100, 0))).Expect("buttonOK")
            .Pass(TimeSpan.FromMinutes(65)).Tap("buttonOK").Expect("buttonOK").Wait(0.5).Tap("buttonOK");
        Assert.Equal("2", Driver.Expect("DialogProducerLvUp").TextOf("lpContent > afterStatusText"));
        Driver.CloseDialogs();
        Assert.Equal(2, Common.Lp.Value);
    }

    /// <summary>The server tells of them once: they would be lost with a result that never shows.</summary>
    [Fact]
    public void Cleared_missions_are_asked_for_when_all_else_is_there()
    {
        Driver.Start();
        // With the cache emptied, the quests have to be fetched again, which gives LoseAnswer a
        // call to hit.
        KvAPICacheData.GetQuestsCache().ClearQuests();
        int Asked() => Driver.Calls.Count(kind => kind == MISSIONS_REWARDS);
        int before = Asked();
        Open(Driver.LoseAnswer(QUESTS)).Expect("common/retry").Rest();
        Assert.Equal(before, Asked());
        Driver.Tap("common/retry").Expect("ScorePage");
        Assert.Equal(before + 1, Asked());
    }

    [Fact]
    public void Each_choice_of_cards_travels_as_the_cards_of_its_places_with_its_charge()
    {
        Driver.Start();
        var deck = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.MainQuest)[0];
        // Places 4, 1, 1 become the cards of 1 and 4, each once and in order of place. Place 7
        // yields no card, and the third choice has no charge in pQteValueList, so it is not sent.
        var played = new KvRhythmResultParams { pSelectedCardId = [[4, 1, 1], [7], [0]], pQteValueList = [80, 5] };
        var sent = KvScreenRhythmResultGroup.CreateLiveEndingReq(played, deck).liveResult.performances;
        Assert.Equal([80, 5], sent.Select(x => x.qte));
        Assert.Equal([[deck.GetCard(1).cardId, deck.GetCard(4).cardId], []], sent.Select(x => x.cardIds));
    }

    private static Driver Open(Driver game) => game.OpenResult(ZORVI_LIVE, Song, ZrDef.eDIFFICULTY.PRO, 1);
}
