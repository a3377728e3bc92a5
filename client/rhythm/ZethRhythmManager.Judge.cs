/*
 * Turns the touches on each lane into judgements, frame by frame. _ProcessJudge takes the lane's
 * next note and hands it to Judge, which picks a method by chain flag first and kind of note
 * second. Taps and long notes measure how many samples the clock is from the note and let
 * _JudgeUtil name the window. The result goes into the note and into the lane's entry in the
 * model, where _ProcessScore reads it later in the same frame. Once a note's eJudgeKeyOff is set
 * it is over, and the lane's index moves on.
 */
namespace Troupe.Client;

/// <content>Judging the next note of each lane. Differences are samples that a note still has to go.</content>
public partial class ZethRhythmManager
{
    private const ZrDef.eNOTE_JUDGE_TYPE NONE = ZrDef.eNOTE_JUDGE_TYPE.NONE, LOST = ZrDef.eNOTE_JUDGE_TYPE.LOST,
        MISS = ZrDef.eNOTE_JUDGE_TYPE.MISS, GOOD = ZrDef.eNOTE_JUDGE_TYPE.GOOD, GREAT = ZrDef.eNOTE_JUDGE_TYPE.GREAT,
        PERFECT = ZrDef.eNOTE_JUDGE_TYPE.PERFECT;

    /// <summary>Only early touches can miss; what is late beyond GOOD is lost, touched or not.</summary>
    private ZrDef.eNOTE_JUDGE_TYPE _JudgeUtil(long lDifference, bool bTouched)
    {
        // With m_lGood at 4800 and m_lMiss at 7200, a touch 6000 samples early is a MISS, a note
        // 6000 late is LOST, and a touch 8000 early gives NONE, which leaves the note open for
        // another touch.
        if (lDifference < -m_lGood) return LOST;
        if (!bTouched) return NONE;
        long distance = Math.Abs(lDifference);
        return distance <= m_lPerfect ? PERFECT : distance <= m_lGreat ? GREAT : distance <= m_lGood ? GOOD
            : lDifference <= m_lMiss ? MISS : NONE;
    }

    /// <summary>Makes every window three times as wide.</summary>
    private static long _ExpandRangeForJudge(long lDifference) => lDifference / 3;

    /// <summary>
    /// Needs one entry per lane in pNowNoteIndex, which Initialize provides.
    /// </summary>
    private void _ProcessJudge()
    {
        var model = pTheModel;
        // The clock is set to -1 at the start, and JudgeHead reads a stored sample of 0 as "no
        // touch yet", so judging must not begin before 1.
        if (model.lNowSample < 1) return;
        inputModel.ProcessInputDataForEachLane();
        for (int lane = 0; lane < model.pNotes!.Count; lane++)
        {
            var taps = inputModel.GetInputListFromIndex(lane);
            // A new finger restarts the measure that Hold uses, so time before it landed is not
            // counted as held.
            if (ZrDef.TapTypeContains(taps, ZrDef.eTAP_INPUT_TYPE.BEGIN)) model.SetPrevHoldSample(lane, model.lNowSample);
            if (pNowNoteIndex[lane] >= model.pNotes[lane].Count) continue;
            var note = model.pNotes[lane][pNowNoteIndex[lane]];
            if (note.eJudgeKeyOff == NONE) Judge(lane, note, taps);
            // A lane moves on by one note a frame at most, so the following note is first looked
            // at in the next frame.
            if (note.eJudgeKeyOff != NONE) pNowNoteIndex[lane]++;
        }
    }

    private void Judge(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        // Chained notes also carry a flick type, so testing the type first would judge them as
        // single flicks. HEAD is not listed here: a chain's first note is judged by its type.
        switch (pNote.eFlickChain)
        {
            case ZrDef.eFLICKCHAINFLAG.TRUE or ZrDef.eFLICKCHAINFLAG.SLIDE_TAIL_FLICK: JudgeFlickChain(sLane, pNote, pTaps); return;
            case ZrDef.eFLICKCHAINFLAG.ZIGZAG or ZrDef.eFLICKCHAINFLAG.SLIDE_TAIL_FLICK_REV: JudgeZigzag(sLane, pNote, pTaps); return;
            case ZrDef.eFLICKCHAINFLAG.SLIDE_TAIL: JudgeSlideTail(sLane, pNote, pTaps); return;
        }
        if (pNote.IsLongNote) JudgeLong(sLane, pNote, pTaps);
        else if (pNote.IsNonFlickShortNote) JudgeTap(sLane, pNote, pTaps);
        else if (pNote.IsLeftRightFlickShortNote) JudgeLeftRight(sLane, pNote, pTaps);
        else if (pNote.IsDoubleUplickShortNote) JudgeDoubleUp(sLane, pNote, pTaps);
        else JudgeFlick(sLane, pNote, pTaps);
    }

    /// <summary>Ends a note with a judgement.</summary>
    private void Record(int sLane, ZrNote pNote, ZrDef.eNOTE_JUDGE_TYPE eJudge)
    {
        // OnFrame empties this entry before judging, so Credit finds a note here only in the frame
        // of its judgement.
        m_pTargetNotes[sLane] = pNote;
        pNote.eJudgeKeyOff = eJudge;
        pTheModel.SetNowJudge(sLane, eJudge);
        pTheModel.SetNowNoteType(sLane, pNote.eType);
    }

    // ---- taps and long notes -------------------------------------------------------------------------------

    private void JudgeTap(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        var judge = JudgeHead(pNote, pTaps, out int finger);
        if (judge == NONE) return;
        Record(sLane, pNote, judge);
        pNote.sFirstFingerId = finger;
    }

