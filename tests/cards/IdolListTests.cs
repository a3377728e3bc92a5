/*
 * Opens the idol list and the pages that show the same cards, and checks order, filters, scroll
 * position and what a change to a card does to them. Most tests work on the first cell: they take
 * the user card behind it, act through Driver and compare the client's card with the server's.
 * Sort and Passes are also called directly, on entries built from the user's cards. Expected cards
 * are worked out from the client's own data, so the tests do not hang on particular card names.
 */
using Troupe.Client;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.KvScreenIdolList;

namespace Troupe.Tests.CardTests;

public class IdolListTests : GameTest
{
    private const string First = "KvScreenIdolListItem[0]";

    [Fact]
    public void The_list_scrolls_to_its_last_card_and_stands_there_again_after_her_detail()
    {
        Driver.Start(Who.Veteran).OpenIdolList();
        // The order comes from the screen's own Sort, descending by rarity, so the last entry is
        // the card at the far end of the list.
        var entries = KvUserData.GetUserCards().cards.Select(card => new KvIdolDataSet(card, false));
        string last = KvScreenIdolList.Sort(entries, KvScreenIdolList.eSORT.RARITY, false)[^1].GetMasterCard()!.nickname;
        Driver.ScrollTo(last, "scrollListSingle").Tap($"{last} > ButtonFaceIcon").Expect("ScreenCardDetail").Back()
            .Expect("ScreenIdolList").Expect(last, 1);
        Assert.Empty(Driver.Faults);
    }

    [Fact]
    public void Choices_of_a_group_add_up_groups_narrow_down_and_the_remove_entry_leads_every_list()
    {
        Driver.Start(Who.Veteran);
        // The entry made without a card is the remove entry, which has to pass whatever filter is
        // set.
        List<KvIdolDataSet> all = [.. KvUserData.GetUserCards().cards.Select(card => new KvIdolDataSet(card, false)), new()];
        (eFILTER Filter, int Units, Predicate<KvIdolDataSet> Expected)[] cases =
        [
            (eFILTER.ALL | eFILTER.RARITY_N, 1, _ => true),
            (eFILTER.RARITY_SSR | eFILTER.RARITY_SR, 1, x => x.GetRarity() >= 2),
            (eFILTER.RARITY_SSR | eFILTER.MENTAL, 1, x => x.GetRarity() == 3 && x.GetElement() == 1),
            (eFILTER.INTELLIGENCE, 1 << 2 | 1 << 15, x => x.GetElement() == 2 && x.GetUnitId() is 2 or 15),
            (eFILTER.WAY, 1, x => x.GetMasterCard()!.categoryId == KvMasterCard.c_ZORVI_WAY_CATEGORY_ID),
        ];
        // Bit n of units stands for unit n: 1 << 2 | 1 << 15 is 32772 and lets units 2 and 15
        // through, while 1 narrows nothing here. SSR with SR accepts rarity 3 or 2, but SSR with
        // MENTAL asks for both rarity 3 and element 1. ALL outweighs the RARITY_N set beside it.
        foreach (var (filter, units, expected) in cases)
            Assert.Equal(all.FindAll(x => x.IsRemoveButton() || expected(x)), all.FindAll(x => Passes(x, filter, units)));

        foreach (bool ascends in new[] { false, true })
        {
            var sorted = Sort(all, eSORT.RARITY, ascends);
            // Keys are compared instead of cards, because cards with equal rarity and total may
            // stand in either order. The remove entry is left out, as it leads in both directions
            // and would break the order in one of them.
            var keys = sorted.Skip(1).Select(x => (x.GetRarity(), x.GetCacheTotal())).ToList();
            Assert.True(sorted[0].IsRemoveButton());
            Assert.Equal(ascends ? keys.Order() : keys.OrderDescending(), keys);
        }
    }

    /// <summary>
    /// The drags move the remove entry out of view so that its cell is used again for a card. If
    /// that cell missed the switch of display, it would still show the old "vocal" value.
    /// </summary>
    [Fact]
    public void The_cell_that_held_the_remove_entry_shows_what_the_others_show() => Driver.Start(Who.Veteran)
        .OpenDecks("buttonMydeskDeck").Tap("KvScreenDeckEditAssignmentCard[2] > ButtonFaceIcon").Expect("removeIdol")
        .Tap("buttonSwichDisplay").Drag("scrollListSingle", -900, 0).Drag("scrollListSingle", -400, 0).Rest().ExpectNo("vocal");

    [Theory, InlineData(false), InlineData(true)]
    public void Back_from_a_card_the_list_stands_where_it_stood_and_from_home_at_its_start(bool twoRows)
    {
        Driver.Start(Who.Veteran).OpenIdolList();
        if (twoRows) Driver.Tap("buttonToggleScrollList");
        ulong atStart = MiddleCell().Entry!.GetUserCardID();
        string list = twoRows ? "scrollList2Row" : "scrollListSingle";
        Driver.Drag(list, -550, 0).Drag(list, -550, 0).Wait(1);
        var cell = MiddleCell();
        ulong scrolledTo = cell.Entry!.GetUserCardID();
        // Without this the comparison after Back would also pass for a list that never moved.
        Assert.NotEqual(atStart, scrolledTo);

        // The name gives Driver something to tap, since the index of the cell in the middle is not
        // known beforehand.
        cell.Object.Name = "wanted";
        Driver.Tap("wanted").Expect("ScreenCardDetail").Back().Expect("ScreenIdolList").Rest();
        Assert.Equal(scrolledTo, MiddleCell().Entry!.GetUserCardID());
        // Leaving to home drops the position that returning from a card keeps.
        Driver.Back().Expect("btnIdolList").OpenIdolList().Rest();
        Assert.Equal(atStart, MiddleCell().Entry!.GetUserCardID());

        static KvScreenIdolListItem MiddleCell() => I!.Object.GetAllBelow<KvScreenIdolListItem>()
            .MinBy(x => (x.Object.Position - I.Object.Position - new System.Numerics.Vector3(-100, 0, 0)).Length())!;
    }

