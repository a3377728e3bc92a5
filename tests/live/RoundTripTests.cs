/*
 * Plays whole round trips: from home, agency, quest or event into a song, and out of it by
 * finishing, giving up, putting off, being killed or losing an answer. Each test is one chain of
 * Driver calls, in which the order of taps is the player's path and an Expect holds the chain
 * until the named thing is there. What the server keeps, such as open lives, points and cleared
 * quests, is then compared with the client's caches. StartQuestLive is the common way into a
 * quest's song, and AssertClientHasWhatServerHas the common check at the end.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvAPIDef.eAPITYPE;
using static Troupe.Client.ZrDef;
using ScreenKind = Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.LiveTests;

/// <summary>Lives as a player comes to them and leaves them: by the screens before and after.</summary>
public sealed class RoundTripTests : GameTest
{
    /// <summary>
    /// The first guest in the list; tapping it leads on to the screen with the decks and the start
    /// button.
    /// </summary>
    private const string Guest = "KvScreenFriendSelectScrollItem[0]";

    [Fact]
    public void An_agency_live_is_played_by_the_edited_deck_and_ends_at_the_same_song_with_its_new_record()
    {
        // The deck is changed on the way: tab1 picks another one and buttonRecommend fills it, so
        // the live has to be opened with that deck and not with the first.
        Driver.Start(Who.Veteran).OpenAgency().Tap("buttonNext", "regular").Download()
            .Tap("buttonLive", Guest, "tab1", "buttonRecommend").Touch("buttonLiveStart").UntilSong();
        // Index 1 is the deck behind tab1.
        var shown = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.ZorviLive)[1];
        Assert.Equal(shown.id, Driver.Ask(server => server.Player.OpenLives.Single().DeckId));
        Driver.PlaySong().PassResult();

        // One tap on buttonNext led to song 2, so the list must stand there again after the
        // result, with the new rank on its chart.
        var song = KvMusicSelect.I!.GetCurrentSong()!;
        var type = KvMusicSelect.I.GetCurrentPlayType();
        Assert.Equal((2, eDIFFICULTY.REGULAR, eRANK_TYPE.RANK_SS),
            (song.sSongID, type.GetDifficulty(), song.FindChart(type)!.GetClearRank()));
        Assert.True(song.pJacketSprite != null && song.pJacketSprite.Texture != null && song.pBackgroundSprite!.Texture != null);
        AssertClientHasWhatServerHas();
        // A second start from the same screen shows that nothing of the first live is in its way.
        Driver.Tap("buttonLive", Guest).Touch("buttonLiveStart").PlayUntil(5);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_quests_live_clears_the_quest_and_leaves_both_sides_with_the_same_trust_and_bonds()
    {
        StartQuestLive().PlaySong().PassResult();
        // Single throws unless exactly one quest is cleared, so clearing it twice fails here as
        // well. A QuestId of 0 means that no quest is running.
        Assert.Equal((1, 0), Driver.Ask(server => (server.Player.ClearedQuests.Single(), server.Player.QuestId)));
        // The run kept on the device has to go with the quest, or it could be taken up again.
        Assert.Null(KvScreenWorkGroup.LoadInputParamByLocal());
        AssertClientHasWhatServerHas();
        Assert.Empty(Logged);
    }

    [Fact]
    public void Who_leaves_a_quests_live_for_later_has_the_trust_and_bonds_of_its_weeks()
    {
        // The others work together, so whoever is chosen works alone in the first week, and trusts her producer more.
        Driver.Start().SaveWorkedRun(1, WorkScenarios.Week([0, 0, 0, 4]))
            .Open(ScreenKind.LIVE_TOP).Back().Tap("buttonBackToMyDesk").GoHome();
        // If all trust were still zero, the comparison below would pass without showing anything.
        Assert.Contains(Driver.Ask(server => server.Player.Idols), idol => idol.exp > 0);
        AssertClientHasWhatServerHas();
    }

    [Fact]
    public void Giving_up_a_quests_live_ends_the_quest_on_both_sides()
    {
        // Back opens the pause dialog, whose btnRetire asks once more before the live is given up.
        StartQuestLive().PlayUntil(5).Back().Tap("btnRetire", "DialogPauseLiveExitConfirmNew > btnRetire").Expect("btnProduce");
        Assert.Equal((0, 0), Driver.Ask(server => (server.Player.OpenLives.Count, server.Player.QuestId)));
        Assert.Null(KvScreenWorkGroup.LoadInputParamByLocal());
        // The song's saved state must be gone too, so that it is not offered at the next start.
        Assert.False(File.Exists(GetSerializePath()));
    }

    [Theory, InlineData("LIVE_TOP", "btnLiveSetting"), InlineData("MENU", "liveOptionBtn")]
    public void A_practice_and_a_measurement_lead_back_to_the_screen_whose_settings_began_them(string screen, string button)
    {
        var kind = Enum.Parse<ScreenKind>(screen);
        // The first Back comes on the second page of the demo dialog and must turn it to 1/2
        // without opening the pause. Only after the dialog is skipped and the song runs does Back
        // lead to btnRetire.
        Driver.Start().SaveWorkedRun().Open(kind).Tap(button).Touch("buttonGotoPracticeLive").Expect("pDemoDialog")
            .Tap("pDemoDialogNextButton").Back().Expect("1/2").ExpectNo("btnRetire", 0).Touch("pDemoDialogSkipButton").Wait(3.5).Back()
            .Tap("btnRetire").Expect("DialogLiveSetting").Rest().Tap("buttonShowTimingAdjustment").Back().Expect("DialogSetTiming");
        Assert.Equal(kind, KvUIManager.GetCurrentScreenPathType());
        // The screen is left and entered again on the way, yet the finished work may be reported
        // once at most.
        Assert.InRange(Driver.Calls.Count(call => call == WORK_END), 0, 1);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_back_from_a_practice_or_the_shop_starts_the_song_that_she_had_chosen(bool isOfEvent)
    {
        if (isOfEvent) Driver.StartInEvent(prepare: MarathonScenarios.ReachLive).VisitEvent().Tap("eventLiveButton");
        else Driver.Start().SaveWorkedRun().Open(ScreenKind.LIVE_TOP);
        // Two songs on and another chart: a return to the default choice would then differ from
        // what was chosen.
        Driver.Tap("buttonNext", "buttonNext", "regular");
        var chosen = Choice();
        Driver.Tap(isOfEvent ? "liveSettingButton" : "btnLiveSetting").Touch("buttonGotoPracticeLive").Expect("pDemoDialog")
            .Touch("pDemoDialogSkipButton").Wait(3.5).Back().Tap("btnRetire").Expect("DialogLiveSetting").Rest();
        // The practice plays a song of its own, which must not replace the choice.
        Assert.Equal(chosen, Choice());
        Driver.Tap("buttonClose", "buttonPurchaseStone").Expect("ScreenPurchaseShop").Rest().Back()
            .Expect(isOfEvent ? "ScreenMarathonEventLiveTop" : "ScreenLiveTop").Rest();
        Assert.Equal(chosen, Choice());

        // Song and chart as a tuple, which compares by value, so a list that was built anew still
        // counts as the same choice.
        static (int, eDIFFICULTY) Choice() =>
            (KvMusicSelect.I!.GetCurrentSong()!.sSongID, KvMusicSelect.I.GetCurrentPlayType().GetDifficulty());
    }

    [Fact]
    public void Work_beyond_full_motivation_does_not_count_in_a_live()
    {
        Driver.Start().SaveWorkedRun();
        // 130 is more than full; the highest value handed to the live must be exactly 100.
        KvScreenWorkGroup.LoadIdolModelsByLocal()![0].GetMotivation().Set(130);
        Assert.Equal(100, KvDef.MakeMotivationDict(null).Values.Max());
    }

    [Fact]
    public void A_measurement_that_ends_at_the_title_brings_no_settings_back()
    {
        // The measurement was begun from the settings and would normally lead back to them. Here
        // it ends with Kill and a new login, so the way back must be forgotten and the agency must
        // open without a dialog.
        Driver.Start().OpenAgency().Tap("buttonLiveSetting", "buttonShowTimingAdjustment").Kill().LogIn().GoHome().Tap("btnZorviLive")
            .Expect("ScreenZorviLiveGroup");
        Assert.False(KvUIManager.IsDialogExistOnScreen());
    }

    [Fact]
    public void A_start_whose_answer_is_lost_costs_one_point()
    {
        int points = Driver.Start().Ask(server => server.Player.Lp.Value);
        // The server has taken the point when its answer gets lost. The retry must find that live
        // instead of paying again, and the client must arrive at the same number.
        Driver.OpenAgency().Download().Tap("buttonLive", Guest).LoseAnswer(ZORVI_LIVE_START).Touch("buttonLiveStart")
            .Expect("common/retry").Wait(1).Touch("common/retry").UntilSong();
        Assert.Equal((points - 1, points - 1), (Driver.Ask(server => server.Player.Lp.Value), KvUserData.GetUserDataCommon().Lp.Value));
    }

    /// <summary>
    /// The refusal's own text has to appear, and after cancelling, a second start on the same path
    /// must reach the song.
    /// </summary>
    [Fact]
    public void A_start_that_is_refused_leads_back_to_a_screen_that_works() => Driver.Start()
        .OpenAgency().Download().Tap("buttonLive", Guest)
        .Refuse(ZORVI_LIVE_START, new Refusal(400, KvAPIManager.c_ERROR_ACTION_CANCEL, "だめです")).Touch("buttonLiveStart")
        .Expect("だめです").Wait(1).Tap("common/cancel_button").GoHome()
        .OpenAgency().Tap("buttonLive", Guest).Touch("buttonLiveStart").UntilSong();

    [Fact]
    public void A_song_that_is_killed_at_its_very_end_is_not_lost()
    {
        Driver.Start().RequestSong(1, eDIFFICULTY.DEBUT).PlayUntil(5).Expect("pLiveSuccess", 150).Wait(0.5);
        // Read before the kill, since the resumed song has to arrive at the same score.
        int score = ZethRhythmManager.I!.pTheModel.sTotalScore;
        Driver.Kill().LogIn(ScreenKind.BLANK).RequestSong(1, eDIFFICULTY.DEBUT, resumes: true).UntilSong().Expect("DialogPauseLiveNew");
        // The resumed song has no notes left to play, so the score can come only from what was
        // saved.
        Assert.True(ZethRhythmManager.IsNotesEnd());
        Driver.Tap("btnClose").PlaySong().Expect("buttonOK");
        Assert.Equal(score, KvScreenRhythmResultGroup.I!.GetRhythmParams().sTotalScore);
    }

    [Fact]
    public void Home_offers_a_killed_agency_live_and_it_goes_on_with_its_guest_to_one_result()
    {
        Driver.Start(Who.Veteran).OpenAgency().Tap("buttonNext").Download()
            .Tap("buttonLive", Guest).Touch("buttonLiveStart").PlayUntil(60);
        // Points and the open live are taken together: resuming must neither cost a point nor open
        // another live.
        var before = Driver.Ask(server => (server.Player.Lp.Value, server.Player.OpenLives.Single()));
        Driver.Restart().Expect("DialogLiveResume").Rest().Touch("live/restart_btn").UntilSong().Expect("DialogPauseLiveNew");
        // The kill at 60 comes without a pause, so the saved place may lie somewhat earlier, but
        // neither near the start nor after the kill.
        Assert.InRange(Driver.SongTime, 20, 60);
        Assert.Equal(before, Driver.Ask(server => (server.Player.Lp.Value, server.Player.OpenLives.Single())));
        Driver.Tap("btnClose").PlaySong().PassResult();
        Assert.Equal(2, KvMusicSelect.I!.GetCurrentSong()!.sSongID);
        AssertClientHasWhatServerHas();
    }

    [Fact]
    public void A_live_that_was_put_off_keeps_its_place_while_others_are_watched_practised_and_tried()
    {
        Driver.Start().OpenAgency().Download().Tap("buttonLive", Guest).Touch("buttonLiveStart").PlayUntil(14).Back();
        // Back has paused the song, so place and score stand still and can be compared exactly
        // after the resume.
        var (second, score) = (Driver.SongTime, ZethRhythmManager.I!.pTheModel.sTotalScore);
        // Between putting off and resuming come a video, a practice and a trial from the timing
        // dialog. Each starts a song and is given up, and none may overwrite or delete the saved
        // place of the real live.
        Driver.Restart().Expect("DialogLiveResume").Rest().Tap("closeButton").CloseDialogs()
            .OpenAgency().Tap("video", "buttonLive").Touch("buttonLiveStart").UntilSong().Wait(20).Back().Tap("btnRetire")
            .Tap("buttonLiveSetting").Touch("buttonGotoPracticeLive").Expect("pDemoDialog").Touch("pDemoDialogSkipButton").Wait(8)
            .Back().Tap("btnRetire")
            .Tap("buttonShowTimingAdjustment").Back().Expect("DialogSetTiming").Rest()
            .Touch("btnToLive").UntilSong().Wait(3).Back().Tap("btnRetire").Expect("DialogSetTiming")
            .Restart().Expect("DialogLiveResume").Rest().Touch("live/restart_btn").UntilSong().Expect("DialogPauseLiveNew");
        Assert.Equal(second, Driver.SongTime, 0.1);
        Assert.Equal(score, ZethRhythmManager.I!.pTheModel.sTotalScore);
    }

    [Fact]
    public void An_agency_live_that_was_put_off_has_paid_for_the_one_that_takes_its_place()
    {
        // Two lives are started but one point is gone at the end: the second start uses what the
        // first, unfinished one has paid.
        int before = Driver.Start().Ask(server => server.Player.Lp.Value);
        Driver.BreakOffLive().Rest().Tap("closeButton").CloseDialogs().OpenAgency().Tap("buttonNext").Download()
            .Tap("buttonLive", Guest).Touch("buttonLiveStart").UntilSong();
        Assert.Equal((before - 1, before - 1), (Driver.Ask(server => server.Player.Lp.Value), KvUserData.GetUserDataCommon().Lp.Value));
    }

    [Fact]
    public void Home_offers_a_killed_quests_live_and_it_goes_on_to_its_story_even_if_the_question_of_voices_is_closed()
    {
        // Back closes the question about voices without an answer, and the story screen must still
        // follow.
        StartQuestLive().PlayUntil(10).Restart().Expect("DialogLiveResume").Rest().Touch("live/restart_btn").PlaySong()
            .PassResult().Expect("DialogConfirmVoiceDownload").Back().Expect("ScreenCharageki").GoHome();
        Assert.Equal((1, 0), Driver.Ask(server => (server.Player.ClearedQuests.Single(), server.Player.QuestId)));
        AssertClientHasWhatServerHas();
    }

    [Fact]
    public void A_quests_live_that_is_put_off_keeps_its_weeks_and_takes_up_no_other_song()
    {
        // The quest's live is put off, an agency live is played to 30 and stopped for good, and
        // the next start must offer the quest's live again.
        StartQuestLive().PlayUntil(10).Restart().Expect("DialogLiveResume").Rest().Tap("closeButton").CloseDialogs()
            .OpenAgency().Download().Tap("buttonLive", Guest).Touch("buttonLiveStart").PlayUntil(30)
            .Restart().Expect("DialogLiveResume").Rest().Tap("live/stop_btn")
            .Restart().Expect("DialogLiveResume").Rest().Touch("live/restart_btn").UntilSong();
        // The quest's song begins from its start: a time near 30 would mean that it had taken over
        // the place of the agency live. The lower bound is negative because the time runs from
        // below zero before the song sets in.
        Assert.InRange(Driver.SongTime, -1, 5);
        Driver.PlaySong().PassResult();
        Assert.Single(Driver.Ask(server => server.Player.ClearedQuests));
        AssertClientHasWhatServerHas();
    }

    [Fact]
    public void A_quest_that_is_killed_while_its_result_loads_is_cleared_once_and_offered_no_more()
    {
        StartQuestLive().LoseAnswer(LIVE_ENDING).PlaySong().Expect("common/retry");
        // Nobody knows yet whether the server has heard of it.
        Assert.True(File.Exists(GetSerializePath()));
        // After the restart the game must settle with the server by itself: the quest counts once,
        // no live stays open, and home is reached without an offer to resume.
        Driver.Restart().GoHome();
        Assert.Equal((1, 0), Driver.Ask(server => (server.Player.ClearedQuests.Single(), server.Player.OpenLives.Count)));
        Driver.OpenQuests().Expect("湯気のむこうの拍手");
        AssertClientHasWhatServerHas();
    }

    [Fact]
    public void Without_live_points_the_start_offers_a_refill_and_begins_only_after_it()
    {
        // Taking 6 leaves the player without points, so the first press on buttonLiveStart brings
        // the refill instead of the song.
        Driver.Start(prepare: server => server.Get<Stamina>().TakeLp(server.Player, 6, server.Now))
            .OpenAgency().Download().Tap("buttonLive", Guest, "buttonLiveStart").Tap("useOrbelButton", "okButton").CloseDialogs();
        // Paying for the refill must not start the live by itself; it takes a second press.
        Assert.DoesNotContain(ZORVI_LIVE_START, Driver.Calls);
        Driver.Touch("buttonLiveStart").UntilSong();
    }

    /// <summary>
    /// Returns right after the press without waiting for the song, so the caller goes on with
    /// PlaySong or PlayUntil.
    /// </summary>
    private Driver StartQuestLive() =>
        Driver.Start().SaveWorkedRun().Open(ScreenKind.LIVE_TOP).Download().Touch("btnLIVE");

    /// <summary>
    /// Goes through what the server has and looks up each entry in the client's caches by id, so
    /// the order of the client's lists does not matter.
    /// </summary>
    private void AssertClientHasWhatServerHas()
    {
        var player = Driver.Ask(server => server.Player);
        var common = KvUserData.GetUserDataCommon();
        Assert.Equal((player.Exp, player.ProducePoint, player.Lp.Value), (common.Exp.Value, common.ProducePoint.Value, common.Lp.Value));
        Assert.Equal(player.Cards.Select(x => x.exp), player.Cards.Select(x => KvUserData.FindUserCardByID(x.id).exp));
        Assert.Equal(player.Idols.Select(x => (x.fansCount, x.exp)),
            player.Idols.Select(x => KvUserData.GetUserCharacter(x.characterId)!).Select(x => (x.fansCount, x.GetTrustExp())));
        // Bonds without exp are left out on both sides, so a pair that only one side lists at zero
        // is no difference. Both lists are sorted because neither promises an order.
        Assert.Equal(player.Bonds.Where(x => x.exp > 0).Select(x => (x.characterFriendshipId, x.exp)).Order(),
            KvUserData.GetUserKizunas().kizunas.Where(x => x.GetExp() > 0).Select(x => (x.GetKizunaId(), x.GetExp())).Order());
    }
}
