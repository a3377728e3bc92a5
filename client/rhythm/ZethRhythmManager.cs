namespace Troupe.Client;

/// <summary>
/// Runs one song: its clock, touches, judgement and score. <see cref="PreLoad"/> writes and reads the song,
/// <see cref="Initialize"/> starts it. The static operations do nothing, or answer neutrally, without a manager.
/// </summary>
[FrameOrder(-30)]
public partial class ZethRhythmManager : Component
{
    /// <summary>At which touches are taken.</summary>
    public const int FrameRate = 60;

    public static ZethRhythmManager? I { get; private set; }

    public int sVoltageMax = 120, sVoltageFever = 100;

    /// <summary>The share of the base score that a judgement earns.</summary>
    public float fRateNoteLost, fRateNoteMiss, fRateNoteGood = 0.5f, fRateNoteGreat = 0.75f, fRateNotePerfect = 1;
    public float fRateHoldingScore = 0.2f;

    /// <summary>A bonus comes with each so many steps of a chain.</summary>
    public int sChainStride = 10;

    /// <summary>The song's files within the song folder.</summary>
    public string m_pMusicName = "music";

    public ZethRhythmModel pTheModel { get; } = new();

    public ZrRhythmInput inputModel { get; } = new();

    /// <summary>For each lane the next note to judge.</summary>
    public List<int> pNowNoteIndex { get; private set; } = [];

    public bool bMovieMode { get; private set; }

    public bool bShowLyrics { get; private set; }

