/*
 * Leads from home to the song carousel and on through download, guest and deck to the start of a
 * live, and also takes up or gives up lives that were broken off. OpenAgency and Download are the
 * common first steps; Download must come before buttonLive wherever the song's data is still
 * missing. Veteran is a server preparation handed to Start for the scenarios that want a player
 * with scores. The resumed lives share TakeUpLive, which needs a live left unfinished before it.
 */
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Choosing a song, a guest and a deck.</summary>
internal static class LiveScenarios
{
    /// <summary>She has played the first songs, the easy charts best.</summary>
    public static void Veteran(Backstage server)
    {
        foreach (var chart in server.Rows<KvMasterSongDifficulty>().Where(chart => chart.songId <= 4))
        {
            // Multiplied before it is divided, as integer division of the factor alone would give
            // 0. With a threshold of 100,000, difficulty 1 scores 80,000, 2 scores 50,000 and 3
            // scores 20,000; from 4 on the result would be negative.
            int score = server.Player.BestScores[chart.id] = chart.rankSsMinScore * (11 - 3 * chart.difficulty) / 10;
            // Derived from the score just stored, so that best rank and best score agree.
            server.Player.BestRanks[chart.id] = Ranks.Of(chart, score);
        }
    }

    /// <summary>From home to the carousel, past the rules of the first visit.</summary>
    internal static Driver OpenAgency(this Driver game) => game.Tap("btnZorviLive").Expect("ScreenZorviLiveGroup").CloseDialogs();

    /// <summary>Fetches the chosen song's data as the start button offers it.</summary>
    internal static Driver Download(this Driver game) =>
        game.Tap("imagesSongDownload", "DialogCommonAssetDownload > buttonOK").Expect("imagesLivePrepare");

    /// <summary>
    /// The difficulty is chosen on the second song and checked again at the end, to show that it
    /// outlasts moving by button, tap and drag.
    /// </summary>
    public static void Carousel(Driver game) => game.Start(Who.Veteran).OpenAgency().Picture("First")
        .Tap("buttonNext", "pro").Expect("title > こんがりサンライズ").Tap("songs > 終電コンチェルト").Expect("title > 終電コンチェルト").Picture("Tapped")
        .Tap("video").Drag("songs", 0, 290).Rest().Expect("title > 宛先は、きみの朝").Expect("pro > chosen");

    public static void LockedSong(Driver game) =>
        game.Start().OpenAgency().Tap("buttonPrev").Expect("textReleaseCondition").Expect("imageLiveGrayOut");

    /// <summary>A quest's live is broken off by a kill, taken up and finished; the story goes on.</summary>
    public static void QuestResumed(Driver game) => game.Start().WorkUntilLive().Touch("btnLIVE").PlayUntil(8).Back()
        .TakeUpLive().PlaySong().Expect("buttonOK", 60).PassResult().Tap("withVoiceButton").Expect("ScreenCharageki")
        .Wait(1).Picture();

    /// <summary>The offer is put off, and the quest goes on where it stands.</summary>
    public static void QuestPutOff(Driver game) => game.Start().WorkUntilLive().Touch("btnLIVE").PlayUntil(8).Back()
        .Restart().Expect("live/restart_btn").Rest().Picture("Offer").Tap("closeButton").CloseDialogs().Wait(1).Picture("Home")
        .Tap("btnProduce").Picture("Quests").Tap("トループストーリー").Expect("ScreenLiveTop");

    /// <summary>An event's live as well; another one is given up.</summary>
    public static void MarathonResumed(Driver game)
    {
        // ReachLive sets the run's live level on the server; without it the event's top would have
        // no live to enter.
        game.StartInEvent(prepare: MarathonScenarios.ReachLive).VisitEvent().Tap("eventLiveButton").Luck(false).StartEventLive();
        // The live taken up is left for good this time: Back opens the pause dialog, and retiring
        // has to be confirmed in a second one.
        game.PlayUntil(8).Back().TakeUpLive().Back().Tap("btnRetire").Tap("DialogPauseLiveExitConfirmNew > btnRetire")
            .Expect(MarathonScenarios.MarathonTop);
    }

    /// <summary>
    /// Expects a live broken off beforehand, otherwise the offer does not come after the restart.
    /// The song returns paused, so the pause dialog has to be closed before it plays on.
    /// </summary>
    private static Driver TakeUpLive(this Driver game) => game.Restart().Expect("live/restart_btn").Rest().Picture("Offer")
        .Touch("live/restart_btn").UntilSong().Expect("DialogPauseLiveNew").Tap("btnClose").Wait(4).Picture("Resumed");

