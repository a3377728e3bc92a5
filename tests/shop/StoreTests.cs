/*
 * Tests buying stones and packs: reading the birthday, judging receipts, and crediting a payment
 * once when something breaks midway. The purchase tests go through the client's shop with a lost
 * or refused answer and then compare the balance of server and client, while the receipt test
 * calls the server's Store directly.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.ShopTests;

public class StoreTests : GameTest
{
    /// <summary>
    /// Reads both sides afresh at each use, since a purchase may be booked on the server while the
    /// client has not heard of it.
    /// </summary>
    private (int Server, int Client) PaidStones => (Driver.Ask(x => x.Player.PaidStones), KvUserData.GetUserDataCommon().PaidStone.Value);

    /// <summary>
    /// Today is 9 September 2026 here, so that day is accepted and the 10th is not. A leading zero
    /// is fine; 30 February, month 13, year 0 and a year that is no number give null.
    /// </summary>
    [Theory]
    [InlineData("2000", "02", "29", true), InlineData("2000", "2", "30", false), InlineData("2000", "13", "1", false)]
    [InlineData("2026", "9", "9", true), InlineData("2026", "9", "10", false), InlineData("年", "1", "1", false),
        InlineData("0", "1", "1", false)]
    public void A_birthday_is_a_real_date_up_to_today(string year, string month, string day, bool isTaken) =>
        Assert.Equal(isTaken, KvDialogPurchaseBirthdayInput.Read(year, month, day, new(2026, 9, 9, 3, 0, 0)) is not null);

    /// <summary>
    /// Someone born on 9 September 2006 turns 20 on this very day; born on the 10th, one is still
    /// 19.
    /// </summary>
    [Theory, InlineData(9, 20), InlineData(10, 19)]
    public void One_comes_of_age_on_the_birthday(int day, int age) =>
        Assert.Equal(age, KvPurchaseOrbelManager.AgeOn(new(2026, 9, 9, 3, 0, 0), new(2006, 9, day)));

    [Theory, InlineData(true, false), InlineData(true, true), InlineData(false, true)]
    public void A_purchase_is_credited_once_whatever_breaks_after_paying(bool serverCredits, bool isKilled)
    {
        Driver.Allow("PAYMENT_ANDROID").Start().OpenShop().Tap("あかり石 520個");
        // With a lost answer the server has credited the stones and only the client does not know;
        // with a refusal nothing is credited, although the store has been paid.
        if (serverCredits) Driver.LoseAnswer(PAYMENT_ANDROID);
        else Driver.Refuse(PAYMENT_ANDROID, Refusal.TryAgain("down"));
        Driver.Tap("buyButton").Expect("common/retry");
        // When the game is killed instead, no retry is tapped, and the restart has to bring the
        // open purchase to its end.
        if (!isKilled) Driver.Tap("common/retry").Expect("DialogPurchaseResult").CloseDialogs();
        Driver.Restart();
        Assert.Equal((520, 520), PaidStones);

        // Buying the same product again must add another 520, which shows that the first purchase
        // was closed and does not block or swallow the next.
        Driver.Open(KvScreenDef.eSCREENPATHTYPE.PURCHASE_SHOP).Tap("あかり石 520個", "buyButton").Expect("DialogPurchaseResult");
        Assert.Equal((1040, 1040), PaidStones);
    }

    [Fact]
    public void Only_a_receipt_that_the_store_signed_for_this_player_counts_and_only_once() => Driver.Start().Change(server =>
    {
        static KvRequestPaymentGooglePlay Receipt(string product, uint buyer)
        {
            string order = KvJson.Encode(new GooglePayloadJson { orderId = "1", productId = product, purchaseToken = $"{buyer}" });
            // The quantity lies outside the signed text, so the server must ignore it: 100 stones
            // are credited, not 99,999.
            return new() { receipt = order, signature = LocalStore.Sign(order), quantity = 99_999 };
        }

        var store = server.Get<Store>();
        uint id = server.Player.Id;
        var forged = Receipt("stones.8000", id);
        forged.signature = Receipt("stones.100", id).signature;
        // In turn: a signature made for another order, a receipt made out to another player, a
        // product that is refused though properly signed, and an empty request.
        foreach (var bad in new[] { forged, Receipt("stones.100", id + 1), Receipt("stones.1", id), new() })
            Assert.Throws<Refusal>(() => store.Credit(server.Visit, bad));
        // The second time the same receipt is accepted without a Refusal, so a client that repeats
        // itself can finish, but it adds nothing.
        for (int i = 0; i < 2; i++) store.Credit(server.Visit, Receipt("stones.100", id));
        Assert.Equal(100, server.Player.PaidStones);
    });

    [Fact]
    public void A_pack_is_paid_once_when_the_answer_is_lost_and_one_that_sold_out_meanwhile_reloads_the_page()
    {
        Driver.Allow("PURCHASE_PACKAGE_PRODUCTS").Start().OpenShop().Tap("switchPurchaseItemPackButton", "二週間公演パック")
            .LoseAnswer(PURCHASE_PACKAGE_PRODUCTS).Tap("okBtn", "common/retry").Expect("shop/item_purchase_complete").CloseDialogs();
        // The pack costs 600, so 3000 - 600 leaves 2400; a retry that paid again would leave 1800.
        Assert.Equal((2400, 2400), (Driver.Ask(x => x.Player.FreeStones), KvUserData.GetUserDataCommon().TotalStone.Value));
        Assert.Contains(Driver.Ask(x => x.Player.Presents), present => present.message == "「二週間公演パック」の中身です。");

        // The second pack is bought behind the client's back and uses up what was for sale. The
        // client's own attempt then fails, costs nothing beyond the 1800 checked below, and
        // closing the error must show the page as sold out.
        Driver.Change(x => x.Get<Packs>().Buy(x.Visit, new() { packageProductId = 2 })).Tap("二週間公演パック", "okBtn")
            .Tap("DialogErrorMessageWindow > common/cancel_button").ScrollTo("item_shop/sold_out");
        Assert.Equal(1800, Driver.Ask(x => x.Player.FreeStones));
    }
}
