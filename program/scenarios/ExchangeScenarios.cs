/*
 * Plays through the exchange and the item list as a player would, by tapping and checking what
 * appears. WithCoins starts a game whose player holds a known stock, and the exchange scenarios
 * build on it, so their expected numbers rest on its amounts. Items and Supporter come from the
 * item list instead and start games of their own.
 */
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>The exchange, and the list of items that leads there.</summary>
internal static class ExchangeScenarios
{
    /// <summary>
    /// The stock is added on the server while the game is being prepared, so the client already
    /// sees it at its first load. Raising the amounts can break Coins, which relies on running
    /// short after one trade, and OldStubs, which looks for 160.
    /// </summary>
    internal static Driver WithCoins(this Driver game) => game.Start(prepare: server =>
    {
        server.Player.AddItem(1001, 140);
        server.Player.AddItem(1000, 160);
    });

    /// <summary>
    /// One trade is raised by a step, shown by the 20, and carried out. After that the sorting is
    /// switched twice and the first offer is tried, which now has to report too few items. The way
    /// back must end at the menu, not at the dialogs.
    /// </summary>
    public static void Coins(Driver game) => game.WithCoins().Open(MENU).Tap("exchangeButton").Expect("招待状").Picture("Offers")
        .Tap("招待状 > exchangeButton", "addExchangeItemButton").Expect("srcItemCountToText > 20").Picture("Two")
        .Tap("DialogExchange > exchangeButton").Picture("Sent").Tap("okButton").ScrollTo("disableMaskObject").Picture("Spent")
        .Tap("onNextSortButton", "onNextSortButton", "exchangeButton[0]").Expect("exchange/not_enough_item_of_scout").Picture("TooFew")
        .Tap("closeButton").Back().Expect("ScreenMenu");

    public static void Song(Driver game) => game.WithCoins().Open(EXCHANGE).ScrollTo("雨あがりのアンコール").Tap("雨あがりのアンコール > exchangeButton")
        .Tap("DialogExchange > exchangeButton").Picture("Released").CloseDialogs();

    /// <summary>Of a card that she has, only as many copies are for sale as break its limit.</summary>
    public static void Stubs(Driver game) => game.WithCoins().Open(EXCHANGE).Expect("招待状")
        .Tap("categoryView > 金の半券").Wait(1).Picture("Lists")
        .Tap("KvScreenExchangeListItemView[0]").Wait(1).Picture("Cards").Tap("distDetailButton[1]").Expect("KvDialogMaxParamCardDetail")
        .CloseDialogs()
        .Tap("exchangeButton[1]").Picture("Card").Tap("DialogExchange > exchangeButton").Picture("Scouted")
        .Tap("okButton").Expect("残り3回")
        .Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("残り3回").Picture("Back")
        .Back().Expect("KvScreenExchangeListItemView");

    /// <summary>
    /// Visits the exchange, then lowers the player's coin round on the server while the client is
    /// back in the menu. The next visit therefore meets coins of an earlier round and must tell
    /// what becomes of them.
    /// </summary>
    public static void OldStubs(Driver game) => game.WithCoins().Open(EXCHANGE).Expect("招待状").Back().Expect("ScreenMenu")
        .Change(server => server.Player.PremiumCoinRound--).Tap("exchangeButton").Expect("afterItemCount > 160");

    /// <summary>
    /// The same use button leads to different places: the rice ball opens its detail dialog, while
    /// the golden stub goes on to the list of offers in the exchange.
    /// </summary>
    public static void Items(Driver game) => game.Start(Who.Veteran).Open(MENU).Tap("itemListBtn").Picture("List")
        .ScrollTo("塩むすび").Tap("塩むすび > useButton").Expect("DialogItemDetail").CloseDialogs()
        .ScrollTo("金の半券").Tap("金の半券 > useButton").Expect("KvScreenExchangeListItemView");

    /// <summary>
    /// The player owns a single ticket. The first name is refused and must not use it up, since the
    /// button is tapped again afterwards. Cancelling the question keeps the typed name, and only
    /// the last confirmation spends the ticket, after which its entry is gone.
    /// </summary>
    public static void Supporter(Driver game) => game.Start(prepare: server => server.Player.AddItem(3003, 1)).Open(ITEM_LIST)
        .Tap("itemlist/use_support_producer_ticket").Type("inputProducerNameField", "運営").Tap("confirmButton").Tap("confirmButton")
        .Expect("itemlist/supporter_refused").Picture("Refused").CloseDialogs()
        .Tap("itemlist/use_support_producer_ticket").Type("inputProducerNameField", "花道P").Picture("Name").Tap("confirmButton")
        .Picture("Question").Tap("cancelButton").Expect("inputProducerNameField > 花道P").Tap("confirmButton")
        .Tap("confirmButton").Picture("Thanks").Tap("confirmButton").ExpectNo("応援の手紙");
}
