namespace Troupe.Client;

/// <summary>
/// The four channels of the game: effects, music, a single voice, and voices that speak together. Silent without its
/// instance. Ease types and values are accepted everywhere and change nothing: all fades are even.
/// </summary>
public partial class KvAudioManager : Component
{
    public enum eAUDIOTYPE { SE, BGM, VOICE, MULTI_VOICE }

    /// <summary>Music behind a voice: 4.5 dB less. It steps back quickly, and comes back slowly once the voice has rested.</summary>
    private const float c_BEHIND_VOICES = 0.6f, c_STEP_BACK_TIME = 0.2f, c_PAUSE_FOR_BREATH = 0.8f, c_COME_BACK_TIME = 1.5f;

    public static KvAudioManager? I { get; private set; }

    /// <summary>Of effects, music and voices; heard at once.</summary>
    public List<float> masterVolume = [0.7f, 0.7f, 0.7f];

    /// <summary>Where the sources of each channel stand.</summary>
    public SceneObject? rootSE, rootBGM, rootVOICE, rootMULTIVOICE;
    public KvAudioSource? sourceBGM, sourceVOICE;

    private readonly List<KvAudioSource> mbrHitSources = [], mbrVoices = [];
    private double mbrLastVoice = double.MinValue;
    private float mbrMusicShare = 1;
    private bool mbrIsSongOfLive;

