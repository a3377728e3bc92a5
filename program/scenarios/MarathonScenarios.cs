using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;
using Troupe.World.Events;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Marathons and dramas on stage, from the opening show by the top and its lists to the awards.</summary>
internal static class MarathonScenarios
{
    internal const string Drama = "drama-first-day", MarathonTop = "ScreenMarathonEvent", DramaTop = "ScreenDramaOnStageEventTop";

    /// <summary>From home, by the quests' door, to the top of the running event.</summary>
    internal static Driver VisitEvent(this Driver game, string door = "eventStoryButton") => game.Open(PRODUCE_SELECT).Tap(door);

    /// <summary>From the top to the page before the run of the episode in this row.</summary>
    internal static Driver ChooseEpisode(this Driver game, string name) =>
        game.Tap("eventProduceButton").Tap(name).Expect("startProduceButton");

    /// <summary>A stage has reached the event's live.</summary>
    internal static void ReachLive(Backstage server) =>
        server.Progress().LiveLevelId = (int)server.Get<Marathons>().LevelOf(server.Progress()).keyId;

    /// <summary>She took part in the event before the running one.</summary>
    internal static Action<Backstage> TookPart(int points) => server => server.PlayEvent(Holding.At(server.Now).Previous, points);

    /// <summary>Starts the song that the event live's top shows, after its download where it needs one.</summary>
    internal static Driver StartEventLive(this Driver game)
    {
        if (game.Sees("imagesSongDownload")) game.Tap("liveStartButton").Tap("buttonOK").ExpectNo("imagesSongDownload", 60).CloseDialogs();
        return game.Touch("liveStartButton");
    }

    /// <summary>From the event live's top, through its song, to the moment when the event's points come on.</summary>
    private static Driver SingEventLive(this Driver game) =>
        game.StartEventLive().PlaySong().Expect("buttonOK", 60).Tap("buttonSkip").Expect("eventPanel");

    /// <summary>Past all rewards that the points reach, and the idols' experience.</summary>
    internal static Driver PassEventPoints(this Driver game)
    {
        for (int taps = 0; taps < 60 && game.Sees("buttonSkip"); taps++) game.CloseDialogs().TapAt(667, 20).Wait(0.3);
        return game.CloseDialogs().Wait(0.5).Picture("Points").Tap("buttonOK").Expect("ExpPage")
            .Until(() => game.Sees("buttonOK") || KvUIManager.IsDialogExistOnScreen()).CloseDialogs().Wait(0.5).Tap("buttonOK");
    }

    public static void Opening(Driver game) => game.Start(at: "marathon-last-hour").Pass(TimeSpan.FromHours(6))
        .Change(server => server.Get<Missions>().Announce(server.Visit)).Open(MARATHON_START_PROMOTION, () => game.StageOpening())
        .Wait(1).Picture("Logo").Wait(2.6).Picture("Changing").Wait(3).Picture("Changed")
        .Expect("tap").Picture("Cards").Tap("skipBtn").GoHome();

    /// <summary>Two events are announced one after the other; the first is left early.</summary>
    public static void TwoOpenings(Driver game) =>
        game.Start(at: "other-marathon").Open(MARATHON_START_PROMOTION, () => game.StageOpening(-1))
        .Wait(1).Touch("skipAllBtn").Wait(0.5).Touch("skipBtn").Wait(4.5).Picture("Second").Touch("skipBtn").Expect("tap").Picture("Cards")
        .Tap("skipBtn").Expect("ScreenMyPage");

    private static void StageOpening(this Driver game, int firstWeek = 0) => KvScreenEventStartEffect.SetInputParameter(
        game.Ask(server => Enumerable.Range(firstWeek, 1 - firstWeek).SelectMany(week =>
            server.Get<EventDoors>().Promotions(server.Visit with { Now = server.Now + week * Calendar.Week }).marathonPromotions)
                .ToList()),
        eEVENT_TYPE.MARATHON);

    public static void FirstVisit(Driver game) => game.Start().Picture("Home").Open(PRODUCE_SELECT).Picture("Doors").Tap("eventStoryButton")
        .Expect("DialogImageDescription").Picture("Rules").Tap("closeButton").Picture("Top")
        .Tap("eventProduceButton").Expect("あと500pt").Picture("Episodes").Back()
        .Tap("rankingButton").Expect("marathon/no_my_rank_alert").Picture("NoRank").Back().Expect(MarathonTop)
        .ExpectNo("DialogImageDescription")
        .Tap("missionButton").Back().Tap("eventStoryButton").Back().Expect(MarathonTop);

    public static void FarOn(Driver game) => game
        .StartInEvent("other-marathon", points: 8600, cleared: 3, prepare: ReachLive + (Action<Backstage>)(server =>
            server.Get<AppealTimes>().Elect(server.Visit, 100)))
        .VisitEvent().Picture("Top").Tap("presentButton").Tap("receiveButton[0]").CloseDialogs()
        .Tap("eventProduceButton").Picture("Episodes").Tap("土手の三列目").Picture("Deck").Tap("unitInformationParent > KvFaceIcon[0]")
        .Picture("Idols")
        .Back().Back().Back().Tap("eventLiveButton").Picture("Live").Tap("performanceButton").CloseDialogs()
        .Tap("changeCostumeButton").CloseDialogs().Tap("liveSettingButton").CloseDialogs()
        .Tap("liveRetentionButton").Picture("Later").Tap("common/ok_button").Expect("eventLiveButton");

