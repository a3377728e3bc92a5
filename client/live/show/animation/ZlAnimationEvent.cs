namespace Troupe.Client;

/// <summary>Fires each event of a clip once between two resets.</summary>
public class ZlAnimationEvent(Clip pClip, SceneObject pReceiver)
{
    private int m_sNext;

    /// <summary>Events before this second stay unfired.</summary>
    public void Reset(float fStartTime)
    {
        m_sNext = 0;
        while (m_sNext < pClip.Events.Count && pClip.Events[m_sNext].Time < fStartTime) m_sNext++;
    }

    public void MainUpdate(float fAnimationTime)
    {
        while (m_sNext < pClip.Events.Count && pClip.Events[m_sNext].Time <= fAnimationTime) pClip.Events[m_sNext++].Fire(pReceiver);
    }
}
