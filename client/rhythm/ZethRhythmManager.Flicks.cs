/*
 * Judges the kinds of flick notes against the clock in lNowSample. Each method gets a lane, its
 * note and the taps; it puts the head's judgement in eJudgeKeyOn and calls Record once the note is
 * decided, while NONE means to wait for a later call. Between calls the note remembers its first
 * finger and, for two-finger flicks, the first direction. Chains and zigzags also share
 * m_pTapCache4Flick, a count per lane that limits how many chain notes strokes can take.
 */
namespace Troupe.Client;

/// <content>Judging flicks. The touch judges the head, the flick ends the note.</content>
public partial class ZethRhythmManager
{
    /// <summary>The direction of a kind that is flicked once, short or long, from 0 for up to 3 for right.</summary>
    private static int DirectionOf(ZrDef.eNOTE_TYPE eType) =>
        (eType >= ZrDef.eNOTE_TYPE.LONG_NORMAL ? eType - ZrDef.c_sLongKindOffset : eType) - ZrDef.eNOTE_TYPE.FLICK_UP;

    /// <summary>
    /// Relies on the directions standing in the same order in both enums: a long flick to the right
    /// is brought back to the short kind, gives 3, and so lands on HOLDING_FLICK_UP + 3. Other
    /// kinds would land outside the four, so chain and zigzag test IsFlickNote first.
    /// </summary>
    private static ZrDef.eTAP_INPUT_TYPE HoldingFlick(ZrDef.eNOTE_TYPE eType) =>
        ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_UP + DirectionOf(eType);

    private static ZrDef.eTAP_INPUT_TYPE EndFlick(ZrDef.eNOTE_TYPE eType) => ZrDef.eTAP_INPUT_TYPE.END_FLICK_UP + DirectionOf(eType);

    private void JudgeTouchOfFlick(ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        // The difference is positive before the note's time and negative after it. A head already
        // judged is kept, whatever later touches give.
        var judge = _JudgeUtil(pNote.lKeyOn - pTheModel.lNowSample, ZrDef.TapTypeContains(pTaps, ZrDef.eTAP_INPUT_TYPE.BEGIN));
        if (pNote.eJudgeKeyOn == NONE) pNote.eJudgeKeyOn = judge;
    }

    private void JudgeFlick(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        JudgeTouchOfFlick(pNote, pTaps);
        bool flicked = ZrDef.TapTypeContainsEx_OR(pTaps, out int finger, EndFlick(pNote.eType), HoldingFlick(pNote.eType));
        bool released = flicked || ZrDef.TapTypeContains(pTaps, ZrDef.eTAP_INPUT_TYPE.END_NORMAL);
        var judge = _JudgeUtil(pNote.lKeyOff - pTheModel.lNowSample, released);
        if (judge == NONE || pNote.eJudgeKeyOn == NONE) return;
        // The time of the flick decides whether the end counts, but the grade is the head's.
        // Letting go without the right flick turns a good head into MISS; a lost head stays LOST
        // either way.
        if (judge != LOST) judge = flicked || pNote.eJudgeKeyOn == LOST ? pNote.eJudgeKeyOn : MISS;
        Record(sLane, pNote, judge);
        pNote.sFirstFingerId = finger;
    }

