/*
 * Binds three tabs of controls to the live setting record of the parameter object, and volume
 * sliders to the audio player. Choices and timing are written into the record at once; volumes
 * stay in the sliders and are only tried out. OK saves both and then takes the same path as
 * closing, which puts the sound back to the volumes used outside lives. The buttons for timing and
 * practice let the parameter object prepare the next screen and then request it, without saving.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// How lives look, sound and feel. Nothing is stored before OK; the edits live in the parameter object, which brings them back here
/// after a timing adjustment or a practice.
/// </summary>
public class KvDialogLiveSetting : Component
{
    public enum eTAB { DISPLAY, MUSIC, MV }

    private const int c_SAMPLE_VOICE_INDEX = 2;

    /// <summary>
    /// Indexed by the value of the operation type, so the order must follow that enum, and a value
    /// above 2 would throw.
    /// </summary>
    private static readonly string[] c_OPERATION_CODES =
    [
        c_SYSTEM__OPERATION_NORMAL_3D_DESCRIPTION, c_SYSTEM__OPERATION_LIGHTWEIGHT_3D_DESCRIPTION,
        c_SYSTEM__OPERATION_LIGHTWEIGHT_2D_DESCRIPTION,
    ];

    private static readonly KvHandover<KvDialogLiveSettingParam?> s_param = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonOK, buttonClose;

    /// <summary>By tab.</summary>
    [Set] public KvButtonFast[] toggleButtonsTab = [];

    [Set] public SceneObject tabGroupDisplaySetting, tabGroupMusicSetting, tabGroupMusicVideoSetting;

    /// <summary>By the value that each stands for.</summary>
    [Set] public KvButtonFast[] toggleButtonsLiveOperation = [], toggleButtonsResolution = [];

    [Set] public KvButtonFast[] toggleButtonsNoteSound = [], toggleButtonsRhythmIconDesign = [];
    [Set] public KvButtonFast toggleButtonEffectOn, toggleButtonEffectOff, toggleButtonAntiAliasingOn, toggleButtonAntiAliasingOff;
    [Set] public KvButtonFast toggleButtonLyricsShow, toggleButtonLyricsHide;
    [Set] public KvButtonFast buttonRestoreTiming, buttonShowTimingAdjustment, buttonGotoPracticeLive, buttonRestoreVolumeSettings;
    [Set] public Slider sliderTiming;
    [Set] public Text textTiming, textOperation;
    [Set] public KvDialogSettingsVolumeSlider sliderMusic, sliderSound, sliderVoice;

    private KvDialogLiveSettingParam param = null!;
    private KvLocalDataLiveSetting liveSetting = null!;
    private KvAudioAcb? noteSounds;

    public static void SetInputParam(KvDialogLiveSettingParam param) => s_param.Leave(param);

    /// <param name="param">A new one for each opening.</param>
    public static void Open(KvDialogLiveSettingParam param, Action? cbOnClose = null)
    {
        SetInputParam(param);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.LIVE_OPTION, closeCallback: cbOnClose);
    }

    /// <summary>What a way of showing lives is like, in a line.</summary>
    public static string Describe(KvScreenZethLive.eLIVE_OPERATION_TYPE eType) => KvLocalizeManager.Format(c_OPERATION_CODES[(int)eType]);

    /// <summary>
    /// When no parameter was left, the dialog falls back on the one for the menu.
    /// </summary>
    protected override void OnCreated() => param = s_param.Take() ?? new KvLiveSettingParamAtMenu();

    protected override void OnStarted()
    {
        // The object itself is edited, not a copy, which is why unsaved changes are still there
        // when the same parameter object opens the dialog again.
        liveSetting = param.GetLiveSetting();
        buttonOK.OnClickUp(cbOnOKClicked);
        buttonClose.OnClickUp(cbOnCloseClicked);
        thisDialog.OnBackKeyPressed(cbOnCloseClicked);
        buttonShowTimingAdjustment.OnClickUp(() => Leave(param.cbOnReqRhythmTrim, KvScreenDef.eSCREENPATHTYPE.RHYTHM_TRIM));
        buttonGotoPracticeLive.OnClickUp(() => Leave(param.cbOnReqPracticeLive, KvScreenDef.eSCREENPATHTYPE.PRACTICE_LIVE));
        KvToggleGroup.Connect(toggleButtonsTab, (int)eTAB.DISPLAY, tab => SwitchTab((eTAB)tab));
        ConnectChoices();
        ConnectTiming();
        ConnectVolumes();
    }

    protected override void OnDestroyed()
    {
        // Matches the sample voice that the voice slider plays.
        KvUIAudioPlayer.UnloadInitialTitleCall();
        if (noteSounds is not null) KvAudioManager.UnloadAudioData(noteSounds);
    }

    private void SwitchTab(eTAB eTab)
    {
        tabGroupDisplaySetting.Active = eTab == eTAB.DISPLAY;
        tabGroupMusicSetting.Active = eTab == eTAB.MUSIC;
        tabGroupMusicVideoSetting.Active = eTab == eTAB.MV;
    }

    private void ConnectChoices()
    {
        var set = liveSetting;
        KvToggleGroup.Connect(toggleButtonsLiveOperation, (int)set.liveOperationType,
            i => textOperation.Content = Describe(set.liveOperationType = (KvScreenZethLive.eLIVE_OPERATION_TYPE)i));
        KvToggleGroup.Connect(toggleButtonsResolution, (int)set.resolutionType, i => set.resolutionType = (KvLiveResolution.Resolution)i);
        KvToggleGroup.Connect(toggleButtonsNoteSound, (int)set.noteSoundType, i =>
        {
            set.noteSoundType = (ZrDef.eNOTE_SOUND_TYPE)i;
            // Until the sounds have arrived, or if they could not be had, a choice is stored
            // without a sample being heard.
            if (noteSounds is not null) KvAudioManager.PlayHit(noteSounds, ZrRhythmLane.SampleOf(set.noteSoundType));
        });
        KvScreenBuiltInLive.FetchSounds(file =>
        {
            // The file may arrive after the dialog has closed. Loading it then would leave sounds
            // that OnDestroyed, already over, could no longer unload. An empty file leaves
            // noteSounds null.
            if (!IsDestroyed && file.Length > 0) noteSounds = KvAudioManager.LoadAcbData(file, "");
        });
        KvToggleGroup.Connect(toggleButtonsRhythmIconDesign, (int)set.noteVisualType, i => set.noteVisualType = (ZrDef.eNOTE_VISUAL_TYPE)i);
        KvToggleGroup.Connect(toggleButtonEffectOn, toggleButtonEffectOff, set.isEffectEnabled, on => set.isEffectEnabled = on);
        KvToggleGroup.Connect(toggleButtonAntiAliasingOn, toggleButtonAntiAliasingOff, set.enableAntialias, on => set.enableAntialias = on);
        KvToggleGroup.Connect(toggleButtonLyricsShow, toggleButtonLyricsHide, set.doShowLyricsOnMV, on => set.doShowLyricsOnMV = on);
    }

    private void ConnectTiming()
    {
        // The slider shows the outer scale while the record holds the inner one, so each change is
        // converted. The cast drops fractions: a position of 3.7 is shown and stored as 3.
        sliderTiming.Changed += position =>
        {
            textTiming.ShowPlain((int)position);
            liveSetting.noteLatency = KvLocalDataLiveSetting.ConvertNoteLatencyOutToIn((int)position);
        };
        sliderTiming.Value = KvLocalDataLiveSetting.ConvertNoteLatencyInToOut(liveSetting.noteLatency);
        // Written directly as well, so that the text is right even if setting the slider to the
        // value it already has raises no change.
        textTiming.ShowPlain((int)sliderTiming.Value);
        buttonRestoreTiming.OnClickUp(() =>
            sliderTiming.Value = KvLocalDataLiveSetting.ConvertNoteLatencyInToOut(liveSetting.noteLatency = 0));
    }

    /// <summary>What a slider is moved to is heard at once, and in a practice or a check, until the dialog is closed.</summary>
    private void ConnectVolumes()
    {
        KvUIAudioPlayer.GetVolume(out float music, out float sound, out float voice, KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        // The sliders are filled before their callbacks are set, so opening the dialog does not
        // itself try out volumes.
        ShowVolumes(music, sound, voice);
        // The three share one callback, because TryVolume takes all volumes together, whichever
        // slider was moved.
        foreach (var slider in new[] { sliderMusic, sliderSound, sliderVoice })
            slider.SetOnValueChangedCallBack(() =>
                KvUIAudioPlayer.TryVolume(sliderMusic.GetVolume(), sliderSound.GetVolume(), sliderVoice.GetVolume(),
                    KvUIAudioPlayer.eVOLUME_TYPE.LIVE));
        // Samples are played when the player lets go, not at each change, or a single drag would
        // set off a run of them.
        sliderSound.SetOnUserOperationEndCallback(() => KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001));
        sliderVoice.SetOnUserOperationEndCallback(() => KvUIAudioPlayer.PlayInitialTitleCall(c_SAMPLE_VOICE_INDEX, true));
        buttonRestoreVolumeSettings.OnClickUp(() => KvDialogVolumeSettingsParts.OfferUsualVolumes(ShowVolumes));
    }

    private void ShowVolumes(float fMusic, float fSound, float fVoice)
    {
        sliderMusic.SetVolume(fMusic);
        sliderSound.SetVolume(fSound);
        sliderVoice.SetVolume(fVoice);
    }

    /// <summary>
    /// Saving has to come before cbOnCloseClicked, which sets up the live volumes anew and closes
    /// the dialog.
    /// </summary>
    private void cbOnOKClicked()
    {
        KvUIAudioPlayer.SaveVolume(sliderMusic.GetVolume(), sliderSound.GetVolume(), sliderVoice.GetVolume(),
            KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        KvLocalDataLiveSetting.SaveLiveSetting(liveSetting);
        cbOnCloseClicked();
    }

    /// <summary>
    /// Serves the close button and the back key too, where nothing has been saved. The live volumes
    /// are initialised again to end the trial of the sliders, and only then is the player switched
    /// to the volumes outside lives.
    /// </summary>
    private void cbOnCloseClicked()
    {
        KvUIAudioPlayer.InititalizeVolume(KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        KvUIAudioPlayer.SetVolumeSetting(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
        thisDialog.CloseDialog();
    }

    /// <summary>
    /// The preparation must come first, since it sets what the requested screen needs, such as its
    /// callbacks and the way back.
    /// </summary>
    private static void Leave(Action cbPrepare, KvScreenDef.eSCREENPATHTYPE eScreen)
    {
        cbPrepare();
        KvUIManager.ReqScreen(eScreen);
    }
}
