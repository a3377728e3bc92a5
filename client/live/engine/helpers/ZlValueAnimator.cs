namespace Troupe.Client;

/// <summary>
/// The tween of the shows. Its owner steps it once a frame, on game time; a new start replaces a run without the callback.
/// </summary>
public class ZlValueAnimator
{
    public enum eEASETYPE { EASE_IN, EASE_OUT }

    private Vector4 m_vSrcVec, m_vDstVec, m_vResultVec;
    private float m_fTimeNow, m_fDuration, m_fEaseVal = 1;
    private eEASETYPE m_eEaseType = eEASETYPE.EASE_OUT;
    private bool m_bBeginAnim;
    private Action? m_CbOnAnimEnd;

    /// <summary>From 0 to 1; exponents below 1 count as 1, which is linear.</summary>
    public static float TweenEase(float fTimeNow, float fDuration, float fEase, eEASETYPE eType)
    {
        if (fDuration <= 0) return 1;
        float power = Math.Max(1, fEase), part = Math.Min(fTimeNow, fDuration) / fDuration;
        return eType == eEASETYPE.EASE_IN ? MathF.Pow(part, power) : 1 - MathF.Pow(1 - part, power);
    }

    public void Animate(float fSrc, float fDst, float fDuration, eEASETYPE eEaseType, float fEaseVal) =>
        AnimateVec4(new(fSrc, 0, 0, 0), new(fDst, 0, 0, 0), fDuration, eEaseType, fEaseVal);

    public void AnimateVec2(Vector2 vSrc, Vector2 vDst, float fDuration, eEASETYPE eEaseType, float fEaseVal) =>
        AnimateVec4(new(vSrc, 0, 0), new(vDst, 0, 0), fDuration, eEaseType, fEaseVal);

    public void AnimateVec3(Vector3 vSrc, Vector3 vDst, float fDuration, eEASETYPE eEaseType, float fEaseVal) =>
        AnimateVec4(new(vSrc, 0), new(vDst, 0), fDuration, eEaseType, fEaseVal);

    /// <summary>A run without a duration ends inside this call.</summary>
    public void AnimateVec4(Vector4 vSrc, Vector4 vDst, float fDuration, eEASETYPE eEaseType, float fEaseVal)
    {
        m_vSrcVec = vSrc;
        m_vDstVec = vDst;
        m_vResultVec = vSrc;
        m_fTimeNow = 0;
        m_fDuration = fDuration;
        m_eEaseType = eEaseType;
        m_fEaseVal = fEaseVal;
        m_bBeginAnim = true;
        if (fDuration <= 0) MainUpdate();
    }

    public void MainUpdate() => StepTo(m_fTimeNow + Time.Delta);

    /// <summary>Jumps to a second of the run, which ends there when that is its end.</summary>
    public void SetTimeNow(float fTime) => StepTo(fTime);

    public void Stop(bool bSetValToDst)
    {
        if (bSetValToDst) m_vResultVec = m_vDstVec;
        EndAnim();
    }

    /// <summary>The value stays. The callback runs, and may start the next run.</summary>
    public void EndAnim()
    {
        m_bBeginAnim = false;
        m_fTimeNow = 0;
        m_CbOnAnimEnd?.Invoke();
    }

    public bool IsEnd() => !m_bBeginAnim;

    /// <summary>For this run and the later ones.</summary>
    public void SetOnEndTween(Action? cbOnEnd) => m_CbOnAnimEnd = cbOnEnd;

    public float GetResultFloat() => m_vResultVec.X;

    public Vector2 GetResultVec2() => m_vResultVec.AsVector2();

    public Vector3 GetResultVec3() => m_vResultVec.AsVector3();

    public Vector4 GetResultVec4() => m_vResultVec;

    private void StepTo(float fTime)
    {
        if (!m_bBeginAnim) return;
        m_fTimeNow = fTime;
        m_vResultVec = m_vSrcVec + (m_vDstVec - m_vSrcVec) * TweenEase(fTime, m_fDuration, m_fEaseVal, m_eEaseType);
        if (fTime >= m_fDuration) EndAnim();
    }
}
