using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Music;
using static Troupe.Client.KvScreenZethLive.eLIVE_OPERATION_TYPE;
using static Troupe.Client.ZrDef;

namespace Troupe;

/// <summary>Real songs before the 3D show. To look at any moment of any song, see <see cref="Driver.Film"/>.</summary>
internal static class ShowScenarios
{
    /// <summary>The full show, from home through both performances and the closing cut to the result.</summary>
    public static void Whole(Driver game)
    {
        var plan = new SongPlan(Roster.Song(1));
        game.Start(Who.Veteran).ChooseShow(NORMAL_3D).OpenAgency().Download()
            .Tap("pro", "buttonLive", "KvScreenFriendSelectScrollItem[0]").Touch("buttonLiveStart")
            .PlayUntil(1.8).Picture("Title").PlayUntil(11).Picture("Groove")
            .PlayUntil(plan.Performance1 + 2).Touch("ZrUiCard[0]").Touch("ZrUiCard[3]").Picture("Choice")
            .PlayUntil(plan.Performance1 + 7.8).Picture("First").PlayUntil(plan.Performance1 + 9.4).Picture("Skill")
            .PlayUntil(plan.Performance1 + 14).Picture("Second").PlayUntil(plan.Groove2 + 9).Picture("Fever")
            .PlayUntil(plan.Performance2 + 10).Picture("Last").PlayUntil(plan.Groove3 + 5).Picture("Finale")
            .Expect("pLiveSuccess", 90).Wait(1.5).Picture("Success").PlaySong().Expect("buttonOK")
            .PassResult().Expect("ScreenZorviLiveGroup");
    }

    /// <summary>In the light show the bonded pair performs; then the game is killed, and the show is taken up where it stood.</summary>
    public static void Resume(Driver game)
    {
        var plan = new SongPlan(Roster.Song(3));
        game.Start(Who.Veteran).ChooseShow(LIGHTWEIGHT_3D).RequestSong(3, eDIFFICULTY.DEBUT)
            .PlayUntil(plan.Performance1 + 6).Picture("Bond").Until(IsNameCalled, 1, "a name").PlayUntil(plan.Performance1 + 9).Picture("Pair")
            .PlayUntil(plan.Groove2 + 8).Picture("Before").Back()
            .Restart().Expect("live/restart_btn").Rest().Picture("Offer").Touch("live/restart_btn").UntilSong()
            .Expect("DialogPauseLiveNew").Tap("btnClose").Wait(0.6).Picture("Countdown").PlayUntil(plan.Groove2 + 11).Picture();

        static bool IsNameCalled() => KvAudioManager.I!.GetAllBelow<KvAudioSource>().Exists(voice => voice.cueSheet.EndsWith("kosyou"));
    }

    /// <summary>The light show with a split screen; then at the lowest resolution without the edge filter, and paused.</summary>
    public static void Light(Driver game)
    {
        game.Start(Who.Veteran).Film(5, [12], light: true)
            .Until(() => ZlTimelineControlItemList<ZlCameraSliceViewItem>.GetItems.Any(view => view.RenderCamera.Enabled), 120)
            .Wait(0.5).Picture("Split");
        var setting = KvLocalDataLiveSetting.LoadLiveSetting();
        setting.resolutionType = KvLiveResolution.Resolution.SD_360p;
        setting.enableAntialias = false;
        KvLocalDataLiveSetting.SaveLiveSetting(setting);
        game.Film(5, [12.1], light: true).Back().Expect("DialogPauseLiveMovieMode").Wait(0.5).Picture("Pause");
    }

    /// <summary>A main quest ends in the light show, and its result leads on to the story.</summary>
    public static void Quest(Driver game) => game.Start().ChooseShow(LIGHTWEIGHT_3D).WorkUntilLive().Touch("btnLIVE")
        .PlayUntil(16).Picture("Live").PlaySong().Expect("buttonOK", 60).PassResult().Expect("ScreenCharageki").Wait(2).Picture();

    public static void Marathon(Driver game) => game.StartInEvent(prepare: MarathonScenarios.ReachLive).ChooseShow(NORMAL_3D)
        .VisitEvent().Tap("eventLiveButton").Luck(false).StartEventLive().PlayUntil(16).Picture("Live").PlaySong()
        .Expect("buttonOK", 60).Tap("buttonSkip").Expect("eventPanel").PassEventPoints().Expect(MarathonScenarios.MarathonTop);

    /// <summary>The one song whose idols wear an accessory, and for which ten stand on the stage.</summary>
    public static void Accessory(Driver game) => game.Start(Who.Veteran).Film(17, [8, 28]);

    /// <summary>Three of a unit in the middle, their leader first, have a dance of their own in their song.</summary>
    public static void Unit(Driver game)
    {
        var song = Roster.Song(2);
        var cards = song.Unit!.Members.Select(idol => idol.Cards.First().Id).ToList();
        game.Start(prepare: server => HomeScenarios.Seat(server, server.Player.AgencyDecks[0], cards[3], cards[1], cards[0], cards[2], cards[4]))
            .Film(song.Id, [4, 5]);
    }

    public static void Video(Driver game) => game.Start(Who.Veteran).Film(2, [1.8, 8, 15, 23, 31, 40, 50, 60, 70])
        .PlaySong().Expect("ScreenZorviLiveGroup").CloseDialogs();
}