    protected override void OnCreated()
    {
        I = this;
        sourceBGM ??= new SceneObject("bgm", rootBGM ?? Object).Add<KvAudioSource>();
        sourceBGM.audioType = eAUDIOTYPE.BGM;
        if (sourceVOICE != null) sourceVOICE.audioType = eAUDIOTYPE.VOICE;
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnFrame()
    {
        bool isBehind = Time.Real < mbrLastVoice + c_PAUSE_FOR_BREATH;
        float change = (float)Time.RealDelta * (1 - c_BEHIND_VOICES) / (isBehind ? c_STEP_BACK_TIME : c_COME_BACK_TIME);
        mbrMusicShare = Math.Clamp(isBehind ? mbrMusicShare - change : mbrMusicShare + change, c_BEHIND_VOICES, 1);
        mbrVoices.RemoveAll(static voice => voice == null || voice.IsSilent);
    }

    /// <summary>Somebody speaks in this frame, and music makes room.</summary>
    internal static void HearVoice(KvAudioSource pVoice)
    {
        if (I == null) return;
        I.mbrLastVoice = Time.Real;
        if (!I.mbrVoices.Contains(pVoice)) I.mbrVoices.Add(pVoice);
    }

    /// <summary>The voice in which somebody speaks now; null while she is silent.</summary>
    public static KvAudioSource? GetVoiceOf(int speakerId)
    {
        if (I == null) return null;
        foreach (var voice in I.mbrVoices)
            if (voice.speakerId == speakerId) return voice;
        return null;
    }

    public static void SetVolume(eAUDIOTYPE audioType, float audioVol)
    {
        if (I != null) I.masterVolume[(int)audioType] = audioVol;
    }

    internal static float GetVolume(eAUDIOTYPE eType) => I == null ? 0 : eType switch
    {
        eAUDIOTYPE.BGM when !I.mbrIsSongOfLive => I.masterVolume[(int)eType] * I.mbrMusicShare,
        eAUDIOTYPE.MULTI_VOICE => I.masterVolume[(int)eAUDIOTYPE.VOICE],
        _ => I.masterVolume[(int)eType],
    };

    // ---- music -------------------------------------------------------------------------------------------

    /// <summary>Takes the place of the music before it.</summary>
    public static void PlayBgm(KvAudioAcb pAcb, string pCueName, bool isLoop, long lStartMs, float fFadeInTime,
        KvAnimPlayer.eEASETYPE eEaseType = default, float fEaseVal = 1)
    {
        if (I == null) return;
        I.mbrIsSongOfLive = false;
        I.sourceBGM!.Play(pAcb, pCueName, isLoop, fFadeInTime, lStartMs, false);
    }

    /// <summary>Gets the song of a live ready without letting it sound. Unlike other music it stays as loud while voices speak.</summary>
    public static void PrepareBgm(KvAudioAcb pAcb, string pCueName, long lStartMs)
    {
        if (I == null) return;
        I.mbrIsSongOfLive = true;
        I.sourceBGM!.Prepare(pAcb, pCueName, false, false, lStartMs);
    }

    public static void StopBgm(float fFadeOutTime) => I?.sourceBGM!.Stop(fFadeOutTime);

    public static void PauseResumeBgm(bool bPause) => PauseResume(I?.sourceBGM, bPause);

    // ---- voices ------------------------------------------------------------------------------------------

    /// <summary>Takes the place of the voice that spoke before.</summary>
    public static void PlayVoice(KvAudioAcb pAcb, string pCueName, bool isLoop, long lStartMs, float fFadeInTime)
    {
        if (I == null) return;
        var source = Create(eAUDIOTYPE.VOICE, I.rootVOICE, pAcb, pCueName);
        if (I.sourceVOICE != null)
        {
            I.sourceVOICE.Stop(0);
            Destroy(I.sourceVOICE.Object);
        }
        I.sourceVOICE = source;
        source.Play(pAcb, pCueName, isLoop, fFadeInTime, lStartMs, false);
    }

    public static void StopVoice(float fFadeOutTime)
    {
        if (I != null && I.sourceVOICE != null) I.sourceVOICE.Stop(fFadeOutTime);
    }

    public static void PauseResumeVoice(bool bPause) => PauseResume(I?.sourceVOICE, bPause);

    /// <summary>None when voices are silenced.</summary>
    public static KvAudioSource? PlayMultiVoice(KvAudioAcb pAcb, string pCueName, bool isLoop, long lStartMs, float fFadeInTime,
        KvAnimPlayer.eEASETYPE eEaseType = default, float fEaseVal = 1)
    {
        if (GetVolume(eAUDIOTYPE.VOICE) <= 0) return null;
        var source = Create(eAUDIOTYPE.MULTI_VOICE, I!.rootMULTIVOICE, pAcb, pCueName);
        source.Play(pAcb, pCueName, isLoop, fFadeInTime, lStartMs, false);
        return source;
    }

    public static void StopMultiVoice(KvAudioSource? pSource, float fFadeOutTime, KvAnimPlayer.eEASETYPE eEaseType = default,
        float fEaseVal = 1) => StopSe(pSource, fFadeOutTime);

    public static void StopMultiVoice(float fFadeOutTime, KvAnimPlayer.eEASETYPE eEaseType = default, float fEaseVal = 1) =>
        StopAll(eAUDIOTYPE.MULTI_VOICE, fFadeOutTime);

    public static void PauseResumeMultiVoice(KvAudioSource? pSource, bool bPause) => PauseResume(pSource, bPause);

    public static void PauseResumeMultiVoice(bool bPause) => PauseResumeAll(eAUDIOTYPE.MULTI_VOICE, bPause);

    // ---- effects -----------------------------------------------------------------------------------------

    /// <summary>Any number may sound at once; none when effects are silenced.</summary>
    public static KvAudioSource? PlaySe(KvAudioAcb pAcb, string pCueName, bool isLoop, bool isNative, float fFadeInTime)
    {
        if (GetVolume(eAUDIOTYPE.SE) <= 0) return null;
        var source = Create(eAUDIOTYPE.SE, I!.rootSE, pAcb, pCueName);
        source.Play(pAcb, pCueName, isLoop, fFadeInTime, 0, isNative);
        return source;
    }

    /// <summary>
    /// As <see cref="PlaySe"/> without garbage, for the hits of a song. The source is the caller's only until it is silent: then it
    /// plays another.
    /// </summary>
    public static KvAudioSource? PlayHit(KvAudioAcb pAcb, string pCueName, bool isLoop = false)
    {
        if (GetVolume(eAUDIOTYPE.SE) <= 0) return null;
        var source = I!.mbrHitSources.Find(static source => source.IsSilent);
        if (source is null) I.mbrHitSources.Add(source = Create(eAUDIOTYPE.SE, I.rootSE, pAcb, "hit"));
        source.isKept = true;
        source.Play(pAcb, pCueName, isLoop, 0, 0, true);
        return source;
    }

    public static void StopSe(KvAudioSource? pSource, float fFadeOutTime, KvAnimPlayer.eEASETYPE eEaseType = default,
        float fEaseVal = 1)
    {
        if (I != null && pSource != null) pSource.Stop(fFadeOutTime);
    }

    public static void StopSe(float fFadeOutTime, KvAnimPlayer.eEASETYPE eEaseType = default, float fEaseVal = 1) =>
        StopAll(eAUDIOTYPE.SE, fFadeOutTime);

    public static void PauseResumeSe(KvAudioSource? pSource, bool bPause) => PauseResume(pSource, bPause);

    public static void PauseResumeSe(bool bPause) => PauseResumeAll(eAUDIOTYPE.SE, bPause);

    // ---- what stories play -------------------------------------------------------------------------------

    public static void PlayByCharagekiSoundType(Kv.CommonDef.eSOUNDTYPE eSoundType, KvAudioAcb pAcb, string pCueName, bool isLoop,
        float fFadeTime)
    {
        switch (eSoundType)
        {
            case Kv.CommonDef.eSOUNDTYPE.BGM: PlayBgm(pAcb, pCueName, isLoop, 0, fFadeTime); break;
            case Kv.CommonDef.eSOUNDTYPE.SE: PlaySe(pAcb, pCueName, isLoop, false, 0); break;
            case Kv.CommonDef.eSOUNDTYPE.VOICE: PlayVoice(pAcb, pCueName, isLoop, 0, 0); break;
        }
    }

    /// <summary>Only music fades out; the others end at once.</summary>
    public static void StopByCharagekiSoundType(Kv.CommonDef.eSOUNDTYPE eSoundType, float fFadeTime)
    {
        switch (eSoundType)
        {
            case Kv.CommonDef.eSOUNDTYPE.BGM: StopBgm(fFadeTime); break;
            case Kv.CommonDef.eSOUNDTYPE.SE: StopSe(0); break;
            case Kv.CommonDef.eSOUNDTYPE.VOICE: StopVoice(0); break;
        }
    }

    // ---- sources -----------------------------------------------------------------------------------------

    private static KvAudioSource Create(eAUDIOTYPE eType, SceneObject? pRoot, KvAudioAcb pAcb, string pCueName)
    {
        var source = new SceneObject($"{pAcb.cueSheetName}-{pCueName}", pRoot ?? I!.Object).Add<KvAudioSource>();
        source.audioType = eType;
        return source;
    }

    private static void PauseResume(KvAudioSource? pSource, bool bPause)
    {
        if (I == null || pSource == null) return;
        if (bPause) pSource.Pause();
        else pSource.Resume();
    }

    private static void PauseResumeAll(eAUDIOTYPE eType, bool bPause) => GetSources(eType).ForEach(source => PauseResume(source, bPause));

    private static void StopAll(eAUDIOTYPE eType, float fFadeOutTime) => GetSources(eType).ForEach(source => source.Stop(fFadeOutTime));

    private static List<KvAudioSource> GetSources(eAUDIOTYPE eType) =>
        I == null ? [] : I.GetAllBelow<KvAudioSource>().FindAll(source => source.audioType == eType);
}
