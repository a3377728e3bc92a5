/*
 * Plays through the gachas with draws that are settled beforehand. A scenario opens the screen,
 * has Foresee load the server's dice for the coming draw, taps the course and then follows the
 * show, picture by picture or with TapToResult. Foresee has to run before the draw is confirmed,
 * and its kind, course and means of payment must fit the button that is tapped, or other cards
 * come up. The extension methods at the end are shared steps that expect the game to be where the
 * step before left it.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Gachas;
using static Troupe.Client.KvScreenGashaDrawing.eANIM_STATE;

namespace Troupe;

/// <summary>The gachas, their dialogs, and draws whose cards are known beforehand.</summary>
internal static class GachaScenarios
{
    /// <summary>
    /// Goes through the tabs by index, 0 to 4, and flings the banners sideways on the first two, as
    /// those hold more than one gacha.
    /// </summary>
    public static void Top(Driver game) => game.Start(Who.Veteran).OpenGachas().Wait(1).Picture("Limited")
        .Drag("backgroundList", -300, 0, flings: true).Wait(1).Picture("Banner")
        .GachaTab(1).Picture("StepUp").Drag("backgroundList", -300, 0, flings: true).Wait(1).Picture("Stairs")
        .GachaTab(2).Picture("Opening").GachaTab(3).Picture("Tickets").GachaTab(4).Picture("Points");

    /// <summary>She comes changed, and brings a dress that the result announces.</summary>
    public static void SsrPlus(Driver game) => game.Start().OpenGachas().Change(server => server.Foresee("Limited", 1, 1, 121))
        .Tap("1回スカウト", "buttonOK").Expect("touchEffectObject").TapAt(667, 375).Expect("gashaCharaSSR").Wait(1.6).Picture("Card")
        .Wait(1).TapAt(667, 375).Expect("ScreenGashaResult").Expect("DialogReleaseLiveCostume").Rest().Picture("Dress").TapToResult()
        .Picture("Result").GoHome().Tap("btnIdolList").Rest().Picture("List");

    public static void LastHour(Driver game) => game.Start(at: "drama-last-hour").OpenGachas().GachaTab(2).GachaTab(1);

    /// <summary>
    /// Asks for a gacha id that is not running, as an old link might, and expects the message about
    /// its period in place of the screen.
    /// </summary>
    public static void Ended(Driver game) => game.Start()
        .Open(KvScreenDef.eSCREENPATHTYPE.GASHA, () => KvScreenGasha.SetInputParam(999)).Expect("gasha/out_of_period_error");

    /// <summary>
    /// Walks through the tables of chances. The tenth place of a tenfold draw and the last step
    /// have tables of their own with assured rarities, while the point gacha must show no such
    /// table.
    /// </summary>
    public static void Rates(Driver game) => game.Start().OpenGachas().Tap("buttonIdolList").Picture("Usual")
        .Tap("SR以上確定枠").Expect("「10回スカウト」のさいごの1回と、金の招待状").ScrollTo("全36種", "scrollView").Expect("閉館後の星図").Picture("Sure").Back()
        .GachaTab(1).Tap("buttonIdolList", "ステップ3", "SSR確定枠").Picture("Steps").Back()
        .GachaTab(4).Tap("buttonIdolList").ExpectNo("確定枠").Picture("Points")
        .Drag("scrollView", 0, 300, flings: true).ScrollTo("全15種", "scrollView").Wait(2);

    public static void News(Driver game) => game.Start().OpenGachas().Tap("buttonDetail").Expect("登場しやすいアイドル").Picture("Page")
        .Tap("idolDetailButton").Wait(1).Picture("Card").Tap("changeCustumeButton").Picture("Changed")
        .Tap("announceTabButton").Expect("登場しやすいアイドル").Back().GachaTab(4).Tap("buttonDetail").Expect("スカウトのしかた");

    /// <summary>
    /// Follows the ways out of a draw: the legal page, cancelling, and a lack of stones for the
    /// daily draw. Closing the shop must lead back to the tab it was opened from, which is checked
    /// by the index 1 and not by the screen's name.
    /// </summary>
    public static void Confirm(Driver game) => game.Start().OpenGachas().Tap("10回スカウト").Picture("Stones")
        .Tap("buttonSct").Expect("DialogWebViewInformation").Back().Tap("buttonCancel")
        .Tap("1日1回スカウト").Expect("DialogGashaNotEnough").Back()
        .GachaTab(1).Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Until(() => KvScreenGasha.I?.currentIndex == 1);

    /// <summary>
    /// Gives the one ticket that the draw will cost. The ticket also goes to Foresee as the means
    /// of payment, since the table of chances depends on it; card 61 must be in the table for that
    /// ticket.
    /// </summary>
    public static void ChosenTicket(Driver game) => game
        .Start(prepare: server => server.Player.AddItem(GachaProgramme.GoldenInvitation, 1)).OpenGachas().GachaTab(3)
        .Change(server => server.Foresee("Ticket", 1, GachaProgramme.GoldenInvitation, 61))
        .Tap("buttonDialogOnlyItemScout").Picture("Choice").Tap("selectButton").Picture("Confirm").Tap("buttonOK")
        .Expect("touchEffectObject").TapAt(667, 375).Wait(1.4).Picture("Gold")
        .Expect("signP").Wait(1).Picture("Sign").Expect("cutInSR").Wait(0.7).Picture("CutIn")
        .Expect("gashaCharaSR").Wait(1.6).Picture("SR").TapToResult();

    /// <summary>
    /// Uses Begin instead of tapping the button, because the title passes quickly and would be over
    /// once the game had come to rest. The waits after it are tuned to moments of the show, so
    /// changed animation lengths call for changed waits.
    /// </summary>
    public static void Ssr(Driver game) => game.Start().OpenGachas().Change(server => server.Foresee("Limited", 1, 1, 111))
        .Tap("1回スカウト").Begin().Wait(0.8).Picture("Title")
        .Expect("touchEffectObject").Wait(0.6).Picture("Search").TapAt(667, 375).Wait(1.4).Picture("Rainbow")
        .Expect("comicSilhouette").Wait(0.7).Picture("Shadow").Expect("cutInSSR").Wait(0.6).Picture("Eyes").Wait(1.3).Picture("Face")
        .Expect("gashaCharaSSR").Wait(1.5).Picture("Card").Wait(1).TapAt(667, 375).Wait(0.3).Picture("Curtain")
        .TapToResult().Expect("DialogGashaReview").Rest().Picture("Review").Tap("buttonOK").ExpectNo("DialogGashaReview");

    /// <summary>
    /// The ten numbers are the cards for places 0 to 9, in order. The minus on 70 and 104 loads a
    /// feint, which the reversal scenes expected below depend on. Once these have been seen, the
    /// rest is skipped with the skip button.
    /// </summary>
    public static void Ten(Driver game) => game.Start().OpenGachas()
        .Change(server => server.Foresee("Limited", 2, 1, 40, -70, -104, 16, 16, 45, 33, 52, 58, 97))
        .Tap("10回スカウト", "buttonOK").Expect("touchEffectObject").TapAt(667, 375)
        .Expect("platinumScout10").Wait(1.6).Picture("Panels").Expect("gashaCharaR").Wait(1.5).Picture("R").Wait(1).TapAt(667, 375)
        .Wait(0.35).Picture("Pick").Expect("comicSilhouetteReversalSR").Wait(2).Picture("ReversalSR")
        .Expect("gashaCharaSR").Wait(2.5).TapAt(667, 375).Expect("reversalSR").Wait(1.8).Picture("ReversalSSR")
        .Expect("gashaCharaSSR").Wait(2.5).TapAt(667, 375).Touch("buttonToSkip")
        .Expect("ScreenGashaResult").Wait(0.6).Picture("Result").TapToResult().Picture("Coins");

    /// <summary>
    /// Leaves the result for another screen while it is still under way, and then comes back. The
    /// light and the limit break have to play out all the same and end in their result dialog.
    /// </summary>
    public static void Duplicate(Driver game) => game.Start().OpenGachas().Change(server => server.Foresee("Limited", 1, 1, 97))
        .Tap("1回スカウト", "buttonOK").Expect("touchEffectObject").TapAt(667, 375).Expect("gashaCharaSSR").Wait(1.5).TapAt(667, 375)
        .Expect("ScreenGashaResult").Wait(0.3).Touch("KvGlobalMenu > KvButtonFast").Wait(3).Back()
        .Expect("cardLightAnimation").Wait(0.3).Picture("Light")
        .Expect("nextProcessButton").Wait(5).Picture("Break").TapAt(667, 375)
        .Expect("DialogLimitBreakResult");

    public static void FeaturedAlone(Driver game) => game.Start().OpenGachas().Open("Dialog/DialogIdolScoutAnnoucements", () =>
        KvDialogIdolScoutAnnouncements.InputParam(new() { gashaId = GachaProgramme.Opening, hasFeatureItem = true }))
        .Wait(1).ExpectNo("announcementView");

    /// <summary>
    /// Pays with points, whose type takes the place of the item id in Foresee. Only the first of
    /// the ten cards is loaded, so the other nine are left to the dice, and the scenario looks
    /// closely at the first card alone.
    /// </summary>
    public static void Points(Driver game) => game.Start().OpenGachas().GachaTab(4)
        .Change(server => server.Foresee("Point", 2, (int)KvDef.ePOINT_TYPE.PRODUCE_POINT, 9))
        .Tap("10回スカウト").Picture("Confirm").Begin().Wait(0.8).Picture("Title")
        .Expect("touchEffectObject").Wait(0.5).Picture("Search").TapAt(667, 375).Wait(1.4).Picture("Hint")
        .Expect("gashaCharaN").Wait(1.6).Picture("N").TapToResult().Tap("buttonRedraw").Expect("DialogGashaConfirm");

    /// <summary>
    /// Opens the bare dialog without any draw and fills its list directly with five card ids, each
    /// cell getting a small face icon.
    /// </summary>
    public static void DialogGashaResult(Driver game) =>
        game.Start().Open("Dialog/DialogGashaResult").Find("DialogGashaResult").Get<KvDialogGashaResult>()!.idolList
            .Fill<KvScrollItem, int>([16, 61, 97, 20, 33], (cell, card) =>
                KvFaceIcon.LoadFaceIconThumbXS(cell.Object).CreateAndSetNewCardData(card, 1));

    public static void DialogGashaResultBack(Driver game) =>
        game.Start().Open("Dialog/DialogGashaResultBack").Picture("Question").Tap("buttonOK").Expect("ScreenGasha");

    /// <summary>
    /// Begins from home, where the gacha button is, so it has to come right after Start or a return
    /// there.
    /// </summary>
    internal static Driver OpenGachas(this Driver game) =>
        game.Tap("btnGasha").Expect("ScreenGasha").Rest();

    internal static Driver GachaTab(this Driver game, int index) => game.Tap($"KvScreenGashaTab[{index}]").Wait(0.5);

    /// <summary>Taps through the show and all that the result tells, until its buttons are free.</summary>
    internal static Driver TapToResult(this Driver game)
    {
        // Each round looks at the present state and does at most one thing, so it works from any
        // point of the show. With 0.3 seconds a round, 400 rounds come to at least 120 seconds.
        // The null checks let it run while the result screen does not exist yet.
        for (int taps = 0; taps < 400 && KvScreenGashaResult.I?.process != KvScreenGashaResult.eEFFECT_PROCESS.END; taps++)
        {
            // Taps only in states that wait for one. With no drawing screen the state is null,
            // which matches none of the three, so the result is false.
            bool wantsTap = KvScreenGashaDrawing.I?.animState is SEARCH_WAIT or CONTENTS_WAIT or OPEN_CARD_WAIT;
            // Dialogs come first, because an open one covers the screen and would catch the tap
            // meant for the show.
            if (KvUIManager.IsDialogExistOnScreen()) game.Rest().Back();
            else if (wantsTap || game.Sees("nextProcessButton")) game.TapAt(667, 375);
            game.Wait(0.3);
        }
        // The loop also ends quietly when its rounds are used up, so the end state is asked for
        // once more, with a single second to reach it.
        return game.Until(() => KvScreenGashaResult.I?.process == KvScreenGashaResult.eEFFECT_PROCESS.END, seconds: 1);
    }

    /// <summary>Loads the server's dice with the first cards of a course's next draw; one with a minus comes with a feint.</summary>
    internal static void Foresee(this Backstage server, string kind, int course, int paidWith, params int[] cards)
    {
        // Takes the gacha that runs at the server's present time, and the first step of the
        // course. Single throws unless exactly one kind and one course match, so a wrong name
        // shows at once.
        var step = GachaProgramme.At(server.Now).Single(x => x.Kind == kind).Courses.Single(x => x.Id == course).Steps[0];
        foreach (var (place, card) in cards.Index())
        {
            // The table is looked up for each place, because a later place, such as the last of
            // ten, can have other chances than the first.
            var chances = step.TableOf(place, paidWith).Chances;
            // Adds up the chances listed before the card, with its sign taken off. The card must
            // be in the table for this place; otherwise the sum covers the whole table.
            double before = chances.TakeWhile(chance => chance.Card.Id != Math.Abs(card)).Sum(chance => chance.Percent);
            // Loads two numbers for each card: one picks the card, the other decides on the feint,
            // 0 for yes and 0.99 for no. With chances of 5, 3 and 2 percent, the third card begins
            // at 0.08, and the tiny addition puts the number just inside its range, where rounding
            // cannot give the second card. The order must match the order in which the draw rolls.
            server.Get<Dice>().Load(before / 100 + 1e-6, card < 0 ? 0 : 0.99);
        }
    }

    /// <summary>
    /// Waits only until the drawing screen is active, so that the caller can catch the start of the
    /// show. Comparing with true counts a missing screen as not active.
    /// </summary>
    private static Driver Begin(this Driver game) => game.Touch("buttonOK").Until(() => KvScreenGashaDrawing.I?.Object.Active == true);
}
