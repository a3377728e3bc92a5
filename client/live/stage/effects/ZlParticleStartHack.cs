namespace Troupe.Client;

/// <summary>
/// Takes over the start delay of the particles on its object, if they play by themselves, so that a seek can set the count: they begin when
/// the live reaches their delay.
/// </summary>
public class ZlParticleStartHack : Component
{
    private SpaceParticles? m_pTheParticle;
    private float m_fDelay, m_fDelayCount;

    /// <summary>Only the first call counts: afterwards the delay is no longer the particles' to tell.</summary>
    public void Init()
    {
        if (m_pTheParticle is not null || Get<SpaceParticles>() is not { PlaysAutomatically: true, StartDelay.First: >= 0 } particles)
            return;
        m_pTheParticle = particles;
        m_fDelay = particles.StartDelay.First;
        particles.StartDelay = 0;
        particles.Stop();
        ForceSetTime(0);
        particles.Play(withChildren: false);
    }

    public void ForceSetTime(float fNewTime)
    {
        m_fDelayCount = Math.Max(0, fNewTime);
        m_pTheParticle?.Emits = fNewTime > 0 && fNewTime >= m_fDelay;
    }

    /// <summary>Lets go of the particles as they are.</summary>
    public void Reset()
    {
        m_pTheParticle = null;
        m_fDelay = 0;
        m_fDelayCount = 0;
    }

    protected override void OnStarted() => Init();

    protected override void OnFrame()
    {
        if (m_pTheParticle is { IsPlaying: true, Emits: false }) ForceSetTime(m_fDelayCount + Time.Delta);
    }
}
