namespace Troupe.Client;

/// <summary>Enlarges what is drawn for the usual screen until it covers one of any other shape.</summary>
public class KvScreenCover : Component
{
    protected override void OnCreated() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        float scale = KvScreenResolutionUtility.ComputeScaleToCover(KvScreenResolutionUtility.DefaultScreenResolution);
        Object.Scale = new Vector3(scale, scale, 1);
    }
}
