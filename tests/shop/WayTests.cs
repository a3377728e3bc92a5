/*
 * Follows the paths between the shop and other parts of the game: from the gacha to buying stones
 * and back, from banners, from gifts and decks to missions, and from coins to cards. Most tests
 * tap through the client with Driver and then compare its data with the server's. TapTwice serves
 * the last test, in which three kinds of payment are each confirmed twice in quick succession.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;

namespace Troupe.Tests.ShopTests;

/// <summary>Where the shop meets the rest of the game.</summary>
public class WayTests : GameTest
{
    [Fact]
    public void Who_lacks_stones_for_a_draw_buys_them_comes_back_and_draws_and_so_does_who_visits_the_exchange()
    {
        // Without free stones the draw leads to the shop. The exchange is visited first to check
        // that going back from there, and later from the shop, both end at the gacha.
        Driver.Start(prepare: server => server.Player.FreeStones = 0).OpenGachas().Tap("buttonExchange")
            .Expect("KvScreenExchangeListItemView")
            .Wait(1).Back().Expect("ScreenGasha").Tap("10回スカウト", "buttonShop").TellBirthday("1990")
            .Tap("inputtingParent > okButton", "あかり石 3000個", "buyButton").Expect("DialogPurchaseResult").CloseDialogs()
            .Back().Expect("ScreenGasha").Tap("10回スカウト").Touch("buttonOK").TapToResult();
        Assert.Equal((500, 500), (Driver.Ask(x => x.Player.PaidStones), KvUserData.GetUserDataCommon().PaidStone.Value));
        Driver.ExpectCounted(Deed.Login, Deed.Draw);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_banner_to_the_shop_does_not_lead_back_to_where_an_earlier_visit_came_from(bool hadLoaded)
    {
        // The friend list is the earlier place that must be forgotten by the time the banner is
        // used.
        Driver.Start().Open(KvScreenDef.eSCREENPATHTYPE.FRIEND_LIST);
        if (hadLoaded) Driver.Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop");
        else
            Driver.Refuse(KvAPIDef.eAPITYPE.PACKAGE_PRODUCTS, new Refusal(400, KvAPIManager.c_ERROR_ACTION_CANCEL, "だめです"))
                .Tap("buttonPurchaseStone").Tap("common/cancel_button").Expect("ScreenFriendList");
        Driver.Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
        // The banner is followed from the player's own page, so the friend list must not turn up
        // again.
        KvBannerLinkFactory.Create("screen:Screen/ScreenPurchaseShop")!.MakeTransition();
        Driver.Expect("ScreenPurchaseShop").CloseDialogs().Expect("ScreenMenu");
    }

    [Fact]
    public void Gifts_and_decks_count_for_missions() => Driver.Start().Change(server =>
    {
        var idol = server.Player.Idols[0];
        var deck = server.Player.MainDecks[0];
        server.Get<Cards>()
            .GiveGift(server.Visit, new() { characterId = idol.characterId, userItemId = server.Player.AddItem(4001, 1).id, quantity = 1 });
        // The deck is sent with the card it already has in its first slot; an edit counts for the
        // mission even if nothing changes.
        server.Get<Decks>().Edit(server.Visit,
            new() { decks = [new() { id = deck.Id, assignments = [new() { num = 1, cardId = deck.Slots[0].CardId }] }] });
    }).ExpectCounted(Deed.Gift, Deed.DeckEdit);

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void Coins_buy_a_card_only_while_she_has_a_limit_to_break(int copies, bool canTrade)
    {
        Driver.WithCoins();
        // An offer that the player can pay for, so that only the card's limit decides the outcome.
        var offer = KvMasterManager.GetMasterData<KvMasterExchangeItems>().Values.First(row => KvDef.IsCard(row.distItemType)
            && row.srcQuantity <= KvDef.GetPossessionItemNum(row.srcItemId, row.srcItemType));
        int most = KvDef.GetMasterCardByCardID(offer.distItemId).limitBreakingsMaxCount;
        // With no further copy the card is one break short and can be bought; with one it stands
        // at its limit. Only the client's data is changed, as the check being tested runs there.
        KvUserData.GetUserCards().cards.Insert(0, new(offer.distItemId) { limitBreakingsCount = most - 1 + copies });
        Assert.Equal(canTrade, new KvDialogExchangeDomain(new(offer)).CheckItemCanExchange());
    }

    [Fact]
    public void A_double_tap_pays_once()
    {
        Driver.Tired(KvDef.eRECOVERY_TYPE.LP).Change(server => server.Player.AddItem(1001, 140)).Tap("useOrbelButton");
        TapTwice("okButton");
        Driver.Restart().CloseDialogs().Open(KvScreenDef.eSCREENPATHTYPE.EXCHANGE).Tap("招待状 > exchangeButton");
        TapTwice("DialogExchange > exchangeButton");
        Driver.CloseDialogs().OpenShop().Tap("switchPurchaseItemPackButton", "二週間公演パック");
        TapTwice("okBtn");
        // One refill for 50, one pack for 600 and one trade for 60 coins. Stones and coins would
        // have sufficed for paying twice, 140 - 120 leaving 20, so a double payment could not hide
        // behind a lack of means.
        Assert.Equal((3000 - 50 - 600, 80), Driver.Ask(x => (x.Player.FreeStones, x.Get<Wallet>().Held(x.Visit, "Item", 1001))));
    }

    private void TapTwice(string button)
    {
        // The position is read before the first touch, since the button may be gone afterwards.
        // The second tap goes to the bare point on the screen, as a quick finger would, and not to
        // the button itself.
        var at = Driver.Find(button).Position;
        Driver.Touch(button).TapAt(667 + at.X, 375 + at.Y).Rest();
    }
}
