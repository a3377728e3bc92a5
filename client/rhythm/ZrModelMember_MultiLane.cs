namespace Troupe.Client;

/// <summary>What was judged on a lane in this frame.</summary>
public class ZrModelMember_MultiLane
{
    public ZrDef.eNOTE_JUDGE_TYPE eNowJudge, eNowQteJudge;
    public ZrDef.eNOTE_TYPE eNowNoteType = ZrDef.eNOTE_TYPE.NONE;

    /// <summary>The tail of a long note was judged.</summary>
    public bool bExitLongNote;
    public ZrNote? pNowHoldingNote;
    public int sNowNoteScore;
    public long lPrevHoldSample;

    /// <summary>Score and hold go on.</summary>
    public void ResetNoteJudge()
    {
        eNowJudge = ZrDef.eNOTE_JUDGE_TYPE.NONE;
        bExitLongNote = false;
        eNowNoteType = ZrDef.eNOTE_TYPE.NONE;
        pNowHoldingNote = null;
    }
}
