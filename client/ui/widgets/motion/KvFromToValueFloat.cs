namespace Troupe.Client;

/// <summary>A number that moves to its target. Set the values, then reset, then progress once per frame.</summary>
public class KvFromToValueFloat
{
    public float fFrom, fNow, fTo, fDuration = 1;

    private readonly KvValueAnimator mbrValueAnimator = new();
    private bool mbrEndTween;

    public bool IsEnd() => mbrEndTween;

    public float GetAddValue() => fTo - fFrom;

    /// <summary>Starts anew, unless an earlier way is still being gone: that one ends first, at the new target.</summary>
    public void Reset()
    {
        mbrEndTween = false;
        mbrValueAnimator.Animate(fFrom, fTo, fDuration, KvAnimPlayer.eEASETYPE.EASE_OUT, 0);
        mbrValueAnimator.SetOnEndTween(OnEndTween);
    }

    public void Progress()
    {
        if (!mbrEndTween) mbrValueAnimator.MainUpdate();
        fNow = mbrEndTween ? fTo : mbrValueAnimator.GetResultFloat();
    }

    public void GotoTail() => OnEndTween();

    public void OnEndTween()
    {
        fNow = fTo;
        mbrEndTween = true;
    }
}
