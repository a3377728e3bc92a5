namespace Troupe.Client;

/// <summary>
/// One note of a lane, from its head to its tail; a short one has both on one moment. The model, the judgement and the
/// lanes share it.
/// </summary>
public class ZrNote(long lKeyOn, long lKeyOff, int sGenerateIndex, ZrDef.eNOTE_TYPE eType)
{
    public long lKeyOn = lKeyOn, lKeyOff = lKeyOff;

    /// <summary>What the lanes show for it; none while it is not to be seen.</summary>
    public SceneObject? pGo, pGoKeyOn, pGoKeyOff;
    public ZrVisualizedLongNote? pLongNote;
    public ZrVisualizedLongNoteOutline? pLongNoteOutline;

    public ZrDef.eNOTE_TYPE eType = eType;

    /// <summary>The path on which it comes.</summary>
    public int sGenerateIndex = sGenerateIndex;

    public int sScoreKeyOn, sScoreKeyOff;

    /// <summary>A note with a judged tail is done.</summary>
    public ZrDef.eNOTE_JUDGE_TYPE eJudgeKeyOn, eJudgeKeyOff;

    /// <summary>For how many samples a long note has been held.</summary>
    public long lValidHoldCount;

    public bool bSpawnKeyOn, bSpawnKeyOff, bKeyOnFadeoutTrgd, bKeyOffFadeoutTrgd;
    public int sFirstFingerId = -1;
    public ZrDef.eFirstFlick eFirstFlick;

    /// <summary>When the first of several fingers came, and how well; 0 for not yet.</summary>
    public long lJudgeKeyOnSample;
    public ZrDef.eNOTE_JUDGE_TYPE eJudgeKeyOnTmp;

    public int sLaneId = -1;
    public ZrDef.eFLICKCHAINFLAG eFlickChain;

    /// <summary>Partners on the same moment, by <see cref="ZrDef.eSAME_NOTE_TIMING"/>.</summary>
    public ZrNote?[] pNextNote_SAME = new ZrNote?[(int)ZrDef.eSAME_NOTE_TIMING.MAX];
    public SceneObject? pGoLine_SAME_On, pGoLine_SAME_Off;
    public ZrNote? pNextNote_CHAIN;
    public SceneObject? pGoLine_CHAIN;
    public ZrNote? pNextNote_SLIDE;
    public SceneObject? pGoMarker_SLIDE;
    public Vector3 vKeepDir_CHAIN;
    public bool bStartPosKept_CHAIN;
    public bool bStopSlideSE, bPlayedSlideSE;

    public bool IsLongNote => eType is >= ZrDef.eNOTE_TYPE.LONG_NORMAL and <= ZrDef.eNOTE_TYPE.LONG_TRIPLE;

    public bool IsNonFlickShortNote => eType is ZrDef.eNOTE_TYPE.NORMAL or ZrDef.eNOTE_TYPE.DOUBLE or ZrDef.eNOTE_TYPE.TRIPLE;

    public bool IsLeftRightFlickShortNote => eType == ZrDef.eNOTE_TYPE.FLICK_LEFT_RIGHT;

    public bool IsDoubleUplickShortNote => eType == ZrDef.eNOTE_TYPE.FLICK_UP_DOUBLE;

    public bool IsFlickChainFalse => eFlickChain == ZrDef.eFLICKCHAINFLAG.FALSE;

    public bool IsSlideTail => eFlickChain is >= ZrDef.eFLICKCHAINFLAG.SLIDE_TAIL and <= ZrDef.eFLICKCHAINFLAG.SLIDE_TAIL_FLICK_REV;

    public bool IsSlideNote(bool bIncludeTail) => ZrDef.IsSlide(eFlickChain) && (bIncludeTail || !IsSlideTail);

    /// <summary>How many fingers its head takes.</summary>
    public int GetNeedTapCount() => eType switch
    {
        ZrDef.eNOTE_TYPE.DOUBLE or ZrDef.eNOTE_TYPE.LONG_DOUBLE => 2,
        ZrDef.eNOTE_TYPE.FLICK_UP_DOUBLE or ZrDef.eNOTE_TYPE.FLICK_LEFT_RIGHT => 2,
        ZrDef.eNOTE_TYPE.TRIPLE => 3,
        _ => 1,
    };

    /// <summary>How many steps of a chain it gives.</summary>
    public int GetChainCount() => IsLongNote ? 2 : 1;

    /// <summary>Whose picture the head of a long note has.</summary>
    public ZrDef.eNOTE_TYPE GetVisualKeyOnNoteType() =>
        eType is ZrDef.eNOTE_TYPE.LONG_DOUBLE or ZrDef.eNOTE_TYPE.LONG_TRIPLE ? ZrDef.eNOTE_TYPE.LONG_DOUBLE : ZrDef.eNOTE_TYPE.LONG_NORMAL;

    /// <summary>Makes it ready to be played; its judgements stay unless asked.</summary>
    public void Reset(bool bResetJudge)
    {
        sScoreKeyOn = sScoreKeyOff = 0;
        if (bResetJudge)
        {
            eJudgeKeyOn = eJudgeKeyOff = eJudgeKeyOnTmp = ZrDef.eNOTE_JUDGE_TYPE.NONE;
            pGo = pGoKeyOn = pGoKeyOff = pGoLine_SAME_On = pGoLine_SAME_Off = pGoLine_CHAIN = pGoMarker_SLIDE = null;
            pLongNote = null;
            pLongNoteOutline = null;
        }
        bSpawnKeyOn = bSpawnKeyOff = bKeyOnFadeoutTrgd = bKeyOffFadeoutTrgd = false;
        lValidHoldCount = 0;
        sFirstFingerId = -1;
        eFirstFlick = ZrDef.eFirstFlick.LEFT;
        lJudgeKeyOnSample = 0;
    }

    public override string ToString() => $"{lKeyOn}\n{lKeyOff}\n{sGenerateIndex}\n{eType}";
}
