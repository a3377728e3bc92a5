namespace Troupe.Client;

/// <summary>
/// What one finger does in this frame. The records are used again in the next one, so nobody keeps them.
/// </summary>
public class ZrTapInputData
{
    public ZrDef.eTAP_INPUT_TYPE eTapInputType;
    public long lTapBeginSample;
    public int sFingerID;
    public Vector3 vTapPosBegin, vTapPosNow, vFlickVec;

    /// <summary>The lanes that the gesture covers; -1 alone when it began beside them.</summary>
    public List<int> pLaneIds = [];

    public List<int> GetLaneId() => pLaneIds;

    public bool IsLaneIdInvalid() => pLaneIds is [< 0];

    public void ComputeLaneId(int sLaneNum)
    {
        pLaneIds.Clear();
        float width = ZrDef.GetGameScreenRes().X, share = ZrRhythmViewPresenter.I != null ? ZrRhythmViewPresenter.I.tapRange : 1;
        float margin = (width - width * share) / 2, cell = width * share / sLaneNum;
        if (vTapPosBegin.X < margin || vTapPosBegin.X > width - margin)
        {
            pLaneIds.Add(-1);
            return;
        }
        int start = LaneAt(vTapPosBegin.X), end = vFlickVec == Vector3.Zero ? start : LaneAt(vTapPosBegin.X + vFlickVec.X);
        for (int lane = Math.Min(start, end); lane <= Math.Max(start, end); lane++) pLaneIds.Add(lane);

        int LaneAt(float x)
        {
            for (int lane = 0; lane < sLaneNum; lane++)
                if (x >= margin + cell * lane && x <= margin + cell * lane + cell) return lane;
            return 0;
        }
    }
}
