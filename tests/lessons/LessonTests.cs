/*
 * Runs level lessons and special lessons on the server's own services, and follows two of them
 * through the client when a call goes wrong. Raise turns produce points into a card's experience;
 * Train fills the next cells of its lesson book, which cost memos and ask for a certain level.
 * Within Change a test works on the live player, and helpers such as StockMemos, Grow and
 * BreakThrough clear one obstacle at a time, so the order of these steps decides which refusal is
 * met.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvAPIDef;

namespace Troupe.Tests;

/// <summary>Raising a card, on the real server.</summary>
public class LessonTests : GameTest
{
    [Fact]
    public void A_level_lesson_takes_no_more_than_the_card_can_use_and_nothing_when_refused() => Driver.Start().Change(server =>
    {
        var player = server.Player;
        var card = server.Pupil(KvDef.eRARITY.N);
        void Raise(int points) => server.Get<Lessons>().Raise(server.Visit, new() { userCardId = card.id, producePoint = points });
        // Points and experience together must stay the same, since a lesson only moves them from
        // the player to the card.
        int all = player.ProducePoint + card.exp;
        // Nothing, less than nothing, and one point more than she has.
        foreach (int points in new[] { 0, -5, player.ProducePoint + 1 }) Assert.Throws<Refusal>(() => Raise(points));
        // Offers all she has, but the card reaches its top level first, so some points have to be
        // left over.
        Raise(player.ProducePoint);
        Assert.NotEqual(0, player.ProducePoint);
        // At the top level even a single point is refused.
        Assert.Throws<Refusal>(() => Raise(1));
        // The unchanged sum shows that the surplus stayed with her and that no refused call took
        // anything.
        Assert.Equal((20, all), (card.level, player.ProducePoint + card.exp));
    });

    [Fact]
    public void A_special_lesson_needs_its_turn_its_level_and_its_memos() => Driver.Start().Change(server =>
    {
        var lessons = server.Get<Lessons>();
        var card = server.Pupil();
        // Asks for the card's next cell, or with a shift for a cell whose turn it is not. The
        // null-forgiving mark relies on the book still having a free cell.
        void Refused(string type, int shift = 0) => Assert.Throws<Refusal>(() =>
            lessons.Train(server.Visit, new() { userCardId = card.id, type = type, cell_id = (int)lessons.NextCell(card)!.keyId + shift }));
        // With no items the cell is in turn but cannot be paid for.
        server.Player.Items.Clear();
        Refused("vocal");
        // From here on memos are no reason to refuse, so the next two calls fail for the wrong
        // cell and for an unknown type.
        server.StockMemos();
        Refused("vocal", shift: 1);
        Refused("singing");
        server.Train(card, 1);
        // The memos are there and the turn is right, so what is missing is the level, which Grow
        // supplies next.
        Refused("dance");

        server.Get<Levels>().Grow(card, 999_999);
        server.Train(card, 9);
        server.Get<Collection>().BreakThrough(server.Player, card, 1, server.Now);
        Refused("vocal"); // The next of its type lies beyond the limit.
        server.Train(card, 2);
        Refused("dance");
        server.Train(card, 1);
        Refused("dance");
    });

    [Fact]
    public void Every_card_can_fill_its_book_and_the_server_counts_the_strength_that_the_client_shows() =>
        Driver.Start().Change(server =>
        {
            var data = server.Get<GameData>();
            var collection = server.Get<Collection>();
            // One card stands for those that share lesson book, rarity and category, so each
            // combination is trained once.
            foreach (var master in server.Rows<KvMasterCard>().DistinctBy(x => (x.spLessonId, x.rarity, x.categoryId)))
            {
                // Filling a book uses memos up, so the stock is renewed for each card.
                server.StockMemos();
                var card = collection.Receive(server.Player, (int)master.keyId, server.Now);
                // Limit and level are both raised before training, because a cell beyond either of
                // them would be refused.
                collection.BreakThrough(server.Player, card, 9, server.Now);
                server.Get<Levels>().Grow(card, 9_999_999);
                server.Train(card, data.MenusOf(card).Count());
                // The message names the card, as a bare failure inside the loop would not tell
                // which one it was.
                Assert.True(card is { isChanged: true, hasSpPerformance: true }, $"card {master.keyId}");
                Assert.Equal(collection.Costumes(card.cardId).Count, card.costumes.Count);
                // Takes the dresses that belong to this card and strikes out those the idol owns;
                // whatever is left over was never handed to her.
                Assert.Empty(server.Rows<KvMasterCardCharacterLiveCostume>().Where(row => row.cardId == card.cardId)
                    .Select(row => row.characterLiveCostumeId)
                    .Except(server.Player.FindIdol(master.characterId)!.liveCostumes.Select(dress => dress.characterLiveCostumeId)));
                // The client works out the strength from the card by itself, and the server must
                // come to the same number.
                Assert.Equal(new KvUserCard(card, null).GetTotal(KvDef.eCARD_STATUS.STANDARD), data.StrengthOf(card));
            }
            Assert.DoesNotContain(server.Player.Presents, present => present.itemId is 30000 or 40000 or 80000);
            Assert.Contains(server.Player.Presents, present => present.message == "スペシャルレッスンの報酬です。");
        });

    [Fact]
    public void Jobs_bring_every_memo_and_every_memo_has_its_lesson() => Driver.Start().Change(server =>
    {
        var memos = server.Rows<KvMasterItems>().Where(x => x.type == "Item::Memo").Select(x => (int)x.keyId).ToHashSet();
        // The sets must match both ways: no memo without a lesson that costs it, and no cost that
        // is not a memo.
        Assert.Equal(memos, [.. server.Rows<KvMasterSpLessonMenuCond>().Select(cost => cost.itemId)]);
        // The first argument is the smaller set; jobs may bring other things besides memos.
        Assert.Superset(memos, Errand.All.SelectMany(errand => errand.Rewards).Select(reward => reward.Id).ToHashSet());
    });

    [Fact]
    public void Each_kind_of_lesson_raises_the_score_of_the_next_live() => Driver.Start().Change(server =>
    {
        var deck = server.Player.AgencyDecks[0];
        var card = server.Player.FindCard(deck.Slots[0].CardId);
        var song = server.Rows<KvMasterSongDifficulty>().First();
        // Starts a live with the same song and deck each time, so a higher score can only come
        // from the card in the first slot.
        int Score() => server.Get<Lives>()
            .StartAgency(server.Visit, new() { zorviLiveId = 1, songDifficultyId = song.id, deckId = deck.Id }).baseScore;
        int untrained = Score();
        server.Get<Lessons>().Raise(server.Visit, new() { userCardId = card.id, producePoint = server.Player.ProducePoint });
        int raised = Score();
        server.StockMemos();
        server.Train(card, 6);
        // The last Score runs here, after the training, and so completes the order untrained,
        // raised, trained.
        Assert.True(untrained < raised && raised < Score());
    });

    [Fact]
    public void A_lost_answer_and_impatient_taps_make_one_lesson()
    {
        Driver.WithPupil(6000, 0).OpenBook().LoseAnswer(eAPITYPE.DO_SP_LESSON).Tap("SpLessonButtonVocal").Touch("startLook");
        // Keeps tapping at one spot while the lost call is repeated. The bound of 200 rounds ends
        // the loop if the present never shows, and the Expect after it then reports the failure.
        for (int i = 0; i < 200 && !Driver.Sees("DialogSpecialLessonPresent"); i++)
        {
            if (Driver.Sees("DialogErrorMessageWindow")) Driver.Wait(0.5).Touch("DialogErrorMessageWindow > リトライ");
            Driver.TapAt(667, 40).Step(2);
        }
        Driver.Expect("DialogSpecialLessonPresent").CloseDialogs();
        // One lesson is counted, and server and client agree on the 26 memos that are left; a
        // second lesson would have cost more.
        Assert.Equal((1, 26, 26), Driver.Ask(server => (server.Pupil().spLesson.vocalLessonsCount,
            (int)server.Get<Wallet>().Held(server.Visit, "Item", 10000), KvUserData.GetUserItems().GetItemQuantity(10000))));
    }

    [Fact]
    public void A_lesson_whose_call_is_given_up_leads_to_the_title()
    {
        var refusal = Refusal.Decline("いまは休憩中です。");
        // Goes the same way twice with the same refusal, first for a special lesson and, after a
        // new login, for a level lesson: the message shows, and cancelling it leads to the title.
        Driver.WithPupil(6000, 0).OpenBook().Refuse(eAPITYPE.DO_SP_LESSON, refusal).Tap("SpLessonButtonVocal").Touch("startLook")
            .Expect(refusal.Message).Tap("common/cancel_button").Expect("ScreenTitle").LogIn().GoHome()
            .OpenPupil().Tap("lessonButton").CloseDialogs().Refuse(eAPITYPE.DO_LESSON, refusal)
            .Tap("buttonLevelUp").Touch("buttonLessonStart").Expect(refusal.Message).Tap("common/cancel_button").Expect("ScreenTitle");
    }
}
