namespace Troupe.Client;

/// <summary>A whole number that counts to its target. Set the values, then reset, then progress once per frame.</summary>
public class KvFromToValue
{
    public int sFrom, sNow, sTo;
    public float fDuration = 1;

    private KvValueAnimator mbrValueAnimator = new();
    private bool mbrEndTween;

    public bool IsEnd() => mbrEndTween;

    public int GetAddValue() => sTo - sFrom;

    public void Reset()
    {
        mbrEndTween = false;
        mbrValueAnimator = new KvValueAnimator();
        mbrValueAnimator.SetOnEndTween(OnEndTween);
    }

    public void Progress()
    {
        if (mbrEndTween)
        {
            sNow = sTo;
            return;
        }
        mbrValueAnimator.AnimateAsInt(sFrom, sTo, fDuration, KvAnimPlayer.eEASETYPE.EASE_OUT, 0);
        mbrValueAnimator.MainUpdate();
        sNow = mbrEndTween ? sTo : mbrValueAnimator.GetResultInt();
    }

    /// <summary>Counts upwards by a fixed step instead.</summary>
    public void Step(int sStep)
    {
        if (mbrEndTween) return;
        sNow += sStep;
        if (sNow >= sTo) OnEndTween();
    }

    /// <summary>Jumps to the target.</summary>
    public void GotoTail() => OnEndTween();

    public void OnEndTween()
    {
        sNow = sTo;
        mbrEndTween = true;
    }
}
