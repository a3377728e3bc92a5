/*
 * Plays gifts and limit breaks through the client's screens while Driver loses or refuses some of
 * the server's answers, then checks what was paid. Begin gives the idols a chosen trust and opens
 * the first card; the gift tests then pick a cake, confirm it and walk through the dialogs that
 * follow. CakesLeft reads the stock on both sides, so a double payment or a client left behind
 * shows up. A lost or refused answer must be ordered before the tap that sends the request.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.CardTests;

/// <summary>What is spent on a card is spent once, and shows whatever goes wrong.</summary>
public sealed class GiftTests : GameTest
{
    /// <summary>
    /// One cake adds 200 trust, and the player starts with 12, which the refused gift below leaves
    /// untouched.
    /// </summary>
    private const int Cake = 4003, CakeTrust = 200, Cakes = 12;

    /// <summary>
    /// All idols get the same trust, so it does not matter whose card opens first.
    /// </summary>
    private void Begin(int trust) => Driver
        .Start(Who.Veteran, prepare: server => server.Player.Idols.ForEach(idol => idol.exp = trust)).OpenFirstCard();

    private (int Server, int Client) CakesLeft => (
        Driver.Ask(server => server.Player.Items.Single(item => item.itemId == Cake).quantity),
        KvUserData.GetUserItems().GetItemQuantity(Cake));

    [Fact]
    public void A_gift_whose_answer_is_lost_is_given_once_and_without_a_new_level_leads_straight_to_its_result()
    {
        // 600 is where a level of 400 begins: one cake leads to 800, shown as 200/400, and no
        // level-up cut-in comes between.
        Begin(trust: 600);
        Driver.ChooseGift("ホールケーキ").LoseAnswer(USE_GIFT_ITEM).Tap("okButton", "common/retry").Expect("DialogIdolGiftResult");
        Assert.Equal((Cakes - 1, Cakes - 1), CakesLeft);
        // The other idols stay at 600, so the maximum belongs to the one who got the cake. A gift
        // booked twice would give 1000.
        Assert.Equal(600 + CakeTrust, Driver.Ask(server => server.Player.Idols.Max(idol => idol.exp)));
        Assert.Equal("200/400", Driver.Tap("okButton").CloseDialogs().TextOf("trustLevelExpText"));
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void Counting_stops_at_the_top_level_which_asks_first_and_then_closes_the_button()
    {
        // One cake makes 4400 and two make 4600, so the held button must stop at the second, where
        // the display turns to MAX.
        Begin(trust: 4200);
        Driver.ChooseGift("ホールケーキ").Hold("addButton", 2);
        Assert.Equal(("2", "MAX"), (Driver.TextOf("useQuantityText"), Driver.TextOf("expText")));
        Driver.Tap("okButton").Expect("gift/trust_level_confirm_message").Touch("common/ok_button").Expect("TrustLevelUpCutin > tap");
        // Back must not skip the cut-in; a tap on the screen ends it. The gift button is checked
        // twice, on the open screen and after the card is opened anew.
        Driver.Back().Expect("TrustLevelUpCutin").TapAt(20, 730).Expect("DialogVoiceReleaseNotification").Rest().Back()
            .Expect("DialogIdolGiftResult").CloseDialogs().Expect("giftButton > off").GoHome().OpenFirstCard().Expect("giftButton > off");
        Assert.Equal((Cakes - 2, Cakes - 2), CakesLeft);
    }

    [Fact]
    public void Memories_are_told_level_by_level_and_then_all_voices_at_once()
    {
        Begin(trust: 300);
        // Level 5 lies inside the jump from 3 to 6, so its changed row puts a page of its own
        // between the cut-in and the voices.
        foreach (var reward in KvMasterManager.GetMasterData<KvMasterCharacterTrustEvent>().Values.Where(row => row.level == 5))
            reward.type = "Character::Trust::Event::Drama";
        // ChooseGift already counts one cake, so five taps make six: 300 + 6 * 200 = 1500 trust.
        Driver.ChooseGift("ホールケーキ").Tap([.. Enumerable.Repeat("addButton", 5)]).Touch("okButton").Expect("TrustLevelUpCutin > tap");
        Assert.Equal(("3", "6"), (Driver.TextOf("board > before"), Driver.TextOf("board > after")));
        Driver.TapAt(20, 730).Expect("レベル5のごほうび").Rest().TapAt(20, 730).Expect("DialogVoiceReleaseNotification").Rest();
        Assert.Equal(2, Sight.Matches("voiceText").Count);
        Driver.Back().Expect("DialogIdolGiftResult");
    }

    [Fact]
    public void A_card_whose_pictures_are_missing_still_opens_and_breaks_its_limit()
    {
        Driver.Start(Who.Veteran);
        // No picture lies under a kind of costume that does not exist.
        foreach (var costume in KvMasterManager.GetMasterData<KvMasterCardCostume>().Values) costume.type = "none";
        Driver.OpenFirstCard().Tap("openUseLimitBreakItemDialog").Touch("limitBreakButton").Expect("TAP").Touch("nextProcessButton")
            .Expect("DialogLimitBreakResult");
        // Proves that pictures really were missed; the check after it would also pass on an empty
        // list.
        Assert.Contains(Driver.Faults, fault => fault.Contains("03_Card"));
        Assert.All(Driver.Faults, fault => Assert.StartsWith("warning", fault));
    }

    [Fact]
    public void A_gift_that_is_given_up_costs_nothing_and_leaves_the_screen_open()
    {
        Begin(trust: 0);
        // Opening the reward dialog after the cancelled request shows that the screen still takes
        // input.
        Driver.Refuse(USE_GIFT_ITEM, new Refusal(400, KvAPIManager.c_ERROR_ACTION_CANCEL, "だめです"))
            .ChooseGift("ホールケーキ").Tap("okButton", "common/cancel_button", "openTrustRewardDialog").GoHome();
        Assert.Equal((Cakes, Cakes), CakesLeft);
    }

    [Fact]
    public void An_idol_in_the_middle_of_a_run_takes_no_gift()
    {
        Driver.Start().SaveWorkedRun(1).OpenFirstCard().Expect("giftButton > off");
        Assert.False(KvScreenCardDetail.I!.giftProcesser.button.interactable);
    }

    [Fact]
    public void A_limit_break_whose_answer_is_lost_is_paid_once_past_an_expired_stack_and_sends_what_it_promises()
    {
        Driver.Start(Who.Veteran, prepare: server =>
        {
            // With the box emptied and the counts at zero, a present found later and a sum of 1
            // can only come from this one limit break.
            server.Player.Presents.Clear();
            server.Player.Cards.ForEach(card => card.limitBreakingsCount = 0);
            // The expired stacks stand first and hold plenty, so a search that takes the first
            // stack of an item meets them before the valid one.
            server.Player.Items.InsertRange(0, server.Rows<KvMasterLimitBreakingCondition>()
                .Select(price => new KvResponseItemSub { id = server.Player.NextId(), itemId = price.itemId, quantity = 99, endAt = 1 }));
        }).OpenFirstCard().Tap("openUseLimitBreakItemDialog");
        // Expired stacks are counted too, so only the difference between two calls tells the
        // price.
        int Held() => Driver.Ask(server => server.Player.Items.Sum(item => item.quantity));
        int before = Held(), price = int.Parse(Driver.TextOf("held > before")) - int.Parse(Driver.TextOf("held > after"));

        Driver.LoseAnswer(USE_LIMIT_BREAK_ITEM).Tap("limitBreakButton").Touch("common/retry").Expect("TAP");
        Assert.Equal((before - price, 1), (Held(), Driver.Ask(server => server.Player.Cards.Sum(card => card.limitBreakingsCount))));
        Assert.NotEmpty(Driver.Ask(server => server.Player.Presents));
    }
}
