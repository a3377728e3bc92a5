/*
 * Checks login bonuses, new cards and greetings in two ways: through the client, with lost
 * answers, kills and moved clocks, and by calling DailyWelcome on the server with a copied Visit
 * whose Now is set to another day. The copy still refers to the same player, so what one call
 * grants is known to the next, and the order of calls within a test matters. Presents and stamps
 * are counted on the server through Ask, not read off the screen.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using static Troupe.Client.KvResponseLoginBonuses;

namespace Troupe.Tests.HomeTests;

/// <summary>Each bonus is granted once, and each greeting shown once, whatever happens in between.</summary>
public sealed class WelcomeTests : GameTest
{
    /// <summary>
    /// Goes by the exact message of the daily bonus, so presents from other sources do not disturb
    /// the count.
    /// </summary>
    private int DailyPresents => Driver.Ask(server => server.Player.Presents.Count(present => present.message == "ログインボーナス"));

    [Theory, InlineData("retry"), InlineData("kill at the error"), InlineData("kill at the stamp")]
    public void A_lost_answer_or_a_kill_neither_loses_nor_doubles_a_bonus(string mishap)
    {
        // Two of the three cases lose the answer and meet the error; the third gets its answer and
        // is killed while the stamp is showing.
        if (mishap != "kill at the stamp") Driver.LoseAnswer(KvAPIDef.eAPITYPE.LOGIN_BONUS);
        Driver.Arrive();
        if (mishap == "retry") Driver.Tap("common/retry");
        if (mishap != "kill at the error") Driver.Expect("DialogRewardSingle");
        // After a kill the greeting had not been seen to its end, so it has to come again,
        // although the bonus itself must not.
        if (mishap != "retry") Driver.Restart().Expect("ScreenEventStartEffect");
        Driver.GoHome();
        Assert.Equal(1, DailyPresents);

        // By now all has been seen: home comes up directly, and the wait gives a late dialog time
        // to betray itself.
        Driver.Restart().Expect("ScreenMyPage", 0).Wait(2);
        Assert.False(KvUIManager.IsDialogExistOnScreen());
        Assert.Equal(1, DailyPresents);
    }

    [Fact]
    public void The_turn_of_the_day_brings_the_next_welcome()
    {
        // The wait carries the clock over the turn of the day while she is at home. The next touch
        // then sends her to the title in place of the menu, and the new login brings the welcome.
        Driver.Start(at: "turn-of-day").Wait(61).Touch("btnMenu").Tap("common/go_to_title").LogIn().GoHome();
        Assert.Equal(1, DailyPresents);
        Assert.Equal(2, Driver.Ask(server => server.Player.DailyStamps));
    }

    [Fact]
    public void A_login_while_the_clock_was_ahead_takes_nothing_from_the_days_after_it()
    {
        // The clock goes 366 days ahead and later 364 back, so the second login falls two days
        // after the start but long before the first login's date.
        Driver.Start().Sleep(TimeSpan.FromDays(366)).LogIn().GoHome();
        int before = Driver.Ask(server => server.Player.DailyStamps);
        Driver.Sleep(-TimeSpan.FromDays(364)).LogIn().GoHome();
        // A last login that lies in the future must not block this day's stamp.
        Assert.Equal(before + 1, Driver.Ask(server => server.Player.DailyStamps));
        // The remembered day has to follow the clock back; if it stayed a year ahead, the days
        // until then would count as served.
        Assert.True(Driver.Ask(server => server.Player.GratuitiesReceivedOn == Calendar.Days.At(server.Now).Number));
    }

    /// <summary>As in a save from before the cards brought any.</summary>
    [Fact]
    public void A_login_hands_over_the_dresses_that_her_cards_did_not_bring_yet()
    {
        // Start gives her cards and idols first; then the dresses are emptied, so only the login
        // after the restart can have filled them again.
        Driver.Start().Change(server => server.Player.Idols.ForEach(idol => idol.liveCostumes = [])).Restart();
        Assert.All(Driver.Ask(server => server.Player.Idols), idol => Assert.NotEmpty(idol.liveCostumes));
    }

    [Fact]
    public void Cards_are_new_once_though_their_gacha_comes_round()
    {
        Driver.Start();
        // Asks on 200 days in a row and strings the answers together, so a card told of on two
        // days would appear twice.
        var shown = Driver.Ask(server => Enumerable.Range(0, 200).SelectMany(day =>
            server.Get<DailyWelcome>().NewCards(server.Visit with { Now = server.Now + day * Calendar.Day }).promotions).ToList());
        // At least two cards must turn up, or the check for doubles below would pass on an empty
        // list.
        Assert.InRange(shown.Count, 2, 20);
        Assert.Equal(shown.DistinctBy(promotion => promotion.id), shown);
    }

    [Fact]
    public void Cards_fill_up_end_and_begin_again_by_the_calendar()
    {
        Driver.Start();
        // The first day is one on which a new event card begins and a comeback card is due, as the
        // 1 at the head of both rows below shows.
        long first = Calendar.Bonuses.At(Calendar.Moment(Calendar.Ordinary).ToUnixTimeSeconds()).End + 4 * Calendar.Week;
        var days = Driver.Ask(server => Enumerable.Range(0, 15).Select(day =>
            server.Get<DailyWelcome>().Bonuses(server.Visit with { Now = first + day * Calendar.Day }).loginBonuses).ToList());
        // A 0 stands for a day on which no card of that type was shown.
        IEnumerable<int> Stamps(string type) =>
            days.Select(day => day.Find(bonus => bonus.type == type)?.stampCard.currentStampNumber ?? 0);

        // The normal card goes on from a stamp she already has, hence the 2, and begins again
        // after its seventh.
        Assert.Equal([2, 3, 4, 5, 6, 7, 1, 2, 3, 4, 5, 6, 7, 1, 2], Stamps(c_NORMAL));
        // The event card follows its period and not her logins: one ends after 10 days, the next
        // after 4, and a third begins on the last day.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 1, 2, 3, 4, 1], Stamps(c_EVENT));
        // The comeback card lasts seven days and is then gone.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 0, 0, 0, 0, 0, 0, 0, 0], Stamps(c_COMEBACK));
        Assert.Equal(4, days.Count(day => day.Exists(bonus => bonus.type == c_TEMPORARY)));

        // Stamps count from 1 and items from 0, so stamp 3 pays items[2]. Cards without items are
        // left out, since they have nothing to index.
        Assert.All(days.SelectMany(day => day).Where(bonus => bonus.stampCard.items.Count > 0), bonus =>
            Assert.Equal(bonus.stampCard.items[bonus.stampCard.currentStampNumber - 1], Assert.Single(bonus.receivedItems)));

        // Asks for the same birthday each time. Only a bonus that hands something over counts, so
        // one that is merely shown again gives 0.
        int GiftsOfBirthday() => Driver.Ask(server =>
            server.Get<DailyWelcome>().Bonuses(server.Visit with { Now = Calendar.Moments["birthday"] }).loginBonuses
                .Count(bonus => bonus is { type: c_BIRTHDAY, receivedItems.Count: > 0 }));
        // The tuple is evaluated from left to right: the first call takes the gift and the second
        // finds it taken.
        Assert.Equal((1, 0), (GiftsOfBirthday(), GiftsOfBirthday()));
    }

    /// <summary>The client marks the shelf as soon as it is told of a card.</summary>
    [Fact]
    public void A_birthdays_card_is_on_its_shelf_when_it_is_told_of_and_is_told_of_once() => Driver.Start().Change(server =>
    {
        long day = Calendar.Moments["birthday"];
        // Picks the ids of the memorial cards out of all that was received at the given moment.
        List<int> CardsToldOf(long now) => [.. server.Get<DailyWelcome>().Bonuses(server.Visit with { Now = now }).loginBonuses
            .SelectMany(bonus => bonus.receivedItems).Where(item => item.itemType == Keepsake.ItemType).Select(item => item.itemId)];
        int card = Assert.Single(CardsToldOf(day));
        Assert.Contains(card, server.Player.MemorialCards.Keys);
        // The card goes straight to the shelf; if it lay in the present box too, she could receive
        // it twice.
        Assert.DoesNotContain(server.Player.Presents, present => present.itemType == Keepsake.ItemType);
        // The same birthday a year later must not tell of the card again.
        Assert.Empty(CardsToldOf(Calendar.Moment("birthday").AddYears(1).ToUnixTimeSeconds()));
    });

    /// <summary>
    /// The restart comes at the first reward, before the birthday's own greeting. The server has
    /// granted the card by then, so the mark on the button has to come from what it holds.
    /// </summary>
    [Fact]
    public void A_birthdays_card_is_marked_for_who_leaves_before_the_birthday_shows() => Driver.Arrive(at: "birthday")
        .Expect("DialogRewardSingle").Restart().GoHome().Tap("btnMenu").Expect("memorialCardBtn > new");

    [Fact]
    public void A_welcome_with_nothing_in_it_and_a_link_that_leads_nowhere_still_end_at_home()
    {
        // This bonus has a type but neither stamps nor items, and the screen must pass over it and
        // reach home.
        Driver.Start().Open(KvScreenDef.eSCREENPATHTYPE.LOGIN_BONUS,
            () => KvScreenLoginBonus.SetReceiveLogInBonusData(new() { loginBonuses = [new() { type = c_NORMAL }] })).Expect("ScreenMyPage")
                .Rest();
        Driver.Open(KvScreenDef.eSCREENPATHTYPE.NEW_CARD).Expect("ScreenMyPage").Rest();
        // The link names no known place, so the dialog may not offer its button, and below the
        // recommendation is not chosen for display at all.
        var odd = new KvResponseRecommendation { id = 7, imagePath = Greetings.ManagerName, buttonType = 3, linkTo = "nowhere" };
        Driver.Open(KvDialogDef.eDIALOGPATHTYPE.RECOMMEND, () => KvDialogRecommend.SetInputParameter(odd, null, null))
            .ExpectNo("reqScreenButton", 0);
        Assert.False(KvDialogRecommend.ShouldDisplayRecommendDialog(out _, [odd]));
        Assert.Empty(Logged);
    }
}