    /// <summary>Two fingers flick apart or towards each other, together or one after the other.</summary>
    private void JudgeLeftRight(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        // The head is looked for in the raw input, not in the taps handed in, which serve the
        // flicks alone.
        JudgeTouchOfFlick(pNote, inputModel.InputDataRaw);
        bool left = false, right = false;
        int finger = -1;
        foreach (var tap in pTaps)
        {
            bool goesLeft = tap.eTapInputType is ZrDef.eTAP_INPUT_TYPE.END_FLICK_LEFT or ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_LEFT;
            bool goesRight = tap.eTapInputType is ZrDef.eTAP_INPUT_TYPE.END_FLICK_RIGHT or ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_RIGHT;
            // The finger that made the first flick is passed over, so it cannot make the second
            // one as well.
            if (tap.sFingerID == pNote.sFirstFingerId || !goesLeft && !goesRight) continue;
            left |= goesLeft;
            right |= goesRight;
            finger = tap.sFingerID;
        }
        var judge = JudgeSecondFlick(pNote, left || right);
        if (judge == NONE) return;
        // Both directions in one call finish the note at once. With one, the first finger and its
        // direction are noted and the note waits; after a left flick, another finger must go
        // right, and a second left is ignored.
        if (!(left && right) && judge != LOST)
        {
            if (pNote.sFirstFingerId < 0)
            {
                pNote.sFirstFingerId = finger;
                pNote.eFirstFlick = left ? ZrDef.eFirstFlick.LEFT : ZrDef.eFirstFlick.RIGHT;
                return;
            }
            if (!(pNote.eFirstFlick == ZrDef.eFirstFlick.LEFT ? right : left)) return;
        }
        Record(sLane, pNote, judge == LOST ? LOST : pNote.eJudgeKeyOn);
    }

    private void JudgeDoubleUp(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        JudgeTouchOfFlick(pNote, pTaps);
        int flicks = 0, finger = -1;
        foreach (var tap in pTaps)
        {
            if (tap.sFingerID == pNote.sFirstFingerId) continue;
            if (tap.eTapInputType is not (ZrDef.eTAP_INPUT_TYPE.END_FLICK_UP or ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_UP)) continue;
            flicks++;
            finger = tap.sFingerID;
        }
        var judge = JudgeSecondFlick(pNote, flicks > 0);
        if (judge == NONE) return;
        // A single flick with no finger noted yet is the first half. Two at once, a second one by
        // another finger, or a loss end the note.
        if (flicks < 2 && judge != LOST && pNote.sFirstFingerId < 0) pNote.sFirstFingerId = finger;
        else Record(sLane, pNote, judge == LOST ? LOST : pNote.eJudgeKeyOn);
    }

    /// <summary>
    /// Holds the flicks back until the head is judged, then measures them against the note's end.
    /// </summary>
    private ZrDef.eNOTE_JUDGE_TYPE JudgeSecondFlick(ZrNote pNote, bool bFlicked) =>
        pNote.eJudgeKeyOn == NONE ? NONE : _JudgeUtil(pNote.lKeyOff - pTheModel.lNowSample, bFlicked);

    /// <summary>A stroke through the lane's middle; one touch gives one note of the chain.</summary>
    private void JudgeFlickChain(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        if (ZrRhythmViewPresenter.I is not { } presenter || presenter.GetCanvas() is not { } canvas) return;
        if (ZrRhythmViewPresenter.GetRhythmLane(sLane) is not { } view) return;
        float middle = ZrDef.GetPos_Canvas2ScreenSpace(new Vector3(view.GetLaneUIPos(), 0), canvas).X;
        long now = pTheModel.lNowSample;
        int finger = -1;
        if (ZrDef.IsFlickNote(pNote.eType))
        {
            var holding = HoldingFlick(pNote.eType);
            var end = EndFlick(pNote.eType);
            foreach (var tap in pTaps)
            {
                if (tap.eTapInputType != holding && tap.eTapInputType != end) continue;
                // Strokes run either way, so the ends are put in order first: from 300 to 120
                // still crosses a middle at 200.
                float from = Math.Min(tap.vTapPosBegin.X, tap.vTapPosNow.X), to = Math.Max(tap.vTapPosBegin.X, tap.vTapPosNow.X);
                if (middle < from || middle > to) continue;
                finger = tap.sFingerID;
                break;
            }
        }
        ZrDef.eNOTE_JUDGE_TYPE head = NONE, tail = NONE;
        // A stroke needs a count left in this lane and uses one up, even if the judgement comes
        // out as NONE.
        if (finger >= 0 && m_pTapCache4Flick[sLane] > 0)
        {
            head = _JudgeUtil(_ExpandRangeForJudge(pNote.lKeyOn - now), true);
            tail = _JudgeUtil(_ExpandRangeForJudge(pNote.lKeyOff - now), true);
            m_pTapCache4Flick[sLane]--;
        }
        else if (pNote.lKeyOff - now < -m_lGood) tail = LOST;
        // Written anew on each call, so unlike the other kinds a chain note keeps no head from
        // before.
        pNote.eJudgeKeyOn = head;
        if (tail == NONE) return;
        Record(sLane, pNote, tail);
        pNote.sFirstFingerId = finger;
    }

