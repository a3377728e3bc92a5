namespace Troupe.Client;

/// <summary>A flat effect over the 3D show. It starts by the show's clock, and counts its length in frame time.</summary>
public class Zl2DEffect
{
    public SceneObject? pTheEffect;
    public float fStartTime, fDuration;
    public bool bUseDuration;

    private float m_fCounter;

    public bool IsPlaying { get; private set; }

    public bool IsReachedDuration => fDuration <= m_fCounter;

    public void PlayFx(float fLiveTime)
    {
        pTheEffect!.Active = true;
        IsPlaying = true;
        m_fCounter = fLiveTime - fStartTime;
    }

    public void MainUpdate()
    {
        if (bUseDuration && IsPlaying) m_fCounter = Math.Min(m_fCounter + Time.Delta, fDuration);
    }
}
