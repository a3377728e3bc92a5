namespace Troupe.Client;

/// <summary>An image that fades in after a delay, up to the colour with which it was made.</summary>
public class ZlImage2DFaded : ZlImage2D
{
    public float delayTime, fadeTime, ease;
    public ZlValueAnimator.eEASETYPE easeType = ZlValueAnimator.eEASETYPE.EASE_OUT;

    private Color m_BaseColor = Color.White;

    /// <summary>Seconds since the delay began; null while it does not run.</summary>
    private float? m_fTime;

    /// <param name="fStartTime">How much of delay and fade has passed already.</param>
    public void Play(float fStartTime)
    {
        float faded = fStartTime - Math.Max(0, delayTime);
        m_fTime = faded < fadeTime ? fStartTime : null;
        m_pSelfImage?.Color =
            m_BaseColor.WithAlpha(faded < 0 ? 0 : m_BaseColor.A * ZlValueAnimator.TweenEase(faded, fadeTime, ease, easeType));
    }

    /// <summary>Ends the fade where it is.</summary>
    public void Stop() => m_fTime = null;

    public void SetVisibility(bool bVisible) => m_pSelfImage?.Enabled = bVisible;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_BaseColor = m_pSelfImage?.Color ?? m_BaseColor;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (m_fTime is { } time) Play(time + Time.Delta);
    }
}
