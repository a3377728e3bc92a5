namespace Troupe.Client;

/// <summary>One voice of a channel. Sounds and voices that speak together take their object away when they have ended.</summary>
public class KvAudioSource : Component
{
    public string cueSheet = "", cueName = "";
    public KvAudioManager.eAUDIOTYPE audioType;

    /// <summary>The stage manager, who is no idol, by the number that stories give her.</summary>
    public const int c_GUIDE_ID = 902;

    /// <summary>Whose voice it is: an idol's id, or 0 where the name of the sheet does not tell.</summary>
    public int speakerId;

    /// <summary>Accepted and without effect: a sound has no place here.</summary>
    public bool is3DSound = true;

    /// <summary>It stays when it has ended, to play again.</summary>
    internal bool isKept;

    private readonly SoundPlayer thePlayer = new();

    protected override void OnDestroyed() => DestroyNow(thePlayer);

    /// <summary>The playback last started or prepared.</summary>
    public SoundPlayer GetPlayback() => thePlayer;

    /// <summary>Starts a cue instead of what sounds; nothing happens when the sheet lacks it.</summary>
    public void Play(KvAudioAcb pAcb, string pCueName, bool isLoop, float fadeInTime, long seekTime, bool isLowLatencyForAndroid)
    {
        if (Take(pAcb, pCueName, isLoop, fadeInTime, seekTime)) thePlayer.Start();
    }

    /// <summary>Gets a cue ready in silence; resuming its playback lets it sound.</summary>
    public void Prepare(KvAudioAcb pAcb, string pCueName, bool isLoop, bool isNative, long lStartTimeMs)
    {
        if (Take(pAcb, pCueName, isLoop, 0, lStartTimeMs)) thePlayer.Prepare();
    }

    private bool Take(KvAudioAcb pAcb, string pCueName, bool isLoop, float fadeInTime, long lStartMs)
    {
        if (pAcb.IsEmpty()) return false;
        if (!pAcb.cueNameList.Contains(pCueName))
        {
            Log.Warning($"{pAcb.cueSheetName} has no cue {pCueName}");
            return false;
        }
        thePlayer.Stop(true);
        thePlayer.SetCue(pAcb.theAcb!, pCueName);
        thePlayer.FadeInMs = Milliseconds(fadeInTime);
        thePlayer.Loop = isLoop;
        thePlayer.StartMs = lStartMs;
        thePlayer.Volume = GetMasterVolume();
        cueSheet = pAcb.cueSheetName;
        cueName = pCueName;
        speakerId = SpeakerOf(cueSheet);
        return true;
    }

    /// <summary>An idol's own sheets are named as "v012_mydesk".</summary>
    private static int SpeakerOf(string sheet) => sheet == KvUIAudioPlayer.c_SUPPORTER_DATA ? c_GUIDE_ID
        : sheet is ['v', _, _, _, '_', ..] && int.TryParse(sheet.AsSpan(1, 3), out int idol) ? idol : 0;

    public void Stop(float fadeOutTime)
    {
        thePlayer.FadeOutMs = Milliseconds(fadeOutTime);
        thePlayer.Stop();
    }

    public void Pause() => thePlayer.Pause();

    /// <summary>Goes on after a pause; a prepared playback keeps waiting.</summary>
    public void Resume()
    {
        if (thePlayer.IsPaused) thePlayer.Resume();
    }

    public bool IsPlaying(KvAudioManager.eAUDIOTYPE categoryType) => Is(categoryType, SoundStatus.Playing);

    public bool IsPlayEnd(KvAudioManager.eAUDIOTYPE categoryType) => Is(categoryType, SoundStatus.Ended);

    public bool IsStop(KvAudioManager.eAUDIOTYPE categoryType) => Is(categoryType, SoundStatus.Stopped);

    public bool IsSilent => thePlayer.Status is SoundStatus.Stopped or SoundStatus.Ended;
    public bool IsPlayingBGM => IsPlaying(KvAudioManager.eAUDIOTYPE.BGM);
    public bool IsPlayEndBGM => IsPlayEnd(KvAudioManager.eAUDIOTYPE.BGM);
    public bool IsStopBGM => IsStop(KvAudioManager.eAUDIOTYPE.BGM);
    public bool IsPlayingVoice => IsPlaying(KvAudioManager.eAUDIOTYPE.VOICE);
    public bool IsPlayEndVoice => IsPlayEnd(KvAudioManager.eAUDIOTYPE.VOICE);
    public bool IsStopVoice => IsStop(KvAudioManager.eAUDIOTYPE.VOICE);

    /// <summary>From 0 to 1, and steady for a twelfth of a second, as long as lips hold a shape.</summary>
    public float Loudness => thePlayer.LoudnessIn(12);

    private bool Is(KvAudioManager.eAUDIOTYPE eType, SoundStatus eStatus) => eType == audioType && thePlayer.Status == eStatus;

    /// <summary>Voices that speak together are as loud as a single one; music is softer while somebody speaks.</summary>
    public float GetMasterVolume() => KvAudioManager.GetVolume(audioType);

    protected override void OnFrame()
    {
        bool goesWhenOver = audioType is KvAudioManager.eAUDIOTYPE.SE or KvAudioManager.eAUDIOTYPE.MULTI_VOICE;
        if (goesWhenOver && !isKept && IsSilent) Destroy(Object);
        else if (thePlayer.Volume != GetMasterVolume()) thePlayer.Volume = GetMasterVolume();
        bool isVoice = audioType is KvAudioManager.eAUDIOTYPE.VOICE or KvAudioManager.eAUDIOTYPE.MULTI_VOICE;
        if (isVoice && thePlayer is { Status: SoundStatus.Playing, IsPaused: false, Volume: > 0 }) KvAudioManager.HearVoice(this);
    }

    private static int Milliseconds(float fSeconds) => (int)MathF.Ceiling(fSeconds * 1000);
}