    /// <summary>
    /// One turn reaches the second costume and must be saved, whether the player goes back or
    /// closes the window. Two turns come round to the first costume, so no request may be sent.
    /// </summary>
    [Theory, InlineData(1, false), InlineData(1, true), InlineData(2, false)]
    public void A_costume_is_saved_on_leaving_if_it_is_another_one(int turns, bool closesWindow)
    {
        Driver.Start(Who.Veteran, prepare: IdolsScenarios.EarnSecondCostumes).OpenIdolList();
        var card = Driver.Find(First).Get<KvScreenIdolListItem>()!.Entry!.pUserCard!;
        Driver.Tap(First);
        for (int i = 0; i < turns; i++) Driver.Tap("changeCostumeButton");
        if (closesWindow) Driver.Close();
        else Driver.Back().Expect("ScreenIdolList");
        Assert.Equal(turns == 1, Driver.Calls.Contains(CHANGE_COSTUME));
        // Holds in all cases: saved or not, client and server must name the same costume.
        Assert.Equal(card.currentCostume.id, Driver.Ask(server => server.Player.FindCard(card.id).currentCostume.id));
    }

    [Fact]
    public void A_limit_break_whose_answer_was_lost_costs_its_items_once()
    {
        Driver.Start(Who.Veteran).OpenIdolList();
        // Card and items are fetched before the break and read again after it, so the client has
        // to update these very objects.
        var card = Driver.Find(First).Get<KvScreenIdolListItem>()!.Entry!.pUserCard!;
        var items = KvUserData.GetUserItems();
        int breaks = card.limitBreakingsCount;
        int held = items.CountTotalQuantity();
        // The plus button raises the order from one break to two, at one item each. A retry booked
        // as a new order would make it four.
        Driver.Allow("USE_LIMIT_BREAK_ITEM").Tap(First, "openUseLimitBreakItemDialog", "plusButton").LoseAnswer(USE_LIMIT_BREAK_ITEM)
            .Touch("limitBreakButton").Expect("common/retry").Touch("common/retry").Expect("TAP");
        Assert.Equal((breaks + 2, held - 2), (card.limitBreakingsCount, items.CountTotalQuantity()));
        Assert.Equal((breaks + 2, held - 2),
            Driver.Ask(server => (server.Player.FindCard(card.id).limitBreakingsCount, server.Player.Items.Sum(item => item.quantity))));
    }

    /// <summary>
    /// Each Take sends another copy of the card, which adds one limit break, so the first card
    /// climbs 1, 2, 3, 4 from page to page.
    /// </summary>
    [Fact]
    public void What_the_present_box_brings_shows_at_once_on_every_page_of_cards_behind_it()
    {
        Driver.Start().OpenIdolList();
        int card = Driver.Find(First).Get<KvScreenIdolListItem>()!.Entry!.pUserCard!.cardId;
        Assert.Equal("1", Take().TextOf(First + " > limitBreakCountText"));
        Driver.Tap(First).OpenBook();
        // Counted before the second copy arrives, as that break must uncover exactly one more
        // cell.
        int locked = CountLocked();
        Assert.Equal("2", Take().TextOf("limitBreakParent > limitBreakCountText"));
        Assert.Equal(locked - 1, CountLocked());
        Driver.GoHome().OpenDecks();
        // The deck orders its cards differently from the list, so the slot is searched by card id.
        int slot = Array.FindIndex(KvScreenDeckEdit.I!.GetEditingDecks()[0].GetCards(), held => held.cardId == card);
        Assert.Equal("3", Take().TextOf($"KvScreenDeckEditAssignmentCard[{slot}] > limitBreakCountText"));
        Driver.GoHome().OpenIdolList().Tap(First);
        Assert.Equal("4/4", Take().TextOf("breaks > value"));
        Driver.GoHome().OpenProfile();
        // Take reads this variable when it is called, so from here on it sends the card of the
        // profile, which starts again at 1.
        card = Driver.Find("KvScreenProducerDeckItem[1]").Get<KvScreenProducerDeckItem>()!.Card!.cardId;
        Assert.Equal("1", Take().TextOf("KvScreenProducerDeckItem[1] > limitBreakCountText"));

        static int CountLocked() =>
            KvScreenSpecialLesson.I!.GetAllBelow<KvScreenSpecialLessonScheduleCell>().Count(cell => cell.grayCover.Active);

        // Clearing the box first leaves the sent card as the only present, so the receive button
        // cannot bring anything else.
        Driver Take() => Driver.Change(server =>
        {
            server.Player.Presents.Clear();
            server.Send("Card", card, 1);
        }).Tap("KvGlobalMenu", "btnToPresent", "receiveButton").Touch("common/ok_button").TapUntil("KvDialogLimitBreakResult").CloseDialogs();
    }
}
