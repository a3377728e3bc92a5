/*
 * Shows the details of one voice drama and controls its recording. SetInputParameter must leave
 * the id before the dialog is created; OnCreated then requests the details and the picture, and
 * OnStarted fills in the texts and buttons. The first press downloads and plays; later ones pause,
 * resume, or start again from 0 after the end. OnFrame moves the slider with the playback. acbData
 * is null until the download is done and again after Unload, and isRunning tells a playing voice
 * from a paused one.
 */
namespace Troupe.Client;

/// <summary>Plays a voice drama: one long recording, fetched into memory at the first press, with a slider to seek in it.</summary>
public class KvDialogBackToTheZorvi : Component
{
    private const string c_TIME_FORMAT = "{0:00}:{1:00}/{2:00}:{3:00}";
    private const float c_BGM_FADE = 0.3f;

    private static readonly KvHandover<int> s_dramaId = new();

    [Set] public KvDialog thisDialog;
    [Set] public Image topImage;
    [Set] public KvButtonFast closeButton, playButton;

    /// <summary>In milliseconds, once the recording is there.</summary>
    [Set] public Slider voiceSlider;

    [Set] public Text V_PLAYBACK_TIME, V_ACTORS, V_DESCRIPTION;

    private readonly KvSpriteManagerHelper spriteManager = new();
    private KvResponseVoiceDramaDetail voiceDrama = new();
    private KvAudioAcb? acbData;
    /// <summary>
    /// Both in milliseconds. cachePlayTime is the position that playback last reached or started
    /// from, so Seek can tell whether the user has moved the slider.
    /// </summary>
    private long audioCueLength, cachePlayTime;
    /// <summary>
    /// The second last written to the label; -1 makes ShowTime write it again.
    /// </summary>
    private int shownSecond = -1;
    private bool isRunning, isClosing;

    private static SoundPlayer? AudioPlayback => KvAudioManager.I?.sourceVOICE?.GetPlayback();

    public static void SetInputParameter(int sDramaId) => s_dramaId.Leave(sDramaId);

