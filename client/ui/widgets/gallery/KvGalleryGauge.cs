namespace Troupe.Client;

/// <summary>Sets the gauge beside it, for the gallery.</summary>
public class KvGalleryGauge : Component
{
    public float rate;

    protected override void OnStarted() => Get<KvUIGauge>()!.UpdateGauge(rate);
}
