/*
 * Drives the memorial card shelves, the unlocking of cards, the comment dialog and the exchange,
 * from server states made for each case. Veteran hands out the cards that Shelves then browses.
 * Where a screen or dialog needs input, its SetInputParameter call is passed to Open together with
 * the path, so the two must be changed together.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Memorial cards: how they are got, looked at, written on and shared.</summary>
internal static class MemorialScenarios
{
    public static void Veteran(Backstage server)
    {
        // Fixed card numbers are mixed with ones that Keepsake works out for units and a birthday,
        // so that Shelves finds cards in several categories.
        foreach (int card in (int[])[4, 6, Keepsake.OfUnit(1), Keepsake.OfUnit(3), Keepsake.OfUnit(4), Keepsake.OfBirthday(5)])
            Memorials.TryGive(server.Player, Keepsake.ItemType, card);
    }

    public static void Shelves(Driver game) => game.Start(Who.Veteran).Open(MENU).Tap("memorialCardBtn").Wait(1).Picture("Categories")
        .Tap("ユニットの思い出").Wait(1).Picture("Units")
        .Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("ScreenMemorialCardGroup")
        .Tap("朝凪ベーカリー").Wait(0.7).Tap("voiceButton").Picture("Front").Tap("switchButton").Wait(0.6).Picture("Back")
        .Tap("shareButton").Expect("share_image.png").Rest().Picture("Shared").CloseDialogs()
        .Back().Wait(1).Tap("とっておきの一話").Expect("memorial_card/card_list_empty").Wait(1).Back().Wait(1).Back().Expect("ScreenMenu");

    /// <summary>
    /// The 30 of item 1001 are the whole budget: they cover what unlockMemorialButton[0] asks for,
    /// while [1] must end in 足りません. Another amount or order of entries breaks this. The film's
    /// download question is answered once, so the second tap on movieButton leads straight to the
    /// player.
    /// </summary>
    public static void Release(Driver game) => game.Start(prepare: server => server.Player.AddItem(1001, 30))
        .Open(MEMORIAL_CARD, () => KvScreenMemorialCardGroup.SetInputParameter(1, MENU)).Wait(1)
        .Tap("unlockMemorialButton[0]").Picture("Price").Tap("unlockButton")
        .Tap("unlockMemorialButton[1]").Expect("足りません").Picture("TooFew").Back()
        .Tap("unlockMemorialButton[0]", "unlockButton").Picture("Released").Tap("幕があがる五秒前").Wait(0.7).Picture("Film")
        .Tap("movieButton", "DialogCommonAssetDownload > buttonOK").ExpectNo("DialogCommonAssetDownload").Wait(3).Picture("Playing")
        .ExpectNo("DialogMoviePlayer", 60).Tap("movieButton").Expect("DialogMoviePlayer").Wait(1).CloseDialogs();

    /// <summary>
    /// With nothing written, confirmButton must be disabled. The second line carries tags on
    /// purpose of the input, but the last check looks only for words of the first line.
    /// </summary>
    public static void Comment(Driver game) => game.Start().Expect("ScreenMyPage")
        .Open("Dialog/DialogCommentMemorial", () => KvDialogCommentMemorial.SetInputParameter($"{Keepsake.First}"))
        .Tap("line1").Back().Until(() => !game.Find("confirmButton").Get<KvButtonFast>()!.Enabled)
        .Type("line1", "最高の舞台にしよう！").Picture("Writing").Type("line2", "<b>ずっと</b>いっしょに、どこまでも")
        .Tap("confirmButton").Picture("Question").Tap("confirmButton").Picture("Written").Tap("confirmButton")
        .Open(MEMORIAL_CARD).Wait(1).Tap("開幕の記念").Wait(1).Tap("はじめての集合写真").Expect("最高の舞台").Wait(0.7);

    public static void Traded(Driver game) => game.WithCoins().Open(EXCHANGE).ScrollTo("千秋楽の夜").Tap("千秋楽の夜 > distDetailButton")
        .Picture("Detail").Back().Tap("千秋楽の夜 > exchangeButton").Tap("DialogExchange > exchangeButton").Picture("Got")
        .Tap("buttonToMemorialCard").Expect("千秋楽の夜").Wait(1).Picture("Shelf").Back().Wait(1).Back().Expect("ScreenSpecialStorySelect");

    public static void DialogReleasedMemorialCard(Driver game) => game.Start().Open(KvDialogDef.eDIALOGPATHTYPE.RELEASE_MEMORIAL_CARD,
        () => KvDialogReleasedMemorialCards.SetInputParameter([21, Keepsake.OfUnit(2), Keepsake.OfBirthday(9)], null, false));
}