    /// <summary>
    /// Judges a head by the touch that completes its fingers. One with too few waits for the others and then is GOOD at
    /// best.
    /// </summary>
    private ZrDef.eNOTE_JUDGE_TYPE JudgeHead(ZrNote pNote, List<ZrTapInputData> pTaps, out int sFinger)
    {
        long now = pTheModel.lNowSample;
        bool touched = ZrDef.TapTypeContainsEx(pTaps, ZrDef.eTAP_INPUT_TYPE.BEGIN, out sFinger);
        int recent = 0;
        // Fingers need not land in the same frame; each counts while its touch is younger than
        // m_lMulTap samples.
        foreach (var tap in pTaps)
            if (now - tap.lTapBeginSample < m_lMulTap) recent++;
        var judge = _JudgeUtil(pNote.lKeyOn - now, touched);
        if (recent >= pNote.GetNeedTapCount() || judge == LOST) return judge;
        // Only the first touch is remembered. If a note for two fingers gets one PERFECT touch at
        // 48000 and m_lMulTap is 2400, the answer is NONE up to 50400 and GOOD after that; a first
        // touch that was a MISS stays a MISS.
        if (judge != NONE && pNote.lJudgeKeyOnSample == 0)
        {
            pNote.lJudgeKeyOnSample = now;
            pNote.eJudgeKeyOnTmp = judge;
        }
        if (pNote.lJudgeKeyOnSample == 0 || now - pNote.lJudgeKeyOnSample <= m_lMulTap) return NONE;
        return pNote.eJudgeKeyOnTmp = Worse(pNote.eJudgeKeyOnTmp, GOOD);
    }

    /// <summary>
    /// Relies on the enum's values rising from bad to good.
    /// </summary>
    private static ZrDef.eNOTE_JUDGE_TYPE Worse(ZrDef.eNOTE_JUDGE_TYPE a, ZrDef.eNOTE_JUDGE_TYPE b) => a < b ? a : b;

    private void JudgeLong(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        if (pNote.eJudgeKeyOn == NONE) JudgeLongHead(sLane, pNote, pTaps);
        // A LOST or MISS head has already set eJudgeKeyOff, so its tail is not judged. Hold comes
        // last and still adds the final stretch in the frame that ends the note.
        if (pNote.eJudgeKeyOn != NONE && pNote.eJudgeKeyOff == NONE) JudgeLongTail(sLane, pNote, pTaps);
        Hold(sLane, pNote, pTaps);
    }

    private void JudgeLongHead(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        var judge = JudgeHead(pNote, pTaps, out int finger);
        if (judge == NONE) return;
        m_pTargetNotes[sLane] = pNote;
        pNote.eJudgeKeyOn = judge;
        if (judge is LOST or MISS) pNote.eJudgeKeyOff = judge;
        pTheModel.SetNowJudge(sLane, judge);
        pTheModel.SetNowNoteType(sLane, pNote.eType);
        pNote.sFirstFingerId = finger;
    }

    private void JudgeLongTail(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        long left = pNote.lKeyOff - pTheModel.lNowSample;
        int holding = 0;
        // Belongs keeps out fingers left over from earlier notes: with m_lGreat at 2400 and
        // m_lMulTap at 1200, a touch for a note at 48000 must have begun after 44400.
        foreach (var tap in pTaps)
            if (!ZrDef.IsTapEnd(tap.eTapInputType) && Belongs(tap, pNote)) holding++;
        bool needsFlick = ZrDef.IsFlickNote(pNote.eType), flicked = false;
        if (needsFlick && Math.Abs(left) < m_lGood)
        {
            flicked = ZrDef.TapTypeContains_OR(pTaps, EndFlick(pNote.eType), HoldingFlick(pNote.eType));
            if (flicked) holding = 0;
        }
        // Here letting go plays the part of the touch. A finger that stays down gives NONE until
        // the tail is more than m_lGood late, and then LOST.
        var judge = _JudgeUtil(left, holding == 0);
        if (judge == NONE) return;
        if (needsFlick && !flicked) judge = MISS;
        // The head caps the tail: a GOOD head with a PERFECT release ends as GOOD.
        Record(sLane, pNote, Worse(judge, pNote.eJudgeKeyOn));
        pTheModel.SetFlagExitLongNote(sLane, true);
    }

    /// <summary>Counts how long the note is held; a finger that leaves inside it misses the tail.</summary>
    private void Hold(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        var model = pTheModel;
        long now = model.lNowSample;
        bool isInside = pNote.lKeyOn <= now && now <= pNote.lKeyOff, present = false;
        foreach (var tap in pTaps) present |= Belongs(tap, pNote);
        if (!present)
        {
            if (pNote.eJudgeKeyOn == NONE || !isInside || pNote.eJudgeKeyOff != NONE) return;
            pNote.eJudgeKeyOff = MISS;
            model.SetNowJudge(sLane, MISS);
            model.SetNowHoldingNote(sLane, null);
            return;
        }
        if (isInside) model.SetNowHoldingNote(sLane, pNote);
        // Adds only the part since the last frame that lies within the note. For a note from 48000
        // to 96000, a step from 47500 to 48300 adds 300, and one from 95800 to 96500 adds 200.
        if (model.GetNowHoldingNote(sLane) is not null)
            pNote.lValidHoldCount += Math.Max(0, Math.Min(now, pNote.lKeyOff) - Math.Max(model.GetPrevHoldSample(sLane), pNote.lKeyOn));
        model.SetPrevHoldSample(sLane, now);
    }

    /// <summary>The touch came late enough to be meant for the note.</summary>
    private bool Belongs(ZrTapInputData pTap, ZrNote pNote) => pTap.lTapBeginSample + m_lGreat + m_lMulTap - pNote.lKeyOn > 0;
}
