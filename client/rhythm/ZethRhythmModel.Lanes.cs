/*
 * Keeps one judgement record per lane, reached by lane index through the setters and getters.
 * InitParams4Multi has to run once pNotes is filled, because an index without a record throws. A
 * value stays until it is set again or reset.
 */
namespace Troupe.Client;

/// <content>What was judged on each lane in this frame.</content>
public partial class ZethRhythmModel
{
    public void InitParams4Multi()
    {
        // Clearing first keeps a second call from doubling the records. With pNotes null the
        // loop's comparison is false, so the list stays empty.
        pParams4Multi.Clear();
        for (int i = 0; i < pNotes?.Count; i++) pParams4Multi.Add(new ZrModelMember_MultiLane());
    }

    public void SetNowJudge(int sLane, ZrDef.eNOTE_JUDGE_TYPE eJudge) => pParams4Multi[sLane].eNowJudge = eJudge;

    public ZrDef.eNOTE_JUDGE_TYPE GetNowJudge(int sLane) => pParams4Multi[sLane].eNowJudge;

    public void SetNowNoteType(int sLane, ZrDef.eNOTE_TYPE eType) => pParams4Multi[sLane].eNowNoteType = eType;

    public ZrDef.eNOTE_TYPE GetNowNoteType(int sLane) => pParams4Multi[sLane].eNowNoteType;

    public void SetFlagExitLongNote(int sLane, bool bExit) => pParams4Multi[sLane].bExitLongNote = bExit;

    public void SetNowHoldingNote(int sLane, ZrNote? pNote) => pParams4Multi[sLane].pNowHoldingNote = pNote;

    public ZrNote? GetNowHoldingNote(int sLane) => pParams4Multi[sLane].pNowHoldingNote;

    public void SetNowNoteScore(int sLane, int sScore) => pParams4Multi[sLane].sNowNoteScore = sScore;

    public int GetNowNoteScore(int sLane) => pParams4Multi[sLane].sNowNoteScore;

    public void SetPrevHoldSample(int sLane, long lSample) => pParams4Multi[sLane].lPrevHoldSample = lSample;

    public long GetPrevHoldSample(int sLane) => pParams4Multi[sLane].lPrevHoldSample;

    public void ResetNowNoteScore()
    {
        // Complements the record's own ResetNoteJudge, which leaves the score.
        foreach (var lane in pParams4Multi) lane.sNowNoteScore = 0;
    }
}
