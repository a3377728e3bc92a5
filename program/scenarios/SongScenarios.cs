using Troupe.World.Cast;
using Troupe.World.Music;
using static Troupe.Client.ZrDef;

namespace Troupe;

/// <summary>Real songs before the drawn show.</summary>
internal static class SongScenarios
{
    /// <summary>From home through the carousel, the guest and the whole song to its result, and back to the song.</summary>
    public static void Whole(Driver game)
    {
        var plan = new SongPlan(Roster.Song(1));
        game.Start(Who.Veteran).OpenAgency().Download()
            .Tap("pro", "buttonLive", "KvScreenFriendSelectScrollItem[0]").Touch("buttonLiveStart")
            .PlayUntil(1.8).Picture("Title").PlayUntil(11).Picture("Groove")
            .PlayUntil(plan.Performance1 + 2).Touch("ZrUiCard[0]").Touch("ZrUiCard[3]").Picture("Choice")
            .PlayUntil(plan.Performance1 + 5.5).Picture("CutIn")
            .PlayUntil(plan.Performance1 + 9.4).Picture("Skill").PlayUntil(plan.Groove2 + 9).Picture("Fever")
            .Expect("pLiveSuccess", 90).Wait(1).Picture("Success").PlaySong().Expect("buttonOK").Wait(0.8).Picture("Score")
            .PassResult().Expect("ScreenZorviLiveGroup").Expect("pro > chosen");
    }

    /// <summary>The bonded pair performs; then the game is killed, and the song is taken up where it was saved.</summary>
    public static void Resume(Driver game)
    {
        var plan = new SongPlan(Roster.Song(3));
        game.Start(Who.Veteran).RequestSong(3, eDIFFICULTY.DEBUT).PlayUntil(plan.Performance1 + 5.5, eNOTE_JUDGE_TYPE.GREAT).Picture("Bond")
            .PlayUntil(plan.Performance1 + 8).Picture("Pair").PlayUntil(plan.Groove2 + 8).Back()
            .Restart().Expect("live/restart_btn").Rest().Picture("Offer").Touch("live/restart_btn").UntilSong()
            .Expect("DialogPauseLiveNew").Tap("btnClose").Wait(0.6).Picture("Countdown").PlayUntil(plan.Groove2 + 11).Picture();
    }

    /// <summary>The idols in the wings, while their stage is built.</summary>
    public static void Wings(Driver game) => game.Start(Who.Veteran).RequestSong(4, eDIFFICULTY.REGULAR).Expect("bill").Wait(0.6).Picture();

    public static void Retire(Driver game) => game.Start().RequestSong(4, eDIFFICULTY.REGULAR).PlayUntil(9).Back()
        .Expect("DialogPauseLiveNew").Wait(0.5).Picture("Pause").Tap("btnRetire").Picture("Confirm")
        .Tap("DialogPauseLiveExitConfirmNew > btnRetire")
        .Expect("ScreenZorviLiveGroup").CloseDialogs();

    public static void Video(Driver game) =>
        game.Start(Who.Veteran).OpenAgency().Download().Tap("video", "buttonLive").Touch("buttonLiveStart")
        .PlayUntil(1.8).Picture("Title").PlayUntil(12).Picture("Lyrics").PlayUntil(31).Picture("Chorus").PlaySong()
        .Expect("ScreenZorviLiveGroup");

    /// <summary>Some of the other stages.</summary>
    public static void Stages(Driver game)
    {
        game.Start();
        foreach (int song in (int[])[2, 6, 11, 14])
            game.RequestSong(song, eDIFFICULTY.PRO).Until(() => Driver.SongTime <= 0).PlayUntil(14).Picture($"{song}");
    }

    /// <summary>All four lessons with the second kit of sounds, the first one twice.</summary>
    public static void Practice(Driver game)
    {
        game.Start().OpenAgency().Tap("buttonLiveSetting", "soundB").Touch("buttonGotoPracticeLive").PlayUntil(1)
            .Expect("pDemoDialog").Tap("pDemoDialogSkipButton").Expect("pRetryDialog").Wait(0.3).Picture("Retry").Touch("pRetryButton");
        for (int lesson = 1; lesson <= 4; lesson++)
        {
            game.Expect("pDemoDialog").Expect("1/2").Wait(0.9).Picture($"{lesson}a").Touch("pDemoDialogNextButton").Wait(1.1)
                .Picture($"{lesson}b").Touch("pDemoDialogNextButton").Wait(5).Picture($"{lesson}c")
                .Expect("pLessonClear").Expect("pRetryDialog").Tap("pGoNextButton");
        }
        game.Expect("DialogLiveSetting");
    }
}
