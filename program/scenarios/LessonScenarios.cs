/*
 * Gives the player a card on the server, raises it, and walks the client through the screens for
 * its level and its special lessons. Preparation runs on the Backstage in the callback that Start
 * takes; the client then finds the card in its own user data and opens its details. The public
 * methods are the scenarios, which choose experience, lessons and breakthroughs so that the next
 * step in the book meets the case they want to see. OpenPupil therefore has to follow Start or
 * Restart, and OpenBook has to follow OpenPupil.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Cast;
using static Troupe.Client.KvScreenDef;

namespace Troupe;

/// <summary>Raising a card: its level, and its schedule book.</summary>
internal static class LessonScenarios
{
    /// <summary>
    /// Takes the first master card of the rarity and returns the player's own one, or receives it
    /// if there is none. Owned cards are searched first, so the repeated calls in WithPupil come
    /// back to one card instead of collecting more.
    /// </summary>
    internal static KvResponseCard Pupil(this Backstage server, KvDef.eRARITY rarity = KvDef.eRARITY.SSR)
    {
        // A rarity without a master card throws here, as First finds nothing.
        int id = (int)server.Rows<KvMasterCard>().First(card => card.rarity == (int)rarity).keyId;
        return server.Player.Cards.Find(card => card.cardId == id) ?? server.Get<Collection>().Receive(server.Player, id, server.Now);
    }

    internal static void StockMemos(this Backstage server)
    {
        // The kinds come from the master rows, not from a list kept here; a second call adds
        // another 30 of each.
        foreach (var memo in server.Rows<KvMasterItems>().Where(x => x.type == "Item::Memo")) server.Player.AddItem((int)memo.keyId, 30);
    }

    /// <summary>The card's next lessons, the types in turn.</summary>
    internal static void Train(this Backstage server, KvResponseCard card, int lessons)
    {
        for (int i = 0; i < lessons; i++)
        {
            // Asked anew on every pass, since the lesson just taken moves the card on. A cell must
            // be left for each lesson wanted: with none, reading cell.num would throw.
            var cell = server.Get<Lessons>().NextCell(card)!;
            // Cell 1 gives vocal, 2 dance, 3 visual and 4 vocal again, as (4 - 1) % 3 is 0.
            string type = new[] { "vocal", "dance", "visual" }[(cell.num - 1) % 3];
            server.Get<Lessons>().Train(server.Visit, new() { userCardId = card.id, cell_id = (int)cell.keyId, type = type });
        }
    }

    /// <summary>At the details of a card that has so much experience and so many lessons behind it, with memos to spare.</summary>
    internal static Driver WithPupil(this Driver game, int exp, int lessons, KvDef.eRARITY rarity = KvDef.eRARITY.SSR, int breaks = 0)
    {
        game.Start(prepare: server =>
        {
            server.StockMemos();
            // Pupil is evaluated as an argument, so the card is there before breakthroughs,
            // experience and lessons are put on it.
            server.Get<Collection>().BreakThrough(server.Player, server.Pupil(rarity), breaks, server.Now);
            server.Get<Levels>().Grow(server.Pupil(rarity), exp);
            server.Train(server.Pupil(rarity), lessons);
            // Comes last because the steps above may fulfil missions, whose announcements would
            // mix with the dialogs that a scenario expects.
            server.Player.UnannouncedMissions.Clear();
        });
        return game.OpenPupil(rarity);
    }

    /// <summary>
    /// Needs the rarity used in the preparation: for another one, Pupil could give the player a new
    /// card when merely asked for an id.
    /// </summary>
    internal static Driver OpenPupil(this Driver game, KvDef.eRARITY rarity = KvDef.eRARITY.SSR)
    {
        var card = KvUserData.FindUserCardByID(game.Ask(server => server.Pupil(rarity).id));
        return game.Open(eSCREENPATHTYPE.CARD_DETAIL, () => KvScreenCardDetail.SetInputParam(card, card.GetUserCharacter()!,
            eSCREENPATHTYPE.IDOL_LIST, true));
    }

    internal static Driver OpenBook(this Driver game) => game.Tap("specialLessonButton").Expect("ScreenSpecialLesson").CloseDialogs();

    /// <summary>Until the lesson's result stands.</summary>
    internal static Driver Take(this Driver game, string type) =>
        game.Tap($"SpLessonButton{type}").Touch("startLook").Expect("endUi > tap");

    /// <summary>
    /// The animation runs to its end here, so its skip button must be gone before Back is pressed;
    /// LevelMax cuts it short instead.
    /// </summary>
    public static void Level(Driver game) => game.WithPupil(0, 0).Tap("lessonButton").Expect("ScreenLessonTop").CloseDialogs()
        .Hold("buttonLevelUp", 0.9).Picture("Dialled").Touch("buttonLessonStart").Expect("LEVEL UP!").Wait(0.8).Picture("Up")
        .ExpectNo("buttonAnimationSkip").Rest().Back().Expect("ScreenCardDetail");

    public static void LevelMax(Driver game) => game.WithPupil(0, 0, KvDef.eRARITY.N).Tap("lessonButton").CloseDialogs()
        .Hold("buttonLevelUp", 3).Touch("buttonLessonStart").Touch("buttonAnimationSkip").Expect("LEVEL MAX!").Wait(0.8).Picture("Show")
        .Expect("lesson/at_max_level").Wait(0.5);

    /// <summary>
    /// The type tapped in the book can still be changed in the confirmation: Vocal opens it, but
    /// Dance is what gets started.
    /// </summary>
    public static void Special(Driver game) => game.WithPupil(6000, 1).OpenBook().Picture("Book")
        .Tap("SpLessonButtonVocal", "DialogSpecialLessonStartConfirm > SpLessonButtonDance").Picture("Confirm").Touch("startLook")
        .Expect("START!").Wait(0.6).Picture("Start").Expect("dancing").Wait(0.6).Picture("Training").Expect("endUi > tap").Picture("Result")
        .Touch("skip").Expect("DialogSpecialLessonPresent").Rest().ExpectCounted(Deed.SpecialLesson);

    /// <summary>
    /// Without experience the next lesson is locked, so the dialog shows its conditions and leads
    /// on to the screen where the level is raised.
    /// </summary>
    public static void Dialogs(Driver game) => game.WithPupil(0, 1).OpenBook()
        .Tap("boardButton").Picture("Board").Hold("KvDialogSpecialLessonBoardItem[6]").Expect("DialogSpecialLessonBoardDetail").Rest()
        .Picture("Detail")
        .CloseDialogs().Tap("memoButton").Picture("Memos").CloseDialogs().Tap("helpButton").Expect("DialogImageDescription").CloseDialogs()
        .Tap("KvScreenSpecialLessonScheduleCell[11]").Expect("カードの新しい姿").CloseDialogs()
        .Tap("SpLessonButtonVisual", "conditionsLook").Picture("Locked").Tap("goToLessonButton").Expect("ScreenLessonTop").CloseDialogs()
        .Back().Expect("ScreenCardDetail");

    /// <summary>
    /// The single breakthrough pays for one lesson beyond the limit; the second tap is refused for
    /// want of another.
    /// </summary>
    public static void BeyondTheLimit(Driver game) => game.WithPupil(999_999, 12, breaks: 1).OpenBook()
        .Tap("SpLessonButtonLimitBreak").Picture("Confirm").Touch("startLook").Expect("endUi > tap").Picture("Result").Touch("skip")
        .Expect("DialogSpecialLessonPresent").CloseDialogs().Tap("SpLessonButtonLimitBreak").Expect("splesson/not_enough_limitbreak");

    /// <summary>The widest table of memos: a great many of one, too few of another.</summary>
    public static void TooFewMemos(Driver game) => game.WithPupil(999_999, 12, breaks: 1).Change(server =>
        {
            server.Player.AddItem((int)KvDef.eITEM_TYPE.MEMO_VOCAL_S1, 1200);
            // Drops the whole stack, whatever its count. The one breakthrough is still unspent, so
            // it is memos that the lesson lacks. The client has to load the changed stock, hence
            // the Restart and the second way to the book.
            server.Player.Items.RemoveAll(stack => stack.itemId == (int)KvDef.eITEM_TYPE.MEMO_PLATINUM);
        })
        .Restart().CloseDialogs().OpenPupil().OpenBook()
        .Tap("boardButton").Hold("KvDialogSpecialLessonBoardItem[17]").Expect("DialogSpecialLessonBoardDetail").Rest().Picture("Detail")
        .CloseDialogs().Tap("SpLessonButtonLimitBreak", "memoLook").Expect("splesson/start_confirm_not_enough_memo");

    /// <summary>
    /// Three lessons are done beforehand, so the one taken is the fourth, which brings the costume.
    /// </summary>
    public static void Dress(Driver game) =>
        game.WithPupil(999_999, 3, KvDef.eRARITY.SR).OpenBook().Take("Vocal").Touch("skip").Expect("DialogReleaseLiveCostume");

    /// <summary>
    /// After 7 lessons this is the eighth, which releases the performance; Dance keeps the turn, as
    /// (8 - 1) % 3 is 1.
    /// </summary>
    public static void Performance(Driver game) =>
        game.WithPupil(999_999, 7).OpenBook().Take("Dance").Touch("skip").Expect("DialogSpPerformanceRelease");

    /// <summary>
    /// Eleven prepared lessons make this the twelfth, with which the card changes. The waits let
    /// each phase of the show settle before its picture.
    /// </summary>
    public static void Change(Driver game) => game.WithPupil(999_999, 11).OpenBook().Take("Visual").Touch("skip")
        .Expect("serifText").Wait(1.6).Picture("Words").Expect("beforeBackground").Wait(0.9).Picture("Card")
        .Expect("ChangeAfter > tap").Wait(0.2).Picture("Changed").Tap("skipChange").Expect("DialogSpecialLessonChangedIdol").Picture("Told")
        .Tap("cancelButton").CloseDialogs().Picture("Book").Back().Expect("ScreenCardDetail");

    public static void ChangePlain(Driver game) => game.WithPupil(999_999, 11, KvDef.eRARITY.R).OpenBook().Take("Visual").Touch("skip")
        .Expect("serifText").Wait(1.5).Touch("skipChange").Expect("ChangeAfter > tap", 5).Picture();

    /// <summary>A card that has only its changed form: its book ends with another present, and the album shows her once.</summary>
    public static void ChangedOnly(Driver game)
    {
        var star = Roster.Cards.First(card => card.IsChangedOnly);
        // WithPupil cannot serve here: Pupil chooses by rarity, while this card is chosen by
        // IsChangedOnly. Its preparation is repeated on the received card, again leaving the
        // twelfth lesson to be taken.
        game.Start(prepare: server =>
        {
            server.StockMemos();
            var card = server.Get<Collection>().Receive(server.Player, star.Id, server.Now);
            server.Get<Levels>().Grow(card, 999_999);
            server.Train(card, 11);
            server.Player.UnannouncedMissions.Clear();
        });
        var pupil = KvUserData.GetUserCards().cards.Find(card => card.cardId == star.Id)!;
        game.Open(eSCREENPATHTYPE.CARD_DETAIL,
                () => KvScreenCardDetail.SetInputParam(pupil, pupil.GetUserCharacter()!, eSCREENPATHTYPE.IDOL_LIST, true)).Picture("Detail")
            .OpenBook().Picture("Book").Take("Visual").Touch("skip").Expect("DialogSpecialLessonPresent").Rest().Picture("Present")
            .CloseDialogs().Picture("Stamped").Back().Expect("ScreenCardDetail")
            .OpenFile(star.IdolId).Tap("cardAlbumButton").Drag("ScrollView", 0, 250).Picture("Album")
            .Tap("KvScreenAlbumCardItemView[7]").Expect("DialogFullScreenImage");
    }
}
