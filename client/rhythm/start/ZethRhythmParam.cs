namespace Troupe.Client;

/// <summary>Everything that a rhythm game is started with: windows in milliseconds, phases in seconds, the song itself.</summary>
public class ZethRhythmParam
{
    public int sJudgeMiss = 160, sJudgeGood = 120, sJudgeGreat = 70, sJudgePerfect = 20;

    /// <summary>Within this time all fingers of a note must land.</summary>
    public int sJudgeMulTap = 100;

    /// <summary>The points of a PERFECT.</summary>
    public int sBaseScore = 100;
    public int sInitialScore, sInitialVoltage;

    /// <summary>The player's own timing; more makes every note due later.</summary>
    public int sLatency;

    /// <summary>How far a finger moves before it flicks, in pixels.</summary>
    public float fFlickThreshold = 0.1f;

    /// <summary>How long a note travels, in beats.</summary>
    public float fTraceLineLength = 3;

    public int sVoltageAddLost = -3, sVoltageAddMiss = -2, sVoltageAddGood, sVoltageAddGreat = 1, sVoltageAddPerfect = 2;
    public int sVoltageAddLostAboveFever = -3, sVoltageAddMissAboveFever = -2, sVoltageAddGoodAboveFever;
    public int sVoltageValueExitFever = 90;

    /// <summary>The scores that leave each rank.</summary>
    public int sRankThreshold_C = 2000, sRankThreshold_B = 5000, sRankThreshold_A = 9000, sRankThreshold_S = 12000;

    /// <summary>A <see cref="ZrDef.eLIVE_TYPE"/>.</summary>
    public int sLiveType;

    /// <summary>The song is watched, not played.</summary>
    public bool bMovieMode;
    public bool bShowLyrics;

    /// <summary>No 3D stage behind the notes.</summary>
    public bool bOmit3D;
    public bool bLive2D;
    public bool bAutoPlay;
    public bool bRhythmUiEffect = true, bRhythmSe = true, bRhythmVoice = true;
    public bool bPracticeLive, bTrimCheck;

    /// <summary>Who breaks it off can go on with it. What is watched, practised or tried leaves that file to the live that waits.</summary>
    public bool KeepsPlace => !bMovieMode && !bPracticeLive && !bTrimCheck;

    public string? pSongTitle;
    public ZrDef.eDIFFICULTY eDifficulty;
    public ZrDef.eNOTE_VISUAL_TYPE eNoteVisualType;
    public ZrDef.eNOTE_SOUND_TYPE eNoteSoundType;

    /// <summary>The deck's five cards.</summary>
    public List<ZethRhythmCardParam>? pCardParamList;

    /// <summary>Runs when the player gives up.</summary>
    public Action? cbOnExit;

    public SceneObject? pIntroObj;
    public float fIntroStartTime, fIntroEndTime;
    public float fAlarmCheckIntervalTime = 5, fAlarmCheckThresholdTime = 1;

    public int sMusicId;

    /// <summary>Where the phases begin; the largest number stands for a song without phases.</summary>
    public float fGroove1StartSec = float.MaxValue, fGroove2StartSec = float.MaxValue, fGroove3StartSec = float.MaxValue,
        fGroove3EndSec = float.MaxValue;
    public float fPerform1StartSec = float.MaxValue, fPerform2StartSec = float.MaxValue;

    /// <summary>The song's cue sheet and its stream bank.</summary>
    public byte[]? pAcbData, pAwbData;
    public ZrDef.eRHYTHM_MODE eRhythmMode;

    /// <summary>The chart.</summary>
    public byte[]? pBntData;
    public ZlLyrics? pLyrics;
}
