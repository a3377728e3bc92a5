/*
 * Checks the live settings: the dialog, the timing measurement that yields a latency, and the
 * practice that tries the choices out. The rule behind most tests is that edits stay in the
 * dialog, travel with it into a measurement or practice and back, and reach storage only through
 * buttonOK. Stored and StoredVoice load anew at each read, so they show what was saved and not
 * what the dialog holds.
 */
using Troupe.Client;

namespace Troupe.Tests.LiveTests;

public class SettingTests : GameTest
{
    /// <summary>
    /// Both are in samples at 44,100 a second: 26,460 are 0.6 seconds, and 2646 are 60 ms.
    /// </summary>
    private const int Beat = 26_460, SixtyMs = 2646;

    private static KvLocalDataLiveSetting Stored => KvLocalDataLiveSetting.LoadLiveSetting();

    private static float StoredVoice => KvUIAudioPlayer.GetLocalVolumeData(KvUIAudioPlayer.eVOLUME_TYPE.LIVE).voiceVolume;

    /// <summary>
    /// No taps give 0, and 60 ms late and 60 ms early cancel out to 0. A tap halfway between two
    /// beats counts as early for the next one, hence -300.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(60, Beat + SixtyMs, 5 * Beat + SixtyMs)]
    [InlineData(-60, Beat - SixtyMs)]
    [InlineData(0, Beat + SixtyMs, 2 * Beat - SixtyMs)]
    [InlineData(-300, Beat / 2)]
    public void The_latency_is_the_mean_distance_from_the_nearest_beats(int latency, params int[] taps) =>
        Assert.Equal(latency, KvScreenRhythmTrim.MeasureLatency(taps.Select(tap => (long)tap)));

    [Theory, InlineData("buttonOK", true), InlineData("buttonClose", false)]
    public void Only_OK_stores_the_settings_and_either_way_the_menus_volumes_come_back(string button, bool stores)
    {
        Driver.Start().OpenAgency().Tap("buttonLiveSetting", "look3", "toggleButtonEffectOff", "music", "sliderVoice > muteButton");
        // The mute is heard at once, before anything is stored.
        Assert.Equal(0, KvAudioManager.GetVolume(KvAudioManager.eAUDIOTYPE.VOICE));
        Driver.Tap(button);
        Assert.Equal((stores, stores, stores), (Stored.noteVisualType != default, !Stored.isEffectEnabled, StoredVoice == 0));
        // 0.7 is the voice volume outside the dialog; it must return even when the mute was stored
        // for lives.
        Assert.Equal(0.7f, KvAudioManager.GetVolume(KvAudioManager.eAUDIOTYPE.VOICE));
    }

    [Fact]
    public void Late_taps_become_a_latency_that_is_stored_with_the_edits_from_before_the_measurement()
    {
        Driver.Start().OpenAgency().Tap("buttonLiveSetting", "look2", "buttonShowTimingAdjustment").Tap("yes");
        var music = KvAudioManager.I!.sourceBGM!.GetPlayback();
        // Six taps, each as soon as the music is 60 ms past beats 2 to 7.
        for (int beat = 2; beat < 8; beat++) Driver.Until(() => music.PlayedSamples >= beat * Beat + SixtyMs).Touch("pad");
        Driver.Expect("DialogSetTiming", 60).Rest();
        int shown = int.Parse(Driver.TextOf("txtTiming"));
        // 100 stands for no latency and each step for 10 ms, so this allows 60 to 160 ms: the taps
        // come at 60 ms or a little later, never before.
        Assert.InRange(shown, 106, 116);

        Driver.Tap("btnPlus", "btnReflect").Expect("DialogLiveSetting").Rest();
        // btnReflect only hands the value to the settings dialog.
        Assert.Equal(0, Stored.noteLatency);
        Driver.Tap("buttonOK");
        // If 107 was shown, one step more is 108, which is stored as 80 ms. VISUAL_B comes from
        // the look2 chosen before the measurement.
        Assert.Equal(((shown + 1 - 100) * 10, ZrDef.eNOTE_VISUAL_TYPE.VISUAL_B), (Stored.noteLatency, Stored.noteVisualType));
    }

    [Fact]
    public void A_held_button_runs_to_the_end_of_the_scale_each_time()
    {
        Driver.Start().Open(KvDialogDef.eDIALOGPATHTYPE.SET_TIMING).Hold("btnPlus", 4);
        Assert.Equal("200", Driver.TextOf("txtTiming"));
        Driver.Hold("btnMinus", 6);
        Assert.Equal("0", Driver.TextOf("txtTiming"));
    }

    [Fact]
    public void A_practice_plays_with_the_unsaved_choices_and_giving_up_leads_back_to_them()
    {
        Driver.Start().OpenAgency().Tap("buttonLiveSetting", "music", "sliderVoice > muteButton", "tabs > display", "look3", "soundB")
            .Touch("buttonGotoPracticeLive").Until(ZethRhythmManager.GetStartedFlag).Wait(1);
        Assert.Equal((ZrDef.eNOTE_VISUAL_TYPE.VISUAL_C, ZrDef.eNOTE_SOUND_TYPE.SOUND_B, 0),
            (ZethRhythmManager.GetNoteVisualType(), ZethRhythmManager.GetNoteSoundType(),
                KvAudioManager.GetVolume(KvAudioManager.eAUDIOTYPE.VOICE)));
        Driver.Back().Tap("btnRetire").Expect("DialogLiveSetting").Expect("look3 > on").Rest();
        // Exactly one dialog is open, so the settings were brought back and not opened a second
        // time, and nothing is stored yet.
        Assert.Equal((1, default), (KvUIManager.GetCurrentDialogs()!.Count, Stored.noteVisualType));
        Driver.Tap("buttonOK");
        Assert.Equal(0, StoredVoice);
    }
}