    /// <summary>The large stage takes ten: where one is missing, the live has to wait.</summary>
    public static void Ten(Driver game) => game.Start(prepare: server => server.Player.AgencyDecks[1].Slots[9] = new())
        .OpenAgency().Tap("songs > 千の灯、ひとつの名").Download().Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]").Picture("Deck")
        .Tap("buttonCostumeChange").Picture("Dresses").Back().Tap("buttonNextUnit").Wait(0.5).Picture("Gap")
        .Tap("buttonPrevUnit").Touch("buttonLiveStart").UntilSong();

    public static void DialogMusicDetail(Driver game) => game.Start().OpenAgency().Tap("buttonMusicDetail");

    /// <summary>
    /// Three filters in turn: the first leaves a single song, so there is no next button; a unit
    /// added to it leaves none; the reset brings the carousel back.
    /// </summary>
    public static void Filter(Driver game) => game.Start().OpenAgency()
        .Tap("buttonFilter", "buttonFilterPickUp").Picture("Dialog").Tap("buttonDecide").ExpectNo("buttonNext").Picture("One")
        .Tap("buttonFilter", "units > choice1", "buttonDecide").Expect("objNoMatchView").Expect("imageLiveGrayOut").Picture("None")
        .Tap("buttonFilter", "buttonReset", "buttonDecide").Expect("buttonNext");

    /// <summary>
    /// Choosing helpers in the sort dialog must clear the list of friends. The two Backs then undo
    /// deck and guest list, one screen at a time.
    /// </summary>
    public static void Guests(Driver game) => game.Start(Who.Veteran).OpenAgency().Download().Tap("buttonLive").Picture("List")
        .Wait(3.5).Picture("Cheers").Tap("sort", "helpers", "descending").Picture("Sort").Tap("buttonDecide").ExpectNo("objClassFriend")
        .Tap("KvScreenFriendSelectScrollItem[0]").Expect("buttonLiveStart").Picture("Deck").Back().Back().Expect("buttonLive");

    /// <summary>
    /// Holding a face in the guest list shows that guest's card, while tapping one in the deck
    /// opens the list to replace the member.
    /// </summary>
    public static void OtherMember(Driver game) => game.Start(Who.Veteran).OpenAgency().Download().Tap("buttonLive")
        .Hold("ButtonFaceIcon[0]").Expect("KvDialogIdolDetail").Picture("GuestCard").Back()
        .Tap("KvScreenFriendSelectScrollItem[0]", "ButtonFaceIcon[1]").Expect("KvScreenIdolList").Picture("List")
        .Tap("ButtonFaceIcon[7]", "buttonDecide").Expect("buttonLiveStart");

    public static void Entrance(Driver game) => game.Start(Who.Veteran).OpenAgency().Download()
        .Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]").Touch("buttonLiveStart").Wait(2).Picture();

    /// <summary>
    /// Unlike Entrance, this takes the second row as a player without Veteran's scores, and catches
    /// the picture a little earlier.
    /// </summary>
    public static void Helper(Driver game) => game.Start().OpenAgency().Download()
        .Tap("buttonLive", "KvScreenFriendSelectScrollItem[1]").Touch("buttonLiveStart").Wait(1.6).Picture();

    public static void Rules(Driver game) => game.Start().OpenAgency().Tap("buttonRule").Expect("DialogImageDescription");

    /// <summary>
    /// Video is switched on before the live button, and this way leads to the playing video without
    /// a guest or deck being chosen.
    /// </summary>
    public static void Video(Driver game) => game.Start().OpenAgency().Download().Tap("video", "buttonLive", "buttonHideLyrics");

    /// <summary>
    /// The run is saved before the screen is opened directly, because the live top shows the unit
    /// of a run.
    /// </summary>
    public static void LiveTop(Driver game) => game.Start(Who.Veteran).SaveWorkedRun().Open(LIVE_TOP).Picture("Unit")
        .Tap("btnPerformace").Picture("Performances").Back().Tap("btnChangeCostume").Picture("Dresses").Back()
        .Hold("ButtonFaceIcon[2]").Expect("KvDialogIdolDetail").Back().Back().Expect("DialogWorkGroupMenu");

    /// <summary>
    /// Everything is selected and the first entry unticked, so one song stays behind after the
    /// download and index 1 is gone. Deleting a downloaded song sends it back to that list: 1 + 1
    /// makes two, and index 1 exists again.
    /// </summary>
    public static void DialogSongManagement(Driver game) => game.Start().Open(SONG_MANAGEMENT).Picture("Empty")
        .Tap("theText[1]", "buttonToggleAllSelection", "imageCheck[0]").Picture("Chosen")
        .Tap("buttonManipulate", "DialogCommonAssetDownload > buttonOK").ExpectNo("KvCommonLiveDataListItem[1]")
        .Tap("theText[0]", "KvCommonLiveDataListItem[0]", "buttonManipulate").Picture("Question").Tap("common/ok_button")
        .Tap("theText[1]").Expect("KvCommonLiveDataListItem[1]");
}
