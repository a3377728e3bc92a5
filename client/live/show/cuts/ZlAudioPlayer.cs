/*
 * A clock counts the seconds from Play, and MainUpdate sounds the cues whose second it has reached
 * through KvAudioManager. The keys go into the list first, then comes Init, then Play; ZlCut calls
 * all of these and steps MainUpdate itself, while OnFrame goes on watching the time scale.
 * Stopping any kind parks the clock at its maximum, where MainUpdate no longer looks at the keys.
 */
namespace Troupe.Client;

/// <summary>
/// Plays a cut's cues at their seconds, each once. It touches the channels of music and voice only if it has keys for them.
/// </summary>
public class ZlAudioPlayer : Component
{
    /// <summary>
    /// ZlAudioIo writes these as the numbers 0 to 2, and StopAll and PauseResumeAll loop from the
    /// first to the last, so their order must stay.
    /// </summary>
    public enum eAUDIOTYPE { BGM, VOICE, SE }

    private const float s_fTIMEMAX_OFFSET = 1;

    /// <summary>The owner calls <see cref="MainUpdate"/>.</summary>
    public bool useMainUpdateInstead;

    /// <summary>It pauses while game time stands still.</summary>
    public bool autoPauseByTimeScale;
    public List<ZlAudioKey> audioKeyList = [];

    private readonly List<KvAudioSource> m_pSeSources = [];
    private KvAudioAcb? m_pTheAcb;
    private float m_fTimeCount, m_fTimeMax, m_fTimeScalePrev;
    private bool m_bPaused, m_bBgmExist, m_bVoiceExist;

    /// <summary>When the keys are set. Nothing sounds until <see cref="Play"/>.</summary>
    public void Init(KvAudioAcb pAcbData)
    {
        m_pTheAcb = pAcbData;
        m_bBgmExist = audioKeyList.Exists(key => key.eType == eAUDIOTYPE.BGM);
        m_bVoiceExist = audioKeyList.Exists(key => key.eType == eAUDIOTYPE.VOICE);
        // The latest key sets the end: keys at 0 and 2.5 give 3.5, and an empty list gives 1.
        // Without the added second a lone cue at 0 would give 0, and MainUpdate would return
        // before sounding it.
        m_fTimeMax = audioKeyList.Select(key => key.fStartTime).Append(0).Max() + s_fTIMEMAX_OFFSET;
        _Reset();
    }

    public void Play()
    {
        // StopAll leaves the clock at its end, so it must be set to 0 afterwards.
        StopAll();
        m_fTimeCount = 0;
    }

    /// <summary>Of any kind, what was still to come stays silent.</summary>
    public void Stop(eAUDIOTYPE eType)
    {
        if (eType == eAUDIOTYPE.BGM && m_bBgmExist) KvAudioManager.StopBgm(0);
        else if (eType == eAUDIOTYPE.VOICE && m_bVoiceExist) KvAudioManager.StopVoice(0);
        else if (eType == eAUDIOTYPE.SE) m_pSeSources.ForEach(source => KvAudioManager.StopSe(source, 0));
        _Reset();
    }

    public void StopAll()
    {
        for (var type = eAUDIOTYPE.BGM; type <= eAUDIOTYPE.SE; type++) Stop(type);
    }

    public void PauseResume(eAUDIOTYPE eType, bool bPause)
    {
        // One flag serves all three kinds, so pausing one also holds the clock for the cues of the
        // others.
        m_bPaused = bPause;
        if (eType == eAUDIOTYPE.BGM && m_bBgmExist) KvAudioManager.PauseResumeBgm(bPause);
        else if (eType == eAUDIOTYPE.VOICE && m_bVoiceExist) KvAudioManager.PauseResumeVoice(bPause);
        else if (eType == eAUDIOTYPE.SE)
            foreach (var source in m_pSeSources) KvAudioManager.PauseResumeSe(source, bPause);
    }

    public void PauseResumeAll(bool bPause)
    {
        for (var type = eAUDIOTYPE.BGM; type <= eAUDIOTYPE.SE; type++) PauseResume(type, bPause);
    }

    public void MainUpdate()
    {
        if (m_bPaused || m_pTheAcb is null) return;
        m_pSeSources.RemoveAll(source => source == null);
        if (m_fTimeCount >= m_fTimeMax) return;
        m_fTimeCount += Time.Delta;
        foreach (var key in audioKeyList)
        {
            // A cue sounds at the first step that reaches it: with steps of 0.1, one at 0.25
            // sounds at 0.3.
            if (key.IsDone() || key.fStartTime > m_fTimeCount) continue;
            key.SetDoneFlag(true);
            _PlayAudio(m_pTheAcb, key);
        }
    }

    protected override void OnFrame()
    {
        if (autoPauseByTimeScale && Time.Scale != m_fTimeScalePrev) PauseResumeAll(Time.Scale <= 0);
        m_fTimeScalePrev = Time.Scale;
        if (!useMainUpdateInstead) MainUpdate();
    }

    private void _PlayAudio(KvAudioAcb pAcb, ZlAudioKey pKey)
    {
        if (pKey.eType == eAUDIOTYPE.BGM) KvAudioManager.PlayBgm(pAcb, pKey.pCueName, false, 0, 0);
        else if (pKey.eType == eAUDIOTYPE.VOICE) KvAudioManager.PlayVoice(pAcb, pKey.pCueName, false, 0, 0);
        else if (KvAudioManager.PlaySe(pAcb, pKey.pCueName, false, false, 0) is { } source) m_pSeSources.Add(source);
    }

    private void _Reset()
    {
        m_bPaused = false;
        m_fTimeCount = m_fTimeMax;
        foreach (var key in audioKeyList) key.SetDoneFlag(false);
    }
}