    /// <summary>The timing is measured on a screen of its own, which leads back to the event's songs.</summary>
    public static void LiveTiming(Driver game) => game.StartInEvent(prepare: ReachLive).VisitEvent()
        .Tap("eventLiveButton", "liveSettingButton", "buttonShowTimingAdjustment", "yes").Expect("DialogSetTiming", 60).Rest()
        .Tap("btnReflect").Expect("DialogLiveSetting").CloseDialogs().Expect("liveRetentionButton");

    /// <summary>The last episode's end waits on the event's shelf.</summary>
    public static void Finale(Driver game) => game.StartInEvent(points: 5000, cleared: 4).VisitEvent().Tap("eventStoryButton")
        .Expect("NEW").Picture("Shelf").Touch("上にだけは").Until(() => Kv.CharagekiManager.I is not null).Wait(4).Picture("Story")
        .SkipStory().ExpectNo("NEW");

    public static void Ticket(Driver game) => game
        .StartInEvent(Drama, points: 700, cleared: 1, prepare: server => server.Player.AddItem(MarathonProgramme.Megaphone, 2))
        .VisitEvent().Expect(DramaTop).Picture("Top").ChooseEpisode("人形の歩きかた").Tap("appealItemButton").Picture("Tickets")
        .Tap("common/use_btn").Tap("okBtn").Expect("DialogAppealTimeComplete").CloseDialogs().Expect("AppealTimeOccurrenceCutin")
        .TapUntil("KvAppealTimeWindow").Expect("9:5", 3).Picture("Running").Back().Back().Expect(DramaTop).Expect("KvAppealTimeWindow");

    /// <summary>Who lacks stamina and stones comes back from the shop to the episode that she was preparing.</summary>
    public static void ThroughShop(Driver game) => game
        .StartInEvent(prepare: server => { server.Player.Ap.Value = 0; server.Player.FreeStones = 7; }).VisitEvent()
        .ChooseEpisode("先頭はくらげ").Tap("startProduceButton", "useOrbelButton", "okButton").Expect("ScreenPurchaseShop").CloseDialogs()
        .Expect("startProduceButton").Picture("Back").Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs()
        .Expect("startProduceButton").Back().Expect("先頭はくらげ").Picture("Episodes").Back().Expect(MarathonTop);

    public static void Lists(Driver game) => game
        .StartInEvent("marathon-last-hour", points: 10_500, prepare: server =>
            server.Player.Friends.AddRange(Producers.All.Take(3).Select(x => x.Id)))
        .VisitEvent().Tap("rewardListButton").Picture("Points").ScrollTo("marathon/received").Picture("Received")
        .Tap("switchRankingRewardButton").Picture("Ranks").Tap("detailButton[0]").Picture("Detail").CloseDialogs()
        .Tap("switchRankingButton").Expect("myRankListFrame").Picture("Own").Tap("topRankButton").Picture("Top")
        .Tap("rewardRankButton").Picture("Borders").ScrollTo("75位").Tap("75位").Expect("ScreenProducer").Back()
        .Expect("75位").Picture("Back").Tap("friendRankButton");

    public static void Counting(Driver game) => game.StartInEvent("drama-counting", points: 3000).VisitEvent()
        .Expect("marathon/aggregating").ExpectNo("eventProduceButton").ExpectNo("rankingButton").Picture("Top")
        .Tap("rankNoteButton").Expect("9/21").Picture("Ranking").Tap("backButton").Expect(DramaTop)
        .Tap("rewardListButton").ExpectNo("switchRankingButton").Back().Expect(DramaTop);

    public static void Awards(Driver game) => game.Start(Who.Veteran, "marathon-awards", TookPart(12_000)).VisitEvent("subEventStoryButton")
        .Expect("ScreenEventAwards").Wait(0.4).Picture("Opening").Expect("serifText").Wait(1).Picture("First")
        .Touch("skipButton").Wait(1).Picture("Second").Expect("tap").Picture("Result").TapAt(600, 300).Expect(MarathonTop)
        .Expect("marathon/event_end").Picture("Top").Tap("presentButton").Expect("位の報酬です");

    public static void FirstPlace(Driver game) =>
        game.Start(Who.Veteran, "other-drama", TookPart(260_000)).VisitEvent("subEventStoryButton")
        .Expect("ScreenEventAwards").Touch("skipAllButton").Expect("first").Wait(1).Picture();

