/*
 * Turns the judgements that _ProcessJudge left in the lanes into points, once a frame.
 * _ProcessScore first works out each lane's base points and the new voltage, then adds the fever
 * bonus, counts the chain, credits the lanes and ranks the total. The order matters: the bonus
 * needs the new voltage, and Credit passes on the lane's points with the bonus already in them.
 * Lanes without a judgement are left out of voltage and chain.
 */
namespace Troupe.Client;

/// <content>From judgements to points, voltage, chain and rank. Parts of a point are rounded up.</content>
public partial class ZethRhythmManager
{
    private void _ProcessScore()
    {
        var model = pTheModel;
        // Must be read before the gauge is written, because the frame's judgements use the voltage
        // steps of the state in which it began.
        bool wasFever = IsFever();
        model.FeverTrgd.Value = false;
        model.ResetNowNoteScore();
        int voltage = model.VoltageGauge.Value;
        foreach (var lane in model.pParams4Multi)
        {
            if (lane.eNowJudge == NONE) continue;
            lane.sNowNoteScore = (int)MathF.Ceiling(model.sBaseScore * RateOf(lane.eNowJudge));
            voltage += VoltageOf(lane.eNowJudge, wasFever);
        }
        if (wasFever && voltage < sVoltageFever) voltage = m_pParam.sVoltageValueExitFever;
        bool begins = !wasFever && voltage >= sVoltageFever;
        voltage = Math.Clamp(voltage, 0, sVoltageMax);
        model.VoltageGauge.Value = voltage;
        if (begins) model.FeverTrgd.Value = true;
        if (voltage >= sVoltageFever) AddFeverBonus(voltage);
        CountChain();
        for (int lane = 0; lane < model.pParams4Multi.Count; lane++) Credit(lane);
        model.RankType.Value = RankOf(model.sTotalScore);
    }

    /// <summary>
    /// Whatever is not listed earns the PERFECT rate, NONE included, so the caller has to skip NONE
    /// first.
    /// </summary>
    private float RateOf(ZrDef.eNOTE_JUDGE_TYPE eJudge) => eJudge switch
    {
        LOST => fRateNoteLost,
        MISS => fRateNoteMiss,
        GOOD => fRateNoteGood,
        GREAT => fRateNoteGreat,
        _ => fRateNotePerfect,
    };

    private int VoltageOf(ZrDef.eNOTE_JUDGE_TYPE eJudge, bool bFever) => eJudge switch
    {
        LOST => bFever ? m_pParam.sVoltageAddLostAboveFever : m_pParam.sVoltageAddLost,
        MISS => bFever ? m_pParam.sVoltageAddMissAboveFever : m_pParam.sVoltageAddMiss,
        GOOD => bFever ? m_pParam.sVoltageAddGoodAboveFever : m_pParam.sVoltageAddGood,
        GREAT => m_pParam.sVoltageAddGreat,
        _ => m_pParam.sVoltageAddPerfect,
    };

    /// <summary>Grows with the voltage above the line of fever.</summary>
    private void AddFeverBonus(int sVoltage)
    {
        foreach (var lane in pTheModel.pParams4Multi)
        {
            // At voltage 120 with fever at 100, 750 points gain 750 * 20 / 100 = 150; at exactly
            // 100 they gain nothing. The cast keeps the fraction, which integer division would
            // drop before the rounding up.
            int bonus = (int)MathF.Ceiling(lane.sNowNoteScore * (sVoltage - sVoltageFever) / (float)sVoltageFever);
            lane.sNowNoteScore += bonus;
            pTheModel.sTotalFeverBonus += bonus;
        }
    }

    private void CountChain()
    {
        var model = pTheModel;
        bool breaks = false;
        model.NowChainBonus.Value = 0;
        foreach (var lane in model.pParams4Multi)
        {
            if (lane.eNowJudge == NONE) continue;
            if (lane.eNowJudge is LOST or MISS)
            {
                breaks = true;
                continue;
            }
            // Hits count even when another lane breaks the chain in the same frame. From 9 with a
            // stride of 10, a GREAT beside a MISS reaches 10, earns the bonus, and then the chain
            // falls to 0.
            model.NowChainCount.Value++;
            if (sChainStride == 0 || model.NowChainCount.Value % sChainStride != 0) continue;
            model.NowChainBonus.Value = model.sBaseScore;
            model.sTotalScore += model.sBaseScore;
            model.sTotalChainBonus += model.sBaseScore;
        }
        if (!breaks) return;
        // Covers only chains that break; IsNotesEnd takes in the one still running at the end.
        model.sMaxChainCount = Math.Max(model.sMaxChainCount, model.NowChainCount.Value);
        model.NowChainCount.Value = 0;
    }

    /// <summary>Gives a lane's points to the note and to the total, and counts the judgement.</summary>
    private void Credit(int sLane)
    {
        var model = pTheModel;
        var lane = model.pParams4Multi[sLane];
        if (m_pTargetNotes[sLane] is { } note)
        {
            // Without a final judgement it was the head of a long note, whose points are kept for
            // the holding score below.
            if (note.eJudgeKeyOff == NONE) note.sScoreKeyOn = lane.sNowNoteScore;
            else
            {
                note.sScoreKeyOff = lane.sNowNoteScore;
                // With a rate of 0.2, a head of 750 points held for two seconds adds 0.2 * 750 * 2
                // = 300.
                model.sTotalScore += (int)MathF.Ceiling(fRateHoldingScore * note.sScoreKeyOn * note.lValidHoldCount / ZrDef.s_sSampleRate);
            }
        }
        model.sTotalScore += lane.sNowNoteScore;
        switch (lane.eNowJudge)
        {
            case LOST: model.sLostCount++; break;
            case MISS: model.sMissCount++; break;
            case GOOD: model.sGoodCount++; break;
            case GREAT: model.sGreatCount++; break;
            case PERFECT: model.sPerfectCount++; break;
        }
    }

    /// <summary>
    /// The thresholds must rise from C to S. Each is the first score beyond its rank: a total equal
    /// to sRankThreshold_C is already a B.
    /// </summary>
    private ZrDef.eRANK_TYPE RankOf(int sScore) =>
        sScore < m_pParam.sRankThreshold_C ? ZrDef.eRANK_TYPE.RANK_C
        : sScore < m_pParam.sRankThreshold_B ? ZrDef.eRANK_TYPE.RANK_B
        : sScore < m_pParam.sRankThreshold_A ? ZrDef.eRANK_TYPE.RANK_A
        : sScore < m_pParam.sRankThreshold_S ? ZrDef.eRANK_TYPE.RANK_S
        : ZrDef.eRANK_TYPE.RANK_SS;
}
