/*
 * Checks which background music is heard when screens ask for it, change their minds or hand over
 * to a live. A wish goes through KvUIAudioPlayer, which fetches the sheet of its kind, fades the
 * old music out and starts the new cue. The tests then look at the one music channel and at which
 * sheets are still loaded. The constructor publishes the sheets, so they must be downloaded before
 * they can sound.
 */
using Troupe.Client;
using static Troupe.Client.KvAcbManager;
using static Troupe.Client.KvUIAudioPlayer;

namespace Troupe.Tests.AudioTests;

public sealed class MusicTests : AudioTest
{
    public MusicTests()
    {
        Publish("Bgm/bgm_common", 4, "bgm0007_profile", "bgm0019_shop");
        Publish("Bgm/bgm_event", 4, "bgm0021_event_01");
        // Both spellings are there so that song 7 proves to be looked up without a leading zero.
        Publish("Bgm/BGM_preview", 4, "07", "7");
        // The desk's music is chosen by the id within the sheet; "evening" is the second cue and
        // so has 101.
        Publish("Bgm/bgm_mydesk", 4, "morning", "evening");
    }

    private static void Want(eBGM_TYPE kind, int cue, float fadeIn = 0.3f) => PlayBgmAfterLoading(kind, "ScreenTest", cue, true, 0, fadeIn);

    private static bool IsLoaded(eBGM_TYPE kind) => GetBgmAcbData(kind) is not null;

    private static (string, string, bool) Heard => (Music.cueSheet, Music.cueName, Music.IsPlayingBGM);

    [Theory]
    [InlineData(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0019_SHOP, "bgm0019_shop")]
    [InlineData(eBGM_TYPE.EVENT, (int)eBGM_CUE_ID.BGM0021_EVENT_01, "bgm0021_event_01")]
    [InlineData(eBGM_TYPE.SONG, 7, "7")]
    [InlineData(eBGM_TYPE.MYDESK, 101, "evening")]
    [InlineData(eBGM_TYPE.INITIAL, (int)eINITIAL_BGM_CUE_ID.ASSET_DOWNLOAD, "waiting")]
    public void Each_kind_names_its_cues_in_its_own_way(eBGM_TYPE kind, int cue, string name)
    {
        // The initial music is shipped with the game and is not among the published sheets.
        Ship("Bgm/initialbgm.acb", 2, "title", "waiting");
        Want(kind, cue);
        // Leaves frames for the download, which arrives with the next one, and for the start of
        // the cue.
        Step(4);
        Assert.Equal((name, true), (Music.cueName, Music.IsPlayingBGM));
        Assert.Equal((cue, kind), (GetCurrentBgmCueId(), GetCurrentBgmType()));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Screens_share_their_music_or_change_it_with_a_fade()
    {
        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        StepSeconds(1);
        long before = Music.GetPlayback().PlayedSamples;
        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        StepSeconds(0.5);
        // At 44,100 samples a second, half a second adds 22,050. Music that had started anew would
        // be behind the old position instead.
        Assert.True(Music.GetPlayback().PlayedSamples > before + 20_000, "the music went on");

        Want(eBGM_TYPE.EVENT, (int)eBGM_CUE_ID.BGM0021_EVENT_01);
        StepSeconds(0.25);
        // A quarter of a second into the change the old cue is still fading. After another quarter
        // the new one sounds and the old sheet has been unloaded.
        Assert.Equal(("bgm_common", "bgm0007_profile", true), Heard);
        StepSeconds(0.25);
        Assert.Equal(("bgm_event", "bgm0021_event_01", true), Heard);
        Assert.Equal((false, true), (IsLoaded(eBGM_TYPE.BGM), IsLoaded(eBGM_TYPE.EVENT)));

        StopBgm(0.2f);
        StepSeconds(0.4);
        Assert.Equal((true, -1), (Music.IsStopBGM, GetCurrentBgmCueId()));
    }

    [Fact]
    public void Only_the_latest_wish_is_heard_and_stays_loaded()
    {
        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        Step(4);
        int called = 0;
        // This request is overtaken by the next wish in the same frame, so its callback must not
        // run and its sheet must not stay loaded.
        RequestBgm(eBGM_TYPE.SONG, () => called++, "ScreenTest");
        Want(eBGM_TYPE.EVENT, (int)eBGM_CUE_ID.BGM0021_EVENT_01);
        StepSeconds(0.1);
        // Back again while the old music fades out.
        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        StepSeconds(1);
        Assert.Equal(("bgm_common", "bgm0007_profile", true), Heard);
        Assert.Equal((0, false, false), (called, IsLoaded(eBGM_TYPE.SONG), IsLoaded(eBGM_TYPE.EVENT)));

        // A screen that takes its music along is followed by one with the same.
        StopBgm(0.3f);
        // The same music is wanted again during its fade-out, and must win over the stop.
        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        StepSeconds(1);
        Assert.Equal(("bgm_common", "bgm0007_profile", true), Heard);

        RequestBgm(eBGM_TYPE.NONE, () => called++, "ScreenTest");
        Publish("Bgm/bgm_produce", 1);
        // Listed and removed again, the sheet cannot be fetched. Of this request and the one for
        // NONE exactly one calls back, and neither disturbs the running music.
        Downloads.Listed.Remove("Audio/Bgm/bgm_produce.acb");
        RequestBgm(eBGM_TYPE.PRODUCE, () => called++, "ScreenTest");
        Step(4);
        Assert.Equal((1, true), (called, Music.IsPlayingBGM));
    }

    [Fact]
    public void The_song_of_a_live_is_left_alone_and_the_screens_music_comes_back()
    {
        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        Step(4);
        Ship("song.acb", 3, "song");
        var song = KvAudioManager.LoadAcbData("Audio/song.acb", "");
        StopBgm(0.3f);
        KvAudioManager.PrepareBgm(song, "song", 1000);
        Step(3);
        // The song occupies the music channel but is not a screen's music, so there is no current
        // cue.
        Assert.Equal(-1, GetCurrentBgmCueId());
        // Prepared at 1000 milliseconds, the song stands at 44,100 samples. It counts as playing
        // although it is held there.
        Assert.Equal((true, 44_100), (Music.IsPlayingBGM, Music.GetPlayback().PlayedSamples));
        KvAudioManager.PauseResumeBgm(false);
        Step(4);
        // PauseResumeBgm does not set a prepared song going; that takes Resume on its playback.
        Assert.Equal(44_100, Music.GetPlayback().PlayedSamples);
        Music.GetPlayback().Resume();
        // A screen's stop must leave the song alone. Two of its three seconds remain, so it still
        // plays after 1 and has ended after 2.1.
        StopBgm(0);
        StepSeconds(1);
        Assert.True(Music.IsPlayingBGM);
        StepSeconds(1.1);
        Assert.True(Music.IsPlayEndBGM);

        Want(eBGM_TYPE.BGM, (int)eBGM_CUE_ID.BGM0007_PROFILE);
        Step(4);
        Assert.Equal(("bgm_common", "bgm0007_profile", true), Heard);
    }
}
