namespace Troupe.Client;

/// <summary>Starts and stops the particles of its object and those below, and can remove the object when they are gone.</summary>
public class KvParticle : Component
{
    public bool AutoDestroyOnEnd;

    private List<Particles> _particleSystem = [];
    private bool _isPlaying;

    protected override void OnCreated()
    {
        _particleSystem = GetAllBelow<Particles>(true);
        _isPlaying = Get<Particles>() is { PlaysAutomatically: true };
    }

    protected override void OnFrame()
    {
        if (_isPlaying && AutoDestroyOnEnd && !_particleSystem.Exists(p => p.IsAlive)) Destroy(Object);
    }

    public void Play()
    {
        _particleSystem.ForEach(p => p.Play());
        _isPlaying = true;
    }

    public void Stop(bool bStopAndDestroy)
    {
        _particleSystem.ForEach(p => p.Stop());
        _isPlaying = false;
        if (bStopAndDestroy) Destroy(Object);
    }
}
