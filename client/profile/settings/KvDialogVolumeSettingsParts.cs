/*
 * Lets the player change three volumes. On start the stored values go into a cache and into the
 * sliders; after that a moved slider goes through CbSaveVolumeSettings to Apply, which stores and
 * activates them. The cache is not written again, so RestoreCachecVolumeSetting can undo the
 * changes, and KvDialogSystemSettings has it run when its dialog closes without a save. It relies
 * on OnStarted having run, for the cache holds zeros until then.
 */
namespace Troupe.Client;

/// <summary>The volumes outside of lives. Each change is heard and stored at once.</summary>
public class KvDialogVolumeSettingsParts : Component
{
    private const int c_SAMPLE_VOICE_INDEX = 2;
    private const KvUIAudioPlayer.eVOLUME_TYPE c_TYPE = KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME;

    [Set] public KvDialogSettingsVolumeSlider bgmSlider, soundEffectSlider, voiceSlider;
    [Set] public KvButtonFast defaultSettingButton;

    private float bgmVolumeCache, soundEffectVolumeCache, voiceVolumeCache;

    protected override void OnStarted()
    {
        KvUIAudioPlayer.GetVolume(out bgmVolumeCache, out soundEffectVolumeCache, out voiceVolumeCache, c_TYPE);
        // The sliders are filled before they get their callback, so this first filling cannot lead
        // to a save.
        SetSliders(bgmVolumeCache, soundEffectVolumeCache, voiceVolumeCache);
        foreach (var slider in new[] { bgmSlider, soundEffectSlider, voiceSlider }) slider.SetOnValueChangedCallBack(CbSaveVolumeSettings);
        soundEffectSlider.SetOnUserOperationEndCallback(() => KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001));
        voiceSlider.SetOnUserOperationEndCallback(() => KvUIAudioPlayer.PlayInitialTitleCall(c_SAMPLE_VOICE_INDEX, false));
        defaultSettingButton.OnClickUp(() => OfferUsualVolumes(SetSliders));
    }

    protected override void OnDestroyed() => KvUIAudioPlayer.UnloadInitialTitleCall();

    /// <summary>Puts back the volumes with which the page began.</summary>
    public void RestoreCachecVolumeSetting() => Apply(bgmVolumeCache, soundEffectVolumeCache, voiceVolumeCache);

    /// <summary>
    /// SaveVolume takes the three together, so moving one slider stores the other two as they
    /// stand.
    /// </summary>
    private void CbSaveVolumeSettings() => Apply(bgmSlider.GetVolume(), soundEffectSlider.GetVolume(), voiceSlider.GetVolume());

    /// <summary>Asks whether to go back to the volumes of a new game; a yes tells those of music, sounds and voices.</summary>
    public static void OfferUsualVolumes(Action<float, float, float> cbOnYes)
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__CONFIRM, KvLocalizeCode.c_SYSTEM__CONFIRM_RESTORE_VOLUME);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            // A fresh KvVolume carries the usual values; the caller gets them before the window
            // closes.
            var usual = new KvUIAudioPlayer.KvVolume();
            cbOnYes(usual.bgmVolume, usual.seVolume, usual.voiceVolume);
            KvDialogCommonWindowBase.Close();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private void SetSliders(float bgm, float soundEffect, float voice)
    {
        bgmSlider.SetVolume(bgm);
        soundEffectSlider.SetVolume(soundEffect);
        voiceSlider.SetVolume(voice);
    }

    /// <summary>
    /// SetVolumeSetting is told the kind but no values, so it has to follow the save to act on the
    /// new ones.
    /// </summary>
    private static void Apply(float bgm, float soundEffect, float voice)
    {
        KvUIAudioPlayer.SaveVolume(bgm, soundEffect, voice, c_TYPE);
        KvUIAudioPlayer.SetVolumeSetting(c_TYPE);
    }
}
