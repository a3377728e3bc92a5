/*
 * Checks sound effects, voices, volumes and streamed song sheets through KvUIAudioPlayer,
 * KvAcbManager and KvAudioManager. Effects and voices meant to sound together get objects of their
 * own that vanish when they end, while a voice that speaks alone replaces the one before. The
 * music channel is watched as well, because it grows quieter behind a voice. Sheets must be
 * shipped or published and then loaded before their cues can be played.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvAcbManager;
using static Troupe.Client.KvUIAudioPlayer;

namespace Troupe.Tests.AudioTests;

public sealed class SoundAndVoiceTests : AudioTest
{
    /// <summary>
    /// The cue names follow no single rule, so the odd ones are listed: a dropped SSR, the mixed
    /// case of LogB, an effect with an empty cue and the types that live in another sheet.
    /// </summary>
    [Theory]
    [InlineData(AnimationSeCueType.ANIM_013, "animationSE", "ui_anime_013")]
    [InlineData(AnimationSeCueType.ANIM_GASHA_004_2, "animationSE", "se_ani_gas_004_2")]
    [InlineData(AnimationSeCueType.ANIM_GASHA_013_SSR, "animationSE", "se_ani_gas_013")]
    [InlineData(AnimationSeCueType.ANIM_GEN_011, "animationSE", "se_ani_gen_011")]
    [InlineData(AnimationSeCueType.SE_ANI_LOGB_04, "animationSE", "se_ani_LogB_04")]
    [InlineData(AnimationSeCueType.SE_ANI_TITLE_03, "titleSE", "se_ani_title_03")]
    [InlineData(AnimationSeCueType.SE_ANI_CLEAR_02, "eventSE", "se_ani_clear_02")]
    [InlineData(AnimationSeCueType.SE_ANI_PLUS15P, "animationSE", "")]
    [InlineData(AnimationSeCueType.UI_EVEND_012_2, "eventSE", "ui_evend_012_2")]
    [InlineData(AnimationSeCueType.SE_ANI_CRACKER_01, "animationSE", "se_ani_cracker_01")]
    public void Effects_of_animations_have_their_sheet_and_name(AnimationSeCueType type, string sheet, string cue) =>
        Assert.Equal(new(sheet, cue), KvAcbCueSheet.GetAnimSeAcbCueNameData(type));

    [Fact]
    public void Effects_overlap_and_clear_up_after_themselves()
    {
        // Nothing has been loaded yet, so the effect gives null and, as the single log line at the
        // end shows, no message.
        Assert.Null(PlaySe(SeCueType.UI_PUSH_001));
        // The sheet holds "ui_produ_004_b", which is the cue that UI_PRODU_004 plays, and lacks
        // "ui_push_002" on purpose.
        Ship("Se/outgameSE.bytes", 0.2, "ui_push_001", "ui_produ_004_b");
        LoadSeData();
        var first = PlaySe(SeCueType.UI_PUSH_001);
        var loop = PlaySe(SeCueType.UI_PRODU_004, isLoop: true)!;
        var missing = PlaySe(SeCueType.UI_PUSH_002);
        Assert.Equal("outgameSE-ui_push_001", first!.Name);
        Step(2);
        Assert.True(first != null && missing == null);
        StepSeconds(0.4);
        // The effect of 0.2 seconds has ended and removed its object; the loop is the only child
        // left.
        Assert.Equal([loop.Object], Channels.rootSE!.Children);
        StopSe(0.1f);
        // The fade takes 0.1 seconds, so after 0.2 the loop must be gone too.
        StepSeconds(0.2);
        Assert.Empty(Channels.rootSE.Children);
        Assert.Null(PlaySe(SeCueType.NONE));
        KvAudioManager.SetVolume(KvAudioManager.eAUDIOTYPE.SE, 0);
        // At volume 0 no effect is started at all, though the cue is loaded.
        Assert.Null(PlaySe(SeCueType.UI_PUSH_001));
        Assert.Contains("ui_push_002", Assert.Single(Logged).Text);

        Ship("Se/eventSE.acb", 0.2, "ui_evstart_001");
        // The cue is not in the sheet, but asking for it loads the sheet, which then stays until
        // it is unloaded.
        Assert.Null(PlayAnimationSe(AnimationSeCueType.UI_EVSTART_003));
        Assert.NotNull(GetSeAudioAcb("eventSE"));
        UnloadAnimationSe();
        Assert.Null(GetSeAudioAcb("eventSE"));
    }

    [Fact]
    public void Music_steps_back_while_somebody_speaks_and_comes_back_slowly()
    {
        // Twenty seconds, so that the music does not run out while the voices come and go.
        Publish("Bgm/bgm_common", 20, "bgm0007_profile");
        Publish("Voice/007/v007_kosyou", 1, "to1");
        PlayBgmAfterLoading(eBGM_TYPE.BGM, "ScreenTest", eBGM_CUE_ID.BGM0007_PROFILE, true, 0, 0);
        RequestCallByNameVoice(7, null, "ScreenTest");
        Step(4);
        float full = Music.GetPlayback().Volume;
        PlayCallByNameVoice(7, 1, false);
        StepSeconds(0.5);
        float behind = Music.GetPlayback().Volume;
        // The ratio is turned into decibels: -5 to -4 means that the music keeps about 56 to 63
        // percent of its volume.
        Assert.InRange(20 * MathF.Log10(behind / full), -5, -4);
        // A breath between two words does not bring it back.
        StepSeconds(1);
        // The voice lasts one second and ended half a second ago, yet the volume has not moved. It
        // is back in full after another 2.5 seconds.
        Assert.Equal(behind, Music.GetPlayback().Volume);
        StepSeconds(2.5);
        Assert.Equal(full, Music.GetPlayback().Volume);

        // Whoever calls in a live calls over its song.
        KvAudioManager.PrepareBgm(GetBgmAcbData(eBGM_TYPE.BGM)!, "bgm0007_profile", 0);
        Step(2);
        Music.GetPlayback().Resume();
        PlayCallByNameVoice(7, 1, false);
        StepSeconds(0.5);
        // The voice is heard, but a prepared song keeps its full volume, unlike a screen's music.
        Assert.Equal((true, full), (Channels.sourceVOICE!.IsPlayingVoice, Music.GetPlayback().Volume));
        KvAudioManager.PlayBgm(GetBgmAcbData(eBGM_TYPE.BGM)!, "bgm0007_profile", true, 0, 0);
        // No frame passes in between: music that starts while someone speaks has to begin at the
        // lowered volume.
        Assert.Equal(behind, Music.GetPlayback().Volume);
        // Lets the voice end and the music recover, so that the next check starts from full
        // volume.
        StepSeconds(4);

        KvAudioManager.SetVolume(KvAudioManager.eAUDIOTYPE.VOICE, 0);
        PlayCallByNameVoice(7, 1, false);
        StepSeconds(0.5);
        // A voice at volume 0 does not push the music back.
        Assert.Equal(full, Music.GetPlayback().Volume);
    }

    [Fact]
    public void One_idol_speaks_alone_and_several_together()
    {
        Publish("Voice/007/v007_kosyou", 0.5, "to1", "to2", "to3");
        int called = 0;
        RequestCallByNameVoice(7, () => called++, "ScreenTest");
        RequestSystemVoice(7, () => called++, "ScreenTest");
        // Callbacks come later, never within the request.
        Assert.Equal(0, called);
        Step(2);
        // The system voice has no published sheet, and its request calls back all the same. A
        // callback therefore does not prove that a voice is loaded.
        Assert.Equal(2, called);
        Assert.Equal([true, false], new[] { "kosyou", "systemvoice" }.Select(kind => IsLoadedVoice($"Voice/007/v007_{kind}")));
        Assert.Null(PlaySystemVoice(7, eSYSTEM_VOICE_CUE_ID.SYSTEM05002, false));
        // The sheet has cues up to "to3", so the fourth call finds nothing and gives null.
        Assert.Null(PlayCallByNameVoice(7, 4, false));

        var first = PlayCallByNameVoice(7, 1, false)!;
        var second = PlayCallByNameVoice(7, 3, false)!;
        // With false a voice takes over the voice channel, which now is the second one.
        Assert.Equal(("to1", "to3", second), (first.cueName, second.cueName, Channels.sourceVOICE));
        var together = new[] { PlayCallByNameVoice(7, 1, true)!, PlayCallByNameVoice(7, 2, true)! };
        Step(2);
        // The variable still holds the first voice, used a moment ago; it equals null because the
        // engine's comparison treats a destroyed object so. A test with "is null" would not
        // notice.
        Assert.True(first == null && second.IsPlayingVoice && !together[0].IsPlayingVoice);
        StepSeconds(0.6);
        // The lone voice keeps its source after the end and reports it, while those played
        // together are destroyed.
        Assert.True(second != null && second.IsPlayEndVoice && together.All(voice => voice == null));

        PlayCallByNameVoice(7, 1, false);
        UnloadAllVoice();
        // Unloading stops a voice that is still speaking but keeps the channel.
        Assert.Equal((true, false), (Channels.sourceVOICE!.IsStopVoice, IsLoadedVoice("Voice/007/v007_kosyou")));
    }

    [Fact]
    public void Volumes_are_kept_in_two_sets()
    {
        GetVolume(out float bgm, out float se, out float voice, eVOLUME_TYPE.LIVE);
        Assert.Equal((0.7f, 0.7f, 0.7f), (bgm, se, voice));
        // Saved in the order music, effects, voice, whereas masterVolume holds effects first. That
        // is why 0.2 and 0.5 change places in the last check.
        SaveVolume(0.2f, 0.5f, 1, eVOLUME_TYPE.LIVE);
        SetVolumeSetting(eVOLUME_TYPE.OUTGAME);
        Assert.Equal([0.7f, 0.7f, 0.7f], Channels.masterVolume);
        // Drops the values held in memory, so the last check can pass only if they were stored and
        // are read again.
        KvLocalDataManager.UnloadAll();
        InititalizeVolume(eVOLUME_TYPE.LIVE);
        SetVolumeSetting(eVOLUME_TYPE.LIVE);
        Assert.Equal([0.5f, 0.2f, 1], Channels.masterVolume);
    }

    [Fact]
    public void A_song_sheet_is_loaded_once_and_silent_when_unloaded()
    {
        string folder = ZrDef.s_pSONG_DATA_PATH_PERSISTANT;
        // A streamed song consists of two files of the same name, the sheet and the bank with its
        // sound.
        var (sheet, bank) = CueSheetWriter.Write([new CueSource("song", 1, new float[48_000])], true);
        Files.Write($"{folder}/tune.acb", sheet);
        Files.Write($"{folder}/tune.awb", bank);
        var first = KvAudioManager.LoadStreamingCueSheet("tune");
        var second = KvAudioManager.LoadStreamingCueSheet("tune");
        // The second load returns the sheet already loaded. Unloading through either result
        // therefore ends both: the music stops and the second cannot be played any more, until the
        // sheet is loaded anew.
        Assert.Same(first.theAcb, second.theAcb);
        KvAudioManager.PlayBgm(second, "song", true, 0, 0);
        KvAudioManager.UnloadAudioData(first);
        Assert.True(Music.IsStopBGM);
        KvAudioManager.PlayBgm(second, "song", true, 0, 0);
        Assert.True(Music.IsStopBGM);
        Assert.NotNull(KvAudioManager.LoadStreamingCueSheet("tune").theAcb);
    }
}
