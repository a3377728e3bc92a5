/*
 * Plays real songs through the game's screens and checks the show as a player would meet it. The
 * driver starts a session, picks a song and moves it on, while the tests compare the live's clock,
 * its state and its objects with the song's plan and the deck. Film is used where only the show
 * matters, RequestSong where the way in and out does. Several tests keep references from a running
 * show and look at them after it has gone, to see that they were freed.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Cast;
using Troupe.World.Music;
using Troupe.World.Stages;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;
using static Troupe.Client.KvScreenZethLive.eLIVE_OPERATION_TYPE;
using static Troupe.Client.ZrDef;

namespace Troupe.Tests.LiveTests;

/// <summary>The world's own shows, in the whole game.</summary>
public sealed class ShowScreenTests : GameTest
{
    [Fact]
    public void Every_show_finds_its_pieces_and_reads_its_script_and_lasts_as_long_as_its_song()
    {
        Driver.Start(Who.Veteran);
        foreach (var song in Roster.Songs)
        {
            Driver.Film(song.Id, []);
            Assert.InRange(ZethLiveManager.GetLiveDuration() - new SongPlan(song).Groove3End, 0, 10);
            // Jumping to five seconds before the end makes the script run nearly to its last lines
            // within a frame, so a piece that can't be found would be logged without playing the
            // whole song.
            ZethLiveManager.ForceSetLiveTime(ZethLiveManager.GetLiveDuration() - 5);
            Driver.Step();
        }
        Assert.Empty(Logged);
    }

    [Fact]
    public void The_show_keeps_time_with_the_song_through_pauses_and_a_kill_up_to_the_result()
    {
        Driver.Start().ChooseShow(LIGHTWEIGHT_3D).RequestSong(2, eDIFFICULTY.REGULAR).PlayUntil(9).Back().Wait(3).Tap("btnClose")
            .PlayUntil(14);
        AssertInTime();
        // The game is killed while paused at 14, so the resumed song must come back at that time
        // and already paused.
        Driver.Back().Kill().LogIn(BLANK).RequestSong(2, eDIFFICULTY.REGULAR, resumes: true).UntilSong().Expect("DialogPauseLiveNew");
        Assert.Equal(14, ZethLiveManager.GetLiveTime(), 0.2);
        Driver.Tap("btnClose").PlayUntil(20);
        AssertInTime();

        // The second pick's scene follows the first one's without a glimpse of the dance.
        double picks = new SongPlan(Roster.Song(2)).Performance1;
        Driver.PlayUntil(picks + 6).Until(() => ZethLiveManager.GetPerformState() == ZlDef.PerformanceState.Dance);
        // The wait ends at the first moment of dance. If the dance showed between the two scenes,
        // that moment would come before the second scene had run its time and fall below the lower
        // bound.
        Assert.InRange(Driver.SongTime, picks + ZrTimeLineBlockPerformance.c_fTimingQTE_B + 5, picks + 17);
        foreach (var cut in (ZlDef.PerformanceState[])[ZlDef.PerformanceState.Performance, ZlDef.PerformanceState.Outro])
        {
            // Whether a dialog opens or not, the state must be the same ten seconds after Back.
            // Only a dialog that is there has to be closed for the show to go on.
            Driver.Until(() => ZethLiveManager.GetPerformState() == cut, 120).Wait(0.5).Back().Wait(10);
            Assert.Equal(cut, ZethLiveManager.GetPerformState());
            if (Driver.Sees("btnClose")) Driver.Tap("btnClose");
        }
        Driver.Expect("ScreenRhythmResultGroup");

        static void AssertInTime() => Assert.Equal(Driver.SongTime, ZethLiveManager.GetLiveTime(), 0.04);
    }

    [Fact]
    public void The_song_s_accessory_is_worn_on_each_idol_s_own_bone_and_goes_with_the_live()
    {
        Driver.Start(Who.Veteran).Film(Wristlight.Song, []);
        var worn = ZethLiveManager.I!.InternalGetModelControllers().Select(idol => idol!.GetRenderers()[^1]).ToList();
        var deck = KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.ZorviLive][0];
        // The deck's slots are not in stage order. Sorting them by their onstage number lines them
        // up with the model controllers, so that each light is compared with the bone of the idol
        // wearing it.
        var onstage = Enumerable.Range(0, worn.Count).OrderBy(slot => KvUserDeck.OnstageNumbers[slot]);
        // The light hangs two levels below the bone, hence the parent's parent.
        Assert.Equal(onstage.Select(slot => Wristlight.BoneOf(Roster.Idol(deck.GetCard(slot).GetMasterCard().characterId))),
            worn.Select(light => light.Object.Parent!.Parent!.Name));
        Driver.Film(1, []);
        Assert.All(worn, light => Assert.True(light.IsDestroyed));
        Assert.Null(ZethLiveManager.I!.rootCHARA.FindBelow("[ROOT-optional]"));
    }

    [Theory]
    [InlineData("loading"), InlineData("retire"), InlineData("error")]
    public void Leaving_frees_all_that_was_loaded(string way)
    {
        Driver.Allow("a wire").Start(Who.Veteran).ChooseShow(NORMAL_3D);
        var setting = KvLocalDataLiveSetting.LoadLiveSetting();
        setting.resolutionType = KvLiveResolution.Resolution.SD_360p;
        KvLocalDataLiveSetting.SaveLiveSetting(setting);
        // Taken before the song is requested, so that whatever root remains afterwards and is not
        // in this list was left behind by the show. Only the cloth scheduler may stay.
        var roots = Scene.Roots.ToList();
        List<EngineObject?> loaded = [];
        Driver.RequestSong(1, eDIFFICULTY.DEBUT);
        if (way == "loading")
        {
            // Thirty frames in, the screen exists but the live does not, which the next check
            // confirms; destroying the screen now cuts the load off in the middle. Nothing can be
            // collected for the later check, so that one passes on an empty list.
            Driver.Until(() => KvScreenZethLiveBase.I != null).Step(30);
            Assert.Null(ZethLiveManager.I);
            EngineObject.Destroy(KvScreenZethLiveBase.I!.Object);
            Step(200);
        }
        else
        {
            // Waiting for this state ensures that models, animation and render target are all in
            // use. The width of 640 belongs to the 360p set above and must be back at 0 after
            // leaving.
            Driver.UntilSong().Until(() => ZethLiveManager.GetPerformState() == ZlDef.PerformanceState.Kizuna, 90).Wait(2);
            Assert.Equal(640, Screen.VolumeWidth);
            var idol = ZethLiveManager.I!.InternalGetModelControllers()[0]!;
            // One of each kind of asset is kept: mesh, material, texture, clip and render target.
            // They are read now because the live they hang on will be gone.
            loaded = [idol.GetRenderers()[0].Mesh, idol.GetMaterials()[0], idol.GetMaterials()[0]!.TextureOf(ZlDef.s_SHADERPARAM_MAINTEX),
                idol.GetZlAnimation()!.GetAnimationComponent()!.Default, ZethLiveManager.I.cameraRenderTarget!.Target];
            if (way == "error") Log.Error("a wire has come loose");
            if (way == "error") Driver.Tap("DialogPauseLiveError > okButton").Expect("ScreenTitle").Rest();
            else Driver.Back().Tap("btnRetire").Tap("DialogPauseLiveExitConfirmNew > btnRetire").Expect("ScreenZorviLiveGroup").Rest();
            Assert.Equal(KvDef.OutgameFrameRate, Time.TargetRate);
        }
        Assert.All(loaded, asset => Assert.True(asset!.IsDestroyed));
        Assert.Empty(Scene.Roots.Except(roots).Where(root => root.Get<ZlClothJobScheduler>() is null).Select(root => root.Name));
        Assert.Equal((1, 0, 0, true), (Time.Scale, Screen.VolumeWidth, MeshView.Shown.Count, KvGameSuperior.I!.mainCamera.Enabled));
        Assert.Empty(ZlTimelineControlItemList<ZlBackscreenItem>.GetItems);
        Assert.All(Logged, entry => Assert.Contains("a wire", entry.Text));
    }

    /// <summary>
    /// The first path leads to no bundle. The second leads to one that lacks the settings, so the
    /// load fails a step later; both must end in the same dialog and then at the title.
    /// </summary>
    [Theory]
    [InlineData("Live/Data/Gone", "no bundle"), InlineData("Live/DataEx/song001_face", "ZlSettings NOT Found")]
    public void A_missing_or_wrong_bundle_ends_in_the_live_s_error_dialog(string path, string reason)
    {
        Driver.Allow(reason, "does not offer").Start().ChooseShow(NORMAL_3D);
        // The path is changed before the song is requested, since the load reads it from this row.
        KvMasterManager.GetMasterData<KvMasterLive>()[1].assetPath = path;
        Driver.RequestSong(1, eDIFFICULTY.DEBUT).Expect("DialogErrorLive").Tap("btnClose").Expect("ScreenTitle");
        Assert.Contains(Logged, entry => entry.Text.Contains(reason));
    }
}
