/*
 * Covers the home screen: which lines an idol may say, how the ring of idols turns, how a broken
 * live is taken up again, and what the badge, balloon and banners announce. Most tests prepare the
 * player on the server, let the driver load home and then read the screen. The choice of lines is
 * checked by asking the client's own selection manager, and the order of banners by asking the
 * server's Desk for visits at different times.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Cast;
using Troupe.World.Events;
using Troupe.World.Gachas;
using Troupe.World.Parties;
using Troupe.World.Vote;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.HomeTests;

/// <summary>The idols of the home screen, what they say when, and the live that waits there.</summary>
public sealed class HomeTests : GameTest
{
    /// <summary>The rare card of the idol whose birthday is the calendar's moment of that name.</summary>
    private const int Card = 16;

    private int Shown => KvScreenMyPage.I!.charaInertList.GetCurrentItemIndex();

    /// <summary>
    /// With a single idol seated no partner can take part in the talk, so each line shown is hers.
    /// Trust is given to all idols alike.
    /// </summary>
    private void StartAlone(string at = Calendar.Ordinary, int trust = 0) => Driver.Start(at: at, prepare: server =>
    {
        HomeScenarios.Seat(server, Card);
        server.Player.Idols.ForEach(idol => idol.exp = trust);
    }).Wait(0.5);

    /// <summary>The titles of all lines that she may say now.</summary>
    private static List<string> Eligible()
    {
        var cards = KvScreenMyPage.I!.GetMyDeskCards();
        var manager = new KvScreenMyPageCutinSelectManager(cards);
        // Each call is told the ids found so far and has to give another line. The loop ends when
        // none is left and null comes back, so a random choice still yields the complete list.
        var found = new List<KvMasterSpeaks>();
        while (manager.CalcSingleSpeak(cards[0], found.ConvertAll(speak => (int)speak.keyId)) is { } next) found.Add(next);
        return found.ConvertAll(speak => speak.title);
    }

    [Fact]
    public void A_touch_of_the_idol_changes_nothing_while_all_is_shown()
    {
        StartAlone();
        string line = Driver.TextOf("V_MESSAGE");
        Driver.TapAt(667, 400).Wait(1).Expect("btnMenu", 0);
        Assert.Equal(line, Driver.TextOf("V_MESSAGE"));
    }

    /// <summary>
    /// The first string holds titles that must be among the lines, the second those that must not.
    /// Half an hour makes the difference between night and morning: 05:00 is morning, 04:30 is
    /// still deep night.
    /// </summary>
    [Theory]
    [InlineData("2027-01-20 05:00", "冬 朝", "春 真夜中 お誕生日 ひさしぶり また会えた ないしょの本音")]
    [InlineData("2027-03-01 04:30", "春 真夜中", "冬 朝")]
    [InlineData("birthday", "お誕生日 昼", "夜")]
    public void Lines_fit_the_hour_the_season_and_the_day(string at, string fitting, string others)
    {
        StartAlone(at);
        Assert.Superset(fitting.Split(' ').ToHashSet(), Eligible().ToHashSet());
        Assert.Empty(Eligible().Intersect(others.Split(' ')));
    }

    [Fact]
    public void Lines_know_of_trust_of_visits_and_of_absence()
    {
        StartAlone(trust: 100_000);
        // Two restarts on the same day make her a returning visitor, which opens the line for
        // seeing her again.
        Driver.Restart().GoHome().Restart().GoHome();
        Assert.Superset(new HashSet<string> { "ないしょの本音", "とっておき", "また会えた" }, Eligible().ToHashSet());

        // Three days away swap that line for the one about a long absence, and opening home once
        // more does not use it up.
        Driver.Pass(TimeSpan.FromDays(3)).Restart().GoHome().Open(MY_PAGE);
        Assert.Contains("ひさしぶり", Eligible());
        Assert.DoesNotContain("また会えた", Eligible());
    }

    [Fact]
    public void A_card_without_a_line_stands_there_without_a_bubble()
    {
        StartAlone();
        // An end of 0 puts all lines out of date, so the selection finds nothing for any idol. The
        // screen must cope without a bubble and without writing to the log.
        foreach (var speak in KvMasterManager.GetMasterData<KvMasterSpeaks>().Values) speak.endAt = 0;
        Driver.Open(MY_PAGE).TapAt(667, 400).Drag("charaInertList", 300, 0).Wait(1).Expect("charaImage").ExpectNo("V_MESSAGE", 0);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Partners_speak_in_the_order_of_their_talk()
    {
        Driver.Start(prepare: server => HomeScenarios.Seat(server, [.. Roster.Unit(1).Members.Select(idol => idol.Cards.First().Id)]))
            .FindTalk(2);
        // Turning away and back makes the talk begin anew, so that its first line can still be
        // heard.
        Driver.Tap("btnNEXT").Wait(0.6).Touch("btnPREV").Wait(0.6);
        var group = KvScreenMyPage.I!.GetCutinDataList()[Shown];
        // The main idol's line may stand anywhere in the talk, so it is sorted in with the
        // partners' by talkOrder. Waiting for one cue after the other fails if a line is skipped
        // or comes too early.
        foreach (var cut in group.subCutData.Append(group.mainCutData).OrderBy(cut => cut.talkOrder))
            Driver.Until(() =>
                KvAudioManager.I!.sourceVOICE is { IsPlayingVoice: true } voice && voice.cueName == cut.characterWord!.cueName, 10);
    }

    [Fact]
    public void Swipes_turn_the_ring_but_not_those_on_a_button_or_the_banner()
    {
        Driver.Start();
        int first = Shown;
        Driver.Drag("btnFriend", 300, 0).Drag("gloabalBannerParent", 150, 0).Wait(0.6);
        Assert.Equal(first, Shown);
        Driver.Drag("charaInertList", 200, 0).Wait(0.6);
        // A ring of five: four steps forward are one step back, so from 0 it goes to 4.
        Assert.Equal((first + 4) % 5, Shown);
        // Only 60 wide, but flung, so the speed turns the ring forward to where it began.
        Driver.Drag("charaInertList", -60, 0, flings: true).Wait(0.6);
        Assert.Equal(first, Shown);
    }

    [Fact]
    public void At_rest_it_makes_no_garbage()
    {
        Driver.Start(Who.Veteran).Wait(20);
        AssertNoGarbage(() => Step(10));
    }

    [Fact]
    public void A_live_that_was_broken_off_waits_until_it_goes_on_or_is_given_up_by_the_button_that_says_so()
    {
        // Asks the server, since the dialog on the screen says nothing about whether the live is
        // still kept.
        int Open() => Driver.Ask(server => server.Player.OpenLives.Count);
        // Leaving the dialog by the back key decides nothing, and the live is offered again after
        // the next restart.
        Driver.Start().BreakOffLive().Rest().Tap("closeButton").Restart().Expect("DialogLiveResume").Rest().Back();
        Assert.Equal(1, Open());
        Driver.Restart().Expect("live/restart_btn").Rest().Touch("live/restart_btn").UntilSong();
        Assert.Equal(1, Open());
        Driver.Restart().Expect("live/stop_btn").Rest().Tap("live/stop_btn");
        Assert.Equal(0, Open());
    }

    /// <summary>
    /// The balloon promises the stubs until Monday, and the chosen date is the Sunday before.
    /// </summary>
    [Fact]
    public void On_the_last_day_of_a_round_the_balloon_over_the_scout_names_the_stubs_and_leads_there() => Driver
        .Start(at: "2026-09-13 16:00", prepare: server => server.Player.AddItem(GachaProgramme.Stub, 3)).Tap("半券は月曜まで")
        .Expect("ScreenGasha");

    /// <summary>The rank of an event that is over, the old coins and the day's login all bring some while home loads.</summary>
    [Fact]
    public void The_badge_counts_every_present_that_waits()
    {
        Driver.Start(Who.Veteran, "marathon-awards", server =>
        {
            MarathonScenarios.TookPart(12_000)(server);
            server.Player.AddItem((int)KvDef.eITEM_TYPE.PREMIUM_COIN, 3);
            server.Player.PremiumCoinRound = 0;
            server.Player.Missions.Clear();
            server.Get<Server.Missions>().Report(server.Visit, Deed.Login, 2);
            // Sets the last attendance back by a day, so that loading home counts as a new day's
            // login.
            server.Player.AttendedDay--;
            server.Player.Presents.Clear();
            // Sent a day ago with a short time to keep, so it has run out. A badge that counted it
            // would differ from the list of presents.
            server.Player.Send("Item", 2001, 1, "too late", server.Now - Calendar.Day, keeps: 1);
        });
        int waiting = Driver.Ask(server => server.Get<Server.Presents>().List(server.Visit).presents.Count);
        // Below 100 the badge can be compared with the bare number.
        Assert.InRange(waiting, 4, 99);
        Assert.Equal($"{waiting}", Driver.TextOf("newPresentIconParent"));
    }

    [Fact]
    public void The_event_and_the_vote_are_advertised_first_until_she_has_been_there_today_and_awards_until_she_has_seen_them() =>
        Driver.Start().Change(server =>
        {
            var today = server.Visit;
            var past = Holding.At(today.Now).Previous;
            // Points in the round before make her a participant with awards to see.
            server.Player.Events[past.Id] = new() { Round = past.Round.Number, Points = 100 };
            string running = Holding.At(today.Now).Link;
            List<string> Links(Visit visit) => server.Get<Home>().Desk(visit).banners.ConvertAll(banner => banner.linkTo);
            Assert.Equal([running, past.Link, Poll.Link], Links(today).Take(3));

            // Asking for the awards alone leaves the banner in front; only entering the old event
            // takes it away.
            server.Get<EventDoors>().Awards(today, new() { marathonId = past.Id });
            Assert.Equal([running, past.Link, Poll.Link], Links(today).Take(3));
            server.Get<EventDoors>().Enter(today, new() { marathonId = past.Id });
            server.Get<EventDoors>().Enter(today, new() { marathonId = Holding.At(today.Now).Id });
            Assert.Equal([Poll.Link, Party.Link, running], Links(today).Take(3));
            // A day later the running event leads again, because its visit counts for one day
            // only. The past event stays away, as its awards have been seen.
            Assert.Equal([running, Poll.Link, Party.Link], Links(today with { Now = today.Now + Calendar.Day }).Take(3));
        });
}
