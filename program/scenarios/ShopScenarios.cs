/*
 * Buys stones and packs, and meets the refusals on the way: no birthday, a cancelled or declined
 * payment, a minor's limit, a full holding and maintenance. The shop asks for the birthday before
 * its page of stones, so OpenShop tells one and confirms it; Stones takes that way step by step
 * instead.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Stones and packs.</summary>
internal static class ShopScenarios
{
    /// <summary>
    /// Only the year is tapped; Tab leads on to month and day, so the order of writing matters.
    /// </summary>
    internal static Driver TellBirthday(this Driver game, string year, string month = "02", string day = "28") =>
        game.Tap("yearInputText").Write(year).Key(Key.Tab).Write(month).Key(Key.Tab).Write(day).Key(Key.Return).Tap("okButton");

    /// <summary>From home to the page of stones, as a player of that year.</summary>
    internal static Driver OpenShop(this Driver game, string bornIn = "1990") =>
        game.Open(PURCHASE_SHOP).TellBirthday(bornIn).Tap("inputtingParent > okButton").Expect("あかり石 100個");

    /// <summary>
    /// The first okButton comes with no birthday told and must fail. Later, exactly 6000 held shows
    /// that neither the cancelled nor the declined 520 was credited.
    /// </summary>
    public static void Stones(Driver game) => game.Start().Tap("buttonPurchaseStone").Picture("Birthday")
        .Tap("okButton").Expect("shop/age_verification_error_text").Back().Rest().TellBirthday("2000").Picture("Confirm")
        .Tap("inputtingParent > okButton").Expect("shop/in_sale").Picture("Page")
        .Tap("あかり石 520個", "cancelButton").Expect("shop/cancel_purchase").CloseDialogs()
        .Tap("あかり石 520個", "declineButton").Expect("shop/payment_declined").CloseDialogs()
        .Tap("あかり石 3000個").Picture("Store").Tap("buyButton").Expect("held > 6000").Picture("Bought").Tap("okButton")
        .ExpectNo("shop/in_sale")
        .Tap("confirmPossessionStar").Picture("Holding").Tap("closeButton").Back().Expect("ScreenMyPage");

    /// <summary>
    /// A player born in 2015 must agree before buying. The first 2300 go through; the same again
    /// runs into the limit.
    /// </summary>
    public static void Minor(Driver game) => game.Start().OpenShop("2015").Tap("あかり石 2300個").Picture("Agreement")
        .Tap("okButton", "buyButton").Expect("DialogPurchaseResult").Tap("okButton", "あかり石 2300個", "okButton")
        .Expect("shop/upper_limit_purchase_text");

    /// <summary>
    /// Another 100 would make 100,050 paid stones, which brings up the caution.
    /// </summary>
    public static void FullHolding(Driver game) =>
        game.Start(prepare: server => server.Player.PaidStones = 99_950).OpenShop().Tap("あかり石 100個").Expect("txtCaution");

    public static void Packs(Driver game) => game.Start().OpenShop().Tap("switchPurchaseItemPackButton").Picture("Page")
        .Tap("きょうの腹ごしらえ").Picture("Question").Tap("okBtn").Picture("Bought").Tap("common/ok_button")
        .ScrollTo("item_shop/sold_out").Picture("SoldOut")
        .ScrollTo("こけら落としパック").Tap("こけら落としパック").Picture("TooFew").Tap("okBtn").Expect("あかり石 100個");

    /// <summary>
    /// The figures are given here, not taken from the player: 120 held against a price of 500
    /// leaves 380 missing.
    /// </summary>
    public static void NotEnough(Driver game) => game.Start().Open(ITEM_PURCHASE_NOT_ENOUGH, () => KvDialogNotEnough.SetInputParameter(new()
    {
        headerTitle = "あかり石が足りません", currencyType = "Point", currencyId = 5, price = 500, possessionCurrency = 120,
    }));

    /// <summary>
    /// The refusal is set only after OpenShop, so the page is already up when the 503 arrives.
    /// </summary>
    public static void Maintenance(Driver game) => game.Start().OpenShop()
        .Refuse(KvAPIDef.eAPITYPE.PRODUCT_ANDROID, new Refusal(503, KvAPIManager.c_ERROR_ACTION_IAP_MAINTENANCE, "ショップは17時まで棚おろし中です。"))
        .Tap("あかり石 100個").Expect("ScreenPurchaseShopMaintenance");
}
