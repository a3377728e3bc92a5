/*
 * Tests the present box from its sorting to the screens that its contents change. The first test
 * calls the client's sorting directly; the others put presents into the box on the server through
 * Driver, collect them by tapping in the client, and then compare what the player holds with what
 * the screen shows. They clear the box before filling it, since presents already waiting would be
 * collected too and spoil the counts.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Vote;
using static Troupe.Client.KvDialogPresentBoxSort;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.ShopTests;

public class PresentTests : GameTest
{
    /// <summary>
    /// A limit of 0 counts as later than any deadline, and equal limits are ordered by id. So the
    /// ascending case gives 5 (50), 10101 (90), then 2, 4, 7, 10100, and the descending one is its
    /// exact reverse. Filters joined by | add up, and one present may match several: item 4 shows
    /// under STAR as well as OTHER.
    /// </summary>
    [Theory]
    [InlineData(CategoryFilter.ALL | CategoryFilter.STAR, SortingOrder.CREATED_TIME_DESC, 7, 2, 5, 4, 10101, 10100)]
    [InlineData(CategoryFilter.MEMO_S1 | CategoryFilter.IDLE, SortingOrder.CREATED_TIME_ASC, 10100, 7)]
    [InlineData(CategoryFilter.STAR, SortingOrder.CREATED_TIME_ASC, 4, 5)]
    [InlineData(CategoryFilter.OTHER, SortingOrder.CREATED_TIME_ASC, 4, 2)]
    [InlineData(CategoryFilter.ALL, SortingOrder.RECEIVABLE_TIME_ASC, 5, 10101, 2, 4, 7, 10100)]
    [InlineData(CategoryFilter.ALL, SortingOrder.RECEIVABLE_TIME_DESC, 10100, 7, 4, 2, 10101, 5)]
    public void Presents_are_filtered_and_ordered(CategoryFilter filter, SortingOrder order, params int[] shown)
    {
        (string Type, int Id, long Limit)[] box =
            [("Item", 10100, 0), ("Item", 10101, 90), ("Item", 4, 0), ("Point", 5, 50), ("Point", 2, 0), ("Card", 7, 0)];
        // The sorting takes only the list as argument; filter and order reach it through these
        // shared settings, which each case must therefore set anew.
        KvParamCache.PresentBoxCategoryFilter = (int)filter;
        KvParamCache.PresentBoxOrder = (int)order;
        // The time of creation is the place in the box, so ascending order is the order in which
        // the box is written above.
        var presents = box.Select((x, i) => new KvResponsePresent { itemType = x.Type, itemId = x.Id, limitedAt = x.Limit, createdAt = i });
        Assert.Equal(shown, FilterSortPresentList([.. presents]).Select(x => x.itemId));
    }

    [Fact]
    public void Each_copy_of_a_card_beyond_its_last_break_is_told_of()
    {
        Driver.Start(prepare: server =>
        {
            int id = server.Player.Cards[0].cardId;
            // Asking for 99 breaks takes the card to its last one, so that neither of the two
            // copies sent below can break it further.
            server.Get<Collection>().BreakThrough(server.Player, server.Player.Cards[0], 99, server.Now);
            server.Player.Presents.Clear();
            for (int i = 0; i < 2; i++) server.Send("Card", id, 1);
        }).OpenBox().Tap("receiveCollectButton").Touch("common/ok_button").Expect("KvDialogLimitBreakResultListItem").Rest();
        // The quantities of one item are added up because two copies may leave two presents: two
        // of 5 each would have to read ×10 in the window.
        int given = Driver.Ask(server => server.Player.Presents.GroupBy(present => present.itemId).First().Sum(x => x.quantity));
        Assert.Contains($"×{given}", Driver.Find("KvDialogLimitBreakResultListItem").Get<KvDialogLimitBreakResultListItem>()!
            .rewardList[0].Content);
        // Only one log may have the same count before and after, although two copies came.
        Assert.Single(KvUserData.GetUserCards().cards[0].limitBreakingLogs, log => log.beforeCount == log.afterCount);
    }

    [Fact]
    public void A_hundred_are_taken_at_a_time_each_once_and_the_opener_hears_of_the_end_once()
    {
        int ends = 0;
        Driver.Allow("PRESENT_RECEIVE").Start().Change(server =>
        {
            server.Player.Presents.Clear();
            // Even presents have no time limit and odd ones last 9000 seconds, two and a half
            // hours, which makes 75 of each kind.
            for (int i = 0; i < 150; i++) server.Send("Item", 4003, 1, lasts: i % 2 * 9000);
        });
        // The server carries out the first request but its answer is lost, so the retry asks again
        // for what was already given. A count of 200, or of 150, would mean that the retry had
        // taken more.
        Driver.Open(KvDialogDef.eDIALOGPATHTYPE.PRESENT_BOX, () =>
            KvDialogPresentBox.SetInputParameter(new() { requestPresentListApi = true, onCompleted = () => ends++ }))
            .LoseAnswer(KvAPIDef.eAPITYPE.PRESENT_RECEIVE).Tap("receiveCollectButton", "common/retry", "common/ok_button");
        // Fifty presents still wait, so onCompleted must not have been called yet.
        Assert.Equal((100, 0), (KvUserData.GetUserItems().GetItemQuantity(4003), ends));

        // Three hours outlast the 9000 seconds. Of the fifty left, the 25 with a limit have run
        // out and only the other 25 arrive: 100 + 25 = 125.
        Driver.Pass(TimeSpan.FromHours(3)).Tap("receiveCollectButton").Expect("presentbox/over_receivable_term").Tap("common/ok_button");
        Assert.Equal((125, 1), (KvUserData.GetUserItems().GetItemQuantity(4003), ends));
    }

    [Fact]
    public void What_the_box_brings_shows_on_the_screen_behind_it()
    {
        // Without produce points the lesson screen has to complain first, so that the change after
        // the present can be seen.
        Driver.Start(at: "motif-voting", prepare: server => server.Player.ProducePoint = 0);
        Take(Driver.Open(LESSON_TOP, () => KvScreenLessonTop.SetInputParam(KvUserData.GetUserCards().cards[0])).CloseDialogs()
            .Expect(KvLocalizeCode.c_LESSON__NOT_ENOUGH_PT), "Point", 3, 5000).Expect(KvLocalizeCode.c_LESSON__CHOOSE_LEVEL);
        Take(Driver.Open(ITEM_LIST).ExpectNo("ホールケーキ"), "Item", 4003, 1).Expect("ホールケーキ");
        Assert.Equal("3", Take(Driver.Open(DRAMA_ON_STAGE).CloseDialogs(), "Item", Poll.MotifTicket, 3).TextOf("quantityOfVotes"));
        Assert.StartsWith("1/", Take(Driver.Open(MEDAL_SETTING), "Medal", 1, 1).TextOf("count > value"));
        // The idol must be known and the card not yet held; otherwise the album's count of her
        // cards would not rise.
        var card = Driver.Ask(server => server.Get<GameData>().OrdinaryCards.First(x => server.Player.FindIdol(x.characterId) is not null
            && server.Player.Cards.All(held => held.cardId != x.keyId)));
        string album = Driver.Open(ALBUM, () => KvScreenAlbum.SetCharacterId(card.characterId)).TextOf("count > value");
        Assert.NotEqual(album, Take(Driver, "Card", (int)card.keyId, 1).TextOf("count > value"));
        string before = Driver.Open(GASHA).TextOf("gemFreeText");
        Assert.NotEqual(before, Take(Driver, "Point", 4, 300).TextOf("gemFreeText"));

        // Idols who are new bring their first memories, and nobody leaves her place for them.
        var strangers = Driver.Ask(server => server.Get<GameData>().OrdinaryCards
            .Where(x => server.Player.FindIdol(x.characterId) is null).DistinctBy(x => x.characterId).Take(3).ToList());
        Take(Driver.OpenFile(strangers[0].characterId).Tap("chibiButton", "changeChibiCharaAnimButton").ExpectNo("50%"),
            "Card", (int)strangers[0].keyId, 1).Expect("50%").Expect("KvChibiChara").Expect("changeChibiCharaAnimButton");
        string locked = $"{KvDef.GetMasterCharacterByMasterCharacterId(strangers[1].characterId).name}をむかえる";
        // The label for the locked memory must be there before the card comes, or its absence
        // afterwards would prove nothing.
        Take(Driver.OpenFile(strangers[1].characterId).Tap("idolMemoryButton").Expect("ScreenStoryFileGroup").CloseDialogs().Expect(locked),
            "Card", (int)strangers[1].keyId, 1).ExpectNo(locked);
        const string Unread = KvLocalizeCode.c_STORY__IDOL_MEMORY + " > badgeText";
        string unread = Driver.Open(STORY_FILE).TextOf(Unread);
        Assert.NotEqual(unread, Take(Driver, "Card", (int)strangers[2].keyId, 1).TextOf(Unread));

        // Leaves a single present in the box and collects it through the global menu without
        // leaving the screen beneath. The driver it returns therefore looks at that same screen,
        // which must have refreshed itself.
        static Driver Take(Driver game, string type, int id, int quantity) => game.Change(server =>
        {
            server.Player.Presents.Clear();
            server.Send(type, id, quantity);
        }).Tap("KvGlobalMenu", "btnToPresent", "receiveButton", "common/ok_button").CloseDialogs();
    }

    [Fact]
    public void A_new_idols_file_shows_her_card_even_when_her_memories_are_refused()
    {
        var card = Driver.Start().Ask(server => server.Get<GameData>().OrdinaryCards.First(x => server.Player.FindIdol(x.characterId) is null));
        Driver.Change(server =>
        {
            server.Player.Presents.Clear();
            server.Send("Card", (int)card.keyId, 1);
        });
        string before = Driver.OpenFile(card.characterId).TextOf("cardAlbumButton > value");
        // The refusal hits the request for her memories, not the one for the present. The first
        // tap after receiving dismisses that error and the second the result, and the file must
        // still count the new card.
        Driver.Refuse(KvAPIDef.eAPITYPE.USER_DRAMAS, new(400, KvAPIManager.c_ERROR_ACTION_CANCEL, "だめです"))
            .Tap("KvGlobalMenu", "btnToPresent", "receiveButton", "common/cancel_button", "common/ok_button").CloseDialogs();
        Assert.Equal(("0", "1"), (before, Driver.TextOf("cardAlbumButton > value")));
    }
}
