/*
 * Plays whole songs through the client and checks scores, ranks, voices and payment. RequestSong
 * starts a live, PlayUntil lets the driver's fingers play up to a second of the song, and Model
 * reads the notes and counts of the live that is running. Several tests break a live off by a
 * kill, a closed window or an error, and then look at what the server still holds open and whether
 * the song can go on. Driver.SongTime and the model's score tell where it stands.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World.Cast;
using Troupe.World.Music;
using Troupe.World.Tables;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;
using static Troupe.Client.ZrDef;

namespace Troupe.Tests.LiveTests;

/// <summary>Real songs, from their starters to their results, on the server.</summary>
public sealed class LiveTests : GameTest
{
    /// <summary>
    /// Looked up anew at each use, because a new live may bring a new model. It needs a rhythm
    /// manager to be there and fails without one.
    /// </summary>
    private static ZethRhythmModel Model => ZethRhythmManager.I!.pTheModel;

    [Fact]
    public void Fingers_can_play_every_hardest_chart_with_all_its_kinds_of_strokes()
    {
        // Song 18 has to be released by hand, or the loop over the whole roster could not play it.
        Driver.Start(prepare: server => server.Player.ReleasedSongs.Add(18));
        var strokes = new List<ZrNote>();
        foreach (var song in Roster.Songs)
        {
            // Playing on for 0.2 seconds after the third groove leaves time for the last strokes
            // to be judged.
            Driver.Open(BLANK).Pass(TimeSpan.FromMinutes(30)).RequestSong(song.Id, eDIFFICULTY.PRO)
                .PlayUntil(new SongPlan(song).Groove3End + 0.2);
            // The song's id stands on both sides only so that a failure names the song.
            Assert.Equal((song.Id, Model.sTotalNotesCount), (song.Id, Model.sPerfectCount));
            strokes.AddRange(Model.pNotes![0]);
        }
        Assert.Contains(strokes, note => note.eFlickChain == eFLICKCHAINFLAG.ZIGZAG);
        Assert.All([eNOTE_TYPE.FLICK_DOWN, eNOTE_TYPE.FLICK_UP_DOUBLE, eNOTE_TYPE.LONG_FLICK_UP, eNOTE_TYPE.LONG_DOUBLE],
            kind => Assert.Contains(strokes, note => note.eType == kind));
        // Slides are looked for in the charts as they are written, not among the strokes that were
        // played.
        Assert.Contains(Roster.Songs.SelectMany(song => ChartWriter.Write(song, 2)),
            note => note.eFlickChain == eFLICKCHAINFLAG.SLIDE_HEAD);
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(eNOTE_JUDGE_TYPE.GREAT), InlineData(eNOTE_JUDGE_TYPE.GOOD), InlineData(eNOTE_JUDGE_TYPE.LOST)]
    public void The_driver_plays_as_well_as_it_is_asked_to(eNOTE_JUDGE_TYPE aim)
    {
        Driver.Start().RequestSong(1, eDIFFICULTY.REGULAR).PlayUntil(new SongPlan(Roster.Song(1)).Groove3End, aim);
        int hits = aim switch
        {
            eNOTE_JUDGE_TYPE.GREAT => Model.sGreatCount,
            eNOTE_JUDGE_TYPE.GOOD => Model.sGoodCount,
            _ => Model.sLostCount
        };
        // Seven notes in ten have to get the judgement that was asked for; the rest may fall
        // beside it.
        Assert.InRange(hits, Model.sTotalNotesCount * 0.7, Model.sTotalNotesCount);
    }

    [Fact]
    public void A_rank_that_was_earned_under_lower_borders_stays()
    {
        (int Song, eDIFFICULTY Chart, int Score, eRANK_TYPE Rank)[] earned =
        [
            (17, eDIFFICULTY.DEBUT, 20_000, eRANK_TYPE.RANK_S), (13, eDIFFICULTY.DEBUT, 13_000, eRANK_TYPE.RANK_S),
            (9, eDIFFICULTY.REGULAR, 71_500, eRANK_TYPE.RANK_SS), (1, eDIFFICULTY.PRO, 138_500, eRANK_TYPE.RANK_S),
        ];
        Driver.Start(prepare: server =>
        {
            // Only the score is put into the save, not the rank, so the rank has to be worked out
            // again from it.
            foreach (var (song, chart, score, _) in earned) server.Player.BestScores[SongRows.DifficultyOf(song, (int)chart)] = score;
        });
        foreach (var (song, chart, score, rank) in earned)
        {
            var record = Driver.Ask(server => server.Get<Songs>().Show(server.Player, song).difficulties[(int)chart]);
            var shown = new KvSongDifficulty(song, record, chart);
            // The record from the server must show the rank that was once earned.
            Assert.Equal((song, rank), (song, shown.GetClearRank()));
            // The borders of today alone would give a lower rank for the same score. Without this
            // check a row could pass with no protection at work.
            Assert.InRange(Ranks.Of(shown.pMaster!, score), 0, (int)rank - 1);
        }
    }

    [Fact]
    public void A_killed_live_goes_on_where_it_was_paused_and_is_paid_and_counted_once()
    {
        // Back pauses the song, and score and second are noted while it stands still.
        Driver.Start().RequestSong(2, eDIFFICULTY.REGULAR).PlayUntil(14).Back();
        int score = Model.sTotalScore;
        double second = Driver.SongTime;
        // Read after the start, so the price of this live is already off; an equal number at the
        // end means it was not charged again.
        int lp = Driver.Ask(server => server.Player.Lp.Value);
        Driver.Kill().LogIn(BLANK).RequestSong(2, eDIFFICULTY.REGULAR, resumes: true).UntilSong().Expect("DialogPauseLiveNew");
        Assert.Equal(score, Model.sTotalScore);
        Assert.Equal(second, Driver.SongTime, 0.1);
        // Another show for this one live, as after an error.
        KvLocalDataLiveSetting.SaveLiveSetting(new() { useTemporaryLiveOperationType = true });
        Driver.Tap("btnClose").PlaySong().Expect("buttonOK");
        // The setting was for one live only and must have cleared itself when that live ended.
        Assert.False(KvLocalDataLiveSetting.LoadLiveSetting().useTemporaryLiveOperationType);
        // No live is left open on the server, so the result was handed in and cannot be counted a
        // second time.
        Assert.Equal((lp, 0), Driver.Ask(server => (server.Player.Lp.Value, server.Player.OpenLives.Count)));
        Assert.False(File.Exists(GetSerializePath()));
        Assert.Equal((1, true), (Time.Scale, KvGameSuperior.I!.mainCamera.Enabled));
    }

    [Fact]
    public void A_song_whose_window_is_closed_goes_on_where_it_was()
    {
        Driver.Start().RequestSong(2, eDIFFICULTY.REGULAR).PlayUntil(14);
        // Here nothing paused the song first, so closing the window itself has to save the place.
        Driver.Close().LogIn(BLANK).RequestSong(2, eDIFFICULTY.REGULAR, resumes: true).UntilSong();
        Assert.Equal(14, Driver.SongTime, 0.2);
    }

    [Fact]
    public void The_pair_calls_each_others_names_a_soloist_and_the_centre_call_out_and_a_frame_leaves_no_garbage()
    {
        var heard = new HashSet<string>();
        Driver.Start(Who.Veteran).RequestSong(1, eDIFFICULTY.DEBUT).PlayUntil(12);
        // One frame of no length, taken 12 seconds in, when the song is well under way.
        AssertNoGarbage(() => Step(1, 0));
        Driver.Until(() =>
        {
            // Collected on each step, as a voice is only found while its source exists. The set
            // counts a cue once, however many frames it lasts.
            heard.UnionWith(KvAudioManager.I!.GetAllBelow<KvAudioSource>().Where(x => x.audioType == KvAudioManager.eAUDIOTYPE.MULTI_VOICE)
                .Select(x => $"{x.cueSheet}/{x.cueName}"));
            return Driver.Sees("pLiveSuccess");
        }, 150);
        // Two calls of a name, one from each of the pair, and three call-outs.
        Assert.Equal((2, 3), (heard.Count(x => x.Contains("kosyou")), heard.Count(x => x.Contains("/live_0"))));
        Assert.Empty(Logged);
    }

    [Fact]
    public void An_error_during_the_song_holds_it_behind_one_dialog_that_leads_to_the_title()
    {
        // Allow announces the log entry that this test writes itself.
        Driver.Allow("a wire").Start().RequestSong(1, eDIFFICULTY.DEBUT).PlayUntil(10);
        Log.Error("a wire has come loose");
        Log.Error("a wire has come loose again");
        // An index of 1 would be a second dialog; the second error must not open one.
        Driver.Wait(2).ExpectNo("DialogPauseLiveError[1]");
        // Two seconds have passed, but the song has stayed near 10, so it is really held.
        Assert.InRange(Driver.SongTime, 10, 10.5);
        Driver.Tap("DialogPauseLiveError > okButton").Expect("ScreenTitle");
        Assert.True(KvDialogLiveResume.IsCaughtErrorInLive);
        // Time runs normally again at the title, and the live is still open on the server, so it
        // has been neither finished nor lost.
        Assert.Equal((1, 1), (Time.Scale, Driver.Ask(server => server.Player.OpenLives.Count)));
    }

    [Theory]
    [InlineData("song", "DialogErrorLive"), InlineData("stage", "pPauseButton"), InlineData("idol", "pPauseButton")]
    public void Only_the_songs_own_bundle_cannot_be_done_without(string missing, string expected)
    {
        Driver.Allow("the live cannot start", "Gone").Start();
        // The paths are bent in the loaded master rows, after the start and before the song is
        // asked for.
        if (missing == "song") KvMasterManager.GetMasterData<KvMasterLive>()[1].asset2dPath = "LiveVer2D/Data/Gone";
        if (missing == "stage") KvMasterManager.GetMasterData<KvMasterLiveStageDeco>()[1].asset2dPath = "LiveVer2D/StageDeco/Gone";
        if (missing == "idol")
            KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.ZorviLive][0].GetLiveCostume(1)!.GetMasterCharacterLiveCostume()!
                .asset2dPath = "LiveVer2D/Chara/Gone";
        // The resolver has to be refreshed after the change, so that it works with the bent paths.
        KvAssetBundleManager.RefreshLiveAssetResolver();
        Driver.RequestSong(1, eDIFFICULTY.DEBUT).Expect(expected);
        // Without the song's bundle the way leads to the title; without a stage or a costume the
        // song must not only start but play on.
        if (missing == "song") Driver.Tap("btnClose").Expect("ScreenTitle");
        else Driver.PlayUntil(10);
    }
}
