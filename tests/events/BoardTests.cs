/*
 * Plays the birthday board through the real screens and, after rolls, holds the client's state
 * against the server's. Tests usually start with StartOnBoard, whose callback arranges the
 * server's side first, then roll by Throw or auto mode and finish with AssertAgreement. Rolls
 * counts the calls sent and Ap the stamina on the server, so a roll that was paid or sent twice
 * shows up. The ticket test and the party test skip the screens and ask the rules and the calendar
 * directly.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;
using R3;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using static Troupe.BoardScenarios;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.EventTests;

/// <summary>The birthday board as it is played: client and server agree, and each roll counts once.</summary>
public sealed class BoardTests : GameTest
{
    private KvScreenBirthdaySugoroku Screen => Driver.Find(nameof(MapView)).GetAbove<KvScreenBirthdaySugoroku>()!;

    private int Rolls => Driver.Calls.Count(call => call == BIRTHDAY_SUGOROKU_ROLL_DICE);

    private int Ap => Driver.Ask(server => server.Get<Stamina>().Show(server.Player, server.Now).ap);

    /// <summary>
    /// An attendant without exactly one place on record is taken to stand on cell 1, the start.
    /// </summary>
    private int CellOnServer => Driver.Ask(server => server.Attendant().maps is [var place] ? place.cellNumber : 1);

    /// <summary>All objects, counted by name. A thumbnail is one: its parts depend on the reward that it shows.</summary>
    private static List<string> Census() =>
        [.. Scene.Roots.SelectMany(Below).CountBy(NameOf).Select(kind => $"{kind.Value} x {kind.Key}")];

    /// <summary>Sources of sound are pooled, and named after what they last played.</summary>
    private static string NameOf(SceneObject at) => at.Get<KvAudioSource>() is null ? at.Name : nameof(KvAudioSource);

    /// <summary>
    /// Yields the children before the object itself and does not look into thumbnails.
    /// </summary>
    private static IEnumerable<SceneObject> Below(SceneObject at) =>
        at.Get<KvItemThumbnail>() is null ? at.Children.SelectMany(Below).Append(at) : [at];

    /// <summary>
    /// Unlike Census this also counts the parts of thumbnails, so it can only serve as an upper
    /// bound.
    /// </summary>
    private static int CountAll(IEnumerable<SceneObject> objects) => objects.Sum(at => 1 + CountAll(at.Children));

    /// <summary>
    /// Compares the server with the client's model, and the model with what is drawn: fever is
    /// judged by the visible effect, and the attendant must stand within 10 units of her square. It
    /// only makes sense once she has stopped walking.
    /// </summary>
    private void AssertAgreement()
    {
        var board = Screen.Domain;
        var attendant = Screen.Domain.AttendantCharacter!;
        Assert.Equal(
            Driver.Ask(server =>
                (server.Board().point, server.Board().lapsCount, server.Attendant().feverPoint, server.Attendant().inFever)),
            (board.SugorokuMap.Point, board.SugorokuMap.LapCount, attendant.FeverPoint, Driver.Sees("feverEffect")));
        Assert.Equal(CellOnServer, board.CurrentCell.Number);
        var square = Driver.Find(nameof(MapView)).Get<MapView>()!.FindSquareAnchoredPosition(board.CurrentCell);
        Assert.InRange((Driver.Find("attendant").AnchoredPosition - square).Length(), 0, 10);
    }

    [Fact]
    public void Two_hundred_automatic_rolls_leave_nothing_behind_and_give_each_reward_once()
    {
        Driver.StartOnBoard(server => server.Player.Ap.Value = 900).Touch("enableAutoModeButton").Expect("diceIdle");
        var screen = Screen;
        var waitingDie = Driver.Find("diceIdle");
        var objects = new List<string>();
        var walked = new List<int>();
        // Each value is the number of steps still to go. The list is shared by all rolls, so it is
        // cleared before each one, and a trailing 0 means that she has arrived.
        using var steps = screen.Domain.OnAppearanceChangedAsObservable().Subscribe(walked.Add);
        int total = 0;
        for (int roll = 1; roll <= 200; roll++)
        {
            // Both must be read before the next roll moves her, as the distance walked is worked
            // out from them below.
            int from = screen.Domain.CurrentCell.Number, laps = screen.Domain.SugorokuMap.LapCount;
            walked.Clear();
            Driver.Until(() => walked is [.., 0] && waitingDie.Active, 90);
            // The number rolled is told first, then the countdown from it: a 3 gives 3, 3, 2, 1,
            // 0.
            Assert.Equal([walked[0], .. Enumerable.Range(0, walked[0] + 1).Reverse()], walked);
            // A lap has 24 cells. From cell 23 a roll of 3 ends on 2 in the next lap: 2 - 23 + 24
            // = 3.
            Assert.Equal(walked[0], screen.Domain.CurrentCell.Number - from + 24 * (screen.Domain.SugorokuMap.LapCount - laps));
            AssertAgreement();
            if (roll % 50 == 0) Driver.Change(server => server.Player.Ap.Value = 900);
            if (roll is not (2 or 200)) continue;

            // Auto mode is stopped before counting, so that no roll is under way. The state after
            // roll 2 is the measure for roll 200: the same counts under each name, and no more
            // objects in total.
            Driver.Touch("cancelButton").Wait(2);
            if (roll == 2)
            {
                objects = Census();
                total = CountAll(Scene.Roots);
            }
            Assert.True(objects.ToHashSet().SetEquals(Census()), string.Join(", ", Census().Except(objects)));
            Assert.InRange(CountAll(Scene.Roots), 0, total);
            Driver.Touch("enableAutoModeButton");
        }

        int idol = screen.Domain.AttendantCharacter!.CharacterId, celebrated = screen.Domain.SugorokuMap.FindMasterMap().characterId;
        var player = Driver.Ask(server => server.Player);
        // Both kinds of experience were added up on each side over 200 rolls, so a reward counted
        // twice or missed on one side would part them.
        Assert.Equal((200, player.Exp, player.FindIdol(idol)!.exp),
            (Rolls, KvUserData.GetUserDataCommon().Exp.Value, KvUserData.GetUserCharacter(idol)!.GetTrustExp()));
        Assert.All(Enumerable.Range(0, 6), face => Assert.Equal(1, player.MemorialPieces[Piece.OfIdol(celebrated) + face]));
        Assert.Single(player.Presents, present => present.itemType == "Card" && present.message.Contains("すごろく"));
        Assert.Equal(4, Driver.Ask(server => server.Attendant().rewards!.Length));
    }

    [Fact]
    public void Nothing_is_sent_for_a_die_that_is_put_away_or_without_stamina_and_a_double_tap_rolls_once()
    {
        // This stamina is enough for exactly one roll: the test ends with one call sent and none
        // left. Putting the die away, by the back key or the cancel button, must therefore cost
        // nothing.
        Driver.StartOnBoard(server => server.Player.Ap.Value = server.Get<GameData>().Constant(DataStore.StaminaKey, 0));
        Driver.Touch(RollButton).Expect("diceIdle").Back().Expect(RollButton).ExpectNo("diceIdle", 0);
        Driver.Touch(RollButton).Touch("cancelButton").Expect(RollButton);
        Assert.Equal(0, Rolls);

        // The second tap and the back key arrive while the roll is under way; neither may send
        // another call or open a dialog.
        Driver.Throw(1, 0).TapBoard().TapBoard().Back().ExpectNo("common/confirm", 0).TapThroughRoll();
        Driver.Touch("enableAutoModeButton").Expect(nameof(KvDialogStaminaLpRecovery))
            .CloseDialogs().Wait(3).Expect("enableAutoModeButton");
        Assert.Equal((1, 0, 2), (Rolls, Ap, CellOnServer));
    }

    [Fact]
    public void Who_has_recovered_on_the_board_still_finds_it_again_after_the_shop() => Driver
        .StartOnBoard(server => server.Player.Ap.Value = 0).Touch(RollButton).Expect(nameof(KvDialogStaminaLpRecovery)).Rest()
        .Tap("useOrbelButton", "okButton").CloseDialogs().Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs()
        .UntilBoardIsIdle().Expect(RollButton);

    [Fact]
    public void A_roll_whose_answer_is_lost_counts_once()
    {
        Driver.StartOnBoard(server => server.StandBefore(CellKind.Chance, 1)).Allow("ROLL_DICE");
        int ap = Ap;
        // She gets her second wind, which brings 20.
        Driver.LoseAnswer(BIRTHDAY_SUGOROKU_ROLL_DICE).Throw(1, 0.6).Expect("common/retry").Rest().Touch("common/retry").TapThroughRoll();
        // The call goes out twice but may be paid once, so the stamina is subtracted a single
        // time.
        Assert.Equal(ap - DataStore.StaminaRequired + 20, Ap);
        AssertAgreement();
    }

    /// <summary>
    /// After the refusal the server moves her to cell 16, nine before the start, without the client
    /// knowing. The next roll's answer must bring both sides together again.
    /// </summary>
    [Fact]
    public void A_call_that_is_given_up_frees_the_board_and_she_catches_up_with_the_server()
    {
        Driver.StartOnBoard().Allow("ROLL_DICE").Refuse(BIRTHDAY_SUGOROKU_ROLL_DICE, Refusal.Decline("いまはふれません。"))
            .Touch("enableAutoModeButton").Expect("いまはふれません。").Rest().Tap("common/cancel_button")
            .Expect(RollButton).Expect("enableAutoModeButton").ExpectNo("diceIdle", 0)
            .Change(server => server.StandBefore(null, 9)).Throw(2).TapThroughRoll();
        AssertAgreement();
    }

    [Fact]
    public void A_present_box_that_is_given_up_after_a_roll_frees_the_board() => Driver.StartOnBoard().Allow("PRESENT_LIST")
        .Change(server => server.Do(Deed.Live, 3)).Throw(1, 0).TapUntil(nameof(KvDialogAchieveMission))
        .Tap("closeButton").Refuse(PRESENT_LIST, Refusal.Decline("いまはあけられません。")).Tap("goToPresentButton").Expect("いまはあけられません。").Rest()
        .Tap("common/cancel_button").Expect(RollButton);

    [Fact]
    public void Killed_in_mid_roll_she_stands_where_it_ended()
    {
        // Her first lap brings one.
        int SmilingFaces() => Driver.Ask(server => server.Player.MemorialPieces.GetValueOrDefault(
            Piece.OfIdol(server.Attendant().characterId, KvMasterMemorialCustomItem.Expression.Enjoy)));
        // Two cells before the start is cell 23, so the 3 thrown below carries her over it to cell
        // 2 and ends her first lap.
        Driver.StartOnBoard(server => server.StandBefore(null, 2));
        int before = SmilingFaces();
        // Once the notification shows, the server has already counted the roll. The restart cuts
        // off the walk, and the board must open where the roll ended, with the lap's reward given
        // once.
        Driver.Throw(3, 0).Expect("appearanceNotification").Restart().GoHome().EnterBoard();
        AssertAgreement();
        Assert.Equal((2, 1, 2), (CellOnServer, Screen.Domain.SugorokuMap.LapCount, Screen.Domain.AttendantCharacter!.CelebrationLevel));
        Assert.Equal(before + 1, SmilingFaces());
    }

    [Fact]
    public void Each_attendant_has_her_own_place()
    {
        Driver.StartOnBoard(server => server.StandBefore(null, 2)).Tap("attendant > buttonImage")
            .ChooseAttendant(0).Wait(1).UntilBoardIsIdle();
        int other = Screen.Domain.AttendantCharacter!.CharacterId;
        Assert.Equal(1, Screen.Domain.CurrentCell.Number);
        Driver.Throw(1, 0).TapThroughRoll().EnterBoard();
        // The newly chosen one starts at cell 1 and goes to 2. CellOnServer still reads the first
        // attendant, who must have stayed on 23.
        Assert.Equal((other, 2, 23), (Screen.Domain.AttendantCharacter!.CharacterId, Screen.Domain.CurrentCell.Number, CellOnServer));
    }

    [Fact]
    public void A_board_whose_week_has_ended_says_so_and_the_next_begins_afresh()
    {
        // Starts 300 seconds before the board closes, so passing five minutes crosses its end. The
        // roll then fails without costing stamina, and the next board starts from 0 points.
        var late = Calendar.Local(Calendar.Boards.At(Calendar.Moments[Calendar.Ordinary]).End - 300);
        Driver.StartOnBoard(server => server.Board().point = 500, late.ToString("yyyy-MM-dd HH:mm", KvDef.Culture)).Allow("ROLL_DICE");
        int ap = Ap;
        Driver.Pass(TimeSpan.FromMinutes(5)).Throw(1).Expect("開催期間は終了").Rest().Tap("common/to_mydesk").Expect("日付が変わりました");
        Driver.Restart().GoHome().Change(KnowsBoard).EnterBoard();
        Assert.Equal((ap, 0), (Ap, Screen.Domain.SugorokuMap.Point));
    }

    [Fact]
    public void Beyond_the_last_piece_the_next_reward_is_shown_as_a_surprise()
    {
        // Ten points short of the ladder's last step at 5,000, so a single roll leads beyond it.
        Driver.StartOnBoard(server => server.Board().point = 4990).Throw(1, 0).TapThroughRoll();
        var thumbnails = Screen.Object.GetAllBelow<KvItemThumbnail>(true);
        Assert.Equal(2, thumbnails.Count(shown => shown.imgThumbnail!.Enabled));
        Assert.Empty(Screen.Object.GetAllBelow<KvCustomMemorialItemIcon>(true));
    }

    [Fact]
    public void Losing_the_focus_ends_auto_mode_and_the_roll_waits_for_real_taps()
    {
        Driver.StartOnBoard().Touch("enableAutoModeButton").Expect("appearanceNotification");
        // The focus is lost with the roll already announced. It must stay open for 30 seconds
        // without the roll button coming back, and after the taps no further roll may follow by
        // itself.
        Scene.Tell(Hook.Focused, false);
        Driver.Wait(30).ExpectNo(RollButton, 0).TapThroughRoll().Wait(3);
        Assert.Equal(1, Rolls);
    }

    /// <summary>
    /// A ticket brings 50 and the gauge stops at 150. From 70 two tickets make 170, cut to 150,
    /// which is allowed because the second still adds something; a third would add nothing and is
    /// refused. So are none at all, and four when only three are held.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 100)]
    [InlineData(70, 2, 150)]
    [InlineData(70, 3, null)]
    [InlineData(0, 0, null)]
    [InlineData(0, 4, null)]
    public void Tickets_fill_the_gauge_and_none_is_wasted_whole(int before, int quantity, int? after) =>
        Driver.Start(prepare: KnowsBoard).Change(server =>
        {
            server.Attendant().feverPoint = before;
            var request = new KvRequestBirthdaySugorokuUseItem
            {
                userItemId = server.Player.AddItem(FeverTicket, 3).id, quantity = quantity, characterId = server.Attendant().characterId,
            };
            var rules = server.Get<Sugorokus>();
            if (after is null)
            {
                Assert.Throws<Refusal>(() => rules.UseTickets(server.Visit, request));
                return;
            }
            Assert.Equal((3 - quantity, after, true),
                (rules.UseTickets(server.Visit, request).user.item.quantity, server.Attendant().feverPoint, server.Attendant().inFever));

            // In fever the 20 points of a plain cell count twice. Beyond the ladder's 5,000 each further 500 bring a reward.
            server.StandBefore(CellKind.Normal, 1);
            // From 5470 the doubled 40 points lead to 5510, past 5500, so exactly one reward is
            // due.
            server.Board().point = 5470;
            server.Get<Dice>().Load(0, 0);
            var roll = rules.Roll(server.Visit,
                new() { birthdaySugorokuMapId = server.Board().mapId, characterId = request.characterId }).result;
            Assert.Equal((40, 1), (roll.eventPoint, roll.eventPointRewards.Length));
        });

    [Fact]
    public void Every_week_has_a_party_with_rows_of_its_own()
    {
        // A duplicate id would already throw here, and a party without rows would throw at the
        // lookup below. Weeks 300 to 1799 are covered.
        var parties = World.Parties.Party.All.ToDictionary(party => party.Id);
        Assert.All(Enumerable.Range(300, 1500).Select(week => World.Parties.Party.Of(Calendar.Boards[week])),
            party => Assert.Equal(party.Idols, parties[party.Id].Idols));
    }
}