    private readonly List<int> m_pTapCache4Flick = [];
    private readonly List<ZrNote?> m_pTargetNotes = [];
    private ZethRhythmParam m_pParam = new();
    private long m_lMiss, m_lGood, m_lGreat, m_lPerfect, m_lMulTap;
    private bool m_bIsStarted;
    private IReadOnlyList<string> m_pPrevHeadsetConnected = [];
    private double m_fPrevHeadsetCheckTime;

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        m_lPrevSyncedSample = 0;
        m_pPrevHeadsetConnected = Sound.Outputs;
        Input.MultiTouch = true;
    }

    protected override void OnFrame()
    {
        if (!m_bIsStarted) return;
        // At the rate of the other screens a touch would be judged up to a thirtieth of a second late.
        if (m_pParam.bOmit3D) Time.TargetRate = FrameRate;
        CheckHeadset();
        _ProcessNowSample();
        _ProcessMusicState();
        if (!bMovieMode) TakeTouches();
        for (int i = 0; i < m_pTargetNotes.Count; i++) m_pTargetNotes[i] = null;
        // Also while idols perform and nothing is judged, or the last judgement before would count again and again.
        foreach (var lane in pTheModel.pParams4Multi) lane.ResetNoteJudge();
        if (bMovieMode) return;
        if (!pTheModel.bPerformanceMode) _ProcessJudge();
        _ProcessScore();
    }

    private void CheckHeadset()
    {
        if (Time.Real <= m_fPrevHeadsetCheckTime + ZrDef.c_fDetectHeadsetInterval) return;
        m_fPrevHeadsetCheckTime = Time.Real;
        if (KvHeadset.HaveChanged(m_pPrevHeadsetConnected, Sound.Outputs)) AskForPause();
        m_pPrevHeadsetConnected = Sound.Outputs;
    }

    private void TakeTouches()
    {
        inputModel.Update(pTheModel.lNowSample, pNowNoteIndex.Count);
        inputModel.RemovesTapInputOutsideRange();
        if (ZrDef.TapTypeContains(inputModel.InputDataRaw, ZrDef.eTAP_INPUT_TYPE.BEGIN))
            for (int i = 0; i < m_pTapCache4Flick.Count; i++) m_pTapCache4Flick[i] = 1;
        if (ZrRhythmViewPresenter.GetIsPause() || KvPracticeLiveController.IsDialogOpen()) inputModel.InputDataRaw.Clear();
    }

    protected override void OnFocused(bool focused) => AskForPause();

    protected override void OnPaused(bool paused) => AskForPause();

    /// <summary>The pause keeps the song where it is.</summary>
    protected override void OnQuit() => AskForPause();

    private static void AskForPause()
    {
        if (ZrRhythmViewPresenter.I != null) ZrRhythmViewPresenter.I.CbPause();
    }

    protected override void OnDestroyed()
    {
        Input.MultiTouch = false;
        if (KvAudioManager.I != null && m_pAcbData is not null) KvAudioManager.UnloadAudioData(m_pAcbData);
        m_pAcbData = null;
        if (ZrRhythmViewPresenter.I != null) ZrRhythmViewPresenter.I.Release();
        // A song that is left from its pause is never resumed, so time and sounds are set going again here.
        if (m_bHoldsStage) PauseChannels(false);
        if (m_bHoldsStage && m_pParam.bOmit3D) Time.Scale = 1;
        if (m_bIsStarted && m_pParam.bOmit3D) Time.TargetRate = KvDef.OutgameFrameRate;
        m_bIsStarted = false;
        I = null;
    }

    // ---- from everywhere -----------------------------------------------------------------------------------

    public static void StartGame(ZethRhythmParam pParam, float fStartTime)
    {
        if (I != null) I.Initialize(pParam);
    }

    public static void Pause()
    {
        if (I != null) I._Pause();
    }

    /// <summary>Goes on at a second of the song, or where it stopped for anything up to 0, as soon as the music is ready.</summary>
    public static void Resume(float fTime)
    {
        if (GetStartedFlag()) I!._Resume(fTime);
    }

    /// <summary>The same for a practice, in which the notes after that second are played again.</summary>
    public static void Resume_VandrelPractice(float fTime)
    {
        if (I != null) I._Resume_VandrelPractice(fTime);
    }

    public static void StopGame() => KvAudioManager.StopBgm(0);

    /// <summary>The music has played to its end.</summary>
    public static bool IsGameEnd() => GetStartedFlag() && Music is { IsPlayEndBGM: true };

    /// <summary>No lane has a note left.</summary>
    public static bool IsNotesEnd()
    {
        if (I == null || I.pTheModel is not { pNotes: { } lanes } model) return false;
        foreach (var lane in lanes)
            if (lane.Count > 0 && lane[^1].lKeyOff >= model.lNowSample) return false;
        model.sMaxChainCount = Math.Max(model.sMaxChainCount, model.NowChainCount.Value);
        return true;
    }

    public static bool GetStartedFlag() => I != null && I.m_bIsStarted;

    public static bool IsFever() => I != null && I.pTheModel.VoltageGauge.Value >= I.sVoltageFever;

    /// <summary>The judgement windows, in samples.</summary>
    public static long GetJudgeRangeMiss() => I == null ? 0 : I.m_lMiss;

    public static long GetJudgeRangeGood() => I == null ? 0 : I.m_lGood;

    public static long GetJudgeRangeGreat() => I == null ? 0 : I.m_lGreat;

    public static long GetJudgeRangePerfect() => I == null ? 0 : I.m_lPerfect;

    public static long GetJudgeRangeMultiTap() => I == null ? 0 : I.m_lMulTap;

    public static long GetGoodRange() => GetJudgeRangeGood();

    public static ZrDef.eNOTE_VISUAL_TYPE GetNoteVisualType() => I == null ? ZrDef.eNOTE_VISUAL_TYPE.VISUAL_A : I.m_pParam.eNoteVisualType;

    public static ZrDef.eNOTE_SOUND_TYPE GetNoteSoundType() => I == null ? ZrDef.eNOTE_SOUND_TYPE.SOUND_A : I.m_pParam.eNoteSoundType;

    public static bool GetRhythmEffectFlag() => I == null || I.m_pParam.bRhythmUiEffect;

    public static bool GetRhythmSeFlag() => I == null || I.m_pParam.bRhythmSe;

    public static bool GetRhythmVoiceFlag() => I == null || I.m_pParam.bRhythmVoice;

    public static ZrDef.eRHYTHM_MODE GetRhythmMode() => I == null ? ZrDef.eRHYTHM_MODE.A_MODE : I.m_pParam.eRhythmMode;

    /// <inheritdoc cref="ZethRhythmParam.KeepsPlace"/>
    public static bool KeepsPlace() => I == null || I.m_pParam.KeepsPlace;

    public static string GetSongTitle() => I == null ? "" : I.m_pParam.pSongTitle ?? "";

    /// <summary>The note judged on a lane in this frame.</summary>
    public static ZrNote? GetTargetNote(int sLane) => I == null ? null : I.m_pTargetNotes[sLane];

    /// <summary>This frame's touches, in the order of their fingers.</summary>
    public static List<ZrTapInputData> GetTapInputDataRaw_InCurrentFrame() => I == null ? [] : I.inputModel.InputDataRaw;

    public static void SetAutoPlay(bool bOn) { }
}
