namespace Troupe.Client;

/// <summary>Enlarges a picture that covers the usual screen until it covers one of any other shape.</summary>
public class KvScreenCover : Component
{
    /// <summary>How far the picture reaches as it is.</summary>
    public float width = KvScreenResolutionUtility.DefaultScreenResolution.X, height = KvScreenResolutionUtility.DefaultScreenResolution.Y;

    protected override void OnCreated() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        float scale = MathF.Max(1, MathF.Max(Screen.Size.X / width, Screen.Size.Y / height));
        Object.Scale = new Vector3(scale, scale, 1);
    }
}
