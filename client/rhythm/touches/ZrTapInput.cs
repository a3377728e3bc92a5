namespace Troupe.Client;

/// <summary>
/// Tells from the touches of each frame what every finger does: whether it has just come, is held, is drawn one way, or
/// has left. A finger that turns back sideways begins a new gesture.
/// </summary>
public class ZrTapInput
{
    /// <summary>In pixels.</summary>
    public float fFlickThreshold = 1;

    private readonly Dictionary<int, ZrTapBeginData> m_pTapBeginDataDict = [];
    private readonly Dictionary<int, Vector3> m_pTapPosPrev = [];

    /// <summary>The records of the frame, and those that wait to be used again.</summary>
    private readonly List<ZrTapInputData> records = [], spare = [];
    private readonly List<ZrTapInputData> lent = [];
    private SceneObject? pPauseButton;

    /// <summary>The list holds until the next call.</summary>
    public List<ZrTapInputData> Update(long lNowSampleTime, int sLaneNum)
    {
        if (pPauseButton == null && ZrRhythmViewPresenter.I != null) pPauseButton = ZrRhythmViewPresenter.I.GetPauseButtonObj();
        // The caller may have taken records out of its list.
        spare.AddRange(lent);
        lent.Clear();
        records.Clear();
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (!InputByTouch(touches[i], lNowSampleTime, sLaneNum)) break;
        return records;
    }

    /// <summary>False for a touch on the pause button, behind which the others of the frame do not count.</summary>
    private bool InputByTouch(Touch touch, long lNow, int sLaneNum)
    {
        int finger = touch.Finger;
        var place = new Vector3(touch.Position, 0);
        m_pTapPosPrev.TryAdd(finger, place);
        if (IsOnPauseButton(touch.Position)) return false;
        if (touch.Phase != TouchPhase.Began) TurnBack(finger, place, lNow);

        bool begun = m_pTapBeginDataDict.TryGetValue(finger, out var begin);
        if (touch.Phase == TouchPhase.Began)
        {
            begin = new ZrTapBeginData { vTapBeginPos = place, lTapBeginSample = lNow };
            m_pTapBeginDataDict[finger] = begin;
        }
        else if (begun && touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) m_pTapBeginDataDict.Remove(finger);

        var record = Lend();
        record.sFingerID = finger;
        record.vTapPosBegin = begin.vTapBeginPos;
        record.lTapBeginSample = begin.lTapBeginSample;
        record.vTapPosNow = place;
        (record.eTapInputType, record.vFlickVec) = Tell(touch.Phase, place - begin.vTapBeginPos);
        record.ComputeLaneId(sLaneNum);
        records.Add(record);
        m_pTapPosPrev[finger] = place;
        return true;
    }

    private bool IsOnPauseButton(Vector2 vScreen) =>
        pPauseButton != null && Pointer.TryProject(pPauseButton, vScreen, out _, out var own) && pPauseButton.Rect.Contains(own);

    /// <summary>Lets a zigzag begin anew at each turn.</summary>
    private void TurnBack(int sFinger, Vector3 vNow, long lNow)
    {
        var before = m_pTapPosPrev[sFinger];
        if (!m_pTapBeginDataDict.TryGetValue(sFinger, out var begin)) return;
        Vector3 soFar = before - begin.vTapBeginPos, step = vNow - before;
        if (soFar.Length() <= fFlickThreshold || step.Length() <= fFlickThreshold || !IsSideways(soFar) || !IsSideways(step)) return;
        if (MathF.Sign(soFar.X) != MathF.Sign(step.X))
            m_pTapBeginDataDict[sFinger] = new ZrTapBeginData { vTapBeginPos = before, lTapBeginSample = lNow };

        static bool IsSideways(Vector3 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);
    }

    /// <summary>Ties go sideways, up and right.</summary>
    private (ZrDef.eTAP_INPUT_TYPE, Vector3) Tell(TouchPhase ePhase, Vector3 vWay)
    {
        if (ePhase == TouchPhase.Began) return (ZrDef.eTAP_INPUT_TYPE.BEGIN, Vector3.Zero);
        bool ends = ePhase is TouchPhase.Ended or TouchPhase.Canceled;
        if (vWay.Length() < fFlickThreshold) return (ends ? ZrDef.eTAP_INPUT_TYPE.END_NORMAL : ZrDef.eTAP_INPUT_TYPE.HOLDING, Vector3.Zero);
        bool upright = MathF.Abs(vWay.X) < MathF.Abs(vWay.Y);
        var type = upright
            ? vWay.Y < 0 ? ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_DOWN : ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_UP
            : vWay.X < 0 ? ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_LEFT : ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_RIGHT;
        if (ends) type += ZrDef.eTAP_INPUT_TYPE.END_FLICK_UP - ZrDef.eTAP_INPUT_TYPE.HOLDING_FLICK_UP;
        return (type, upright ? new Vector3(0, vWay.Y, 0) : new Vector3(vWay.X, 0, 0));
    }

    private ZrTapInputData Lend()
    {
        var record = spare.Count > 0 ? spare[^1] : new ZrTapInputData();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        lent.Add(record);
        return record;
    }
}
