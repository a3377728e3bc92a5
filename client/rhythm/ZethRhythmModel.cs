namespace Troupe.Client;

/// <summary>
/// The whole state of a running song. The manager owns it and the views watch its observable values, which tell inside
/// the call that changes them.
/// </summary>
public partial class ZethRhythmModel
{
    public int sBaseScore, sTotalScore, sTotalChainBonus, sTotalFeverBonus, sTotalExtraBonus, sMaxChainCount;
    public readonly ReactiveProperty<int> NowChainCount = new(0), VoltageGauge = new(0);
    public int sPerfectCount, sGreatCount, sGoodCount, sMissCount, sLostCount;
    public readonly ReactiveProperty<ZrDef.eRANK_TYPE> RankType = new(ZrDef.eRANK_TYPE.RANK_C);
    public ZrDef.eDIFFICULTY eDifficulty;
    public ZrDef.eLIVE_TYPE eLiveType;
    public List<ZethRhythmCardParam>? pCardParamList;
    public float fBPM = 140;

    /// <summary>Each lane's notes in the order of the chart; none until a song is prepared.</summary>
    public List<List<ZrNote>>? pNotes;
    public List<ZrModelMember_MultiLane> pParams4Multi = [];

    /// <summary>In order of time; the last one is the result.</summary>
    public List<ZrTimeLineBlock> pBlockList = [];

    /// <summary>The bonus that this frame gave.</summary>
    public readonly ReactiveProperty<int> NowChainBonus = new(0);

    /// <summary>The clock.</summary>
    public long lNowSample = -1;

    /// <summary>Idols perform and nothing is judged.</summary>
    public bool bPerformanceMode;

    /// <summary>Fever began in this frame.</summary>
    public readonly ReactiveProperty<bool> FeverTrgd = new(false);

    /// <summary>The longest chain that the song allows.</summary>
    public int sTotalNotesCount;

    /// <summary>A broken-off song was read and still waits to go on.</summary>
    public bool bDeserializing;
    public ZlLyrics? pLyricsData;

    /// <summary>The picks of all performances: the slots of each, one or a bonded pair.</summary>
    public List<List<int>> pSelectedCardIdListOfList = [];

    /// <summary>How far each pick was charged.</summary>
    public List<int> pQteValueList = [];
    public int sInitialTotalScore, sInitialVoltageGauge;
    private long m_sSampleLength;

    public bool CanShowCombo
    {
        get
        {
            foreach (var lane in pParams4Multi)
                if (lane.eNowJudge != ZrDef.eNOTE_JUDGE_TYPE.NONE) return true;
            return false;
        }
    }

    public bool IsPerfectCombo => sPerfectCount >= sTotalNotesCount;

    public bool IsFullCombo => NowChainCount.Value >= sTotalNotesCount;

    /// <summary>Makes the notes after a time ready again and returns each lane's first one.</summary>
    public List<int> Reset(float fTime, bool bResetScore) => InternalReset(fTime, fTime <= 0, bResetScore);

    /// <summary>The same for going back in a practice: what was judged is forgotten.</summary>
    public List<int> Reset_VandrelPractice(float fTime, bool bResetScore) => InternalReset(fTime, true, bResetScore);

    public List<int> InternalReset(float fTime, bool bResetNotes, bool bResetScore)
    {
        long now = (long)MathF.Round(ZrDef.s_sSampleRate * fTime);
        var next = new List<int>();
        sTotalNotesCount = 0;
        foreach (var lane in pNotes ?? [])
        {
            int passed = 0;
            foreach (var note in lane)
            {
                if (now < note.lKeyOff) note.Reset(bResetNotes);
                else passed++;
                sTotalNotesCount += note.GetChainCount();
            }
            next.Add(passed);
        }
        foreach (var block in pBlockList)
        {
            block.Reset();
            sTotalNotesCount += block.GetChainCount();
        }
        if (fTime > 0 && bResetScore && !bDeserializing) ResetScore();
        m_sSampleLength = 0;
        return next;
    }

    public void ResetScore()
    {
        sTotalScore = sInitialTotalScore;
        sTotalChainBonus = sTotalFeverBonus = sTotalExtraBonus = 0;
        NowChainCount.Value = 0;
        NowChainBonus.Value = 0;
        sMaxChainCount = 0;
        VoltageGauge.Value = sInitialVoltageGauge;
        sPerfectCount = sGreatCount = sGoodCount = sMissCount = sLostCount = 0;
    }

    /// <summary>How long the song has run.</summary>
    public float NowSeconds => lNowSample / (float)ZrDef.s_sSampleRate;

    /// <summary>The block that the clock is in, or none.</summary>
    public ZrTimeLineBlock? GetNowBlock() => BlockAt(lNowSample);

    public ZrTimeLineBlock? GetNowBlockByTime(float fTime) => BlockAt(ZrDef.SamplesIn(fTime));

    private ZrTimeLineBlock? BlockAt(long lSample)
    {
        foreach (var block in pBlockList)
            if (block.lTimingNotice <= lSample && lSample <= block.lTimingBlockTail) return block;
        return null;
    }

    public ZrTimeLineBlock? GetResultBlock() => pBlockList.Count > 0 ? pBlockList[^1] : null;

    /// <summary>How long a note travels; worked out once for a song.</summary>
    public long GetTraceLengthInSampleScale(float fTraceLineLength)
    {
        if (m_sSampleLength < 1) m_sSampleLength = (long)(fTraceLineLength * 60 * ZrDef.s_sSampleRate / fBPM);
        return m_sSampleLength;
    }

    public override string ToString() => string.Join('\n', sBaseScore, sTotalScore, sTotalChainBonus, sTotalFeverBonus, sTotalExtraBonus,
        sMaxChainCount, NowChainCount.Value, VoltageGauge.Value, sPerfectCount, sGreatCount, sGoodCount, sMissCount, sLostCount,
        RankType.Value, fBPM, pNotes?.Count ?? 0, pBlockList.Count, sTotalNotesCount, m_sSampleLength);
}
