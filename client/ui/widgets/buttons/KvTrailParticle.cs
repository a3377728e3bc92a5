namespace Kv.TapEffect;

/// <summary>Follows the finger, and fades where it was lifted.</summary>
public class KvTrailParticle : Component
{
    /// <summary>From the release on, in seconds.</summary>
    public float lifeTime = 1.2f;

    private bool _isFinishedParticle;

    protected override void OnFrame()
    {
        if (_isFinishedParticle) return;
        if (Input.PointerHeld())
        {
            if (KvInput.TryGetMousePositionOnCameraSpace(KvTapManager.Instance?.TargetCamera, out var position)) Object.Position = position;
        }
        else
        {
            _isFinishedParticle = true;
            Destroy(Object, lifeTime);
        }
    }
}
