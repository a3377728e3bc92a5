/*
 * Drives the birthday board game from the first visit through rolls, laps, rewards and fever. Most
 * scenarios begin with StartOnBoard, whose preparation puts the attendant a known number of steps
 * before a cell, so that a loaded die lands her there. Throw loads the server's dice and lets go
 * of the die, and TapThroughRoll taps on until the roll button is back. After a change of place on
 * the server, EnterBoard is called again to bring the client to the new state.
 */
using Kv.Sugoroku;
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Parties;
using Attendant = Troupe.Client.KvResponseBirthdaySugorokuAttendantCharacter;

namespace Troupe;

/// <summary>The birthday board game.</summary>
internal static class BoardScenarios
{
    internal const string RollButton = "startRollDiceButton";
    internal const int FeverTicket = 7001;

    /// <summary>
    /// Follows the server's current time, so the date a scenario starts at decides whose birthday
    /// is played.
    /// </summary>
    internal static Party Party(this Backstage server) => World.Parties.Party.Of(Calendar.Boards.At(server.Now));

    /// <summary>The first board, on which the scenarios play.</summary>
    internal static KvResponseBirthdaySugorokuMap Board(this Backstage server) => server.Player.Sugoroku!.Maps[0];

    /// <summary>
    /// Picks the player's first idol who is not celebrated by the current party. KnowsBoard,
    /// StandBefore and the scenarios call this separately and rely on getting the same idol, so the
    /// order of Player.Idols matters. First throws if the whole roster is being celebrated.
    /// </summary>
    internal static Attendant Attendant(this Backstage server) => Sugorokus.AttendantOf(server.Visit,
        server.Player.Idols.First(idol => server.Party().Idols.All(celebrated => celebrated.Id != idol.characterId)).characterId);

