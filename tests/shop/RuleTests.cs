/*
 * Checks the server's rules for missions, trades, items and stubs by calling its services directly
 * inside Driver.Change, with no screen involved. Later days are reached by passing a visit from
 * After, while the player behind it stays the same. What one call stores is therefore seen by the
 * next, and the order of calls within a test is part of what it checks. Broken rules show as a
 * thrown Refusal.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;

namespace Troupe.Tests.ShopTests;

/// <summary>The server's rules on the sample world's rows, at any time.</summary>
public class RuleTests : GameTest
{
    /// <summary>
    /// Copies the visit with a later time. The server's own clock does not move, so calls with
    /// server.Visit still happen today.
    /// </summary>
    private static Visit After(Backstage server, int days) => server.Visit with { Now = server.Now + days * Calendar.Day };

    [Fact]
    public void A_mission_is_announced_and_rewarded_once_a_round_and_a_full_list_clears_the_last() => Driver.Start().Change(server =>
    {
        var missions = server.Get<Missions>();
        var presents = server.Player.Presents;
        // Three deeds, three times each, must fill the whole daily list, including the last
        // mission, which is met by clearing the others.
        foreach (string deed in new[] { Deed.Live, Deed.Work, Deed.AssignedSong }) missions.Report(server.Visit, deed, 3);
        Assert.All(missions.List(server.Visit).dailyMissions, x => Assert.True(x.hasGivenRewards && x.currentCount == x.maxCount));
        Assert.Distinct(missions.Announce(server.Visit).clearedMissions.Select(x => x.id));

        int sent = presents.Count;
        // One live more than needed must neither announce a mission again nor send another reward.
        missions.Report(server.Visit, Deed.Live);
        Assert.Equal((0, sent), (missions.Announce(server.Visit).clearedMissions.Count, presents.Count));

        var tomorrow = missions.List(After(server, 1));
        Assert.All(tomorrow.dailyMissions, x => Assert.Equal(0, x.currentCount));
        // The daily counts are back at 0 but the weekly ones go on: the 4 fits the three lives and
        // the extra one.
        Assert.Equal([2, 4, 3], tomorrow.weeklyMissions.Take(3).Select(x => x.currentCount));
    });

    [Fact]
    public void Rewards_of_beginners_wait_to_be_fetched_once_and_pay_for_a_ten_card_draw() => Driver.Start().Change(server =>
    {
        var missions = server.Get<Missions>();
        // The requests are built before anything is done, so the same ids serve for the early
        // attempt, the real one and the repeated one.
        var ids = missions.List(server.Visit).beginnerMissions.ConvertAll(x => new KvRequestReceiveMissionReward { userMissionId = x.id });
        // Nothing has been achieved yet, so there is no reward to fetch.
        Assert.Throws<Refusal>(() => missions.Receive(server.Visit, ids[0]));
        foreach (string deed in new[] { Deed.Live, Deed.DeckEdit, Deed.Draw, Deed.Work, Deed.Story, Deed.Gift }) server.Do(deed, 3);
        Assert.True(missions.Summary(server.Visit).beginnerMissions.hasCleared);

        // Cleared so that the sum below holds only what fetching these rewards sends.
        server.Player.Presents.Clear();
        foreach (var id in ids) missions.Receive(server.Visit, id);
        Assert.Throws<Refusal>(() => missions.Receive(server.Visit, ids[0]));
        Assert.Equal(3000, server.Player.Presents.Where(x => x.itemType == "Point").Sum(x => x.quantity));
        // With the last reward fetched, the summary no longer counts the player as a beginner who
        // is still trying.
        Assert.False(missions.Summary(server.Visit).beginnerMissions.trying);
    });

    [Fact]
    public void Rewards_of_a_comeback_wait_beyond_its_week_and_are_sent_at_the_next() => Driver.Start().Change(server =>
    {
        var missions = server.Get<Missions>();
        // A live after twenty days away clears a mission of the comeback that begins with this
        // visit.
        missions.Report(After(server, 20), Deed.Live);
        // Ten days later the comeback's week is over, yet the cleared mission is still listed
        // because its reward was not fetched.
        var waiting = Assert.Single(missions.List(After(server, 30)).comebackMissions);
        server.Player.Presents.Clear();
        // Listing has a side effect: the next comeback, at day 60, replaces the old missions and
        // sends their unfetched rewards. The box was emptied just before, so the two presents
        // counted below come from this call.
        Assert.DoesNotContain(missions.List(After(server, 60)).comebackMissions, mission => mission.isCleared);
        string title = server.Get<GameData>().Find<KvMasterMission>(waiting.id)!.title;
        Assert.Equal(2, server.Player.Presents.Count(present => present.message.Contains(title)));
    });

    [Fact]
    public void A_trade_is_judged_by_price_and_count_and_the_count_begins_anew() => Driver.WithCoins().Change(server =>
    {
        var exchange = server.Get<Exchange>();
        var offers = server.Rows<KvMasterExchangeItems>().ToList();
        var daily = offers.First(x => x.countResetFrequency == 1);
        // A maxExchangeCount of 0 means no cap, so the refusals that follow cannot come from a
        // used-up count.
        var endless = offers.First(x => x.maxExchangeCount == 0);
        void Trade(KvMasterExchangeItems offer, int count, int days = 0) =>
            exchange.Trade(After(server, days), new() { exchangeItemId = (int)offer.keyId, count = count });

        // Zero and negative counts are no trade, 29 costs more than the player has, and
        // int.MaxValue times a price would overflow an int if it were not computed in a wider type
        // or checked first.
        foreach (int count in new[] { 0, -1, 29, int.MaxValue }) Assert.Throws<Refusal>(() => Trade(endless, count));
        var song = offers.First(x => x.distItemType == "Song");
        server.Player.AddItem(song.srcItemId, song.srcQuantity);
        Trade(song, 1);
        Assert.Contains(song.distItemId, server.Player.ReleasedSongs);
        // Forgetting past trades rules out the count as the reason for the next refusal.
        server.Player.Trades.Clear();
        Assert.Throws<Refusal>(() => Trade(song, 1));
        Trade(daily, daily.maxExchangeCount);
        Assert.Throws<Refusal>(() => Trade(daily, 1));
        // The cap was used up today; a day later the count starts again and one more goes through.
        Trade(daily, 1, days: 1);
        // Only trades that went through are paid for. With a price of 10 and a cap of 3, 140 - 10
        // * 4 would leave 100.
        Assert.Equal(140 - daily.srcQuantity * (daily.maxExchangeCount + 1), server.Get<Wallet>().Held(server.Visit, "Item", 1001));
    });

    [Fact]
    public void Copies_of_a_card_are_for_sale_while_they_break_its_limit_with_those_that_wait_in_the_box() => Driver.WithCoins().Change(server =>
    {
        var exchange = server.Get<Exchange>();
        var offer = server.Rows<KvMasterExchangeItems>().First(x => x is { distItemType: "Card", srcItemId: 1000 });
        // The card is left two breaks short of its limit, so exactly two more copies are of use.
        server.Get<Collection>().Receive(server.Player, offer.distItemId, server.Now).limitBreakingsCount =
            server.Get<GameData>().Find<KvMasterCard>(offer.distItemId)!.limitBreakingsMaxCount - 2;
        // This copy was sent yesterday and has already run out. Were it counted among those that
        // wait, only one would be for sale in the first round.
        server.Player.Send("Card", offer.distItemId, 1, "too late", server.Now - Calendar.Day, keeps: 1);
        // Each copy bought waits in the box and is not yet used on the card, but still lowers the
        // number for sale: 2, 1, 0. In every round one more than that is refused, and the last
        // round only checks that nothing is left.
        for (int useful = 2; useful >= 0; useful--)
        {
            Assert.Equal(useful, exchange.Items(server.Visit, new() { listId = offer.listId }).exchangeItems
                .Single(x => x.id == (int)offer.keyId).availableCount);
            Assert.Throws<Refusal>(() => Trade(useful + 1));
            if (useful > 0) Trade(1);
        }

        void Trade(int count) => exchange.Trade(server.Visit, new() { exchangeItemId = (int)offer.keyId, count = count });
    });

    [Fact]
    public void Each_month_has_cards_of_its_own_which_cannot_be_had_in_another() => Driver.WithCoins().Change(server =>
    {
        var exchange = server.Get<Exchange>();
        // No month is longer than 31 days, so each step lands in a later month, and eleven steps,
        // 341 days, stay short of a year.
        var months = Enumerable.Range(0, 12).Select(month => After(server, 31 * month)).ToList();
        var cards = months.ConvertAll(visit => exchange.Items(visit, new() { listId = 1 }).exchangeItems.Select(x => x.id)
            .Where(id => server.Get<GameData>().Find<KvMasterExchangeItems>(id)!.distItemType == "Card").ToList());
        Assert.All(cards, offers => Assert.Equal(3, offers.Count));
        Assert.Distinct(cards.SelectMany(offers => offers));

        // Ample coins, so that the refusal below can only be due to the month.
        server.Player.AddItem(1001, 5000);
        Assert.Throws<Refusal>(() => exchange.Trade(months[1], new() { exchangeItemId = cards[0][0], count = 1 }));
        exchange.Trade(months[0], new() { exchangeItemId = cards[0][1], count = 3 });
        var copies = server.Player.Presents.FindLast(present => present.itemType == "Card")!;
        var card = Assert.Single(server.Get<Presents>().Receive(server.Visit, new() { presentUnlimitIds = [copies.id] }).user.cards);
        // Of three copies, the first becomes the card itself and the other two break its limit.
        Assert.Equal(2, card.limitBreakingsCount);
    });

    [Fact]
    public void A_drink_is_kept_by_who_is_full_and_all_others_add_to_what_is_there() => Driver.Start().Change(server =>
    {
        const int Meal = 2002, Sweet = 2011, Tin = 2012;
        var items = server.Get<Items>();
        // Adds the items to the bag first and then uses that whole quantity, so a refusal is never
        // for want of the item.
        KvResponseStatusPoints Use(int item, int quantity = 1) =>
            items.Use(server.Visit, new() { userItemId = server.Player.AddItem(item, quantity).id, quantity = quantity }).user;
        // Nothing has been spent yet, so both gauges are full and neither item may be used up.
        foreach (int whole in new[] { Meal, Tin }) Assert.Throws<Refusal>(() => Use(whole));

        server.Get<Stamina>().TakeLp(server.Player, 4, server.Now);
        // The elements are evaluated from left to right, each on top of the one before: two sweets
        // raise 6 to 8, and the refill adds 3 more instead of setting a fixed value.
        Assert.Equal([6, 8, 11], [Use(Tin).lp, Use(Sweet, 2).lp, items.RefillLp(server.Visit).user.lp]);
        int full = server.Player.Ap.Value;
        // A refill is allowed even with a full gauge and adds a whole one, so the value doubles.
        Assert.Equal(2 * full, items.RefillAp(server.Visit).user.ap);
    });

    [Fact]
    public void Stubs_become_coins_only_when_their_gacha_is_over() => Driver.WithCoins().Change(server =>
    {
        int Converted(int days) => server.Get<Exchange>().Convert(After(server, days)).convertedCoins.Sum(x => x.quantity);
        // Today and tomorrow the gacha still runs, so nothing is converted. On day 7 the stubs
        // turn into 160 coins, and the second try on that day finds none left.
        Assert.Equal([0, 0, 160, 0], new[] { 0, 1, 7, 7 }.Select(Converted));
        Assert.Equal(160, server.Player.Presents.Where(present => present.itemId == 1001).Sum(present => present.quantity));
    });
}
