namespace Troupe.Client;

/// <summary>Moves a number or a vector from one value to another; its owner steps it once per frame.</summary>
public class KvValueAnimator
{
    public enum eVALUE_TYPE { FLOAT, INT }

    private Vector4 mbrSrcVec, mbrDstVec, mbrResultVec;
    private float mbrTimeNow, mbrDuration, mbrEaseVal = 1;
    private KvAnimPlayer.eEASETYPE mbrEaseType = KvAnimPlayer.eEASETYPE.EASE_OUT;
    private bool mbrBeginAnim;
    private int startInt, endInt, resultInt;
    private eVALUE_TYPE valueType;
    private Action? mbrOnAnimEnd;

    /// <summary>
    /// The way from 0 to 1 that is done at a time: even up to a strength of 1, else its power; EASE_IN starts
    /// slowly, everything else ends slowly.
    /// </summary>
    public static float TweenEase(float fTimeNow, float fTimeDuration, float fEase, KvAnimPlayer.eEASETYPE eType)
    {
        if (fTimeDuration <= 0) return 1;
        float share = MathF.Min(fTimeNow, fTimeDuration) / fTimeDuration, power = MathF.Max(1, fEase);
        return eType == KvAnimPlayer.eEASETYPE.EASE_IN ? MathF.Pow(share, power) : 1 - MathF.Pow(1 - share, power);
    }

    public bool IsEnd() => !mbrBeginAnim;

    public void SetOnEndTween(Action? cbOnEnd) => mbrOnAnimEnd = cbOnEnd;

    /// <summary>Starts, unless a way is still being gone; so do all that follow.</summary>
    public void AnimateVec4(Vector4 vSrc, Vector4 vDst, float fDuration, KvAnimPlayer.eEASETYPE eEaseType, float fEaseVal)
    {
        if (mbrBeginAnim) return;
        valueType = eVALUE_TYPE.FLOAT;
        mbrSrcVec = mbrResultVec = vSrc;
        mbrDstVec = vDst;
        mbrDuration = fDuration;
        mbrEaseType = eEaseType;
        mbrEaseVal = fEaseVal;
        mbrTimeNow = 0;
        mbrBeginAnim = true;
    }

    public void AnimateVec3(Vector3 vSrc, Vector3 vDst, float fDuration, KvAnimPlayer.eEASETYPE eEaseType, float fEaseVal) =>
        AnimateVec4(new Vector4(vSrc, 0), new Vector4(vDst, 0), fDuration, eEaseType, fEaseVal);

    public void AnimateVec2(Vector2 vSrc, Vector2 vDst, float fDuration, KvAnimPlayer.eEASETYPE eEaseType, float fEaseVal) =>
        AnimateVec4(new Vector4(vSrc, 0, 0), new Vector4(vDst, 0, 0), fDuration, eEaseType, fEaseVal);

    public void Animate(float fSrc, float fDst, float fDuration, KvAnimPlayer.eEASETYPE eEaseType, float fEaseVal) =>
        AnimateVec4(new Vector4(fSrc, 0, 0, 0), new Vector4(fDst, 0, 0, 0), fDuration, eEaseType, fEaseVal);

    public void AnimateAsInt(int start, int end, float fDuration, KvAnimPlayer.eEASETYPE eEaseType, float fEaseVal)
    {
        if (mbrBeginAnim) return;
        startInt = start;
        endInt = end;
        Animate(start, end, fDuration, eEaseType, fEaseVal);
        valueType = eVALUE_TYPE.INT;
    }

    public void MainUpdate()
    {
        if (!mbrBeginAnim) return;
        mbrTimeNow += Time.Delta;
        bool ends = mbrTimeNow >= mbrDuration;
        float way = TweenEase(mbrTimeNow, mbrDuration, mbrEaseVal, mbrEaseType);
        if (valueType == eVALUE_TYPE.INT) resultInt = startInt + (int)(way * ((double)endInt - startInt));
        else mbrResultVec = mbrSrcVec + way * (mbrDstVec - mbrSrcVec);
        if (ends) EndAnim();
    }

    /// <summary>Stops where it is, or at the end; tells so even when nothing was running.</summary>
    public void Stop(bool bSetValToDst)
    {
        if (bSetValToDst) mbrResultVec = mbrDstVec;
        EndAnim();
    }

    public void EndAnim()
    {
        mbrBeginAnim = false;
        mbrTimeNow = 0;
        mbrOnAnimEnd?.Invoke();
    }

    public Vector4 GetResultVec4() => mbrResultVec;

    public Vector3 GetResultVec3() => new(mbrResultVec.X, mbrResultVec.Y, mbrResultVec.Z);

    public Vector2 GetResultVec2() => new(mbrResultVec.X, mbrResultVec.Y);

    public float GetResultFloat() => mbrResultVec.X;

    public int GetResultInt() => resultInt;

    public void SetResultFloat(float value) => mbrResultVec.X = value;
}