    /// <summary>The live's points pass an item and a card.</summary>
    public static void LivePoints(Driver game) => game.StartInEvent(points: 3900, prepare: ReachLive).VisitEvent().Tap("eventLiveButton")
        .Luck(false).SingEventLive().Wait(3).Picture("Counting").Expect("KvRewardIdolScout").Wait(2.5).Picture("Card")
        .PassEventPoints().Expect(MarathonTop).ExpectNo("eventLiveButton");

    public static void LiveWithoutFive(Driver game) => game.StartInEvent(prepare: server =>
        {
            ReachLive(server);
            server.Player.EventDecks[0].Slots[1] = new();
        })
        .VisitEvent().Tap("eventLiveButton").StartEventLive().Expect("marathon/live_asks_for_five");

    /// <summary>From the top through the first episode's story, its weeks and its stage, to the live and back.</summary>
    public static void WholeMarathon(Driver game) => game.PlayFirstEpisode(Calendar.Ordinary, "先頭はくらげ")
        .TapUntil("ScreenMarathonStageOpening").TapUntil("ScreenMarathonEventLiveTop").Rest().Picture("Songs")
        .SingEventLive().PassEventPoints().TapUntil(MarathonTop).Rest().ExpectNo("eventLiveButton")
        .Tap("eventProduceButton").Expect("CLEAR").Expect("着いたところは港");

    /// <summary>A drama has no live: its stage leads back to its top.</summary>
    public static void WholeDrama(Driver game) => game.PlayFirstEpisode(Drama, "最後のページがない台本")
        .TapUntil(DramaTop).Rest().Tap("eventStoryButton").Expect("最後のページがない台本").Back().Tap("eventProduceButton").Expect("CLEAR");

    /// <summary>A new player plays it in auto mode, up to the last button of its rewards.</summary>
    private static Driver PlayFirstEpisode(this Driver game, string at, string name)
    {
        game.StartInEvent(at, who: Who.New, prepare: StageScenarios.KnowsStages).VisitEvent().ChooseEpisode(name).Tap("autoMode")
            .Touch("startProduceButton").Until(() => Kv.CharagekiManager.I is not null).Wait(4).Picture("Story").SkipStory();
        for (int waits = 0; waits < 400 && !game.Sees(RunScenarios.Result); waits++) game.CloseDialogs().Wait(0.5);
        return game.CloseDialogs().TapUntil(StageScenarios.Show).ThroughRewards();
    }

    /// <summary>Home tells of them once a day.</summary>
    public static void Gratuities(Driver game) => game
        .Start(prepare: server => server.Player.Friends.AddRange(Producers.All.Take(2).Select(x => x.Id)))
        .Open(SEND_GRATUITY, () => KvDialogSendGratuity.SetInputParameter("こはくP")).Expect("20005").Picture("Sent").CloseDialogs()
        .Change(server =>
        {
            server.Player.FirstGreetedOn--;
            server.Get<DailyShow>().PassOver(server.Visit);
        })
        .Kill().LogIn().Expect("DialogReceiveGratuity").Picture("Received")
        .Tap("friendRequestButton[0]", "DialogFriendRequest > okButton").Expect("申請を送りました").CloseDialogs()
        .Kill().LogIn().GoHome().ExpectNo("DialogReceiveGratuity");

    /// <summary>What no button of the game leads to.</summary>
    public static void Aside(Driver game) => game.StartInEvent(Drama)
        .Open(EVENT_ENCOUNTER_LIVE_REWARD, () => KvDialogEventEncounterLiveReward.SetInputParam("ライブ報酬",
            game.Ask(server => server.Rows<KvMasterMarathonPointRewards>().Take(4).ToArray()),
            game.Ask(server => server.Rows<KvMasterMarathonIteratingPointsRewards>().Take(2).ToArray()),
            () => game.Find("KvDialog").Get<KvDialog>()!.CloseDialog()))
        .Picture("Rewards").Tap("buttonOK");

    /// <summary>All events of the world are ranked, so one is made to look as if it were not.</summary>
    public static void Unranked(Driver game)
    {
        game.StartInEvent(points: 700).Open(PRODUCE_SELECT);
        KvAPICacheData.GetMarathonCache().FindHoldingMarathonData()[0].isRanking = false;
        game.Tap("eventStoryButton").Expect("nonRankingUiParent").ExpectNo("rankingButton").Picture("Top");
        var held = KvEventContainer.I.LatestMarathonDetail!.marathon;
        held.isRanking = false;
        game.Tap("eventProduceButton").Expect("nonRankingUiParent").Picture("Episodes")
            .Open(EVENT_REWARD_LIST, () => KvScreenEventRankingAndReward.SetInputParameter(held.id, held.GetEventType()))
            .ExpectNo("switchRankingButton").ExpectNo("switchRankingRewardButton");
    }

    public static void DeckRows(Driver game)
    {
        game.StartInEvent();
        Engine.Resources.Load<SceneObject>("Event/Episodes/Decks")!
            .Copy(KvUIManager.GetCurrentScreen()!.Object).GetBelow<KvScrollList>()!.Create(0);
        game.Wait(1).Picture("Rows").Hold("faceIconParent > KvFaceIcon[1]").Expect("DialogIdolDetail");
    }
}