    protected override void OnCreated()
    {
        var request = new KvRequestVoiceDrama { voiceDramaId = s_dramaId.Take() };
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
            KvAPIManager.ReqAPI<KvResponseVoiceDramaDetail>(KvAPIDef.eAPITYPE.VOICE_DRAMA_SHOW, LoadPicture, request));
    }

    private void LoadPicture(KvResponseVoiceDramaDetail answer)
    {
        // The answer can come after the dialog is gone.
        if (IsDestroyed) return;
        voiceDrama = answer;
        spriteManager.RequestSprites([answer.topImagePath], sprites =>
        {
            if (IsDestroyed) return;
            topImage.Sprite = sprites[0];
            topImage.UseNativeSize();
            // Loading ends only here, once the picture is in place.
            KvLoadingManager.EndLoading();
        }, Object.Name, true);
    }

    protected override void OnStarted()
    {
        V_ACTORS.Content = voiceDrama.actors;
        V_DESCRIPTION.Content = voiceDrama.description;
        playButton.OnClickUp(CbPlayButton);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnter(() =>
        {
            Unload();
            PlayScreenBgm();
        });
        voiceSlider.Released += _ => Seek();
        ShowTime();
    }

    protected override void OnFrame()
    {
        if (acbData is null || AudioPlayback is not { } playback) return;
        // At the end the slider is put at the full length, unless the user holds it. While
        // playing, samples become milliseconds at 44,100 a second: 66,150 samples give 1500.
        if (isRunning && playback.Status == SoundStatus.Ended)
        {
            if (!voiceSlider.IsDragging) voiceSlider.Value = cachePlayTime = audioCueLength;
            ShowPlayState(false);
            PlayScreenBgm();
        }
        else if (isRunning && playback.Status == SoundStatus.Playing && !voiceSlider.IsDragging)
            voiceSlider.Value = cachePlayTime = playback.PlayedSamples * 1000 / 44_100;
        ShowTime();
    }

    protected override void OnDestroyed()
    {
        Unload();
        spriteManager.Destroy();
    }

    private void CbPlayButton()
    {
        if (acbData is null) DownloadAndPlayVoiceDrama();
        else if (AudioPlayback is { Status: SoundStatus.Playing or SoundStatus.Preparing })
        {
            // A paused voice is still in one of these two states, so isRunning decides: true
            // pauses it, false resumes it.
            KvAudioManager.PauseResumeVoice(isRunning);
            ShowPlayState(!isRunning);
        }
        else Play(0, true);
    }

    private void DownloadAndPlayVoiceDrama()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        string file = KvAssetDownloadManager.GenerateFilePathsWithHash<KvAssetMetaData>([voiceDrama.fileName + ".acb"])[0];
        KvAPIManager.Download(KvAssetDownloadManager.GetBaseURL<KvAssetMetaData>() + file, bytes =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Drops a recording that arrives after closing, or after another download has already
            // delivered it.
            if (isClosing || acbData is not null) return;
            acbData = KvAudioManager.LoadAcbData(Path.GetFileName(voiceDrama.fileName), bytes, "");
            // The slider may have been moved before the length was known. Its share of the old
            // range is carried over: a quarter of a 200,000 ms recording starts at 50,000.
            float part = voiceSlider.Value / voiceSlider.Max;
            voiceSlider.Max = audioCueLength = acbData.theAcb!.Cues[0].LengthMs;
            voiceSlider.Value = part * audioCueLength;
            // The total length is new even when the second shown is not.
            shownSecond = -1;
            Play((long)voiceSlider.Value, true);
        });
    }

    private void Seek()
    {
        // A release at the current position changes nothing, and a seek while paused stays paused.
        if (acbData is not null && (long)voiceSlider.Value != cachePlayTime) Play((long)voiceSlider.Value, isRunning);
    }

    private void Play(long fromMs, bool sounds)
    {
        KvUIAudioPlayer.StopBgm(c_BGM_FADE);
        KvAudioManager.PlayVoice(acbData!, acbData!.cueNameList[0], false, cachePlayTime = fromMs, 0);
        // Started and paused at once, the voice waits at the new position, and the next press
        // resumes it there rather than at 0.
        if (!sounds) KvAudioManager.PauseResumeVoice(true);
        ShowPlayState(sounds);
    }

    private void Unload()
    {
        // Set before the check for null, so that a download still under way is dropped too. Both
        // closing and destruction come here; the second call finds acbData null and does nothing
        // more.
        isClosing = true;
        if (acbData is null) return;
        KvAudioManager.UnloadAudioData(acbData);
        KvAudioManager.StopVoice(0);
        KvDef.RestoreAutoSleepSetting();
        acbData = null;
    }

    private void PlayScreenBgm() => KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name,
        KvAcbManager.eBGM_CUE_ID.BGM0007_PROFILE, true, 0, c_BGM_FADE);

    private void ShowPlayState(bool isOn)
    {
        // The only place that changes isRunning, which keeps it in step with the button.
        playButton.SwitchToggle(isRunning = isOn);
        if (isOn) KvDef.DisableAutoSleep();
        else KvDef.RestoreAutoSleepSetting();
    }

    private void ShowTime()
    {
        // Before the recording is there, the slider does not count milliseconds, so the time shown
        // is 0.
        var now = TimeSpan.FromMilliseconds(acbData is null ? 0 : voiceSlider.Value);
        var all = TimeSpan.FromMilliseconds(audioCueLength);
        if (shownSecond == (int)now.TotalSeconds) return;
        shownSecond = (int)now.TotalSeconds;
        V_PLAYBACK_TIME.Content = string.Format(c_TIME_FORMAT, now.Minutes, now.Seconds, all.Minutes, all.Seconds);
    }
}
