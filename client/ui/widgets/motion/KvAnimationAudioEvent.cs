/*
 * Passes calls from a clip's timed events on to KvUIAudioPlayer for effects, music and voices.
 * Code first fills the two voice lists, since a voice event carries only an index, and the play
 * methods look the entry up when they run. They also ask one shared switch first; the fade times
 * set here are read when music starts or stops.
 */
namespace Troupe.Client;

/// <summary>
/// The sounds that the timed events of a clip on the same object call. Voices are prepared by code and named by their
/// place in the lists.
/// </summary>
public class KvAnimationAudioEvent : Component
{
    private readonly List<KvAnimationSystemVoiceData> mbrSystemVoiceDataList = [];
    private readonly List<KvAnimationCallByNameVoiceData> mbrCallByNameVoiceDataList = [];
    private float mbrFadeOut = 0.3f, mbrFadeIn = 0.3f;
    /// <summary>
    /// Read at each play call, so turning it off does not silence what already sounds.
    /// </summary>
    private bool mbrSoundOn = true;

    /// <summary>
    /// The first voice added gets index 0, the next 1; clearing the list starts again at 0, so
    /// clips depend on the order of these calls.
    /// </summary>
    public void AddSystemVoiceData(int sCharacterId, KvAcbManager.eSYSTEM_VOICE_CUE_ID eCueId, bool bIsMultiVoice) =>
        mbrSystemVoiceDataList.Add(new() { characterId = sCharacterId, systemVoiceCueId = eCueId, isMultiVoice = bIsMultiVoice });

    public void ClearSystemVoiceData() => mbrSystemVoiceDataList.Clear();

    public void AddCallByNameVoiceData(int sCharacterId, int sOtherCharacterId, bool bIsMultiVoice) =>
        mbrCallByNameVoiceDataList.Add(
            new() { characterId = sCharacterId, otherCharacterId = sOtherCharacterId, isMultiVoice = bIsMultiVoice });

    public void ClearCallByNameVoiceData() => mbrCallByNameVoiceDataList.Clear();

    public void SetFadeInTime(float fFadeTime) => mbrFadeIn = fFadeTime;

    public void SetFadeOutTime(float fFadeTime) => mbrFadeOut = fFadeTime;

    /// <summary>Off, nothing is played; music and voices can still be stopped.</summary>
    public void SetSound(bool bOn) => mbrSoundOn = bOn;

    // ---- called by clips

    public void PlaySe(AnimationSeCueType eSeId)
    {
        if (mbrSoundOn) KvUIAudioPlayer.PlayAnimationSe(eSeId);
    }

    /// <summary>Only while one of the object's clips is on its way.</summary>
    public void PlaySeOnce(AnimationSeCueType eSeId)
    {
        // A state exactly at 0 or past 1 does not count, and without a ClipPlayer on the object
        // nothing plays. One matching state is enough, whichever clip sent the event.
        if (Get<ClipPlayer>()?.States.Any(s => s.IsPlaying && s.NormalizedTime is > 0 and <= 1) == true) PlaySe(eSeId);
    }

    public void PlayOutgameSe(SeCueType eSeId)
    {
        if (mbrSoundOn) KvUIAudioPlayer.PlaySe(eSeId);
    }

    public void PlayBgm(KvAcbManager.eBGM_CUE_ID eBgmId) => PlayBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, eBgmId);

    public void PlayProduceBgm(KvAcbManager.eBGM_CUE_ID eBgmId) => PlayBgm(KvUIAudioPlayer.eBGM_TYPE.PRODUCE, eBgmId);

    public void PlayEventBgm(KvAcbManager.eBGM_CUE_ID eBgmId) => PlayBgm(KvUIAudioPlayer.eBGM_TYPE.EVENT, eBgmId);

    private void PlayBgm(KvUIAudioPlayer.eBGM_TYPE eType, KvAcbManager.eBGM_CUE_ID eBgmId)
    {
        if (mbrSoundOn) KvUIAudioPlayer.PlayBgmAfterLoading(eType, "", eBgmId, true, 0, mbrFadeIn);
    }

    public void PlaySystemVoice(int sIndex)
    {
        // A negative index or one past the end finds null and stays silent: with two voices, 0 and
        // 1 play, 2 does nothing.
        if (!mbrSoundOn || mbrSystemVoiceDataList.ElementAtOrDefault(sIndex) is not { } voice) return;
        KvUIAudioPlayer.PlaySystemVoice(voice.characterId, voice.systemVoiceCueId, voice.isMultiVoice);
    }

    public void PlayCallByNameVoice(int sIndex)
    {
        if (!mbrSoundOn || mbrCallByNameVoiceDataList.ElementAtOrDefault(sIndex) is not { } voice) return;
        KvUIAudioPlayer.PlayCallByNameVoice(voice.characterId, voice.otherCharacterId, voice.isMultiVoice);
    }

    public void PlaySupportVoice(KvAcbManager.eSUPPORTER_VOICE_CUE_ID eCueId)
    {
        if (mbrSoundOn) KvUIAudioPlayer.PlaySupporterVoice(eCueId, false);
    }

    public void StopBgm() => KvUIAudioPlayer.StopBgm(mbrFadeOut);

    public void StopVoice() => KvUIAudioPlayer.StopVoice(0);
}
