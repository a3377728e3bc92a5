namespace Troupe.Client;

/// <content>The clock, which follows the music, and the music itself, which holds the stage until it is ready.</content>
public partial class ZethRhythmManager
{
    public enum eMUSIC_STATE { STOP, PREPARE, PLAY }

    /// <summary>Between two settings the clock is drawn to the music softly: a leap would show in the notes.</summary>
    private const int c_sFramesToCatchUp = 2;

    /// <summary>Samples, 2 ms: what is more than that is made up at once, or it would show in the judgements.</summary>
    private const int c_sMostBehind = 88;

    private eMUSIC_STATE m_eMusicState;
    private long m_lPrevSyncedSample;

    /// <summary>The song's second from which the music goes on when there is no 3D show.</summary>
    private float m_fPlayTime;
    private int sLatency;
    private bool m_bHoldsStage, m_bMusicIsHeard;

    private static KvAudioSource? Music => KvAudioManager.I != null ? KvAudioManager.I.sourceBGM : null;

    /// <summary>Gets the music ready at a second of the song, or at the stage's time for anything up to 0.</summary>
    private void _PrepareMusic(float fTime)
    {
        float start = fTime > 0 ? fTime : m_pParam.bOmit3D ? m_fPlayTime : ZethLiveManager.GetLiveTime();
        KvAudioManager.PrepareBgm(m_pAcbData!, m_pAcbData!.cueNameList[0], (long)(start * 1000));
        HoldStage(true);
        m_eMusicState = eMUSIC_STATE.PREPARE;
    }

    private void HoldStage(bool bHold)
    {
        m_bHoldsStage = bHold;
        if (m_pParam.bOmit3D)
        {
            Time.Scale = bHold ? 0 : 1;
            ZethLiveManager2D.Pause(bHold);
        }
        else ZethLiveManager.Pause(bHold);
    }

    private void _ProcessNowSample()
    {
        if (pTheModel.bDeserializing && ZethLiveManager.I != null)
            pTheModel.lNowSample = m_lPrevSyncedSample = (long)(ZethLiveManager.GetLiveTime() * ZrDef.s_sSampleRate);
        if (KvPracticeLiveController.IsDialogOpen() || Music is not { IsPlayingBGM: true } || m_eMusicState != eMUSIC_STATE.PLAY) return;
        if (!IsMusicHeard()) return;
        ZethLiveManager.FollowMusic(Music.GetPlayback().PlayedSamples / (double)ZrDef.s_sSampleRate);
        if (m_lPrevSyncedSample + ZrDef.c_sSyncInterval * ZrDef.s_sSampleRate < pTheModel.lNowSample) _ForceSyncAudioTime();
        else
        {
            long next = pTheModel.lNowSample + ZrDef.SamplesIn(Time.Delta), off = (MusicSample ?? next) - next;
            long behind = Math.Clamp(off - off / c_sFramesToCatchUp, -c_sMostBehind, c_sMostBehind);
            pTheModel.lNowSample = Math.Max(pTheModel.lNowSample, next + off - behind);
        }
    }

    /// <summary>The device takes a moment until a resumed playback sounds; song and clock wait for it.</summary>
    private bool IsMusicHeard()
    {
        if (m_bMusicIsHeard) return true;
        var playback = Music!.GetPlayback();
        if (playback.PlayedSamples <= playback.StartMs * ZrDef.s_sSampleRate / 1000) return false;
        m_bMusicIsHeard = true;
        _ForceSyncAudioTime();
        return false;
    }

    /// <summary>What the player hears; null once the music has stopped.</summary>
    private long? MusicSample => Music?.GetPlayback().PlayedSamples is >= 0 and var played
        ? Math.Max(0, played - ZrDef.SamplesIn(sLatency / 1000f)) : null;

    /// <summary>Sets the clock by the music. Once that has stopped, the clock stays.</summary>
    private void _ForceSyncAudioTime()
    {
        if (MusicSample is { } sample) pTheModel.lNowSample = m_lPrevSyncedSample = sample;
    }

    private void _ProcessMusicState()
    {
        if (m_eMusicState != eMUSIC_STATE.PREPARE || Music is not { IsPlayingBGM: true } music) return;
        music.GetPlayback().Resume();
        PauseChannels(false);
        m_bMusicIsHeard = false;
        m_lPrevSyncedSample = -1;
        m_eMusicState = eMUSIC_STATE.PLAY;
        HoldStage(false);
    }

    private static void PauseChannels(bool bPause)
    {
        KvAudioManager.PauseResumeVoice(bPause);
        KvAudioManager.PauseResumeMultiVoice(bPause);
        KvAudioManager.PauseResumeSe(bPause);
    }

    private void _Pause()
    {
        if (!pTheModel.bDeserializing && Music?.GetPlayback().PlayedSamples is >= 0 and var played)
        {
            _ForceSyncAudioTime();
            // Frames would count on through a gap in the sound, and the song leap over what was not heard.
            m_fPlayTime = played / (float)ZrDef.s_sSampleRate;
        }
        KvAudioManager.StopBgm(0);
        PauseChannels(true);
        m_eMusicState = eMUSIC_STATE.STOP;
        HoldStage(true);
    }

    private void _Resume(float fTime)
    {
        _PrepareMusic(fTime);
        pTheModel.bDeserializing = false;
    }

    private void _Resume_VandrelPractice(float fTime)
    {
        if (fTime > 0)
        {
            pNowNoteIndex = pTheModel.Reset_VandrelPractice(fTime, true);
            ClearTargets(pNowNoteIndex.Count);
            pTheModel.lNowSample = m_lPrevSyncedSample = ZrDef.SamplesIn(fTime);
            m_fPlayTime = fTime;
        }
        _Resume(fTime);
    }
}