    /// <summary>The finger of the stroke before turns back.</summary>
    private void JudgeZigzag(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        long now = pTheModel.lNowSample;
        bool goesLeft = pNote.eType == ZrDef.eNOTE_TYPE.FLICK_LEFT;
        var opposite = goesLeft ? ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_RIGHT : ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_LEFT;
        // A new touch starts the note, and so does a finger still moving the opposite way, which
        // is the turn of the zigzag.
        bool starts = ZrDef.TapTypeContainsEx_OR(pTaps, out int finger, ZrDef.eTAP_INPUT_TYPE.BEGIN, opposite);
        if (pNote.eJudgeKeyOn == NONE && starts)
        {
            pNote.eJudgeKeyOn = _JudgeUtil(_ExpandRangeForJudge(pNote.lKeyOn - now), true);
            if (pNote.eJudgeKeyOn != NONE) pNote.sFirstFingerId = finger;
        }
        var tail = NONE;
        // The same finger that started the note must make its flick; another finger's stroke does
        // not count.
        if (pNote.eJudgeKeyOn != NONE && ZrDef.IsFlickNote(pNote.eType)
            && (IsFirstIn(HoldingFlick(pNote.eType)) || IsFirstIn(EndFlick(pNote.eType))))
            tail = _JudgeUtil(_ExpandRangeForJudge(pNote.lKeyOff - now), true);
        // Too late means more than m_lGood past the end: with 5000 samples and an end at 100000,
        // the note is lost from 105001 on.
        if (tail == NONE && pNote.lKeyOff - now < -m_lGood) tail = LOST;
        if (tail == NONE) return;
        Record(sLane, pNote, tail);
        // A loss sets the count of this lane to 1; a hit sets that of the other lanes and leaves
        // this one as it is.
        if (tail == LOST) m_pTapCache4Flick[sLane] = 1;
        else
            for (int i = 0; i < m_pTapCache4Flick.Count; i++)
                if (i != sLane) m_pTapCache4Flick[i] = 1;

        bool IsFirstIn(ZrDef.eTAP_INPUT_TYPE eType) =>
            ZrDef.TapTypeContainsEx(pTaps, eType, out int first) && first == pNote.sFirstFingerId;
    }

    /// <summary>Letting go ends it.</summary>
    private void JudgeSlideTail(int sLane, ZrNote pNote, List<ZrTapInputData> pTaps)
    {
        bool released = ZrDef.TapTypeContainsEx_OR(pTaps, out int finger, ZrDef.eTAP_INPUT_TYPE.END_NORMAL,
            ZrDef.eTAP_INPUT_TYPE.END_FLICK_DOWN, ZrDef.eTAP_INPUT_TYPE.END_FLICK_UP, ZrDef.eTAP_INPUT_TYPE.END_FLICK_LEFT,
            ZrDef.eTAP_INPUT_TYPE.END_FLICK_RIGHT);
        long now = pTheModel.lNowSample;
        // The release is judged against lKeyOn, whereas the loss below is reckoned from lKeyOff. A
        // flick in whatever direction counts as letting go.
        var judge = _JudgeUtil(pNote.lKeyOn - now, released);
        pNote.eJudgeKeyOn = judge;
        if (judge == NONE && pNote.lKeyOff - now < -m_lGood) judge = LOST;
        if (judge == NONE) return;
        Record(sLane, pNote, judge);
        pNote.sFirstFingerId = finger;
    }
}