    /// <summary>She has been here before, has read the rules and has chosen who walks.</summary>
    internal static void KnowsBoard(Backstage server)
    {
        // Comes first because Board, used below, takes Player.Sugoroku to be non-null.
        server.Get<SugorokuDoors>().Enter(server.Visit);
        // Marking both visits as made keeps the rules from opening by themselves; FirstVisit
        // starts without this preparation and does see them.
        KvCheckWhetherFirstVisit.Visit(KvScreenBirthdaySugorokuTop.VisitKey(server.Party().Id));
        KvCheckWhetherFirstVisit.Visit(
            KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.BIRTHDAY_SUGOROKU_STAGE));
        const string Local = Kv.Sugoroku.Birthday.DataStore.LocalDataNameSpace;
        KvLocalDataManager.Set(Kv.Sugoroku.Birthday.DataStore.LocalDataEventIdKey, server.Party().Id, Local);
        // The choice is stored under the map's id, in the same namespace as the party's id, and
        // the save comes after both.
        KvLocalDataManager.Set($"{server.Board().mapId}", server.Attendant().characterId, Local);
        KvLocalDataManager.Save(Local);
    }

    /// <summary>The attendant stands so many steps before the first cell of a kind, or before the start.</summary>
    internal static void StandBefore(this Backstage server, CellKind? kind, int steps)
    {
        int mapId = server.Board().mapId;
        var cells = server.Get<Sugorokus>().BoardOf(mapId).GetCells().ToList();
        // The search starts at index steps, so a goal that is found leaves room to step back: with
        // steps 5, a first match at index 8 puts her at index 3.
        int goal = kind is null ? 0 : cells.FindIndex(steps, cell => cell.Kind == kind);
        // Adding the count before the remainder wraps round the start: on 40 cells, one step
        // before index 0 is (0 - 1 + 40) % 40 = 39. The cell's Number is stored, not its index,
        // and this single entry replaces her places on other maps.
        server.Attendant().maps = [new() { mapId = mapId, cellNumber = cells[(goal - steps + cells.Count) % cells.Count].Number }];
    }

    /// <summary>From anywhere onto the first board, until the attendant stands there.</summary>
    internal static Driver EnterBoard(this Driver game) =>
        game.Open(KvScreenDef.eSCREENPATHTYPE.BIRTHDAY_SUGOROKU_TOP).Tap("stageButton[0]").UntilBoardIsIdle();

    internal static Driver UntilBoardIsIdle(this Driver game, double seconds = 40)
    {
        // The screen found here is held for the whole wait, so call this again after leaving the
        // board and coming back.
        var screen = game.Expect(nameof(MapView)).Find(nameof(MapView)).GetAbove<KvScreenBirthdaySugoroku>()!;
        return game.Until(() => !screen.IsAnyAsyncOperationRunning, seconds);
    }

    /// <summary>
    /// KnowsBoard runs before prepare, which may therefore use Board and Attendant; adding a null
    /// prepare leaves KnowsBoard alone.
    /// </summary>
    internal static Driver StartOnBoard(this Driver game, Action<Backstage>? prepare = null, string at = Calendar.Ordinary) =>
        game.Start(Who.Veteran, at, KnowsBoard + prepare).EnterBoard();

    /// <summary>Takes up the die and lets it go.</summary>
    /// <param name="luck">What the server's dice say on the cell where she stops.</param>
    internal static Driver Throw(this Driver game, int face, params double[] luck) => game
        .Change(server => server.Get<Dice>().Load([(face - 0.5) / 6, .. luck])).Touch(RollButton).Expect("diceIdle").TapBoard();

    internal static Driver TapBoard(this Driver game) => game.TapAt(900, 250);

    internal static Driver TapThroughRoll(this Driver game)
    {
        // Gives up after 120 rounds, which is 36 seconds of waiting at 0.3 a round. Dialogs are
        // closed first so that the tap can reach the board.
        for (int taps = 0; taps < 120 && !game.Sees(RollButton); taps++) game.CloseDialogs().TapBoard().Wait(0.3);
        // Allows no further time, so the step fails at once if the loop ran out without the roll
        // button.
        return game.Expect(RollButton, 0);
    }

    public static void FirstVisit(Driver game) => game
        .Start().Open(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT).Picture("Door").Tap("subEventStoryButton").Picture("Rules").CloseDialogs()
        .Picture("Top").Tap("stageButton[0]").Expect("DialogImageDescription").Rest().Picture("BoardRules")
        .Tap("DialogImageDescription > closeButton").Picture("Choice").Back().Tap("common/cancel_button")
        .Expect("DialogBirthdaySugorokuAttendantIdolSelect").ChooseAttendant(0).Wait(0.9).Picture("Whole").UntilBoardIsIdle()
        .Picture("Close")
        .Back().Tap("common/ok_button").Expect("ScreenBirthdaySugorokuTop");

    /// <summary>
    /// The roll is spelled out instead of using Throw, so that the die can be pictured before it is
    /// let go. The value 0.75 is face 5 by Throw's formula, (5 - 0.5) / 6, and matches the five
    /// steps; 0.9 is left for the cell.
    /// </summary>
    public static void Walk(Driver game) => game.StartOnBoard(server => server.StandBefore(CellKind.Normal, 5))
        .Change(server => server.Get<Dice>().Load(0.75, 0.9)).Touch(RollButton).Wait(0.5).Picture("Die").TapBoard()
        .Expect("appearanceImage")
        .Wait(0.4).Picture("Face").Expect("appearanceNotification").Wait(0.5).Picture("Hop").Expect("pointRoot").Wait(1).Picture("Points")
        .TapUntil("expRoot").Wait(0.7).Picture("Experience").TapThroughRoll().Tap("cameraZoomOutButton").UntilBoardIsIdle().Picture("Whole")
        .Back().Tap("common/cancel_button").TapBoard().Expect(RollButton).UntilBoardIsIdle();

    /// <summary>
    /// The value after the die decides the meeting: 0.9 leads to the high five and 0.1 to the
    /// visit.
    /// </summary>
    public static void Friends(Driver game) => game.StartOnBoard(server => server.StandBefore(CellKind.Silhouette, 1))
        .Throw(1, 0.9).Expect("leftSerifBalloonAnimation").Wait(0.4).Picture("HighFive").TapUntil("expRoot").Wait(0.7).Picture("Trust")
        .TapThroughRoll().Change(server => server.StandBefore(CellKind.Silhouette, 1)).EnterBoard()
        .Throw(1, 0.1).Expect("touchAnimationRoot").Picture("Visit").TapThroughRoll();

    public static void Chance(Driver game) => game
        .StartOnBoard(server =>
        {
            server.StandBefore(CellKind.Chance, 1);
            server.Board().point = 160;
        })
        .Throw(1, 0.4).Expect("chanceCellEffectOccurrence").Wait(0.6).Picture("Chance").Expect("PassionCutin").Wait(1).Picture("Passion")
        .TapBoard().Expect("pointCoefficientAnimation").Wait(0.3).Picture("Tripled").TapThroughRoll();

    /// <summary>
    /// The luck value chooses what the chance cell does: 0.1 brings the supporter and 0.6 the
    /// stamina recovery, while 0.4 in Chance brings the passion cut-in.
    /// </summary>
    public static void Luck(Driver game) => game.StartOnBoard(server => server.StandBefore(CellKind.Chance, 1))
        .Throw(1, 0.1).Expect("touchAnimationRoot").Picture("Supporter").TapThroughRoll()
        .Change(server => server.StandBefore(CellKind.Chance, 1)).EnterBoard()
        .Throw(1, 0.6).Expect(nameof(KvDialogStaminaLpRecoveryComplete)).Rest().Picture("SecondWind").TapThroughRoll();

    public static void Card(Driver game) => game
        .StartOnBoard(server =>
        {
            server.StandBefore(CellKind.Normal, 1);
            server.Board().point = 990;
        })
        .Throw(1, 0).Expect("pointRoot").Wait(3).Picture("Hers").TapThroughRoll();

    /// <summary>The last lap that raises her level, the last fixed reward, and a level for the producer, all in one roll.</summary>
    public static void Summit(Driver game) => game
        .StartOnBoard(server =>
        {
            server.StandBefore(null, 1);
            server.Attendant().lapsCount = 3;
            server.Board().lapsCount = 11;
            server.Board().point = 4990;
            // One short of the next level, so a gain of a single point is enough: a next threshold
            // of 500 gives 499. First finds the nearest level as long as the rows run in rising
            // exp.
            server.Player.Exp = server.Rows<KvMasterLevel>().First(level => level.exp > server.Player.Exp).exp - 1;
        })
        .Throw(1, 0).Expect("CelebrationLevelUpCutin").Wait(2).Picture("Max").TapBoard().Expect("あかり石").Rest().Touch("closeButton")
        .Expect("pointRoot").Expect("DialogRewardSingle").Rest().Picture("LastPiece").CloseDialogs().Wait(1).Picture("Surprise")
        .TapUntil(nameof(KvDialogProducerLvUp)).Wait(2).Picture("Producer").TapThroughRoll();

    public static void Shop(Driver game) => game.StartOnBoard(server => server.StandBefore(CellKind.Shop, 1))
        .Throw(1).Expect("ShoppingCutin").Wait(1.2).Picture("Bags").Expect("DialogRewardSingle").Rest().Picture("Piece").TapThroughRoll();

    /// <summary>
    /// The purchase shop is opened once from the reward list and once from the board, and closing
    /// it must lead back to where it was opened.
    /// </summary>
    public static void Lap(Driver game) => game.StartOnBoard(server => server.StandBefore(null, 1))
        .Throw(1).Expect("LapCountUpCutin").Wait(0.9).Picture("Count").Expect("CelebrationLevelUpCutin").Wait(1.5).Picture("Level")
        .TapThroughRoll()
        .Tap("requestRewardListButton").Picture("MapRewards").Tap("attendantRewardListButton").Picture("LapRewards")
        .Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().Expect("attendantRewardListButton")
        .Back().UntilBoardIsIdle().Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs().UntilBoardIsIdle();

    public static void Fever(Driver game) => game
        .StartOnBoard(server =>
        {
            // Near enough to the fever that one ticket is expected to start it; of the two tickets
            // added below, one is used.
            server.Attendant().feverPoint = 70;
            server.Player.AddItem(FeverTicket, 2);
        })
        .Tap("requestItemListButton").Picture("Tickets").UseTicket().Expect("FeverStartCutin").Wait(1).Picture("Start").UntilBoardIsIdle()
        .Expect("feverEffect");

    public static void SeveralBirthdays(Driver game) => game.Start(Who.Veteran, BusiestWeek, KnowsBoard)
        .TurnToBanner(World.Parties.Party.Link).Picture("Banner").Tap("gloabalBannerParent").Picture("Top")
        .Tap("rewardListButton").Picture("Tabs").Back()
        .Tap("shootingButton").CloseDialogs().Expect("ScreenCustomMemorial").Back().Expect("ScreenBirthdaySugorokuTop");

    /// <summary>In the open choice, the idol at this place among those who can be chosen.</summary>
    internal static Driver ChooseAttendant(this Driver game, int place)
    {
        // Faces that cannot be pressed are left out before counting, so place 0 is the first
        // selectable one. ElementAt throws when place lies beyond them.
        var icon = game.Find("unitList").GetAllBelow<KvChibiCharaFaceIcon>().Where(face => face.button.interactable).ElementAt(place);
        // The special name lets Touch, which looks objects up by name, hit this face and not
        // another icon.
        icon.Object.Name = "chosenFace";
        return game.Touch(icon.Object.Name);
    }

    /// <summary>From the list of tickets to the end of the window that tells of the gain.</summary>
    internal static Driver UseTicket(this Driver game) => game.Tap("KvSelectableItemListItem > KvButtonFast[0]")
        .Tap("KvDialogConfirmUseMultiRecoveryItem > useButton").Expect("KvDialogStaminaLpRecoveryComplete").Rest().Back();

    /// <summary>
    /// Looks at the 52 weeks from index 365 and gives the start day of the one with the most
    /// celebrated idols, the earliest on a tie. The invariant culture keeps the date's form
    /// independent of the machine's settings.
    /// </summary>
    private static string BusiestWeek => Calendar.Local(Enumerable.Range(365, 52).Select(week => Calendar.Boards[week])
        .MaxBy(week => Calendar.IdolsOfBoard(week).Count).Start).ToString("yyyy-MM-dd", System.Globalization.CultureInfo.InvariantCulture);
}
